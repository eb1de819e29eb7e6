/*
 * Draws each word `spacing` below the one before and gives the marked one its colour. An index
 * outside the list marks nothing.
 */
#include "party/menu/simple_menu.hpp"

#include "text/captions.hpp"

void scr_draw_simple_menu(int index, double x, double y, double spacing, const std::vector<std::string>& options, const SimpleMenuLook& look) {
    for (int i = 0; i < static_cast<int>(options.size()); i++) {
        // Made anew for each word, so the marked colour doesn't reach the words after it.
        const draw::Keep keep;
        const std::string& text = options[static_cast<std::size_t>(i)];
        if (i == index) draw::state().colour = look.marked;
        if (look.outline) draw_text_outline(x, y + spacing * i, text, look.outline_colour);
        else draw::text(x, y + spacing * i, text);
    }
}
