/*
 * Turns a lamp towards its target and paints the light in layers. Each step sets the direction and
 * the sprite's angle, which drawing then uses for the halo, the beam and the pool on the floor,
 * with the lamp and its glare over them and the target's reflection last. Without a target the
 * lamp keeps its angle and is drawn unlit.
 */
#include "show/stage/spotlight.hpp"

#include "core/directions.hpp"
#include "core/instances.hpp"
#include "cutscene/host/darud.hpp"
#include "pictures/stage.hpp"

namespace {
enum Picture { lamp = 0, glare = 1, halo = 3 };
constexpr double behind_lamp = 20, beam_length = 900, half_pool_height = 10;   // pixels
constexpr double strip_from_bottom = 16, strip_height = 18, strip_below = 20;  // the reflection: rows of the sprite; room pixels below the feet
}  // namespace

obj_spotlight::obj_spotlight() {
    sprite = spr_dw_tv_spotlight;
    xscale = yscale = 2;
    frame_speed = 0;
    direction = 270;
}

void obj_spotlight::step() {
    if (!target) return;
    // The offsets and x are worked out once, for the first target; a later target or a later
    // change of these flags doesn't renew them.
    if (!std::exchange(aimed, true)) {
        if (auto_offset) {
            // From the origin to the centre: with a width of 80, an origin at 10 and a scale of 2,
            // it is 40 - 20 = 20 pixels.
            offset_x = target->width() / 2 - draw::sprite_xorigin(target->sprite) * target->xscale;
            offset_y = target->height() / 2 - draw::sprite_yorigin(target->sprite) * target->yscale;
        }
        if (auto_x) x = target->x + offset_x;
    }
    direction = std::round(direction_to(x, y, target->x + offset_x, target->y + offset_y));
    // The unturned sprite hangs straight down, which is direction 270.
    angle = direction - 270;
}

void obj_spotlight::draw() {
    const bool lit = con > 0 && target;
    if (lit) draw_light();
    draw::sprite(sprite, lamp, x, y, {xscale, yscale, angle, light_color});
    if (!lit) return;
    {
        // The block ends before `draw_target`, so that the target isn't drawn with additive
        // blending.
        const draw::Keep keep;
        draw::state().blend = draw::blend::add;
        draw::sprite(sprite, glare, x, y, {xscale, yscale, angle, light_color});
    }
    draw_target();
}

void obj_spotlight::draw_light() {
    const draw::Keep keep;
    draw::state().blend = draw::blend::add;
    draw::sprite(sprite, halo, x, y, {xscale, yscale, angle, light_color});
    if (auto_floor) floor_y = target->y - draw::sprite_yorigin(target->sprite) * target->yscale + target->height();
    // The beam starts behind the lamp so that it already has some width there: about 12 pixels at
    // a size of 34, when it points straight down.
    const double from_x = x - x_towards(behind_lamp, direction), from_y = y - y_towards(behind_lamp, direction);
    const auto on_floor = [&](double edge) { return scr_intercept_x(from_x, from_y, beam_length, edge, floor_y); };
    // Pointing down at 270 with a size of 34, the edges run at 253 and 287 degrees and meet the
    // floor left and right of the lamp.
    const double left = on_floor(direction - size / 2), right = on_floor(direction + size / 2);
    draw::state().colour = light_color;
    draw::ellipse(left, floor_y - half_pool_height, right, floor_y + half_pool_height);
    // Nine tenths black: the blending is additive, so the beam adds only a faint tint, much weaker
    // than the pool.
    draw::state().colour = merge_colour(light_color, colour::black, 0.9);
    draw::triangle(from_x, from_y, left, floor_y, right, floor_y);
}

// Draws the target's reflection, and then the target again, so that the light doesn't cover it.
void obj_spotlight::draw_target() {
    const Ref<obj_actor_darud> host = target.as<obj_actor_darud>();
    {
        const draw::Keep keep;
        draw::state().solid = true;
        draw::state().solid_colour = dark_mode ? rgb(11, 21, 42) : rgb(57, 103, 210);
        if (host) scr_copy_darud_ext(host, host->x, host->y, host->stretch_x, -host->stretch_y, 1, true);
        else {
            const double tall = draw::sprite_height(target->sprite), wide = draw::sprite_width(target->sprite);
            // The negative scale draws the strip upwards from here. At a scale of 2, its first 16
            // rows reach from 20 pixels below the feet to 12 above them.
            const double top = target->y - draw::sprite_yorigin(target->sprite) * target->yscale + target->height() + strip_below;
            draw::sprite_part(target->sprite, target->frame, {0, tall - strip_from_bottom, wide, strip_height},
                              target->x - draw::sprite_xorigin(target->sprite) * target->xscale, top, {target->xscale, -target->yscale});
        }
    }
    if (!dark_mode) return;
    if (host) scr_copy_darud(host, host->x, host->y);
    else target->draw_self();
}
