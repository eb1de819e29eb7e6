// Equipment, recruits and the party's positions. The game doesn't use these functions now (docs/frame.md).
#pragma once

#include "engine/object.hpp"
#include "party/menu/simple_menu.hpp"

int scr_weaponcheck_equipped_any(int id);  // counts all characters, also those who don't travel with the party
int scr_weaponcheck_equipped_party(int id);
bool scr_recruited_all();
bool scr_recruited_all_previous();    // in the chapters before this one
int scr_sideb_checkencounters();      // number of the route's battles that ended otherwise than frozen
int scr_sideb_remainingencounters();  // number of battles that haven't ended frozen

void draw_item_icon(double x, double y, int icon);  // anywhere in the room, in the colour of draw::state()
int scr_simple_menu(int index, double x, double y, double spacing, const std::vector<std::string>& options, const SimpleMenuLook& = {}, bool sound = true);

void scr_move_to_charmarker(int group, bool rova_stays, int frames);  // -1: the last group
Colour scr_get_outline_color(Ref<>);                                  // each member of the party has a colour of its own
