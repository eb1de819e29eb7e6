/*
 * Animates the knight as scenes show it: it hovers with a trail of afterimages, flickers, breaks
 * up into static, draws its sword and carries others off. Scenes set the public fields, step()
 * turns them into height, sprite frame and shake, and draw() puts the parts on the screen from
 * back to front. The sequence that draws the sword changes the same `sprite` and `frame` as the
 * flicker and the static, so these must not overlap.
 */
#include "enemies/deveda/figure.hpp"

#include "core/numbers.hpp"
#include "core/timed.hpp"
#include "gfx/afterimages.hpp"
#include "gfx/markers.hpp"
#include "pictures/cast.hpp"
#include "pictures/effects.hpp"
#include "pictures/heroes.hpp"
#include "sounds/tv.hpp"

namespace {

constexpr int frames_a_tick = 4;                          // frames between two afterimages; also the unit of the sequence that draws the sword
constexpr double sword_below = 252, sword_in_hand = -14;  // pixels from the figure
constexpr double fist_y = 58;                             // pixels from the figure; the sword is invisible below the fist
constexpr int flicker_lasts = 12;
constexpr double trembles_on = 4;     // pixels; continues after the flicker until a scene resets shakeamt
constexpr int torn[] = {5, 6, 7, 8};  // frames of the warp sprite

}  // namespace

obj_ch3_PTB02_hollowknave::obj_ch3_PTB02_hollowknave() {
    sprite = spr_hollowknave_idle;
    xscale = yscale = 2;
    frame_speed = 0;
}

void obj_ch3_PTB02_hollowknave::step() {
    drawing.step();
    if (!stopsiner2) siner2++;
    if (!hover_pause) y = hover();
    // Emptying `noise` matters as much as stopping it: show_static() takes an empty `noise` as the
    // sign that the static begins anew.
    if (state != in_static && noise) snd_stop(std::exchange(noise, Sound()));
    if (state == flickering) flicker();
    if (state == in_static) show_static();
    // The increment stands first so that `timer` counts every frame, even while the figure is
    // invisible; the sword's flash and Daroz's tug use it. The rest runs on every fourth frame. It
    // is skipped during a flicker, so a new shakeamt shows only when the flicker is over.
    if (++timer % frames_a_tick != 0 || !visible || state == flickering || state == in_static) return;
    if (after_active) leave_afterimage();
    shakex = shakeamt > 0 ? chance::between(-shakeamt, shakeamt) : 0;
    shakey = shakeamt > 0 ? chance::between(-shakeamt, shakeamt) : 0;
}

void obj_ch3_PTB02_hollowknave::leave_afterimage() {
    const Ref<obj_afterimage> trail = scr_afterimage(this);
    trail->x = left();
    trail->depth = depth + 1;
    trail->alpha = 0.6;
    trail->fadeSpeed = 0.02;
    trail->hspeed = 2 * after_image_dir;
}

// --- Flicker and static -------------------------------------------------------------------------------------------------------------------

// Flickers for a moment, as if it left the world.
void obj_ch3_PTB02_hollowknave::flicker() {
    // static_timer is 0 only on the first frame of a flicker, so the sound and the sprite are set
    // once.
    if (static_timer == 0) {
        snd_play_pitch(snd_channel_static, 0.5 + chance::below(1));
        sprite = spr_zodivud_deveda_overworld_warp;
        frame_speed = 0;
        shakeamt = trembles_on;
    }
    static_timer++;
    const int back = flicker_lasts - static_timer;
    // Frames 1 to 4 show 5, 6, 7, 8, frames 5 to 9 a random picture, and frames 10, 11 and 12 show
    // 6, 5 and 0, so that the figure becomes whole again.
    frame = static_timer <= 4 ? torn[static_timer - 1] : back > 2 ? chance::whole(6, 8) : back > 0 ? 4 + back : 0;
    const Ref<obj_afterimage> torn_off = scr_afterimage(this);
    torn_off->alpha = 0.5;
    torn_off->speed = 1;
    torn_off->direction = chance::below(360);
    if (back == 2) snd_stop(snd_channel_static);
    if (static_timer < flicker_lasts) return;
    // Without this reset, the next flicker would skip its first-frame setup. The warp sprite
    // stays, at frame 0, until something else changes it.
    static_timer = 0;
    state = at_ease;
}

void obj_ch3_PTB02_hollowknave::show_static() {
    if (!noise) {
        noise = snd_loop(snd_channel_static);
        sprite = spr_zodivud_deveda_overworld_warp;
    }
    if (++static_timer % 2 != 0) return;
    frame = chance::whole(7, 10);
    shakex = chance::between(-2, 2), shakey = chance::between(-2, 2);
    for (const auto& [opacity, farther] : {std::pair{0.3, -1}, {0.5, 1}}) {
        const Ref<obj_afterimage> torn_off = scr_afterimage(this);
        torn_off->depth = depth + farther;
        torn_off->alpha = opacity;
        torn_off->speed = 1;
        torn_off->direction = chance::below(360);
    }
    // This is reached on every second frame, so the pitch jumps about once in 20 frames, to a
    // value from 0.5 to 1.5.
    if (chance::below(10) < 1) snd_pitch(noise, 0.5 + chance::below(1));
}

// --- Its sword: it comes up from below the ground, into the open hand ---------------------------------------------------------------------

Sequence obj_ch3_PTB02_hollowknave::draws_sword() {
    // The sequence takes about 158 frames: 8 before the sword appears, 36 while it rises and hangs
    // there, 60 while the hand closes, and 54 for the last movement.
    sprite = spr_hollowknave_sword_appear;
    frame = 0;
    frame_speed = 0.3;
    co_await frames(2 * frames_a_tick);
    frame_speed = 0;
    frame = 3;
    sword_shown = flashes = true;
    scr_lerpvar(this, &obj_ch3_PTB02_hollowknave::sword_alpha, 0, 1, 15, ease::quart, ease::out);
    // The easing overshoots: the sword rises a little above its final height and settles back.
    scr_lerpvar(this, &obj_ch3_PTB02_hollowknave::sword_y, sword_below, sword_in_hand, 15, ease::back, ease::out);
    co_await frames(5 * frames_a_tick);
    flashes = false;
    co_await frames(4 * frames_a_tick);
    sprite = spr_hollowknave_sword_appear_new;
    frame = 0;
    hand_shown = true;
    // Seven pauses, but only six steps: `frame` goes from 0 to 6, and the last pause holds 6. The
    // loop after this one continues from there, with 7 to 18.
    for (const int ticks : {1, 2, 2, 2, 2, 4, 2}) {  // the hand closes
        co_await frames(ticks * frames_a_tick);
        if (frame < 6) frame++;
    }
    put_sword_away();  // the sprite contains the sword from here on
    for (const int duration : {8, 1, 6, 6, 6, 6, 1, 2, 2, 6, 2, 8}) {
        frame++;
        co_await frames(duration);
    }
    battle_ready = true;
}

void obj_ch3_PTB02_hollowknave::draw_sword_sprite() const {
    const double flash = flashes ? std::sin(1.5 * timer) : 0;
    const double top = y + sword_y - 2 * draw::sprite_yorigin(spr_hollowknave_sword);
    // Counts rows of the sprite, which is drawn at double size, hence the division by 2. If the
    // sword's top is 30 pixels below y, (58 - 30) / 2 = 14 rows show. If the top is below the
    // fist, the clamp leaves none.
    const double shown = std::clamp((y + fist_y - top) / 2, 0.0, static_cast<double>(draw::sprite_height(spr_hollowknave_sword)));
    draw::sprite_part(spr_hollowknave_sword, 0, {0, 0, static_cast<double>(draw::sprite_width(spr_hollowknave_sword)), shown}, x, top,
                      {2, 2, 0, colour::white, clamp01(sword_alpha + flash)});
}

// --- How it looks --------------------------------------------------------------------------------------------------------------------------

void obj_ch3_PTB02_hollowknave::draw() {
    draw::sprite(sprite, frame, left() + shakex, y + shakey, {xscale, yscale, 0, colour, alpha});
    if (eye_shine) draw::sprite(spr_shine_white, eye_shine_anim, x + 134, y + 30, {2, 2});
    if (sword_shown) draw_sword_sprite();
    // Drawn over the sword so that the fingers close around it. It shares `frame` with the body,
    // which keeps both in step.
    if (hand_shown) draw::sprite(spr_hollowknave_sword_grab_hand_new, frame, x, y, {2, 2});
    draw_captives();
}

void obj_ch3_PTB02_hollowknave::draw_captives() {
    if (daroz_grab) {
        if (timer % 2 == 0) tug = chance::one_of({0, 2});
        draw::sprite(spr_daroz_dw_fell_grab_no_hand, 0, daroz_grab_x, daroz_grab_y, {2, 2});
        draw::sprite(spr_daroz_dw_fell_grab_hand, 0, daroz_grab_x + tug, daroz_grab_y, {2, 2});
    }
    if (!vazore_catch) return;
    constexpr double pace = 0.3, frames_to_back = 8, ahead = 100, below = 48;  // pixels from its back to where she stood
    vazore_anim += pace;
    // Falls from 1 to 0 within 8 draws. Its square drives the height, so she rises quickly at
    // first: after 4 draws, 50 of the 100 pixels sideways remain, but only 12 of the 48 below.
    const double left_to_go = clamp01(1 - vazore_anim / (frames_to_back * pace));
    const double her_x = x + 28 + ahead * left_to_go, her_y = y + 26 + below * left_to_go * left_to_go;
    draw::sprite(spr_vazore_dw_caught, vazore_anim, her_x, her_y, {2, 2});
    if (!hat_is_off) draw::sprite(spr_vazore_dw_hat, 0, her_x + 28, her_y + 4, {2, 2});
}

void obj_ch3_PTB02_hollowknave::lose_hat() {
    // From now on draw_captives() leaves the hat out; otherwise it would be seen twice, on her
    // head and falling.
    hat_is_off = true;
    const Ref<obj_marker> hat = scr_dark_marker(x + 48, y + 20, spr_vazore_dw_hat);
    hat->depth = depth - 100;
    hat->hspeed = -8;
    hat->gravity = 1;
    scr_doom(hat, 60);
}
