// A menu to test the short games: call `make<obj_chefs_toggles>()` in any room. The game itself doesn't use it.
#include "core/controls.hpp"
#include "core/held.hpp"
#include "core/keyboard.hpp"
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "fonts.hpp"
#include "minigames/chef/game.hpp"
#include "sounds/menu.hpp"

struct obj_chefs_toggles : Object<obj_chefs_toggles> {
    // rows is the number of rows. microgame and music also index opt, which has no place for
    // start, so only those two may be used there.
    enum Row { microgame, music, start, rows };
    std::array<int, 2> opt{};
    int selection = 0;
    bool selected = false;
    FIELDS(selection, selected)

    void create() override {
        depth = layer::before_texts;
        hold_player(*this);
    }

    void step() override {
        if (selected) return;
        if (const int way = move(down_p(), up_p(), down_h(), up_h(), vfast); way != 0) {
            // Adding rows keeps the remainder from becoming negative: up from row 0 gives (0 - 1 +
            // 3) % 3 = 2.
            selection = (selection + way + rows) % rows;
            snd_play(snd_menu_move);
        }
        const int step = move(right_p(), left_p(), right_h(), left_h(), hfast);
        if (step != 0 && selection != start) {
            int& value = opt[static_cast<std::size_t>(selection)];
            // The value stops at its ends. 6 is the last index of names in draw, and the number
            // goes to scr_chefs_start as it is, so a new short game needs a change in all three
            // places.
            value = std::clamp(value + step, 0, selection == microgame ? 6 : 1);
            snd_play(snd_menu_move);
        }
        constexpr int enter = 13;
        if (button3_p() || tavik_kb_check_pressed(enter) || (button2_p() && selection == start)) {
            selected = true;
            snd_play(snd_menu_select);
            // For these 30 frames step returns at once, so the choice can't change while the row
            // blinks.
            alarm[0] = 30;
        }
    }

    void alarm0() override {
        scr_chefs_start(opt[microgame]);
        if (opt[music] == 1) mus_initloop("minigame_kart.ogg");
        destroy();
    }

    void draw() override {
        constexpr std::string_view names[] = {"NONE", "DODGE FIRE", "DEFEAT GUESTS", "DODGE & FIGHT", "FIRE WHIP", "FIRE WHIP (HARD)", "DODGE FIRE (EASY)"};
        const std::string texts[] = {fmt::format("microgame: {} {}", opt[microgame], names[opt[microgame]]), fmt::format("enable MUSIC: {}", opt[music]),
                                     "[ START ]"};
        const draw::Keep keep;
        draw::state().font = fnt_mainbig;
        draw::state().align = draw::Align::centre;
        blink++;
        for (int i = 0; i < rows; i++) {
            const bool here = i == selection;
            const std::string text = here && i != start ? "<- " + texts[i] + " ->" : texts[i];
            // The chosen row stays in the middle and the list moves: with start chosen, microgame
            // stands 96 pixels higher.
            const double x = camerax() + camerawidth() / 2, y = cameray() + cameraheight() / 2 + 48 * (i - selection);
            draw::state().colour = rgb(48, 81, 130);
            draw::text(x + 2, y + 2, text);
            draw::state().colour = here && selected && blink % 3 == 0 ? colour::white : here ? rgb(97, 211, 227) : rgb(65, 146, 195);
            draw::text(x, y, text);
        }
    }

private:
    int hfast = 0, vfast = 0, blink = 0;  // hfast, vfast: frames for which a direction is held

    static int move(bool forward, bool back, bool forward_held, bool back_held, int& held) {
        constexpr int repeats_after = 10, repeats_every = 3;
        // One counter serves both directions. A new press counts at once; a held key repeats when
        // the counter is 12, 15, 18 and so on, the multiples of 3 from 10 up.
        held = forward_held || back_held ? held + 1 : 0;
        if (forward || back) return forward ? 1 : -1;
        return held < repeats_after || held % repeats_every != 0 ? 0 : forward_held ? 1 : -1;
    }
};
