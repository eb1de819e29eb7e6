// Numbers that the game's code has names for, so that plays and maps can use them: `plot.concert_over`, `flag.hall_chest`.
#pragma once

#include <initializer_list>
#include <optional>
#include <string_view>

namespace named {

struct Entry {
    std::string_view name;
    double number;
};
bool learn(std::initializer_list<Entry>);
std::optional<double> find(std::string_view name);  // of a row, too: `flag.encounters[2]`

}  // namespace named
