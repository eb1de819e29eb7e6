// Draws the light: a faint line, a solid line, then a cone full of streaks with stars in it.
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "enemies/deveda/attacks/cone.hpp"
#include "enemies/deveda/attacks/star.hpp"
#include "pictures/cast.hpp"
#include "sounds/knight.hpp"

namespace {
constexpr int aims_for = 30;  // frames

// `within` and `covers_within` only draw where the surface isn't transparent. `cuts_out` makes it transparent.
constexpr draw::Blend within{draw::Factor::target_alpha, draw::Factor::one, draw::Factor::zero, draw::Factor::one},
    covers_within{draw::Factor::target_alpha, draw::Factor::inverse_target_alpha, draw::Factor::zero, draw::Factor::one},
    cuts_out{draw::Factor::zero, draw::Factor::inverse_source_alpha, draw::Factor::zero, draw::Factor::inverse_source_alpha};

}  // namespace

// The state may change in the middle of a draw: once draw_aim() has switched to opens,
// draw_light() follows in the same frame. The flash's timer is counted down after drawing, so the
// values shown are 10 to 1.
void obj_deveda_pointing_cone::draw() {
    draw_figure();
    if (con == points) draw_aim();
    if (con == opens) draw_light();
    if (con == flashes) draw_flash();
    if (con == flashes && --timer <= 0) con = returns;
}

void obj_deveda_pointing_cone::draw_figure() {
    const double last = draw::sprite_frames(sprite) - 1.0;
    // Up to the flash the sprite advances half a frame at a time and holds its last one.
    // Afterwards it runs backwards, one whole frame first and then quarters: from 4 to 3, 2.75 and
    // so on down to 0.
    frame = con >= flashes ? std::max(0.0, frame - (frame < last ? 0.25 : 1)) : std::min(last, frame + 0.5);
    draw_self();
    spread = con == returns ? std::max(0, spread - 19) : spread + 1;
    if (++echo_timer % 4 != 0) return;
    const Ref<obj_afterimage> copy = knight::leave_echo(*this, 0);
    copy->speed = 2 + spread / 30.0;
    // The sine of the counter scatters the echoes over the cone's current width, at most 30
    // degrees to either side.
    copy->direction = std::sin(echo_timer) * angle_open / 2;
}

// A faint line, then a solid one, from the knight's finger to the left edge of the view.
void obj_deveda_pointing_cone::draw_aim() {
    constexpr int solid_from = 28;
    const draw::Keep keep;
    const double left = camerax(), wide = (tip_x() - left) / 2;
    // timer is 0 to 27 for the faint line, then 28 and 29 for the solid one. The alpha is set
    // after the streaks are drawn, so it applies to the rectangle alone, and it rises to 27/56,
    // just under a half.
    if (timer < solid_from) {
        draw::state().blend = draw::blend::add;
        for (const int times : {1, 2})
            draw::sprite_part(spr_deveda_bullet_flow, 2, {static_cast<double>(timer * times), std::fmod(timer * 4.0 + 7 * times, 240), wide, 1}, left,
                              tip_y() - 2, {2, 2, 0, colour::grey});
        draw::state().alpha = timer / static_cast<double>(solid_from) / 2;
    }
    draw::rectangle(left, tip_y() - 2, tip_x(), tip_y());
    if (++timer < aims_for) return;
    con = opens;
    snd_play_pitch(snd_knight_cone, 0.6);
}

void obj_deveda_pointing_cone::draw_flash() const {
    const draw::Keep keep;
    draw::state().blend = draw::blend::add;
    draw::state().alpha = timer / static_cast<double>(flash_for);
    draw::rectangle(camerax(), tip_y() - 1 - timer / 4.0, tip_x(), tip_y() + timer / 4.0);
}

void obj_deveda_pointing_cone::draw_light() {
    constexpr double reach = 600;
    const double left = camerax(), top = cameray(), tip = tip_x() - left, height = tip_y() - top;
    if (!light) light = draw::Surface(draw::frame_width, draw::frame_height);
    draw_stars(left, top);
    {
        const draw::Onto onto(light);
        const draw::Keep keep;
        draw::clear(colour::black, 0);
        light_timer++;
        const double half = (angle_open + light_timer % 2) / 2;
        // The triangle darkens as the cone opens but keeps its alpha, so it remains the mask for
        // the streaks. Black adds nothing to the screen at the end, so at full width only the
        // streaks and stars are seen.
        draw::state().colour = merge_colour(colour::white, colour::black, angle_open / widest);
        draw::triangle(tip, height, tip + x_towards(reach, 180 - half), height + y_towards(reach, 180 - half), tip + x_towards(reach, 180 + half),
                       height + y_towards(reach, 180 + half) + 2);
        draw::state().blend = within;
        draw::state().alpha_test = 0;
        const auto stream = [](int picture, double& at, double pace) {
            for (const double more : {0.0, 640.0}) draw::sprite(spr_deveda_bullet_flow, picture, at + more, 0, {2, 2});
            // Two copies 640 pixels apart follow each other. At a pace of 20 the offset goes past
            // -640 to -660 and is put back to -20, where the second copy was, so there is no jump.
            if ((at -= pace) < -640) at += 640;
        };
        stream(0, background_x, 20);
        stream(1, lines_x, 80);
        draw::state().blend = covers_within;
        draw::surface(stars, 0, 0);
    }
    const draw::Keep keep;
    draw::state().blend = draw::blend::add;
    draw::surface(light, left, top);
}

// The large stars are striped, as on an old television.
void obj_deveda_pointing_cone::draw_stars(double left, double top) {
    constexpr double large = 0.5;
    if (!stars) stars = draw::Surface(draw::frame_width, draw::frame_height);
    const draw::Onto onto(stars);
    const draw::Keep keep;
    draw::clear(colour::black, 0);
    for (const obj_knight_star& star : each<obj_knight_star>())
        if (star.con == obj_knight_star::thrown && star.xscale > large) star.draw_body(left, top);
    // The grate erases stripes from what is already on the surface. The large stars therefore have
    // to be drawn before it, and the small ones after it to stay whole. Its offset alternates
    // between -2 and 0.
    draw::state().blend = cuts_out;
    draw::sprite(spr_deveda_line_grate, 0, 0, light_timer % 2 * 2 - 2, {2, 2, 0, colour::black});
    draw::state().blend = draw::blend::normal;
    for (const obj_knight_star& star : each<obj_knight_star>())
        if (star.con == obj_knight_star::thrown && star.xscale <= large) star.draw_body(left, top);
}
