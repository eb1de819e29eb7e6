/*
 * Shows short effects on a board: afterimages, puffs, signs, sparkles, flashes and transitions.
 * Many set up their whole course once, with scr_lerpvar() for the movement and scr_doom() for the
 * end, while others count their own frames in step() or draw(). Lengths of the two kinds of calls
 * belong together: a doom that comes too early cuts the movement off.
 */
#include "board/effects.hpp"

#include "board/layers.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "gfx/markers.hpp"
#include "overworld/scenery/movers.hpp"
#include "pictures/board.hpp"
#include "pictures/board_pieces.hpp"
#include "pictures/effects.hpp"
#include "sounds/answers.hpp"
#include "sounds/board_places.hpp"

// --- Afterimages, puffs, bursts ---------------------------------------------------------------------------------------------

Ref<obj_board_afterimage> scr_board_afterimage(Ref<> caller, int type, int length, int flickerrate) {
    const Ref<obj_board_afterimage> it = make<obj_board_afterimage>(caller->x, caller->y);
    scr_image_copy(it, caller);
    it->depth = caller->depth;
    it->type = type;
    it->length = length;
    it->flickerrate = flickerrate;
    return it;
}

void obj_board_afterimage::step() {
    // Read in the first step and not at creation, so the caller can still change the alpha of the
    // copy it gets back.
    if (timer == 0) full_alpha = alpha;
    timer++;
    // At a rate of 2 the copy shows in every second frame. The rate must not be 0 for this type.
    if (type == 0) alpha = timer % flickerrate == 0 ? full_alpha : 0;
    if (timer >= length) destroy();
}

obj_board_smokepuff::obj_board_smokepuff() {
    sprite = spr_board_smokepuff;
    depth = layer::board_front + 2;  // not in front of the POINTs that come out of it
    colour = rgb(201, 201, 201);
}

void obj_board_smokepuff::create() {
    // Runs through all pictures in 8 frames, quickly at first or last as the easing has it, and
    // the puff is destroyed as the last one is reached.
    scr_lerpvar(this, &Instance::frame, 0, draw::sprite_frames(sprite) - 1, 8, ease::cubic);
    scr_doom(this, 8);
}

void board_puff(double x, double y, Colour tint) { make<obj_board_smokepuff>(x, y)->colour = tint; }

obj_board_breakpoof::obj_board_breakpoof() {
    sprite = spr_board_breakpoof;
    colour = rgb(253, 192, 102);
    frame_speed = 0.5;
}

void obj_board_breakpoof::create() { flip = chance::whole(0, 1) == 1; }

void obj_board_breakpoof::step() {
    if (!ignoredepth) scr_depth_board(this);
}

void obj_board_breakpoof::draw() {
    draw::Look mirrored = look();
    // A negative scale mirrors the picture around its left edge, so it is drawn one cell further
    // right to cover the same cell.
    mirrored.xscale = -xscale;
    if (flip) draw::sprite(sprite, frame, scr_even(x) + board::cell, scr_even(y), mirrored);
    else draw_self_board(*this);
}

Ref<obj_board_marker> board_sign(Ref<> caller, double x, double y, Sprite picture, int lifetime) {
    for (obj_board_marker& sign : each<obj_board_marker>())
        if (sign.sprite == picture) sign.destroy();
    const Ref<obj_board_marker> sign = scr_board_marker(x, std::max(board_tiley(0), y), picture, 0.2);
    sign->frame = 1;
    sign->vspeed = -2.8;
    sign->gravity = 0.2;
    if (caller) sign->depth = caller->depth - 100;
    // The sign slows down by 0.2 a frame from 2.8, so it is at its highest after 14 frames, about
    // 20 pixels up. Stopping it here keeps it from falling back.
    scr_script_delayed(sign, 15, [sign] { sign->gravity = sign->vspeed = 0; });
    scr_doom(sign, lifetime);
    return sign;
}

void scr_board_blcon(Ref<> caller, double x, double y, Sprite picture) {
    board_sign(caller, x, y, picture);
    snd_restart(snd_wrong);
}

static constexpr double half_spark = board::cell / 2.0;  // half the size of the sparkle's picture, which is placed by its corner

// --- Light --------------------------------------------------------------------------------------------------------------------

void scr_board_flash() {
    const Ref<obj_marker> light = scr_marker(0, 0, spr_whitepixel);
    light->xscale = draw::frame_width, light->yscale = draw::frame_height;
    light->depth = layer::tv_wall + 1;  // directly behind the studio's wall
    // The light dims in steps: 0.8 at frame 15, 0.6 at 21, 0.4 at 27 and 0.2 at 33. It is gone at
    // 39.
    for (int i = 0; i < 4; i++) scr_delay_var(light, &Instance::alpha, 0.8 - 0.2 * i, 15 + 6 * i);
    scr_doom(light, 39);
}

void scr_board_photosparkle(Ref<> it, Ref<> frame, int lifetime) {
    const double left = it->x - half_spark, top = it->y - half_spark, right = left + it->width(), bottom = top + it->height();
    // `way` selects the coordinate that changes, so one function serves the horizontal and the
    // vertical edges. The four calls below send a sparkle along each edge, clockwise around the
    // thing.
    const auto run = [&](double x, double y, double Instance::*way, double to) {
        const Ref<obj_board_marker> spark = scr_board_marker(x, y, spr_board_sparkle, 0.5, it->depth - 1);
        scr_lerpvar(spark, way, (*spark).*way, to, lifetime);
        scr_doom(spark, lifetime);
    };
    run(left, top, &Instance::x, right);
    run(right, bottom, &Instance::x, left);
    run(left, bottom, &Instance::y, top);
    run(right, top, &Instance::y, bottom);
    if (!frame) return;
    const Ref<obj_board_marker> star = scr_board_marker(left + it->width() / 2, top + it->height() / 2, spr_board_sparkle, 0.25, frame->depth + 1);
    // The destination is copied now, so the star still finds its way if the frame is gone 8 frames
    // later. It arrives at frame 38 and rests there until 45.
    scr_script_delayed(star, 8, [star, x = frame->x + 64 - half_spark, y = frame->y + 48 - half_spark] {
        scr_lerpvar(star, &Instance::x, star->x, x, 30, ease::cubic);
        scr_lerpvar(star, &Instance::y, star->y, y, 30, ease::cubic);
    });
    scr_doom(star, 45);
}

void obj_board_perfumefountainphotoeffect::create() {
    song = snd_loop(snd_board_glitter);
    snd_volume(song, 0, 0);
    snd_volume(song, 1, 5);
}

void obj_board_perfumefountainphotoeffect::draw() {
    constexpr int circling_frames = 24, closing_frames = 8, resting_frames = 19;
    timer++;
    // The radius stays at `mydist` for 24 frames and then shrinks to 0 within 8. With 32 pixels it
    // is 16 at frame 28, and the clamp holds it at 0 from frame 32.
    const double radius = mydist * std::clamp(1 - static_cast<double>(timer - circling_frames) / closing_frames, 0.0, 1.0);
    for (int i = 0; i < 4; i++) {
        // The four sparkles are 90 degrees apart and go around once in 32 frames.
        const double direction = 90 * (i + timer / 8.0);
        const double spark_x = x + x_towards(radius, direction) - half_spark, spark_y = y + y_towards(radius, direction) - half_spark;
        draw::sprite(spr_board_sparkle, timer / 8.0, scr_even(spark_x), scr_even(spark_y), {2, 2});
    }
    if (timer < circling_frames + closing_frames + resting_frames) return;
    snd_play(snd_board_chime);
    destroy();
}

// The sound is a loop and would go on without the effect.
void obj_board_perfumefountainphotoeffect::clean_up() { snd_stop(song); }

// --- Transitions -----------------------------------------------------------------------------------------------------------------

void obj_board_startransition::draw() {
    // Set up at the first draw, so that the maker can still set the target, distance and time
    // after creation. The centre arrives after 8 frames, while the ring goes on closing for
    // `transitiontime`.
    if (drawn++ == 0) {
        scr_lerpvar(this, &Instance::x, x, targx, 8);
        scr_lerpvar(this, &Instance::y, y, targy, 8);
        scr_lerpvar(this, &obj_board_startransition::distance, distance, 0, transitiontime);
        scr_doom(this, transitiontime + 2);
    }
    for (int i = 0; i < starcount; i++) {
        // Six stars stand 60 degrees apart, and the ring turns by 12 degrees a frame.
        const double direction = i * 360.0 / starcount + 12 * drawn;
        const double picture = randim ? i + drawn * starcount / 30.0 : frame;
        draw::sprite(sprite, picture, scr_even(x + x_towards(distance, direction)), scr_even(y + y_towards(distance, direction)), {2, 2});
    }
}

void obj_board_squaretransition::draw() {
    constexpr int bars = 7, frames_a_bar = 15;
    // The first bar opens at frame 15 and the last at 105.
    const int bars_left = bars - ++timer / frames_a_bar;
    const draw::Keep keep;
    draw::state().colour = colour::black;
    const int first_row = bars_left == bars ? 0 : board::rows - bars_left;  // the uppermost bar is twice as high: at first the screen is all black
    if (bars_left > 0) draw::rectangle(board_tilex(0), board_tiley(first_row), 767, board_tiley(board::rows) - 1);
    // The heart shows while more than three bars are left. At exactly four, frames 45 to 59, it
    // changes to its second picture, 10 pixels lower.
    if (bars_left > 3) draw::sprite(spr_board_heart, bars_left > 4 ? 0 : 1, 312, bars_left > 4 ? 182 : 192, {2, 2});
    // `completed` also keeps the end from being set again in the ten frames that remain, in which
    // others can still read it.
    if (bars_left > 0 || completed) return;
    completed = true;
    scr_doom(this, 10);
}

Ref<> scr_jump_to_point_board(Ref<> jumper, double x, double y, double jump_speed, int frames) { return scr_jump_to_point(jumper, x, y, jump_speed, frames); }
