// Questions of the first journey: the legend, the town and the lessons of Duzazi, the prince of an empty kingdom, and the name of the group.
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "flags/castle.hpp"
#include "flags/party.hpp"
#include "scenes/first_journey/waiting.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/glyphs.hpp"

namespace {

// Lets the prince ask his questions, from the legend up to the vote on a name, and turns each
// answer into his next words. A Dialogue gets the number of the chosen label, counted from 0, and
// returns a Talk, sometimes with the name of a button to be put into it. Some answers also leave a
// trace: a flag for later, or a number told to an object that goes on with the scene. Such traces
// are set before the reply is returned. Texts with a button are put together when they are needed,
// since the constants are built only once.
constexpr int first = 0, second = 1;  // answers

// --- The legend -------------------------------------------------------------------------------------------------------------

const Talk two_heroes = {"prince_two_heroes",
                         {{"duzazi", 2, "* Welcome! I am the prince of the Kingdom of Darkness!"},
                          {"duzazi", 0, "* Rova! Daroz! There is a legend about this world."},
                          {"duzazi", 0, "* One day, two heroes of light shall come."},
                          {"duzazi", 0, "* And fulfill a prophecy of old."},
                          {"duzazi", 7, "* I know it by heart. I have had time."},
                          {"duzazi", 6, "* Please! Will you hear it?"}},
                         {"Listen", "No"}};
// A reply that is a question again: it has labels of its own, and the Dialogue named sure takes
// their answer.
const Talk are_you_sure = {
    "prince_are_you_sure",
    {{"duzazi", 9, "* ..."}, {"duzazi", 7, "* Are you sure? It is fairly important."}, {"duzazi", 8, "* I think it's a nice one. The two of you are in it!"}},
    {"Listen", "We know#it already"}};
// For those who want to listen at once. Those who hesitated first get the relieved version below.
const Talk then_i_begin = {"prince_then_i_begin", {{"duzazi", 2, "* Then I shall begin!"}}};
const Talk so_relieved = {"prince_so_relieved", {{"duzazi", 'H', "* Oh, good! Then I shall begin!"}}};
// Comes only after two refusals in a row. It breaks off in the middle, as the scene is continued
// by the object that sure has told.
const Talk rehearsed = {"prince_rehearsed",
                        {{"duzazi", 7, "* You have heard it? All of it?"},
                         {"duzazi", 8, "* And I rehearsed so much. With gestures."},
                         {"daroz", 0, "* Okay, cool. Which way's home?"},
                         {"duzazi", 0, "* You would have to seal the Eastern Fountain."},
                         {"daroz", 0, "* Like, turn it off? So nobody drinks from it?"},
                         {"duzazi", 0, "* It gives this world its shape! Do you know the legend at ALL?"},
                         {"daroz", 1, "* Nope."},
                         {"daroz", 1, "* But that's plenty of information. Bye."},
                         {"duzazi", 1, "* Wait! At least let me tell you how to..."}}};
// Sets no flag, even for "No", because that isn't final yet: are_you_sure asks once more, and only
// the second answer counts.
const Dialogue welcome{120, two_heroes, [](int choice) -> Reply { return choice == first ? then_i_begin : are_you_sure; }};
// Has only a function for the answer and no question of its own. The question was already put by
// welcome, as its reply to "No".
const Dialogue sure{122, [](int choice) -> Reply {
                        if (choice == first) return so_relieved;
                        // Reached only with the second refusal. Who says "No" first and "Listen"
                        // then has left by the line above, and counts as somebody who has heard
                        // the legend.
                        global::flag[flag_legend_refused] = 1;
                        // Told only on this path, so the object can tell the refusal from the
                        // beginning of the legend.
                        tell<obj_darkcastle_event>(30);
                        return rehearsed;
                    }};

// --- His town, and what he can teach --------------------------------------------------------------------------------------------

const Talk my_subjects = {"prince_my_subjects",
                          {{"duzazi", 2, "* And this is Castle Town!"},
                           {"duzazi", 0, "* My subjects would live here. If I had any."},
                           {"duzazi", 8, "* Don't worry about me! I wave at the houses."},
                           {"duzazi", 2, "* One day, somebody will wave back!"}},
                          {"I'll be#your#subject", "Keep#dreaming"}};
const Talk your_first_order = {"prince_your_first_order",
                               {{"duzazi", 7, "* W-what? Rova, you don't have to!"},
                                {"duzazi", 'D', "* I mean... if you insist..."},
                                {"duzazi", 'A', "* Ahem! By order of the prince, you shall..."},
                                {"duzazi", 9, "* You shall..."},
                                {"duzazi", 'X', "* Rova, what should I order?"}}};
const Talk i_will = {"prince_i_will", {{"duzazi", 8, "* Thank you, Rova! I will!"}}};
// Both the flag and the reply follow from the same comparison, so they have to be changed
// together.
const Dialogue town{125, my_subjects, [](int choice) -> Reply {
                        // Uses 1 and 2 instead of 1 and 0, so that a refusal can be told from a
                        // flag that is still 0.
                        global::flag[flag_duzazis_subject] = choice == first ? 1 : 2;
                        return choice == first ? your_first_order : i_will;
                    }};

// ~1 is the place for the name of a button. This Talk can't be used alone, but needs that name
// beside it, as in on_running.
const Talk running = {"prince_running", {{"duzazi", 0, "* Rova, do you know you can hold ~1 to run?"}}, {"I know", "Really!?"}};
const Talk no_hurry = {"prince_no_hurry",
                       {{"duzazi", 3, "* You know? But you never..."}, {"duzazi", 1, "* Oh."}, {"duzazi", 2, "* You are right. There's no hurry."}}};
// Contains ~1 as well, in contrast to no_hurry above, so it has to be returned together with the
// name of the button.
const Talk right_behind = {"prince_right_behind",
                           {{"duzazi", 0, "* Yes! Hold ~1, and you are faster!"},
                            {"duzazi", 2, "* I'll always be right behind you!"},
                            {"duzazi", 7, "* ...Unless that's why you want to run. Then I'm sorry."}}};
// Question and answer are both functions. The question has no choice to make, but it has to look
// up a button, and that should happen when Duzazi speaks, not when this constant is built.
const Dialogue on_running{130,
                          []() -> Reply {
                              // The inner braces hold what is put into the text: their first entry
                              // replaces ~1. The return type is written out above because it can't
                              // be deduced from braces.
                              return {running, {scr_get_input_name(button::cancel)}};
                          },
                          [](int choice) -> Reply {
                              // An if instead of the ?: used elsewhere, because a list in braces
                              // can't be a branch of ?:.
                              if (choice == first) return no_hurry;
                              // The same button as in the question. If one of them is changed, the
                              // other must follow, or the prince would ask about one button and
                              // explain another.
                              return {right_behind, {scr_get_input_name(button::cancel)}};
                          }};

// Names its button by ~1 too. It is the one that is also held for running, as both Dialogues look
// up button::cancel.
const Talk skipping = {"prince_skipping",
                       {{"duzazi", 0, "* Rova? When somebody talks for a long time..."}, {"duzazi", 0, "* Did you know that ~1 skips to the end?"}},
                       {"I know", "Really!?"}};
const Talk wanted_to = {"prince_wanted_to",
                        {{"duzazi", 3, "* You KNOW? And you let me finish?"},
                         {"duzazi", 'O', "* Then you listened because you wanted to."},
                         {"duzazi", 'Q', "* I'll make it worth your while. I promise."}}};
// Speaks about skipping without naming the button again, so it needs nothing put in.
const Talk quick_readers = {"prince_quick_readers",
                            {{"duzazi", 0, "* It's for quick readers!"},
                             {"duzazi", 0, "* Or if you're tired of what somebody says."},
                             {"duzazi", 8, "* But not of what I say. I hope."}}};
// Built like on_running, but neither of the replies contains ~1. So the answer can be a plain
// choice between two Talks, and only the question looks up the button.
const Dialogue on_skipping{132,
                           []() -> Reply {
                               return {skipping, {scr_get_input_name(button::cancel)}};
                           },
                           [](int choice) -> Reply { return choice == first ? wanted_to : quick_readers; }};

const Talk my_dummy = {"prince_my_dummy",
                       {{"duzazi", 2, "* That's the dummy I made! It has my smile!"},
                        {"duzazi", 0, "* This is a good chance to prepare."},
                        {"duzazi", 0, "* Shall I teach you how to fight, Rova?"}},
                       {"Yes", "Don't"}};
// Says only that it's about to begin. The lesson itself is started by what the Dialogue named
// lesson tells the event.
const Talk get_ready = {"prince_get_ready", {{"duzazi", 2, "* Then get ready! Both of you! The dummy, too!"}}};
// The ~1 in it stands for the menu button, not for cancel as in the questions before.
const Talk the_manual = {"prince_the_manual",
                         {{"duzazi", 9, "* Oh! You have already fought Dizura."},
                          {"duzazi", 'X', "* I was so excited that I forgot."},
                          {"duzazi", 2, "* Then take this. I made a Manual for you two!"},
                          {"duzazi", 0, "* Press ~1 for the menu. It's under ITEMs."},
                          "* (You got the Manual.)"}};
// One answer leads into a battle, the other one into a text that takes its place. Only the first
// concerns the event.
const Dialogue lesson{135, my_dummy, [](int choice) -> Reply {
                          // The refusal is dealt with first, and leaves before the event is told
                          // anything. So without a lesson, obj_tutorialbattleevent hears nothing
                          // from here.
                          if (choice != first) return {the_manual, {scr_get_input_name(button::menu)}};
                          // Has to stand before the return, which ends the function.
                          tell<obj_tutorialbattleevent>(20);
                          return get_ready;
                      }};

const Talk great_door = {"prince_great_door",
                         {{"duzazi", 9, "* The Great Door is open!"},
                          {"duzazi", 1, "* It has never been open."},
                          {"duzazi", 0, "* So that's how Dizura came in."},
                          {"duzazi", 0, "* I thought he had dug."},
                          {"duzazi", 2, "* Behind it, your adventure begins."},
                          {"duzazi", 2, "* The one that was foretold!"},
                          {"duzazi", 6, "* But it isn't foretold how."},
                          {"duzazi", 6, "* That is up to you, Rova."},
                          {"duzazi", 7, "* You'll meet people who want to fight."},
                          {"duzazi", 6, "* Most of them have never been asked anything else."},
                          {"duzazi", 6, "* Could you get through without hurting them?"},
                          {"duzazi", 8, "* Then it ends well. I'm sure of it."},
                          {"duzazi", 'M', "* And if not... I'd rather not say."},
                          {"duzazi", 7, "* I know. We've only just met."},
                          {"duzazi", 'X', "* And I'm already asking for a happy ending."}},
                         {"I can#do it", "..."}};
const Talk a_hero = {"prince_a_hero", {{"duzazi", 2, "* I knew it! I saw a hero the moment you fell down!"}, {"duzazi", 'Q', "* Let's do our best together."}}};
const Talk your_choice = {"prince_your_choice",
                          {{"duzazi", 7, "* I'm sorry. That was too much at once."},
                           {"duzazi", 0, "* It's your choice. It always will be."},
                           {"duzazi", 2, "* And whatever you choose..."},
                           {"duzazi", 'Q', "* You'll be good at it."}}};
// Both answers are accepted and neither is kept: no flag is set, so what was promised here can't
// be looked up later.
const Dialogue through_the_door{140, great_door, [](int choice) -> Reply { return choice == second ? your_choice : a_hero; }};

// --- Three papers in a hat: what the group will be called ----------------------------------------------------------------------------

enum { unsayable_squad = 1, dizura_fan_club, fun_gang };  // flag_group_name

// The three labels set the order for everything below: crumpled is 0, the one with DIZURA on it is
// 1, neat is 2.
const Talk entries = {"vote_entries",
                      {{"dizura", 1, "* Everybody has put in an entry!"},
                       {"dizura", 2, "* The blue one shall choose!"},
                       {"dizura", 0, "* Nobody could care less! That is FAIR."}},
                      {"The#crumpled#paper", "The paper#labeled#DIZURA", "The neat paper"}};
// The name is never said in full, so the flag value for it is called unsayable_squad.
const Talk crumpled = {"vote_crumpled",
                       {"* (You took the crumpled paper^1, and opened it.)",
                        {"dizura", 2, "* Ho ho! And our name is... \"The..."},
                        {"dizura", 2, "* ...Dizura is not allowed to say this one."},
                        {"daroz", 2, "* It's easy. \"The BLEEP Squad\"!"},
                        {"dizura", 7, "* Dizura's father has ears! He wears them under the crown!"},
                        {"duzazi", 1, "* Could we perhaps think of another name?"},
                        {"daroz", 2, "* You don't HAVE to be in the Squad."},
                        {"dizura", 2, "* Then Dizura joins, and the moth becomes the villain!"},
                        {"dizura", 2, "* He would make Father a better son, too!"},
                        {"duzazi", 'A', "* No! We keep it! I just won't SAY it!"},
                        {"dizura", 2, "* Agreed! Farewell, BLEEP Squad!"}}};
// The paper shows one name, but the group gets another in the course of the talk. The flag stands
// for the result, the Dizura Fan Club.
const Talk labeled = {"vote_labeled",
                      {"* (It says DIZURA on the outside^1, and DIZURA on the inside.)",
                       {"dizura", 3, "* What a mind! Who may have written this?"},
                       {"duzazi", 'A', "* But then you have chosen it yourself!"},
                       {"daroz", 1, "* Rova chose it."},
                       {"dizura", 3, "* The writer does not matter! Doom to DIZURA!"},
                       {"dizura", 0, "* ...That sounds odd, when HE says it."},
                       {"dizura", 0, "* Hmm. Hmmmm."},
                       {"dizura", 1, "* The Dizura Fan Club! He has always wanted to meet them!"},
                       {"dizura", 3, "* Farewell, Dizura! Farewell, Dizura!"}}};
// Here too the name on the paper isn't the one that is kept: the talk shortens it to the Fun Gang,
// and the flag is fun_gang.
const Talk neat = {"vote_neat",
                   {"* (You took the neat paper^1, and opened it.)",
                    {"dizura", 7, "* \"The Very Friendly Heroes Of Light, Hope, And Snacks\"..."},
                    {"duzazi", 8, "* That's mine! It's for friends who love fun!"},
                    {"daroz", 0, "* Too long. And too FRIENDLY."},
                    {"daroz", 0, "* It has to be short. They have to be SCARED."},
                    {"duzazi", 1, "* Such as?"},
                    {"daroz", 2, "* Uh. Like... fun... GANG."},
                    {"daroz", 2, "* The Fun Gang. We focus on the fun."},
                    {"dizura", 1, "* PERFECT! Dizura is terrified! He needs a snack!"}}};
// Turns one number into two things, the name to remember and the scene to show. Both are looked up
// at the same place in two tables, so the tables and the labels of entries must keep the same
// order.
const Dialogue vote{175, entries, [](int choice) -> Reply {
                        // The answers count from 0 but the names from 1, so a flag of 0 can't be
                        // mistaken for one of the names. Answer 1, for example, gives
                        // dizura_fan_club, which is 2.
                        constexpr int names[] = {unsayable_squad, dizura_fan_club, fun_gang};
                        const Talk* const papers[] = {&crumpled, &labeled, &neat};
                        // Set as soon as the paper is chosen, before its text is read out.
                        global::flag[flag_group_name] = names[choice];
                        return *papers[choice];
                    }};

}  // namespace
