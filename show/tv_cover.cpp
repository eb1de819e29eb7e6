/*
 * Draws the cover of a dark television and opens it once `turnon` is set, and plays the static
 * that goes with it. `timer` runs from 1 to 0 and controls the drawing; `opens` keeps the tween
 * from starting again in later steps.
 */
#include "show/tv_cover.hpp"

#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "sounds/tv.hpp"

namespace {
constexpr int time_to_open = 30, gone_after = 40, time_to_fade = 15;
}

void obj_puzzlecloset_tvturnon::step() {
    if (!turnon || opens) return;
    opens = true;
    scr_lerpvar(this, &obj_puzzlecloset_tvturnon::timer, 1, 0, time_to_open, ease::back, ease::out);
    scr_doom(this, gone_after);
}

// The black cover opens from the middle, with a white light that fades out.
void obj_puzzlecloset_tvturnon::draw() {
    const draw::Keep keep;
    const auto fill = [this](double from, double to, Colour colour, double alpha) {
        draw::state().colour = colour;
        draw::state().alpha = clamp01(alpha);
        if (to > from) draw::rectangle(x, y + from, x + width - 1, y + to - 1);
    };
    fill(0, height, merge_colour(colour::white, colour::black, clamp01(timer)), timer);
    // The height of the black band at the top and at the bottom: for a height of 160, it is 80 at
    // the start, where both meet, and 40 at 0.5. The back easing takes `timer` below 0, hence the
    // limits.
    const double band = std::clamp(height / 2 * timer, 0.0, height / 2);
    fill(0, band, colour::black, 2 * timer);
    fill(height - band, height, colour::black, 2 * timer);
    fill(band - 2, band, colour::white, timer / 4);
    fill(height - band, height - band + 2, colour::white, timer / 4);
    if (!opens) fill(0, height, colour::black, 1);
}

void sound_of_screens(Ref<> caller, double low, double high) {
    for (const auto& [volume, pitch] : {std::pair{low, 0.5}, {high, 2.0}}) {
        const Sound hum = snd_play(snd_tv_static, volume, pitch);
        snd_volume(hum, 0, time_to_fade);
        // One frame after the fade, so the sound is already silent when it stops.
        snd_stop_delay(caller, hum, time_to_fade + 1);
    }
}
