// Pays POINTs, or takes them: two per frame.
#include "board/turns/piece.hpp"
#include "board/turns/space.hpp"
#include "board/turns/turns.hpp"
#include "core/globals.hpp"
#include "core/sound_restart.hpp"
#include "flags/show.hpp"
#include "pictures/board.hpp"
#include "pictures/board_turns.hpp"
#include "sounds/board_turns.hpp"

struct obj_board_pointsAdd_OLD : Object<obj_board_pointsAdd_OLD, obj_boardtile> {
    double reward = 100;
    FIELDS(reward)

    obj_board_pointsAdd_OLD() { sprite = spr_board_space_points; }
    void step() override {
        // Checked in step() because reward is still 100 in the constructor.
        if (reward < 0) sprite = spr_board_tile_losepoints;
        obj_boardtile::step();
    }

protected:
    static constexpr int rests_for = 5, points_a_frame = 2;

    bool has_event() const override { return true; }
    // meet() leaves the phase alone, and the resting loop in happens() sets it to counts instead.
    bool claims_phase() const override { return false; }
    Sequence happens() override {
        for (int timer = 0; timer < rests_for;) {
            if (the<obj_mainchara_board_OLD>()->movingnow == 0) {
                set_turn_phase(obj_gameshow_turns::counts);
                timer++;
            }
            co_await frames(1);
        }
        const bool pays = reward > 0;
        // A reward of 100 takes 50 frames, with a sound in every second one. A reward of 0 skips
        // the loop.
        for (int moved = 0; moved < std::abs(reward);) {
            moved += points_a_frame;
            if (moved % 4 == 0) snd_restart(pays ? snd_turns_gain : snd_turns_loss, 0.7);
            global::flag[flag_points] += pays ? points_a_frame : -points_a_frame;
            // This total grows with gains and isn't lowered by losses.
            if (pays) global::flag[flag_points_earned] += points_a_frame;
            // With 31 POINTs and a loss of 100, the 16th frame would give -1. The count becomes 0,
            // and the rest of the loss is dropped.
            if (global::flag[flag_points] < 0) {  // the party never owes POINTs
                global::flag[flag_points] = 0;
                break;
            }
            co_await frames(1);
        }
    }
};
