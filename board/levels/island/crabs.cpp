// Crabs jump out of the sand, four at a time. A photo of one gives POINTs, of a blue one even more.
#include "board/effects.hpp"
#include "board/layers.hpp"
#include "board/points.hpp"
#include "board/screen_event.hpp"
#include "board/tools/camera_frame.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "engine/chance.hpp"
#include "flags/board.hpp"
#include "pictures/board.hpp"
#include "pictures/island_photos.hpp"
#include "sounds/board.hpp"
#include "sounds/carrying.hpp"

namespace {
// A blue crab pays five times as much as a red one.
constexpr int frames_between_waves = 120, points = 10, points_of_blue = 50, frames_of_pose = 60;
// In cells of the board. waves() opens one hole for each entry and draws the blue one's number
// from 0 to 3, so that range has to change along with this list.
constexpr draw::Point holes[] = {{2.5, 2.5}, {8.5, 2.5}, {2.5, 5.5}, {8.5, 5.5}};
constexpr double crab_gravity = 0.45;
}  // namespace

// The room sends out waves of holes, each hole lets out one crab, and a photographed crab reports
// back to the room, which remembers what has been paid. The crab therefore needs the room to
// exist.
struct obj_b2_crabroom : Object<obj_b2_crabroom, obj_board_event> {
    bool red_has_paid = false, blue_has_paid = false;  // each kind once
    FIELDS(red_has_paid, blue_has_paid)
    void entered() override {
        // A new sequence for each visit. It goes on where the last one stopped because the
        // countdown is a member and not a local.
        story = waves();
        duzazi->follow = true;
        scr_pathfind_to_point("daroz", 5, 1, facing::down);
        daroz->sleepy = true;
    }

private:
    int next_wave_in = 8;  // frames that the screen is shown, counted over all visits
    // Defined further down, since it makes holes, whose type isn't known here yet.
    Sequence waves();
};

// Jumps up, falls back and vanishes at the height where it started, unless a photo stops it on the
// way.
struct obj_board_b2crab : Object<obj_board_b2crab, obj_board_parent> {
    bool special = false;
    int posing = 0;  // frames
    double ground = 0;
    FIELDS(special, posing)

    void create() override {
        ground = y;
        // With this gravity a crab rises about 40 pixels at speed 6 and about 71 at speed 8.
        vspeed = -chance::between(6, 8);
        gravity = crab_gravity;
        frame_speed = 0.125;
        depth = layer::out_of_the_screen;
    }
    void step() override {
        // Chosen here and not in create(), because the hole sets special only after the crab has
        // been made.
        sprite = special ? spr_board_crab_blue : spr_board_crab;
        // When the pose ends, it falls from a standstill.
        if (posing > 0 && --posing == 0) gravity = crab_gravity;
        // The test of vspeed keeps a crab alive at the start, when it is at ground height but
        // rising, and also during the pose, when its speed is 0.
        if (vspeed > 0 && y >= ground) destroy();
    }
    void photographed() override {
        // A crab reacts to one photo only.
        if (std::exchange(photod, true)) return;
        vspeed = gravity = 0;  // it stops in the air
        posing = frames_of_pose;
        scr_board_photosparkle(this, the<obj_board_playercamera>());
        const Ref<obj_b2_crabroom> room = the<obj_b2_crabroom>();
        // Picks the mark for its kind and sets it. A second red crab still poses and sparkles but
        // brings no POINTs.
        if (std::exchange(special ? room->blue_has_paid : room->red_has_paid, true)) return;
        make<obj_board_pointsGetDisplay>(x + 16, y)->amount = special ? points_of_blue : points;
    }
    // Crabs and holes go with the screen, so the next visit doesn't have to wait for old ones.
    void screen_left() override { destroy(); }
};

// The hole that a crab jumps out of.
struct obj_board_b2crab_spawner : Object<obj_board_b2crab_spawner, obj_board_parent> {
    bool special = false;
    FIELDS(special)

    obj_board_b2crab_spawner() {
        sprite = spr_board_b2crab_hole;
        visible = false;
        depth = layer::board_things;
    }
    void step() override { life.step(); }
    // A negative scale flips the picture over its left edge, so it is moved one cell to the right
    // to stay in place.
    void draw() override { draw::sprite(sprite, frame, x + (is_mirrored ? board::cell : 0), y, {is_mirrored ? -2.0 : 2.0, 2}); }
    void screen_left() override { destroy(); }

private:
    bool is_mirrored = false;
    Sequence life = open_and_close();
    Sequence open_and_close() {
        constexpr int half_open = 16, wide_open = 28, jump_frame = 64;  // frames
        // Keeps the four holes from stirring in step.
        co_await frames(chance::whole(1, 11));
        visible = true;
        for (int now = 1; now < jump_frame; now++) {
            // Stirs at frames 8, 16 and 24, then every 4 frames from 28 to 60. Picture 0 is shown
            // at 8, 1 at 16 and 24, and 2 from 28 on. These are twelve flips, so the hole ends up
            // unmirrored.
            if (now % (now < wide_open ? 8 : 4) == 0) {  // the sand stirs, more and more quickly
                frame = now < half_open ? 0 : now < wide_open ? 1 : 2;
                is_mirrored = !is_mirrored;
            }
            co_await frames(1);
        }
        // The pitch rises with the distance from the board's upper left corner, so the holes sound
        // different: 5 cells give 3.25 and 14 give 5.5.
        const double cells = (x - board_tilex(0) + y - board_tiley(0)) / board::cell;
        snd_play(snd_board_blip, 0.5, 2 + cells / 4);
        const Ref<obj_board_b2crab> crab = make<obj_board_b2crab>(x, y - 4);
        // Read only now, long after waves() has set it on the hole.
        crab->special = special;
        while (crab) co_await frames(1);
        snd_play(snd_put_down, 0.25, 2.4);
        snd_play_delay(this, snd_put_down, 2, 0.125, 2.4);
        // Closes through pictures 1 and 0, two frames each.
        for (int picture = 1; picture >= 0; picture--) {
            co_await frames(2);
            frame = picture;
        }
        co_await frames(2);
        destroy();
    }
};

Sequence obj_b2_crabroom::waves() {
    while (true) {
        for (; next_wave_in > 0; next_wave_in--) co_await frames(1);
        while (exists<obj_board_b2crab_spawner>()) co_await frames(1);
        // Counted from the opening of the holes. A wave takes longer than this if a posing crab
        // keeps its hole open.
        next_wave_in = frames_between_waves;
        // Number -1 matches no hole, so blue crabs stop once the antlion's photo is taken. Until
        // then each wave has exactly one.
        const int blue = global::flag[flag_antlion_photo] == 1 ? -1 : chance::whole(0, 3);
        int number = 0;
        for (const draw::Point hole : holes) instance_create_board<obj_board_b2crab_spawner>(hole.x, hole.y)->special = number++ == blue;
    }
}

// --- The screen with a hint, and Daroz's stroll ---------------------------------------------------------------------------------------

struct obj_b2photohint : Object<obj_b2photohint, obj_board_event> {
    void shown() override {
        if (timer == 1) duzazi->follow = true;
        if (timer != 6) return;
        std::string steps;
        // Between 11 and 75 repeats, so that the stroll isn't the same length each time.
        for (int left = 11 + chance::whole(0, 64); left > 0; left--) steps += "0L";
        scr_play_daroz_recording(steps + "0D0D0D0W");
    }
};
