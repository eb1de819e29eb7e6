// A text that is typed onto the board itself, over a shop or a door, whenever the board rests. Its screen's event makes and deletes it:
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
    bool plated = false;         // on a plate, for ground that is partly light and partly dark
    bool small_letters = false;  // false: capitals
    Colour textcol = colour::white;
    int texttimer = 0;  // letters shown; 0 types it again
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
    double up_to_wall(double top, double offset) const;
    void write(const std::u32string& typed, Colour) const;
    int timer = 0;
    std::vector<Place> places;  // of the typed letters
    std::vector<double> aside;  // pixels that each letter has moved; empty: no piece walks through
};

Ref<obj_board_shopwriter> type_sign(const Text&);

// Draws a small sign below a thing for sale. It is as narrow as its small text, so that neighbouring signs don't overlap.
void draw_price_sign(double middle, double top, std::string_view lines);
