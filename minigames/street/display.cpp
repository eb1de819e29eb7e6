// What stands below the long street.
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "minigames/street/giant.hpp"
#include "minigames/street/street.hpp"
#include "pictures/arena.hpp"

void obj_zidoduduru_controller::draw_screen() {
    constexpr double top = 348, bar_left = 444, bar_right = 608, bar_top = 366, bar_bottom = 382, street = 1920, map_left = 418, map_width = 200;
    constexpr int patience = 900;
    const Ref<obj_zidoduduru> she = the<obj_zidoduduru>();
    if (!she) return;
    const draw::Keep keep;
    draw::sprite(spr_zidoduduru_ui, 0, 0, top, {2, 2});
    const auto bar = [&](Colour ink, double health) {
        draw::state().colour = ink;
        if (health > 0) draw::rectangle(bar_left, bar_top, bar_left + (bar_right - bar_left) * health / obj_zidoduduru::most_health, bar_bottom);
    };
    bar(colour::grey, obj_zidoduduru::most_health);
    bar(colour::red, she->health_count_prev);
    bar(colour::lime, she->health_count);
    draw::state().colour = colour::white;
    draw::state().align = draw::Align::right;
    scr_loc_set_draw_font("main");
    draw::text(604, 438, fmt::format("{:.0f}", she->zidoduduru_score), {2, 2});
    draw::sprite(spr_zidoduduru_icon, she->deed == obj_zidoduduru::is_hurt ? 1 : 0, map_left + she->x / street * map_width, 416);
    if (!opens) return;
    const bool is_angry = dawdles > patience;
    draw::sprite(is_angry ? spr_zidoduduru_moveit_angry : spr_zidoduduru_moveit, dawdles * 0.066, 540 + 3 * std::sin(dawdles / 3.0), 100);
}
