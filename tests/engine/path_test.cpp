// Tests riders on paths, and curves through given points.
#include <doctest/doctest.h>

#include "tests/frame.hpp"

namespace {
// Counts the calls instead of only noting one, so that a second arrival would show.
struct obj_rider : Object<obj_rider> {
    int arrived = 0;
    void path_end() override { arrived++; }
};
}  // namespace

TEST_CASE("an instance on a path faces its direction, stops, turns back, and keeps the path itself") {
    TestWorld world;
    const Ref<obj_rider> it = make<obj_rider>(300, 300);
    // The path is a temporary that is gone after this line, so the rider can't depend on the
    // caller's object. Its points are places in the room: the rider leaves (300, 300) for them.
    it->follow({"", {{0, 0}, {10, 0}, {10, 10}}}, 5);
    // 3 x 5 = 15 units: 10 to the right and 5 down, which is direction 270 as y grows downwards.
    world.run(3);
    CHECK(it->x == doctest::Approx(10));
    CHECK(it->y == doctest::Approx(5));
    CHECK(it->direction == doctest::Approx(270));
    it->path_speed = 0;
    world.run(5);
    CHECK(it->y == doctest::Approx(5));
    it->path_speed = -5;
    // Back from 15 to 5 units, which lies on the first stretch again, now heading left.
    world.run(2);
    CHECK(it->x == doctest::Approx(5));
    CHECK(it->direction == doctest::Approx(180));
    it->path_speed = 10;
    // The path is 20 units long, so the rider arrives in the second frame and the other three
    // mustn't report it again.
    world.run(5);
    CHECK(it->y == doctest::Approx(10));
    CHECK(it->arrived == 1);
    CHECK(!it->follows());
}

TEST_CASE("a curve goes through all its points, without a bend or a loop") {
    const std::vector<draw::Point> through{{300, 100}, {270, 80}, {150, 200}, {0, 20}, {-150, 220}};
    const Path way = curve(through);
    for (const draw::Point& point : through) {
        double nearest = 1000;
        for (const draw::Point& on : way.points) nearest = std::min(nearest, std::hypot(on.x - point.x, on.y - point.y));
        // The tolerance is so small that the given points themselves must be among the curve's
        // points.
        CHECK(nearest < 1e-9);
    }
    draw::Point last = way.at(0);
    double heading = 0;
    for (int i = 1; i <= 100; i++) {
        const draw::Point next = way.at(i / 100.0);
        CHECK(next.x < last.x);  // these points lead to the left
        const double now = direction_to(last.x, last.y, next.x, next.y);
        // Because x keeps falling, each heading lies between 90 and 270, so a plain difference
        // works without care for the jump from 360 to 0. The first step has no earlier heading to
        // compare with.
        if (i > 1) CHECK(std::abs(now - heading) < 35);
        heading = now;
        last = next;
    }
}
