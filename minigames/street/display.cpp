// The display below the long street.
#include "core/colours.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "minigames/street/giant.hpp"
#include "minigames/street/street.hpp"
#include "pictures/arena.hpp"
#include "sounds/board.hpp"

// The loop in draw_hitboxes gets these objects as Instance pointers from the type's member list,
// so this declaration is enough here.
struct obj_zidoduduru_collectible;

// Without her, nothing here is drawn, neither the prompt nor the hitboxes. The order of the bars
// matters: grey spans the full width, red covers it up to health_count_prev, and lime covers red
// up to health_count. The red that still shows is the health she has just lost.
void obj_zidoduduru_controller::draw_screen() {
    constexpr double top = 348, bar_left = 444, bar_right = 608, bar_top = 366, bar_bottom = 382, map_left = 418, map_width = 200;
    const Ref<obj_zidoduduru> she = the<obj_zidoduduru>();
    if (!she) return;
    const draw::Keep keep;
    draw::sprite(spr_zidoduduru_ui, 0, 0, top, {2, 2});
    const auto bar = [&](Colour ink, double health) {
        draw::state().colour = ink;
        // The bar is 164 pixels wide, so half of most_health ends at 444 + 82 = 526. Zero health
        // draws no rectangle.
        if (health > 0) draw::rectangle(bar_left, bar_top, bar_left + (bar_right - bar_left) * health / obj_zidoduduru::most_health, bar_bottom);
    };
    bar(colour::grey, obj_zidoduduru::most_health);
    bar(colour::red, she->health_count_prev);
    bar(colour::lime, she->health_count);
    draw::state().colour = colour::white;
    draw::state().align = draw::Align::right;
    scr_loc_set_draw_font("main");
    draw::text(610, 444, fmt::format("{:.0f}", she->zidoduduru_score), {2, 2});
    // The map shrinks three screens to 200 pixels. In the middle, at 1.5 screens, the icon is at
    // 418 + 100 = 518.
    draw::sprite(spr_zidoduduru_icon, she->action == obj_zidoduduru::is_hurt ? 1 : 0, map_left + she->x / (3 * screen) * map_width, 416);
    if (way_is_free && !same(camerax(), goal())) draw_prompt();
    if (show_hitboxes) draw_hitboxes();
}

void obj_zidoduduru_controller::draw_prompt() {
    constexpr double turning = 0.066;  // pictures per frame
    const bool is_angry = dawdle_time >= patience;
    siner += is_angry ? 4 : 1;
    // The pictures advance only in frames that draw the prompt. From 0, picture exceeds 2 after 31
    // calls, or after 16 when angry, and each time the blip sounds.
    picture += is_angry ? 2 * turning : turning;
    draw::sprite(is_angry ? spr_zidoduduru_moveit_angry : spr_zidoduduru_moveit, picture, 540 + 3 * std::sin(siner / 3), 100);
    if (picture <= 2) return;
    picture = 0;
    snd_play(snd_board_blip);
}

void obj_zidoduduru_controller::draw_hitboxes() const {
    const auto frame = [](const Instance& it, Colour ink, double height) {
        const Box box = it.box();
        const double left = box.left - camerax(), right = box.right - camerax(), top = box.top - cameray(), bottom = box.bottom - cameray();
        draw::state().colour = ink;
        draw::state().alpha = 0.25;
        draw::rectangle(left, top, right, bottom);
        draw::state().alpha = 1;
        // The line rises from the figure's position by its height, which tells a figure in the air
        // from one farther up the street.
        if (height > 0) draw::line(it.x - camerax(), it.y - cameray(), it.x - camerax(), it.y - cameray() - height);
        draw::rectangle(left, top, right, bottom, true);
    };
    for (const obj_zidoduduru_object& it : each<obj_zidoduduru_object>()) frame(it, is<obj_zidoduduru>(it) ? colour::purple : colour::blue, it.height);
    for (const Instance* const it : type_of<obj_zidoduduru_collectible>().members)
        if (!it->gone()) frame(*it, colour::yellow, 0);
    for (const obj_zidoduduru_enemy_hitbox& it : each<obj_zidoduduru_enemy_hitbox>()) frame(it, colour::red, 0);
    for (const obj_zidoduduru_player_hitbox& it : each<obj_zidoduduru_player_hitbox>()) frame(it, colour::red, 0);
}
