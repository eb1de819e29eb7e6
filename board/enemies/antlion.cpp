/*
 * Moves an antlion through its states, with `timer` counting the frames since go_on() entered the
 * current one. It normally goes from below to surfacing, running, diving and below again, and
 * surface() decides each time whether it comes up red. A photo of a red one inserts a pose, after
 * which it dives. Rising leads to a dance instead, which step() doesn't end.
 */
#include "board/enemies/antlion.hpp"

#include "board/tools/camera_frame.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "engine/chance.hpp"
#include "flags/board.hpp"
#include "pictures/board.hpp"
#include "sounds/board_places.hpp"

namespace {
constexpr double crawl_speed = 1, rush_speed = 5, left_edge = 160, right_edge = 448, top_edge = 136, bottom_edge = 256;
constexpr int frames_of_pose = 100, first_running = 4;  // frames; the first picture of the run
}  // namespace

obj_board_antlion::obj_board_antlion() {
    sprite = spr_board_antlion_blue;
    visible = false;
    speed = crawl_speed;
    // Different starts keep a group from coming up together. From -20, a wait of 50 to 90 is drawn
    // once the timer gets to 1; a start at 5 has passed that, so the default of 60 applies.
    timer = chance::whole(-20, 10);
}

void obj_board_antlion::step() {
    timer++;
    const double wanted = con == runs ? rush_speed : crawl_speed;
    // Covers a quarter of the difference in each step: from 1 towards 5 the speed becomes 2, then
    // 2.75.
    if (con < stays_below) speed += (wanted - speed) / 4;
    if (con == below) {
        if (timer == 1) state_frames = chance::whole(50, 90);
        if (timer >= state_frames) surface();
    } else if (con == surfaces) {
        frame = std::min(3, timer / 2);
        if (timer >= 6) go_on(runs), state_frames = special ? chance::whole(25, 40) : chance::whole(30, 60);
    } else if (con == runs) {
        frame = timer < 4 ? 3 : first_running + timer / 4 % 2;
        if (timer >= state_frames) go_on(dives);
    } else if (con == dives) {
        frame = std::max(0, 3 - timer / 2);
        // The red colour lasts until the dive is over, so a photo taken early in the dive still
        // finds it. `hide` is read only here, so a run is finished first.
        if (timer >= 8) visible = special = false, go_on(hide ? stays_below : below);
    } else if (con == rises) {
        speed = 0;
        // The timer has already been raised in this step, so whoever sets this state must start it
        // below 0. A lower start delays the rise.
        if (timer == 0) visible = true, snd_play(snd_board_antlion, 0.7, 0.6);
        frame = std::clamp(timer / 2, 0, 2);
        if (timer >= 6) go_on(dances), snd_play(snd_board_antlion, 1, 1.2);
    } else if (con == dances) {
        speed = 0;
        frame = first_running + timer / 4 % 2;
    } else if (con == poses && timer >= frames_of_pose) {
        speed = memspeed;
        go_on(dives);
    }
    if (con == stays_below) speed = 0;
    sprite = special ? spr_board_antlion_red : photod ? spr_board_antlion_black : spr_board_antlion_blue;
    scr_depth_board(this);
    // The states from `rises` on may lie outside these edges.
    if (con < rises) keep_inside();
}

void obj_board_antlion::surface() {
    bool may_be_special = global::flag[flag_antlion_photo] != 1 && !nospecialsanymore;
    // Allows one red antlion at a time; the others have to wait until it has dived.
    for (const obj_board_antlion& other : each<obj_board_antlion>()) may_be_special = may_be_special && !other.special;
    special = may_be_special && chance::whole(1, 4) == 1;
    visible = true;
    frame = 0;
    go_on(surfaces);
}

void obj_board_antlion::keep_inside() {
    // Mirrors the direction, such as 30 to 150 degrees. Without the clamp it could still be
    // outside in the next step and turn back again.
    if (x < left_edge || x > right_edge) direction = 180 - direction, x = std::clamp(x, left_edge, right_edge);
    if (y < top_edge || y > bottom_edge) direction = -direction, y = std::clamp(y, top_edge, bottom_edge);
}

void obj_board_antlion::photographed() {
    const bool has_just_gone = con == dives && timer <= obj_board_playercamera::frame_of_look;  // it still ran when the button was pressed
    if (con != runs && !has_just_gone) return;
    if (special) {
        for (obj_board_antlion& it : each<obj_board_antlion>()) it.nospecialsanymore = true;
        // step() gives this speed back after the pose. The speed isn't eased while posing, so it
        // stays at 0 until then.
        memspeed = speed;
        speed = 0;
        frame = first_running;
        go_on(poses);
        take_special_photo(flag_antlion_photo, x + 16, y + 16, 32);
    } else {
        pay_for_photo(*this);
    }
}
