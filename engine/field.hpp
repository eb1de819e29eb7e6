// Fields by name: for room files, test plays and the debugger, and for nothing else. Code uses the members themselves.
#pragma once

#include <array>
#include <concepts>
#include <optional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "sound.hpp"
#include "types.hpp"

using Value = std::variant<double, std::string>;

std::string text_of(const Value&);
double number_of(const Value&);
bool equal(const Value&, const Value&);

namespace field {

std::string name_of(Sprite);
std::string name_of(Room);

template <class T>
Value read(const T& field) {
    if constexpr (std::is_convertible_v<T, double>) return static_cast<double>(field);  // numbers, alarms
    else if constexpr (std::is_enum_v<T>) return static_cast<double>(static_cast<int>(field));
    else if constexpr (std::is_same_v<T, Con>) return field.value();
    else if constexpr (std::is_convertible_v<T, std::string>) return std::string(field);
    else if constexpr (std::is_same_v<T, Sprite> || std::is_same_v<T, Room>) return name_of(field);
    else if constexpr (std::is_same_v<T, Sound>) return audio::name(field);
    else return field ? 1.0 : 0.0;  // references, surfaces: is there one?
}

template <class T>
bool write(T& field, const Value& value) {
    const double* number = std::get_if<double>(&value);
    const std::string* text = std::get_if<std::string>(&value);
    if constexpr (std::is_same_v<T, bool>) return number ? (field = *number > 0.5, true) : false;
    else if constexpr (std::is_arithmetic_v<T> || std::is_same_v<T, Number> || std::is_same_v<T, Con>) return number ? (field = static_cast<T>(*number), true) : false;
    else if constexpr (std::is_enum_v<T>) return number ? (field = static_cast<T>(static_cast<int>(*number)), true) : false;
    else if constexpr (std::is_convertible_v<T, int> && std::is_assignable_v<T&, int>) return number ? (field = static_cast<int>(*number), true) : false;
    else if constexpr (std::is_same_v<T, std::string>) return text ? (field = *text, true) : false;
    else if constexpr (std::is_same_v<T, Sprite> || std::is_same_v<T, Room> || std::is_same_v<T, Sound>) return text ? (field = T(std::string_view(*text)), true) : false;
    else return false;
}

}  // namespace field

// One named field of an instance, or one global variable; arrays have a count above 1.
struct Field {
    std::string_view name;
    std::size_t count = 1;  // entries in all
    std::size_t row = 1;    // entries of one row, in an array of arrays
    void* place = nullptr;
    Value (*read_at)(const void*, std::size_t) = nullptr;
    bool (*write_at)(void*, std::size_t, const Value&) = nullptr;

    Value read(std::size_t index = 0) const { return read_at(place, index); }
    bool write(const Value& value, std::size_t index = 0) const { return index < count && write_at(place, index, value); }
};

namespace field {
template <class T>
concept List = std::is_array_v<T> || (requires(T& list) { list.size(); list[0]; } && !std::is_convertible_v<T, std::string_view>);

template <class T>
std::size_t size_of(const T& field) {
    if constexpr (List<T>) return std::size(field) * (std::size(field) ? size_of(field[0]) : 1);
    else return 1;
}
template <class T>
auto& entry(T& field, std::size_t index) {
    if constexpr (List<std::remove_const_t<T>>) {
        const std::size_t row = size_of(field[0]);
        return entry(field[index / row], index % row);
    } else {
        return field;
    }
}
}  // namespace field

template <class T>
Field field_of(std::string_view name, T& member) {
    std::size_t row = 1;
    if constexpr (field::List<T>) row = std::size(member) ? field::size_of(member[0]) : 1;
    return {name, field::size_of(member), row, &member,
            [](const void* place, std::size_t i) { return field::read(field::entry(*static_cast<const T*>(place), i)); },
            [](void* place, std::size_t i, const Value& value) { return field::write(field::entry(*static_cast<T*>(place), i), value); }};
}

class FieldList {
public:
    // `names` is the text of the argument list: "con, gate_open, gate"
    template <class... Members>
    void add(std::string_view names, Members&... members) {
        (add(field_of(take_name(names), members)), ...);
    }
    const Field* find(std::string_view name) const;  // the last one of that name: a child's hides its parent's
    const std::vector<Field>& all() const { return list; }

private:
    void add(const Field&);
    static std::string_view take_name(std::string_view& names);
    std::vector<Field> list;
};

// Inside an object type: the members that room files and plays may reach by name.
#define FIELDS(...)                          \
    void fields(FieldList& list) override {  \
        Parent::fields(list);                \
        list.add(#__VA_ARGS__, __VA_ARGS__); \
    }
