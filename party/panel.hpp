// The party along the bottom of the screen: a box for each, with what is left of them.
#pragma once

#include <array>

#include "engine/types.hpp"

namespace global {
extern int charselect;                 // who is picked: a place in the party, 3 everybody, -1 nobody
extern std::array<int, 3> faceaction;  // pictures of the heads
}  // namespace global

inline constexpr int everybody_picked = 3, head_picked = 7;
void pick(int place);  // shows who is meant: their box and head light up

int party_size();
Colour member_colour(int character);

double scr_charbox_x(int slot);  // where remarks and numbers of somebody's box begin

// `top` is the panel's upper edge on the screen.
void draw_party_panel(double top);

// One of the boxes, where a battle wants it.
struct PartyBox {
    double lift = 0;       // pixels
    bool lit = false;      // in the member's colour
    double contents = 10;  // how far below the top they are
    bool floats = false;   // with a frame of its own, and what is below it left to others
};
double party_box_x(int slot);
void draw_party_box(int slot, double top, const PartyBox& = {});
