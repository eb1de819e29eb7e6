// The first pots. A coin lies behind a wall. Two trees block the direct way to it until the party has taken it from the other side.
#include "board/effects.hpp"
#include "board/levels/walks.hpp"
#include "board/props/pickup.hpp"
#include "board/props/plants.hpp"
#include "board/props/pot.hpp"
#include "board/screen_event.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/one_of.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "flags/board.hpp"
#include "sounds/fanfares.hpp"

namespace {

constexpr double wall_x = 364;  // x of the wall that divides the screen

constexpr std::string_view from_above =
    "still 16 down 4 left 35 down-left 2 down 8 still 5 up 3 right 15 down-right 3 down 11 down-left 1 left 17 still 1 right 6 down-right 2 down 9 down-left 2 left 14 still 3 "
    "down 11 down-left 2 left 7 up 8 still 13 down 7 right 16";
// For visits after the first, one of these is drawn at random. A recording holds directions and
// times but no places, so it fits only the entrance for which begin_visit() chooses it.
constexpr std::string_view from_above_later[] = {"still 7 down 10 down-left 4 left 18 down-left 1 down 34 down-right 2 right 3 still 36",
                                                 "still 21 left 70 down-left 2 down 33 down-left 2 left 23 still 46 down 15 still 19 right 10 still 51"};
constexpr std::string_view from_below =
    "still 7 left 8 up 8 left 23 up 1 still 20 right 6 up 24 still 5 right 6 still 4 down 11 still 18 right 15 still 5 left 16 still 5 up 28 right 4 still 9";
constexpr std::string_view from_the_left[] = {"still 25 down 6 down-right 7 down 18 down-right 2 right 20 still 50",
                                              "still 21 up 16 up-right 6 right 3 up-right 1 up 14 right 20 still 43",
                                              "still 28 down 24 still 1 right 10 still 1 down 28 still 2 right 20 still 26"};

}  // namespace

struct obj_b1controls : Object<obj_b1controls, obj_board_event> {
    bool is_open = false;  // the coin is taken, the trees are gone
    FIELDS(is_open)

    void entered() override { is_complaining = visit == 1; }

    // The coin is looked for in each frame until it is gone, and only when interact is 0, so the
    // trees don't vanish in the middle of something else. The check stands before begin_visit(),
    // which already needs the new is_open in frame 8.
    void shown() override {
        if (!is_open && !coin_lies_here() && global::interact == 0) open();
        if (timer == 1) {
            scr_pathfind_end("duzazi");
            scr_pathfind_end("daroz");
            duzazi->follow = true;
        }
        if (timer == 8) begin_visit();
        // Counts only frames in which interact is 0. If a text holds the player for 40 frames, the
        // remark comes 40 frames later. It belongs to the first visit: entered() sets
        // is_complaining, and leaving early drops it.
        if (is_complaining && global::interact == 0 && ++free_frames == 190) {
            story = couch({{0, "daroz", {"Aw, man. I can't even destroy the pots.", "board1_pots"}, 90}});
            is_complaining = false;
        }
    }
    // Takes back what begin_visit() has forbidden. The loop isn't limited to this screen, so pots
    // elsewhere become free as well.
    void left() override {
        for (obj_board_grabbleObject& pot : each<obj_board_grabbleObject>()) pot.cangrab = true;
        daroz->graballpots = false;
        free_frames = 0;
    }

private:
    bool is_complaining = false;
    int free_frames = 0;

    // There is no flag for the taken coin: it counts as taken when no pickup with this extflag
    // exists any more.
    static bool coin_lies_here() {
        for (const obj_board_pickup& it : each<obj_board_pickup>())
            if (it.extflag == "pots") return true;
        return false;
    }

    // is_open is set first, which keeps shown() from opening twice. The grid is reset after the
    // trees are destroyed, so that it no longer contains them.
    void open() {
        is_open = true;
        for (obj_board_tree& tree : each<obj_board_tree>())
            if (tree.extflag == "pots") board_puff(tree.x, tree.y), tree.destroy();
        scr_board_gridreset();
        snd_play(snd_twinkle);
        for (obj_board_grabbleObject& pot : each<obj_board_grabbleObject>()) pot.cangrab = true;
        scr_script_delayed(this, 15, [this] { daroz->graballpots = true; });
    }

    void begin_visit() {
        daroz->sleepy = true;
        daroz->graballpots = false;
        bool any = false;
        for (obj_board_grabbleObject& pot : each<obj_board_grabbleObject>()) {
            if (!scr_board_onscreen(pot)) continue;
            // A pot can be reached if it is on Daroz's side of the wall. With Daroz at x 128, a
            // pot at 300 is allowed and one at 400 isn't, as 364 lies between them. Once the trees
            // are gone, the side doesn't matter.
            pot.cangrab = is_open || (daroz->x < wall_x) == (pot.x < wall_x);  // the ones that Daroz can reach
            if (!pot.cangrab) pot.lift = 0;                                    // at once, because she chooses a pot in this frame
            any = any || pot.cangrab;
        }
        // The place in frame 8 tells by which way Daroz came in, and so which recording fits. At
        // other places none starts.
        if (same(daroz->y, 64)) scr_play_daroz_recording(walk_of(visit == 1 ? from_above : chance::one_of(from_above_later)));
        if (same(daroz->y, 288)) scr_play_daroz_recording(walk_of(from_below));
        if (same(daroz->x, 128)) scr_play_daroz_recording(walk_of(chance::one_of(from_the_left)));
        // Lifting needs both a pot within reach on this screen and the flag. Otherwise graballpots
        // stays false, as set above.
        if (any && global::flag[flag_daroz_can_lift] == 1) daroz->graballpots = true;
    }
};
