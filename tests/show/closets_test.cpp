// Tests the closets' lock with wheels, and the glass capsule.
#include <doctest/doctest.h>

#include "core/controls.hpp"
#include "gfx/markers.hpp"
#include "show/code_entry.hpp"
#include "show/stage/capsule.hpp"
#include "tests/frame.hpp"
#include "text/choices.hpp"

// Takes two frames: one with the key down and one without. The second is needed for the same key
// twice in a row to count as two presses.
static void press(TestWorld& world, std::size_t what) {
    global::input_pressed[what] = global::input_held[what] = 1;
    world.run();
    global::input_pressed[what] = global::input_held[what] = 0;
    world.run();
}

TEST_CASE("the wheels of a lock go from 0 to 5, and the code is checked 30 frames after confirm") {
    // The wheels start at 000 and wrap, and so does the choice of the wheel. In the second try,
    // left goes from the first wheel to the last, down turns 0 into 5, right goes back to the
    // first and up makes it 1: "105".
    const struct {
        std::vector<std::size_t> keys;
        const char* dialled;
        int result;
    } tries[] = {{{button::down, button::right, button::up, button::up, button::right, button::down, button::down}, "524", obj_codeentry::right},
                 {{button::left, button::down, button::right, button::up}, "105", obj_codeentry::wrong},
                 {{button::cancel}, "000", obj_codeentry::wrong}};  // cancel doesn't leave the lock
    for (const auto& it : tries) {
        TestWorld world;
        const Ref<obj_codeentry> lock = make<obj_codeentry>();
        lock->correctcode = "524";
        lock->noquit = true;
        world.run(lock_after_text);
        for (const std::size_t key : it.keys) press(world, key);
        press(world, button::confirm);
        // press has run 2 frames, the first of them with confirm. After 28 more, 29 have passed
        // since confirm, and the next one brings the result.
        world.run(28);
        CHECK(lock->result == obj_codeentry::undecided);
        world.run();
        CHECK(lock->result == it.result);
        CHECK(lock->entrystring == it.dialled);
    }
}

TEST_CASE("a capsule shuts in 12 frames, has turned over after 21, and stays in place when its guest moves") {
    TestWorld world;
    const Ref<obj_marker> guest = make<obj_marker>(200, 160);
    const Ref<obj_ch3_GSC07_gacha> ball = make<obj_ch3_GSC07_gacha>();
    ball->actor_target = guest;
    ball->mode = obj_ch3_GSC07_gacha::duzazi;
    ball->catch_character();
    // The frames count from catch_character. After 11 the upper half is still above the lower one;
    // in the 12th they meet.
    world.run(11);
    CHECK(ball->ball_top_pos_y < ball->ball_bottom_pos_y);
    world.run();
    CHECK(same(ball->ball_top_pos_y, 195));
    CHECK(same(ball->ball_bottom_pos_y, 195));
    CHECK(same(ball->ball_top_pos_x, 220));
    // 12 and 9 make the 21 frames.
    world.run(9);
    CHECK(same(ball->ball_angle, -180));
    // The middle of the closed capsule is 20 to the right of the guest's first place. If it
    // followed the guest, it would be at 320 now.
    guest->x = 300;
    world.run(5);
    CHECK(same(ball->ball_top_pos_x, 220));
}
