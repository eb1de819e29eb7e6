/*
 * Switches the television off, either at once or with a collapsing picture, and prepares the way
 * back to the console. The functions share no state of their own: they change the room object, the
 * board controller and global flags. The controller's drawcrt doubles as the answer to whether the
 * television is on. When a board is left, remember_board() has to run while that board is still
 * the current room, because it compares the room; go_back_to_console() changes it.
 */
#include "board/night/television.hpp"

#include "board/controller.hpp"
#include "board/night/night_room.hpp"
#include "board/piece.hpp"
#include "board/screen_event.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/layers.hpp"
#include "flags/night.hpp"
#include "flags/overworld.hpp"
#include "flags/temporary.hpp"
#include "overworld/doors/tv_turn_off.hpp"
#include "overworld/walking/player.hpp"
#include "rooms/board_swords.hpp"
#include "show/tv_room.hpp"

void leave_television() {
    const Ref<obj_gameshow_swordroute> room = the<obj_gameshow_swordroute>();
    room->is_off = true;
    room->screencolor = colour::black;
    the<obj_board_controller>()->drawcrt = false;
    // Control passes from the board to the room: no piece obeys the buttons any more before the
    // walking Rova is freed.
    for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.controlled = false;
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    rova->freeze = rova->fun = 0;
    global::flag[flag_menu_shut] = 0;
}

bool television_is_on() { return the<obj_board_controller>()->drawcrt; }

namespace {
// Goes out on the whole glass, but nowhere else in the room.
struct NightTube : Object<NightTube, obj_tvturnoff_reroriz> {
    NightTube() {
        depth = layer::tv_frame + 2;
        yoff = -64;
    }
    void draw() override {
        // Limits the inherited drawing to the glass.
        const draw::Within glass(tv_glass::left, tv_glass::top, tv_glass::right - 1, tv_glass::bottom - 1);
        Parent::draw();
    }
};
}  // namespace

void collapse_television() {
    constexpr int glow_dies_in = 13;  // frames
    make<NightTube>();
    the<obj_board_controller>()->drawcrt = false;
    the<obj_gameshow_swordroute>()->drawui = false;
    the<obj_gameshow_swordroute>()->ease_glow(colour::black, glow_dies_in);
    for (obj_board_event& it : each<obj_board_event>()) it.screen_left(), it.destroy();  // else a sign types on in the dark, and its song begins
}

void remember_board() {
    global::flag[flag_sent_back] = 1;
    // Written in both cases, so that a fall in another room clears what an earlier one in this
    // dungeon has left.
    global::tempflag[temp::fell_in_the_ice] = world::room() == room_board_dungeon_2;
}

void go_back_to_console(const Instance& by) {
    // `by` has to be the instance that held the player. obj_night_player_stands_up passes itself
    // both to hold_player() and here.
    free_player(by);
    global::facing = facing::down;
    world::go_to(room_board_sword_intro);
}
