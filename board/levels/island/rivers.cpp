// Remarks on the island's rivers, and rocks that can't be lifted.
#include "board/game_room.hpp"
#include "board/levels/island/island.hpp"
#include "board/levels/quiet.hpp"
#include "board/levels/remarks.hpp"
#include "core/globals.hpp"
#include "engine/chance.hpp"
#include "pictures/heroes.hpp"

// Adds remarks to three quiet screens by the water. Each shown() lets QuietScreen do its part
// first, then checks who is there and what Rova has, and speaks once, guarded by a bool. The first
// screen also counts how long Rova stands at the blocks and starts one of two talks in story,
// depending on the camera.
struct obj_board_photoblock;
struct obj_board_playercamera;

struct obj_b2raftintro : Object<obj_b2raftintro, QuietScreen> {
    obj_b2raftintro() {
        frames_until_stroll = 1;
        dozes = true;
    }
    void entered() override {
        if (rova->camera) break_off_talk();  // about the blocks, which are no riddle any more
    }
    void shown() override {
        Parent::shown();
        constexpr int ponder_frames = 150;
        // Counts frames in a row: stepping off the trigger, using the camera or losing the blocks
        // puts it back to 0, so 149 frames and a step aside count for nothing.
        at_blocks = exists<obj_board_photoblock>() && is_on_trigger(rova, "b2cantlift") && !exists<obj_board_playercamera>() ? at_blocks + 1 : 0;
        if (at_blocks > 0 && !std::exchange(was_told, true)) {
            // Daroz walks over with or without the camera. Only the talk below depends on it.
            scr_pathfind_to_point("daroz", 9, rova->y > board_tiley(3) + board::cell / 2.0 ? 3 : 4, facing::left);  // where Rova doesn't stand
            if (!rova->camera) story = fail_to_lift();
        }
        // Compared for equality, so the camera must be there at frame 150 itself. Otherwise Rova
        // has to step away and wait again.
        if (rova->camera && at_blocks == ponder_frames && !std::exchange(was_advised, true)) story = read_the_sign();
    }

protected:
    // The left edge is tested before the bottom, so in the lower left corner {3, 1} wins.
    Spot spot() const override {
        if (daroz->x < board_tilex(1)) return {3, 1};
        if (daroz->y > board_tiley(6)) return {2, 6, facing::up};
        return {9, static_cast<double>(chance::whole(3, 5))};
    }

private:
    Sequence fail_to_lift() {
        std::vector<Remark> remarks = {
            {10, "daroz", {"Hey dumbass, game's broke. I can't lift this rock.", "b2river_rock"}, 60, spr_daroz_walk_right_dw_unhappy}};
        if (darudhere()) remarks.push_back({70, "darud", {"Perhaps you need a secret tool...", "b2river_tool"}, 60});
        // Follows the host's line, which runs from 70 to 130. Without him Duzazi moves up to 70,
        // right after Daroz's 10 + 60.
        remarks.push_back({darudhere() ? 130 : 70, "duzazi", {"There was a lens like that over the first door!", "b2river_lens"}, 120});
        return couch(std::move(remarks));
    }
    static Sequence read_the_sign() {
        co_await said("duzazi", {"A lens, crossed out... They can't stand photos!", "b2river_no_photos"}, 90);
        remark("daroz", {"So take one.", "b2river_take_one"}, 80);
    }
    bool was_told = false, was_advised = false;
    int at_blocks = 0;  // frames
};

struct obj_b2riversouth : Object<obj_b2riversouth, QuietScreen> {
    obj_b2riversouth() { dozes = true; }
    void shown() override {
        Parent::shown();
        // boattalk is tested last, so a visit on foot or without the host doesn't use up the
        // remark.
        if (!rova->boat || !darudhere() || std::exchange(boattalk, true)) return;
        remark("darud", {"RAFT forth! UNKNOWN MYSTERIES await you!", "b2river_forth"}, 90);
    }

protected:
    Spot spot() const override { return daroz->x > board_tilex(6) ? Spot{7, 6} : Spot{4, 6}; }

private:
    bool boattalk = false;
};

struct obj_b2sadislandprev : Object<obj_b2sadislandprev, QuietScreen> {
    obj_b2sadislandprev() {
        frames_until_stroll = 10;
        dozes = true;
    }
    void shown() override {
        Parent::shown();
        // Only said while the host is away, and only once the ice has been cut.
        if (!rova->boat || darudhere() || !ice_was_cut() || std::exchange(duzaziquestion, true)) return;
        pose(*this, "daroz", spr_daroz_walk_right_dw, 120);
        remark("daroz", {"Heh, I think I know where we're going.", "b2river_going"}, 120);
    }

protected:
    Spot spot() const override { return {static_cast<double>(chance::whole(4, 6)), 4}; }

private:
    bool duzaziquestion = false;
};
