// Starts each of the arena's games without story or battle.
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "fonts.hpp"
#include "minigames/arena/arena.hpp"
#include "overworld/walking/player.hpp"

namespace {

// Shows a list of the arena's games and starts the chosen one by keys, digits or mouse. A row's
// index is also the mode number that goes to the game controller's setup, so the order of the
// entries matters. Each step moves the selection first, then looks for a confirm, a digit and a
// click in that order; the first that starts a game ends the step. Starting a game creates its
// controller and destroys the menu.
constexpr struct {
    std::string_view name, desc;
} entries[] = {
    {"0: Protect the statue", "Normal minigame version where you protect the statue from waves of enemies."},
    {"1: Destroy the statue", "Battle minigame where you have to hit the statue while enemies interfere."},
    {"2: Protect Duzazi", "Battle minigame where you have to protect Duzazi from the enemies."},
    {"3: Vs. the statue", "Battle minigame where the statue comes alive and you have to fight it."},
    {"4: Vs. the statue TURBO", "Battle minigame where the statue comes alive and you have to fight it, but starts faster."},
};
constexpr int all = std::size(entries);
constexpr draw::Point first{40, 40};
constexpr double row_height = 20;

}  // namespace

struct obj_zidoduduru_test_menu : Object<obj_zidoduduru_test_menu> {
    int mode = 0;
    FIELDS(mode)

    void step() override {
        if (const Ref<obj_mainchara> rova = the<obj_mainchara>()) rova->visible = false;
        // The first step does nothing but set the flag, so a key that is still pressed from before
        // the menu opened does not start a game.
        if (!std::exchange(is_ready, true)) return;
        // Adding the number of entries keeps the sum from going below 0: up on row 0 gives (0 - 1
        // + 5) % 5 = 4, the last row.
        mode = (mode + down_p() - up_p() + all) % all;
        constexpr int number_pad = 96;
        if (button1_p() || input::key_pressed(' ')) return start(mode);
        for (int i = 0; i < all; i++)
            if (input::key_pressed('0' + i) || input::key_pressed(number_pad + i)) return start(i);
        click();
    }

    void start(int which) {
        const Ref<obj_zidoduduru_gamecontroller> game = make<obj_zidoduduru_gamecontroller>();
        game->setup(which);
        // Only this mode is started here; for the others the menu stops at setup.
        if (which == game->protect_statue) game->start();
        destroy();
    }

    void draw() override {
        const draw::Keep keep;
        draw::state().font = fnt_main;
        const Box chosen = row(mode);
        draw::state().colour = rgb(128, 0, 0);
        draw::rectangle(chosen.left + 5, chosen.top + 10, chosen.right + 5, chosen.bottom);
        draw::state().colour = colour::white;
        for (int i = 0; i < all; i++) draw::text(first.x, first.y + row_height * i, entries[i].name);
        draw::state().align = draw::Align::centre;
        draw::text(camerawidth() / 2, 200, entries[mode].desc, {.line_height = 20, .wrap = 240});
        const double mx = input::now().mouse_x, my = input::now().mouse_y;
        draw::circle(mx, my, 5, true);
        // Equal corners mark the exact point of the mouse inside the circle.
        draw::rectangle(mx, my, mx, my);
    }

private:
    bool is_ready = false;

    // Sets the font itself because the box is measured from the text, and click calls this outside
    // draw, where another font may be set. Row 2 has its top at 40 - 5 + 2 * 20 = 75.
    static Box row(int i) {
        draw::state().font = fnt_main;
        const double top = first.y - 5 + row_height * i;
        return {first.x, top, first.x + draw::text_width(entries[i].name), top + 10 + 0.75 * draw::text_height(entries[i].name)};
    }
    // A click on the selected row starts its game. A click on another row selects that row.
    void click() {
        if (!input::mouse_pressed(0)) return;
        for (int i = 0; i < all; i++) {
            const Box at = row(i);
            const double mx = input::now().mouse_x, my = input::now().mouse_y;
            // The edges count as inside. Should two boxes overlap, the upper row takes the click,
            // as the search ends at the first hit.
            if (mx < at.left || mx > at.right || my < at.top || my > at.bottom) continue;
            if (i == mode) start(i);
            mode = i;
            return;
        }
    }
};
