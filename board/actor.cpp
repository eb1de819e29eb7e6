// A figure for scenes on a board. It walks as other actors do, but with the board's sprites, and moves with the map.
//
//     put obj_board_actor 3 4 name=duzazi fake_speed=2 fake_direction=270
#include "board/cells.hpp"
#include "core/numbers.hpp"
#include "cutscene/actor.hpp"
#include "gfx/shaders.hpp"
#include "pictures/board_pieces.hpp"

struct obj_board_actor : Object<obj_board_actor, obj_actor> {
    int shaketype = 0;  // 0 all around; 1 to the right, 2 to both sides, 3 to the left; 4 up and down, 5 up, 6 down
    // Two sine waves that it bobs along: radians per frame, pixels, degrees. `visual` 1 moves only its picture, 0 the figure itself.
    double siner_add0 = 0, siner_amplitude0 = 0, siner_direction0 = 0, siner_add1 = 0, siner_amplitude1 = 0, siner_direction1 = 270;
    int siner_visual0 = 1, siner_visual1 = 1;
    FIELDS(shaketype, siner_add0, siner_amplitude0, siner_direction0, siner_visual0, siner_add1, siner_amplitude1, siner_direction1, siner_visual1)

    obj_board_actor() {
        name = "daroz";
        sprite = spr_board_daroz_walk_down;
    }
    void create() override {
        obj_actor::create();
        xscale = yscale = 2;
        map = board::origin();
        if (auto_depth) scr_depth_board(this);
        siner = {Bobbing{0, siner_add0, siner_amplitude0, siner_direction0, false, siner_visual0 == 1},
                 Bobbing{0, siner_add1, siner_amplitude1, siner_direction1, true, siner_visual1 == 1}};
    }
    void begin_step() override {
        if (!std::exchange(is_dressed, true)) dress();
    }
    void step() override {
        go_with_map();
        const bool stood = same(frame_speed, 0);
        obj_actor::step();
        if (auto_walk && walk) animate(stood);
        aim_shake();
    }
    void draw() override {
        if (sprite_palette) pal_swap_set(sprite_palette, current_pal);
        const double at_x = scr_even(x + sinerx + shakex), at_y = scr_even(y + sinery + shakey);
        draw::sprite(sprite, frame, at_x, at_y, {xscale, yscale, angle, sprite_palette ? colour : color_blend, alpha});
        if (sprite_palette) pal_swap_reset();
    }

private:
    void find_depth() override {
        scr_depth_board(this);
        depth += depthbonus;
    }
    void dress() {
        if (name == "rova" || name == "ro") {
            dsprite = spr_board_rova_walk_down, rsprite = spr_board_rova_walk_right, usprite = spr_board_rova_walk_up, lsprite = spr_board_rova_walk_left;
        } else if (name == "duzazi" || name == "du") {
            dsprite = spr_board_duzazi_walk_down, rsprite = spr_board_duzazi_walk_right;
            usprite = spr_board_duzazi_walk_up, lsprite = spr_board_duzazi_walk_left;
        } else {
            dsprite = spr_board_daroz_walk_down, rsprite = spr_board_daroz_walk_right, usprite = spr_board_daroz_walk_up, lsprite = spr_board_daroz_walk_left;
        }
        scr_actor_facing(this, facing);
    }

    void go_with_map() {
        const auto [left, top] = board::origin();
        if (!same(left, map.x) || !same(top, map.y)) {
            x += left - map.x, y += top - map.y;
            forget_motion();
        }
        map = {left, top};
    }

    // Sets the animation's speed in pictures per frame: a twentieth of the pace, at least 0.25. From a pace of 20 on it is 0.5.
    void animate(bool stood) {
        const double pace = std::abs(speed) > 0 ? std::abs(speed) : fake_speed;
        if (pace <= 0) return;
        frame_speed = pace >= 20 ? 0.5 : std::max(0.25, pace / 20);
        if (stood) frame = 1;
    }

    void aim_shake() {
        if (shaketype == 0) return;
        const bool is_aside = shaketype <= 3;
        double& kept = is_aside ? shakex : shakey;
        (is_aside ? shakey : shakex) = 0;
        if (shaketype == 1 || shaketype == 6) kept = std::abs(kept);
        if (shaketype == 3 || shaketype == 5) kept = -std::abs(kept);
    }

    draw::Point map;  // the map's origin in the last step
    bool is_dressed = false;
};
