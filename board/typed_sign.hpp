// A text that is typed onto the board itself, over a shop or a door, whenever the board rests. Its screen's story makes it and takes it away:
//
//     void entered() override { sign = type_sign({"GO TO#NORTHERN LIGHT", "b2s_northern_light"}); }
//     void left() override { safe_delete(sign); }
#pragma once

#include "board/layers.hpp"
#include "core/language.hpp"
#include "engine/engine.hpp"

struct obj_board_shopwriter : Object<obj_board_shopwriter> {
    std::string shopstring;  // "#" breaks the line
    double yloc = 140, xoff = 0;
    bool active = true, drawtext = true, playsound = true;
    bool plated = false;         // on a plate: for ground that is light here and dark there
    bool small_letters = false;  // else it speaks in capitals
    bool makes_way = true;       // for whoever walks through; false: it has no room to
    Colour textcol = colour::white;
    int texttimer = 0;  // letters shown; 0 types anew
    bool textcomplete = false;
    FIELDS(shopstring, yloc, xoff, active, drawtext, playsound, texttimer, textcomplete)

    obj_board_shopwriter() { depth = layer::board_marks; }
    void draw() override;

private:
    struct Place {
        double left, right, top;
    };
    bool make_room(const std::u32string& typed, double left);
    double step_aside(const Place& letter, const Instance& walker) const;
    void write(const std::u32string& typed, Colour) const;
    int timer = 0;
    std::vector<Place> places;  // of the letters that are typed
    std::vector<double> aside;  // how far each of them has stepped; empty: nobody walks through
};

Ref<obj_board_shopwriter> type_sign(const Text&);

// A little sign below what is for sale: it is no wider than its words, which are small, so that two of them don't run into each other.
void draw_price_sign(double middle, double top, std::string_view lines);
