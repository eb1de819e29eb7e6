// What a save file holds, and in which order.
//
// The other chapters' programs read and write these files, too, so the format is fixed: no keys, one value
// per line. On consoles a list is in a single line.
#pragma once

#include <optional>
#include <string>
#include <utility>
#include <variant>
#include <vector>

#include "engine/types.hpp"

struct SaveFormat {
    int chapter = 3;  // the chapter whose program wrote the file; 2 and 3 use the same format
    bool console = false;
};

std::vector<std::string> saved_lines(const SaveFormat&);  // the current game

// A save file's content. It has no effect on the game until take_over() is called.
class SavedGame {
public:
    SavedGame(const std::vector<std::string>& lines, const SaveFormat&);

    const std::string& wrong() const { return fault; }  // an error message for the player; "": the file is valid
    void take_over() const;                             // into the game's variables

    using Place = std::variant<std::string*, double*, int*, Number*>;  // a variable, or an entry of one
    using Value = std::variant<double, std::string>;
    std::optional<Value> value_of(const Place& variable) const;  // doesn't change the game

private:
    std::vector<std::pair<Place, Value>> values;
    std::string fault;
};
