/*
 * Keeps the registry of object types and does the untemplated work behind object.hpp: finding,
 * creating, destroying, putting aside and waking instances. A type enters the registry through
 * Type::add(), and its `members` are what the functions for whole types go through. Single
 * instances are named by handles, which Roster turns into pointers.
 */
#include "object.hpp"

#include <memory>
#include <unordered_map>

#include "roster.hpp"
#include "space.hpp"

// --- Types -----------------------------------------------------------------------------------------------------

static std::vector<Type*>& types() {
    static std::vector<Type*> all;
    return all;
}

// For fast look-up: a board places more than a thousand instances by their type's name.
static std::unordered_map<std::string_view, Type*>& types_by_name() {
    static std::unordered_map<std::string_view, Type*> all;
    return all;
}

// The look-up table holds a view of the type's name, so a type must stay in memory once added. Of
// two types with the same name, named() finds the first.
Type* Type::add(Type* type) {
    types().push_back(type);
    types_by_name().emplace(type->name, type);
    return type;
}

const std::vector<Type*>& Type::all() { return types(); }

Type* Type::named(std::string_view name) {
    const auto found = types_by_name().find(name);
    return found == types_by_name().end() ? nullptr : found->second;
}

// Made on the first request and kept for the rest of the run. It isn't passed to Roster here, so
// its fields show what construction gives them.
Instance& Type::sample() {
    static std::vector<std::pair<Type*, std::unique_ptr<Instance>>> samples;
    for (auto& [type, it] : samples)
        if (type == this) return *it;
    samples.emplace_back(this, make ? make(nullptr) : new Instance);
    return *samples.back().second;
}

Instance& Type::nobody() {
    // The old object is destroyed and a new one built at each call, so whatever was written to it
    // is gone by the next. `make` is handed the old memory.
    if (nobody_memory) nobody_memory->~Instance();
    nobody_memory = make ? make(nobody_memory) : nobody_memory ? new (nobody_memory) Instance : new Instance;
    return *nobody_memory;
}

template <>
Type& type_of<Instance>() {
    static Type& root = *Type::add(new Type("Instance", nullptr));
    return root;
}

Type& detail::begin(Type*& type, std::string_view called_from) {
    // Cuts the type's name out of a function signature: "[with T = Crow]" gives "Crow". The name
    // ends at a semicolon or a closing bracket.
    const std::size_t name = called_from.find("T = ") + 4, end = called_from.find_first_of(";]", name);
    // The root type is fetched as an argument, so it is registered before the first type derived
    // from it.
    type = Type::add(new Type(called_from.substr(name, end - name), &::type_of<Instance>()));
    return *type;
}

// --- Implementation of the templates in object.hpp ----------------------------------------------------------------

namespace detail {

Instance* find(Handle handle) {
    Instance* it = Roster::find(handle);
    if (it) space_touched(*it);
    return it;
}

bool lives(Handle handle) { return find(handle) != nullptr; }  // tells the grid, too: the caller may hold a pointer and move the instance

Handle create(Type& type, double x, double y, void (*set)(Instance&, void*), void* with) {
    if (!type.make) {
        note_once("{} isn't built yet", type.name);
        return {};
    }
    Instance& it = Roster::make(type, x, y);
    // Runs before Roster::start(), so the caller's values are already in place by then.
    if (set) set(it, with);
    // Taken before the start, so the instance needn't be read afterwards.
    const Handle handle = it.handle();
    Roster::start(it);
    return handle;
}

Handle first(Type& type) {
    for (const Instance* it : type.members)
        if (Roster::lives(*it)) return it->handle();
    return {};
}

int count(const Type& type) { return type.living_count; }

void Living::skip() {
    while (at < last && !lives(list[at]->handle())) at++;
}

void destroy_all(Type& type) {
    const std::size_t before = type.members.size();  // instances made meanwhile stay
    // Goes by index because a `destroyed` handler may create instances, and a growing vector would
    // invalidate iterators. Each handle is looked up afresh, as an earlier handler may have
    // destroyed that instance too.
    for (std::size_t i = 0; i < before; i++)
        if (Instance* it = find(type.members[i]->handle())) it->destroy();
}

}  // namespace detail

void put_aside(Instance& it) { Roster::set_active(it, false); }

void wake(const Ref<>& reference) {  // while it is put aside, a reference to it is false
    // The ordinary look-up passes over instances that are put aside, so this one needs its own.
    if (Instance* it = Roster::find_aside(reference.handle())) Roster::set_active(*it, true);
}

void put_aside(Type& type) {
    // Loops over a copy, which stays valid even if the switch changes `members`.
    for (Instance* it : std::vector<Instance*>(type.members)) Roster::set_active(*it, false);
}

static void set_active(LayerName layer, bool active) {
    // Filters the members of the root type by layer. Waking relies on instances that are put aside
    // still being listed there.
    for (Instance* it : std::vector<Instance*>(type_of<Instance>().members))
        if (it->layer == layer) Roster::set_active(*it, active);
}
void put_aside(LayerName layer) { set_active(layer, false); }
void wake(LayerName layer) { set_active(layer, true); }

void wake(Type& type) {
    for (Instance* it : std::vector<Instance*>(type.members)) Roster::set_active(*it, true);
}
