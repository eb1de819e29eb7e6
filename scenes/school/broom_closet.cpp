// Daroz's questions at the school's closet, which has led to another world: before she and Rova go in again, and when they are found in it.
#include "cutscene/actor.hpp"
#include "text/dialogue/dialogue.hpp"

namespace {

// The answers are told apart by their place alone, so their order has to match the test in
// before_the_door: going in is 0, staying out is 1.
const Talk what_now = {"broom_closet", {{"daroz", 2, "* So^1, what's it gonna be?"}}, {"Let's go!#Let's go!", "We have a#computer#at home"}};
const Talk have_to_look = {"broom_closet_go",
                           {{"daroz", 'L', "* Okay. I'm done being cool."},
                            {"daroz", 7, "* That last time was the BEST DAY EVER!"},
                            {"daroz", 'A', "* I thought about it in math. I thought about it in GYM."},
                            {"daroz", 'D', "* I don't know what's in there."},
                            {"daroz", 2, "* So we gotta look."}}};
const Talk big_pit = {"broom_closet_computer",
                      {{"daroz", 0, "* ..."},
                       {"daroz", 1, "* No^1, you're right."},
                       {"daroz", 1, "* We go to your place."},
                       {"daroz", 0, "* We sit on chairs. We look up facts."},
                       {"daroz", 3, "* You made ONE mistake^1, though."},
                       {"daroz", 3, "* You met me."},
                       {"daroz", 'A', "* See^1, when there's a big pit^1, I jump in."},
                       {"daroz", 2, "* And when I jump^1, I hold on to something."},
                       {"daroz", 7, "* Like your SLEEVE!"}}};
// Nothing but the text depends on the choice here, and no flag is set. Both talks end with Daroz
// on her way in.
const Dialogue before_the_door{1035, what_now, [](int choice) -> Reply { return choice == 0 ? have_to_look : big_pit; }};

const Talk help = {"broom_closet_found", {{"daroz", 'C', "* (Rova^1! Help! What do I SAY?)"}}, {"We were alone#in the closet", "Crime"}};
const Talk brooms = {
    "broom_closet_alone",
    {{"daroz", 'K', "* We were^1, uh^1, relaxing. In a closet."}, {"daroz", 'K', "* Alone. Like two normal friends."}, {"daroz", 'C', "* Touching brooms."}}};
const Talk crime = {
    "broom_closet_crime",
    {{"daroz", 0, "* We did some crimes."}, {"daroz", 0, "* Now we go to jail."}, {"daroz", 1, "* Forever."}, {"daroz", 0, "* Too bad. I had plans."}}};
// The function does more than pick a text. Whatever the answer, it first gives the actors in the
// room their `dsprite` back, except the one named "zideza", who keeps the present picture. This
// happens after the choice, so during the question they still stand as the scene has posed them.
const Dialogue found_in_it{1002, help, [](int choice) -> Reply {
                               for (obj_actor& it : each<obj_actor>())
                                   if (it.name != "zideza") it.sprite = it.dsprite;
                               // "We were alone" is 0 and leads to the brooms; the other answer is
                               // the crime.
                               return choice == 0 ? brooms : crime;
                           }};

}  // namespace
