// Texts of the police station: the officer, the dogs behind bars, and the deputy.
#include "scenes/town/police.hpp"

#include "core/globals.hpp"
#include "core/instances.hpp"
#include "flags/town.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/answers/says.hpp"
#include "pictures/people.hpp"
#include "rooms/town.hpp"
#include "text/dialogue/dialogue.hpp"

namespace {

// Decides what the officer, two of the dogs and the deputy answer, and sets off the station's two
// events from within those answers. Telling the officer about the Dark World calls break_jail on
// the room's obj_npc_police; speaking to the deputy once the dogs are out calls raise_alarm. The
// deputy's words follow flag_prisoners, which holds in_the_cell, escaped or alarm_rings, while the
// dogs go by a read count that they keep in step with each other.
constexpr Room here = room_lw_police;

// --- Vazore ---------------------------------------------------------------------------------------------------------------

const Talk from_the_front = {"vazore_from_the_front", {{"vazore", 1, "* Are you talking to my CHAIR?"}, {"vazore", 2, "* Come round to the FRONT!"}}};
// "Dark World" is choice 0, the one that frees the dogs in to_report, so these options can't be
// reordered on their own.
const Talk indoors = {
    "vazore_indoors",
    {{"vazore", 2, "* Get off the ROAD!"}, {"vazore", 7, "* ...Sorry.^1 Habit.^1 There's no road in here."}, {"vazore", 1, "* What can I do for you^1, kid?"}},
    {"#Dark World", "#..."}};
const Talk believe_that = {"vazore_believe_that",
                           {{"vazore", 1, "* There's another world.^1 A dangerous one."},
                            {"vazore", 3, "* In the library."},
                            {"vazore", 3, "* There's more of them every day^1, and people fall in."},
                            {"vazore", 5, "* And I'm supposed to BELIEVE that?"}}};
const Talk normal_kid = {"vazore_normal_kid",
                         {{"vazore", 4, "* Nothing to report^1, huh?"}, {"vazore", 6, "* Then go home and play video games^1, like a normal kid."}}};

// Where the player stands decides between a plain text and a whole conversation; a Reply can hold
// a Talk or a dialogue number. A y of 114 counts as behind the desk and gets from_the_front, while
// 115 already opens 1024.
const Says officer{here, "officer", [](Addressable&, int) -> Reply {
                       constexpr double before_desk = 115;
                       if (player()->y < before_desk) return from_the_front;
                       return 1024;
                   }};
// Any choice but 0 returns before the event object is touched, so the player can ask again later.
// Choice 0 needs an obj_npc_police in the room, since the result of the<> is used without a test.
const Dialogue to_report{1024, indoors, [](int choice) -> Reply {
                             if (choice != 0) return normal_kid;
                             the<obj_npc_police>()->break_jail();
                             return believe_that;
                         }};

// --- Behind bars ------------------------------------------------------------------------------------------------------------

const Talk the_ace = {"prisoners_the_ace",
                      {"* Why we're in here?", "* We were playing cards.", "* One of us ate the ace.", "* So everybody ate one^1, to be fair.",
                       "* It was the mayor's deck.", "* Now it's forty years^1, or until lunch.", "* The keys are RIGHT there.", "* But who'd throw them?"}};
const Talk nobody_throws = {"prisoners_nobody_throws", {"* Bars are only sticks that nobody throws."}};

// Two of the dogs can talk, but the story is told only once.
Reply dogs_tell_their_crime(Addressable&, int read) {
    // The two dogs are separate signs with separate counts. Marking both as read, whichever was
    // spoken to, makes the other one skip the story too.
    for (obj_npc_sign& it : each<obj_npc_sign>())
        if (it.sprite == spr_npc_prisoner_dog_eye || it.sprite == spr_npc_prisoner_dog_lesser) it.read = 1;
    // read is a copy taken before the loop, so it still holds the old count. On the first talk it
    // is 0 and the_ace is told, although the signs now say 1; the other dog is then asked with a
    // count above 0 and gives nobody_throws.
    return read ? nobody_throws : the_ace;
}
const Says eye_dog{here, spr_npc_prisoner_dog_eye, dogs_tell_their_crime}, lesser_dog{here, spr_npc_prisoner_dog_lesser, dogs_tell_their_crime};

// --- The deputy --------------------------------------------------------------------------------------------------------------

const Talk not_my_idea = {"deputy_not_my_idea",
                          {"* Welcome to the police.", "* I'm the deputy.^1 It wasn't my idea.",
                           "* If you want to report somebody^1, couldn't you forgive them?", "* The tulips need quiet."}};
const Talk a_card = {"deputy_a_card",
                     {"* Did YOU steal something?", "* You can tell me.", "* If it's small^1, I'd say it was lost.",
                      "* If it's large^1, I'd say it was a present.", "* I let a man go once^1, because he asked.", "* He sends a card every year."}};
const Talk cover_your_ears = {"deputy_cover_your_ears", {"* Oh.^1 They're gone.", "* I should sound the alarm^1, I suppose.^1 Cover your ears."}};
const Talk the_chorus = {"deputy_the_chorus", {"* Yes^1, that's the alarm.", "* I don't know how one turns it off.^1 I've come to like the chorus."}};

// Tests the state of the cell before the count of talks. After the tests for alarm_rings (2) and
// in_the_cell (0), what is left is escaped (1).
const Says deputy{here, spr_npc_zarezoraroz_police_down, [](Addressable&, int talked) -> Reply {
                      if (global::flag[flag_prisoners] == alarm_rings) return the_chorus;
                      if (global::flag[flag_prisoners] == in_the_cell) return talked ? a_card : not_my_idea;
                      // A player who first meets the deputy after the escape lands here with
                      // talked at 0 and never hears not_my_idea, because the count matters just
                      // while the dogs are in the cell.
                      the<obj_npc_police>()->raise_alarm();
                      return cover_your_ears;
                  }};

// --- On the walls ------------------------------------------------------------------------------------------------------------

const Talk article = {"police_article",
                      {"* (You skim a newspaper article.)", "* (\"NEW POLICE CHIEF MAKES EXPLOSIVE DEBUT.\")", "* (\"The fire is out.\")",
                       "* (\"Her predecessor has been removed from the force.\")", "* (\"And from the roof.\")", "* (There's no need to read more.)"}};
const Talk photos = {
    "police_photos",
    {"* (Photos of the chief^1, who gets a family out of a tree.)", "* (In the last one^1, everybody is safe.)", "* (The deputy is in the tree.)"}};
const Talk flowers = {"police_flowers", {"* (Well-kept flowers.^1 Each of them has a badge.)"}};

}  // namespace
