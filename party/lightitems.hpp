// Items and phone numbers of the light world.
#pragma once

#include <string>

#include "party/bags.hpp"

namespace light {
// clang-format off
enum {
    none, hot_chocolate, pencil, bandage, bouquet, ball_of_junk, halloween_pencil, lucky_pencil, egg, cards, heart_candy, glass, eraser, mech_pencil,
    wristwatch,
    home = 201, divo,  // phone numbers
};
// clang-format on
static_assert(wristwatch == 14, "saved files know things by their numbers: new ones stand last");
}  // namespace light

// Rova's pockets hold eight items.
Receipt scr_litemget(int id);
void scr_litemremove(int id);  // removes all of them; but of two side by side, one stays
void scr_litemremove_all(int id);
void scr_litemshift(int slot);  // removes the item in this place; those behind it move up
int scr_litemcheck(int id);     // number of them
std::string light_item_name(int id);
void scr_litemdesc(int id);  // sets the messages; the caller opens the text box

void scr_litemuseb(int slot, int id);  // uses the item or calls the number, and opens the text box

struct LightHeal {
    double recovered = 0;
    bool maxedout = false;
};
LightHeal scr_lrecover(double amount);
void scr_lrecoitem(double amount);     // heals, adds the result to message 0, and opens the text box
void scr_lweaponeq(int slot, int id);  // `slot` gets the previous weapon; -1: it is lost

// --- The phone: eight numbers ------------------------------------------------------------------------------------
Receipt scr_phoneadd(int id);
std::string phone_name(int id);
