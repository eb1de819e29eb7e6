/*
 * Keeps a vertical list of choices in two halves: one moves the caller's index on input and plays
 * the sounds, the other draws the rows around x with the heart left of the chosen text. The caller
 * owns the index and passes it to both.
 */
#include "save/heart_menu.hpp"

#include "core/controls.hpp"
#include "core/language.hpp"
#include "core/sounds.hpp"
#include "engine/engine.hpp"
#include "pictures/effects.hpp"
#include "save/neon.hpp"
#include "sounds/menu.hpp"

void move_heart(int& at, int count, double pitch_up) {
    if (count <= 1 || up_p() == down_p()) return;
    // Going up adds count - 1, so the remainder never turns negative: with 3 choices, 0 becomes (0
    // + 2) % 3 = 2.
    at = (at + (down_p() ? 1 : count - 1)) % count;
    snd_play(snd_menu_move, 1, down_p() ? 1 : pitch_up);
}

bool choose(int& at, int count, double pitch_up) {
    move_heart(at, count, pitch_up);
    if (!button1_p()) return false;
    snd_play(snd_menu_select);
    return true;
}

void draw_choices(const std::vector<std::string>& texts, int at, double x, double y) {
    const draw::Keep keep;
    scr_loc_set_draw_font("mainbig");
    draw::state().align = draw::Align::centre;
    for (std::size_t i = 0; i < texts.size(); i++) {
        const bool chosen = static_cast<int>(i) == at;
        draw::state().colour = chosen ? neon::chosen : neon::text;
        draw::text(x, y, texts[i]);
        if (chosen) draw::sprite(spr_heart_centered, 0, x - draw::text_width(texts[i]) / 2 - 24, y + 15);
        y += choice_height;
    }
}
