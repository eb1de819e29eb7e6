// Spaces to look at. When a turn ends on one, the menu has more than MOVE and ITEM.
#include "board/camera.hpp"
#include "board/text_box.hpp"
#include "board/turns/piece.hpp"
#include "board/turns/space.hpp"
#include "board/turns/turns.hpp"
#include "board/turns/warps.hpp"
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "core/until.hpp"
#include "gfx/fades.hpp"
#include "pictures/board.hpp"
#include "pictures/board_turns.hpp"
#include "sounds/board_places.hpp"
#include "text/messages.hpp"
#include "text/talk.hpp"

namespace {

const Talk pretty = {"turns_pretty", {"* Everything looks pretty here."}};
const Talk book = {"turns_book", {"* Huh, you chose book."}};

}  // namespace

obj_board_readable::obj_board_readable() { sprite = spr_board_space_look; }

void obj_board_readable::step() {
    // The flag outlives the turn that it ended. A piece which starts its next turn here keeps its
    // moves, because passed() returns early until no piece touches the space any more.
    if (!touching<obj_mainchara_board>(*this)) turnended = false;
    // This step() replaces the one of obj_boardtile, which advances the event of happens(). Spaces
    // to look at advance their answer to the menu instead.
    answering.step();
}

void obj_board_readable::passed() {
    if (!turnender || turnended) return;
    // The hops in movingnow are left alone, so a hop that is under way can still finish.
    // has_used_all_moves() becomes true when both counts are 0.
    for (obj_mainchara_board_OLD& piece : each<obj_mainchara_board_OLD>()) piece.movesleft = 0;
    turnended = true;
}

// The sequence has to stay in a member, because step() advances it over many frames. Option 0 runs
// look(), any other number runs act().
void obj_board_readable::choose(int option) { answering = answer(option); }

// Wraps look() and act() so that overrides needn't care about the turn. However early they return,
// the phase goes back to piece_moves here.
Sequence obj_board_readable::answer(int option) {
    if (option == 0) co_await look();
    else co_await act();
    const Ref<obj_gameshow_turns> turns = the<obj_gameshow_turns>();
    turns->phase = obj_gameshow_turns::piece_moves;
    turns->inputbuffer = 2;
    if (dontmem) turns->menooptionmem = 0;
}

Sequence obj_board_readable::look() { co_await say(pretty); }
Sequence obj_board_readable::act() { co_await say(book); }

// --- A figure beside the space ---------------------------------------------------------------------------------------------

struct obj_event_npc : Object<obj_event_npc, obj_board_readable> {
    std::string npc = "null";
    int looked = 0, talked = 0;
    FIELDS(npc, looked, talked)

    std::vector<Text> options() const override { return {{"LOOK", "turns_menu_look"}, {"TALK", "turns_menu_talk"}}; }
    void step() override {
        // This waits for the first step, since npc still has its default "null" during
        // construction. has_come keeps later steps from placing a second marker.
        if (!std::exchange(has_come, true) && is_munmi()) {
            const bool stands_left = npc == "munmi1";
            // The figure stands beside the space, not on it: "munmi1" one cell to the left in the
            // same row, "munmi2" one cell above in the same column.
            scr_board_marker(x - (stands_left ? board::cell : 0), y - (stands_left ? 0 : board::cell), spr_board_npc_munmi, 0, depth);
        }
        obj_board_readable::step();
    }

protected:
    Sequence look() override {
        static const Talk some_munmi = {"turns_munmi", {"* It's some sort of munmi."}};
        // With any other name there is no text, and answer() hands the turn back straight away.
        if (!is_munmi()) co_return;
        looked++;
        co_await bw_say(some_munmi);
    }
    Sequence act() override {
        static const Talk song = {"turns_munmi_song",
                                  {"* I'M A MUNMI GIRL,", "* WRAPPED UP IN MY WORLD.", "* IT'S LINEN, IT'S TIGHT,", "* AND I CAN'T SCRATCH AT NIGHT!"}};
        static const Talk crying = {"turns_munmi_crying", {"* I think there's a crying child on the other side of these cactuses."}};
        if (!is_munmi()) co_return;
        talked++;
        if (npc == "munmi1") co_await bw_say(song);
        else co_await bw_say(crying);
    }

private:
    bool is_munmi() const { return npc == "munmi1" || npc == "munmi2"; }
    bool has_come = false;
};

// --- An oasis ----------------------------------------------------------------------------------------------------------------

const Talk sparkling = {"turns_oasis", {"* THE OASIS IS SPARKLING.", "* DRINK IT?"}, {"#Drink", "#Don't Drink"}};
const Talk refreshed = {"turns_oasis_drunk", {"* IT TASTES LIKE MINT AND SAND.", "* YOUR WOUNDS WERE HEALT."}};
const Talk emptied = {"turns_oasis_emptied", {"* YOU SUCKED UP ALL THE OASIS WITH A STRAW.", "* TASTES LIKE SANDY REGRET.", "* THE ENVIRONMENT DETERIORATES."}};
const Talk nothing_left = {"turns_oasis_empty", {"* THERE IS NOTHING LEFT."}};

// It heals nobody. A piece that passes has to stop there until the player has found it empty.
struct obj_board_oasis_old : Object<obj_board_oasis_old, obj_board_readable> {
    // Runs from 0 to timestodrink. look() raises it by one and stops at the limit, so tests for
    // equality are enough.
    int timesdrunk = 0;
    FIELDS(timesdrunk)

    obj_board_oasis_old() {
        sprite = spr_board_space;
        turnender = true;
    }
    // One entry means that the menu has no option 1 here, so act() isn't overridden.
    std::vector<Text> options() const override { return {{"LOOK", "turns_menu_look"}}; }
    void draw() override {
        obj_board_readable::draw();
        if (timesdrunk == timestodrink) return;
        // The ripple plays once and then rests on picture 0 for twice as long. With 4 pictures it
        // wraps at 12: 32 frames of movement, then 64 frames of stillness.
        const double pictures = draw::sprite_frames(spr_board_shallowwater), ripple = std::fmod(timer++ * flow, 3 * pictures);
        draw::sprite_part(spr_board_shallowwater, ripple < pictures ? ripple : 0, {2, 2, 12, 11}, x + 4, y + 4, {2, 2});
    }

protected:
    Sequence look() override {
        if (timesdrunk == timestodrink) {
            // The seventh drink doesn't release the space by itself. The next look does, and from
            // then on passed() lets pieces go by.
            turnender = false;
            co_return co_await say(nothing_left);
        }
        co_await say(sparkling);
        // 0 is "Drink", the first of the two choices. Declining changes nothing, so the question
        // comes again at the next look.
        if (global::choice != 0) co_return;
        timesdrunk++;
        // The last argument climbs from 1.8 at the first drink to 3.0 at the seventh. Dividing by
        // 5.0 matters: with whole numbers it would stay the same for the first four drinks.
        snd_play(snd_board_drink, 1, 1.6 + timesdrunk / 5.0);
        co_await say(timesdrunk == timestodrink ? emptied : refreshed);
    }

private:
    static constexpr int timestodrink = 7;
    static constexpr double flow = 0.125;  // pictures per frame
    int timer = 0;
};

// --- An example to copy ------------------------------------------------------------------------------------------------------

struct obj_board_investigatable_template : Object<obj_board_investigatable_template, obj_board_readable> {
    // Labels belong to methods by position, whatever they say: the first one runs look(), the
    // second one act().
    std::vector<Text> options() const override { return {{"WUMP", "turns_menu_wump"}, {"BURN", "turns_menu_burn"}}; }

protected:
    Sequence look() override {
        static const Talk wump = {"turns_wump", {"* Aw yeah, WUMP!"}};
        co_await say(wump);
    }
    Sequence act() override {
        static const Talk flames = {"turns_flames", {"* Everything was engulfed in flames."}}, kidding = {"turns_kidding", {"* Just kidding."}};
        const Ref<obj_fadeout> black = scr_fadeout(30);
        co_await frames(35);
        co_await say(flames);
        // The reference is kept across the waits, so that the black can be taken away just before
        // the fade-in starts.
        black->destroy();
        scr_fadein(15);
        co_await say(kidding);
    }
};

// --- A way in ------------------------------------------------------------------------------------------------------------------

struct obj_board_check_warp : Object<obj_board_check_warp, obj_board_readable>, TurnsTarget {
    obj_board_check_warp() {
        // The value that a piece's movetype has on foot.
        movetype = "free";
        sprite = spr_board_space_door;
    }
    FIELDS(warpx, warpy, playerX, playerY, movetype)
    std::vector<Text> options() const override { return {{"LOOK", "turns_menu_look"}, {"ENTR", "turns_menu_enter"}}; }

protected:
    Sequence look() override {
        static const Talk inside = {"turns_inside", {"* You can go inside."}};
        co_await say(inside);
    }
    Sequence act() override {
        // Starts the move. The loop after it holds answer() back until the board is idle,
        // otherwise the phase would return to the piece in the middle of the move.
        lead_there();
        while (!board_idle()) co_await frames(1);
    }
};
