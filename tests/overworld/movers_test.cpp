// Scenes are timed to the frame, so a movement has to arrive exactly in its last frame.
#include "overworld/scenery/movers.hpp"

#include <doctest/doctest.h>

#include "core/globals.hpp"
#include "overworld/scenery/shakes.hpp"
#include "overworld/walking/generic_follower.hpp"
#include "pictures/heroes.hpp"
#include "tests/frame.hpp"

namespace {

// Moves bare figures with the scene helpers, runs a counted number of frames and compares
// positions with values worked out by hand. Glides, jumps, shakes, sticking and following are
// covered. A new TestWorld per case or table row keeps one movement from disturbing the next. The
// checks also look past the end of a movement, where the helper has to let go of the figure.
struct obj_figure : Object<obj_figure> {};

// Runs a frame before each reading, so the first value is the place after one frame, not the
// starting place.
std::vector<double> next_x(TestWorld& world, const Ref<>& it, int frames) {
    std::vector<double> x;
    for (; frames > 0; frames--) {
        world.run();
        x.push_back(it->x);
    }
    return x;
}

}  // namespace

TEST_CASE("a glide or a jump arrives exactly in its last frame") {
    // Both ways cover 100 pixels across in 10 frames, so x has to be 10 + 9 * 10 = 100 after nine
    // frames and 110 after the tenth.
    const std::pair<const char*, std::function<void(const Ref<>&)>> ways[] = {
        {"glide", [](const Ref<>& it) { scr_move_to_point_over_time(it, 110, 60, 10); }},
        {"jump", [](const Ref<>& it) { scr_jump_to_point(it, 110, 60, 12, 10); }},
    };
    for (const auto& [name, way] : ways) {
        CAPTURE(name);
        TestWorld world;
        const Ref<> it = make<obj_figure>(10, 20);
        way(it);
        world.run(9);
        CHECK(it->x == doctest::Approx(100));
        world.run();
        CHECK(it->x == doctest::Approx(110));
        CHECK(it->y == doctest::Approx(60));
        it->x = 0;  // the movement is over and no longer sets x
        world.run();
        CHECK(it->x == doctest::Approx(0));
    }
}

TEST_CASE("a jump in place rises and comes down on the spot") {
    TestWorld world;
    const Ref<> it = make<obj_figure>(10, 20);
    scr_jump_in_place(it, 12, 8);
    world.run(4);
    // The speed of 12 shrinks to zero over the first 4 of 8 frames. That is 6 on average, so the
    // top lies 4 * 6 = 24 pixels up.
    CHECK(it->y == doctest::Approx(20 - 24));
    CHECK(height_of_jump(it) == doctest::Approx(24));
    world.run(4);
    CHECK(it->y == doctest::Approx(20));
}

TEST_CASE("a figure that curls up in a jump keeps its centre") {
    TestWorld world;
    draw::open(draw::Renderer::null, "test", built_assets());
    const Ref<> it = make<obj_figure>(10, 20);
    // A picture of 20 x 38 pixels with its origin in the upper left corner, and one with its origin in the centre.
    it->sprite = spr_rovau_dark;
    // The target is the starting place, so only the change of origin moves x and y. The centre
    // lies at 10 + 20 / 2 = 20 and 20 + 38 / 2 = 39.
    scr_jump_to_point_sprite(it, 10, 20, 0, 8, spr_rova_jump_ball_fixed, spr_rovau_dark);
    // The checks come before world.run(), so the first round looks at the figure before any frame
    // has passed.
    for (int i = 0; i < 8; i++, world.run()) {
        CHECK(it->x == doctest::Approx(20));
        CHECK(it->y == doctest::Approx(39));
    }
    CHECK(it->sprite == spr_rovau_dark);
    CHECK(it->x == doctest::Approx(10));
    CHECK(it->y == doctest::Approx(20));
}

TEST_CASE("a shake fades out and leaves the figure where it stood") {
    struct Case {
        int darkzone;
        double amount, reduction;
        std::vector<double> x;
    };
    // An amount or reduction of -1 selects the default, which depends on darkzone: the swings are
    // 8, 6, 4, 2 in the dark and 4, 3, 2, 1 in the light, to alternating sides. The last value is
    // the resting place.
    const Case cases[] = {{1, -1, -1, {92, 106, 96, 102, 100}}, {0, -1, -1, {96, 103, 98, 101, 100}}, {1, 5, -1, {97, 101, 100}}};
    for (const Case& shake : cases) {
        TestWorld world;
        global::darkzone = shake.darkzone;
        const Ref<> it = make<obj_figure>(100, 0);
        scr_shakeobj(it, shake.amount, shake.reduction);
        CHECK(next_x(world, it, static_cast<int>(shake.x.size())) == shake.x);
        CHECK_FALSE(is_shaken(it));
    }
    // A second shake that begins during the first
    TestWorld world;
    const Ref<> it = make<obj_figure>(100, 50);
    scr_shakeobj(it);
    world.run(2);
    // The figure is off its place at this moment. If the second shake took the current position
    // for its home, the figure would end up displaced.
    scr_shakeobj_ext(it, 20, 20, 3, 2);
    world.run(30);
    CHECK(it->x == doctest::Approx(100));
    CHECK(it->y == doctest::Approx(50));
}

TEST_CASE("scr_stickto() keeps an instance at its offset from another one, until scr_stickto_stop()") {
    TestWorld world;
    const Ref<> horse = make<obj_figure>(100, 100), rider = make<obj_figure>(110, 80);
    scr_stickto(rider, horse, -10);
    horse->hspeed = 5;
    world.run(3);
    // The horse moves 3 * 5 = 15 pixels to 115, and the rider keeps its 10 pixels of distance:
    // 125. After the stop the horse goes on alone.
    CHECK(rider->x == doctest::Approx(125));
    CHECK(rider->depth == doctest::Approx(horse->depth - 10));
    scr_stickto_stop(rider);
    world.run(3);
    CHECK(rider->x == doctest::Approx(125));
}

TEST_CASE("a follower faces the way that it walks, and sideways if that is diagonal") {
    struct Case {
        double dx, dy;
        int facing;  // 0 down, 1 right, 2 up, 3 left
    };
    // Equal steps on both axes count as sideways, but {-2, 4} is steeper than that and faces down.
    for (const auto& [dx, dy, facing] : {Case{0, 4, 0}, {4, 4, 1}, {4, -4, 1}, {0, -4, 2}, {-4, -4, 3}, {-4, 4, 3}, {-2, 4, 0}}) {
        CAPTURE(dx);
        CAPTURE(dy);
        TestWorld world;
        const Ref<> leader = make<obj_figure>(100, 100);
        const Ref<obj_caterpillar_generic> follower = make<obj_caterpillar_generic>(100, 100);
        follower->daddy = leader;
        leader->hspeed = dx;
        leader->vspeed = dy;
        world.run(20);
        CHECK(follower->facing == facing);
        // The follower repeats the leader's path 12 frames late. With dx = 4, the leader is at 180
        // after 20 frames and the follower at 132.
        CHECK(follower->x == doctest::Approx(leader->x - 12 * dx));
        leader->destroy();
        world.run(10);
        CHECK(follower->frame == doctest::Approx(0));  // without a leader, the follower stands still
    }
}
