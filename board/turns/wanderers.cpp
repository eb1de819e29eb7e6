// Friends that wander about at random. Those of the first type swing a sword whenever the player does, those of the second only fill a board.
#include "board/layers.hpp"
#include "board/turns/stride.hpp"
#include "board/turns/turns.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "pictures/board_pieces.hpp"

namespace {
constexpr int frames_a_direction = 8;
constexpr int chance_to_stand = 5;  // of nine random numbers; the others are a direction each
}  // namespace

struct obj_caterpillar_board : Object<obj_caterpillar_board, obj_board_parent>, BoardPresses, BoardSword {
    std::string name = "daroz";  // or "duzazi"
    double wspeed = 4;
    bool canfreemove = true;
    int aitimer = chance::whole(0, 64);
    FIELDS(name, wspeed, canfreemove, aitimer, sword)

    obj_caterpillar_board() {
        sword = true;
        swordlv = 0;
        depth = layer::board_party;
        mask = spr_board_rova_walk_down;
    }
    void step() override {
        set_turn_phase(obj_gameshow_turns::on_foot);
        wander();
    }

protected:
    void wander() {
        const double from_x = x, from_y = y;
        const bool pressed_before = any_direction();
        if (++aitimer % frames_a_direction == 0) {
            clear_presses();
            const int whim = chance::whole(1, 9) - chance_to_stand;
            press_l = whim == 1, press_r = whim == 2, press_d = whim == 3, press_u = whim == 4;
        }
        const bool is_free = global::interact == 0 && canfreemove;
        if (is_free) walk_on_board(*this, *this, pressed_before, wspeed);
        frame = stride.picture(std::abs(x - from_x) > 0 || std::abs(y - from_y) > 0);
        sprite = walk_sprite();
        swing_on_foot(*this, *this, canfreemove, button2_p() && sword && is_free);
    }

private:
    Sprite walk_sprite() const {
        static const Sprite daroz[] = {spr_board_daroz_walk_down, spr_board_daroz_walk_right, spr_board_daroz_walk_up, spr_board_daroz_walk_left},
                            duzazi[] = {spr_board_duzazi_walk_down, spr_board_duzazi_walk_right, spr_board_duzazi_walk_up, spr_board_duzazi_walk_left};
        return name == "daroz" ? daroz[facing] : name == "duzazi" ? duzazi[facing] : sprite;
    }
    Stride stride;
};

// Only moves while its screen is shown, and doesn't change the turn's phase.
struct obj_caterpillar_board_stresstest : Object<obj_caterpillar_board_stresstest, obj_caterpillar_board> {
    obj_caterpillar_board_stresstest() {
        name = chance::one_of({"daroz", "duzazi"});
        sword = false;
    }
    void step() override {
        if (!active) return;
        scr_depth_board(this);
        wander();
    }
};
