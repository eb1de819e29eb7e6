// The patrol patterns of enemies in rooms. Rooms choose one by its number.
#include "battle/roaming/roaming.hpp"
#include "core/globals.hpp"
#include "overworld/scenery/solids.hpp"
#include "overworld/walking/player.hpp"

struct obj_solidenemy;
struct obj_solidenemy_2;

namespace {

using Enemy = obj_chaseenemy;

// bobbing is a divisor here: the swing is one pixel high, and a larger value makes it slower. Zero
// means no bobbing and must not reach the division.
void bob(Enemy& it) {
    if (!same(it.bobbing, 0)) it.y = it.ystart - std::sin(it.pacetimer / it.bobbing);
}
double next_degree(Enemy& it) { return it.t = std::fmod(it.t + it.increment, 360); }
// Starts leftwards. The speeds add up to a swing of about 600 pixels to the left of the start and
// back, in about 188 frames.
void to_and_fro(Enemy& it, double t) { it.hspeed = -10 * std::sin(t / 30); }

// Moves to and fro: brakes at each end, then accelerates back.
void sweep(Enemy& it) {
    // The order matters: the states before rightwards belong to the way left, and pacecon2++ leads
    // from a movement to the braking at its end.
    enum { leftwards, brakes_at_left, rightwards, brakes_at_right };
    const int way = it.pacecon2 < rightwards ? -1 : 1;
    if (it.pacecon2 == leftwards || it.pacecon2 == rightwards) {
        // Multiplying can't start a motion from 0, so it gets a push of 1, which then grows to
        // 1.2, 1.44 and so on up to 12.
        if (same(it.hspeed, 0)) it.hspeed = way;
        it.hspeed = std::clamp(it.hspeed * 1.2, -12.0, 12.0);
        if (way < 0 ? it.x <= 240 : it.x >= 860) it.pacecon2++;
        return;
    }
    it.hspeed *= 0.7;
    // From 12 the braking takes nine frames: 12 * 0.7^9 is about 0.48. Then it sets off the other
    // way at speed 1.
    if (std::abs(it.hspeed) >= 0.5) return;
    it.hspeed = -way;
    it.pacecon2 = it.pacecon2 == brakes_at_left ? rightwards : leftwards;
}

void leap_out(Enemy& it) {
    // pacecon2 makes the leap happen once; the aim isn't corrected afterwards. An enemy without
    // downward speed leaps in its first frame of patrol.
    if (it.pacecon2 != 0) return;
    if (it.vspeed > 0) it.vspeed *= 0.9;
    if (it.vspeed > 0.5) return;
    it.pacecon2 = 1;
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    it.vspeed = 0;
    it.move_towards(player->x, player->y, 4);
}

// Moves to and fro between the walls on both sides.
void between_walls(Enemy& it, int first_side) {
    // Measured only in the first frame of patrol, and moveradius is overwritten. With 300 free
    // pixels on the left and 120 on the right it becomes 120 - 8 = 112, so the swing fits on both
    // sides.
    if (it.pacetimer == 1) {
        const auto room_towards = [&](int side) {
            int free = 0;
            const auto blocked = [&](double x) {
                return touching_at<obj_solidblock>(it, x, it.y) || touching_at<obj_solidenemy>(it, x, it.y) || touching_at<obj_solidenemy_2>(it, x, it.y);
            };
            while (free < 480 && !blocked(it.x + side * free)) free++;
            return free;
        };
        it.moveradius = std::max(0, std::min(room_towards(-1), room_towards(1)) - 8);
        // Makes the top speed independent of the radius: moveradius / pacesinspeed is pacespeed *
        // 3 pixels per frame.
        it.pacesinspeed = it.moveradius / (it.pacespeed * 3);
    }
    it.siner += 1;
    // Without room on one side pacesinspeed is 0: it stands still, and nothing is divided by 0.
    if (it.pacesinspeed > 0) it.x = it.xstart + first_side * it.moveradius * std::sin(it.siner / it.pacesinspeed);
}

struct Pattern {
    double number;
    void (*move)(Enemy&, double t);  // t: frames of patrol
    bool looks_ahead = false;        // true: it faces the direction in which it moves
};
// clang-format off
constexpr Pattern patterns[] = {
    // Walks a little to the right, waits, walks back
    {1, [](Enemy& it, double t) {
         // It walks 24 frames at speed 2 each way, so 48 pixels out and 48 back. Setting the timer
         // to 0 lets the next frame begin at 1 again.
         if (same(t, 10)) it.hspeed = 2;
         if (same(t, 50)) it.hspeed = -2;
         if (same(t, 34) || same(t, 74)) it.hspeed = 0;
         if (same(t, 80)) it.pacetimer = 0;
     }},
    // In circles
    {2, [](Enemy& it, double t) {
         it.hspeed = 4 * std::sin(t / 24);
         it.vspeed = 4 * std::cos(t / 24);
     }},
    // Down and up
    {5, [](Enemy& it, double t) {
         if (same(t, 1)) it.vspeed = 6;
         if (same(t, 25)) it.vspeed = -6;
         if (it.y < it.ystart) it.pacetimer = 0;
     }},
    {6, [](Enemy& it, double) { it.cancelwalk = 1; }},
    {7, to_and_fro},
    {7.1, to_and_fro},
    {7.5, [](Enemy& it, double t) { it.hspeed = 10 * std::sin(t / 30); }},
    {8, [](Enemy& it, double t) { it.vspeed = -12.5 * std::sin(t / 25); }},
    {9, [](Enemy& it, double t) {
         // Unlike in bob(), bobbing is the height of the swing in pixels.
         if (!same(it.bobbing, 0)) it.y = it.ystart - it.bobbing * std::sin(t / 5);
         it.hspeed = it.moveradius / 20 * std::sin(t / (it.pacespeed * 30));
         it.pacespeed = 0.8;
     }},
    {9.5, [](Enemy& it, double t) {
         bob(it);
         it.hspeed = it.moveradius / 10 * std::sin(t / 24);
     }},
    {10, [](Enemy& it, double) { leap_out(it); }},
    // Along its path: follow_path()
    {11, [](Enemy& it, double) {
         it.cancelwalk = 1;
         it.frame_speed = 0.25;
     }},
    {12, [](Enemy& it, double t) {
         it.hspeed = -10 * std::sin(t / 30);
         it.vspeed = -1.25 * std::sin(t / 12);
     }},
    {13, [](Enemy& it, double) { it.y = it.ystart + it.amplitude * sin_degrees(next_degree(it)); }},
    // Around its place
    {14, [](Enemy& it, double) {
         const double c = cos_degrees(it.rotation), s = sin_degrees(it.rotation);
         // c + s and c - s together have the length of the square root of 2, so a distance of 14
         // gives an orbit with a radius of about 20 pixels.
         it.x = it.xstart + (c + s) * it.distance;
         it.y = it.ystart + (c - s) * it.distance;
         it.rotation = std::fmod(it.rotation + it.spd, 360);
     }},
    {15, [](Enemy& it, double t) {
         bob(it);
         it.x = it.xstart + it.amplitude * sin_degrees(next_degree(it));
         it.vspeed = -1.25 * std::sin(t / 12);
     }},
    {16, [](Enemy& it, double) { sweep(it); }},
    {17, [](Enemy& it, double t) {
         it.y = it.ystart - std::sin(t / 5);
         it.x = it.xstart - 10 * std::sin(t / 20);
     }, true},
    {18, [](Enemy& it, double t) { it.y = it.ystart - std::sin(t / 5); }},
    {19, [](Enemy& it, double t) { it.x = it.xstart - 20 * std::sin(t / 20); }, true},
    // Walks as far as `moveradius` to both sides
    {20, [](Enemy& it, double) {
         bob(it);
         it.frame_speed = 0.25;
         it.cancelwalk = 1;
         if (it.x >= it.xstart + it.moveradius) it.pacecon2 = 1;
         if (it.x <= it.xstart - it.moveradius) it.pacecon2 = 0;
         it.x += it.pacecon2 == 0 ? it.pacespeed : -it.pacespeed;
     }, true},
    {21, [](Enemy& it, double) { between_walls(it, -1); }, true},
    {22, [](Enemy& it, double) { between_walls(it, 1); }, true},
    {23, [](Enemy& it, double t) {
         it.y = it.ystart - std::sin(t / 5);
         it.x = it.xstart - it.moveradius * std::sin(t / 20);
     }, true},
    {24, [](Enemy& it, double t) {
         it.y = it.ystart + 10 * std::sin(t / 20);
         it.x = it.xstart - it.moveradius * std::sin(t / 25);
     }, true},
};
// clang-format on

}  // namespace

void obj_chaseenemy::patrol() {
    pacetimer++;
    for (const Pattern& pattern : patterns) {
        if (!same(pattern.number, pacetype)) continue;
        pattern.move(*this, pacetimer);
        // These patterns set x themselves, without hspeed, which turn_around() goes by.
        if (pattern.looks_ahead) facing = x > xprevious;
    }
}

// Moves even far outside the view, so that several enemies on one path keep their distances.
void obj_chaseenemy::follow_path() {
    const Path* way = world::path(path);
    if (!way || global::interact != 0) return;
    const double length = way->length();
    // A fraction of the path: 6 pixels on a path of 600 add 0.01, so a round takes 100 frames.
    if (length > 0) pathPosition = std::fmod(pathPosition + pathSpeed / length, 1);
    const draw::Point place = way->at(pathPosition);
    const double towards = direction_to(x, y, place.x, place.y);
    // Compared before x and y change. Steep directions between the two ranges keep the facing, so
    // it doesn't flicker.
    if (towards >= 136 && towards <= 225) facing = 0;
    if (towards >= 306 || towards <= 45) facing = 1;
    x = place.x;
    y = place.y;
}
