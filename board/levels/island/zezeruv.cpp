// Two Zezeruv who offer a money game during their working hours.
#include "board/levels/island/island.hpp"
#include "board/levels/remarks.hpp"
#include "board/props/npc.hpp"
#include "board/text_box.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "overworld/scenery/movers.hpp"
#include "pictures/board.hpp"
#include "sounds/carrying.hpp"
#include "sounds/moves.hpp"
#include "text/writer.hpp"

namespace {
// Long enough to stand until be_caught() removes the remark itself.
constexpr int until_told = 9999;  // frames
const Talk offer = {"b2money_offer", {"HEY KID^1! WANNA PLAY A GAME WHERE EVERYBODY MAKES MONEY?"}};
const Talk no_boss = {"b2money_no_boss", {"HEY KID^1! WANNA PLAY A...", "WAIT. WHERE'S THE BOSS?", "...UNSANCTIONED BREAK!!"}};
const Talk gigs_up = {"b2money_up", {"UH OH^1, GIG'S UP!"}};
}  // namespace

// Does two separate things: it settles the party once it has landed, and it plays the scene that
// starts when one of the Zezeruv is spoken to.
struct obj_b2zezeruvisland : Object<obj_b2zezeruvisland, obj_board_event> {
    void entered() override {
        on_land = 0;
        if (visit == 1 && darudhere()) remark("darud", {"Hey! You two aren't#supposed to be here!", "b2money_you_two"}, 70);
    }
    void shown() override {
        // Any frame on the raft sets the count back to 0. The tests for exactly 1 and 15 therefore
        // each hold for one frame per landing, and boarding and landing again repeats them.
        on_land = rova->boat ? 0 : on_land + 1;
        if (on_land == 1) duzazi->follow = true;
        if (on_land != 15) return;
        scr_pathfind_to_point("daroz", 6, 5, facing::down);
        daroz->sleepy = true;
    }
    // With the host present the two are caught; without him they stop by themselves. Both ways end
    // in leave().
    void make_offer() { story = darudhere() ? be_caught() : take_a_break(); }

private:
    int on_land = 0;  // frames since the party left the raft

    Sequence be_caught() {
        offer.set_messages();
        // The box is made by hand instead of with say(), because the sequence has to go on while
        // the offer is still on the board: the host speaks into it. Both waits also end if the box
        // disappears.
        const Ref<obj_board_writer> box = bw_make();
        while (box && !box->halt) co_await frames(1);
        remark("darud", {"What the ---", "b2money_what"}, until_told);
        co_await frames(3);
        while (box && !button1_p() && !button3_h()) co_await frames(1);  // the player has time to read
        destroy_all<obj_board_writer>();
        destroy_all<obj_writer>();
        remark("darud", {"Gambling! On the JOB!#That's MY job!", "b2money_job"}, 120);
        co_await hurried(120);
        co_await say(gigs_up);
        co_await leave();
    }
    Sequence take_a_break() {
        co_await say(no_boss);
        co_await leave();
    }
    // Frees the player at its end, so each story has to finish through here.
    Sequence leave() {
        co_await frames(5);
        for (obj_board_npc& it : each<obj_board_npc>()) {
            if (!it.extflag.starts_with("b2money")) continue;
            // "b2money0" hops 32 to the left with the higher sound, the other one 32 to the right.
            const bool is_left = it.extflag == "b2money0";
            snd_play(snd_jump, 0.5, is_left ? 1.3 : 1.1);
            scr_jump_to_point(it, it.x + (is_left ? -32 : 32), it.y, 8, 15);
        }
        // As long as the hop, so both have landed before they are destroyed.
        co_await frames(15);
        snd_play(snd_break);
        for (obj_board_npc& it : each<obj_board_npc>())
            if (it.extflag.starts_with("b2money")) it.destroy();
        // Comes after both are gone, so that the grid is reset without them.
        scr_board_gridreset();
        co_await frames(5);
        rova->facing = facing::down;
        free_player();
    }
};

// It doesn't matter which of the two is addressed, as both start the same scene.
static Reply whisper(obj_board_npc& /*unused*/) {
    the<obj_b2zezeruvisland>()->make_offer();
    return scene;
}
// leave() finds the pair by the "b2money" prefix and tells left from right by the full name, so
// these names and its tests must change together.
static const BoardSays left_one{"b2money0", spr_board_npc_zezeruv, whisper}, right_one{"b2money1", spr_board_npc_zezeruv, whisper};
