/*
 * Makes and runs the moving parts of the small attacks: the knight's figure, a cut that warns
 * before it strikes, and a sword that can wait, aim and lunge. Cuts and swords come from the
 * functions in the knight namespace, which create the object, pass on the controller's values
 * through inherit and then set direction and timing. From then on the object runs itself by a
 * frame counter that also decides how it is drawn. Both functions can return an empty Ref, so a
 * caller has to check before it changes the result.
 */
#include "enemies/deveda/kept_back/knight.hpp"

#include "core/directions.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/timed.hpp"
#include "enemies/deveda/attacks/slash.hpp"
#include "gfx/afterimages.hpp"
#include "pictures/cast.hpp"
#include "pictures/suits.hpp"
#include "sounds/impacts.hpp"

namespace {

constexpr double half_a_line = 480;  // pixels
constexpr int frozen_for = 8;        // frames before the strike in which a cut no longer follows the soul
constexpr double slowest_spin = 2;
constexpr Colour crimson = rgb(238, 20, 60);

}  // namespace

// --- The figure ------------------------------------------------------------------------------------------------------------------------

obj_deveda_figure::obj_deveda_figure() {
    sprite = spr_hollowknave_point_ol;
    frame_speed = 0;
    xscale = yscale = 2;
}
// y is worked out anew from ystart in each step, so the figure can only be moved up or down
// through ystart. After point() the frame climbs by 0.5 per step and reaches 5 after ten.
void obj_deveda_figure::step() {
    constexpr double arm_up = 5, arm_speed = 0.5;
    timer++;
    y = ystart + 8 * std::sin(timer / 16.0);
    frame = scr_approach(frame, points ? arm_up : 0, arm_speed);
    if (timer % 4 != 0 || alpha <= 0) return;
    const Ref<obj_afterimage> trail = scr_afterimage(this);
    trail->alpha = 0.4;
    trail->hspeed = 4;
}
void obj_deveda_figure::destroyed() {
    if (who) who->alpha = 1;
}
Ref<obj_deveda_figure> knight::figure() { return the<obj_deveda_figure>(); }

// --- A cut -------------------------------------------------------------------------------------------------------------------------------

obj_deveda_cut::obj_deveda_cut() {
    sprite = spr_deveda_slash_mark;
    frame_speed = 0;
    xscale = 2 * half_a_line / draw::sprite_width(sprite);
    yscale = 1.5;
    active = destroyonhit = wall_destroy = false;
    element = element::dark;
    grazepoints = 4;
}

// Runs the spin ahead in the same order as step(): turn first, then slow down. A spin of 4 turns
// the line by 4, 3, 2, 2 and so on, because the slowing ends at 2. The count is limited to the
// rest of the warning, so the line no longer turns once it strikes.
double obj_deveda_cut::angle_in(int frames) const {
    double way = angle, pace = spin;
    for (int i = 0; i < std::min(frames, warns_for - timer); i++) {
        way += pace;
        if (std::abs(pace) > slowest_spin) pace = scr_approach(pace, 0, 1);
    }
    return way;
}

void obj_deveda_cut::step() {
    if (timer < warns_for) {
        angle = angle_in(1);
        if (std::abs(spin) > slowest_spin) spin = scr_approach(spin, 0, 1);
    }
    // With a warning of 30 frames the cut follows the soul for 22 steps and then stays in place.
    // With a warning of 8 frames or fewer it never follows.
    if (const Ref<obj_heart> soul = the<obj_heart>(); soul && tracks && timer < warns_for - frozen_for) x = soul->centre_x(), y = soul->centre_y();
    if (++timer == warns_for + 1) snd_restart(snd_sword, 1, 0.9 + chance::below(0.2));
    // With the default 30 and 4 the cut hurts while timer is 31 to 34, fades until 38 and is gone
    // at 39.
    active = timer > warns_for && timer <= warns_for + strikes;
    if (timer > warns_for + 2 * strikes) destroy();
}

std::vector<Instance::Box> obj_deveda_cut::will_hurt(int frames) const {
    const int then = timer + frames;
    if (then <= warns_for || then > warns_for + strikes + 1) return {};
    std::vector<Box> along;
    knight::add_boxes(along, x, y, angle_in(frames), 240, 10, 10);
    return along;
}

void obj_deveda_cut::draw() {
    const draw::Keep keep;
    const auto line = [this](double width, Colour ink, double opacity) {
        draw::state().colour = ink;
        draw::state().alpha = opacity;
        const double dx = x_towards(half_a_line, angle), dy = y_towards(half_a_line, angle);
        draw::line(x - dx, y - dy, x + dx, y + dy, width);
    };
    if (timer <= warns_for) {
        const double share = static_cast<double>(timer) / warns_for;
        line(12 * (1 - share) + 2, merge_colour(colour::grey, crimson, share), 0.35 + 0.4 * share);
        if (!tracks) return;
        const double far = 120 + 10 * share;
        return draw::sprite(spr_deveda_diamondbullet_l, 0, x - x_towards(far, angle), y - y_towards(far, angle),
                            {1.5, 1.5, angle, merge_colour(colour::white, crimson, share), share});
    }
    const double left = std::min(1.0, 1 - static_cast<double>(timer - warns_for - strikes) / strikes);
    line(16 * left, crimson, 0.6 * left);
    line(10 * left, colour::white, left);
}

Ref<obj_deveda_cut> knight::cut(const obj_dbulletcontroller& it, double x, double y, double angle, int warns_for) {
    const Ref<obj_deveda_cut> made = make<obj_deveda_cut>(x, y);
    if (!made) return made;
    it.inherit(*made);
    // Set after inherit, so that the controller's values can't replace them.
    made->element = element::dark;
    made->angle = angle;
    made->warns_for = warns_for;
    if (const Ref<obj_growtangle> box = the<obj_growtangle>()) made->depth = box->depth - 1;
    return made;
}

// --- A sword -----------------------------------------------------------------------------------------------------------------------------

obj_deveda_sword::obj_deveda_sword() {
    sprite = spr_deveda_diamondbullet_l;
    destroyonhit = false;
    grazepoints = 3;
}

void obj_deveda_sword::step() {
    constexpr int aims_until = 8;  // frames before its flight in which it no longer aims
    Parent::step();
    if (wait_left > 0) {
        if (aims && wait_left > aims_until) direction = scr_at_player(x, y) + aside;
        if (faces_flight) angle += std::clamp(angle_difference(direction, angle), -24.0, 24.0);
        // The direction no longer changes here. Eight frames of 2 pixels draw the sword back by 16
        // before it flies.
        if (wait_left <= aims_until) x -= x_towards(2, direction), y -= y_towards(2, direction);
        wait_left--;
        return;
    }
    if (faces_flight) angle = direction;
    // After lunge() the speed climbs by 2 per frame and reaches 18 in nine. A sword that never
    // lunged has a gain of 0 and isn't accelerated.
    if (speed < fastest) speed = std::min(fastest, speed + gain);
}

void obj_deveda_sword::draw() {
    if (wait_left > 0 && aims) {  // the line of its flight
        const draw::Keep keep;
        draw::state().colour = crimson;
        draw::state().alpha = 0.5;
        // Drawn along angle, not direction, so the line turns together with the sword, at most 24
        // degrees per frame.
        draw::line(x, y, x + x_towards(half_a_line, angle), y + y_towards(half_a_line, angle), 2);
    }
    draw_self();
}

// With 8 frames or fewer the sword doesn't aim at all: it draws back and flies in the direction it
// already has.
void obj_deveda_sword::lunge(int after) {
    speed = 0;
    wait_left = after;
    aims = faces_flight = true;
    aside = chance::between(-12, 12);
    gain = 2;
    fastest = 18;
    colour = rgb(255, 120, 130);
}

Ref<obj_deveda_sword> knight::sword(const obj_dbulletcontroller& it, double x, double y, double direction, double speed) {
    const Ref<obj_deveda_sword> made = make<obj_deveda_sword>(x, y);
    if (!made) return made;
    it.inherit(*made);
    made->element = element::dark;
    made->direction = made->angle = direction;
    made->speed = speed;
    made->alpha = 0;
    scr_lerpvar(made, &Instance::alpha, 0, 1, 8);
    return made;
}
