/*
 * Checks the helpers for numbers against literal results, mostly at their edges: equal values,
 * empty ranges, steps of 0 and an infinite input. Functions of the same shape share one table.
 * Random choices are judged by their frequency, and a TestWorld exists only where instances are
 * made.
 */
#include "core/numbers.hpp"

#include <doctest/doctest.h>

#include <numeric>

#include "spare/numbers.hpp"
#include "tests/frame.hpp"

using doctest::Approx;

namespace {
struct obj_thing : Object<obj_thing> {};
}  // namespace

TEST_CASE("values move towards others, and never past them") {
    CHECK(scr_approach(5, 5, 2) == Approx(5));
    CHECK(scr_approach(4, 5, 2) == Approx(5));
    CHECK(scr_approach(7, 5, 1) == Approx(6));
    CHECK(scr_movetowards(5, 5, 2) == Approx(5));
    CHECK(scr_movetowards(9, 5, 10) == Approx(5));
    // A hundredth of the gap would be 0.01, so the smallest step of 0.1 applies; 100 / 10 = 10 is
    // above it.
    CHECK(scr_approach_curve(0, 1, 100) == Approx(0.1));
    CHECK(scr_approach_curve(0, 100, 10) == Approx(10));
    // A value outside the range returns by at most 3 a call: -10 goes to -7, and -1 stops at the
    // border. The sign of the step doesn't matter, as 9 goes to 6 with -3.
    CHECK(clamp_gradual(-10, 0, 5, 3) == Approx(-7));
    CHECK(clamp_gradual(-1, 0, 5, 3) == Approx(0));
    CHECK(clamp_gradual(9, 0, 5, -3) == Approx(6));
    CHECK(lerp_clamped(10, 0, 1.5) == Approx(0));
    CHECK(scr_directOverTime(10, 3, 2) == Approx(3));
    CHECK(scr_directOverTime(10, 3, 0) == Approx(0));
    CHECK_FALSE(between(5, 5, 10));
    CHECK(between());
}

TEST_CASE("remap and inverselerp: a value goes from one range to another, an empty range gives its start") {
    // (25 - 10) / (20 - 10) = 1.5: the result isn't limited to 1.
    CHECK(inverselerp(10, 20, 25) == Approx(1.5));
    CHECK(inverselerp(3, 3, 7) == Approx(0));
    CHECK(remap(0, 10, 100, 200, 5) == Approx(150));
    CHECK(remap(3, 3, 7, 9, 1) == Approx(7));
    // Here the value stands between the two ranges, while remap() takes it last.
    CHECK(scr_remapvalue(0, 10, 5, 100, 200) == Approx(150));
    CHECK(remap_clamped(0, 6, 0, 1, 9) == Approx(1));
    CHECK(remap_clamped(0, 6, 1, 0, 9) == Approx(0));
}

TEST_CASE("wrap, loop and pingpong: numbers that restart beyond their range") {
    struct Case {
        // loop and pingpong start at 0 and have no lower bound, so lambdas that ignore it give
        // them the common signature.
        double (*function)(double, double, double);
        double value, low, high, result;
    };
    const auto loop = [](double value, double, double length) { return scr_loop(value, length); };
    const auto pingpong = [](double value, double, double length) { return scr_pingpong(value, length); };
    // scr_wrap_new counts both ends for whole numbers: 0 to 3 are four values, so 4 becomes 0 and
    // -1 becomes 3. With a fraction it uses the plain length, so 480.5 becomes 0.5. scr_loop
    // leaves out its upper end, as 4 becomes 0, yet -4 gives 4. An empty range mostly returns the
    // value unchanged.
    const Case cases[] = {
        {scr_wrap, 360, 0, 360, 360},
        {scr_wrap, -10, 0, 360, 350},
        {scr_wrap, 1000, 0, 360, 280},
        {scr_wrap, 5, 3, 3, 5},
        {scr_wrap_new, 4, 0, 3, 0},
        {scr_wrap_new, -1, 0, 3, 3},
        {scr_wrap_new, 3, 0, 3, 3},
        {scr_wrap_new, 480.5, 0, 480, 0.5},
        {scr_wrap_new, -0.5, 0, 480, 479.5},
        {scr_wrap_new, 7, 2, 2, 2},
        {scr_wrap_new, 7.5, 2, 2, 7.5},
        {loop, -4, 0, 4, 4},
        {loop, -1, 0, 4, 3},
        {loop, 9, 0, 4, 1},
        {loop, 4, 0, 4, 0},
        {loop, 9, 0, 0, 9},
        {scr_loop_ext, 13, 10, 12, 11},
        {scr_loop_ext, 9, 10, 12, 11},
        {scr_loop_ext, 5, 3, 3, 5},
        {pingpong, 3, 0, 2, 1},
        {pingpong, 4, 0, 2, 0},
        {pingpong, -1, 0, 2, 1},
        {scr_pingpong_ext, 13, 10, 12, 11},
        {scr_pingpong_ext, 5, 3, 3, 5},
    };
    int number = 0;
    for (const Case& it : cases) {
        CAPTURE(number++);
        CHECK(it.function(it.value, it.low, it.high) == Approx(it.result));
    }
    // An endless value has no place in the range, but the call has to return, and with a finite
    // number.
    for (const auto way : {scr_wrap, scr_wrap_new, scr_loop_ext, scr_pingpong_ext}) CHECK(std::isfinite(way(HUGE_VAL, 0, 10)));
}

TEST_CASE("rounding: halves go to the even side, and nothing is a multiple of 0") {
    // 3 / 2 = 1.5 rounds to 2 and 5 / 2 = 2.5 also rounds to 2, so both give 4.
    CHECK(scr_even(3) == Approx(4));
    CHECK(scr_even(5) == Approx(4));
    CHECK(scr_even(6.9) == Approx(6));
    CHECK(round_to_multiple(17, 5) == Approx(15));
    CHECK(ceil_to_multiple(16, 5) == Approx(20));
    CHECK(floor_to_multiple(-1, 5) == Approx(-5));
    for (const auto round : {round_to_multiple, ceil_to_multiple, floor_to_multiple}) CHECK(round(7.3, 0) == Approx(7.3));
}

TEST_CASE("time, distance and speed of falls and jumps match each other") {
    TestWorld world;
    // 16 frames fit these two: 0.5 * 16² / 2 = 64, and the speed at the end is 0.5 * 16 = 8. The
    // functions below each derive one of these numbers from others.
    const double gravity = 0.5, height = 64;
    CHECK(scr_getfalltime(gravity, -height) == Approx(16));
    CHECK(scr_getfalldistance(gravity, 16) == Approx(height));
    CHECK(scr_getfallgravity(height, 16) == Approx(gravity));
    CHECK(scr_getvelocity_fromtime(gravity, 16) == Approx(8));
    CHECK(scr_getvelocity_fromdistance(gravity, height) == Approx(8));
    CHECK(scr_gettime_fromvelocity(gravity, 8) == Approx(16));
    CHECK(scr_getdistance_fromvelocity(gravity, 8) == Approx(height));
    CHECK(scr_getjumpspeed(gravity, height) == Approx(8));
    const Ref<> jumper = make<obj_thing>(0, 100);
    // The jump takes 16 frames up and 16 down to the same height, so 160 / 32 = 5 a frame.
    CHECK(scr_getjumphspeed(*jumper, gravity, height, 160, 100) == Approx(5));
}

TEST_CASE("weighted choices follow their weights, and there is always a result") {
    // Without any positive weight the first entry is the result.
    CHECK(scr_weighted_choice<int>({{7, 0}, {9, -2}}) == 7);
    CHECK(scr_weighted_choice<int>({{7, 0}, {9, 3}}) == 9);
    int sevens = 0;
    // A quarter of 4000 is 1000, with a standard deviation of about 27. Limits 150 away are more
    // than five deviations off, so chance hardly ever fails this.
    for (int i = 0; i < 4000; i++) sevens += scr_weighted_choice<int>({{7, 1}, {9, 3}}) == 7;
    CHECK(sevens > 850);
    CHECK(sevens < 1150);
}

TEST_CASE("lists of any length are sorted, and equal entries keep their order") {
    std::vector<int> list(300);
    // Filling from the back makes the list run from 299 down to 0.
    std::iota(list.rbegin(), list.rend(), 0);
    CHECK(std::ranges::is_sorted(scr_array_sort(list, true)));
    CHECK(scr_array_sort(std::vector{1, 3, 2}, false) == std::vector{3, 2, 1});

    TestWorld world;
    std::vector<Ref<>> near;
    for (const double x : {30, 10, -10, 20}) near.push_back(make<obj_thing>(x, 0));
    // A copy in the order of making, because the sort changes `near`. The second and third are
    // both 10 away and must stay in that order.
    const std::vector<Ref<>> made = near;
    scr_sort_by_distance(0, 0, near, true);
    CHECK(near == std::vector{made[1], made[2], made[3], made[0]});
}

TEST_CASE("colours and hexadecimal numbers") {
    CHECK(hexcolor(0xff8001) == rgb(255, 128, 1));
    CHECK(dec_to_hex(4095) == "FFF");
    CHECK(dec_to_hex(16, 3) == "010");
    // Zero has no digits of its own; they come from the requested width.
    CHECK(dec_to_hex(0, 0).empty());
    CHECK(scr_make_color_hsv(0, 255, 255) == colour::red);
    // Hues have 256 steps, so 256 is red again and 85, a third of the way, is green. Without
    // saturation the hue has no effect.
    CHECK(scr_make_color_hsv(256, 255, 255) == colour::red);
    CHECK(scr_make_color_hsv(85, 255, 255) == colour::lime);
    CHECK(scr_make_color_hsv(99, 0, 128) == colour::grey);
}
