#include "board/cells.hpp"

#include "board/board_object.hpp"
#include "board/controller.hpp"
#include "core/numbers.hpp"
#include "rooms/board_swords.hpp"
#include "rooms/puzzle_closets.hpp"
#include "rooms/show.hpp"

draw::Point board::corner() {
    if (world::room() == room_dw_puzzlecloset_3) return {2688, 608};
    return {128, 64};
}

draw::Point board::origin() {
    const Layer* map = world::layer("BOARD_Tiles");
    return map ? draw::Point{map->x, map->y} : draw::Point{};
}

double board::cell_of(double place) { return round_to_multiple(place, cell); }

double board_tilex(double column) { return 128 + board::cell * column; }
double board_tiley(double row) { return 64 + board::cell * row; }

void setxy_board(Ref<> it, std::optional<double> map_x, std::optional<double> map_y) {
    const auto [left, top] = board::origin();
    it->x = map_x.value_or(it->x) + left;
    it->y = map_y.value_or(it->y) + top;
}

bool scr_board_onscreen(const Instance& it) { return it.x >= 128 && it.x < 512 && it.y >= 64 && it.y <= 320; }

void scr_depth_board(Ref<> it) { it->depth = 1000000 - 10 * (it->y + it->height() - draw::sprite_yorigin(it->sprite) * it->yscale); }

void draw_self_board(const Instance& it) {
    if (it.sprite) draw::sprite(it.sprite, it.frame, scr_even(it.x), scr_even(it.y), it.look());
}

void scr_board_gridreset() {
    if (const auto controller = the<obj_board_controller>()) controller->grid_reset = true;
}

bool scr_swordroom() {
    // clang-format off
    static constexpr Room rooms[] = {room_board_sword_intro,      room_board_1_sword,  room_board_1_sword_trees,   room_board_2_sword,
                                     room_board_3_sword,          room_board_dungeon_2, room_board_dungeon_3,       room_board_prereradidirere,
                                     room_board_prereradidirere_repeat, room_reradidirere, room_board_prepostreradidirere, room_board_postreradidirere};
    // clang-format on
    return std::ranges::find(rooms, world::room()) != std::end(rooms);
}

Ref<obj_board_marker> scr_board_marker(double x, double y, Sprite sprite, double frame_speed, double depth, double scale, bool animateonce) {
    const Ref<obj_board_marker> it = make<obj_board_marker>(x, y);
    it->sprite = sprite;
    it->frame_speed = frame_speed;
    if (depth > -1 || depth < -1) it->depth = depth;
    it->xscale = it->yscale = scale;
    it->animateonce = animateonce;
    return it;
}
