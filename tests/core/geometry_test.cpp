/*
 * Checks the vector, angle, intersection and instance helpers against literal results. Angles are
 * in degrees and grow counter-clockwise while y grows downwards, so 90 points to negative y and
 * 270 to positive y. The helpers for numbers are called directly; the last two cases make
 * instances of an empty type in a TestWorld and look at how each call changes them.
 */
#include <doctest/doctest.h>

#include "core/directions.hpp"
#include "core/instances.hpp"
#include "spare/directions.hpp"
#include "tests/frame.hpp"

using doctest::Approx;

namespace {
struct obj_thing : Object<obj_thing> {};
}  // namespace

// Approx has a tolerance with a constant part besides the relative one, so an expected 0 also
// matches the tiny remainder that a rotation may leave.
static void check_near(const Vector2& v, double x, double y) {
    CHECK(v.x == Approx(x));
    CHECK(v.y == Approx(y));
}

TEST_CASE("vector functions change their vector, while methods such as magnitude() use only their arguments") {
    Vector2 v{1, 1};
    // (1, 1) times (2, 3) is (2, 3), and (1, -1) added to it gives (3, 2).
    v.scale({2, 3});
    v.add({1, -1});
    check_near(v, 3, 2);
    CHECK(v.magnitude(3, 4) == Approx(5));
    CHECK(v.direction(0, -1) == Approx(90));
    check_near(v.normalized(3, 4), 0.6, 0.8);
    // A vector without length has no direction; the result must be (0, 0), not a division by zero.
    check_near(v.normalized(0, 0), 0, 0);
    Vector2 turning{10};
    CHECK(&scr_rotatevector(turning, 90) == &turning);
    check_near(turning, 0, -10);  // up, on the screen
    Vector2 other{2, 0};
    check_near(scr_rotatevector_around(other, {1, 0}, 180), 0, 0);
    CHECK(Vector2_distance({1, 1}, {4, 5}) == Approx(5));
    CHECK(Vector2_direction({1, 1}, {1, 5}) == Approx(270));
    check_near(scr_dir_to_vector(180, 3), -3, 0);
}

TEST_CASE("angles turn the shorter way; some functions return the new angle, others the difference") {
    // From 350 to 10 the shorter way is +20. A step of 5 gives 355, and a step of 30 stops at the
    // target. Results aren't wrapped: 355 plus 10 is 365. The unclamped function takes its whole
    // step, 355 + 30 = 385, unless it is there already.
    CHECK(scr_rotatetowards(350, 10, 5) == Approx(355));
    CHECK(scr_rotatetowards(350, 10, 30) == Approx(10));
    CHECK(scr_rotatetowards(355, 10, 10) == Approx(365));
    CHECK(scr_rotatetowards_unclamped(355, 10, 30) == Approx(385));
    CHECK(scr_rotatetowards_unclamped(10, 10, 30) == Approx(10));
    CHECK(scr_rotatetowards_point_ext(0, 0, 0, 0, -5, 100) == Approx(90));
    CHECK(scr_anglechange(10, 350, 5) == Approx(-5));
    CHECK(scr_angle_lerp(350, 10, 0.5) == Approx(360));
    // The last argument is the share of the gap that remains: 90 * 0.1 = 9 is below the limit of
    // 30, while 90 * 0.5 = 45 is cut to 30.
    CHECK(scr_ease_towards_direction(0, 90, 30, 0.9) == Approx(9));
    CHECK(scr_ease_towards_direction(0, 90, 30, 0.5) == Approx(30));
    // Four directions lie 90 degrees apart, and the result is the distance from the nearest: 100 -
    // 90 = 10. Halfway counts as the next one, so 45 - 90 = -45.
    CHECK(scr_directionsnap(100, 4) == Approx(10));
    CHECK(scr_directionsnap(45, 4) == Approx(-45));
    CHECK(scr_reflect(0, 180) == Approx(180));
    CHECK(scr_reflect(45, 180) == Approx(135));
    CHECK(scr_reflect(0, 0) == Approx(0));  // it leads away already
}

TEST_CASE("directions have letters, and the letters numbers") {
    // The borders 45 and 315 belong to up and down, not to right. Other angles are wrapped first:
    // 400 is 40, -45 is 315 and 600 is 240.
    const std::pair<double, char> letters[] = {{0, 'r'},     {44.9, 'r'}, {45, 'u'},  {135, 'l'}, {225, 'd'}, {315, 'd'},
                                               {315.1, 'r'}, {360, 'r'},  {400, 'r'}, {-45, 'd'}, {600, 'd'}, {NAN, 'n'}};
    for (const auto& [angle, letter] : letters) {
        CAPTURE(angle);
        CHECK(scr_get_cardinal_direction(angle) == letter);
    }
    for (int facing = 0; facing < 4; facing++)
        CHECK(scr_facing_letter_to_number(std::string_view("drul").substr(static_cast<std::size_t>(facing), 1)) == facing);
    CHECK(scr_facing_letter_to_number("dr") == -1);
    // The distance thrown fits sin(2a) = distance * gravity / speed². 100 / 100 is 1, which allows
    // only 45 degrees; 50 / 100 is 0.5, which allows 15 and 75, and the last argument picks the
    // flat or the steep throw.
    CHECK(scr_getlaunchdirection(10, 100, 1, 1) == Approx(45));
    CHECK(scr_getlaunchdirection(10, 50, 1, -1) == Approx(15));
    CHECK(scr_getlaunchdirection(10, 50, 1, 1) == Approx(75));
}

TEST_CASE("where lines and rays intersect") {
    struct Lines {
        double x1, y1, x2, y2, x3, y3, x4, y4;
        double of_segments, of_lines;
    };
    // Results are fractions of the way along the first line. In the second case the lines cross at
    // x = 15, so it is 1.5 for endless lines but 0 for segments, which end at 10. As 0 also means
    // that nothing was hit, it can't be told from a hit at the very start.
    const Lines cases[] = {
        {0, 0, 10, 0, 5, -5, 5, 5, 0.5, 0.5}, {0, 0, 10, 0, 15, -5, 15, 5, 0, 1.5}, {0, 0, 10, 0, 5, 1, 5, 5, 0, 0.5},
        {0, 0, 10, 0, 10, -5, 10, 5, 1, 1},   {0, 0, 10, 0, 0, 3, 10, 3, 0, 0},     {0, 0, 10, 0, 2, 0, 8, 0, 0, 0},  // the last two: parallel, collinear
    };
    int number = 0;
    for (const Lines& it : cases) {
        CAPTURE(number++);
        CHECK(scr_lines_intersect(it.x1, it.y1, it.x2, it.y2, it.x3, it.y3, it.x4, it.y4, true) == Approx(it.of_segments));
        CHECK(scr_lines_intersect(it.x1, it.y1, it.x2, it.y2, it.x3, it.y3, it.x4, it.y4, false) == Approx(it.of_lines));
    }

    struct Ray {
        double x, y, length, direction, line_y, result;
    };
    // If the ray doesn't reach the line, the result is the x of its end: 100 * cos(45°) = 70.71,
    // or 3 + 100 = 103.
    const Ray rays[] = {
        {0, 0, 100, 270, 50, 0},        {0, 0, 100, 315, 50, 50}, {0, 0, 10, 315, 50, std::sqrt(50)},  // stops short
        {0, 0, 100, 45, 50, 70.710678}, {0, 0, 100, 0, 50, 100},  {3, 50, 100, 0, 50, 103},            // leads away, is parallel, is on the line
    };
    for (const Ray& it : rays) {
        CAPTURE(it.direction);
        CHECK(scr_intercept_x(it.x, it.y, it.length, it.direction, it.line_y) == Approx(it.result));
        CHECK(scr_intercept_y(-it.y, it.x, it.length, it.direction - 90, -it.line_y) == Approx(it.result));  // the same case, rotated by 90 degrees
    }
}

TEST_CASE("instances move about points and towards them") {
    TestWorld world;
    const Ref<> it = make<obj_thing>(10, 0), centre = make<obj_thing>(100, 100);
    scr_orbitaroundpoint(it, 0, 0, 90);
    check_near(getxy(it), 0, -10);
    scr_rotatearoundpoint(it, 0, 0, -90);
    check_near(getxy(it), 10, 0);
    CHECK(it->direction == Approx(-90));
    scr_fixedorbit(it, 100, 100, 180, 30);
    check_near(getxy(it), 70, 100);
    scr_obj_movetowards_obj(it, centre, 10);
    check_near(getxy(it), 80, 100);
    scr_obj_movetowards_obj(it, centre, 20, 0, 0);
    check_near(getxy(it), 100, 100);
    CHECK(scr_orbitx(0, 0, 10, 0, 90) == Approx(0));
    CHECK(scr_orbity(0, 0, 10, 0, 90) == Approx(-10));
}

TEST_CASE("an instance's size, place and limits") {
    TestWorld world;
    const Ref<> it = make<obj_thing>(100, 50);
    it->sprite = Sprite("spr_test4");  // 10 x 10
    // The scale becomes 2, so the sprite is 20 wide and its centre is at 100 + 10. The flip moves
    // x to the other edge, 120, to keep that centre.
    scr_darksize(it);
    CHECK(centerx(*it) == Approx(110));
    scr_flip(it, "x");
    CHECK(it->x == Approx(120));
    CHECK(centerx(*it) == Approx(110));
    scr_sizeexact(it, 80, 46);
    CHECK(it->xscale == Approx(8));
    CHECK(it->yscale == Approx(4.6));
    const Ref<> other = make<obj_thing>(300, 50);
    other->sprite = it->sprite;
    CHECK(centerx(*other, *it) == Approx(340));  // the width of `it` at the place of `other`

    // The sprite is 10 wide again, so at x = -10 its right edge just touches 0, and at 643 its
    // left edge is 3 beyond 640.
    const std::pair<double, double> margins[] = {{-10, 0}, {-11, 1}, {640, 0}, {643, 3}};  // the smallest margin with which it counts as visible
    for (const auto& [x, margin] : margins) {
        CAPTURE(x);
        scr_scale(it, 1);
        setxy(it, x, 20);
        CHECK(scr_onscreen_tolerance(it, margin));
        CHECK_FALSE(scr_onscreen_tolerance(it, margin - 1));
    }

    it->alarm[3] = 5;
    it->alarm[11] = 5;
    scr_limitval_lower(it, &Instance::x, 10, 1);
    // Set after the limit was requested, because the limit acts during the frame and not at the
    // call.
    it->x = 7;
    scr_pause_alarms(it);
    world.run();
    CHECK(it->x == Approx(10));
    it->x = 7;
    world.run();
    CHECK(it->x == Approx(7));  // the limit lasted for one frame
    // Two frames have passed, but alarm 3 lost only 1, as it was paused for the first. Alarm 11
    // isn't paused and lost 2, and an alarm that isn't set stays at -1.
    CHECK(it->alarm[3] == 4);
    CHECK(it->alarm[11] == 3);
    CHECK(it->alarm[0] == -1);
}
