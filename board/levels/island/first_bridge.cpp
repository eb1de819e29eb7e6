// The first bridge, which Daroz builds by herself.
#include "board/effects.hpp"
#include "board/levels/island/island.hpp"
#include "board/levels/walks.hpp"
#include "board/points.hpp"
#include "board/props/bridge_puzzle.hpp"
#include "board/props/raft.hpp"
#include "board/props/tree_gate.hpp"
#include "board/props/water_tile.hpp"
#include "core/globals.hpp"
#include "flags/show.hpp"
#include "pictures/heroes.hpp"

namespace {

constexpr int bridge = 21, gives_up_after = 60;  // frames
constexpr std::string_view lays_both = "still 6 press 1 still 35 down 11 left 18 still 2 press 1 still 15 right 16 up 11 still 1 right 13 still 16 press 4";
constexpr std::string_view crosses = "still 2 right 40 down 1 left 1 down 1";

}  // namespace

// The building runs as the story, while the talks run in a sequence of their own, so neither has
// to wait for the other.
struct obj_b2bridgeintro : Object<obj_b2bridgeintro, obj_board_event> {
    void entered() override {
        puzzle = bridge_puzzle(bridge);
        // Drops a talk that was left unfinished on the last visit.
        remarks = {};
        // The flag is tested last, so the warning is used up only on a raft and with the host
        // there. Later visits by raft fall through to the next branch and do nothing.
        if (rova->boat && darudhere() && !std::exchange(was_warned, true)) remarks = nothing_here();
        else if (rova->boat) return;
        else if (!puzzle->solved) story = daroz_builds();
    }

    void shown() override {
        remarks.step();
        if (!seen && !rova->boat && is_piece_on_trigger("b2bridgeintro_convstart")) {
            seen = true;
            remarks = couch({{5, "duzazi", {"That looks like a puzzle! Shall we think together?", "bridge1_puzzle"}, 80},
                             {80, "daroz", {"Sit back. I got this.", "bridge1_got_this"}, 80}});
        }
        // Happens once per visit, in the first frame, and only if Daroz isn't still busy with the
        // bridge.
        if (puzzle->solved && story.over() && timer == 1) wander();
        // The timer has to be exactly 15. If the other conditions don't hold in that frame, the
        // talk waits for another visit.
        if (squabble_is_over() && puzzle->solved && rova->x > 320 && timer == 15 && !std::exchange(was_smelt, true))
            remarks = couch({{0, "daroz", {"Huh. Smells like nothing here.", "bridge1_nothing"}, 80},
                             {85, "duzazi", {"And nothing is left of our bridge!", "bridge1_gone"}, 80},
                             {170, "daroz", {"So we're not going back. Come on, other way.", "bridge1_other_way"}, 110, spr_daroz_walk_right_dw}});
    }
    // Leaving in the middle of the building skips the line that lifts the ban, so it is lifted
    // here as well.
    void left() override { rova->cantleave = false; }

private:
    Ref<obj_board_event_bridgepuzzle> puzzle;
    Sequence remarks;
    bool seen = false, was_smelt = false, was_warned = false;

    Sequence daroz_builds() {
        co_await frames(10);
        co_await walk("daroz", 2, 2, facing::down);
        co_await walk("daroz", 1, 4, facing::down);
        // One press may miss, so she tries again every 7 frames until she really holds something.
        while (!daroz->grab) {
            daroz->doagrab = true;
            co_await frames(7);
        }
        // The party is kept here only from the moment when she has the first piece until the
        // puzzle is solved.
        rova->cantleave = true;
        co_await frames(5);
        co_await walk("daroz", 4, 5, facing::right);
        co_await replay("daroz", walk_of(lays_both), 5, 4.5);
        for (int waits = 0; !puzzle->solved; waits++) {
            // Normally the recording has solved the puzzle. If not, the puzzle is told to solve
            // itself after 60 frames, and the loop goes on until it has done so.
            if (waits == gives_up_after) puzzle->dosolve = true;  // so that the party is never stuck here
            co_await frames(1);
        }
        rova->cantleave = false;
        // The grid has to take in the new bridge before anybody walks by it.
        scr_board_gridreset();
        remarks = couch({{15, "darud", {"A BRIDGE!#Without a PERMIT!", "bridge1_permit"}, 60},
                         {60, "daroz", {"Too easy. Got anything harder?", "bridge1_harder"}, 80, spr_daroz_walk_right_dw}});
        co_await frames(8);
        co_await replay("daroz", walk_of(crosses), 10, 5);
    }

    void wander() const {
        duzazi->follow = true;
        daroz->sleepy = true;
        if (!rova->controlled) return;
        // Daroz stays on Rova's side of the water: columns 7 to 9 if he is in the right half,
        // otherwise columns 1 to 3.
        if (rova->x > 320) scr_pathfind_to_point("daroz", chance::whole(7, 9), chance::whole(4, 6), facing::down);
        else scr_pathfind_to_point("daroz", chance::whole(1, 3), chance::whole(1, 2), facing::down);
    }

    // On the raft there is nothing to do here. The host says so, and in the end takes POINTs.
    Sequence nothing_here() {
        constexpr int pays_from = 510, pays_every = 30;
        Sequence warnings = couch({{30, "darud", {"There's nothing here, captain!#Head NORTH and find a dock!", "bridge1_raft_north"}, 140},
                                   {200, "darud", {"What's up, DOCK?", "bridge1_raft_dock"}, 120},
                                   {340, "darud", {"Go north, or I'll DOCK your POINTs!", "bridge1_raft_points"}, 90}});
        co_await std::move(warnings);
        // The last warning is set for 340, so 510 - 340 = 170 more frames bring the first fine at
        // 510.
        co_await frames(pays_from - 340);
        while (rova->boat) {
            const Ref<obj_board_pointsGetDisplay> fine = make<obj_board_pointsGetDisplay>(rova->x + 16, rova->y);
            fine->amount = -1;
            // With no points left the fine is only shown, so the account doesn't fall below zero.
            fine->onlyvisual = global::flag[flag_points] <= 0;
            co_await frames(pays_every);
        }
    }
};

void first_bridge_falls_apart() {
    const Ref<obj_b2bridgeintro> here = the<obj_b2bridgeintro>();
    const auto [left, top] = board_place(*here, 0, 0);
    // Only planks on this event's own screen go. The right and bottom edges are left out, as a
    // plank there belongs to the next screen.
    for (obj_board_bridge_placed& plank : each<obj_board_bridge_placed>())
        if (plank.x >= left && plank.x < left + board::width && plank.y >= top && plank.y < top + board::height) plank.destroy();
}
