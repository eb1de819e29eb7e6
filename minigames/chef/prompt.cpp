/*
 * Draws the button prompt in the lower right corner and fades it in and out. The fade follows con,
 * which others set to comes, and which turns to goes by itself near the end of a game. Keyboard
 * players get one sentence with key names in it, gamepad players get text with button pictures
 * placed into its gaps.
 */
#include "minigames/chef/prompt.hpp"

#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/language.hpp"
#include "flags/minigames.hpp"
#include "minigames/chef/game.hpp"
#include "minigames/results.hpp"
#include "text/glyphs.hpp"

double draw_input(int input, double x, double y) {
    if (pad_mode()) {
        const Sprite button = scr_getbuttonsprite(global::input_g[static_cast<std::size_t>(input)]);
        // The alpha of the drawing state is passed on, so that the picture fades together with the
        // text.
        draw::sprite(button, 0, x, y + 4, {2, 2, 0, colour::white, draw::state().alpha});
        // The width at double size plus a gap of 6: a picture 12 wide gives 30.
        return 2 * draw::sprite_width(button) + 6;
    }
    const std::string name = scr_get_input_name(input);
    draw::text(x, y, name);
    return draw::text_width(name);
}

static void write(double x, double y, const std::string& text) {
    // Four black copies, shifted diagonally by one pixel, make an outline under the white text.
    draw::state().colour = colour::black;
    for (const double dx : {-1.0, 1.0})
        for (const double dy : {-1.0, 1.0}) draw::text(x + dx, y + dy, text);
    draw::state().colour = colour::white;
    draw::text(x, y, text);
}

void obj_chef_controls_ui::draw_screen() {
    constexpr double right = 634, top = 446;
    const Ref<obj_chefs_game> game = the<obj_chefs_game>();
    if (game && (game->gameover || game->timer < 3)) con = goes;
    if (con == comes) alpha = std::min(1.0, alpha + 0.1);
    // Ten steps of 0.1 down from 1 leave a tiny rest above 0, so the test needs the tolerance.
    if (con == goes && (alpha -= 0.1) <= tolerance) return destroy();
    // Comes after the fade, which thus goes on while the game over screen hides the prompt.
    if (exists<obj_gameover_minigame>()) return;
    const draw::Keep keep;
    scr_loc_set_draw_font("mainbig");
    draw::state().align = draw::Align::right;
    draw::state().alpha = alpha;
    // A stack gives more points, but it may burn before it is thrown. After a loss, the player is told the safer way.
    constexpr double line = 26;
    const bool needs_help = game && !game->replayversion && global::flag[flag_chef_losses] > 0;
    if (needs_help) write(right, top - line, stringsetloc("Throw dishes one by one!", "chef_controls_again"));
    if (!pad_mode()) {
        const std::string names[] = {scr_get_input_name(button::confirm), scr_get_input_name(button::cancel)};
        return write(right, top, substringargs(stringsetloc("Throw ~1    Jump ~2", "chef_controls"), {names[0], names[1]}));
    }
    // The spaces in the second text make room for the jump button. A translation has to keep them,
    // and has to end with the same words as the first text.
    const std::string jump = stringsetloc(": Jump", "chef_controls_jump"), both = stringsetloc(": Throw       : Jump", "chef_controls_pad");
    write(right, top, both);
    constexpr double button_width = 34;
    // The text is aligned to the right, so its left end is found from its width: 200 wide, it
    // starts at 434 and the button at 400.
    draw_input(button::confirm, right - draw::text_width(both) - button_width, top);
    draw_input(button::cancel, right - draw::text_width(jump) - button_width, top);
}
