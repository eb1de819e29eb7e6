#include "show/stealth/searchlight.hpp"

#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "flags/show.hpp"
#include "gfx/markers.hpp"
#include "gfx/particles.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/chef.hpp"
#include "pictures/effects.hpp"
#include "pictures/props.hpp"
#include "pictures/tv_world.hpp"
#include "sounds/tv_world.hpp"

namespace {

constexpr double middle = 60, wide = 4;          // of a beam: from its left edge; times as wide as its picture
constexpr double stretched = 8;                  // times, on the wall
constexpr double turns_back = 700, rises = 900;  // a falling light, in pixels
constexpr double lost_below = 240;               // the room's end
constexpr double dash = 12;                      // pixels a frame: who is faster earns a POINT
constexpr int dust_every = 9, points_apart = 4;  // frames
constexpr Colour rusty = rgb(179, 91, 45), wire = rgb(18, 15, 10);

}  // namespace

obj_dw__backstagelight::obj_dw__backstagelight() {
    sprite = spr_ch3_backstagelight;
    frame_speed = 0;
    colour = rusty;
    depth = 950000;
}
void obj_dw__backstagelight::create() { next_dust = chance::whole(0, 9); }

void obj_dw__backstagelight::end_step() {
    if (!alerted) move();
    if (type == beam && y > world::room_height() + lost_below) return destroy();
    if (type == beam && global::interact == 0 && !alerted) look();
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
        if (y > turns_back) y -= rises;
        return;
    }
    if (goes_on || !std::exchange(moved, true)) timer += timerrate;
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

// --- Finding somebody ------------------------------------------------------------------------------------------------------

bool obj_dw__backstagelight::looks() const {
    if (detecttype == near_the_wall) return y < wally && wally - y < 110;
    if (detecttype == below_the_wall) return y < wally + 10 && std::abs(wally - y) < 112;
    return true;
}

Instance::Box obj_dw__backstagelight::looks_at() const {
    const double right = x + wide * draw::sprite_width(sprite);
    if (detecttype == near_the_wall) return {x + 80, wally - 40, right - 80, wally + 40};
    if (detecttype == below_the_wall) return {x + 84, wally, right - 84, wally + 40};
    return {x + 50, box().top, right - 50, y + 30};
}

// Rova alone, and but for the strictest ones only if he stays in it for two frames.
void obj_dw__backstagelight::look() {
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    if (!rova || !looks()) return;
    const Box lit = looks_at();
    seen_for = touches_rectangle(*rova, lit.left, lit.top, lit.right, lit.bottom) ? seen_for + 1 : 0;
    if (seen_for < (detecttype == near_the_wall ? 1 : 2)) return;
    alerted = 1;
    alerter = rova;
    snd_play(snd_light_found);
}

void obj_dw__backstagelight::pay() {
    if (--points_pause >= 0) return;
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    const bool in_view = x > camerax() && x < camerax() + camerawidth() && y > cameray() && y < cameray() + cameraheight();
    const bool passes = std::abs(rova->y - y) < 180 && std::abs(rova->x + rova->width() / 2 - (x + middle)) < 10;
    if (!in_view || !passes || std::abs(rova->x - rova->xprevious) <= dash) return;
    snd_play(snd_light_passed, 0.8, 2);
    const Ref<obj_marker> one = scr_dark_marker_depth(x + middle, rova->y - 40, -5, spr_chefs_plus1);
    one->alpha = 0.8;
    one->vspeed = -8;
    one->friction = 1;
    scr_doom(one, 10);
    global::flag[flag_points] += 1;
    givepoints = 0;
    colour = merge_colour(colour, colour::blue, 0.1);
    for (obj_dw__backstagelight& light : each<obj_dw__backstagelight>()) light.points_pause = points_apart;
}

// --- How it looks -----------------------------------------------------------------------------------------------------------

void obj_dw__backstagelight::draw() {
    siner++;
    if (type == beam) draw_beam();
    else draw_pool();
    if (drawlamp) draw_lamp();
}

void obj_dw__backstagelight::draw_pool() const {
    draw::sprite(sprite, 0, x + std::sin(siner / 10) * 4, y + std::cos(siner / 23), {2 * xscale, yscale, 0, colour, 0.5 * alpha});
    draw::sprite(sprite, 0, x + std::sin(siner / 11) * 4, y, {2 * xscale + 0.5, yscale + 0.2, 0, colour, 0.4 * alpha});
}

// What falls onto the wall is drawn long, what lies on the floor is round.
void obj_dw__backstagelight::draw_beam() const {
    const double w = draw::sprite_width(sprite), h = draw::sprite_height(sprite);
    const double on_wall = std::clamp((wally - y) / stretched, 0.0, h);
    if (on_wall > 0) draw::sprite_part(sprite, 0, {0, 0, w, on_wall}, x, y, {wide, stretched, 0, colour, 0.45 * alpha});
    if (on_wall < h) draw::sprite_part(sprite, 0, {0, on_wall, w, h - on_wall}, x, y + on_wall * stretched, {wide, wide, 0, colour, 0.6 * alpha});
}

// It hangs on two wires and moves a quarter as much as its light.
void obj_dw__backstagelight::draw_lamp() const {
    const double sway = type == beam ? 0 : std::sin(siner / 10);
    const double at_x = x + (type == beam ? middle : 0), at_y = ystart + (y - ystart) / 4 - lightpos;
    for (const int side : {-2, 4}) {
        draw::sprite(spr_pxwhite, 0, at_x + sway * 2 + side, at_y - 40, {2, 40, 0, wire, alpha});
        draw::sprite(spr_pxwhite, 0, at_x + sway * 1.5 + side, at_y - 160, {2, 120, 0, wire, alpha});
    }
    draw::sprite(spr_b3bs_decor_spotlight, 0, at_x + sway * 2, at_y, {2, 2, 0, colour::white, alpha});
}
