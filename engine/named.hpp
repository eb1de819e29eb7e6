// Numbers that the game's code has names for, so that plays and maps can use them: `plot.concert_over`, `item.dark_candy`, `flag.hall_chest`.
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
bool learn_places(std::initializer_list<Entry>);  // a play that says `flag.hall_chest` means what stands there in global.flag

std::optional<double> find_number(std::string_view name);
std::optional<double> find_place(std::string_view name);  // of a row, too: `flag.encounters[2]`
std::optional<double> find(std::string_view name);        // of both kinds

}  // namespace named
