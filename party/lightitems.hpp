// The light world: what Rova has in the pockets, and whom Rova can call.
#pragma once

#include <string>

#include "party/bags.hpp"

namespace light {
// clang-format off
enum {
    none, hot_chocolate, pencil, bandage, bouquet, ball_of_junk, halloween_pencil, lucky_pencil, egg, cards, heart_candy, glass, eraser, mech_pencil,
    wristwatch,
    home = 201, divo,  // numbers to call
};
// clang-format on
static_assert(wristwatch == 14, "saved files know things by their numbers: new ones stand last");
}  // namespace light

// Eight things fit.
Receipt scr_litemget(int id);
void scr_litemremove(int id);  // all of them; but of two side by side, one stays
void scr_litemremove_all(int id);
void scr_litemshift(int slot);  // out of this place; those behind it move up
int scr_litemcheck(int id);     // how many
std::string light_item_name(int id);
void scr_litemdesc(int id);  // into the message list; whoever asks opens the box

void scr_litemuseb(int slot, int id);  // uses it, or calls the number; opens the box itself

struct LightHeal {
    double recovered = 0;
    bool maxedout = false;
};
LightHeal scr_lrecover(double amount);
void scr_lrecoitem(double amount);     // adds to message 0 what it did, and opens the box
void scr_lweaponeq(int slot, int id);  // the weapon held so far goes into the slot; -1: nowhere

// --- The phone: eight numbers ------------------------------------------------------------------------------------
Receipt scr_phoneadd(int id);
std::string phone_name(int id);
