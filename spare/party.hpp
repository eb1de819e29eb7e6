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

// Marks the place of one member of a group in a room.
struct obj_charmarker : Object<obj_charmarker> {
    int group = 0;
    int who = 0;            // 0 the player, 1 and 2 the followers
    int lastmarker = 0;     // 1: its group is the last one
    double goal_y_pos = 0;  // the player's y at this place, not that of the feet
    FIELDS(group, who, lastmarker, goal_y_pos)

    obj_charmarker() { visible = false; }
};
void scr_move_to_charmarker(int group, bool rova_stays, int frames);  // -1: the last group
Colour scr_get_outline_color(Ref<>);                                  // each member of the party has a colour of its own
