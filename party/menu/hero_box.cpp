#include "party/menu/hero_box.hpp"

#include "core/globals.hpp"
#include "engine/engine.hpp"
#include "party/menu/drawing.hpp"
#include "party/party.hpp"
#include "pictures/effects.hpp"
#include "pictures/props.hpp"

namespace hero_box {

constexpr double frame = 7;  // lines end where it begins
constexpr double thickness = 5, caption_height = 20;
constexpr double caption_widths[] = {50, 92, 68, 82, 58, 68, 36};
constexpr double name_y = 102, portraits_x = 84, portraits_y = 134, portrait_distance = 62, heart_y = 194;
constexpr double others_alpha = 0.4;
constexpr double arrows_blink = 20;  // frames

void draw_caption(Caption caption, double x) {
    const double scale = caption == tp_cost ? 1 : 2, y = middle_y + thickness / 2 - caption_height / 4 * scale;
    menu::fill(x - 6, middle_y, x + caption_widths[caption] + 6, middle_y + thickness, colour::black);
    menu::caption(caption, x, y, scale);
}

void draw(int member, bool choosing) {
    menu::box(left, top, right, bottom);
    menu::fill(left + frame, middle_y, right - frame, middle_y + thickness, colour::white);
    menu::fill(middle_x, middle_y, middle_x + thickness, bottom - frame, colour::white);

    const auto character = static_cast<std::size_t>(global::party[static_cast<std::size_t>(member)]);
    menu::write(left + 16, name_y, global::charname[character]);
    for (int slot = 0; slot < 3; slot++) {
        const double x = portraits_x + portrait_distance * slot;
        menu::picture(spr_equipchar_ch2, global::party[static_cast<std::size_t>(slot)], x, portraits_y, 2, colour::white, slot == member ? 1 : others_alpha);
        if (choosing && slot == member) menu::picture(spr_heart_harrows, std::floor(global::time / arrows_blink), x + 6, heart_y, 1);
    }
}

}  // namespace hero_box
