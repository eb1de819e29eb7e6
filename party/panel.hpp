// The party's panel at the bottom of the screen: a box with the hit points of each member.
#pragma once

#include <array>

#include "engine/types.hpp"

namespace global {
extern int charselect;                 // the selected place in the party; 3: everybody, -1: none
extern std::array<int, 3> faceaction;  // by party slot: picture of the head
}  // namespace global

inline constexpr int everybody_picked = 3, head_picked = 7;
void select_member(int place);  // selects a member, whose box and head light up

int party_size();
Colour member_colour(int character);

double scr_charbox_x(int slot);  // left edge of the remarks below a member's box

// `top` is the panel's upper edge on the screen.
void draw_party_panel(double top);

// Options for a single box, as battles draw it.
struct PartyBox {
    double lift = 0;       // pixels by which it is raised
    bool lit = false;      // true: its frame has the member's colour
    double contents = 10;  // pixels from its top to its contents
    bool floats = false;   // true: it has a frame of its own when it is raised, and doesn't fill the area below
};
double party_box_x(int slot);
void draw_party_box(int slot, double top, const PartyBox& = {});
