// On the island the three swap controllers for a while. Who holds which is seen at the wires of the console.
#include "board/game_room.hpp"
#include "board/levels/island/island.hpp"
#include "core/sounds.hpp"
#include "overworld/movers.hpp"
#include "overworld/shakes.hpp"
#include "pictures/heroes.hpp"
#include "sounds/enemies.hpp"
#include "sounds/walking.hpp"

namespace {
constexpr double console_x = 274, console_y = 288, seat_x = 140, seat_y = 392;  // of the studio
constexpr double behind_console = 95320;
constexpr int bend = 5, fumble = 6, settle = 1;  // frames
}  // namespace

bool is_on_trigger(const Ref<obj_mainchara_board>& piece, std::string_view name) {
    for (const Ref<obj_board_trigger>& trigger : all_touching<obj_board_trigger>(*piece))
        if (trigger->extflag == name) return true;
    return false;
}

void hand_controller_to(std::string_view name) {
    for (obj_mainchara_board& piece : each<obj_mainchara_board>()) {
        piece.controlled = piece.name == name;
        piece.canfreemove = true;
    }
}

void let_duzazi_play_rova() {
    hand_controller_to("daroz");
    board_piece("duzazi")->follow = false;
    board_piece("rova")->camera = true;
}

Sequence rewire(Ref<> daroz, Sprite wires, int frames_to_console) {
    const double seat_depth = std::exchange(daroz->depth, behind_console);
    daroz->sprite = spr_daroz_walk_up_dw;
    daroz->frame_speed = 0.25;
    scr_move_to_point_over_time(daroz, console_x, console_y, frames_to_console);
    co_await frames(frames_to_console + bend);
    daroz->sprite = spr_darozu_dark_benddown;
    for (const double pitch : {1.0, 1.2}) {
        co_await frames(fumble);
        scr_shakeobj(daroz, 8);
        snd_play(snd_remote_click, 1, pitch);
    }
    the<obj_ch3_gameshow>()->wires->sprite = wires;
    co_await frames(fumble);
    daroz->sprite = spr_daroz_walk_up_dw;
    daroz->frame = daroz->frame_speed = 0;
    co_await frames(fumble);
    daroz->sprite = spr_daroz_walk_down_dw;
    daroz->frame_speed = 0.25;
    scr_move_to_point_over_time(daroz, seat_x, seat_y, frames_to_console);
    co_await frames(frames_to_console + settle);
    daroz->sprite = spr_daroz_walk_up_dw;
    daroz->frame = daroz->frame_speed = 0;
    daroz->depth = seat_depth;
    scr_shakeobj(daroz, 4);
}
