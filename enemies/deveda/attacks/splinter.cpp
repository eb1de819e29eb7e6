// The splinters of a star. Most drift and fade. Two of each of the hardest stars turn to the soul, draw back, and dash at it.
#include "core/directions.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "enemies/deveda/attacks/star.hpp"
#include "enemies/deveda/deveda.hpp"
#include "enemies/deveda/rules.hpp"
#include "pictures/suits.hpp"

struct obj_deveda_zodivud2;

namespace {
constexpr int turns_for = 10, aims_for = 10, draws_back_for = 40, fades_for = 15;  // frames
// The gain applies only while dashing, so full speed from a standstill takes 50 frames.
constexpr double fastest = 25, acceleration = 0.5;                                 // pixels per frame; what it gains in each frame
}  // namespace

obj_deveda_pointing_starchild::obj_deveda_pointing_starchild() {
    sprite = spr_deveda_starchild_parts;
    frame_speed = 0;
}

void obj_deveda_pointing_starchild::step() {
    Parent::step();
    if (gone()) return;
    drawtimer++;
    if (delay == 0) {
        // With a lifetime of 60 it is opaque up to drawtimer 45. From 46 on it fades and can't
        // hurt, and at 60 it is destroyed.
        alpha = clamp01((lifetime - drawtimer) / static_cast<double>(fades_for));
        active = alpha >= 1;
        if (alpha <= 0) return destroy();
    }
    // Among all the stars a splinter neither slows down nor hunts; the lines above still apply to
    // it.
    if (exists<obj_deveda_zodivud2>()) return;
    if (con != dashes && speed > minspeed) speed = scr_approach(speed, minspeed, deceleration);
    // The timer runs only for a drifting splinter with a delay, because the conditions before it
    // are tested first.
    if (con == drifts && delay > 0 && ++timer >= delay) {
        constexpr double margin = 10;
        const double left = x - camerax(), top = y - cameray();
        // One that has left the view by more than 10 pixels would dash in from out of sight, so it
        // goes instead.
        if (left < -margin || left > 640 + margin || top < -margin || top > 480 + margin) return destroy();
        timer = 0;
        con = turns;
        // The turn and the dash compute their scales from these, so that changes don't add up from
        // frame to frame.
        xscale_start = xscale;
        yscale_start = yscale;
        first_angle = direction;
    }
    if (con != drifts) hunt();
}

void obj_deveda_pointing_starchild::hunt() {
    const double goal = obj_heart_follower::direction_from(x, y);
    // Draws back by 2 pixels at first and a little less each frame, about 41 in all. This lasts 40
    // frames, so it goes on through turning and aiming and into the dash.
    if (ease < draws_back_for) {
        const double back = -2 * (1 - ease++ / static_cast<double>(draws_back_for));
        x += x_towards(back, goal), y += y_towards(back, goal);
    }
    timer++;
    if (con == turns) {
        const double share = timer / static_cast<double>(turns_for);
        angle = scr_angle_lerp(first_angle, goal, share);
        // One full flip: upside down after 5 frames, upright again after 10.
        yscale = yscale_start * std::cos(share * 2 * std::numbers::pi);
        colour = merge_colour(colour::white, colour::red, share);
        if (timer < turns_for) return;
        // Until now it kept moving along its drift; from here on it moves where it points.
        direction = angle;
        timer = 0;
        con = aims;
    } else if (con == aims) {
        direction += scr_anglechange(direction, goal, 2);
        angle = direction;
        if (timer >= aims_for) con = dashes;
    } else dash();
}

// Flies straight on while the soul is in front of it, and in a slight curve once the soul is behind it.
void obj_deveda_pointing_starchild::dash() {
    const double off = angle_difference(obj_heart_follower::direction_from(x, y), direction);
    if (tracking && std::abs(off) >= 90) {
        // Never set back here: once past the soul, it keeps curving to the same side by 1 degree
        // per frame.
        tracking = false;
        rotation = off > 0 ? 1 : -1;
    }
    if (!tracking) angle = direction += rotation;
    speed = scr_approach(speed, fastest, acceleration);
    xscale = xscale_start + speed / 60;
    yscale = yscale_start - speed / 90;
    const Ref<obj_afterimage> trail = scr_afterimage(this);
    trail->colour = colour::red;
    trail->fadeSpeed = 0.25;
    trail->alpha = 0.5;
    trail->depth = depth + 1;
}

std::vector<Instance::Box> obj_deveda_pointing_starchild::will_hurt(int frames) const {
    // `until` is the time left before the dash, `flies` the part of `frames` spent in it. Aiming
    // with timer 6 and asked for 10 frames, it has 4 to wait and 6 to fly, which adds 0.5 * 6 * 7
    // / 2 = 10.5 pixels.
    const double half = 6, until = con == turns ? turns_for - timer + aims_for : con == aims ? aims_for - timer : 0, flies = std::max(0.0, frames - until);
    const double pace = con == dashes ? speed : minspeed, far = pace * frames + acceleration * flies * (flies + 1) / 2, way = con == turns ? angle : direction;
    return {Box::around(x + x_towards(far, way), y + y_towards(far, way), half)};
}

void obj_deveda_pointing_starchild::hits() {
    const bool among_all_stars = exists<obj_deveda_zodivud2>();
    // Among all the stars the hit test uses 2 instead of 5, and the damage goes through the enemy
    // rather than strike_all().
    if (!active || !scr_precise_hit(*this, among_all_stars ? 2 : 5)) return;
    if (!among_all_stars) knight::strike_all(knight::hurts_all_by);
    else if (const Ref<obj_deveda_enemy> it = the<obj_deveda_enemy>()) it->hit_all_heroes();
    destroy();
}

// The splinter pulses. It doesn't change the blend mode, because hundreds of them are drawn at once.
void obj_deveda_pointing_starchild::draw() {
    constexpr double pulses[] = {0.3, 0.6, 0.3, 0}, rim_scale = 1.5;
    const Colour rim = con == drifts ? colour::white : colour::red;
    // The rim swells over three frames and is left out in the fourth. The factor alpha lets it
    // fade with the splinter.
    const double pulse = pulses[drawtimer % 4] * alpha;
    if (pulse > 0) draw::sprite(sprite, 0, x, y, {xscale * rim_scale, yscale * rim_scale, angle, rim, pulse});
    draw_self();
    if (con != drifts) draw::sprite(sprite, 1, x, y, {xscale, yscale, angle, rim, alpha});
}
