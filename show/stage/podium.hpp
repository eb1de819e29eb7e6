// A contestant's podium. Its small screen shows the contestant's name in the show: three letters.
#pragma once

#include <string>

#include "core/letters.hpp"
#include "engine/object.hpp"

const Letters& show_alphabet();  // of the current language
std::string scr_gameshowname();  // Rova's: what the player has chosen
std::string show_name_of(std::string_view contestant);

struct obj_quiz_podium : Object<obj_quiz_podium> {
    std::string name = "rova";  // whose it is: "rova", "daroz" or "duzazi"
    std::string mystring = "???";
    bool nameentry = false;   // a request to Rova's podium: the player chooses the name
    double screen_alpha = 0;  // a white flash over the screen
    bool init = false;
    FIELDS(name, mystring, nameentry, screen_alpha)

    obj_quiz_podium();
    void create() override;
    void step() override;
    void draw() override;
};

void place_podiums();  // creates the party's podiums, side by side
