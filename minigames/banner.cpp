/*
 * Draws a word letter by letter and runs its whole timetable as well, because draw() itself
 * advances the timer. Animations started at set times change scale, hspace and yyy, and the loop
 * at the end places each letter by these fields. At the last of those times the object destroys
 * itself.
 */
#include "minigames/banner.hpp"

#include "core/colours.hpp"
#include "core/globals.hpp"
#include "core/keyboard.hpp"
#include "core/language.hpp"
#include "core/letters.hpp"
#include "core/numbers.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "text/captions.hpp"

void obj_minigame_banner::draw() {
    constexpr int flies_off_at = 26, flies_for = 26, gone_at = 100;  // frames
    const Letters word = letters_of(mystring);
    const double letters = static_cast<double>(word.size());
    const Ref<obj_minigame_banner> self = this;
    // The window is as wide as one step of the timer, so each time is met exactly once: with a
    // haste of 3 the timer jumps from 24 to 27, and 26 <= 27 < 29.
    const auto reaches = [this](int when) { return timer <= when && when < timer + haste; };
    if (timer == 0) {
        const double letter_width = langopt(32.0, 50.0);
        scr_lerpvar(self, &obj_minigame_banner::scale, 0, 2, 40, ease::elastic);
        scr_lerpvar(self, &obj_minigame_banner::hspace, 0, letter_width, 45, ease::elastic);
    }
    if (reaches(flies_off_at)) scr_lerpvar(self, &obj_minigame_banner::yyy, 0, -(300 + 18 * letters), flies_for, ease::sine, ease::in);
    if (reaches(gone_at)) return destroy();
    timer += haste;
    if (scr_debug() && tavik_kb_check(' ')) timer = 0, yyy = 0;  // shows it again

    const draw::Keep keep;
    scr_loc_set_draw_font("mainbig");
    draw::state().align = draw::Align::centre;
    // i starts at 1, hence letters + 1: three letters 32 apart stand at -32, 0 and 32 from the
    // centre.
    const double left = camerax() + camerawidth() / 2 - (letters + 1) * hspace / 2, top = cameray() + 180;
    for (std::size_t i = 1; i <= word.size(); i++) {
        // Each letter leaves 20 later than the one before: at a yyy of -50 the first three are at
        // -30, -10 and 0.
        const double at = left + hspace * static_cast<double>(i), up = std::min(0.0, yyy + 20 * static_cast<double>(i));
        const std::string letter = utf8_of(word.substr(i - 1, 1));
        draw::state().colour = colour::black;
        draw::text(at + 4, top + 4 + up, letter, {.xscale = scale, .yscale = scale});
        draw::state().colour = colour::white;
        draw_text_transformed_outline(at, top + up, letter, scale, scale, colour::navy);
    }
}
