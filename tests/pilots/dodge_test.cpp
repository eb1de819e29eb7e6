/*
 * Drops fall on a runner confined to a square, once standing still and once steered by dodge(),
 * and the hits are compared. The world calls the runner's step(), which asks for keys, moves and
 * counts touching drops in `hits`; hits_in_a_minute() resets that counter for each run.
 */
#include <doctest/doctest.h>

#include "core/autoplay.hpp"
#include "tests/frame.hpp"
#include "tests/pilots/pilots.hpp"

namespace {

constexpr Sprite spr_test4("spr_test4");  // 10 x 10
int hits = 0;

struct obj_drop : Object<obj_drop>, Hurts {
    obj_drop() { sprite = spr_test4; }
    bool hurts() const override { return true; }
};

struct obj_runner : Object<obj_runner>, Steered {
    static constexpr double speed = 4, left = 250, top = 150, size = 140;
    bool dodges = true;
    obj_runner() { sprite = spr_test4; }
    double pace() const override { return speed; }
    // Limits x to 250 to 390 and y to 150 to 290, borders included.
    bool can_stand(double at_x, double at_y) const override { return at_x >= left && at_x <= left + size && at_y >= top && at_y <= top + size; }
    Box weak_spot() const override { return box(); }
    void step() override {
        const Keys keys = dodges ? dodge("") : Keys();
        const auto held = [&](const char* key) { return std::ranges::find(keys, key) != keys.end(); };
        const double to_x = x + speed * (held("right") - held("left")), to_y = y + speed * (held("down") - held("up"));
        if (can_stand(to_x, to_y)) x = to_x, y = to_y;
        for (const Ref<obj_drop>& drop : all_touching<obj_drop>(*this)) {
            hits++;
            // Destroyed at once, so that a drop counts as one hit and not again in the next frame.
            drop->destroy();
        }
    }
};

// Returns the hits in a minute of falling drops. Every third drop is aimed at the runner.
int hits_in_a_minute(bool dodges) {
    TestWorld world;
    // The same seed gives both runs the same random starting places.
    chance::seed(1);
    hits = 0;
    const Ref<obj_runner> runner = make<obj_runner>(320, 220);
    runner->dodges = dodges;
    for (int i = 0; i < 1800; i++) {
        // 1800 frames make 450 drops, of which 150 are aimed at where the runner is at that
        // moment.
        if (i % 4 == 0) {
            const Ref<obj_drop> drop = make<obj_drop>(chance::between(200, 440), 0);
            if (i % 12 == 0) drop->move_towards(runner->x, runner->y, 7);
            else drop->vspeed = 5;
        }
        world.run();
        for (obj_drop& drop : each<obj_drop>())
            if (drop.y > 480) drop.destroy();
    }
    return hits;
}

}  // namespace

TEST_CASE("The automatic player dodges what a person could") {
    // Shows that the drops are dense enough for the next check to mean something.
    CHECK(hits_in_a_minute(false) > 100);
    CHECK(hits_in_a_minute(true) <= 1);
}
