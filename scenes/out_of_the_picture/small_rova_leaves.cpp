/*
 * Drives the whole ending through two sequences stepped every frame: `story` for the plot and
 * `visit` for the small Rova's return. all() awaits the parts in turn and records in `con` how far
 * it has got. Here the player first steers the small Rova out of the picture, his approach drives
 * the big one back, and then the big one gets up and fetches the mantle. room_start() must have
 * run before, since it looks up both Rovas.
 */
#include "board/board_object.hpp"
#include "board/night/night_room.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/trophies.hpp"
#include "flags/chests.hpp"
#include "flags/temporary.hpp"
#include "gfx/flashes.hpp"
#include "party/equipment.hpp"
#include "pictures/heroes.hpp"
#include "pictures/props.hpp"
#include "scenes/out_of_the_picture/ending.hpp"
#include "sounds/impacts.hpp"

struct obj_treasure_room;

namespace {

constexpr int got_up = 28;                                      // a trophy
constexpr double noticed_within = 140, frightens_within = 100;  // distance between the two in pixels
// The big Rova is kept at or right of x = 140. The meeting ends when the small one gets to 240 on
// the left or 608 on the right.
constexpr double floor_ends = 140, stops_at = 240, is_out_at = 608;

}  // namespace

void obj_swordroute_event_leavescreen::room_start() {
    rova = the<obj_mainchara>();
    lilrova = the<obj_mainchara_board>();
    shut_exit = make<obj_solidblocksized>(614, 328);  // until Daroz has left her drink
    scr_sizeexact(shut_exit, 20, 48);
}

// `visit` goes first: a blow that reaches Daroz makes walk_about() assign lunge() to `story`. At
// that moment the old story is suspended, not running, so it can be replaced, and the new one
// starts in the same frame.
void obj_swordroute_event_leavescreen::step() {
    visit.step();
    story.step();
}

Sequence obj_swordroute_event_leavescreen::all() {
    if (scr_debug() && global::tempflag[temp::scene_begins_at] == temp::with_the_mantle) {
        take_mantle_at_once();
    } else {
        co_await walk_out();
        co_await meet();
        co_await part();
        con = mantle;
        co_await fetch_mantle();
    }
    con = waits_for_daroz;
    while (!in_rectangle<obj_mainchara>(256, 340, 384, 380)) co_await frames(1);
    con = daroz_talks;
    daroz_comes();
    co_await until_gone();
    end();
}

// Takes the steering of the pieces from the player; whoever wants one to move afterwards has to
// set its speed.
void obj_swordroute_event_leavescreen::freeze_pieces() {
    for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.controlled = false;
}

// --- Out along the frame, down the wall, onto the floor ------------------------------------------------------------------------------------

Sequence obj_swordroute_event_leavescreen::walk_out() {
    lilrova->nocamtransition = lilrova->freeroam = true;
    lilrova->ignoredepth = 1;
    lilrova->facing = facing::up;
    while (lilrova->x < 508) co_await frames(1);
    lilrova->depth = layer::foreground;  // before the television
    while (lilrova->x < board_tilex(12)) co_await frames(1);
    // Stands one column behind him, so that he can't turn back into the picture.
    make<obj_board_solid>(board_tilex(11), board_tiley(4));
    while (!is_on_trigger(lilrova, "1")) co_await frames(1);
    lilrova->wspeed = 3;
    lilrova->boardgrid = false;
    while (!is_on_trigger(lilrova, "2")) co_await frames(1);
    rova->sprite = spr_rovau_holdcontroller_lookright;
    while (!is_on_trigger(lilrova, "3")) co_await frames(1);
    lilrova->wspeed = 2;
}

// Replaces the marker in `controller`, which later steps move or hide. The fall of 24 pixels takes
// 6 frames, a number daroz_drops_controller() counts on.
void obj_swordroute_event_leavescreen::drop_controller(double x, double y) {
    controller = scr_dark_marker_depth(x, y, layer::before_the_glass - 1, spr_ch3_controller_laydown);
    controller->colour = half_dark;
    scr_lerpvar(controller, &Instance::y, y, y + 24, 6, ease::quad, ease::in);
}

// The big Rova retreats, while the player still steers the small one.
Sequence obj_swordroute_event_leavescreen::meet() {
    const Ref<obj_gameshow_swordroute> room = the<obj_gameshow_swordroute>();
    scr_lerpvar(room, &obj_gameshow_swordroute::screenalpha, room->screenalpha, 0, 60);
    rova->sprite = spr_rovar_dark;
    // With this friction the slide is over after about 11 frames (5 / 0.45).
    rova->hspeed = -5;
    rova->friction = 0.45;
    drop_controller(rova->x + 24, rova->y + 24);
    scr_lerpvar(controller, &Instance::x, controller->x, controller->x + 20, 6);
    snd_play_delay(this, snd_impact, 4);

    bool is_scared = false;
    // Ends in one of three ways: a blow close to the big Rova, or the small one reaching either
    // limit.
    while (lilrova->x > stops_at && lilrova->x < is_out_at) {
        const double gap = std::abs(rova->x - lilrova->x);
        // Stays set once the two have been closer than 100 pixels. At a gap of 120 the big Rova
        // backs away 1 pixel a frame, at 90 it is 2, and it remains 2 if the gap grows to 120
        // again.
        is_scared |= gap < frightens_within;
        if (gap < noticed_within && lilrova->swordbuffer >= 6) {
            freeze_pieces();
            rova->hspeed = -8;
            for (int frame = 0; frame < 70; frame++) {
                if (frame == 6) rova->sprite = spr_rova_fallen_dark, snd_play(snd_impact);
                // Repeated each frame because the speed of -8 goes on carrying him to the left.
                rova->x = std::max(rova->x, floor_ends);
                co_await frames(1);
            }
            // The pieces are frozen and the waiting is done, so the ending below is skipped.
            co_return;
        }
        if (gap < noticed_within && left_h()) {
            rova->x -= 1 + is_scared;
            rova->frame += 0.25;
        }
        rova->x = std::max(rova->x, floor_ends);
        co_await frames(1);
    }
    freeze_pieces();
    const bool walks_on = lilrova->x >= is_out_at;
    if (walks_on) {
        // The player has lost control, so he goes on by himself: at the speed of 2 set in
        // walk_out(), 70 frames take him from 608 to about 748, beyond the right edge.
        lilrova->hspeed = lilrova->wspeed;
        lilrova->sprite = lilrova->rsprite;
        lilrova->frame_speed = 0.125;
    }
    co_await frames(walks_on ? 70 : 60);
}

Sequence obj_swordroute_event_leavescreen::part() {
    hold_player(*this);
    lilrova->fun = 1;
    lilrova->facing = facing::down;
    lilrova->sprite = lilrova->dsprite;
    lilrova->frame_speed = 0.125;
    lilrova->hspeed = 0, lilrova->vspeed = 2;
    co_await frames(12);
    rova->sprite = spr_rova_fallen_dark;  // if he hasn't fallen already
    co_await frames(48);

    snd_play(snd_wobble);
    // The shift belongs to the pictures of getting up. Afterwards x gets its 8 pixels back and is
    // rounded, since friction has left fractions, and y becomes 298, the line on which Daroz's
    // scene has him walk.
    rova->x -= 8, rova->y -= 4;
    rova->sprite = spr_rova_dw_landed;
    for (const int picture : {0, 1, 2}) {
        rova->frame = picture;
        co_await frames(picture < 2 ? 10 : 20);
    }
    lilrova->speed = 0;
    lilrova->visible = false;
    rova->speed = rova->friction = 0;
    rova->x = std::round(rova->x + 8), rova->y = 298;
    rova->freeze = rova->fun = 0;
    global::facing = facing::up;
    report_trophy(got_up);
    free_player(*this);
}

// --- The big Rova fetches the mantle ----------------------------------------------------------------------------------------------------------

Sequence obj_swordroute_event_leavescreen::fetch_mantle() {
    Ref<obj_board_trigger> picture;
    // The room must have a trigger marked "picture", because the loop below uses the result
    // without a test.
    for (obj_board_trigger& area : each<obj_board_trigger>())
        if (area.extflag == "picture") picture = area;
    const Ref<> chest(the<obj_treasure_room>().handle());
    const Ref<obj_gameshow_swordroute> room = the<obj_gameshow_swordroute>();
    bool has_opened_it = false;
    // Goes on until the chest has been opened and Rova has stepped out of the picture again.
    // Leaving before the chest is open doesn't end it.
    while (!has_opened_it || touch(*rova, *picture)) {
        if (touch(*rova, *picture)) {
            has_opened_it |= chest->frame >= 1;
            if (same(rova->py, 0)) room->rovahadow *= 0.75;  // the light comes from all sides, so Rova's shadow fades unless Rova walks up or down
        }
        co_await frames(1);
    }
    // Covers the picture so that he can't go back in. It may be made only now that he is outside,
    // or it would enclose him.
    scr_sizeexact(make<obj_solidblocksized>(picture->x, picture->y), board::width, 240);
    stand_in_the_dark();
}

void obj_swordroute_event_leavescreen::stand_in_the_dark() {
    const Ref<obj_gameshow_swordroute> room = the<obj_gameshow_swordroute>();
    room->drawshadow = false;  // without light there is no shadow
    rova->visible = true;
    scr_lerp_imageblend(rova, colour::white, half_dark, 12);
}

// Leaves things as the skipped parts would: mantle taken, small Rova hidden and frozen, and a
// controller on the floor, which Daroz's scene needs.
void obj_swordroute_event_leavescreen::take_mantle_at_once() {
    scr_armorget(armor::reradi_direre);
    global::flag[flag_after_the_board_chest] = 1;
    drop_controller(rova->x + 24, rova->y + 24);
    freeze_pieces();
    lilrova->visible = false;
    lilrova->fun = 1;
    rova->freeze = rova->fun = 0;
    stand_in_the_dark();
}
