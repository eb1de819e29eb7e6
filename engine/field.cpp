/*
 * Turns field values into text or numbers, compares them, and finds fields by name. FieldList
 * pairs the text of a FIELDS argument list with the members themselves, one name per member in
 * order.
 */
#include "field.hpp"

#include <fmt/format.h>

#include "world.hpp"

std::string text_of(const Value& value) {
    if (const std::string* text = std::get_if<std::string>(&value)) return *text;
    return fmt::format("{}", std::get<double>(value));
}

double number_of(const Value& value) {
    const double* number = std::get_if<double>(&value);
    return number ? *number : 0;
}

// A number never equals a text, not even 1 and "1".
bool equal(const Value& a, const Value& b) {
    if (a.index() != b.index()) return false;
    return a.index() == 0 ? same(std::get<double>(a), std::get<double>(b)) : std::get<std::string>(a) == std::get<std::string>(b);
}

namespace field {
std::string name_of(Sprite sprite) { return draw::sprite_name(sprite); }
std::string name_of(Room room) { return world::room_name(room); }
}  // namespace field

const Field* FieldList::find(std::string_view name) const {
    // FIELDS adds the parent's fields first, so the search starts at the end.
    for (auto it = list.rbegin(); it != list.rend(); ++it)
        if (it->name == name) return &*it;
    return nullptr;
}

// Cuts the first name off: from "con, gate" it returns "con" and leaves " gate", whose space goes
// in the next call.
static std::string_view take_name(std::string_view& names) {
    const auto comma = names.find(',');
    std::string_view name = names.substr(0, comma);
    names.remove_prefix(comma == std::string_view::npos ? names.size() : comma + 1);
    while (!name.empty() && name.front() == ' ') name.remove_prefix(1);
    while (!name.empty() && name.back() == ' ') name.remove_suffix(1);
    return name;
}

void FieldList::add(std::string_view names, std::initializer_list<Field> members) {
    for (const Field& member : members) list.emplace_back(member).name = take_name(names);
}
