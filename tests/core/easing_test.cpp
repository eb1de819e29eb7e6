/*
 * Checks the easing curves in two steps. First the general functions, which take the curve as a
 * number, are compared with fixed values. Then they serve as the reference for the timed
 * functions, which have one function per curve, and for scr_ease_in_dx(). A mistake in a general
 * function can therefore make both tests fail.
 */
#include <doctest/doctest.h>

#include "core/easing.hpp"
#include "engine/engine.hpp"
#include "spare/easing.hpp"

using doctest::Approx;

TEST_CASE("every easing curve has its values for in, out and inout") {
    struct Shape {
        double curve, in, out, inout;  // at a quarter of the way
    };
    // The quad row shows how the values arise: in is 0.25² = 0.0625, out is 1 - 0.75² = 0.4375,
    // and inout is half of in at twice the way, 0.5² / 2 = 0.125. The last three rows are numbers
    // without a curve of their own, which have to give a straight line.
    const Shape shapes[] = {
        {ease::bounce, 0.02734375, 0.47265625, 0.1171875},
        {ease::elastic, -0.0055242717, 0.9116116524, 0.0119694440},
        {ease::back, -0.0641365625, 0.8174096875, -0.0996818438},
        {ease::linear, 0.25, 0.25, 0.25},
        {ease::sine, 0.0761204675, 0.3826834324, 0.1464466094},
        {ease::quad, 0.0625, 0.4375, 0.125},
        {ease::cubic, 0.015625, 0.578125, 0.0625},
        {ease::quart, 0.00390625, 0.68359375, 0.03125},
        {ease::quint, 0.0009765625, 0.7626953125, 0.015625},
        {ease::expo, 0.0055242717, 0.8232233047, 0.015625},
        {ease::circ, 0.0317541634, 0.6614378278, 0.0669872981},
        {-4, 0.25, 0.25, 0.25},
        {7.5, 0.25, 0.25, 0.25},
        {8, 0.25, 0.25, 0.25},
    };
    for (const Shape& shape : shapes) {
        CAPTURE(shape.curve);
        CHECK(scr_ease_in(0.25, shape.curve) == Approx(shape.in).epsilon(1e-7));
        CHECK(scr_ease_out(0.25, shape.curve) == Approx(shape.out).epsilon(1e-7));
        CHECK(scr_ease_inout(0.25, shape.curve) == Approx(shape.inout).epsilon(1e-7));
        // At 0 the curve is 2 to the power of -10, which is 1/1024. That is far more than Approx
        // tolerates, so expo needs its own expected ends.
        const double miss = same(shape.curve, ease::expo) ? 1 / 1024.0 : 0;  // the curve doesn't reach its ends exactly
        CHECK(scr_ease_in(0, shape.curve) == Approx(miss));
        CHECK(scr_ease_in(1, shape.curve) == Approx(1));
        CHECK(scr_ease_out(0, shape.curve) == Approx(0));
        CHECK(scr_ease_out(1, shape.curve) == Approx(1 - miss));
        CHECK(scr_ease_inout(0.5, shape.curve) == Approx(0.5));
    }
    CHECK(scr_ease_in(0.25, 0.5) == Approx(0.5));    // a square root
    CHECK(lerp_ease_in(0, 10, 2, 2) == Approx(40));  // beyond its end the curve continues
    // The two flags switch easing on at the start and at the end: 8 * 0.5² = 2 with the first, 8 *
    // (1 - 0.5²) = 6 with the second. With neither, the way is straight: 8 * 0.25 = 2.
    CHECK(lerp_ease_ext(0, 8, true, false, 0.5, 2) == Approx(2));
    CHECK(lerp_ease_ext(0, 8, false, true, 0.5, 2) == Approx(6));
    CHECK(lerp_ease_ext(0, 8, false, false, 0.25, 2) == Approx(2));
}

TEST_CASE("the timed easing functions follow the same curves, from b to b + c in d frames") {
    using Timed = double (*)(double, double, double, double);
    struct Family {
        int curve;
        Timed in, out, inout;
    };
    // ease_out_back() has a fifth parameter, the overshoot, so its address doesn't fit Timed. The
    // lambda leaves that parameter at its default.
    const Timed out_back = [](double t, double b, double c, double d) { return ease_out_back(t, b, c, d); };
    const Family families[] = {
        {ease::quad, ease_in_quad, ease_out_quad, ease_inout_quad},
        {ease::cubic, ease_in_cubic, ease_out_cubic, ease_inout_cubic},
        {ease::quart, ease_in_quart, ease_out_quart, ease_inout_quart},
        {ease::quint, ease_in_quint, ease_out_quint, ease_inout_quint},
        {ease::sine, ease_in_sine, ease_out_sine, ease_inout_sine},
        {ease::expo, ease_in_expo, ease_out_expo, ease_inout_expo},
        {ease::circ, ease_in_circ, ease_out_circ, ease_inout_circ},
        {ease::back, ease_in_back, out_back, ease_inout_back},
        {ease::elastic, ease_in_elastic, ease_out_elastic, ease_inout_elastic},
        {ease::bounce, ease_in_bounce, ease_out_bounce, ease_inout_bounce},
    };
    for (const Family& family : families)
        for (const double t : {0.0, 3.0, 10.0, 17.0, 20.0}) {
            CAPTURE(family.curve);
            CAPTURE(t);
            // The change is negative, so the values fall from 5 to -35. Quad at t = 10 gives 5 -
            // 40 * 0.25 = -5.
            CHECK(family.in(t, 5, -40, 20) == Approx(5 - 40 * scr_ease_in(t / 20, family.curve)));
            CHECK(family.out(t, 5, -40, 20) == Approx(5 - 40 * scr_ease_out(t / 20, family.curve)));
            CHECK(family.inout(t, 5, -40, 20) == Approx(5 - 40 * scr_ease_inout(t / 20, family.curve)));
        }
    // Halfway, that is 1 - 0.5³ = 0.875.
    CHECK(ease_out_back(10, 0, 1, 20, 0) == Approx(0.875));  // without its overshoot it is a cubic

    // scr_ease_in_dx() has its own numbers for the curves.
    const std::pair<int, int> numbers[] = {{-3, ease::bounce}, {-2, ease::elastic}, {-1, ease::back}, {0, ease::sine},  {1, ease::expo},
                                           {2, ease::quad},    {5, ease::quint},    {6, ease::circ},  {7, ease::linear}};
    for (const auto& [number, curve] : numbers) {
        CAPTURE(number);
        // Frame 5 of 20 is a quarter of the way: quad, number 2 here, gives 10 + 100 * 0.0625 =
        // 16.25.
        CHECK(scr_ease_in_dx(5, 10, 100, 20, number) == Approx(10 + 100 * scr_ease_in(0.25, curve)));
    }
}
