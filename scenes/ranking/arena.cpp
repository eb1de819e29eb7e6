// What comes after a game in the arena: thanks, and the way back to the arcade.
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/timed.hpp"
#include "core/trophies.hpp"
#include "core/view.hpp"
#include "flags/arena.hpp"
#include "flags/minigames.hpp"
#include "minigames/arena/arena.hpp"
#include "minigames/results.hpp"
#include "overworld/scenery/shakes.hpp"
#include "pictures/host.hpp"
#include "rooms/show.hpp"
#include "show/evaluation.hpp"
#include "text/messages.hpp"
#include "text/styles.hpp"
#include "text/writer.hpp"

namespace {

const Talk challenge_again = {"arena_lost_again", {{"darud", "* Do you want to CHALLENGE AGAIN!?"}}, {"#Yes", "#No"}};
const Talk again = {"arena_lost_so_often", {{"darud", "* CHALLENGE AGAIN!?"}}, {"#Yes", "#No"}};
const Talk get_out_there = {"arena_lost_yes", {{"darud", "* Okay! Well then what were you LOSING for!? Get OUT THERE!"}}};
const Talk thats_it = {"arena_lost_no", {{"darud", "* That's it^1, then!"}}};

}  // namespace

// The host's talk after a lost game that isn't a replay. At present every game in the arena ends as a replay, so the talk doesn't occur.
struct obj_gameover_zidoduduru : Object<obj_gameover_zidoduduru, obj_gameover_talk> {
    // One question, whose answer decides between two ways out: leave() for another try, or the
    // host dropping away while the screen turns black.
    Sequence host_talks() override {
        constexpr int asks_shortly_after = 2;  // losses
        darud->sprite = spr_darud_point_at_screen;
        co_await frames(between_lines);
        pose(spr_darud_point_at_screen);
        scr_shakeobj(darud);
        // A count of 3 or more brings the shorter question, a lower one the long question. The
        // answer is in global::choice afterwards, with 0 for the first option, Yes.
        co_await says(global::flag[flag_arena_losses] > asks_shortly_after ? again : challenge_again);

        const bool once_more = global::choice == 0;
        pose(once_more ? spr_darud_point_up : spr_darud_laugh_pose);
        darud->bounce = 1;
        co_await says(once_more ? get_out_there : thats_it);
        // Returns here, so that the fall and the blackout below belong to No alone.
        if (once_more) {
            over->leave();
            co_return;
        }
        // 270 degrees is down, so the host drops faster and faster. The 30 frames of waiting match
        // the blackout, and fade_away() follows once that is complete.
        darud->gravity_direction = 270;
        darud->gravity = 1.5;
        scr_lerpvar(over, &obj_gameover_minigame::blackalpha, 0, 1, 30);
        co_await frames(30);
        over->fade_away();
    }
};

// Covers the view in black and runs thank(), which passes on to obj_gameover_minigame at its end.
struct obj_victory_zidoduduru : Object<obj_victory_zidoduduru> {
    obj_victory_zidoduduru() { depth = layer::spotlight; }

    void step() override { scene.step(); }
    void draw() override {
        const draw::Keep keep;
        draw::state().colour = colour::black;
        fill_view();
    }

private:
    Sequence scene = thank();

    Sequence thank() {
        constexpr int is_read_for = 120, black_for = 30;  // frames
        global::typer = style_of::host;
        msgset(0, stringsetloc("No TVs were harmed in the&making of this minigame.", "arena_no_tvs_were_harmed"));
        const Ref<obj_writer> writer = make<obj_writer>(camerax() + 120, cameray() + cameraheight() / 2 - 40);
        // Puts the text in front of the black that draw() lays over the view. The loop below also
        // ends if the writer disappears before its text is complete.
        writer->depth = depth - 10;
        while (writer && !writer->reachedend) co_await frames(1);
        co_await frames(is_read_for);
        safe_delete(writer);
        co_await frames(black_for);
        // The trophy is reported on the first win alone; the flag stops it on later ones.
        if (global::flag[flag_arena_won] == 0) {
            global::flag[flag_arena_won] = 1;
            report_trophy(trophy_for::the_arena);
        }
        const Ref<obj_gameover_minigame> over = make<obj_gameover_minigame>();
        // Marks the ending as a won replay, in keeping with is_replay in the results below.
        over->replayversion = over->replaywin = true;
    }
};

// Ties the two scenes above to the arena's room, one for a loss and one for a win. The counter
// named in losses is the one that host_talks() reads.
static const Minigame arena{{.room = room_dw_zidoduduru,
                             .failure = &type_of<obj_gameover_zidoduduru>(),
                             .victory = &type_of<obj_victory_zidoduduru>(),
                             .losses = flag_arena_losses,
                             .entrance = 2,
                             .is_praised = false}};

// Results from the arena always count as a replay.
static const Challenge evaluated{
    {.room = room_dw_zidoduduru,
     .round_data = []() -> Round {
         // The lambda reads the clear time when it is called, not when this constant is built at
         // program start.
         return {.is_replay = true, .statistics = {{{"CLEAR TIME", "results_clear_time"}, global::daroz_cleartime_sec, colour::white, false, true}}};
     },
     .title = {"ZIDODUDURU RESULTS", "results_arena_title"},
     .thresholds = {350, 400, 450, 600, 800},
     .score = flag_arena_score,
     .rank = flag_arena_rank,
     .on_best_score = [] { global::flag[flag_arena_time] = global::daroz_cleartime_sec; }}};
