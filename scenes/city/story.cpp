// Questions of the scenes on the way to the neon city and in it, in the order of the story.
#include "core/globals.hpp"
#include "flags/city.hpp"
#include "party/party.hpp"
#include "scenes/city/waiting.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/messages.hpp"

namespace {

const Talk an_offer = {"story_offer",
                       {{"dazaze", 1, "* You. I had hoped for somebody."},
                        {"dazaze", 5, "* Still^1, next to Daroz^1, you're promising. So is a chair."},
                        {"dazaze", 'E', "* So I'll be generous. On MY side^1, you may carry the flag."},
                        {"dazaze", 6, "* ...When it's raining."}},
                       {"Join", "Do not join"}};
const Talk how_dare_you = {"story_offer_join", {{"dazaze", 'B', "* Is that how one says yes to ME!?"}, {"dazaze", 'C', "* Then we must settle this."}}};
const Talk not_surprised = {"story_offer_no", {{"dazaze", 7, "* I see. I had it in writing already."}, {"dazaze", 'I', "* Then we must settle this!"}}};
const Dialogue offers{1109, an_offer, [](int choice) -> Reply {
                          // Sent for either answer. Both replies end with "we must settle this",
                          // so the scene goes on from the same number and the choice changes the
                          // words alone.
                          tell<obj_ch2_scene11a>(10);
                          return choice == 0 ? how_dare_you : not_surprised;
                      }};

const Talk fork = {"story_fork",
                   {{"duzazi", 0, "* There's a fork in the path."},
                    {"duzazi", 0, "* We'd see more if we split up."},
                    {"duzazi", 7, "* With whom would you like to go^1, Rova?"}},
                   {"With you", "With Daroz"}};
const Dialogue splitting{1057, fork, [](int) -> Reply {
                             tell<obj_ch2_scene12>(10);  // this scene reads the choice itself
                             return nothing;
                         }};

// --- In a boat, with Duzazi ------------------------------------------------------------------------------------------------------------------

const Talk odd = {
    "story_odd", {{"duzazi", 'I', "* Rova^1, is it odd..."}, {"duzazi", 1, "\\M0* ...that I like this so much?"}}, {"I like it#too", "It's strange"}};
const Dialogue is_it_odd{1111, odd, [](int) -> Reply {
                             // The boat scene gets 15 whatever the answer is. The questions of
                             // this ride all steer the same object, with 15 here, 20 in what_is_it
                             // and 28 in glad, so a new one needs a number that isn't taken.
                             tell<obj_ch2_scene21_loop>(15);
                             return nothing;
                         }};

// ~1 in the first answer is a slot. what_is_it supplies the name for it when the question opens,
// so the Talk can't be used without that list.
const Talk thinking = {"story_thinking", {{"duzazi", 2, "* You're thinking of something. What is it?"}}, {"Thinking#of ~1", "Thinking#of you", "?"}};
// The names have keys of their own because they are put into another text. Calling one, as in
// daroz(), gives the string for the slot.
const Text daroz{"Daroz", "story_thinking_daroz"}, zideza{"Zideza", "story_thinking_zideza"}, dazaze{"Dazaze", "story_thinking_dazaze"};
// Counts up from 2, so Zideza is 3 and Dazaze 4. The values must agree with what is written to the
// flag, so names can't be moved around or inserted here alone.
enum { of_daroz = 2, of_zideza, of_dazaze };  // flag_thinks_of
const Dialogue what_is_it{1113,
                          []() -> Reply {
                              const int whom = static_cast<int>(global::flag[flag_thinks_of]);
                              // Pairs the Talk with the list for its slots. With the flag at 3 the
                              // first answer becomes "Thinking of Zideza"; 2 gives Daroz and 4
                              // gives Dazaze.
                              return {thinking, {whom == of_daroz ? daroz() : whom == of_zideza ? zideza() : whom == of_dazaze ? dazaze() : ""}};
                          },
                          [](int) -> Reply {
                              // The three answers aren't told apart: each of them sends 20, and
                              // none is stored.
                              tell<obj_ch2_scene21_loop>(20);
                              return nothing;
                          }};

const Talk as_you_are = {"story_as_you_are", {{"duzazi", 1, "* I'm glad that you are how you are."}}, {"I like that#you're#Duzazi", "..."}};
const Talk a_prince = {"story_a_prince",
                       {{"duzazi", 'D', "* O-oh!"},
                        {"duzazi", 1, "* Nobody has ever said that to me."},
                        {"duzazi", 'O', "* They say \"Prince\"."},
                        {"duzazi", 1, "* Or \"Prince^1, the stairs\"."},
                        {"duzazi", 'O', "* So from you^1, it..."},
                        {"duzazi", 1, "* It means a lot. That's all."}}};
const Talk three_dots = {"story_three_dots",
                         {{"duzazi", 'D', "* ..."},
                          {"duzazi", 'Q', "* That is SO you."},
                          {"duzazi", 'P', "* Ha ha! I ask^1, and you LOOK at me!"},
                          {"duzazi", 1, "* I've learned to tell them apart^1, you know."},
                          {"duzazi", 2, "* That one had a smile behind it."},
                          {"duzazi", 1, "* I like those best."},
                          {"duzazi", 2, "* ...Look^1, a duck!"}}};
const Dialogue glad{1115, as_you_are, [](int choice) -> Reply {
                        // Comes before the choice is looked at, so the ride goes on from 28 in
                        // both cases. The choice decides between a_prince and three_dots and isn't
                        // kept.
                        tell<obj_ch2_scene21_loop>(28);
                        return choice == 0 ? a_prince : three_dots;
                    }};

const Talk camera = {"story_camera",
                     {{"duzazi", 1, "* It's nearly over. There's a camera up ahead."}, {"duzazi", 'J', "* Should we pose?"}},
                     {"Do not pose", "Hug Duzazi", "Peace sign", "Rude gesture"}};
const Dialogue posing{1117, camera, [](int choice) -> Reply {
                          // Here the scene does need to know the answer, so it goes into a field
                          // of the ride. One is added so that no answer gives 0: "Do not pose" is
                          // 1, "Hug Duzazi" 2, "Peace sign" 3 and "Rude gesture" 4.
                          for (obj_ch2_scene21_loop& ride : each<obj_ch2_scene21_loop>()) ride.photocon = choice + 1;
                          return nothing;
                      }};

// --- Meanwhile, Daroz ---------------------------------------------------------------------------------------------------------------------------

const Talk wondering = {
    "story_wondering", {{"duzazi", 1, "* Rova?"}, {"duzazi", 'J', "* Do you ever wonder what Daroz is doing right now?"}}, {"Wondering", "Don't care"}};
// Both about_daroz and once_more reply with this, so it has to make sense after a first yes and
// after a late one.
const Talk shut_eyes = {"story_shut_eyes",
                        {{"duzazi", 2, "* Then let's close our eyes and imagine it!"}, {"duzazi", 'J', "* ...I see a chair. It's in the air."}}};
const Dialogue about_daroz{1061, wondering, [](int choice) -> Reply {
                               // Sends 10 for wondering and 20 for not caring. The second gets no
                               // text from here, so the scene has the next word.
                               tell<obj_ch2_scene23a>(choice == 0 ? 10 : 20);
                               if (choice == 0) return shut_eyes;
                               return nothing;
                           }};
const Talk really_not = {
    "story_really_not",
    {{"duzazi", 6, "* Are you sure?"}, {"duzazi", 'J', "* It could be interesting."}, {"duzazi", 1, "* If you COULD see her^1, would you look?"}},
    {"Wondering", "Really don't#care"}};
const Talk lets_go_on = {"story_lets_go_on", {{"duzazi", 'b', "* Then that's that."}, {"duzazi", 2, "* Let's go on."}}};
const Dialogue once_more{1063, really_not, [](int choice) -> Reply {
                             // The 10 is the same as in about_daroz, so a late yes takes up the
                             // scene where an early one would have. A second no sends 30 and not
                             // 20, which lets the scene tell it from the first.
                             tell<obj_ch2_scene23a>(choice == 0 ? 10 : 30);
                             return choice == 0 ? shut_eyes : lets_go_on;
                         }};

const Talk so_uh = {"story_so_uh", {{"daroz", 0, "* So^1, uh..."}}, {"Dark World", "Evil Dizir's#Castle"}};
const Dialogue small_talk{1119, so_uh, [](int) -> Reply {
                              // Either answer sends 10 and neither is stored, so the choice has no
                              // influence on what the scene is told.
                              tell<obj_ch2_scene23b>(10);
                              return nothing;
                          }};

// The answers make no difference: Daroz has to get through it alone.
const Talk what_would_rova_say = {"story_what_would_rova_say",
                                  {{"daroz", 'K', "* (Okay. Say something. ANYTHING.)"}, {"daroz", 'K', "* (What would Rova tell me to do?)"}},
                                  {"Point and let#hearts out", "Eat Moss"}};
const Talk no_better = {"story_no_better", {{"daroz", 'C', "* (...Yeah^1, no. Rova's no help^1, either.)"}}};
const Dialogue no_help{1121, what_would_rova_say, [](int) -> Reply {
                           // The first of four questions that steer obj_ch2_scene23c. It can't use
                           // goes_on, because that returns nothing and Daroz has a reply to give
                           // here.
                           tell<obj_ch2_scene23c>(10);
                           return no_better;
                       }};
// Serves questions whose answer is ignored, which is why the int has no name. The number is a
// template argument so that goes_on<20> is still a function of the choice alone, as a Dialogue
// expects, and no lambda has to be written for each question.
template <int next>
Reply goes_on(int) {
    tell<obj_ch2_scene23c>(next);
    return nothing;
}
const Talk silence = {"story_silence", {{"daroz", 'K', "* ..."}}, {"Do something#nuts", "Do something#crazy"}};
const Talk who_me = {"story_who_me", {{"daroz", 6, "* Huh? Me?"}}, {"Say something#romantic", "Say something#cool"}};
// Both answers read "Lie". They still count as 0 and 1, but goes_on doesn't look at the
// difference.
const Talk i_was_thinking = {"story_i_was_thinking", {{"daroz", 'A', "* So I was thinking^1, that we could^1, like..."}}, {"Lie", "Lie"}};
// Continues from the 10 of no_help in steps of ten: nuts sends 20, romantic 30 and lie 40. If two
// of them shared a number, the scene couldn't tell which question had been answered.
const Dialogue nuts{1123, silence, goes_on<20>}, romantic{1125, who_me, goes_on<30>}, lie{1127, i_was_thinking, goes_on<40>};

// --- In the city ----------------------------------------------------------------------------------------------------------------------------------

const Talk truce = {
    "story_truce", {{"zideza", 3, "* Um^1, Rova...?"}, {"zideza", 2, "* Would you have room for another truce?"}}, {"Of course", "Not a THIRD#one"}};
const Talk thanks = {"story_truce_yes", {{"zideza", 0, "* Thank you!"}}};
const Talk rather_you = {"story_truce_no", {{"zideza", 4, "* Very funny^1, Rova."}, {"zideza", 5, "* I'd still rather lose with you than win with HER."}}};
const Dialogue truces{1065, truce, [](int choice) -> Reply {
                          // The scene goes on from 20 with or without a truce. A refusal changes
                          // Zideza's reply and nothing else here, and no flag remembers it.
                          tell<obj_ch2_city01>(20);
                          return choice == 0 ? thanks : rather_you;
                      }};

const Talk not_locked = {"story_not_locked", {"* (The door isn't locked.)"}, {"Go Inside", "Don't#go in"}};
const Talk zideza_waits = {"story_zideza_waits",
                           {{"zideza", 'B', "* You're going in? By yourself?"},
                            {"zideza", 3, "* Okay. I'll wait out here."},
                            {"zideza", 9, "* Next to this sign. That drips."},
                            {"zideza", 'D', "* Take your time! I'm FINE!"}}};
const Talk daroz_waits = {"story_daroz_waits", {{"daroz", 6, "* Without ME?"}, {"daroz", 0, "* ...Whatever. I like walls."}}};
const Dialogue into_the_shop{1081, not_locked, [](int choice) -> Reply {
                                 // Staying outside returns before the tell, so the scene in front
                                 // of the shop isn't moved on.
                                 if (choice != 0) return nothing;
                                 tell<obj_ch2_room_vedirur_shop_exterior>(10);
                                 // Zideza is looked for first, so if both were in the party she
                                 // would speak and Daroz would not. With neither there, Rova goes
                                 // in without a word; the scene has been told 10 in each of these
                                 // cases.
                                 if (scr_havechar(who::zideza)) return zideza_waits;
                                 if (scr_havechar(who::daroz)) return daroz_waits;
                                 return nothing;
                             }};

const Talk for_whom = {"story_for_whom",
                       {{"duzazi", 'J', "* Oh^1, what have you got there?"}, {"duzazi", 1, "* And whom is it for?"}},
                       {"Give to#Duzazi", "Give to#Daroz", "Give to Zideza", "Give to Dazaze"}};
const Dialogue giving{1083, for_whom, [](int choice) -> Reply {
                          // Turns the answers into 10, 20, 30 and 40 in the order of the list.
                          // Zideza is choice 2, so she gets 10 * (2 + 1) = 30. Moving the answers
                          // in for_whom would therefore change who receives the present.
                          tell<obj_ch2_city07>(10 * (choice + 1));
                          return nothing;
                      }};
const Talk whispered = {"story_whispered", {{"zideza", 'I', "* (Rova! Say something! PLEASE!)"}}, {"We have#a truce", "She's our#enemy"}};
const Dialogue helping{1085, whispered, [](int choice) -> Reply {
                           // Goes to the same object as the tens from giving. 11 and 12 lie
                           // between those numbers, so a word of help can't be taken for a
                           // present.
                           tell<obj_ch2_city07>(choice == 0 ? 11 : 12);
                           return nothing;
                       }};

const Talk that_cheese = {
    "story_that_cheese", {{"zideza", 2, "* Rova^1, are you going to touch that cheese?"}, {"zideza", 3, "* It's sweating."}}, {"I'll touch it", "I won't"}};
const Talk a_cheese = {"story_a_cheese", {"* (A cheese lies on the ground.)"}, {"I'll touch it", "I won't"}};
const Talk petted = {"story_petted", {"* (You pet the cheese.^1 It likes that.)", "* (It leans into your hand^1, and...)"}};
// The opening depends on the party, but both Talks list touching first and leaving second. That is
// why one answer function is enough; a change to the answers of one must be made in the other too.
const Dialogue cheese{1091, []() -> Reply { return scr_havechar(who::zideza) ? that_cheese : a_cheese; },
                      [](int choice) -> Reply {
                          // The cheese hears of both answers, 1 for touching and 15 for leaving
                          // it. Touching also returns petted, which breaks off at "and...", so
                          // what comes next is left to obj_mazecheese.
                          tell<obj_mazecheese>(choice == 0 ? 1 : 15);
                          if (choice == 0) return petted;
                          return nothing;
                      }};

const Talk goosebumps = {"story_goosebumps", {{"daroz", 0, "* ..."}, {"daroz", 1, "* You've got goosebumps."}, {"daroz", 'C', "* You okay?"}}, {"Yes", "No"}};
const Dialogue all_right{1129, goosebumps, [](int choice) -> Reply {
                             // "Yes" sends 10 and "No" sends 20. There is no reply to either, so
                             // the number is all that remains of the answer.
                             tell<obj_ch2_sceneex3>(choice == 0 ? 10 : 20);
                             return nothing;
                         }};

}  // namespace
