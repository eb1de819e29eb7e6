// Dialogues of the evening after the neon city, when Daroz stays overnight. Its scenes aren't played any more.
#include "core/globals.hpp"
#include "flags/city.hpp"
#include "scenes/city/waiting.hpp"
#include "text/dialogue/dialogue.hpp"

namespace {

// Each question is bound to a number and a function that receives the index of the chosen answer,
// counted from 0. The function tells the scene that is waiting which value to go on with, and
// returns the talk that follows, or nothing. The order of the answers in a question is therefore
// part of the logic.
const Talk going_home = {"overnight_home", {{"daroz", 1, "* So^1, are you going home?"}}, {"Yeah", "Not yet"}};
const Talk me_neither = {"overnight_not_yet", {{"daroz", 6, "* You're not?"}, {"daroz", 'A', "* ...Yeah. Me neither."}}};
const Dialogue way_home{1059, going_home, [](int choice) -> Reply {
                            // Both answers move the scene on, but to different values: "Yeah"
                            // sends 5 and ends the talk, "Not yet" sends 6 and lets Daroz reply.
                            tell<obj_ch2_scene30a>(choice == 0 ? 5 : 6);
                            if (choice == 0) return nothing;
                            return me_neither;
                        }};

const Talk sink = {"overnight_sink", {"* (It's the bathroom sink.)", "* (Run the tap?)"}, {"Yes", "No"}};
const Talk later = {"overnight_sink_later", {"* (The tap is patient.^1 It drips a little.)"}};
const Dialogue tap{1087, sink, [](int choice) -> Reply {
                       // Refusing tells the scene nothing, so only "Yes" passes it the 10.
                       if (choice != 0) return later;
                       tell<obj_ch2_scene31>(10);
                       return nothing;
                   }};

// --- In the dark, on the floor of Rova's room ------------------------------------------------------------------------------------------------

constexpr int answer_you = 2, no_answer = 3;
// answer_you and no_answer are positions in this list of answers, so reordering it means changing
// them too.
const Talk whom = {"overnight_whom",
                   {{"daroz", 'A', "* If you HAD to take somebody. To^1, like^1, a thing."}, {"daroz", 2, "* Zideza or Duzazi?"}},
                   {"Zideza", "Duzazi", "You", "..."}};
// Zideza and Duzazi both lead to this reply, so it has to fit either name.
const Talk into_the_pillow = {"overnight_mumbled",
                              {{"daroz", 'H', "* Say that again^1, WITHOUT the pillow!"},
                               {"daroz", 'K', "* It's not like I meant anything."},
                               {"daroz", 'K', "* Whatever. Good night."}}};
const Talk not_an_answer = {"overnight_her",
                            {{"daroz", 6, "* ME?"},
                             {"daroz", 'H', "* That wasn't one of the ANSWERS!"},
                             {"daroz", 'K', "* You can't just say that."},
                             {"daroz", 2, "* ...I'd be coming anyway. Obviously."}}};
const Talk stop_staring = {"overnight_staring", {{"daroz", 'K', "* It was a JOKE."}, {"daroz", 'H', "* I can SEE you staring! I can see in the dark!"}}};
const Dialogue take_somebody{1089, whom, [](int choice) -> Reply {
                                 // The choice is stored plus one, so "Zideza" leaves 1 and "..."
                                 // leaves 4, and no answer leaves a 0. It is written before the
                                 // scene is told to go on.
                                 global::flag[flag_daroz_asked_whom] = choice + 1;
                                 tell<obj_ch2_scene32>(10);
                                 return choice == answer_you ? not_an_answer : choice == no_answer ? stop_staring : into_the_pillow;
                             }};

const Talk plan = {"overnight_plan", {{"daroz", 2, "* You^1, me and Duzazi^1, in ONE class. Nobody could stop us."}}, {"Far-fetched", "Let's do it"}};
const Talk a_moustache = {"overnight_plan_easy",
                          {{"daroz", 3, "* Far-fetched? It's EASY."},
                           {"daroz", 'A', "* He already looks like your mom."},
                           {"daroz", 'A', "* So he's a cousin. From far away."},
                           {"daroz", 2, "* And Dizura makes him a moustache."}}};
// This answers "Let's do it", the second choice, while a_moustache answers "Far-fetched".
const Talk an_apple = {"overnight_plan_yes",
                       {{"daroz", 7, "* YES!"},
                        {"daroz", 1, "* ...He'd be SUCH a teacher's pet^1, though."},
                        {"daroz", 'M', "* He'd bring her an apple. Every day. With a bow."},
                        {"daroz", 0, "* He'd better bring me one^1, too."},
                        {"daroz", 3, "* What? I like apples."},
                        {"daroz", 'K', "* And that's NOT apple shampoo. That's my head."}}};
const Dialogue class_of_three{1165, plan, [](int choice) -> Reply {
                                  // The scene gets the same 5 for either answer, so the choice
                                  // changes only what Daroz says next and isn't kept here.
                                  tell<obj_ch2_scene32>(5);
                                  return choice == 0 ? a_moustache : an_apple;
                              }};

}  // namespace
