/*
 * Draws a cactus whose spines shimmer, on top of the pushable block's behaviour. The desert's kind
 * also puts a key at its own place when it is created, and changes what a figure says after the
 * push.
 */
#include "board/props/flirting_cactus.hpp"

#include "board/props/npc.hpp"
#include "board/props/pickup.hpp"
#include "core/numbers.hpp"
#include "pictures/board.hpp"
#include "pictures/desert_west.hpp"

namespace {
constexpr double blushes_within = 48;  // pixels
constexpr Colour spines = rgb(0xcb, 0xc8, 0x3d);
}  // namespace

FlirtingCactus::FlirtingCactus() {
    sprite = spr_board_cactus_flirt;
    lift = 0;
    pushonce = true;
}

void FlirtingCactus::draw() {
    draw::sprite(sprite, 0, scr_even(x), scr_even(y), look());
    // The division by 6 is one of whole numbers, so the glow changes every six frames. At 12 it is
    // sin(2 / 3.0) / 2, about 0.31, and the spines are mixed with white at 0.81. The mix stays
    // between 0.5 and 1.
    const double glow = std::abs(std::sin(spinetimer++ / 6 / 3.0)) / 2;
    draw::sprite(spr_board_cactus_spines, 0, scr_even(x), scr_even(y), {2, 2, 0, merge_colour(spines, colour::white, 0.5 + glow), 1});
}

void obj_board_cactus_flirt::create() {
    Parent::create();
    const Ref<obj_board_pickup> key = make<obj_board_pickup>(x, y);
    key->type = "key";
    key->extflag = "flirt";
}

// After the push, the figure that has told where the key is says something else.
void obj_board_cactus_flirt::step() {
    Parent::step();
    // `pushed` is set in the same test, so the figure's text is changed and marked as unread only
    // once.
    if (pushcount == 0 || std::exchange(pushed, true)) return;
    for (obj_board_npc& it : each<obj_board_npc>())
        if (it.extflag == "1Q") it.extflag = "1Qa", it.read = 0;
}

void obj_board_cactus_flirt::draw() {
    Parent::draw();
    const Ref<obj_mainchara_board> rova = board_piece("rova");
    if (active && rova && std::hypot(rova->x - x, rova->y - y) < blushes_within) draw::sprite(sprite, 1, scr_even(x), scr_even(y), look());
}
