/*
 * Runs roaming enemies in a bare world, without a battle, and checks where they are after a given
 * number of frames. Patrol sets up the renderer, the globals, the player and one blind enemy, in
 * that order. The tests then step its world, and either compare the enemy's position with its
 * start at (300, 200) or switch it to chasing and watch its speed.
 */
#include "battle/roaming/roaming.hpp"

#include <doctest/doctest.h>

#include <filesystem>

#include "core/globals.hpp"
#include "overworld/scenery/solids.hpp"
#include "overworld/walking/player.hpp"
#include "tests/frame.hpp"

namespace {

// An enemy that doesn't see the player. The player is far to the right.
struct Patrol {
    TestWorld world;
    Ref<obj_chaseenemy> enemy;
    explicit Patrol(double pacetype, double x = 300) {
        draw::close();
        draw::open(draw::Renderer::null, "test", built_assets());  // with the pictures' real sizes
        globals::reset();
        make<obj_mainchara>(600, 400);
        enemy = make<obj_chaseenemy>(x, 200, [&](obj_chaseenemy& it) {
            it.pacetype = pacetype;
            it.blind = 1;
        });
    }
};

}  // namespace

TEST_CASE("an enemy on patrol comes back") {
    Patrol to_and_fro(1);
    to_and_fro.world.run(40);
    // After 40 frames the enemy is 48 to the right of its start, and after 80 it is back.
    CHECK(to_and_fro.enemy->x == doctest::Approx(348));
    to_and_fro.world.run(40);
    CHECK(to_and_fro.enemy->x == doctest::Approx(300));

    for (const double pattern : {1., 2., 5., 6., 7., 7.1, 7.5, 8., 9., 9.5, 12., 13., 14., 15., 17., 18., 19., 20., 21., 22., 23., 24.}) {
        CAPTURE(pattern);
        Patrol patrol(pattern);
        for (int frame = 0; frame < 900; frame++) {
            patrol.world.run();
            // Tested on each of the 900 frames, not just at the end, so a pattern that strays and
            // returns is caught too. REQUIRE stops at the first failure, and CAPTURE names the
            // pattern.
            REQUIRE(std::hypot(patrol.enemy->x - 300, patrol.enemy->y - 200) < 700);
        }
    }
}

TEST_CASE("an enemy without room to walk stands still") {
    Patrol patrol(21);
    const Instance::Box here = patrol.enemy->box();
    // Leaves a gap of 8 on either side. If here.left were 300, this wall would start at 253 and
    // its last column would be 292.
    make<obj_solidblock>(here.left - 8 - 39, here.top);  // walls are 40 wide
    make<obj_solidblock>(here.right + 8, here.top);
    patrol.world.run(50);
    CHECK(patrol.enemy->x == doctest::Approx(300));
}

TEST_CASE("a chase speeds up, pauses during a talk, and goes on after it") {
    Patrol patrol(0, 100);
    obj_chaseenemy& enemy = *patrol.enemy;
    enemy.alerted = enemy.alertskip = 1;
    std::vector<double> speeds;
    for (int frame = 0; frame < 8; frame++) {
        patrol.world.run();
        speeds.push_back(enemy.speed);
    }
    // Exact comparison works because halves have an exact binary form. The speed grows by 0.5 a
    // frame and stays at 7 from the sixth frame on.
    CHECK(speeds == std::vector<double>{4.5, 5, 5.5, 6, 6.5, 7, 7, 7});
    global::interact = player_is::held;
    const double x = enemy.x;
    patrol.world.run(20);
    CHECK(enemy.x == doctest::Approx(x));
    global::interact = 0;
    patrol.world.run(2);
    // Two frames at speed 7 cover up to 14. Starting again with 4.5 and 5 would cover at most 9.5
    // and fail, so this also checks that the chase keeps its pace.
    CHECK(enemy.x > x + 10);
}
