// The second bridge puzzle. With swapped controllers the player solves it, else Daroz does.
#include "board/levels/island/island.hpp"
#include "board/levels/remarks.hpp"
#include "board/levels/walks.hpp"
#include "board/props/bridge_puzzle.hpp"
#include "board/props/plates.hpp"
#include "core/globals.hpp"
#include "core/timed.hpp"
#include "overworld/walking/followers.hpp"
#include "pictures/heroes.hpp"
#include "show/tv_room.hpp"

namespace {

// The second number counts frames: daroz_solves() waits that long after the recorded walk before
// it sets dosolve.
constexpr int puzzle_number = 2, gives_up_after = 60;
constexpr std::string_view solves_it =
    "still 1 press 1 still 9 down 6 left 3 still 7 press 1 still 15 right 16 still 1 up 8 press 1 still 5 down 8 left 31 still 9 press 1 still 2";

}  // namespace

struct obj_b2bridgepuzzle2_alt : Object<obj_b2bridgepuzzle2_alt, obj_board_event> {
    void entered() override {
        // Looked up on each entry, before anything else, because shown() and both stories read it.
        // A puzzle that is already solved starts no story.
        puzzle = bridge_puzzle(puzzle_number);
        if (puzzle->solved) return;
        story = controllers_are_swapped() ? player_solves() : daroz_solves();
    }
    void shown() override {
        // The timer tests below are equalities, so they take effect only if the story is already
        // over at frames 1 and 15, as on a return to the solved puzzle. A story that ends later
        // skips them.
        if (!puzzle->solved || !story.over()) return;
        if (timer == 1) duzazi->follow = rova->controlled;
        if (timer == 15 && !daroz->controlled) scr_pathfind_to_point("daroz", chance::whole(2, 4), chance::whole(2, 3), facing::down);
    }
    // Undoes the lock that daroz_solves() puts on Rova's piece, whatever point that story had
    // reached.
    void left() override { rova->cantleave = false; }

private:
    Ref<obj_board_event_bridgepuzzle> puzzle;
    // Set at the very end of propose(), so a talk that was broken off starts again, while a
    // finished one isn't repeated on the next entry.
    bool was_proposed = false;

    Sequence player_solves() {
        let_duzazi_play_rova();
        co_await frames(5);
        scr_pathfind_to_point("rova", 9, 4, facing::down);
        co_await frames(10);
        scr_pathfind_to_point("duzazi", 10, 4, facing::down);
        if (!was_proposed) co_await propose();
        duzazi->sleepy = true;
        while (!puzzle->solved) co_await frames(1);
        scr_board_gridreset();
        co_await frames(15);
        remark("duzazi", {"Oh! Nice solve, Rova!", "bridge3_rova"}, 60);
        duzazi->sleepy = false;
        co_await walk("rova", 2, 6, facing::down);  // down the stairs
    }

    Sequence propose() {
        co_await frames(30);
        // The poses are timed to the waits: this one lasts 94 frames and the next is set after 95,
        // so they don't overlap.
        pose(*this, "daroz", spr_daroz_walk_right_dw_unhappy, 94);
        remark("daroz", {"Hey, why don't we just stay as these characters?", "bridge3_stay"}, 100);
        co_await frames(95);
        pose(*this, "daroz", spr_daroz_walk_right_dw, 180);
        pose(*this, "duzazi", spr_duzazi_walk_left_unhappy, 89);
        co_await said("daroz", {"Until I find something cool I wanna throw.", "bridge3_throw"}, 90);
        pose(*this, "duzazi", spr_duzazi_walk_left, 90);
        remark("duzazi", {"... if it's okay! Haha.", "bridge3_okay"}, 90);
        was_proposed = true;
    }

    Sequence daroz_solves() {
        co_await frames(15);
        // The recorded walk is fixed and can't react to the board, so this puzzle's tiles are
        // switched off before it begins. Tiles of other puzzles keep their state.
        for (obj_board_resettile& tile : each<obj_board_resettile>())
            if (tile.puzzleid == puzzle_number) tile.pressed = obj_board_resettile::off;
        co_await walk("daroz", 8, 2, facing::up);
        rova->cantleave = true;
        remark("daroz", {"Can't believe I have to do this.", "bridge3_have_to"}, 70);
        co_await replay("daroz", walk_of(solves_it), 7, 3);
        // Counts one-frame waits after the walk. At 60 dosolve is set, just once because of the
        // equality, and the loop still goes on until solved is true.
        for (int waits = 0; !puzzle->solved; waits++) {
            if (waits == gives_up_after) puzzle->dosolve = true;
            co_await frames(1);
        }
        rova->cantleave = false;
        scr_board_gridreset();
        daroz->sleepy = true;
        scr_script_delayed(this, 15, [] { remark("duzazi", {"Nice solve, Daroz!", "bridge3_daroz"}, 70); });  // also if the party goes on at once
        co_await frames(8);
        scr_pathfind_to_point("daroz", chance::whole(2, 4), 2, facing::down);
    }
};
