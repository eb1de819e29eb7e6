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
    bool doopen = false, doclose = false;
    FIELDS(doopen, doclose)

    obj_board_b2drawbridge() {
        sprite = spr_board_drawbridge;
        depth = layer::board_things;
    }
    void step() override {
        if (!active) visitinit = false;
        else if (board_idle() && (!std::exchange(visitinit, true) || party_has_landed())) look_for_raft();
        if (doopen) frame = std::min(raised, frame + pace);
        if (doclose) frame = frame - pace < 1 ? 0 : frame - pace;
        const bool is_done = (doopen && frame >= raised) || (doclose && frame <= 0);
        if (!is_done) return;
        snd_play(snd_put_down, 1, 0.8);
        doopen = doclose = false;
    }
    void draw() override {
        const double left = scr_even(x), top = scr_even(y);
        draw::sprite(sprite, std::floor(frame), left, top, {2, 2});
        if (frame < 1) draw::sprite(sprite, 0, left + board::cell, top, {2, 2});
        else draw::sprite(sprite, std::floor(frame), left + 2 * board::cell, top, {-2, 2});
    }

private:
    bool party_has_landed() const { return frame >= raised && !obj_mainchara_board::party_rides(); }
    void look_for_raft() {
        const bool party_rides = obj_mainchara_board::party_rides();
        depth = party_rides ? layer::board_front : layer::board_things;
        doopen = party_rides && frame < 1;
        doclose = !party_rides && frame >= 1;
    }
    bool visitinit = false;
};
