/*
 * Shows short effects over the kitchen and pays out some of its points. Most objects get their
 * motion in create() and are stopped and removed by alarms, so the alarm numbers set there belong
 * to the handlers in the header. Points are counted by the effects themselves: a bonus pays in
 * alarm3(), a coin when it is destroyed. Removing a bonus early therefore cancels its points,
 * while removing a coin pays them.
 */
#include "minigames/chef/popups.hpp"

#include "core/colours.hpp"
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "minigames/chef/cook.hpp"
#include "minigames/chef/game.hpp"
#include "pictures/chef.hpp"
#include "pictures/effects.hpp"
#include "sounds/chef.hpp"

// --- Points -------------------------------------------------------------------------------------------------------------------

void obj_chefs_scoretxt::create() {
    depth = layer::boxes - 5;
    vspeed = -8;
    // It rises for 5 frames, about 40 pixels, then stands until frame 24.
    alarm[0] = 24;
    alarm[1] = 5;
}

void obj_chefs_scoretxt::draw() {
    const draw::Keep keep;
    scr_loc_set_draw_font("mainbig");
    draw::state().align = draw::Align::centre;
    draw::state().colour = red ? merge_colour(colour::red, colour::black, 0.7) : colour::blue;
    draw::text(x + 2, y + 2, blurb);
    draw::state().colour = red ? colour::red : colour::cyan;
    draw::text(x, y, blurb);
}

void obj_chefs_100pts::create() {
    xscale = yscale = 2;
    depth = layer::boxes - 5;
    vspeed = -8;
    alarm[0] = 5;
    alarm[1] = 10;
    // The points wait 3 frames, which gives step() time to cancel the bonus if a red text is on
    // the screen.
    alarm[3] = 3;
}
void obj_chefs_100pts::alarm3() {
    const Ref<obj_chefs_game> game = the<obj_chefs_game>();
    if (!game) return;
    game->score(2);
    // A cancelled bonus doesn't count as a jumped fire either.
    game->firesjumped++;
}
void obj_chefs_100pts::step() {
    if (sprite != spr_chefs_plus2) return;
    for (const obj_chefs_scoretxt& it : each<obj_chefs_scoretxt>())
        if (it.red) return destroy();
}

void obj_chefs_jumpcatchtxt::create() {
    sprite = spr_chefs_plus1;
    xscale = yscale = 2;
    depth = layer::boxes - 5;
    vspeed = -10;
    // Rova's own speed is added so that the sign keeps ahead of a running Rova. Rova must exist
    // here.
    hspeed = 10 + the<obj_chefs_rova>()->hspeed;
    alarm[0] = 12;
    alarm[1] = 6;
}

void obj_chefs_foodnotice::create() {
    sprite = spr_chefs_notice;
    frame_speed = 0.3;
    xscale = yscale = 2;
    depth = layer::letters;
    alarm[0] = 10;
}

// --- Flashes ------------------------------------------------------------------------------------------------------------------

void obj_chefs_vfx::animation_end() {
    if (die_animend) destroy();
}

void obj_chefs_vfx::draw() {
    const draw::Keep keep;
    draw::state().solid = white;
    draw_self();
}

Ref<obj_chefs_vfx> flash(const Instance& it) {
    const Ref<obj_chefs_vfx> copy = make<obj_chefs_vfx>(it.x, it.y);
    copy->sprite = it.sprite;
    copy->frame = it.frame;
    copy->frame_speed = it.frame_speed;
    copy->xscale = it.xscale;
    copy->yscale = it.yscale;
    // One less than the original's depth, to lie just in front of it.
    copy->depth = it.depth - 1;
    copy->white = true;
    copy->alpha = 0.6;
    copy->alarm[0] = 1;
    return copy;
}

// --- Coins --------------------------------------------------------------------------------------------------------------------

void obj_chefs_coinvfx::create() {
    xscale = yscale = 2;
    frame_speed = 0.4;
    depth = layer::boxes - 4;
}

// The alarm is set by whoever makes the coin. Either branch ends in destroyed(), so the coin pays
// in both.
void obj_chefs_coinvfx::alarm0() {
    if (the<obj_chefs_game>()->bananacoins) goto_score = true;
    else destroy();
}

void obj_chefs_coinvfx::step() {
    constexpr double score_x = 500, score_y = 20, flight_speed = 16;
    if (!goto_score) return;
    // Gravity would bend the path, which is aimed anew in each frame.
    gravity = 0;
    move_towards(score_x, score_y, flight_speed);
    if (y <= 48) depth = layer::letters - 15;
    // The coin moves 16 pixels a frame, so a smaller radius could let it jump past the target.
    if (std::hypot(x - score_x, y - score_y) <= flight_speed) destroy();
}

void obj_chefs_coinvfx::destroyed() {
    if (const Ref<obj_chefs_game> game = the<obj_chefs_game>()) game->score(1);
    const Ref<obj_chefs_vfx> twinkle = make<obj_chefs_vfx>(x, y);
    twinkle->sprite = spr_vfx_twinkle;
    twinkle->depth = depth - 1;
    twinkle->xscale = 2 * randomsign();
    twinkle->speed = chance::whole(2, 4);
    twinkle->direction = chance::between(0, 360);
    // No alarm is set for the twinkle, so the end of its animation has to remove it.
    twinkle->die_animend = true;
    snd_restart(snd_kitchen_coin);
}
