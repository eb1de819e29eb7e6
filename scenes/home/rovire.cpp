// Rovire at home: her greeting, a talk that begins at her empty chair, and talks of earlier days.
#include "core/globals.hpp"
#include "flags/plot.hpp"
#include "flags/town.hpp"
#include "overworld/answers/npc_facing.hpp"
#include "overworld/answers/says.hpp"
#include "party/lightitems.hpp"
#include "pictures/neighbours.hpp"
#include "pictures/props.hpp"
#include "rooms/town.hpp"
#include "text/dialogue/dialogue.hpp"

namespace {

// Answers for a woman at home, her empty chair, a phone call and a memory in the evening, together
// with the object that stands for her in the house. A Says ties a room and a key to an answer. A
// Dialogue ties a number to an opening reply and, where the talk offers a choice, to a function
// that answers it. Later in the story the chair leads into number 455, where the choice picks the
// next talk. The state lives outside the talks: the plot value, the bouquet among the light items,
// and two flags that the replies move on.
const FacingNpcPictures looks{room_rovirehouse, "", facing::down, {spr_rovire_talk_down, spr_rovire_talk_right, spr_rovire_talk_up, spr_rovire_talk_left}};

// Objects at namespace scope are built in the order they are written, so this talk has to stand
// before the Says that is built from it.
const Talk hello = {"rovire_hello", {{"rovire", 0, "* Hello^1, dear.&* How was your day?"}}};
const Says greets{room_rovirehouse, "rovire", hello};

const Talk chair = {"rovire_chair", {"* (It's your mom's chair.^1 It faces the door.)"}};
// The key here is a picture, not a name. The return type is spelled out because one path returns a
// number and the other a Talk, and a lambda can't deduce one type from both.
const Says her_chair{room_rovirehouse, spr_chairmom_empty, [](Addressable&, int) -> Reply {
                         // From encore_off on, the chair hands over to the Dialogue with the
                         // number 455, at_the_oven. If that number changes, it has to change in
                         // both places.
                         if (global::plot >= plot::encore_off) return 455;
                         return chair;
                     }};

// This talk and with_flowers differ only in the third option. The answers are told apart by
// position alone: 0 is "Me", 1 is "Didura", 2 is "Pie" or "Flowers", 3 is "Nevermind". Reordering
// the options means reordering the tests in at_the_oven.
const Talk on_your_mind = {"rovire_on_your_mind", {{"rovire", 0, "* What's on your mind^1, dear?"}}, {" #Me", " #Didura", "Pie", "Nevermind"}};
const Talk with_flowers = {"rovire_with_flowers", {{"rovire", 0, "* What's on your mind^1, dear?"}}, {" #Me", " #Didura", "Flowers", "Nevermind"}};

// Used in two places, as choice 0 at the oven and as the first memory of an evening, so a change
// to the text shows in both.
const Talk horns = {"rovire_horns",
                    {{"rovire", 0, "* You've grown so much.^1 Soon it's YOU who leaves for college."},
                     {"rovire", 9, "* ..."},
                     {"rovire", 1, "* When you were small^1, you asked me when your horns would come."},
                     {"rovire", 9, "* So we bought a headband.^1 Red felt^1, two little horns."},
                     {"rovire", 8, "* You wore it for MONTHS!^1 In the bath!^1 On the class photo!"},
                     {"rovire", 0, "* I never found out where it went."},
                     {"rovire", 4, "* I still look^1, when I vacuum."}}};
const Talk party = {"rovire_party",
                    {{"rovire", 9, "* When your brother turned nine^1, he wanted a party with a THEME."},
                     {"rovire", 1, "* It was a knight out of some game.^1 He had an egg for a head."},
                     {"rovire", 0, "* So I painted forty eggs.^1 Spots^1, visors^1, little frowns."},
                     {"rovire", 9, "* In the morning^1, they were gone."},
                     {"rovire", 0, "* Your father had found them in the fridge."},
                     {"rovire", 9, "* He made breakfast for the whole street."},
                     {"rovire", 5, "* An omelette^1, dear^1, is not a theme."},
                     {"rovire", 8, "* And Didura cried!^1 And then he had seconds!"},
                     {"rovire", 4, "* He'll be home soon.^1 I've bought eggs."}}};
const Talk pie = {"rovire_shares_pie",
                  {{"rovire", 1, "* It's quiet^1, with only the two of us."},
                   {"rovire", 9, "* I still cut four pieces.^1 My hand does it."},
                   {"rovire", 0, "* But a pie is good company^1, if somebody helps."},
                   {"rovire", 9, "* You take the half with more cinnamon."},
                   {"rovire", 5, "* I measured."}}};
const Talk flowers = {"rovire_flowers",
                      {{"rovire", 8, "* Flowers?^1 For ME?"},
                       {"rovire", 9, "* Oh^1, Rova.^1 Nobody has brought me flowers since..."},
                       {"rovire", 9, "* ...since you last came past a certain shop."},
                       {"rovire", 5, "* He ties the ribbon twice.^1 He always has."},
                       {"rovire", 1, "* ..."},
                       {"rovire", 0, "* Thank you for carrying them^1, dear.^1 I'll find them a place."},
                       {"rovire", 5, "* The kitchen has a very good place.^1 It has a lid."}}};
const Talk pale = {
    "rovire_pale",
    {{"rovire", 1, "* You look pale.^1 Have you eaten anything green today?"}, {"rovire", 1, "* Early to bed.^1 I'll turn off the hall light."}}};

// Asked once to offer the options and once more to answer them. Both times must give the same
// result, or choice 2 would answer a different word than the one on the screen.
bool has_flowers() { return scr_litemcheck(light::bouquet) > 0; }

// The opening is a function, not a fixed talk, because the bouquet may have come or gone since the
// last time. With a bouquet, choice 2 leads to flowers; without one, the same choice 2 leads to
// pie.
const Dialogue at_the_oven{455, []() -> Reply { return has_flowers() ? with_flowers : on_your_mind; },
                           [](int choice) -> Reply {
                               if (choice == 0) return horns;
                               if (choice == 1) return party;
                               // After 0 and 1 are dealt with, whatever isn't 2 ends here, so
                               // "Nevermind" needs no test of its own.
                               if (choice != 2) return pale;
                               if (!has_flowers()) return pie;
                               // Has to come after the has_flowers() test above, which would
                               // otherwise find no bouquet and answer with the pie.
                               scr_litemremove_all(light::bouquet);
                               // The trashcan in this house turns to its stronger text from 4 on,
                               // so the 3 set here still gives the faint smell.
                               global::flag[flag_living_room_trash] = 3;
                               return flowers;
                           }};

// --- On the phone, when Rova was late for the first time -----------------------------------------------------------------------------------

const Talk called_home = {"rovire_called",
                          {{"* (Ring...^2 Ring...)"},
                           {"rovire", 8, "* Rova?^1 You're CALLING me?"},
                           {"rovire", 1, "* Is something on fire?"},
                           {"rovire", 3, "* I stood at the school gate until the janitor waved."},
                           {"rovire", 7, "* I called FOUR times!"},
                           {"rovire", 8, "* I sang^1, in one of them!"},
                           {"rovire", 7, "* You won't leave this house until you're..."},
                           {"rovire", 8, "* ...What was that?"},
                           {"rovire", 1, "* With a friend?"},
                           {"rovire", 0, "* You were with a friend."},
                           {"rovire", 0, "* ..."},
                           {"rovire", 9, "* Well."},
                           {"rovire", 0, "* Soup can wait^1, it's soup."},
                           {"rovire", 0, "* Stay out a little longer."},
                           {"rovire", 1, "* But you go to bed EARLY."},
                           {"rovire", 5, "* And I'll want a name^1, dear."},
                           {"rovire", 0, "* Goodbye!"},
                           {"* (Click.^1 She hung up after two tries.)"}}};
// There is no second function, since the call offers nothing to choose.
const Dialogue late{365, []() -> Reply { return called_home; }};

// Evenings of earlier days: a memory, and from the second time on her homework. If she has called before, she says only Rova's name, once.
const Talk rova = {"rovire_evening_name", {{"rovire", 5, "* ...Rova?"}}};
const Talk homework = {"rovire_evening_homework",
                       {{"rovire", 2, "* I have thirty drawings of a cow to mark."},
                        {"rovire", 0, "* Go to bed^1, dear.^1 I'll turn off the hall light."},
                        {"rovire", 1, "* You don't look well.^1 Did you eat the chalk again?"}}};
const Dialogue evening{270, []() -> Reply {
                           // The flag counts as a state: 0 gives the horns and becomes 1, and 1
                           // gives the homework and stays 1. From -10 she says the name and the
                           // flag becomes -9, which matches none of the three, so later evenings
                           // return nothing.
                           constexpr double called = -10, remembers = 0, marks = 1;
                           // A reference, so that the assignments below reach the flag itself.
                           // With a copy the state would never move on.
                           auto& talk = global::flag[flag_evening_talk];
                           // The comma operator stores the new state first and then returns the
                           // talk on its right.
                           if (same(talk, called)) return talk = called + 1, rova;
                           if (same(talk, remembers)) return talk = marks, horns;
                           if (same(talk, marks)) return homework;
                           return nothing;
                       }};

}  // namespace

// In the night when the story ends, Rovire sleeps somewhere else.
struct obj_npc_rovire : Object<obj_npc_rovire, obj_npc_facing> {
    // The same word as the key of greets, which is how her greeting is matched to her.
    obj_npc_rovire() { extflag = "rovire"; }
    void create() override {
        Parent::create();
        // The range is half open: she is gone from homewards on, and from chapter_over on she is
        // there again.
        if (global::plot >= plot::homewards && global::plot < plot::chapter_over) destroy();
    }
};
