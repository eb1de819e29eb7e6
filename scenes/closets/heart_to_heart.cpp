// A talk between two closets, in which Rova can ask Daroz or Duzazi how they are. It takes place once at most.
#include "core/globals.hpp"
#include "cutscene/story_scene.hpp"
#include "flags/closets.hpp"
#include "overworld/walking/player.hpp"
#include "party/route.hpp"

namespace {

// Rova sets the scene off by reaching this x, and at its end the party gathers no further right
// than this.
constexpr double walks_in = 460;
// Daroz's last stop, near the left edge. Rova's place beside her is counted from here: 96 + 80 =
// 176.
constexpr double daroz_x = 96, floor_y = 236;  // at the far end

const Talk looks_around = {"closet_talk_looks_around", {{"daroz", '0', "* Dude had his own head made.^1 Eight times.^1 This is the bad one."}}};
const Talk good_moment = {
    "closet_talk_good_moment",
    {{"duzazi", 'I', "* (Rova.^1 She's looking at nothing.^1 She isn't even hitting it.)"}, {"duzazi", 'I', "* (This might be a good moment to talk.)"}}};
// story() branches on the place of the answer: 0 asks Daroz, 1 asks Duzazi, and anything else is
// taken as "Don't". Reordering the answers means changing the branches too.
const Talk whom = {"closet_talk_whom", {{"duzazi", 'I', "* (Would you ask Daroz how she's doing?)"}}, {"#Ask Daroz", "#Ask Duzazi", "Don't"}};
const Talk she_will_say = {"closet_talk_dont", {{"duzazi", 'c', "* (...You're right.^1 She'll say it when she wants to.)"}}};

// --- Daroz -------------------------------------------------------------------------------------------------------------------------------

const Talk how_are_you = {"closet_talk_daroz",
                          {{"daroz", '6', "* How am I DOING?^1 What are you^1, a dentist?"},
                           {"daroz", '1', "* ..."},
                           {"daroz", 'S', "* You know when you're flying^1, in a dream?"},
                           {"daroz", 'V', "* And you kinda notice.^1 And you keep flapping."}}};
// Only the third answer, number 2, leads to two_friends. The first two share greeting_card.
const Talk not_that_much = {
    "closet_talk_not_that_much", {{"daroz", 'T', "* (It doesn't bother me THAT much.)"}}, {"I'm not#a dream", "Your friends#are real", "Sucks to#be you"}};
const Talk greeting_card = {"closet_talk_card",
                            {{"daroz", '8', "* Pff!^1 You said that like a greeting card!"}, {"daroz", 'Q', "* With a kitten on it.^1 In a teacup."}}};
const Talk two_friends = {"closet_talk_two_friends",
                          {{"daroz", '3', "* Says Rova.^1 Who has two friends."}, {"daroz", 'L', "* And one of 'em is reading a crate."}}};
const Talk thanks = {"closet_talk_thanks", {{"daroz", 'N', "* ...Thanks for asking^1, or whatever."}, {"duzazi", '5', "* (It's a very interesting crate.)"}}};

// --- Duzazi ------------------------------------------------------------------------------------------------------------------------------

const Talk how_is_he = {"closet_talk_duzazi",
                        {{"duzazi", '9', "* ...Me?"},
                         {"duzazi", 'X', "* I jumped on a raft.^1 I played the tambourine.^1 I was a surfboard!"},
                         {"duzazi", 'a', "* And Rova's mother is asleep in a glass ball."}}};
// Answer 0 leads to easy, the other one to on_task.
const Talk forgot_it_all = {
    "closet_talk_forgot", {{"duzazi", 'D', "* For a moment^1, I forgot about everything."}}, {"It's fine to#take it easy", "Stay on#task"}};
const Talk easy = {"closet_talk_easy", {{"duzazi", 'O', "* Then I'll take it easy.^1 Very carefully."}}};
const Talk on_task = {"closet_talk_on_task", {{"duzazi", '4', "* Yes.^1 No more rounds.^1 Not even a small one."}}};
const Talk the_festival = {"closet_talk_festival",
                           {{"duzazi", '2', "* When you're home^1, there will be your Festival."},
                            {"duzazi", '8', "* Everything on a stick^1, Daroz says.^1 And a guy with a tuba."},
                            {"duzazi", 'Q', "* Would you buy her something there?^1 Whatever smells best."}}};
// Only the first answer, number 0, goes on to with_whom. The other two end the talk with a reply
// of their own, still_a_stick for 1 and a_little for 2.
const Talk from_me = {
    "closet_talk_from_me", {{"duzazi", 'Q', "* And tell her that it was from me?"}}, {"I'm not going#with her", "I'll say it's#from me", "Of course"}};
const Talk still_a_stick = {"closet_talk_from_rova", {{"duzazi", 'X', "* ...She'd still get the stick.^1 That's what matters."}}};
const Talk a_little = {"closet_talk_of_course", {{"duzazi", 'O', "* Then I'll have been there^1, a little."}}};
// These four answers are in the same order as the replies in the array in talk_to_duzazi(). A new
// or moved answer has to be matched there.
const Talk with_whom = {"closet_talk_with_whom",
                        {{"duzazi", 'L', "* Oh!"}, {"duzazi", 'K', "* But then^1, whom are you going with?"}},
                        {"Zideza", "You or#nobody", "Dazaze", "Not going"}};
// The reply while scr_sideb_get_phase() isn't above 0. After that, zideza_is_quiet takes its
// place.
const Talk with_zideza = {"closet_talk_zideza", {{"duzazi", '2', "* How nice!^1 Do bring two pencils.^1 She'll want to lend you one."}}};
const Talk zideza_is_quiet = {"closet_talk_zideza_quiet", {{"duzazi", '6', "* Daroz says that she's been very quiet.^1 Let HER choose the stick."}}};
const Talk with_duzazi = {"closet_talk_you", {{"duzazi", 'D', "* ..."}, {"duzazi", 'b', "* Then win me something small.^1 It has to fit in here."}}};
const Talk with_dazaze = {"closet_talk_dazaze", {{"duzazi", 'J', "* The one who looks at ceilings?^1 There isn't one^1, outside!"}}};
const Talk with_nobody = {"closet_talk_nobody", {{"duzazi", '3', "* But Rova!^1 The STICKS!"}}};

}  // namespace

// The whole talk is one sequence: Daroz wanders off, Rova chooses whom to ask, one of the two
// branches runs, and the party gathers again. Each answer is kept in a flag of its own, and
// flag_closet_talk doubles as the mark that the scene is over.
struct obj_room_puzzle_closet_1a : Object<obj_room_puzzle_closet_1a, obj_story_scene> {
    // The flag leaves 0 as soon as whom is answered. "Don't" is saved as 3, so declining uses up
    // the scene as well.
    bool due() const override { return global::flag[flag_closet_talk] == 0; }
    // While something else holds the player, interact isn't 0 and the scene waits, even if Rova is
    // already far enough in.
    bool ready() override { return global::interact == 0 && the<obj_mainchara>()->x >= walks_in; }

    void enter() override { all_look("l"); }
    Sequence story() override {
        boxes_at("bottom");
        co_await daroz_wanders_off();
        // Saved before the chosen branch runs, so the scene is no longer due from this moment, not
        // just from its end.
        const int answer = remember(flag_closet_talk, co_await ask(whom));
        if (answer == 0) co_await talk_to_daroz();
        else if (answer == 1) co_await talk_to_duzazi();
        else co_await say(she_will_say);
        co_await frames(15);
        // Rova may be in two very different places now: at 176 after the talk with Daroz, or still
        // where the scene began. The party gathers around wherever that is.
        const Ref<obj_mainchara> came_in = the<obj_mainchara>();  // they walk back, and look to the way on
        // The cap matters only if Rova hasn't walked to Daroz. From x = 470 it gives 460, and the
        // other two places become 498 and 542; from 176 it stays 176, with 214 and 258.
        const double x = std::min(came_in->x, walks_in), y = came_in->y;
        co_await gather({x, y}, {x + 38, y - 22}, {x + 82, y - 6}, 50, "l");
        party_back("l");
    }

private:
    // Saves Rova's answer in a flag, counted from 1. Returns it as it was, counted from 0.
    static int remember(Flag flag, int answer) {
        // Zero has to keep meaning "not asked yet", which due() relies on. Answer 2 is saved as 3,
        // but 2 is returned, so callers compare and index with the number from ask().
        global::flag[flag] = answer + 1;
        return answer;
    }

    Sequence daroz_wanders_off() {
        co_await frames(12);
        // Not awaited, so that Duzazi steps aside while Daroz is already walking. Only Daroz's
        // walk holds up the sequence.
        walk_to(duzazi, 500, floor_y + 8, 20);
        co_await walk_to(daroz, 290, floor_y, 50);
        turn(daroz, "u");
        co_await frames(20);
        co_await say(looks_around);
        co_await walk_to(daroz, daroz_x, floor_y, 50);
        turn(daroz, "l");
        co_await frames(20);
        turn(duzazi, "r");
        turn(rova, "l");
        co_await say(good_moment);
    }

    // Rova stops to the right of Daroz, so "r" turns Daroz to Rova and "l" turns her away. She
    // looks away for the question, and back only to say thanks.
    Sequence talk_to_daroz() {
        co_await walk_to(rova, daroz_x + 80, floor_y, 70);
        turn(duzazi, "u");
        co_await frames(10);
        turn(daroz, "r");
        co_await say(how_are_you);
        turn(daroz, "l");
        co_await frames(20);
        // Compares the returned number, counted from 0. The flag holds 3 for the same answer.
        const bool has_two_friends = remember(flag_closet_daroz, co_await ask(not_that_much)) == 2;
        co_await say(has_two_friends ? two_friends : greeting_card);
        turn(daroz, "r");
        co_await say(thanks);
    }

    Sequence talk_to_duzazi() {
        scr_emote(duzazi, "!", 20);
        // Four frames more than the emote is given, so that the first line doesn't come up on top
        // of it.
        co_await frames(24);
        co_await say(how_is_he);
        co_await say(remember(flag_closet_duzazi, co_await ask(forgot_it_all)) == 0 ? easy : on_task);
        co_await frames(20);
        co_await say(the_festival);
        const int gift = remember(flag_festival_treat, co_await ask(from_me));
        // Answers 1 and 2 end the talk here, and flag_festival_with then stays as it was.
        if (gift > 0) co_return co_await say(gift == 1 ? still_a_stick : a_little);
        // Both sides are constants of the same type, so the reference is bound to the chosen text
        // itself and its address can go into the array below.
        const Talk& zideza = scr_sideb_get_phase() > 0 ? zideza_is_quiet : with_zideza;
        const Talk* const answers[] = {&zideza, &with_duzazi, &with_dazaze, &with_nobody};
        // The answer is saved and used as an index in one go: "Dazaze" is number 2, is saved as 3,
        // and picks with_dazaze.
        co_await say(*answers[remember(flag_festival_with, co_await ask(with_whom))]);
    }
};
