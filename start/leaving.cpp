// Holding Escape for a second quits the game, except while a console is played. A short press only goes back. Running with Escape held doesn't
// quit the game.
#include <algorithm>

#include "board/console.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/keyboard.hpp"
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/storage.hpp"
#include "pictures/lettering.hpp"

struct obj_leaving : Object<obj_leaving> {
    int held_for = 0;  // frames
    bool has_left = false;
    FIELDS(held_for, has_left)

    obj_leaving() {
        persistent = true;
        depth = layer::last_curtain - 2;
    }
    void step() override {
        held_for = tavik_kb_check(escape) && !does_anything_else() && !plays_on_console() ? held_for + 1 : 0;
        if (held_for < a_second || ossafe_savedata_busy() || has_left) return;
        has_left = true;
        ossafe_game_end();
    }
    void draw_screen() override {
        constexpr int long_press = 8;  // frames; a press that only goes back is shorter
        if (held_for < long_press) return;
        const int dots = std::min(3, 4 * (held_for - long_press) / (a_second - long_press));
        draw::sprite(scr_loc_get_sprite("spr_quitmessage"), dots, 8, 8, {.xscale = 2, .yscale = 2, .alpha = std::min(1.0, (held_for - long_press + 1) / 6.0)});
    }

private:
    static constexpr int escape = 27, a_second = 30;

    static bool does_anything_else() {
        for (std::size_t i = 0; i < button::count; i++)
            if (i != button::cancel && global::input_held[i]) return true;
        return false;
    }
    // While a console is played, its "Hold: Quit" means leaving the console.
    static bool plays_on_console() {
        const Ref<obj_b3bs_console> console = the<obj_b3bs_console>();
        return console && console->con == obj_b3bs_console::plays;
    }
};
