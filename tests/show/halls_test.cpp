// Behind the screens: when a light sees somebody, and what a wall asks.
#include <doctest/doctest.h>

#include "core/globals.hpp"
#include "flags/board.hpp"
#include "overworld/walking/player.hpp"
#include "show/floor_quiz/questions.hpp"
#include "show/ranks.hpp"
#include "show/stealth/searchlight.hpp"
#include "tests/frame.hpp"

TEST_CASE("a light finds whoever stays in it, and nobody while they talk") {
    using Light = obj_dw__backstagelight;
    // Neighbouring rows change one thing. The first two differ in the light's height, 200 or 120
    // with Rova at 190, and the two with a pool of light in her own height, 210 or 250. The last
    // row repeats the first, but during a talk.
    const struct {
        const char* what;
        int sees;
        double light_y, rova_y;
        int talks, found_after;  // frames; 0: never
    } cases[] = {
        {"close above the floor it sees at once", Light::near_the_wall, 200, 190, 0, 1},
        {"high above the floor it doesn't", Light::near_the_wall, 120, 190, 0, 0},
        {"a pool of light forgives a frame", Light::whatever_it_lights, 272, 210, 0, 2},
        {"below the pool one passes", Light::whatever_it_lights, 272, 250, 0, 0},
        {"below the wall it forgives a frame, too", Light::below_the_wall, 200, 200, 0, 2},
        {"nobody is caught in the middle of a talk", Light::near_the_wall, 200, 190, 1, 0},
    };
    for (const auto& it : cases) {
        CAPTURE(it.what);
        TestWorld world;
        global::darkzone = 1;
        make<obj_mainchara>(140, it.rova_y);
        // The light is 40 pixels to her left in each row, so the heights and the kind of light
        // decide.
        const Ref<Light> light = make<Light>(100, it.light_y);
        light->type = Light::beam;
        light->detecttype = it.sees;
        global::interact = it.talks;
        int found_after = 0;
        // Stops at the first alarm and keeps its frame. After five frames without one found_after
        // is still 0, which the table uses for never. A light that forgives a frame gives the
        // alarm in frame 2.
        for (int frame = 1; frame <= 5 && found_after == 0; frame++) {
            world.run();
            if (light->alerted) found_after = frame;
        }
        CHECK(found_after == it.found_after);
        // Both are globals, so they are put back before the next row.
        global::interact = 0;
        global::darkzone = 0;
    }
}

TEST_CASE("the rank that nobody earned never looks like the one that somebody did") {
    // The pairs include equal ranks, where two letters taken straight from the flags would be the
    // same.
    for (int first = rank::Z; first <= rank::T; first++) {
        for (int second = rank::Z; second <= rank::T; second++) {
            global::flag[flag_board_rank + 0] = first;
            global::flag[flag_board_rank + 1] = second;
            // The flags have to be set first, because the question is made from them. The one
            // about the rank is the last in its list.
            const FloorQuestion question = floor_questions("B").back();
            CAPTURE(first);
            CAPTURE(second);
            CHECK(question.a != question.b);
            CHECK(question.right == 'B');
            CHECK(question.b == scr_get_rank_letter(flag_board_rank + 0));
        }
    }
    global::flag[flag_board_rank + 0] = global::flag[flag_board_rank + 1] = 0;
}
