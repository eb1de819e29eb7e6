#include "party/menu/simple_menu.hpp"

#include "core/controls.hpp"
#include "core/sounds.hpp"
#include "sounds/menu.hpp"
#include "text/captions.hpp"

int scr_simple_menu(int index, double x, double y, double spacing, const std::vector<std::string>& options, const SimpleMenuLook& look, bool sound) {
    const int step = down_p() - up_p(), last = static_cast<int>(options.size()) - 1;
    if (step != 0) {
        const int before = std::exchange(index, std::clamp(index + step, 0, std::max(0, last)));
        if (sound && index != before) snd_play(snd_menu_move);
    }
    scr_draw_simple_menu(index, x, y, spacing, options, look);
    return index;
}

void scr_draw_simple_menu(int index, double x, double y, double spacing, const std::vector<std::string>& options, const SimpleMenuLook& look) {
    for (int i = 0; i < static_cast<int>(options.size()); i++) {
        const draw::Keep keep;
        const std::string& text = options[static_cast<std::size_t>(i)];
        if (i == index) draw::state().colour = look.marked;
        if (look.outline) draw_text_outline(x, y + spacing * i, text, look.outline_colour);
        else draw::text(x, y + spacing * i, text);
    }
}
