// A little spring that fills the oasis, and an L in the sand, which marks the place where Dizura digs.
#include "board/battles/manager.hpp"
#include "board/camera.hpp"
#include "board/effects.hpp"
#include "board/layers.hpp"
#include "board/levels/dizura_digs.hpp"
#include "board/levels/remarks.hpp"
#include "board/props/dig_spot.hpp"
#include "board/props/npc.hpp"
#include "board/props/pickup.hpp"
#include "board/props/water.hpp"
#include "board/screen_event.hpp"
#include "board/text_box.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/one_of.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "engine/chance.hpp"
#include "flags/show.hpp"
#include "pictures/board.hpp"
#include "pictures/board_pieces.hpp"
#include "pictures/effects.hpp"
#include "show/bubbles.hpp"
#include "sounds/board_screens.hpp"
#include "sounds/carrying.hpp"
#include "sounds/impacts.hpp"
#include "sounds/moves.hpp"

namespace {

// A boulder flies for less time than passes between two throws, so at most one is in the air. All
// eight together take 8 x 21 + 16 = 184 frames.
constexpr int frames_a_boulder = 21, frames_in_air = 16;
constexpr draw::Point digs_at{3, 4}, key_at{6.5, 4};
// The eight cells of columns 5 to 8 in rows 4 and 5, each once, in an order in which no two side
// by side are filled in turn.
constexpr draw::Point holes[] = {{5, 4}, {6, 5}, {7, 4}, {8, 5}, {5, 5}, {6, 4}, {7, 5}, {8, 4}};
constexpr draw::Point favourites[] = {{3, 2}, {6, 2}, {8, 1}, {9, 3}, {1, 4}, {3, 6}, {10, 5}, {9, 6}};  // Daroz's cells
constexpr Colour glitter_light = rgb(0xff, 0xfb, 0xe8), glitter_dark = rgb(0xf3, 0xca, 0x46);

const Talk l_marks = {"board1_dizura_l", {{"dizura", "AHAHA^1! L MARKS THE SPOT!"}, {"dizura", "L FOR \"LOOT\"^1! I SHALL DIG UP A TREASURE!"}}};
const Talk found = {
    "board1_dizura_key",
    {{"dizura", "BEHOLD^1, A KEY!"}, {"dizura", "AS A BONUS^1, I BLOCKED THE WATER FROM FLOWING! NO CHARGE!"}, {"dizura", "FAREWELL^1! MY SHIFT IS OVER!"}}};
const Talk found_in_mud = {"board1_dizura_mud",
                           {{"dizura", "BEHOLD^1, A KEY^1, SQUEEZED FROM FRAGRANT MUD!"},
                            {"dizura", "THE PIONEERS MADE KEY LIME PIE FROM IT!"},
                            {"dizura", "FAREWELL^1! MY SHIFT IS OVER!"}}};

const Text how_come = {"Wait. How is Dizura IN the game?", "board1_dizura_in_game"},
           still_how_come = {"No, seriously. HOW is he in the game?", "board1_dizura_still_in_game"},
           word_by_word = {"HOW. Is he. In the GAME.", "board1_dizura_in_game_at_last"};
const Text backstage = {"He's backstage with a controller,#like everybody else!", "board1_dizura_backstage"};

// Daroz wonders how Dizura got into the game. She asks when the first enemy's screen is shown, however late that is.
struct obj_dizura_in_the_game : Object<obj_dizura_in_the_game> {
    Sequence wonder = ask();
    void step() override {
        wonder.step();
        if (wonder.over()) destroy();
    }
    static bool enemys_screen_is_shown() {
        const auto [left, top] = board::origin();
        // The origin has to be exactly one board width and two board heights into the negative.
        // Together with board_idle() this leaves out a screen that is still sliding in.
        return board_idle() && same(left, -board::width) && same(top, -2 * board::height);
    }
    static bool all_is_quiet() { return global::interact == 0 && !exists<obj_gameshow_battlemanager>() && !exists<obj_couchwriter>(); }
    static bool host_speaks() {
        for (const obj_couchwriter& it : each<obj_couchwriter>())
            if (it.speaker == "darud") return true;
        return false;
    }

    // If a battle interrupts the talk, she asks again, because the host's answer would make no sense without the question.
    Sequence ask() {
        while (!enemys_screen_is_shown()) co_await frames(1);
        // The pointer moves on by one question with each round and then stays at word_by_word, so
        // any further battle repeats that one.
        const Text* question = &how_come;
        for (bool was_interrupted = true; was_interrupted; question = question == &how_come ? &still_how_come : &word_by_word) {
            scr_couchtalk((*question)(), "daroz", obj_couchwriter::nobody, 120);
            was_interrupted = false;
            // Only frames with global::interact at 0 count towards the 90, but a battle is looked
            // for in each frame, so it interrupts even while the count stands still.
            for (int free = 0; free < 90 && !was_interrupted; free += global::interact == 0) {
                co_await frames(1);
                was_interrupted = exists<obj_gameshow_battlemanager>();
            }
            // The quiet has to last 45 frames in a row. If someone speaks after 44, the count
            // starts again from 0. Without an interruption the loop is skipped.
            for (int quiet = 0; was_interrupted && quiet < 45; quiet = all_is_quiet() ? quiet + 1 : 0) co_await frames(1);
        }
        while (host_speaks()) co_await frames(1);  // about the enemy, or about a party that runs away
        remark("darud", backstage, 120);
    }
};

}  // namespace

// shown() lets Daroz wander while no story runs, and starts the dig when Rova is on the trigger
// and the party carries Dizura. Leaving drops the stroll, and entering begins a new one. has_dug
// makes the dig happen only once.
struct obj_b1spring : Object<obj_b1spring, obj_board_event> {
    bool has_dug = false;
    FIELDS(has_dug)

    void entered() override { stroll = wander(); }
    void left() override { stroll = {}; }
    void shown() override {
        if (story.over()) stroll.step();
        if (has_dug || global::interact != 0 || !is_on_trigger(rova, "dizuradig")) return;
        if (!carries_dizura()) return wonder();
        // Set before the story begins, so the next frame can't start a second dig; by_the_spring
        // reads it too.
        has_dug = true;
        story = dig();
    }

    void draw() override {  // the mark glitters if the party carries Dizura
        // With an empty mark nothing is drawn and siner stands still. Otherwise siner * 0.125
        // shows each picture of the shine for eight frames.
        const Ref<obj_board_treasuremarker> mark = active && !has_dug && carries_dizura() ? the_mark() : Ref<obj_board_treasuremarker>();
        if (!mark) return;
        siner++;
        draw_glittering_l(mark->x, mark->y, siner, glitter_light, glitter_dark);
        draw::sprite(spr_shine_white, siner * 0.125, scr_even(mark->x) + 12, scr_even(mark->y) + 12, {2, 2, 0, colour::white, 1});
    }
    void create() override {
        Parent::create();
        visible = true;
        depth = layer::board_things - 5;
    }

private:
    Sequence stroll;
    int siner = 0;
    bool has_wondered = false;

    void wonder() {
        // The first time on the trigger without Dizura gives this remark by itself. After that,
        // Rova must be within a cell of the mark and press button 1 while nobody on the couch
        // speaks.
        if (!std::exchange(has_wondered, true)) return remark("duzazi", {"An L? On my maps it was always an X...", "b1spring_an_l"}, 120);
        const Ref<obj_board_treasuremarker> mark = the_mark();
        const bool stands_on_it = mark && std::hypot(rova->x - mark->x, rova->y - mark->y) < board::cell;
        if (!stands_on_it || !button1_p() || exists<obj_couchwriter>()) return;
        remark("duzazi", {"Th-that's not me in the pictures, Rova!#He has bells! And a shovel!", "b1spring_not_me"}, 120);
    }

    static Ref<obj_board_treasuremarker> the_mark() {
        for (obj_board_treasuremarker& it : each<obj_board_treasuremarker>())
            if (it.extflag == "dizuradig") return it;
        return {};
    }

    Sequence wander() {
        scr_pathfind_to_point("daroz", 5, 3);
        co_await frames(chance::whole(10, 20));
        for (int patience = 60;; patience = 45 + chance::whole(0, 90)) {
            // Only frames in which Daroz stands still count, so a long walk doesn't shorten the
            // rest after it.
            for (int still = 0; still < patience; still += !daroz->is_moving) co_await frames(1);
            const draw::Point to = chance::one_of(favourites);
            // A cell in her own column or row is turned down, and she waits out a new patience
            // before the next draw. From 3, 2 she won't go to 6, 2 or 3, 6, but may go to 8, 1.
            const bool is_apart = !same(board::round_to_cell(daroz->x), board_tilex(to.x)) && !same(board::round_to_cell(daroz->y), board_tiley(to.y));
            if (is_apart) scr_pathfind_to_point("daroz", to.x, to.y, facing::keep, 0);
        }
    }

    Sequence dig() {
        take_player();
        const Ref<obj_board_marker> he = dizura_comes_out(spr_board_dizura_down);
        snd_play(snd_board_start);
        co_await frames(6);
        snd_play(snd_jump);
        scr_jump_to_point_board(he, board_tilex(digs_at.x), board_tiley(digs_at.y), 12, 15);
        co_await frames(15);
        // Only after the 15 frames of the jump, so his depth doesn't follow his height in the air.
        he->autodepth = true;
        co_await frames(10);
        for (const Sprite turned : {spr_board_dizura_left, spr_board_dizura_up, spr_board_dizura_right, spr_board_dizura_down, spr_board_dizura_left,
                                    spr_board_dizura_up, spr_board_dizura_right, spr_board_dizura_down}) {
            he->sprite = turned;
            co_await frames(2);
        }
        co_await frames(2);
        scr_boarddizura_voice();
        co_await say(l_marks);
        const Sound song = digging_song();
        he->sprite = spr_board_dizura_dig;
        he->frame_speed = 0.05;
        co_await fill_spring(he);
        dry_up(Drought::plugged);
        co_await frames(5);
        co_await throw_key(he);
        scr_boarddizura_voice();
        co_await say(global::flag[flag_oasis_dry] == 1 ? found_in_mud : found);
        // An object of its own, since its question waits for another screen and has to go on after
        // this event is left.
        make<obj_dizura_in_the_game>();
        snd_play(snd_jump);
        he->autodepth = false;
        he->depth = layer::board_front;
        // The pull is upwards, so he rises faster with each frame. The loop below ends once he is
        // less than a cell from the top, and only then is the player freed.
        he->gravity = -0.5;
        back_to_board_song(song);
        while (he->y >= board::cell) co_await frames(1);
        he->destroy();
        free_player();
    }

    Sequence fill_spring(Ref<obj_board_marker> he) {
        int thrown = 0;
        for (const draw::Point hole : holes) {
            co_await frames(frames_a_boulder);
            // Until it lands, each boulder has a depth of its own, from he->depth - 10 to
            // he->depth - 17.
            const Ref<obj_board_marker> boulder = scr_board_marker(he->x + 16, he->y + 16, spr_board_boulder, 0, he->depth - 10 - thrown++);
            snd_play(snd_throw);
            scr_jump_to_point_board(boulder, board_tilex(hole.x), board_tiley(hole.y), chance::whole(10, 14), frames_in_air);
            // The Ref is captured by value, because the loop's own boulder is gone when the script
            // runs 16 frames later.
            scr_script_delayed(boulder, frames_in_air, [boulder] {
                snd_play(snd_impact);
                boulder->depth = layer::board_things - 1;  // in the spring, behind all figures
            });
        }
        if (const Ref<obj_board_treasuremarker> mark = the_mark()) mark->destroy();
        // Lets the last boulder land before dig() lets the oasis dry up.
        co_await frames(frames_in_air);
    }

    Sequence throw_key(Ref<obj_board_marker> he) {
        he->sprite = spr_board_dizura_down;
        he->frame = he->frame_speed = 0;
        const Ref<obj_board_marker> thrown = scr_board_marker(he->x, he->y + board::cell, spr_board_key, 0, he->depth - 1);
        thrown->frame = 6;
        snd_play(snd_throw);
        scr_jump_to_point_board(thrown, board_tilex(key_at.x), board_tiley(key_at.y), 20, 17);
        co_await frames(17);
        // While it flies, the key is only a marker. The real pickup is made at the same cell when
        // it has landed, so it can't be taken from the air.
        thrown->destroy();
        snd_play(snd_grab);
        const Ref<obj_board_pickup> key = make<obj_board_pickup>(board_tilex(key_at.x), board_tiley(key_at.y));
        key->type = "key";
        key->screen_shown();
    }
};

const Talk reservoir = {"board1_reservoir", {"THIS SPRING FILLS THE OASIS. IT'S ITS RESERVOIR.", "THEY SAY A SECRET STONE LIES ON THE BOTTOM OF THE OASIS."}};
const Talk full_of_rocks = {"board1_reservoir_blocked", {"THE RESERVOIR IS FULL OF ROCKS!", "THEN WHAT DOES THE OASIS DRINK NOW...?"}};
const Talk all_gone = {"board1_reservoir_gone", {"SOMEBODY SUCKED ALL THE WATER AWAY.", "OH..."}};
const Talk in_peace = {"board1_pond", {"THIS IS MY PRIVATE LITTLE POND.", "COULD I WADE IN IT^1, PLEASE^1, IN PEACE?"}};
const Talk maniacs = {"board1_pond_gone", {"WHAT HAVE YOU MANIACS DONE TO MY POND?!"}};
const BoardSays wades{"LILFOUNTAIN", spr_board_npc_zezeruv, [](obj_board_npc&) -> Reply {
                          const Ref<obj_board_oasis> oasis = the<obj_board_oasis>();
                          return oasis && oasis->wither ? maniacs : in_peace;
                      }};
const BoardSays by_the_spring{"b1oasis_1", spr_board_npc_zezeruv, [](obj_board_npc&) -> Reply {
                                  // The dry oasis is asked about first, so it hides the rocks if
                                  // both are true. Without the event, or before the dig, the talk
                                  // is about the reservoir.
                                  if (global::flag[flag_oasis_dry] == 1) return all_gone;
                                  const Ref<obj_b1spring> here = the<obj_b1spring>();
                                  return here && here->has_dug ? full_of_rocks : reservoir;
                              }};
