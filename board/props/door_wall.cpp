/*
 * Turns doorways shut and open by running through the frames of their picture: 0 is open, the last
 * one is shut. shut_doorway() builds a doorway from several walls, and shut_way_back() decides
 * when the party has passed.
 */
#include "board/props/door_wall.hpp"

#include "board/piece.hpp"
#include "core/sound_restart.hpp"
#include "core/timed.hpp"
#include "pictures/board.hpp"
#include "sounds/board_places.hpp"

namespace {
constexpr int frames_to_turn = 6;
}

obj_board_puzzle_wall::obj_board_puzzle_wall() {
    sprite = spr_board_door_down;
    frame = draw::sprite_frames(sprite) - 1;
    mask = {};
    xscale = yscale = 2;
    visible = true;
}

void obj_board_puzzle_wall::step() { scr_depth_board(this); }

void obj_board_puzzle_wall::turn(double to) { scr_lerpvar(this, &Instance::frame, frame, to, frames_to_turn); }

void obj_board_puzzle_wall::shut() {
    frame = 0;
    turn(draw::sprite_frames(sprite) - 1);
    scr_board_gridreset();
}

void obj_board_puzzle_wall::open() {
    turn(0);
    // One frame more than the turn takes, so the door is fully open before it goes. destroyed()
    // then resets the grid.
    scr_doom(this, frames_to_turn + 1);
}

std::vector<Ref<obj_board_puzzle_wall>> shut_doorway(std::initializer_list<draw::Point> cells, Sprite picture) {
    std::vector<Ref<obj_board_puzzle_wall>> doors;
    for (const auto& [column, row] : cells) {
        doors.push_back(instance_create_board<obj_board_puzzle_wall>(column, row));
        // The picture has to be set before shut(), which takes the number of frames from it.
        doors.back()->sprite = picture;
        doors.back()->shut();
    }
    // `cells` must not be empty, as the sound hangs on the first door.
    scr_script_delayed(doors.front(), frames_to_turn, [] { snd_restart(snd_board_plate, 1, 0.6); });  // once for doorways that shut together
    return doors;
}

void shut_way_back(Sprite picture, double row) {
    // Any wall in the room stops this, also one elsewhere, so repeated calls make no second
    // doorway.
    if (exists<obj_board_puzzle_wall>()) return;
    for (const obj_mainchara_board& piece : each<obj_mainchara_board>())
        if (piece.y < board_tiley(row + 1)) return;
    shut_doorway({{5, row}, {6, row}}, picture);
}
