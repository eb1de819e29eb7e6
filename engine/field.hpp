// Access to fields by name, for room files, test plays and code that works with instances of any type. All other code uses the members directly.
#pragma once

#include <array>
#include <concepts>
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
    else return field ? 1.0 : 0.0;  // references, surfaces: 1 if set
}

template <class T>
bool write(T& field, const Value& value) {
    const double* number = std::get_if<double>(&value);
    const std::string* text = std::get_if<std::string>(&value);
    if constexpr (std::is_same_v<T, bool>) return number ? (field = *number > 0.5, true) : false;
    else if constexpr (std::is_arithmetic_v<T> || std::is_same_v<T, Number> || std::is_same_v<T, Con>)
        return number ? (field = static_cast<T>(*number), true) : false;
    else if constexpr (std::is_enum_v<T>) return number ? (field = static_cast<T>(static_cast<int>(*number)), true) : false;
    else if constexpr (std::is_convertible_v<T, int> && std::is_assignable_v<T&, int>) return number ? (field = static_cast<int>(*number), true) : false;
    else if constexpr (std::is_same_v<T, std::string>) return text ? (field = *text, true) : false;
    else if constexpr (std::is_same_v<T, Sprite> || std::is_same_v<T, Room> || std::is_same_v<T, Sound>)
        return text ? (field = T(std::string_view(*text)), true) : false;
    else return false;
}

// Nested arrays are flattened into one list of entries.
template <class T>
concept List = std::is_array_v<T> ||(requires(T& list) {
    list.size();
    list[0];
} && !std::is_convertible_v<T, std::string_view>);

template <class T>
std::size_t size_of(const T& field) {
    if constexpr (List<T>) return std::size(field) ? std::size(field) * size_of(field[0]) : 0;
    else return 1;
}
template <class T>
std::size_t row_of(const T& field) {
    if constexpr (List<T>) return std::size(field) ? size_of(field[0]) : 1;
    else return 1;
}
template <class T>
auto& entry(T& field, std::size_t index) {
    if constexpr (List<std::remove_const_t<T>>) {
        const std::size_t row = row_of(field);
        return entry(field[index / row], index % row);
    } else {
        return field;
    }
}

}  // namespace field

// One named field of an instance, or one global variable; arrays have a count above 1.
struct Field {
    std::string_view name;  // set by FieldList::add
    std::size_t count;      // entries in all
    std::size_t row;        // entries of one row, in an array of arrays
    void* place;
    Value (*read_at)(const void*, std::size_t);
    bool (*write_at)(void*, std::size_t, const Value&);

    template <class T>
        requires(!std::is_same_v<T, Field>)
    Field(T& member)
        : count(field::size_of(member)),
          row(field::row_of(member)),
          place(&member),
          read_at([](const void* from, std::size_t i) { return field::read(field::entry(*static_cast<const T*>(from), i)); }),
          write_at([](void* to, std::size_t i, const Value& value) { return field::write(field::entry(*static_cast<T*>(to), i), value); }) {}

    Value read(std::size_t index = 0) const { return read_at(place, index); }
    bool write(const Value& value, std::size_t index = 0) const { return index < count && write_at(place, index, value); }
};

class FieldList {
public:
    // `names` is the text of the argument list: "con, gate_open, gate"
    void add(std::string_view names, std::initializer_list<Field> members);
    const Field* find(std::string_view name) const;  // the last one of that name: a child's hides its parent's
    const std::vector<Field>& all() const { return list; }

private:
    std::vector<Field> list;
};

// Inside an object type: the members that room files and plays may reach by name.
#define FIELDS(...)                            \
    void fields(FieldList& list) override {    \
        Parent::fields(list);                  \
        list.add(#__VA_ARGS__, {__VA_ARGS__}); \
    }
