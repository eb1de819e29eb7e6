#include "board/night/television.hpp"

#include "board/controller.hpp"
#include "board/night/night_room.hpp"
#include "board/piece.hpp"
#include "core/globals.hpp"
#include "core/layers.hpp"
#include "flags/overworld.hpp"
#include "overworld/doors/tv_turn_off.hpp"
#include "overworld/walking/player.hpp"

void television_back() {
    const Ref<obj_gameshow_swordroute> room = the<obj_gameshow_swordroute>();
    room->is_off = true;
    room->screencolor = colour::black;
    the<obj_board_controller>()->drawcrt = false;
    for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.controlled = false;
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    rova->freeze = rova->fun = 0;
    global::flag[flag_menu_shut] = 0;
}

void television_collapses() {
    constexpr double behind_the_set = layer::tv_wall + 4;  // depth
    constexpr int glow_dies_in = 13;                       // frames
    const Ref<obj_tvturnoff_reroriz> tube = make<obj_tvturnoff_reroriz>();
    tube->depth = behind_the_set;
    tube->yoff = -64;
    the<obj_board_controller>()->drawcrt = false;
    the<obj_gameshow_swordroute>()->drawui = false;
    the<obj_gameshow_swordroute>()->ease_glow(colour::black, glow_dies_in);
}
