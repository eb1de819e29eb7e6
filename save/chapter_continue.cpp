// After the credits: on to the next chapter, or some more of this one.
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/platform.hpp"
#include "core/sounds.hpp"
#include "core/storage.hpp"
#include "core/view.hpp"
#include "pictures/effects.hpp"
#include "save/loading_screen.hpp"
#include "sounds/answers.hpp"
#include "sounds/menu.hpp"
#include "text/messages.hpp"

namespace {
// Longer than both movements of the opening: the text is opaque after 20 frames and in place after
// 14, so the choice stands still before the first key counts.
constexpr int opening = 40;  // frames without input
constexpr double text_x = 220, text_y = 180, row_height = 40;
constexpr double heart_x = 200, heart_y = 195;
constexpr int answer_time = 30;
}  // namespace

// Runs in stages: step() counts the opening, then takes the choice, then fades the text while
// alarm[0] runs; alarm0() acts on the choice. A failed switch leads back to the second stage,
// since init stays at its end and only confirmed_selection is taken back.
struct obj_chapter_continue : Object<obj_chapter_continue> {
    int init = 0;
    int choice_index = 0;
    bool confirmed_selection = false;
    double text_alpha = 0, ypos_offset = 40;
    FIELDS(init, choice_index, confirmed_selection, text_alpha, ypos_offset, wrong)

    void create() override {
        const double chapter = global::chapter;
        choice_text = {stringsetsubloc("Continue to Chapter ~1", "continue_next", chapter + 1),
                       stringsetsubloc("Keep Playing Chapter ~1", "continue_here", chapter)};
        // The mark begins on the chapter that can be played at once. Continuing can still be
        // chosen when the next one isn't installed; switch_to() then deals with the failure.
        choice_index = is_installed(static_cast<int>(chapter) + 1) ? 0 : 1;
        snd_free_all();
    }

    void step() override {
        if (init < opening) {
            init++;
            text_alpha = std::min(1.0, text_alpha + 0.05);
            ypos_offset = std::max(0.0, ypos_offset - 3);
            return;
        }
        if (confirmed_selection) {
            // Goes on falling below 0 until the alarm, so draw() has to clamp it.
            text_alpha -= 0.5;
            return;
        }
        // With two rows, up and down both lead to the other one. Pressing both at once does
        // nothing.
        if (up_p() != down_p()) {
            choice_index = 1 - choice_index;
            snd_play(snd_menu_move);
        }
        if (button1_p()) {
            snd_play(snd_menu_select);
            confirmed_selection = true;
            // Until then confirmed_selection keeps step() from reading keys, so the choice can't
            // change or be confirmed twice.
            alarm[0] = answer_time;
        }
    }

    void alarm0() override {
        const int next = static_cast<int>(global::chapter) + 1;
        if (choice_index == 1) return game_restart_true();
        if (!global::is_console) return switch_to(next);
        const Ref<obj_screen_loading> screen = make<obj_screen_loading>();
        screen->depth = layer::cards;
        // The function given here keeps a bare pointer to this object, so the object has to live
        // until the loading screen calls it. The screen is removed before the switch, or it would
        // cover the message of a failed one.
        screen->show_loading_screen(next, [this, screen](int chapter) {
            screen->destroy();
            switch_to(chapter);
        });
    }

    void draw() override {
        const draw::Keep keep;
        scr_loc_set_draw_font("mainbig");
        draw::state().alpha = clamp01(text_alpha);
        for (std::size_t i = 0; i < choice_text.size(); i++) {
            draw::state().colour = static_cast<int>(i) == choice_index ? colour::yellow : colour::white;
            draw::text(camerax() + text_x, cameray() + text_y + static_cast<double>(i) * row_height + ypos_offset, choice_text[i]);
        }
        // Moves with the rows: at rest it stands at y 195 for the first and 235 for the second, 15
        // below the top of the text.
        draw::sprite(spr_heart_centered, 0, camerax() + heart_x, cameray() + heart_y + choice_index * row_height + ypos_offset, {.alpha = clamp01(text_alpha)});
        if (wrong.empty()) return;
        draw::state().colour = colour::grey;
        // Leaves the row under the choices empty, at y 300, and wraps because the message may be
        // long.
        draw::text(camerax() + text_x, cameray() + text_y + 3 * row_height, wrong, {.wrap = 400});
    }

private:
    // Starts the other chapter's program, which ends this one. If that fails, the player chooses again.
    void switch_to(int chapter) {
        // An empty text means that the switch worked. Otherwise the text stays on the screen until
        // the next try replaces it.
        wrong = scr_chapterswitch(chapter);
        if (wrong.empty()) return;
        snd_play(snd_refuse);
        confirmed_selection = false;
        // The fade has taken this far below 0 by now; without the reset, choices and message would
        // stay invisible.
        text_alpha = 1;
    }

    std::array<std::string, 2> choice_text;
    std::string wrong;
};
