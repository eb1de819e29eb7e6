// Who wears what, who has been recruited, and how the party takes its places. Nothing in the game asks for them now (docs/frame.md).
#pragma once

#include "engine/object.hpp"
#include "party/menu/simple_menu.hpp"

int scr_weaponcheck_equipped_any(int id);  // everybody, travelling or not
int scr_weaponcheck_equipped_party(int id);
bool scr_recruited_all();
bool scr_recruited_all_previous();    // in the chapters before this one
int scr_sideb_checkencounters();      // its battles that ended otherwise than frozen
int scr_sideb_remainingencounters();  // those not frozen yet

void draw_item_icon(double x, double y, int icon);  // anywhere in the room, in the colour of the draw state
int scr_simple_menu(int index, double x, double y, double spacing, const std::vector<std::string>& options, const SimpleMenuLook& = {}, bool sound = true);

void scr_move_to_charmarker(int group, bool rova_stays, int frames);  // -1: the last group
Colour scr_get_outline_color(Ref<>);                                  // each of the party has one
