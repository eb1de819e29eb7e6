// A target for bombs. It only shakes when a blast hits it.
#include "board/props/bomb.hpp"
#include "overworld/scenery/shakes.hpp"
#include "pictures/board_tools.hpp"

struct obj_board_penaltyshot : Object<obj_board_penaltyshot, obj_board_parent> {
    static constexpr int reacts_for = 10;  // frames; further hits don't count
    int hitbuff = 0;
    FIELDS(hitbuff)

    obj_board_penaltyshot() { sprite = spr_board_target; }
    void step() override {
        scr_depth_board(this);
        if (hitbuff > 0) hitbuff--;
        else if (touching<obj_board_blast>(*this)) hitbuff = reacts_for, scr_shakeobj(this);
    }
    void draw() override {
        const draw::Keep keep;
        draw::state().solid = hitbuff % 4 >= 2;
        draw_self_board(*this);
    }
};
