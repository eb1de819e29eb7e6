// Tests what scenes rely on when they control the stage through its fields: the duration in frames, and the final state.
#include <doctest/doctest.h>

#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/language.hpp"
#include "cutscene/host/darud.hpp"
#include "flags/show.hpp"
#include "rooms/tests.hpp"
#include "show/stage/audience.hpp"
#include "show/stage/confetti.hpp"
#include "show/stage/funometer.hpp"
#include "show/stage/mystery_sign.hpp"
#include "show/stage/name_entry.hpp"
#include "show/stage/podium.hpp"
#include "show/stage/roses.hpp"
#include "show/stage/title_card.hpp"
#include "tests/frame.hpp"
#include "tests/game.hpp"

// The moments matter to scenes that wait for them, so the frames just before and just after the
// shaking starts are both checked.
TEST_CASE("the fun-o-meter shakes around its place while it is nearly full, and then returns there") {
    TestWorld world;
    const Ref<obj_dw_tv_funometer> meter = make<obj_dw_tv_funometer>(100, 50);
    // A full value doesn't shake the meter at once: shakecon is still 0 after 20 frames and
    // becomes 1 in the 21st.
    meter->fun = 1;
    world.run(20);
    CHECK(meter->shakecon == 0);
    world.run();
    CHECK(meter->shakecon == 1);
    world.run(60);
    CHECK(distance(meter->x, meter->y, 100, 50) < 12);
    // The meter must come back to exactly 100 and angle 0. If the shaking moved it from where it
    // last was, instead of around its place, small offsets would remain.
    meter->fun = 0;
    world.run(30);
    CHECK(meter->shakecon == 0);
    CHECK(same(meter->x, 100));
    CHECK(same(meter->angle, 0));
}

TEST_CASE("the host's feet stay in place while he points to one side and then to the other") {
    const Game game;
    world::go_to(room_battletest);
    world::run_frame();
    const Ref<obj_actor_darud> host = make<obj_actor_darud>(300, 400);
    // The preset alone drives the pose from here on; the loop merely watches the reversal and the
    // drawn corners.
    host->preset = stance::pointing_about;
    int mirrored = 0;
    double furthest = 0;
    for (int frame = 0; frame < 90; frame++) {
        world::run_frame();
        mirrored += host->reversal;
        // The middle between corners 2 and 3 is taken as the place of the feet. With corners at
        // 280 and 320 it is 300, which is 0 away from a host at x 300. The largest distance of all
        // frames is kept, so a single jump is enough to fail.
        furthest = std::max(furthest, std::abs((host->corners[2].x + host->corners[3].x) / 2 - host->x));
    }
    // Without this check the test would also pass for a host who never turns round.
    CHECK(mirrored > 20);
    CHECK(furthest < 1);
}

TEST_CASE("the audience delays a request until it is switched on, and lands where it jumped from") {
    TestWorld world;
    const Ref<obj_ch3_audience> audience = make<obj_ch3_audience>();
    // The request is made before the audience is active. It must neither act now, where 680 is the
    // place out of view, nor be forgotten: it takes effect once audience_active is set.
    audience->audience_show = true;
    world.run(20);
    CHECK(same(audience->base_y_pos, 680));
    audience->audience_active = true;
    world.run(12);
    CHECK(same(audience->base_y_pos, 450));
    audience->audience_bounce = true;
    int frames = 0;
    // The frame runs before the test of the loop, so the frame in which the stop is reported is
    // counted too. A bounce without an end leaves 200 in frames and fails the check.
    do world.run();
    while (++frames < 200 && !audience->audience_bounce_stop);
    CHECK(frames == 72);  // the request's own frame, and 71
    CHECK(same(audience->base_y_pos, 450));
    // The audience is told to hide 20 frames into a bounce of 72. The 80 frames that follow are
    // more than the 52 left, so the end of the bounce has had its chance to put the audience back
    // at 450.
    audience->audience_bounce = true;
    world.run(20);
    audience->audience_hide = true;
    world.run(80);
    CHECK(same(audience->base_y_pos, 630));  // it doesn't come back
}

TEST_CASE("signs that are switched on again while they fade get their full brightness back") {
    // The recovery starts right after the fade has begun, in its course, and long after. Six
    // frames must be enough from each of these states.
    for (const int frames : {1, 20, 80}) {
        CAPTURE(frames);
        TestWorld world;
        const Ref<obj_dw_tv_mystery_sign> sign = make<obj_dw_tv_mystery_sign>();
        sign->gray_mode = true;
        world.run(frames);
        sign->recovery_mode = true;
        world.run(6);
        CHECK(sign->normal_mode);
        CHECK(same(sign->sign_alpha, 1));
        CHECK(same(sign->banner_dark_alpha, 0));
        CHECK(same(sign->killed_alpha, 0));
    }
}

// Frames are counted from 1 here, so pieces holds the frame after which each new piece was first
// seen.
TEST_CASE("the title card is active from its first step until 90 frames after its last piece") {
    TestWorld world;
    const Ref<obj_darud_tv_time> card = make<obj_darud_tv_time>();
    card->show_text = true;
    std::vector<int> pieces;
    int active = 0;
    for (int i = 0; i < 400; i++) {
        world.run();
        // One entry at most is added in a frame. If two pieces appeared together, the second would
        // be listed one frame late and the comparison would fail.
        if (card->tv_max > static_cast<int>(pieces.size())) pieces.push_back(i + 1);
        if (card->is_active) active++;
    }
    CHECK(pieces == std::vector{1, 36, 60, 86});
    // The last piece comes in frame 86, and frame 176, which is 90 later, is the first without
    // activity. That leaves frames 1 to 175.
    CHECK(active == 86 + 90 - 1);
}

TEST_CASE("a rose flies for the given time and lies where it was thrown") {
    TestWorld world;
    for (const bool for_the_host : {true, false}) {
        // The two kinds of rose have different types, so one side is converted to a Ref of their
        // common type for the conditional to compile.
        const Ref<obj_thrown_rose> rose = for_the_host ? Ref<obj_thrown_rose>(make<obj_darudrose>(100, 400)) : make<obj_darudrose_alt>(100, 400);
        rose->endx = 300;
        rose->endy = 320;
        rose->jumptime = 20;
        // With a jumptime of 20 the rose is near the top of its arc after 11 frames. It has landed
        // after 21, one frame more than its flight, and is gone 10 frames later.
        world.run(11);
        CHECK(rose->jumpy > 40);
        world.run(10);
        CHECK(same(rose->x, 300));
        CHECK(same(rose->jumpy, 0));
        world.run(10);
        CHECK_FALSE(rose);
    }
}

TEST_CASE("confetti comes down only after it has risen, stays within its floor, and can be prepared in advance") {
    TestWorld world;
    // The amount 12.9 is cut to 12 pieces, not rounded up to 13. The pieces are made at once but
    // wait at y 300 until scr_confetti_fire.
    scr_confetti_preload(320, 300, 90, 12.9, {.miny = 280, .maxy = 340, .topdrop = 1});
    CHECK(count<obj_confetti_overworld>() == 12);
    world.run(5);
    for (const obj_confetti_overworld& piece : each<obj_confetti_overworld>()) CHECK(same(piece.y, 300));
    scr_confetti_fire();
    world.run(8);
    for (const obj_confetti_overworld& piece : each<obj_confetti_overworld>()) CHECK(piece.airborne);
    world.run(400);
    // The loop below checks nothing when no piece is left, so this makes sure that some are still
    // lying there.
    CHECK(count<obj_confetti_overworld>() > 0);
    for (const obj_confetti_overworld& piece : each<obj_confetti_overworld>()) {
        CHECK_FALSE(piece.airborne);
        CHECK(piece.y >= 280);
    }
}

TEST_CASE("a contestant's name is read from the alphabet of the player's language") {
    // scr_gameshowname takes no arguments and reads three flags in a row, so the letters are put
    // there first. They are places in the alphabet, counted from 0: 17 is R, 14 is O and 21 is V.
    const auto name = [](std::array<int, 3> letters) {
        for (std::size_t i = 0; i < 3; i++) global::flag[flag_show_name + i] = letters[i];
        return scr_gameshowname();
    };
    CHECK(name({0, 0, 0}) == "AAA");
    CHECK(name({17, 14, 21}) == "ROV");
    CHECK(name({36, 37, 39}) == "?!-");
    global::lang = "ja";
    CHECK(name({30, 58, 62}) == "ダメヨ");
    global::lang = "en";
    // An empty list stands for three zeros, which clears the flags for the tests that follow.
    name({});
}

TEST_CASE("the middle letter of a Japanese name is fixed, and the entry skips it both ways") {
    TestWorld world;
    global::lang = "ja";
    const Ref<obj_quiz_podium> podium = make<obj_quiz_podium>(100, 280);
    podium->nameentry = true;
    // The podium makes the entry itself while these frames run, so the entry can be looked up only
    // afterwards.
    world.run(10);  // at first, the entry ignores confirm
    const Ref<obj_gameshow_nameentry> entry = the<obj_gameshow_nameentry>();
    // The button is down for one frame and up for four, so that two calls in a row count as two
    // presses.
    const auto press = [&](std::size_t what) {
        global::input_pressed[what] = global::input_held[what] = 1;
        world.run();
        global::input_pressed[what] = global::input_held[what] = 0;
        world.run(4);
    };
    // Down moves the first letter to 1. Confirm then goes straight to the third letter, and cancel
    // from there straight back to the first, which still has its 1 at the end.
    press(button::down);
    press(button::confirm);
    CHECK(entry->con == obj_gameshow_nameentry::third_letter);
    press(button::cancel);
    CHECK(entry->con == 0);
    press(button::confirm);
    press(button::up);
    press(button::confirm);
    // The letter is an index into the alphabet, counted in whole letters and not in bytes, so one
    // letter is cut out first and then turned into UTF-8.
    CHECK(utf8_of(show_alphabet().substr(static_cast<std::size_t>(entry->letter[1]), 1)) == "ソ");
    CHECK(entry->letter[0] == 1);
    // A single press of up leads to the alphabet's last letter, so the choice wraps round.
    CHECK(entry->letter[2] == static_cast<int>(show_alphabet().size()) - 1);
    world.run(60);
    CHECK_FALSE(entry);
    CHECK(podium->mystring == "???");
    global::lang = "en";
    globals::reset();
}
