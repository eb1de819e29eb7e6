/*
 * Moves a displayed value towards a target and draws it as a filling gauge, in two models that
 * share jolt() and begin_shaking(). All of this happens in draw(), so a meter that isn't drawn
 * doesn't move. The displayed value becomes an intensity, 0 at `empty` and 1 at `full`, which sets
 * the colour and the shaking. From 0.9 on, a meter that isn't cracked gets a new random position
 * after each drawing; below that, it goes back to `xstart` and `ystart`.
 */
#include "show/stage/funometer.hpp"

#include "core/easing.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "gfx/television.hpp"
#include "overworld/scenery/depth.hpp"
#include "pictures/stage.hpp"
#include "pictures/studio.hpp"

namespace {

constexpr double shakes_from = 0.9;  // of the scale
constexpr double hue_steps = 30;     // per turn
constexpr double last_flower = 34;

// Resets the meter's position, then rotates it about its centre and moves it, both at random.
template <class Meter>
void jolt(Meter& meter, double intensity) {
    // At an intensity of 0.95 the force is 0.5: at most 1 degree of tilt and 1 pixel of travel.
    const double force = remap_clamped(shakes_from, 1, 0, 1, intensity);
    const double middle_x = meter.width() / 2, middle_y = meter.height() / 2;
    meter.angle = chance::between(-2, 2) * force;
    // The way from the corner to the centre after the rotation. Taking it from the unrotated way
    // below keeps the centre in place, although the picture turns about its corner.
    const double turned_x = x_towards(middle_x, meter.angle) + x_towards(middle_y, meter.angle - 90);
    const double turned_y = y_towards(middle_x, meter.angle) + y_towards(middle_y, meter.angle - 90);
    const double way = chance::below(2) * force, direction = chance::between(-180, 180);
    meter.x = meter.xstart + middle_x - turned_x + x_towards(way, direction);
    meter.y = meter.ystart + middle_y - turned_y + y_towards(way, direction);
}

template <class Meter>
void begin_shaking(Meter& meter) {
    // Only the first frame of a shake stores the resting place. Later, x and y are already jolted,
    // and storing them would let the meter wander off.
    if (meter.shakecon > 0) return;
    meter.shakecon = 1;
    meter.xstart = meter.x;
    meter.ystart = meter.y;
}

}  // namespace

void obj_dw_tv_funometer::create() {
    sprite = scr_loc_get_sprite("spr_dw_tv_funometer_base_2x");
    frame_speed = 0;
    scr_depth(this);
}

void obj_dw_tv_funometer::step() {
    if (!scr_debug()) return;
    for (const auto& [key, value] : {std::pair{'1', empty}, {'2', half}, {'3', full}})
        if (input::key_pressed(key)) fun = value;
    if (input::key_pressed('B')) hope = !hope;
}

double obj_dw_tv_funometer::tall() const { return height(); }
// With the marks at 0.35 and 0.95, a displayed value of 0.65 gives 0.5.
double obj_dw_tv_funometer::intensity() const { return clamp01((functionalfun - empty) / (full - empty)); }

void obj_dw_tv_funometer::draw() {
    follow();
    draw_case();
    const double i = intensity();
    turn_hue(i);
    if (cracked) {
        draw::sprite(spr_dw_tv_funometer_gauge, 4, x + 3, y + 4, {2, 2, angle});
        return;
    }
    draw_gauge(i);
    // Comes after the case and the gauge, so that both are drawn with the same position and tilt
    // within a frame.
    if (i >= shakes_from) shake(i);
    else if (shakecon > 0) rest();
    timer += remap_clamped(0.08, 0.2, 0.2, 1, i);
}

void obj_dw_tv_funometer::follow() {
    // Slows down near the target: from 0 towards 1 with a share of 0.1, it goes 0.1, 0.19, 0.271.
    functionalfun = clamp01(lerp(functionalfun, fun, funspeed));
    if (!hope) return;
    hope_anim++;
    if (hope_flower_active) hope_flower_anim = scr_approach(hope_flower_anim, last_flower, 1);
}

void obj_dw_tv_funometer::turn_hue(double intensity) {
    hue = intensity <= 0.2 ? remap_clamped(0.08, 0.2, 1.0 / 3, 0, intensity) : 0;
    if (intensity >= shakes_from) {
        // Staying within half a turn of 0 means that the way back, at 0.05 per frame, takes ten
        // frames at most. At full intensity a frame adds 0.1, which is three of the 30 steps.
        rainbow = scr_loop_ext(rainbow + remap_clamped(shakes_from, 1, 0, 0.1, intensity), -0.5, 0.5);
        rainbow = round_to_multiple(rainbow, 1 / hue_steps);
    } else rainbow = scr_approach(rainbow, 0, 0.05);
}

void obj_dw_tv_funometer::draw_case() const {
    const draw::Look doubled{2, 2, angle, colour, alpha};
    if (hope && !cracked) {
        draw::sprite(spr_hopeometer_bar, hope_anim, x, y, doubled);
        draw::sprite(scr_loc_get_sprite("spr_hopeometer_hope"), hope_anim, x - 14, y + 170, doubled);
        draw::sprite(spr_hopeometer_flowers, hope_flower_anim, x - 14, y + 170, doubled);
        return;
    }
    for (const int layer : {0, 1}) draw::sprite(sprite, (cracked ? 2 : 0) + layer, x, y, look());
}

void obj_dw_tv_funometer::draw_gauge(double intensity) const {
    const double left = x + (hope ? 23 : 4), top = y + (hope ? 22 : 4);
    const draw::Look doubled{2, 2, angle, colour::white, alpha};
    const auto layer = [&](int number) { draw::sprite(spr_dw_tv_funometer_gauge, number, left, top, doubled); };
    layer(3);
    // The shifted hue applies until hue_off(), so layers 3 and 0 keep their own colours.
    hue_on(hue + rainbow);
    layer(2);
    // Apart from the rounding, both add up to 0.85 of the height, so the lower edge stays put
    // while the top rises: at 0.5 they are 0.525 and 0.325. Multiples of 2 are whole pixels of the
    // doubled picture.
    const double high = lerp(0.2, 0.85, intensity) * tall(), down = round_to_multiple(lerp(0.65, 0, intensity) * tall(), 2);
    const draw::Part top_part{0, 0, static_cast<double>(draw::sprite_width(spr_dw_tv_funometer_fill)), high / 2};
    draw::sprite_part(spr_dw_tv_funometer_fill, timer, top_part, left + x_towards(down, angle - 90), top + y_towards(down, angle - 90), doubled);
    layer(1);
    hue_off();
    layer(0);
}

void obj_dw_tv_funometer::shake(double intensity) {
    begin_shaking(*this);
    jolt(*this, intensity);
}

void obj_dw_tv_funometer::rest() {
    setxy(this, xstart, ystart);
    angle = 0;
    shakecon = 0;
}

// --- The first model -----------------------------------------------------------------------------------------------------

obj_dw_tv_funometer_old::obj_dw_tv_funometer_old() {
    sprite = spr_dw_tv_funometer_old;
    xscale = yscale = 2;
    frame_speed = 0;
}

void obj_dw_tv_funometer_old::draw() {
    functionalfun = clamp01(lerp(functionalfun, fun, funspeed));
    const double i = clamp01((functionalfun - empty) / (full - empty));
    draw::sprite(hope ? spr_dw_tv_funometer_hope : sprite, 1, x, y, look());

    const double tall = draw::sprite_height(sprite);
    double cut = tall * (1 - functionalfun) + std::sin(siner / 10) * 2 * i;
    cut += std::max(0.0, cut - tall * full);  // the last rows go down twice as fast
    // With 100 rows, a value of 0.03 first cuts 97 and then 99. At 0.025 all 100 are gone, and the
    // clamp catches what goes beyond.
    cut = std::clamp(cut, 0.0, tall);
    Colour tint = colour::red;
    if (i <= 0.2) tint = merge_colour(colour::blue, colour::red, remap_clamped(0.08, 0.2, 0, 1, i));
    // The sine makes the colour pulse: at an intensity of 1, the share of yellow swings between
    // about 0.19 and 0.75.
    if (i >= shakes_from) tint = merge_colour(colour::red, colour::yellow, remap_clamped(shakes_from, 1, 0, 0.75, i + 0.05 * std::sin(siner / 15) - 0.025));
    const draw::Part rows{0, cut, static_cast<double>(draw::sprite_width(sprite)), tall - cut};
    // The picture is doubled, so leaving out `cut` rows means starting 2 * cut lower; the
    // remaining rows keep their place.
    draw::sprite_part(sprite, 2, rows, x, y + 2 * cut, {2, 2, angle, tint, alpha});
    // The wave stands still up to `empty` and gets faster towards `full`.
    siner += 16 * i * i;

    if (i >= shakes_from) {
        begin_shaking(*this);
        jolt(*this, i);
    } else if (shakecon > 0) {
        setxy(this, xstart, ystart);
        shakecon = 0;
    }
}
