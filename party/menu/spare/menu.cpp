/*
 * Adds control to the simple menu: a call reads the up and down keys, draws the words and returns
 * the new index, which the caller must keep for the next call.
 */
#include "party/menu/spare/menu.hpp"

#include "core/controls.hpp"
#include "core/sounds.hpp"
#include "pictures/menu.hpp"
#include "sounds/menu.hpp"

void draw_item_icon(double x, double y, int icon) { draw::sprite(spr_dmenu_items, icon, x, y, {2, 2, 0, draw::state().colour}); }

int scr_simple_menu(int index, double x, double y, double spacing, const std::vector<std::string>& options, const SimpleMenuLook& look, bool sound) {
    const int step = down_p() - up_p(), last = static_cast<int>(options.size()) - 1;
    if (step != 0) {
        // Stops at both ends. For an empty list `last` is -1, and the inner `max` keeps the bounds
        // in order, so the index becomes 0.
        const int before = std::exchange(index, std::clamp(index + step, 0, std::max(0, last)));
        if (sound && index != before) snd_play(snd_menu_move);
    }
    scr_draw_simple_menu(index, x, y, spacing, options, look);
    return index;
}
