#include "board/better_sword.hpp"

#include "board/piece.hpp"
#include "core/numbers.hpp"
#include "pictures/board.hpp"

namespace {
constexpr int frames_seen = 50, pulse = 10;
constexpr double sword = 18, rim = 4, plate = 24, gap = 4;  // pixels
constexpr double before_everybody = 850000;
}  // namespace

// Bright are those that he has, dim those that are missing. Its rim pulses together with one around the swords of the display.
struct SwordsNeeded : Object<SwordsNeeded, obj_board_parent> {
    int needed = 1, has = 1;
    int timer = 0;
    FIELDS(needed, has)

    SwordsNeeded() { depth = before_everybody; }
    void step() override {
        if (++timer > frames_seen) destroy();
    }
    void screen_left() override { destroy(); }
    void draw() override {
        const draw::Keep keep;
        draw::state().colour = colour::black;
        draw::rectangle(x, y, x + plate_width(needed) - 1, y + plate - 1);
        draw::state().colour = colour::white;
        pulse_with_needed_swords(x, y, plate_width(needed), plate);
        for (int i = 0; i < needed; i++) draw::sprite(spr_board_ui_sword, i < has ? 0 : 1, x + rim + sword * i, y + rim, {2, 2});
    }
    static double plate_width(int swords) { return 2 * rim + sword * swords - 2; }
};

void pulse_with_needed_swords(double left, double top, double width, double height) {
    const Ref<SwordsNeeded> sign = the<SwordsNeeded>();
    if (!sign || sign->timer / pulse % 2 == 1) return;
    const double right = left + width - 1, bottom = top + height - 1;
    draw::rectangle(left, top, right, top + 1);
    draw::rectangle(left, bottom - 1, right, bottom);
    draw::rectangle(left, top, left + 1, bottom);
    draw::rectangle(right - 1, top, right, bottom);
}

void needs_better_sword(const Instance& struck, int level) {
    const Ref<obj_mainchara_board> rova = board_piece("rova");
    if (!scr_swordroom() || !rova) return;
    destroy_all<SwordsNeeded>();
    const double width = SwordsNeeded::plate_width(level);
    const double above = std::min(struck.y, rova->y) - plate - gap, below = std::max(struck.y, rova->y) + board::cell + gap;
    const double left = std::clamp(struck.x + (board::cell - width) / 2, board_tilex(0), board_tilex(board::columns) - width);
    const Ref<SwordsNeeded> sign = make<SwordsNeeded>(scr_even(left), above < board_tiley(0) ? below : above);
    sign->needed = level;
    sign->has = rova->swordlv;
}

void makes_better_sword(const Instance& struck) {
    if (const Ref<obj_mainchara_board> rova = board_piece("rova")) needs_better_sword(struck, rova->swordlv);
}
