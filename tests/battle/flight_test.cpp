/*
 * Tests how bullets move, by running a small world for an exact number of frames and comparing
 * positions. A test hands a list of legs to the thrower, which makes the bullet in its next step,
 * and then looks at the bullet through the thrower's reference. The last test checks a fast shot
 * against a target that it could jump over.
 */
#include <doctest/doctest.h>

#include "battle/bullets/bullets.hpp"
#include "battle/bullets/soul.hpp"
#include "core/numbers.hpp"
#include "enemies/vezuroror/hearts.hpp"
#include "pictures/enemy_bullets.hpp"
#include "tests/frame.hpp"

// Makes the bullet in its step, as patterns do, so that the bullet already moves in its first frame.
struct obj_test_thrower : Object<obj_test_thrower> {
    Flight legs;
    Ref<obj_regularbullet> bullet;
    void step() override {
        if (legs.empty()) return;
        bullet = make<obj_regularbullet>(200, 300);
        // The exchange leaves legs empty, so one assignment throws one bullet, and the later steps
        // return early.
        bullet->fly(std::exchange(legs, {}));
    }
};

TEST_CASE("a bullet flies one leg after the other, each for its number of frames") {
    struct Case {
        const char* what;
        Flight legs;
        int frames;
        double x, y;  // distance from its start
    };
    TestWorld world;
    const Ref<obj_heart> soul = make<obj_heart>(300, 100);
    const Ref<obj_test_thrower> thrower = make<obj_test_thrower>(300, 300);
    // The bullet starts at (200, 300), 100 pixels left of the thrower that it circles: 18 frames
    // of 10 degrees bring it to the other side, 200 further right, and two more at speed 1 make
    // 202. With friction it goes 3 + 2 + 1 = 6 pixels and then rests. Up is negative y.
    const Case cases[] = {
        {"straight, then up", {{.way = 0, .speed = 2, .frames = 3}, {.way = 90, .speed = 1}}, 5, 6, -2},
        {"a leg keeps the values that it doesn't set", {{.way = 0, .speed = 2, .frames = 3}, {.way = 90}}, 5, 6, -4},
        {"slows down to a halt", {{.way = 180, .speed = 3, .friction = 1}}, 9, -6, 0},
        {"a full circle", {{.orbit_speed = 10, .orbit_centre = thrower}}, 36, 0, 0},
        {"half a circle, then straight on", {{.orbit_speed = 10, .orbit_centre = thrower, .frames = 18}, {.way = 0, .speed = 1}}, 20, 202, 0},
        {"after the last leg it flies on", {{.way = 0, .speed = 1, .frames = 2}}, 5, 5, 0},
    };
    for (const Case& it : cases) {
        INFO(it.what);
        thrower->legs = it.legs;
        world.run(it.frames);
        CHECK(thrower->bullet->x == doctest::Approx(200 + it.x));
        CHECK(thrower->bullet->y == doctest::Approx(300 + it.y));
        thrower->bullet->destroy();
    }

    // It starts leftwards, away from the soul, so it has to turn round to come near.
    thrower->legs = {{.way = 180, .speed = 4, .homing_speed = 6}};
    double nearest = 1000;
    for (int i = 0; i < 100; i++) {
        world.run();
        nearest = std::min(nearest, distance(thrower->bullet->x, thrower->bullet->y, soul->centre_x(), soul->centre_y()));
    }
    CHECK(nearest < 10);
}

TEST_CASE("a heart that the party shoots also hits a small target between two of its places") {
    TestWorld world;
    draw::open(draw::Renderer::null, "test", built_assets());  // for the hitboxes
    const Ref<obj_shadowman_sharpshoot_target> target = make<obj_shadowman_sharpshoot_target>(230, 100);
    target->sprite = spr_shadowman_sharpshoot_heart;
    target->xscale = target->yscale = 0.25;
    const Ref<obj_shadowman_sharpshoot_heart> heart = make<obj_shadowman_sharpshoot_heart>(100, 100);
    // From x = 100 its places are 150, 200, 250 and 300, while the target is at 230.
    heart->hspeed = 50;
    world.run(4);
    CHECK(heart->spent);
}
