// The letters from which the player chooses a name. The game doesn't ask for one now (docs/frame.md).
#pragma once

#include <string>
#include <vector>

struct NameGrid {
    struct Cell {
        std::string text;  // a letter, a blank or a label; beside a label also ">" or "<", which point to it
        double x = 0, y = 0;
    };
    std::vector<std::vector<Cell>> rows;
    std::size_t column = 0, row = 0;              // the cursor's cell
    double heart_x = 0, heart_y = 0, name_y = 0;  // places of the cursor's heart and of the name typed so far
};

enum class NameLetters { english, hiragana, katakana, latin };  // latin: in a Japanese name
NameGrid scr_loc_name_input_setup(NameLetters);                 // centres the heart on the text in the state's font
