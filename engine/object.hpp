// Object types, and how code finds, counts and makes their instances.
//
//     struct obj_gate : Object<obj_gate> { ... };              a type of its own
//     struct obj_iron_gate : Object<obj_iron_gate, obj_gate>    a kind of gate
//
// Defining a type registers it. Code that only creates, finds or counts instances needs no header of the type: `struct obj_gate;` is enough.
#pragma once

#include <string_view>
#include <type_traits>
#include <vector>

#include "instance.hpp"
#include "log.hpp"

// The handlers that a type overrides. A frame skips the others.
namespace handler {
// clang-format off
enum Bit : std::uint32_t {
    begin_step = 1, alarms = 2, step = 4, end_step = 8, draw = 16, draw_end = 32, draw_screen = 64, outside_view = 128, collisions = 256,
    animation_end = 512,
};
// clang-format on
template <class T>
constexpr std::uint32_t overridden_by() {
    using Default = void (Instance::*)();
    std::uint32_t bits = 0;
    if (!std::is_same_v<decltype(&T::begin_step), Default>) bits |= begin_step;
    if (!std::is_same_v<decltype(&T::step), Default>) bits |= step;
    if (!std::is_same_v<decltype(&T::end_step), Default>) bits |= end_step;
    if (!std::is_same_v<decltype(&T::draw), Default>) bits |= draw;
    if (!std::is_same_v<decltype(&T::draw_end), Default>) bits |= draw_end;
    if (!std::is_same_v<decltype(&T::draw_screen), Default>) bits |= draw_screen;
    if (!std::is_same_v<decltype(&T::outside_view), Default>) bits |= outside_view;
    if (!std::is_same_v<decltype(&T::animation_end), Default>) bits |= animation_end;
    const bool no_alarm =
        std::is_same_v<decltype(&T::alarm0), Default> && std::is_same_v<decltype(&T::alarm1), Default> && std::is_same_v<decltype(&T::alarm2), Default> &&
        std::is_same_v<decltype(&T::alarm3), Default> && std::is_same_v<decltype(&T::alarm4), Default> && std::is_same_v<decltype(&T::alarm5), Default> &&
        std::is_same_v<decltype(&T::alarm6), Default> && std::is_same_v<decltype(&T::alarm7), Default> && std::is_same_v<decltype(&T::alarm8), Default> &&
        std::is_same_v<decltype(&T::alarm9), Default> && std::is_same_v<decltype(&T::alarm10), Default> && std::is_same_v<decltype(&T::alarm11), Default>;
    if (!no_alarm) bits |= alarms;
    if constexpr (requires { &T::collisions; }) bits |= collisions;  // its own or a parent's
    return bits;
}
}  // namespace handler

class Type {
public:
    Type(std::string_view name, Type* parent) : name(name), parent(parent) {}

    std::string_view name;
    Type* parent;  // null for Instance only
    std::uint32_t handlers = 0;
    Instance* (*make)(void* place) = nullptr;  // allocates if `place` is null; make is null while the type is only declared

    struct Collision {  // called when an instance of this type touches one of `with`
        Type* with;
        void (*call)(Instance& mine, Instance& theirs);
    };
    std::vector<Collision> collisions;

    bool is(const Type& other) const {
        for (const Type* t = this; t; t = t->parent)
            if (t == &other) return true;
        return false;
    }

    // All instances of the type and its children, oldest first, including those put aside, and those destroyed since the last Roster::bury().
    std::vector<Instance*> members;
    int living_count = 0;
    Instance* nobody_memory = nullptr;

    Instance& sample();  // an instance outside any room, with the type's initial values
    Instance& nobody();  // stands in for a destroyed instance; reset at each call, so earlier writes are lost

    static Type* named(std::string_view);
    static const std::vector<Type*>& all();
    static Type* add(Type*);
};

namespace detail {

template <class T>
inline Type* type_of = nullptr;

Type& begin(Type*&, std::string_view called_from);  // "... [with T = obj_gate]", or "... [T = obj_gate]"

}  // namespace detail

// The type's record. A type that is only declared has one too, so that code can already query it.
template <class T>
Type& type_of() {
    Type*& type = detail::type_of<T>;
    return type ? *type : detail::begin(type, __PRETTY_FUNCTION__);
}
template <>
Type& type_of<Instance>();

// --- References ------------------------------------------------------------------------------------------------

namespace detail {
Instance* find(Handle);  // the living instance or null; also tells the collision grid that it may move
bool lives(Handle);
void count_lost_access(const Type&);  // counts a use of a reference whose instance is gone
}  // namespace detail

// A safe reference to an instance. Once the instance is gone, the reference is false, reads return the type's initial values, and writes are ignored.
template <class T = Instance>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(const T* it) : to(it ? it->handle() : Handle{}) {}
    Ref(const T& it) : to(it.handle()) {}
    explicit Ref(Handle handle) : to(handle) {}
    template <class U>
        requires(!std::is_same_v<T, U> && (std::is_same_v<T, Instance> || std::is_base_of_v<T, U>))
    Ref(const Ref<U>& other) : to(other.handle()) {}

    explicit operator bool() const { return detail::lives(to); }
    T* operator->() const { return &get(); }
    T& operator*() const { return get(); }
    Handle handle() const { return to; }

    template <class U>
    Ref<U> as() const {  // the same instance as another type; none if it isn't one
        Instance* it = detail::find(to);
        return it && it->type().is(type_of<U>()) ? Ref<U>(to) : Ref<U>();
    }

    template <class U>
    friend bool operator==(const Ref& a, const Ref<U>& b) {
        return a.handle() == b.handle();
    }

private:
    T& get() const;
    Handle to;
};

inline bool i_ex(const Ref<>& instance) { return static_cast<bool>(instance); }

// --- Making, finding, counting ----------------------------------------------------------------------------------

namespace detail {
Handle create(Type&, double x, double y, void (*set)(Instance&, void*), void* with);
Handle first(Type&);
int count(const Type&);
void destroy_all(Type&);
}  // namespace detail

// Makes an instance and runs its create handler.
template <class T>
Ref<T> make(double x = 0, double y = 0) {
    return Ref<T>(detail::create(type_of<T>(), x, y, nullptr, nullptr));
}
// `set` runs before the create handler, for fields that the handler reads.
template <class T, class Set>
Ref<T> make(double x, double y, Set set) {
    return Ref<T>(detail::create(
        type_of<T>(), x, y, [](Instance& it, void* with) { (*static_cast<Set*>(with))(static_cast<T&>(it)); }, &set));
}
inline Ref<> make(Type& type, double x, double y) { return Ref<>(detail::create(type, x, y, nullptr, nullptr)); }

// The oldest living instance of the type or one of its children.
template <class T>
Ref<T> the() {
    return Ref<T>(detail::first(type_of<T>()));
}
template <class T>
int count() {
    return detail::count(type_of<T>());
}
template <class T>
bool exists() {
    return count<T>() > 0;
}
template <class T>
bool is(const Instance& it) {
    return it.type().is(type_of<T>());
}
template <class T>
bool is(const Ref<>& it) {
    return it && it->type().is(type_of<T>());
}

// for (obj_marker& marker : each<obj_marker>()) ...   oldest first, without instances made during the loop.
namespace detail {
class Living {  // a position in a type's list of members
public:
    Living(const std::vector<Instance*>& list, std::size_t at) : list(list), at(at), last(list.size()) { skip(); }
    bool at_end() const { return at >= last; }
    Instance& it() const { return *find(list[at]->handle()); }
    void go_on() { at++, skip(); }

private:
    void skip();  // past instances that are gone or put aside
    const std::vector<Instance*>& list;
    std::size_t at, last;
};
}  // namespace detail

template <class T>
struct Each {
    struct End {};
    struct Iterator : detail::Living {
        T& operator*() const { return static_cast<T&>(it()); }
        void operator++() { go_on(); }
        bool operator!=(End) const { return !at_end(); }
    };
    const std::vector<Instance*>& members = type_of<T>().members;
    Iterator begin() const { return {{members, 0}}; }
    End end() const { return {}; }
};
template <class T>
Each<T> each() {
    return {};
}
template <class T>
void destroy_all() {
    detail::destroy_all(type_of<T>());
}

// Instances that are put aside run no handlers and are found by no query until wake().
void put_aside(Instance&);
void wake(const Ref<>&);
void put_aside(Type&);
void wake(Type&);
void put_aside(LayerName);  // all instances that the room file placed on this layer
void wake(LayerName);
template <class T>
void put_aside() {
    put_aside(type_of<T>());
}
template <class T>
void wake() {
    wake(type_of<T>());
}

// --- Defining a type --------------------------------------------------------------------------------------------

// Registers a type's collision handlers. The handler's argument names the other type:
//     void hit(obj_bullet& bullet);
//     static void collisions(Touch<obj_heart>& when) { when.touches<&obj_heart::hit>(); }
template <class T>
struct Touch {
    Type& type;
    template <auto member>
    void touches() {
        add<member>(member);
    }

private:
    template <auto member, class Base, class Other>
    void add(void (Base::*)(Other&)) {
        type.collisions.push_back({&type_of<Other>(), [](Instance& mine, Instance& theirs) { (static_cast<T&>(mine).*member)(static_cast<Other&>(theirs)); }});
    }
};

template <class T, class P = Instance>
struct Object : P {
    using Parent = P;
    Type& type() const override { return *detail::type_of<T>; }

private:
    static Instance* build(void* place) { return new (place ? place : ::operator new(sizeof(T))) T; }
    static bool add() {
        Type& type = type_of<T>();
        type.parent = &type_of<P>();
        type.handlers = handler::overridden_by<T>();
        type.make = build;
        if constexpr (requires(Touch<T> & when) { T::collisions(when); }) {
            Touch<T> when{type};
            T::collisions(when);
        }
        return true;
    }
    static const bool known;
    template <const bool&>
    struct Use {};
    using MakeKnown = Use<known>;  // this use instantiates `known`, which runs add() at program start
};
template <class T, class P>
const bool Object<T, P>::known = Object<T, P>::add();

template <class T>
T& Ref<T>::get() const {
    if (Instance* it = detail::find(to)) return static_cast<T&>(*it);
    detail::count_lost_access(type_of<T>());
    return static_cast<T&>(type_of<T>().nobody());
}
