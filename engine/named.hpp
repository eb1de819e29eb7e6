// Names of numbers in the game's code, for plays and maps: `plot.concert_over`, `item.dark_candy`, `flag.hall_chest`.
#pragma once

#include <initializer_list>
#include <optional>
#include <string_view>

namespace named {

struct Entry {
    std::string_view name;
    double number;
};
bool learn_numbers(std::initializer_list<Entry>);
bool learn_places(std::initializer_list<Entry>);  // indices of global.flag: in a play, `flag.hall_chest` is the value stored there

std::optional<double> find_number(std::string_view name);
std::optional<double> find_place(std::string_view name);  // also with an index: `flag.encounters[2]`
std::optional<double> find(std::string_view name);        // of either kind

}  // namespace named
