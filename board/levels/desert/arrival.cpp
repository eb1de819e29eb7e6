// The desert's first screen: the three arrive as stars, and the host wants to be asked for hints.
#include "board/battles/fight.hpp"
#include "board/cells.hpp"
#include "board/effects.hpp"
#include "board/game_room.hpp"
#include "board/levels/remarks.hpp"
#include "board/levels/stars.hpp"
#include "board/levels/walks.hpp"
#include "board/props/npc.hpp"
#include "board/screen_event.hpp"
#include "board/text_box.hpp"
#include "board/transition.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/one_of.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "flags/board.hpp"
#include "flags/overworld.hpp"
#include "flags/plot.hpp"
#include "flags/show.hpp"
#include "flags/texts.hpp"
#include "overworld/walking/followers.hpp"
#include "pictures/board_pieces.hpp"
#include "pictures/heroes.hpp"

namespace {

// A recording is a list of directions, each with a number after it. It names no places, so where
// Daroz ends up depends on where he starts.
constexpr std::string_view arrival_wander =
    "still 7 down 13 down-left 2 left 19 still 11 right 44 still 10 up 6 left 24 still 4 down 3 still 20 right 16 still 17 left 25 still 22 up 12 still 12 down 12 right 33 "
    "up-right 5 up 5 up-left 2 left 2 still 5 down 7 still 20";
// The same walk as `arrival_wander`, apart from a longer pause at the start: 28 instead of 7.
constexpr std::string_view from_the_middle =
    "still 28 down 13 down-left 2 left 19 still 11 right 44 still 10 up 6 left 24 still 4 down 3 still 20 right 16 still 17 left 25 still 22 up 12 still 12 down 12 right 33 "
    "up-right 5 up 5 up-left 2 left 2 still 5 down 7 still 20";
constexpr std::string_view from_the_right = "still 13 down 22 down-left 1 left 56 up 8 up-right 1 right 46 down-right 3 down 5 down-left 2 left 9 still 20";
// `wander_again()` picks one of these at random, and has him walk to a fixed starting point first.
constexpr std::string_view from_below[] = {
    "still 19 up 13 up-left 1 left 36 still 2 up 4 still 2 right 70 down 6 still 2 left 18 up-left 3 up 16 still 1 left 3 still 8 left 34 still 13 right 4 still 23 down 2 "
    "still 13 down 10 down-left 1 left 14 still 11 down 7 still 3 right 3 still 18 right 7 still 32",
    "still 6 up 13 left 37 still 3 left 5 up-left 1 up 17 up-right 1 right 5 still 23 down 10 down-right 1 right 72 down-right 2 down 9 left 12 still 36",
    "still 9 up 4 up-left 4 up 1 up-left 2 left 33 still 2 right 44 up-right 6 up 9 up-left 3 left 7 up-left 2 up 7 up-right 1 right 7 still 2 left 9 still 5 right 9 still 1 "
    "left 9 still 3 up 1 still 5 down 14 down-right 2 right 15 down-right 2 down 3 left 18 up-left 2 up 3 up-right 1 right 14 down-right 3 down 3 down-left 1 left 15 up-left 2 "
    "up 3 up-right 1 right 11 down-right 3 down 1 down-left 3 left 35 down-left 2 down 5 right 14 still 9 right 2 still 50"};

}  // namespace

// Two sequences can run side by side: `story` holds the arrival and the talk about the host,
// `wander` gets Daroz walking again on later visits. `wander` is stepped by hand in `shown()`, so
// a walk doesn't have to wait for the talk.
struct obj_b1intro : Object<obj_b1intro, obj_board_event> {
    // Puts the level's flags back to their starting values. The plot is only ever raised, so
    // coming here with a later plot doesn't set it back.
    void create() override {
        Parent::create();
        global::flag[flag_daroz_can_lift] = 0;
        global::flag[flag_board_keys] = 0;
        global::flag[flag_oasis_dry] = global::flag[flag_mail_room] = 0;
        global::firstboardbattle = 0;
        global::flag[flag_texts_take_their_time] = 0;
        global::flag[flag_menu_shut] = 1;
        global::plot = std::max<double>(global::plot, plot::names_known);
    }

    void entered() override {
        // On the first visit `arrive()` goes on into `comment_on_host()` by itself. A later visit
        // starts the comment only if the host hasn't been asked yet; otherwise it would come again
        // on each return.
        if (visit == 1) story = arrive();
        else if (!host_was_asked()) story = comment_on_host();
    }
    // Drops a walk that is still being prepared, so that it can't resume halfway on the next
    // visit.
    void left() override { wander = {}; }
    void shown() override {
        if (visit == 1) return;
        if (timer == 1) duzazi->follow = true;
        // By the third frame Daroz's position tells from which side he came, and `wander_again()`
        // chooses by it.
        if (timer == 3) daroz->sleepy = true, wander = wander_again();
        wander.step();
    }

private:
    Sequence arrive() {
        ::free_player(*this);
        duzazi->follow = false;
        const std::array party{rova, daroz, duzazi};
        for (const Ref<obj_mainchara_board>& piece : party) {
            // All three are hidden and held before the screen change is over, so they aren't seen
            // standing there before their stars come.
            piece->visible = piece->canfreemove = piece->sword = false;
            piece->x += 16;
        }
        while (exists<obj_board_transition>()) co_await frames(1);
        int picture = 0;
        for (const Ref<obj_mainchara_board>& piece : party) {
            // The stars come one after another, since each is awaited. The music begins with the
            // third, and the other sounds are cleared just before it starts; the other way round,
            // the clearing would come after the music's start.
            if (piece == duzazi) snd_free_all(), mus_initloop(the<obj_ch3_gameshow>()->boardmusic);
            co_await come_as_star(piece, picture++);
        }
        while (exists<obj_board_startransition>()) co_await frames(1);
        duzazi->follow = true;
        // Duzazi begins to follow only now, when the last star is gone and Rova's position is
        // settled.
        scr_board_caterpillar_interpolate_duzazi(rova);
        free_player();
        board_sign(rova, rova->x, rova->y - 24, spr_board_controlledicon, 60);  // Daroz walks about, too: the sign shows which piece the player steers
        daroz->sleepy = true;
        scr_play_daroz_recording(walk_of(arrival_wander));
        remark("darud", {"Welcome to the DESERT! Lost?#Ask the HANDSOME one!", "board1_welcome"}, 110);
        co_await comment_on_host();
    }

    static bool host_was_asked() {
        // The first person marked "intro" decides. Having been read isn't enough: the answer stays
        // false while the text is still up, so the comment doesn't talk over the hint. Without
        // such a person it is false as well.
        for (const obj_board_npc& person : each<obj_board_npc>())
            if (person.extflag == "intro") return person.read > 0 && !bw_ex();
        return false;
    }

    // Runs once, after the host's first hint.
    Sequence comment_on_host() {
        while (!host_was_asked()) co_await frames(1);
        co_await frames(15);
        pose(*this, "daroz", spr_daroz_walk_right_dw_unhappy, 55);
        // A remark isn't awaited, so the host's reply comes 60 frames after Daroz's line has
        // started, not after it has ended.
        remark("daroz", {"Which button turns him off?", "board1_mute"}, 90);
        co_await frames(60);
        remark("darud", {"That button's a#PREMIUM FEATURE!", "board1_premium"}, 90);
    }

    // Chooses a walk by the side on which Daroz came back.
    Sequence wander_again() {
        // The cases are tried in order, so column 6 wins over row 7 if both fit. If none fits,
        // Daroz gets no walk on this visit.
        if (same(daroz->x, board_tilex(6))) {
            scr_play_daroz_recording(walk_of(from_the_middle));
        } else if (same(daroz->y, board_tiley(7))) {
            // Coming from below he may be in any column, so he goes to a fixed spot before the
            // recording starts; its moves would otherwise lead him elsewhere.
            co_await walk("daroz", 5.5, 7);
            scr_play_daroz_recording(walk_of(chance::one_of(from_below)));
        } else if (same(daroz->x, board_tilex(9))) {
            scr_play_daroz_recording(walk_of(from_the_right));
        }
    }

    Sequence wander;
};
