#include "board/night/television.hpp"

#include "board/board_object.hpp"
#include "board/controller.hpp"
#include "board/night/night_room.hpp"
#include "board/piece.hpp"
#include "core/globals.hpp"
#include "flags/overworld.hpp"
#include "gfx/markers.hpp"
#include "overworld/walking/player.hpp"

namespace {

struct Part {
    Ref<> it;
    double in_front, behind;  // its depths
};

void set_depths(double Part::*place) {
    const Ref<obj_gameshow_swordroute> room = the<obj_gameshow_swordroute>();
    const Part parts[] = {{room, 5000, 999980},
                          {the<obj_board_controller>(), 99900, 999981},
                          {room->gameconsole, 99985, 999985},
                          {room->tvframe, 99990, 999990},
                          {room->floor, 99993, 999993},
                          {room->bg, 99994, 999994}};
    for (const Part& part : parts)
        if (part.it) part.it->depth = part.*place;
}

}  // namespace

void television_forward() {
    set_depths(&Part::in_front);
    global::flag[flag_menu_shut] = 1;
}

void television_back() {
    set_depths(&Part::behind);
    global::flag[flag_menu_shut] = 0;
    const Ref<obj_gameshow_swordroute> room = the<obj_gameshow_swordroute>();
    room->drawui = false;
    if (const Ref<obj_board_controller> picture = the<obj_board_controller>()) picture->drawcrt = false;
    for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.controlled = piece.visible = false;
    for (obj_board_parent& it : each<obj_board_parent>()) it.depth += 500;  // nothing of it is seen any more
}
