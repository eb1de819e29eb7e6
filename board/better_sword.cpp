/*
 * Shows a small plate near something that was struck, with swords, a snowflake or a crossed-out
 * sword on it. The show functions clear earlier plates away before they make a new one, so that
 * plates don't pile up. Plate holds the timer, the blinking and the rim, and the derived types
 * draw their sign over it. place_over() finds the position once, except for SignOfIce, which asks
 * again in each end_step().
 */
#include "board/better_sword.hpp"

#include "board/layers.hpp"
#include "board/piece.hpp"
#include "core/numbers.hpp"
#include "pictures/board.hpp"
#include "pictures/board_night.hpp"

namespace {

constexpr int frames_seen = 50, pulse = 10;
constexpr double sword = 18, rim = 4, plate = 24, gap = 4, flake = 24;  // pixels

void draw_rim(double left, double top, double width, double height) {
    // Rectangles include their far corner, hence the - 1: left 100 and width 24 end at 123. Each
    // side is two pixels thick.
    const double right = left + width - 1, bottom = top + height - 1;
    draw::rectangle(left, top, right, top + 1);
    draw::rectangle(left, bottom - 1, right, bottom);
    draw::rectangle(left, top, left + 1, bottom);
    draw::rectangle(right - 1, top, right, bottom);
}

// A plate over the struck thing, with a blinking rim.
struct Plate : Object<Plate, obj_board_parent> {
    double width = plate, height = plate;
    int timer = 0;

    Plate() { depth = layer::board_markers; }
    void step() override {
        if (++timer > frames_seen) destroy();
    }
    void screen_left() override { destroy(); }
    void draw() override {
        const draw::Keep keep;
        draw::state().colour = colour::black;
        draw::rectangle(x, y, x + width - 1, y + height - 1);
        draw::state().colour = colour::white;
        if (is_lit()) draw_rim(x, y, width, height);
    }
    // Whole-number division: timer 7 gives 0 and is lit, 13 gives 1 and is dark, 25 gives 2 and is
    // lit again.
    bool is_lit() const { return timer / pulse % 2 == 0; }
};

void place_over(Plate& it, const Instance& struck, const Instance& rova) {
    // Measured from the higher or the lower of the two figures, so that the plate covers neither.
    // With the struck thing at 200, Rova at 232 and a height of 24, `above` is 200 - 24 - 4 = 172.
    // `below` serves when that would leave the board's top.
    const double above = std::min(struck.y, rova.y) - it.height - gap, below = std::max(struck.y, rova.y) + board::cell + gap;
    // Centred on the struck thing but kept on the board. The plate mustn't be wider than the
    // board, or the clamp's limits would cross.
    const double left = std::clamp(struck.x + (board::cell - it.width) / 2, board_tilex(0), board_tilex(board::columns) - it.width);
    it.x = scr_even(left), it.y = above < board_tiley(0) ? below : above;
}

}  // namespace

// Swords that Rova has are bright, missing ones are dim. The rim around the display's swords blinks together with this one.
struct SwordsNeeded : Object<SwordsNeeded, Plate> {
    int needed = 1, has = 1;
    FIELDS(needed, has)

    void draw() override {
        Parent::draw();
        // With 3 needed and 1 owned, the first sword uses picture 0 and the other two picture 1.
        for (int i = 0; i < needed; i++) draw::sprite(spr_board_ui_sword, i < has ? 0 : 1, x + rim + sword * i, y + rim, {2, 2});
    }
};

// Follows the struck enemy, and is destroyed with it.
struct SignOfIce : Object<SignOfIce, Plate> {
    Ref<> struck;

    SignOfIce() { width = height = 2 * rim + flake; }
    // Runs after the steps, so the plate follows the movement of the same frame. It also goes when
    // Rova's piece is gone.
    void end_step() override {
        const Ref<obj_mainchara_board> rova = board_piece("rova");
        if (struck && rova) place_over(*this, *struck, *rova);
        else destroy();
    }
    void draw() override {
        Parent::draw();
        draw::sprite(spr_board_snowflake, 0, x + width / 2, y + height / 2, {2, 2});
    }
};

struct NoSwordHelps : Object<NoSwordHelps, Plate> {
    void draw() override {
        Parent::draw();
        draw::sprite(spr_board_no_sword, 0, x + rim, y + rim, {2, 2});
    }
};

void draw_rim_with_sword_plate(double left, double top, double width, double height) {
    const Ref<SwordsNeeded> sign = the<SwordsNeeded>();
    if (sign && sign->is_lit()) draw_rim(left, top, width, height);
}

void show_needed_swords(const Instance& struck, int level) {
    const Ref<obj_mainchara_board> rova = board_piece("rova");
    if (!scr_swordroom() || !rova) return;
    destroy_all<Plate>();
    const Ref<SwordsNeeded> sign = make<SwordsNeeded>();
    sign->needed = level;
    sign->has = rova->swordlv;
    // Has to be set before place_over(), which centres by the width. Level 1 gives 8 + 18 - 2 =
    // 24, the usual plate, and level 3 gives 60.
    sign->width = 2 * rim + sword * level - 2;
    place_over(*sign, struck, *rova);
}

void show_current_swords(const Instance& struck) {
    if (const Ref<obj_mainchara_board> rova = board_piece("rova")) show_needed_swords(struck, rova->swordlv);
}

void show_no_sword_helps(const Instance& struck) {
    const Ref<obj_mainchara_board> rova = board_piece("rova");
    if (!rova) return;
    destroy_all<Plate>();
    place_over(*make<NoSwordHelps>(), struck, *rova);
}

void show_sign_of_ice(const Instance& struck) {
    destroy_all<Plate>();
    // Needs no place_over() here, since its end_step() does that.
    make<SignOfIce>()->struck = struck;
}
