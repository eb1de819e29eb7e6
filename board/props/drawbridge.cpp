// A drawbridge. It is flat for pieces on foot, and raised for the raft. It is two cells wide; below it is a ford.
#include "board/camera.hpp"
#include "board/layers.hpp"
#include "board/piece.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "pictures/desert_west.hpp"
#include "sounds/carrying.hpp"

namespace {
constexpr double pace = 0.25, raised = 3;
}

struct obj_board_b2drawbridge : Object<obj_board_b2drawbridge, obj_board_parent> {
    obj_board_b2drawbridge() {
        sprite = spr_board_drawbridge;
        depth = layer::board_things;
    }
    void step() override {
        if (active && board_idle()) lets_raft_pass = obj_mainchara_board::party_rides();
        depth = lets_raft_pass ? layer::board_warp + 10 : layer::board_things;  // in front of the raft, behind the black between two screens
        const double wanted = lets_raft_pass ? raised : 0;
        if (same(frame, wanted)) return;
        if (lets_raft_pass) frame = std::min(raised, frame + pace);
        else frame = frame - pace < 1 ? 0 : frame - pace;
        if (same(frame, wanted)) snd_play(snd_put_down, 1, 0.8);
    }
    void draw() override {
        const double left = scr_even(x), top = scr_even(y);
        draw::sprite(sprite, std::floor(frame), left, top, {2, 2});
        if (frame < 1) draw::sprite(sprite, 0, left + board::cell, top, {2, 2});
        else draw::sprite(sprite, std::floor(frame), left + 2 * board::cell, top, {-2, 2});
    }

private:
    bool lets_raft_pass = false;
};
