/*
 * Runs a mowing game against the clock on one screen of the board. Entering the screen may start
 * the host's explanation, and pushing the mower replaces it with game(), which makes weeds, counts
 * down gametimer, clears the lawn and pays out the score. Meanwhile draw() shows time and score in
 * a bar that slides in and out with scorey. gamestart goes from waits over runs to is_over and
 * isn't set back here, so the game is played once.
 */
#include "board/levels/island/lawn.hpp"

#include "board/effects.hpp"
#include "board/layers.hpp"
#include "board/levels/island/island.hpp"
#include "board/levels/island/lawnmower.hpp"
#include "board/levels/remarks.hpp"
#include "board/points.hpp"
#include "core/globals.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "engine/chance.hpp"
#include "flags/board.hpp"
#include "sounds/board_places.hpp"
#include "sounds/carrying.hpp"
#include "text/captions.hpp"
#include "text/messages.hpp"

namespace {
// most_weeds matches the field in sprout(): 8 columns, 2 to 9, by 4 rows, 2 to 5, make 32 cells.
constexpr int points_a_weed = 10, most_weeds = 32, frames_between_weeds = 15, last_weed_goes = 15, tries = 10;
}

void obj_board_event_lawnmower::create() {
    Parent::create();
    visible = true;
    depth = layer::board_front + 1;
}

void obj_board_event_lawnmower::entered() {
    duzazi->follow = false;
    scr_pathfind_to_point("daroz", chance::whole(2, 4), 6, facing::up);
    scr_pathfind_to_point("duzazi", chance::whole(7, 8), 6, facing::up);
    // The exchange comes last, so was_begun is set here only when the explanation really starts; a
    // visit while the host is away doesn't use it up.
    if (darudhere() && gamestart == waits && !std::exchange(was_begun, true)) story = explain();
}

Sequence obj_board_event_lawnmower::explain() {
    return couch({{1, "darud", {"You found my SECRET#LAWNMOWER GAME!", "lawn_secret"}, 80},
                  {80, "darud", {"Push it, and it FLIES!#Grass grows BACK!", "lawn_push"}, 80},
                  {160, "darud", {"Cut all you can in time,#for POINTs!", "lawn_points"}, 80},
                  {240, "darud", {"Whenever you're ready:#PUSH THAT MOWER!", "lawn_ready"}, 80}});
}

void obj_board_event_lawnmower::shown() {
    const Ref<obj_board_lawnmower> mower = the<obj_board_lawnmower>();
    if (gamestart != waits || !darudhere() || !mower || mower->movingtimer == 0) return;
    gamestart = runs;
    was_begun = true;
    if (break_off_talk()) remark("darud", {"I was done anyway!", "lawn_done_anyway"}, 60);
    story = game();
}

Sequence obj_board_event_lawnmower::game() {
    rova->cantleave = true;
    mus_volume(global::currentsong[1], 0, 10);
    const Sound song = snd_init("ch3_south_of_the_border.ogg");
    mus_loop(song);
    scr_lerpvar(this, &obj_board_event_lawnmower::scorey, -22, 0, 10, ease::quad);
    for (int now = 0; gametimer > 0; now++, gametimer--) {
        if (now % frames_between_weeds == 0) sprout();
        // The fade takes the 30 frames that are left, so the song falls silent as the time runs
        // out.
        if (gametimer == 30) mus_volume(song, 0, 30);
        co_await frames(1);
    }
    if (const Ref<obj_board_lawnmower> mower = the<obj_board_lawnmower>()) {
        board_puff(mower->x, mower->y);
        snd_play(snd_break);
        mower->destroy();
    }
    co_await frames(30);
    clear_lawn();
    // Weeds go after 0 to 15 frames, so after 16 the last one is gone before the score is paid.
    co_await frames(last_weed_goes + 1);
    snd_free(song);
    mus_volume(global::currentsong[1], 1, 30);
    const int points = mowscore * points_a_weed;
    scr_board_score(this, points);
    // At least 1 is stored, so even a game with 0 points leaves a mark in the flag.
    global::flag[flag_best_lawn] = std::max<double>({1, global::flag[flag_best_lawn], static_cast<double>(points)});
    scr_lerpvar(this, &obj_board_event_lawnmower::scorey, 0, -22, 10, ease::quad);
    remark("darud", {"A score of ~1?! IMPRESSIVE!", "lawn_impressive"}, 60, {std::to_string(points)});
    rova->cantleave = false;
    gamestart = is_over;
}

// Removes the weeds one by one, in random order.
void obj_board_event_lawnmower::clear_lawn() {
    for (obj_board_weedmow& weed : each<obj_board_weedmow>())
        scr_script_delayed(weed, chance::whole(0, last_weed_goes), [it = Ref<obj_board_weedmow>(weed)] {
            board_puff(it->x, it->y);
            snd_restart(snd_board_swing, 1, 1.3);
            it->destroy();
        });
}

// Makes a weed, but never in the mower's row or column, so that the player has to turn it.
void obj_board_event_lawnmower::sprout() {
    const Ref<obj_board_lawnmower> mower = the<obj_board_lawnmower>();
    if (count<obj_board_weedmow>() >= most_weeds) return;
    // Gives up after 10 tries, so on a crowded lawn a weed may fail to come; the next chance is 15
    // frames later.
    for (int tried = 0; tried < tries; tried++) {
        const double to_x = board_tilex(chance::whole(2, 9)), to_y = board_tiley(chance::whole(2, 5));
        if (mower && (same(to_x, mower->x) || same(to_y, mower->y))) continue;
        bool is_taken = false;
        for (const obj_board_weedmow& weed : each<obj_board_weedmow>()) is_taken = is_taken || (same(weed.x, to_x) && same(weed.y, to_y));
        if (!is_taken) return void(make<obj_board_weedmow>(to_x, to_y));
    }
}

void obj_board_event_lawnmower::draw() {
    if (!active || scorey <= -22) return;
    const draw::Keep keep;
    // scorey slides the bar: at -22 its 22 rows of pixels lie just above the board, at 0 they lie
    // at its top.
    const double left = board_tilex(0), top = board_tiley(0) + scorey;
    draw::state().colour = colour::black;
    draw::rectangle(left, top, left + board::width - 1, top + 21);
    draw::state().colour = colour::white;
    draw::state().font = scr_loc_get_font("8bit");
    const double words_top = top + langopt(4, 2), right = left + board::width - 4;  // the Japanese letters are taller
    const std::string time = stringsetsubloc("TIME: ~1", "lawn_time", ""), score = stringsetsubloc("SCORE: ~1", "lawn_score", "");
    draw::text(left + 4, words_top, time);
    // Rounded to the nearest second at 30 frames each: 45 frames show 2, 44 show 1, and the last
    // 14 show 0.
    draw_number(left + 4 + draw::text_width(time), top + 4, static_cast<int>(std::lround(gametimer / 30.0)));
    draw::state().align = draw::Align::right;
    // draw_number runs first, and its result shifts the label to the left of the number.
    draw::text(right - draw_number(right, top + 4, mowscore * points_a_weed), words_top, score);
}
