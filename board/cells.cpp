/*
 * Converts between cells, places on the map and places in the room, and holds small helpers for
 * instances on a board. The map's current place is read from the `BOARD_Tiles` layer, so the
 * conversions follow every move of that layer without keeping a state of their own.
 */
#include "board/cells.hpp"

#include "board/board_object.hpp"
#include "board/controller.hpp"
#include "board/layers.hpp"
#include "core/numbers.hpp"
#include "engine/fact.hpp"

static constexpr double studio_left = 128, studio_top = 64;  // upper left corner of the television's glass, in the view

static const Fact<double> corner_x{"corner_x", studio_left}, corner_y{"corner_y", studio_top}, number_of_board{"board"}, swords{"swords"};

draw::Point board::corner() { return {corner_x.here(), corner_y.here()}; }

int board::number() { return static_cast<int>(number_of_board.here()); }

draw::Point board::origin() {
    const Layer* map = world::layer("BOARD_Tiles");
    // Without such a layer, places on the map and in the room are the same.
    return map ? draw::Point{map->x, map->y} : draw::Point{};
}

double board::round_to_cell(double place) { return round_to_multiple(place, cell); }

draw::Point board::ahead(int facing, double far) {
    // Indexed by facing, which has to be 0 to 3: down, right, up, left. Facing 2 with 16 pixels
    // gives 0, -16.
    constexpr draw::Point ways[] = {{0, 1}, {1, 0}, {0, -1}, {-1, 0}};
    return {far * ways[facing].x, far * ways[facing].y};
}

// Counts from the studio's television, even if the room sets another `corner_x`. Column 5.5 gives
// 128 + 176 = 304.
double board_tilex(double column) { return studio_left + board::cell * column; }
double board_tiley(double row) { return studio_top + board::cell * row; }

void setxy_board(Ref<> it, std::optional<double> map_x, std::optional<double> map_y) {
    const auto [left, top] = board::origin();
    // Adds the origin to the current x if no value is given, so a second such call would add it
    // twice.
    it->x = map_x.value_or(it->x) + left;
    it->y = map_y.value_or(it->y) + top;
}

bool scr_board_onscreen(const Instance& it) {
    return it.x >= studio_left && it.x < studio_left + board::width && it.y >= studio_top && it.y <= studio_top + board::height;
}

void scr_depth_board(Ref<> it) { it->depth = layer::standing_on_board(it->y + it->height() - draw::sprite_yorigin(it->sprite) * it->yscale); }

void draw_self_board(const Instance& it) {
    if (it.sprite) draw::sprite(it.sprite, it.frame, scr_even(it.x), scr_even(it.y), it.look());
}

void scr_board_gridreset() {
    if (const auto controller = the<obj_board_controller>()) controller->grid_reset = true;
}

bool scr_swordroom() { return swords.here() > 0; }

Ref<obj_board_marker> scr_board_marker(double x, double y, Sprite sprite, double frame_speed, double depth, double scale, bool animateonce) {
    const Ref<obj_board_marker> it = make<obj_board_marker>(x, y);
    it->sprite = sprite;
    it->frame_speed = frame_speed;
    // -1 leaves the depth that the marker has from its creation.
    if (depth > -1 || depth < -1) it->depth = depth;
    it->xscale = it->yscale = scale;
    it->animateonce = animateonce;
    return it;
}
