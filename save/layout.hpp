// What a save file holds, and in which order.
//
// The other chapters' programs read and write these files too, so their form is binding: no keys, one value a line. On
// consoles a list stands in a single line.
#pragma once

#include <optional>
#include <string>
#include <utility>
#include <variant>
#include <vector>

#include "engine/types.hpp"

struct Form {
    int chapter = 3;  // whose program wrote it; chapter 2 does it like ours
    bool console = false;
};

std::vector<std::string> saved_lines(const Form&);  // the game as it stands

// A file that was read. Nothing of it is in force before all of it was found sound.
class SavedGame {
public:
    SavedGame(const std::vector<std::string>& lines, const Form&);

    const std::string& wrong() const { return fault; }  // in words for the player; empty when it can be taken over
    void take_over() const;                             // into the game's variables

    using Place = std::variant<std::string*, double*, int*, Number*>;  // a variable, or an entry of one
    using Value = std::variant<double, std::string>;
    std::optional<Value> value_of(const Place& variable) const;  // without taking anything over

private:
    std::vector<std::pair<Place, Value>> values;
    std::string fault;
};
