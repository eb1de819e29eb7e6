// D.Izivi's attacks. The leaping figure in the box is a bullet. The enemy itself is invisible until the bullet is destroyed.
#include "battle/bullets/bullets.hpp"
#include "battle/bullets/soul.hpp"
#include "battle/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "enemies/izivi/izivi.hpp"
#include "gfx/afterimages.hpp"
#include "gfx/shake.hpp"
#include "pictures/cast.hpp"
#include "sounds/impacts.hpp"
#include "sounds/moves.hpp"
#include "sounds/things.hpp"

namespace {
constexpr Sprite upright = spr_checkers_bow;  // the sprite's first frame, before the bow
constexpr int grazed_again_after = 10;        // frames
}  // namespace

obj_checkers_leap::obj_checkers_leap() {
    xscale = yscale = 2;
    frame_speed = 0;
    depth = layer::soul;
    // The figure must survive its own hits and the walls of the box. It carries the sequence of
    // the attack, and the turn ends only when that sequence gets to ends().
    destroyonhit = wall_destroy = false;
    grazepoints = 6;
    timepoints = 2;
    wear(upright);
}

void obj_checkers_leap::step() {
    Parent::step();
    // Ten frames after a graze, grazed goes back to 0, so the same figure can be grazed again.
    if (grazed == 1 && ++regraze >= grazed_again_after) grazed = regraze = 0;
    // The attack is chosen in the first step and not in the constructor, because leapmode can only
    // be set once the object exists. A leapmode of 6, for example, gives 6 % 4 = 2, the stomps.
    if (!began) {
        began = true;
        static constexpr Sequence (obj_checkers_leap::*cycle[])() = {&obj_checkers_leap::jumps, &obj_checkers_leap::kicks, &obj_checkers_leap::stomps,
                                                                     &obj_checkers_leap::showers};
        attack = (this->*cycle[leapmode % 4])();
    }
    attack.step();
}

void obj_checkers_leap::destroyed() {
    for (obj_checkers_enemy& it : each<obj_checkers_enemy>()) it.visible = true;
}

// The figure itself, and the part of the box from which the soul can't escape before it lands.
std::vector<Instance::Box> obj_checkers_leap::will_hurt(int in) const {
    // Everything below relies on landing_x, so this may be called only while goes_straight_on() is
    // false.
    constexpr Box body{motion_margin_x, motion_margin_y + 8, motion_margin_x + 76, 180};  // relative to its sprite
    constexpr int souls_pace = 4;                                                         // pixels per frame
    const auto there = [&](double at_x, double at_y) { return Box{at_x + body.left, at_y + body.top, at_x + body.right, at_y + body.bottom}; };
    // Gravity joins the speed before each move, hence frames + 1. With a vspeed of -17 and a
    // gravity of 1, three frames move it by -16 - 15 - 14 = -45, and the formula gives -51 + 6.
    const auto height_in = [&](int frames) { return y + vspeed * frames + gravity * frames * (frames + 1) / 2; };
    const double floor = gt_maxy() - height();
    // While a stomp hovers and falls there is no gravity, and slams_at alone tells when it lands.
    // In a leap, the loop below repeats the test of falls_to() with forecast values; it ends
    // because gravity is positive.
    int lands_in = static_cast<int>(slams_at - world::frame());
    if (gravity > 0)
        for (lands_in = 0; height_in(lands_in) < floor || vspeed + gravity * lands_in < 0;) lands_in++;
    Box landing = there(*landing_x, floor);
    // Each frame left before the landing takes the soul 4 pixels further, so the box shrinks from
    // both sides. With 5 frames left, 20 pixels go from each side and 36 of the 76 remain; from 10
    // frames on, nothing does. For a moment after the landing, max() keeps the box from growing.
    const double escapes = souls_pace * std::max(0, lands_in - in);
    landing.left += escapes;
    landing.right -= escapes;
    std::vector<Box> boxes{there(x + hspeed * in, std::min(height_in(in), floor))};
    if (!landing.empty()) boxes.push_back(landing);
    return boxes;
}

// --- Three leaps onto the soul's place ------------------------------------------------------------------------------------------------

Sequence obj_checkers_leap::jumps() {
    for (int leap = 0; leap < 3; leap++) {
        wear(spr_checkers_crouch);
        co_await frames(leap == 0 ? 20 : 10);
        // The soul's place is read at take-off and not followed in flight, so a soul that moves on
        // gets out of the way.
        leaps_to(above_soul(), 28, leap == 0 ? 17 : 15);
        co_await falls_to(gt_maxy() - height());
        lands();
    }
    co_await frames(10);
    co_await goes_home();
    lands();
    co_await frames(10);
    ends();
}

// --- Four kicks ---------------------------------------------------------------------------------------------------------------------------

Sequence obj_checkers_leap::kicks() {
    for (int kick = 0; kick < 4; kick++) {
        // The waits in this attack go through grow() and not frames(), so that pieces from earlier
        // kicks keep growing.
        wear(spr_checkers_leg, 0.5);
        while (frame < 3) co_await grow(1);
        snd_play(snd_swing);
        snd_play(snd_boost);
        for (int i = 0; i < 4; i++) {
            const double from_x = x + 10, from_y = y + 140;  // its foot
            // The spread widens with i: the first piece goes almost exactly at the soul, the
            // fourth up to 30 degrees to either side. The 0.01 keeps the range above zero for the
            // first one.
            const auto piece = throws(from_x, from_y, scr_at_player(from_x, from_y) - 10 * i + chance::below(20.0 * i + 0.01), 3.5 + chance::below(1.8));
            if (piece) piece->xscale = piece->yscale = 1;  // they grow on their way
        }
        while (frame < 5) co_await grow(1);
        frame_speed = 0;
        co_await grow(10);
        wear(upright);
        co_await grow(10);
    }
    co_await grow(20);
    co_await fades(10);
}
Sequence obj_checkers_leap::grow(int for_frames) {  // enlarges the flying pieces
    while (for_frames-- > 0) {
        // yscale is raised first and then copied to xscale. A piece that starts at 1 gets to 1.5
        // in 50 frames.
        for (obj_regularbullet& it : each<obj_regularbullet>()) it.xscale = it.yscale += 0.01;
        co_await frames(1);
    }
}

// --- Two stomps from high above ------------------------------------------------------------------------------------------------------------

Sequence obj_checkers_leap::stomps() {
    constexpr int crouch_time = 20, hover_time = 15, fall_time = 4;  // frames
    for (int stomp = 0; stomp < 2; stomp++) {
        wear(spr_checkers_crouch);
        co_await frames(crouch_time);
        // A gravity of 1 uses up the 17 of upward speed in 17 frames, just the time given for the
        // way across. So the figure is above its goal when it stops to hover.
        leaps_to(above_soul(), 17, 17);
        while (vspeed < 0) co_await frames(1);
        // With gravity at 0, will_hurt() turns to slams_at, which therefore has to be set before
        // the next co_await.
        speed = gravity = 0;
        snd_play(snd_wing);
        frame_speed = 0.25;
        // fall_time serves only this forecast. The fall itself ends when y gets to the floor.
        slams_at = world::frame() + hover_time + fall_time;
        co_await frames(hover_time);
        snd_play(snd_swing);
        wear(spr_checkers_leap);
        vspeed = 32;
        const double floor = gt_maxy();
        while (y < floor - height()) {
            scr_afterimage(this)->alpha = 0.7;
            co_await frames(1);
        }
        // The six pieces fan out upwards, from 120 to 130 degrees for the first to 50 to 60 for
        // the last. Their gravity then pulls them back down.
        for (int i = 0; i < 6; i++)
            if (const auto piece = throws(x + width() / 2 - 15 + 5 * i, floor, 130 - chance::below(10) - 14 * i, 6 + chance::below(1))) piece->gravity = 0.25;
        // At 32 pixels per frame the fall can go past the floor, so y is set back onto it.
        y = floor - height();
        lands();
    }
    wear(spr_checkers_crouch);
    co_await frames(crouch_time);
    co_await goes_home();  // and lands without a sound
    co_await frames(10);
    co_await fades(10);
}

// --- Flies up, and lets pieces rain -------------------------------------------------------------------------------------------------------------

Sequence obj_checkers_leap::showers() {
    constexpr int gathers_at = 20, first_after = 24, frames_between_shots = 3, aimed[] = {6, 12};
    wear(spr_checkers_magnificent, 0.5);
    while (frame < 2) co_await frames(1);
    snd_play(snd_swing);
    while (frame < 4) co_await frames(1);
    frame_speed = 0;
    frame = 4;
    hspeed = -4;
    // Negative gravity makes the climb faster and faster, so the loop ends in spite of the swaying
    // that the sine adds.
    gravity = -0.12;
    for (int t = 1, pieces = 0; y > cameray() - 200; t++) {
        y += 4 * std::sin(t / 3.0);
        if (t == gathers_at) snd_play(snd_boost);
        if (t >= first_after && t % frames_between_shots == 0) {
            const double from_x = x + 60 + chance::below(width() / 2), from_y = y + height() - 50;
            // pieces counts from 0, so the seventh and the thirteenth are aimed, at t = 42 and t =
            // 60 if the climb lasts that long. They fly straight; the others start downwards and
            // are bent by a gravity of random direction.
            const bool aims = std::ranges::find(aimed, pieces++) != std::end(aimed);
            const auto piece = throws(from_x, from_y, aims ? scr_at_player(from_x, from_y) : 270, 3);
            if (piece && !aims) {
                piece->gravity = 0.06;
                piece->gravity_direction = 135 + chance::below(180);
            }
        }
        co_await frames(1);
    }
    constexpr int swoop_time = 10;
    speed = gravity = 0;
    // It comes back in a straight line from the upper right: 300 pixels across and 100 up at t =
    // 10, 30 and 10 at t = 1. The position is set by hand here, so speed and gravity must be 0.
    for (int t = swoop_time; t > 0; t--) {
        x = xstart + 30 * t;
        y = ystart - 10 * t;
        co_await frames(1);
    }
    x = xstart, y = ystart;
    lands();
    wear(upright);
    co_await frames(20);
    co_await fades(10);
}

// --- Shared by all attacks -----------------------------------------------------------------------------------------------------------------------

void obj_checkers_leap::wear(Sprite pose, double pace) {
    sprite = pose;
    // Attacks that wait for a certain frame, such as the kicks, need the count to start at 0.
    frame = 0;
    frame_speed = pace;
}
double obj_checkers_leap::above_soul() const {
    const Ref<obj_heart> soul = the<obj_heart>();
    // x is the left edge, so half the width comes off to bring the middle over the soul. Without a
    // soul, xstart stands in for its centre.
    return (soul ? soul->centre_x() : xstart) - width() / 2;
}
void obj_checkers_leap::leaps_to(double goal, double flies_for, double up, double falls) {
    snd_play(snd_jump);
    wear(spr_checkers_leap);
    hspeed = (goal - x) / flies_for;
    // goes_home() clears active before it calls this, so the way home leaves landing_x empty.
    if (active) landing_x = goal;
    vspeed = -up;
    gravity = falls;
}
// On the way home y can be past the goal from the start. The test of vspeed keeps the wait from
// ending before the figure has risen.
Sequence obj_checkers_leap::falls_to(double floor) {
    while (vspeed < 0 || y < floor) co_await frames(1);
    y = floor;
}
void obj_checkers_leap::lands() {
    snd_play(snd_impact);
    scr_shakescreen();
    comes_to_rest();
}
void obj_checkers_leap::comes_to_rest() {
    speed = gravity = 0;
    landing_x.reset();
    wear(spr_checkers_crouch);
}
Sequence obj_checkers_leap::goes_home() {  // and does no damage on its way
    active = false;
    leaps_to(xstart, 16, 15, 2);
    co_await falls_to(ystart);
    // hspeed was worked out for 16 frames, but the flight lasts until y gets to ystart, so x has
    // to be set.
    x = xstart;
    comes_to_rest();
}
Ref<obj_regularbullet> obj_checkers_leap::throws(double from_x, double from_y, double way, double pace) const {
    const Ref<obj_regularbullet> piece = scr_fire_bullet<obj_regularbullet>(from_x, from_y, way, pace, spr_checkershrapnel);
    if (!piece) return piece;
    piece->xscale = piece->yscale = 1.5;
    piece->damage = damage;
    piece->target = target;
    return piece;
}
Sequence obj_checkers_leap::fades(int for_frames) {
    while (for_frames-- > 0) {
        for (obj_regularbullet& it : each<obj_regularbullet>()) {
            // The pieces stop hurting at once and then lose a tenth of their opacity per frame.
            // The callers ask for 10 frames, enough to go from 1 to 0.
            it.active = false;
            it.alpha -= 0.1;
        }
        co_await frames(1);
    }
    ends();
}
void obj_checkers_leap::ends() {
    // Each attack has to come here, directly or through fades(), or the turn would go on.
    // Destroying the figure also brings the enemy back into view, through destroyed().
    end_turn();
    destroy();
}
