#include "scenes/consoles/block.hpp"

#include "core/numbers.hpp"
#include "pictures/consoles.hpp"
#include "pictures/tv_world.hpp"

// After the last night the spikes are open, whether the puzzle was solved or not.
void obj_block_room::create() {
    if (!consoles_are_dead() || global::flag[flag_block] == open) return;
    if (global::flag[flag_block] == plates) global::flag[flag_block_x] = home.x, global::flag[flag_block_y] = home.y;
    global::flag[flag_block] = open;
}

Ref<obj_pushableblock_board> obj_block_room::put_block(double x, double y) {
    const Ref<obj_pushableblock_board> it = make<obj_pushableblock_board>(x, y);
    it->sprite = spr_board_crate;
    it->throwdist = 3;
    it->redirected = true;  // so that it never lands on the border between the rooms
    return it;
}

void obj_block_room::remember_block(double dx, double dy) {
    if (!block || !block->visible || block->con != obj_pushableblock_board::idle || global::interact != 0) return;
    global::flag[flag_block_x] = block->x - dx;
    global::flag[flag_block_y] = block->y - dy;
}

// One of three small pictures at the top of the television's screen, which light up one after the other.
void obj_block_room::draw_hint(int picture, double x, double y, int ahead) {
    constexpr Colour dark = rgb(212, 132, 64), bright = rgb(228, 193, 76);
    const double lit = std::clamp(std::sin(-(hinted + ahead) / 18.0), 0.0, 1.0);
    draw::sprite(spr_dw_b3bs_mysterypuzzlehint, picture, x, y, {2, 2, 0, merge_colour(dark, bright, round_to_multiple(lit, 0.5)), 1});
}
