/*
 * Turns presses of the arrow keys into a volume from 0 to `loudest`, shows it as bars for 45
 * frames after a press, and offers it to other code as a factor.
 */
#include "scenes/show/remote_control.hpp"

#include "core/controls.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "sounds/tv.hpp"

namespace {
constexpr int usual_volume = 9, shown_for = 45;
constexpr double left = 60, top = 50, bar_width = 10, bar_height = 24;
constexpr Colour green = rgb(80, 255, 120);
}  // namespace

void obj_remote_control::step() {
    if (shown > 0) shown--;
    Inputs hands;
    get_inputs(hands, true);
    // Up and right together count as 2 steps. Opposite keys cancel out, and then neither the blip
    // nor the bars come.
    const int change = hands.press_up + hands.press_right - hands.press_down - hands.press_left;
    if (change == 0) return;
    volume = std::clamp(volume + change, 0, loudest);
    shown = shown_for;
    snd_play(snd_logo_blip, 0.4, 1 + 0.05 * volume);
}

// 1 at volume 9, 0 at volume 0 and about 1.33 at volume 12.
double obj_remote_control::gain() const { return static_cast<double>(volume) / usual_volume; }

void obj_remote_control::draw() {
    if (shown == 0) return;
    const draw::Keep keep;
    draw::state().colour = green;
    const double x = camerax() + left, y = cameray() + top;
    for (int i = 0; i < loudest; i++) {
        const double at = x + 2 * bar_width * i, low = i < volume ? 0 : bar_height / 2 - 2;  // steps beyond the current volume are short dashes
        draw::rectangle(at, y + low, at + bar_width - 1, y + bar_height - low - 1);
    }
}
