#include "show/stealth/searchlight.hpp"

#include <numbers>

#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "flags/show.hpp"
#include "gfx/markers.hpp"
#include "gfx/particles.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/chef.hpp"
#include "pictures/effects.hpp"
#include "pictures/points.hpp"
#include "pictures/props.hpp"
#include "pictures/searchlights.hpp"
#include "pictures/tv_world.hpp"
#include "sounds/tv_world.hpp"

namespace {

constexpr double middle = 60;                            // of a beam, from its left edge
constexpr double fade_depth = 30;                        // pixels below the wall's foot
constexpr double feet = 28;                              // after a catch: pixels by which the pool is drawn above the light's y
constexpr double lamp_mouth = 38;                        // below the lamp's upper edge
constexpr double returns_below = 700, returns_by = 900;  // a falling light, in pixels
constexpr double lost_below = 240;                       // pixels below the room's lower edge
constexpr double dash = 12;                              // pixels per frame: a faster dash earns a POINT
constexpr int dust_every = 9, points_apart = 4;          // frames
constexpr Colour rusty = rgb(179, 91, 45), wire = rgb(18, 15, 10);

}  // namespace

obj_dw__backstagelight::obj_dw__backstagelight() {
    sprite = spr_ch3_backstagelight;
    frame_speed = 0;
    colour = rusty;
    depth = layer::pool_of_light;
}
void obj_dw__backstagelight::create() { next_dust = chance::whole(0, 9); }

void obj_dw__backstagelight::end_step() {
    if (!alerted) move();
    if (type == beam && y > world::room_height() + lost_below) return destroy();
    if (type == beam && global::interact == 0 && !alerted) look_for_rova();
    if (type != lamp_only && givepoints == 1) pay();
    if (!(drawlamp || drawparts) || ++next_dust < dust_every) return;
    next_dust = 0;
    const double half = draw::sprite_width(sprite) + 10;
    const Ref<obj_particle_generic> dust = make<obj_particle_generic>(x + (type == beam ? middle : 0) + chance::between(-half, half), y - chance::below(200));
    dust->sprite = spr_pxwhite;
    dust->colour = rgb(128, 0, 0);
    dust->xscale = dust->yscale = 2;
    dust->fade_rate = 0.02;
    dust->hspeed = chance::between(-0.5, 0.5);
    dust->vspeed = chance::between(0.2, 0.8);
    dust->depth = type == beam ? depth : 5000;
}

void obj_dw__backstagelight::move() {
    const bool goes_on = global::interact == 0;
    if (movetype == falls) {
        if (goes_on) y += movespeed;
        if (y > returns_below) y -= returns_by;
        return;
    }
    if (goes_on || !moved) timer += timerrate;
    moved = true;
    if (movetype == up_and_down) y = wally - mt1off + std::sin(timer / rate) * movespeed;
    if (movetype == eight) {
        y = wally - 60 + std::sin(timer / rate) * movespeed;
        x = xstart + std::sin(timer / rate / 2) * movespeed * 2;
    }
    if (movetype == ellipse) {
        x = xstart - std::sin(timer / amplitude) * xrange;
        y = ystart + std::cos(timer / amplitude) * range;
    }
}

// --- Finding Rova ----------------------------------------------------------------------------------------------------------

bool obj_dw__backstagelight::reaches_floor() const {
    if (detecttype == near_the_wall) return y < wally && wally - y < 110;
    if (detecttype == below_the_wall) return y < wally + 10 && std::abs(wally - y) < 112;
    return true;
}

// Returns the lit area on the floor. It is visible, and Rova is found there.
Instance::Box obj_dw__backstagelight::lit_floor() const {
    const double at = x + middle;
    if (detecttype == whatever_it_lights) return {at - 48, y + 8, at + 48, y + 88};
    const double half = detecttype == below_the_wall ? 24 : 20;
    return {at - half, wally, at + half, wally + lane};
}

// Finds Rova, but no followers. Unless the type is `near_the_wall`, Rova has to be in the light for two frames.
void obj_dw__backstagelight::look_for_rova() {
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    if (!rova || !reaches_floor()) return;
    const Box lit = lit_floor();
    seen_for = touches_rectangle(*rova, lit.left, lit.top, lit.right, lit.bottom) ? seen_for + 1 : 0;
    if (seen_for < (detecttype == near_the_wall ? 1 : 2)) return;
    alerted = 1;
    snd_play(snd_light_found);
}

void obj_dw__backstagelight::pay() {
    if (--points_pause >= 0) return;
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    const bool in_view = x > camerax() && x < camerax() + camerawidth() && y > cameray() && y < cameray() + cameraheight();
    const bool passes = std::abs(rova->y - y) < 180 && std::abs(rova->x + rova->width() / 2 - (x + middle)) < 10;
    if (!in_view || !passes || std::abs(rova->x - rova->xprevious) <= dash) return;
    snd_play(snd_light_passed, 0.8, 2);
    const auto rise = [&](Sprite shown, double dx, double dy) {
        const Ref<obj_marker> it = scr_dark_marker_depth(x + middle + dx, rova->y - 40 + dy, layer::boxes - 5, shown);
        it->alpha = 0.8;
        it->vspeed = -8;
        it->friction = 1;
        scr_doom(it, 10);
    };
    rise(spr_chefs_plus1, 0, 0);
    rise(spr_dw_points_coin, 16, -12);  // shows that the "+1" is a POINT
    global::flag[flag_points] += 1;
    givepoints = 0;
    colour = merge_colour(colour, colour::blue, 0.1);
    for (obj_dw__backstagelight& light : each<obj_dw__backstagelight>()) light.points_pause = points_apart;
}

// --- Drawing ----------------------------------------------------------------------------------------------------------------

void obj_dw__backstagelight::draw() {
    siner++;
    if (type == beam) draw_beam();
    else draw_pool();
    if (drawlamp) draw_lamp();
    else if (sits_below_ceiling()) draw::sprite(spr_searchlight_socket, 0, source().x, source().y - 16, {2, 2, 0, colour::white, alpha});
}

// Draws the pool of a lamp that doesn't search.
void obj_dw__backstagelight::draw_pool() const {
    const draw::Keep keep;
    draw::state().blend = draw::blend::add;
    const double w = draw::sprite_width(spr_searchlight_pool) * xscale, h = draw::sprite_height(spr_searchlight_pool) * yscale;
    const double middle_x = scr_even(x + std::sin(siner / 10) * 4);
    if (drawlamp) draw_cone(source(), {middle_x, scr_even(y)}, alpha);
    draw::sprite(spr_searchlight_pool, 0, scr_even(middle_x - w), scr_even(y - h), {2 * xscale, 2 * yscale, 0, colour, alpha});
}

// Draws a searching light. On the wall it is long, and it fades out below the wall's foot. Near the foot it also lights the floor. After a catch, or
// if it was created below the wall, it is a pool.
void obj_dw__backstagelight::draw_beam() const {
    const double left = scr_even(x), top = scr_even(y), w = draw::sprite_width(spr_searchlight_wall), long_one = draw::sprite_height(spr_searchlight_wall);
    const bool stands = detecttype == whatever_it_lights;
    const bool is_pool = alerted || (!stands && movetype != up_and_down && ystart > wally);
    const double strength = alpha * (is_pool || stands ? 1 : 1 - std::clamp((y - wally) / fade_depth, 0.0, 1.0));
    if (strength <= 0) return;
    const draw::Keep keep;
    draw::state().blend = draw::blend::add;
    const double pool = alerted ? top - feet : top, ends = is_pool ? pool + 30 : stands ? top + 44 : std::min(top + long_one, wally + 20);
    if (drawlamp || drawparts) draw_cone(source(), {left + middle, ends}, strength);
    const draw::Look light{2, 2, 0, colour, strength};
    if (is_pool) return draw::sprite(spr_searchlight_pool, 0, left, scr_even(pool), light);
    const double on_wall = stands ? 0 : std::clamp((wally - top) / 2, 0.0, long_one), above_wall = std::clamp((walltop - top) / 2, 0.0, on_wall);
    if (on_wall > above_wall) draw::sprite_part(spr_searchlight_wall, 0, {0, above_wall, w, on_wall - above_wall}, left, top + 2 * above_wall, light);
    if (reaches_floor()) draw_lit_floor();
}

void obj_dw__backstagelight::draw_lit_floor() const {
    const double top = scr_even(lit_floor().top);
    const draw::Look light{2, 2, 0, colour, alpha};
    if (detecttype == whatever_it_lights) return draw::sprite(spr_searchlight_floor, 0, scr_even(x) + middle, top, light);
    const draw::Within floor(x, wally, x + 2 * middle, wally + lane);  // not on the wall, nor over an edge
    const int reach = lane < 60 ? 2 : detecttype == below_the_wall ? 1 : 0;
    draw::sprite(spr_searchlight_lane, reach, scr_even(x) + middle, top, light);
}

// Draws the cone between a lamp and its light, row by row, with frayed edges. Without a visible lamp, the cone fades in from above.
void obj_dw__backstagelight::draw_cone(const draw::Point& from, const draw::Point& to, double strength) const {
    constexpr double narrow = 14, broad = 44, air = 0.16, row = 2;
    const bool shows_lamp = drawlamp || sits_below_ceiling();
    draw::state().colour = colour;
    for (double at = from.y; at < to.y; at += row) {
        const double far = (at - from.y) / (to.y - from.y), half = scr_even(narrow + (broad - narrow) * far);
        const double centre = scr_even(from.x + (to.x - from.x) * far), frayed = std::fmod(at / row, 2) < 1 ? 0 : row;
        draw::state().alpha = air * strength * (shows_lamp ? 1 - far / 2 : far * 0.7);
        draw::rectangle(centre - half - frayed, at, centre + half + frayed - 1, at + row - 1);
        draw::rectangle(centre - half / 2 + frayed, at, centre + half / 2 - frayed - 1, at + row - 1);
    }
    constexpr int motes = 11;  // of dust, which sinks in it
    for (int i = 0; i < motes; i++) {
        const double far = std::fmod(i * 0.377 + siner / (500 + 40 * i), 1), half = narrow + (broad - narrow) * far;
        const double at_x = scr_even(from.x + (to.x - from.x) * far + half * 0.8 * std::sin(i * 2.4 + siner / 60)),
                     at_y = scr_even(from.y + (to.y - from.y) * far);
        draw::state().alpha = 0.6 * strength * std::sin(std::numbers::pi * far);
        draw::rectangle(at_x, at_y, at_x + 1, at_y + 1);
    }
}

bool obj_dw__backstagelight::sits_below_ceiling() const { return type == beam && !drawlamp && lightpos < 100; }
draw::Point obj_dw__backstagelight::source() const {
    const double sway = type == beam ? 0 : std::sin(siner / 10), at_x = x + (type == beam ? middle : 0);
    if (drawlamp) return {scr_even(at_x + sway * 2), scr_even(ystart + (y - ystart) / 4 - lightpos + lamp_mouth)};
    return {scr_even(at_x), scr_even(ystart - lightpos)};
}

// Draws the lamp. It hangs on two wires, and moves a quarter as much as its light.
void obj_dw__backstagelight::draw_lamp() const {
    const double sway = type == beam ? 0 : std::sin(siner / 10);
    const double at_x = x + (type == beam ? middle : 0), at_y = ystart + (y - ystart) / 4 - lightpos;
    for (const int side : {-2, 4}) {
        draw::sprite(spr_pxwhite, 0, at_x + sway * 2 + side, at_y - 40, {2, 40, 0, wire, alpha});
        draw::sprite(spr_pxwhite, 0, at_x + sway * 1.5 + side, at_y - 160, {2, 120, 0, wire, alpha});
    }
    draw::sprite(spr_b3bs_decor_spotlight, 0, at_x + sway * 2, at_y, {2, 2, 0, colour::white, alpha});
}
