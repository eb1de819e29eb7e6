// The island's sphinx, with one last quiz. Afterwards it flies away on holiday.
#include "board/enemies/quiz_chaser.hpp"
#include "board/game_room.hpp"
#include "board/levels/desert/sphinx.hpp"
#include "board/levels/island/island.hpp"
#include "board/levels/remarks.hpp"
#include "board/props/pickup.hpp"
#include "board/props/tree_gate.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "show/quiz/quiz.hpp"
#include "sounds/fanfares.hpp"
#include "sounds/host.hpp"
#include "sounds/moves.hpp"
#include "text/writer.hpp"

namespace {

// Both the number the player has to bring and the number dress_for_holiday() hands to the sphinx.
constexpr int wanted_qs = 2;

const Talk says_nothing = {"sphinx2_host_away", {"..."}};
const Talk smells_nothing = {"sphinx2_no_quiz", {"SNIFF^1, SNIFF. YOU HAVEN'T DONE THE OTHER QUIZZES.", "GO TO THE BEACH AND SNIFF THEM OUT!"}};
const Talk one_more = {"sphinx2_asks",
                       {"AH... AH... ACHOO! YOU FOUND THE OTHER QUIZZES!", "JUST ONE LAST QUESTION!", "DO YOU WANT THESE POINTS^1, OR DON'T YOU?"}};
const Talk farewell = {
    "sphinx2_farewell",
    {"THAT WAS THE FINAL QUIZ!", "IN A WAY^1, EVERYBODY WAS A WINNER!", "SO^1, IF NOBODY MINDS...", "I'LL TAKE THAT ALL-EXPENSES-PAID TROPICAL VACATION!"}};

}  // namespace

struct obj_b2sphinx : Object<obj_b2sphinx, SphinxStory> {
    void shown() override {
        if (timer == 1) duzazi->follow = true;
        const Ref<obj_board_event_sphinx_darud> it = sphinx();
        if (!it || it->myinteract != interaction::on) return;
        // Cleared before the check of story, so a press during a running scene is dropped and
        // doesn't start another one afterwards.
        it->myinteract = interaction::off;
        if (!story.over()) return;
        // The host comes first: without him the sphinx says nothing, however many quizzes have
        // been found.
        if (!darudhere()) story = be_silent();
        else if (the<obj_board_inventory>()->qcount < wanted_qs) story = refuse(smells_nothing);
        else story = ask();
    }
    void left() override {
        if (const Ref<obj_board_event_sphinx_darud> it = sphinx(); it && it->lifted > 0) it->destroy();  // else it would fly over the next screen
    }

private:
    Sequence be_silent() {
        co_await refuse(says_nothing);
        remark("daroz", {"No host, no quiz. He's just a rock now.", "sphinx2_a_rock"}, 100);
    }
    // Also used by be_silent(), which adds its remark only once the player is free again.
    Sequence refuse(const Talk& talk) {
        take_player();
        co_await say_below(talk);
        free_player();
    }

    Sequence ask() {
        take_player();
        co_await say_below(one_more);
        // The Ref turns empty when the quiz is gone, which is what ends the wait below.
        const Ref<obj_quizsequence> quiz = ask_on_board("sphinx2", 0);
        while (quiz) co_await frames(1);
        // Taken once more, so the player is held during the farewell in whatever state the quiz
        // left things.
        take_player();
        co_await frames(10);
        farewell.set_messages();
        const Ref<obj_board_writer> box = bw_make();
        box->side = box_at::bottom;
        while (box) {
            // The box may have no writer at the moment, hence the first test. has_glasses keeps
            // the change from being repeated in each frame while this message is up.
            if (box->writer && box->writer->msgno == farewell.message(4) && !sphinx()->has_glasses) dress_for_holiday();
            co_await frames(1);
        }
        co_await fly_away();
    }

    void dress_for_holiday() const {
        // The collected ones pass from the inventory to the sphinx, which gets the same number as
        // was asked for.
        the<obj_board_inventory>()->qcount = 0;
        sphinx()->qs = wanted_qs;
        sphinx()->put_on_glasses();
        sphinx()->face = 1;
        snd_play(snd_twinkle, 1, 0.8);
    }

    // Frees the player before the sphinx is out of sight.
    Sequence fly_away() {
        const Ref<obj_board_event_sphinx_darud> it = sphinx();
        snd_play(snd_jump);
        scr_lerpvar(it, &obj_board_event_sphinx_darud::lifted, 0, 40, 30, ease::quad);
        // One frame longer than the first rise of 30, so that it has finished before the second
        // one starts to write the same field. The second goes on from 40, where the first ends.
        co_await frames(31);
        snd_play(snd_host_leap);
        scr_lerpvar(it, &obj_board_event_sphinx_darud::lifted, 40, 320, 150, ease::quad, ease::in);
        // Matches the 150 frames of the second rise, so the sphinx goes when it reaches 320. If
        // the screen is left sooner, left() destroys it.
        scr_doom(it, 150);
        it->xscale = 0;  // no wall stays behind on the ground
        scr_board_gridreset();
        co_await frames(15);
        rova->facing = facing::down;
        free_player();
    }
};

// --- The voucher behind it ------------------------------------------------------------------------------------------------------------------

struct obj_b2sphinxvoucher : Object<obj_b2sphinxvoucher, obj_board_event> {
    // The voucher is laid out once, on creation and not on entry, so coming back doesn't bring a
    // new one.
    void create() override {
        Parent::create();
        const auto [to_x, to_y] = board_place(*this, 5.5, 3.5);
        voucher = make<obj_board_pickup>(to_x, to_y);
        voucher->type = "voucher";
        voucher->value = 100;
    }
    void entered() override { duzazi->follow = true; }
    void shown() override {
        // An empty Ref means that the voucher has been taken. is_taken is set even if the host is
        // away, so his remark isn't made up for later.
        if (voucher || std::exchange(is_taken, true)) return;
        if (darudhere()) remark("darud", {"Congrats kids, you've earned it!", "b2voucher_earned"}, 60);
    }

private:
    Ref<obj_board_pickup> voucher;
    bool is_taken = false;
};
