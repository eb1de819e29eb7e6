// Zideza on the route on which everything freezes: she sees what Rova wants, and does it.
#include "core/globals.hpp"
#include "flags/earlier_chapters.hpp"
#include "party/party.hpp"
#include "party/route.hpp"
#include "scenes/city/waiting.hpp"
#include "show/point_display.hpp"
#include "text/dialogue/dialogue.hpp"

namespace {

// Index of "Proceed" in each question about the mice. The other choice there, 0, gives in.
constexpr int proceed = 1;

// --- A switch to stand on ------------------------------------------------------------------------------------------------------------

const Talk stay = {"frost_stay", {{"zideza", 2, "* You STAY on that switch^1, Rova."}, {"zideza", 5, "* Or do you need a dog treat?"}}, {"Yes", "Nooooo"}};
const Talk so_honest = {"frost_treat", {{"zideza", 5, "* (Why did that sound so honest?)"}}};
const Talk enough = {"frost_howling", {{"zideza", 2, "* That's enough howling."}}};
// Both answers send the controller 70, so it can't tell them apart; the choice only picks the
// text.
const Dialogue on_the_switch{1161, stay, [](int choice) -> Reply {
                                 tell<obj_controller_dw_city_big_2>(70);
                                 return choice == 0 ? so_honest : enough;
                             }};

const Talk stepping_off = {"frost_stepping_off",
                           {{"zideza", 5, "* (Nothing bad is going to happen.)"},
                            {"zideza", 5, "* (It was good that I got the ring. It was.)"},
                            {"zideza", 6, "* (Think of something else. Think of soup.)"},
                            {"zideza", 7, "* (If I stepped off this switch^1, then Rova...)"},
                            {"zideza", 7, "* (SOUP.)"},
                            {"zideza", 7, "* (Who thinks a thing like that? That's horrible!)"}},
                           {"It's horrible", "It's natural"}};
const Talk out_loud = {"frost_out_loud", {{"zideza", 1, "* Wh-what's what?"}, {"zideza", 6, "* ...I said that out LOUD?"}}};
// The choice is ignored: "It's horrible" and "It's natural" both send 14 and lead to out_loud.
const Dialogue her_thoughts{1163, stepping_off, [](int) -> Reply {
                                tell<obj_controller_dw_city_big_2>(14);
                                return out_loud;
                            }};

// --- An advertisement for a giant wheel -----------------------------------------------------------------------------------------------------

const Talk wheel = {"frost_wheel",
                    {"* (An advertisement for a giant ferris wheel.)",
                     {"zideza", 8, "* It's so BIG!"},
                     {"zideza", 0, "* The one at the festival had four seats^1, and a goat."},
                     {"zideza", 3, "* Do you think that Daroz would like to ride it?"},
                     {"zideza", 5, "* ...No. Forget it."}},
                    {"I'd ride#with you", "Daroz#wouldn't", "Daroz would"}};
const Talk rocking = {"frost_rocking", {{"zideza", 4, "* You'd only rock it at the top. Like when we were six! No^1, thank you!"}}};
const Talk a_nice_wave = {"frost_a_nice_wave",
                          {{"zideza", 5, "* You're right."},
                           {"zideza", 5, "* She'd laugh at me."},
                           {"zideza", 6, "* Then she'd push me out."},
                           {"zideza", 3, "* And I'd fall^1, and she'd wave..."},
                           {"zideza", 6, "* ...and it would be such a nice wave..."}}};
const Talk since_when = {"frost_since_when",
                         {{"zideza", 4, "* Really? She WOULD?"},
                          {"zideza", 0, "* Thank you^1, Rova! You're the expert!"},
                          {"zideza", 5, "* ..."},
                          {"zideza", 5, "* (Since WHEN is Rova the expert?)"}}};
const Dialogue riding{1191, wheel, [](int choice) -> Reply {
                          if (choice == 1) return a_nice_wave;
                          if (choice == 2) return since_when;
                          // Only a phase above 0 marks the controllers with weird_prompt. The text
                          // gives no hint of it, because rocking is the answer in either case.
                          if (scr_sideb_get_phase() > 0)
                              for (obj_controller_dw_city_big_2& city : each<obj_controller_dw_city_big_2>()) city.weird_prompt = true;
                          return rocking;
                      }};

// --- Mice. At the first of their puzzles she asks twice ------------------------------------------------------------------------------------------

const Talk leaving_me = {"frost_leaving_me", {{"zideza", 2, "* You're not really leaving me here^1, are you?"}}, {"Sorry. I'll#do it", "Proceed"}};
// An answer that has choices itself, so "Proceed" leads to a second question with the same two
// choices in the same order.
const Talk so_many = {
    "frost_so_many", {{"zideza", 1, "* Wh-what? But the mice!"}, {"zideza", 2, "* There are SO many^1, Rova!"}}, {"Sorry. I'll#do it", "Proceed"}};
const Talk backed_down = {"frost_backed_down", {{"zideza", 3, "* Th-thank you."}}};
const Talk she_is_silent = {"frost_silent", {{"zideza", 7, "* B-but..."}, {"zideza", 7, "* ..."}}};
// Shared by both questions, so giving in at the first or the second leaves the switches in the
// same state: backeddown 1 and introCon 8.
Reply back_down() {
    for (obj_mouseSpawnSwitch& it : each<obj_mouseSpawnSwitch>()) it.backeddown = 1, it.introCon = 8;
    return backed_down;
}
// Proceeding once changes nothing on the switches yet. It only brings so_many, and the choice made
// there decides.
const Dialogue first_mice{1202, leaving_me, [](int choice) -> Reply {
                              if (choice != proceed) return back_down();
                              return so_many;
                          }};
// Has no question of its own, since the choice it handles is the one offered by so_many.
const Dialogue asked_twice{1204, [](int choice) -> Reply {
                               if (choice != proceed) return back_down();
                               // From these two questions, 131 is reached only by "Proceed" twice;
                               // a single "Sorry" ends in 8.
                               for (obj_mouseSpawnSwitch& it : each<obj_mouseSpawnSwitch>()) it.introCon = 131;
                               return she_is_silent;
                           }};

const Talk only_a_joke = {
    "frost_only_a_joke",
    {{"zideza", 4, "* Okay! Let's!"}, {"zideza", 5, "* (So it was only one of Rova's jokes.)"}, {"zideza", 6, "* (One of the mean ones.)"}}};
void go_to(int stage) {
    for (obj_controller_city_mice2& it : each<obj_controller_city_mice2>()) it.icon = stage;
}
// next is a template argument and not a parameter, so that walks_on<4>, walks_on<6> and so on are
// functions of the choice alone and can be handed to a Dialogue as they are.
template <int next>
Reply walks_on(int choice) {
    if (choice != proceed) {
        constexpr int gave_in = 999;
        // Giving in counts as a failure only if the flag shows progress. With the flag at 0 just
        // the stage changes, and the same text follows.
        if (global::flag[flag_frost_progress] > 0) scr_sideb_fail();
        // 999 lies far from the stages 4 to 12 that proceeding sets, so it can't be mistaken for
        // one of them.
        go_to(gave_in);
        return only_a_joke;
    }
    go_to(next);
    // The timer starts again with the new stage; otherwise it would carry over the count from the
    // previous one.
    for (obj_controller_city_mice2& it : each<obj_controller_city_mice2>()) it.timer = 0;
    return nothing;
}
const Talk another = {
    "frost_another", {{"zideza", 8, "* Oh^1, another puzzle!"}, {"zideza", 0, "* How do we solve it this time?"}}, {"Let's solve#it together", "Proceed"}};
const Talk nowhere = {"frost_nowhere",
                      {{"zideza", 2, "* How?"}, {"zideza", 2, "* There's nowhere to go."}, {"zideza", 3, "* It's blocked^1, Rova. Look."}},
                      {"Sorry. I'll#do it", "Proceed"}};
const Talk everything_okay = {
    "frost_everything_okay", {{"zideza", 2, "* Rova? What are you doing?"}, {"zideza", 2, "* Is everything okay?"}}, {"Sorry. I'll#do it", "Proceed"}};
const Talk lightning = {"frost_lightning",
                        {{"zideza", 2, "* There's lightning in the way."},
                         {"zideza", 7, "* It'll hit me if I go on."},
                         {"zideza", 5, "* You can't have heard me before^1, can you? On the switch?"},
                         {"zideza", 3, "* You'd never let me get hurt."}},
                        {"Sorry. I'll#do it", "Proceed"}};
const Talk her_name = {"frost_your_name", {{"zideza", 7, "* R-Rova..."}, {"zideza", 7, "* Rova...?"}}, {"Sorry. I'll#do it", "Proceed"}};
// Each question passes its own next stage, two higher than the one before. "Proceed" at mice_3
// sets icon to 8 and timer to 0, while choice 0 at any of the five sets icon to 999.
const Dialogue mice_1{1205, another, walks_on<4>}, mice_2{1224, nowhere, walks_on<6>}, mice_3{1226, everything_okay, walks_on<8>},
    mice_4{1228, lightning, walks_on<10>}, mice_5{1230, her_name, walks_on<12>};

// --- A ring that costs more than they have, whatever they have --------------------------------------------------------------------------------------

const Talk a_ring = {"frost_ring", {{"zideza", 5, "* (As if Rova would buy ME a ring.)"}}, {"Get it", "We're fine"}};
// ~1 is the place of the price, which for_sale fills in when it returns this Talk.
const Talk lets_ask = {"frost_ring_ask",
                       {{"zideza", 1, "* Oh! Well^1, we can ask."},
                        {"zideza", 3, "* Excuse me?"},
                        {"zideza", 8, "* What does this one cost?"},
                        "* For you^1, only $~1!",
                        {"zideza", 3, "* We don't have that much."},
                        {"zideza", 6, "* (It was sweet of Rova^1, though.)"}},
                       {"Get it", "We're fine"}};
const Talk you_mean_me = {"frost_ring_me",
                          {{"zideza", 5, "* Hm?"}, {"zideza", 1, "* You mean that I should get it?"}, {"zideza", 3, "* But we can't pay for it."}},
                          {"Get it", "We're fine"}};
const Talk what_do_you_want = {"frost_ring_want",
                               {{"zideza", 2, "* We don't have the money."},
                                {"zideza", 2, "* I counted it twice."},
                                {"zideza", 9, "* So what do you want me to DO?"},
                                {"zideza", 7, "* ...Rova?"}},
                               {"Get it", "We're fine"}};
// Still carries choices, so that fifth_time has one to handle; okay has none, which ends the
// questions.
const Talk could_never = {"frost_ring_never", {{"zideza", 7, "* I-I could never do that!"}}, {"Get it", "We're fine"}};
const Talk okay = {"frost_ring_okay", {{"zideza", 7, "* O-okay..."}}};
const Talk no_ring = {"frost_ring_no", {{"zideza", 0, "* Right! What would we do with a ring?"}}};

// Returns the answer to "Get it", which leads to the next question. "We're fine" ends the talk.
Reply insists(int choice, Reply then) {
    // The argument then is built before this test, so for_sale formats its price even if the
    // answer is "We're fine", and it is dropped unused.
    if (choice == 0) return then;
    // Sent on a refusal at any of the five questions, so the number is 72 however far the talk
    // went.
    tell<obj_oddEvent_adseller_city_big_2>(72);
    return no_ring;
}
const Dialogue for_sale{1208, a_ring, [](int choice) -> Reply {
                            // The money is shown from the first "Get it" on, and second_time takes
                            // the display away again on the next one.
                            if (choice == 0) make<obj_moneydisplay>();
                            // One more than the party owns, so the ring can't be paid for: with
                            // 250 the price is $251, with 0 it is $1.
                            return insists(choice, {lets_ask, {fmt::format("{}", global::gold + 1)}});
                        }};
const Dialogue second_time{1210, [](int choice) -> Reply {
                               if (choice == 0) destroy_all<obj_moneydisplay>();
                               return insists(choice, you_mean_me);
                           }};
// On "Get it", this question and the next send nothing to other objects; they only pass on to the
// next text.
const Dialogue third_time{1211, [](int choice) -> Reply { return insists(choice, what_do_you_want); }};
const Dialogue fourth_time{1212, [](int choice) -> Reply { return insists(choice, could_never); }};
const Dialogue fifth_time{1213, [](int choice) -> Reply {
                              // Sent only when "Get it" is chosen at the last question too, just
                              // before okay. A refusal sends 72 instead.
                              if (choice == 0) tell<obj_oddEvent_adseller_city_big_2>(6);
                              return insists(choice, okay);
                          }};

// --- And then, down ---------------------------------------------------------------------------------------------------------------------------------------

const Talk manhole = {"frost_manhole", {"* (It's a manhole.^1 There's a ladder inside.)", "* (Enter it?)"}, {"Yes", "No"}};
const Talk climbed = {"frost_climbed", {"* (You climbed in.)"}};
const Dialogue down{1222, manhole, [](int choice) -> Reply {
                        // Every choice but 0 ends here, so the entrance gets its 1 only if the
                        // party really climbs in.
                        if (choice != 0) return nothing;
                        tell<obj_weirdroute_sewerEntrance>(1);
                        return climbed;
                    }};

}  // namespace
