/*
 * Shows a plush and a slogan over drifting stars, each fading in at a fixed frame of one counter.
 * draw() calls play() first, so the clock, the buttons and the ending all advance with the
 * drawing. play() starts the music and the fades, skip_waits() may then move the counter forward,
 * and leave() fades out plush, text and music before the object is doomed. clean_up() frees the
 * song.
 */
#include "board/levels/desert/stool_commercial.hpp"

#include "core/controls.hpp"
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "pictures/studio.hpp"

namespace {
constexpr int stars_come = 5, plush_comes = 30, text_comes = 90, over_at = 450, fade_time = 20;  // frames
constexpr int tile = 160;
constexpr Colour shadow = rgb(22, 45, 87);
}  // namespace

obj_gameshow_duzazistoolcommercial::obj_gameshow_duzazistoolcommercial() { depth = layer::letters; }

void obj_gameshow_duzazistoolcommercial::play() {
    using Spot = obj_gameshow_duzazistoolcommercial;
    timer++;
    const bool hurries = button3_h();
    if (timer == 1) mus_loop(song = snd_init("tv_results_screen.ogg"));
    if (timer == stars_come) scr_lerpvar(this, &Spot::light, 0, 1, hurries ? 5 : 60, ease::quad, ease::in);
    if (timer == plush_comes) scr_lerpvar(this, &Spot::plush_alpha, 0, 1, hurries ? 5 : 60, ease::quad);
    if (timer == text_comes) scr_lerpvar(this, &Spot::text_alpha, 0, 1, hurries ? 5 : 30, ease::quad);
    skip_waits();
    if (!leaves && (timer >= over_at || button2_p())) leave();
}

void obj_gameshow_duzazistoolcommercial::skip_waits() {
    int start = stars_come;
    for (const int end : {plush_comes, text_comes, over_at}) {
        const bool presses = button1_p() && timer > start + 1, holds = button3_h() && timer > start + 5;
        // Stops one short of the next cue, because play() adds 1 before it compares with ==. A
        // press at 12 sets 29, and the next frame is 30, where the plush comes; setting 30 here
        // would miss it. Holding works only from six frames after the last cue.
        if (timer < end - 1 && (presses || holds)) return void(timer = end - 1);
        if (timer < end) return;
        start = end;
    }
}

void obj_gameshow_duzazistoolcommercial::leave() {
    leaves = true;
    // Fades that are still coming in would otherwise work against the ones that begin here.
    cancel_timed(this);
    scr_lerpvar(this, &obj_gameshow_duzazistoolcommercial::plush_alpha, plush_alpha, 0, fade_time);
    scr_lerpvar(this, &obj_gameshow_duzazistoolcommercial::text_alpha, text_alpha, 0, fade_time);
    mus_volume(song, 0, fade_time);
    scr_doom(this, fade_time);
}

void obj_gameshow_duzazistoolcommercial::draw() {
    play();
    const double left = camerax(), top = cameray();
    const Colour stars = merge_colour(rgb(0, 0, 5), colour::white, light);
    // The extra column and row at -1 fill the gap that the drift opens: at an offset of 159 they
    // begin one pixel outside.
    for (int column = -1; column < 5; column++)  // they drift by a pixel per frame
        for (int row = -1; row < 4; row++)
            draw::sprite(spr_dw_tv_starbgtile_teal, timer / 2.0, left + column * tile + timer % tile, top + row * tile + timer % tile, {2, 2, 0, stars, 1});
    draw::sprite(spr_gameshow_duzaziplush_stoole, 0, left + 320 - draw::sprite_width(spr_gameshow_duzaziplush_stoole) * 2, top + 110,
                 {4, 4, 0, colour::white, plush_alpha});

    const draw::Keep keep;
    scr_loc_set_draw_font("mainbig");
    draw::state().align = draw::Align::centre;
    const std::string text = string_hash_to_newline_ex(stringsetloc("WHY DIDN'T#YOU PUSH HIM?", "b1push2_commercial"));
    draw::text(left + 324, top + 322, text, {.xscale = 2, .yscale = 2}, {shadow, shadow, shadow, shadow}, 0.8 * text_alpha);
    draw::text(left + 320, top + 318, text, {.xscale = 2, .yscale = 2}, {colour::yellow, colour::yellow, colour::white, colour::white}, text_alpha);
}

void obj_gameshow_duzazistoolcommercial::clean_up() { snd_free(song); }
