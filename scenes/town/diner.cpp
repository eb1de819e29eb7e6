// Texts of the diner. Vudod's whole family has come to see her carry plates.
#include "core/globals.hpp"
#include "flags/town.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/says.hpp"
#include "pictures/people.hpp"
#include "pictures/props.hpp"
#include "rooms/town.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/dialoguer.hpp"

// Vudod, behind her tray. Her first talk of a visit goes on by itself.
struct obj_npc_vudod : Object<obj_npc_vudod, obj_npc_room> {
    // Set by the choice callback of dialogue 1041 and cleared in step() just before she speaks, so
    // one choice there gives one follow-up.
    bool has_more = false;  // she goes on when the box is closed
    FIELDS(has_more)

    void step() override {
        // The answer to the choice in 1041 is still to be read when has_more becomes true, so she
        // waits while a dialogue box exists. During that wait, and whenever nothing is pending,
        // the parent's step runs as for other NPCs.
        if (!has_more || d_ex()) return Parent::step();
        // This has to be cleared before she speaks, because addressed() leads to a new box. If it
        // stayed true, closing that box would make her speak again, and so on without end.
        has_more = false;
        // Goes the same way as a talk started by Rova, so the Says named vudod picks the reply.
        // Once talked is above zero, that is 1043, the question with four topics. The parent's
        // step is left out for this one frame.
        addressed();
    }
};

namespace {

// Every Says in this file is tied to this room, so the same picture in another room needs its own
// entry there.
constexpr Room here = room_diner;

const Talk reviews = {"diner_reviews", {"* (Rave reviews^1, signed by everybody you know.^1 \"IT WAS WARM.\"^1 \"I ALSO ATE THERE.\")"}};

const Talk order_up = {"qc_order_up",
                       {{"no_name", "* Order up^1, hon."},
                        {"no_name", "* That girl's whole family is here.^1 They share one tea."},
                        {"no_name", "* She took three shifts to get away from them."}}};
const Talk still_here = {"qc_still_here", {{"no_name", "* Still here^1, hon?"}, {"no_name", "* Me too.^1 Since eighty-six."}}};
const Talk on_the_house = {"qc_on_the_house",
                           {{"no_name", "* That hot chocolate was on the house^1, hon."},
                            {"no_name", "* Your brother used to pay with drawings."},
                            {"no_name", "* I have nine dragons.^1 One of them is me."}}};
// The flag is looked at before the number of talks, so while it is 1 he gives on_the_house on the
// first talk as well as on later ones. With any other value, talked decides: 0 gives order_up, and
// 1 or more gives still_here.
const Says cook{here, spr_npc_qc, [](Addressable&, int talked) -> Reply {
                    if (global::flag[flag_diner_chocolate] == 1) return on_the_house;
                    return talked ? still_here : order_up;
                }};

// --- Vudod --------------------------------------------------------------------------------------------------------------

const Talk not_mine = {"vudod_not_mine",
                       {{"vudod", 0, "* ..."},
                        {"vudod", 1, "* Don't look over there."},
                        {"vudod", 0, "* I don't know them."},
                        {"vudod", 0, "* They're my family."},
                        {"vudod", 0, "* They came to see me carry soup."},
                        {"vudod", 1, "* Why."}},
                       {"#Cause they#care", "#Your family#is weird"}};
// Answers choice 0 of not_mine. Like sad_ones it offers no choices itself, so the box can close
// and let step() carry on with the next question.
const Talk care_at_home = {"vudod_care_at_home",
                           {{"vudod", 0, "* Then they can care at home."},
                            {"vudod", 1, "* In the basement."},
                            {"vudod", 0, "* With the light off."},
                            {"vudod", 2, "* That's how I do it."}}};
const Talk sad_ones = {"vudod_sad_ones",
                       {{"vudod", 0, "* Yes."},
                        {"vudod", 2, "* Thank you."},
                        {"vudod", 0, "* I'd like normal ones."},
                        {"vudod", 0, "* Or sad ones."},
                        {"vudod", 2, "* With candles."}}};
// The first talk with her. Traced for choice 1: has_more becomes true, sad_ones is shown, the box
// closes, step() sees that no box is left and addresses her again, and this time 1043 can open.
const Dialogue ignore_them{1041, not_mine, [](int choice) -> Reply {
                               // Set for both choices, so the follow-up doesn't depend on what
                               // Rova says. The callback reaches her through her instance, so
                               // dialogue 1041 may only be run where she exists.
                               the<obj_npc_vudod>()->has_more = true;
                               return choice == 0 ? care_at_home : sad_ones;
                           }};

// The order of these four choices is fixed by what_is_it, which uses the choice as an index: 0 is
// Zideza, 1 is Family, 2 is Revedezovo and 3 is Nothing. Move a choice, and its answer has to move
// with it.
const Talk what = {"vudod_what", {{"vudod", 0, "* ..."}, {"vudod", 0, "* What."}}, {"#Zideza", "#Family", "Revedezovo", "Nothing"}};
const Talk a_candle = {"vudod_a_candle",
                       {{"vudod", 0, "* Zideza."},
                        {"vudod", 0, "* A candle in a crypt."},
                        {"vudod", 0, "* She thinks it's a basement."},
                        {"vudod", 2, "* She brought cookies."},
                        {"vudod", 0, "* I taught her the Seven Wards."},
                        {"vudod", 0, "* She wrote them down."},
                        {"vudod", 2, "* The notebook has a duck on it."},
                        {"vudod", 0, "* I showed her a skull."},
                        {"vudod", 2, "* She asked if it was cold."},
                        {"vudod", 1, "* But something dark is near her."},
                        {"vudod", 1, "* It has tusks."},
                        {"vudod", 0, "* You walk among the dark^1, Rova."},
                        {"vudod", 0, "* Protect her from Daroz."},
                        {"vudod", 1, "* From DAROZ."},
                        {"vudod", 0, "* I can't say it any darker."}}};
const Talk loud_ones = {"vudod_loud_ones",
                        {{"vudod", 1, "* Dad chews."},
                         {"vudod", 1, "* Mom cheers."},
                         {"vudod", 1, "* When I sneeze."},
                         {"vudod", 1, "* Zivuz sings.^1 Through keyholes."},
                         {"vudod", 0, "* ..."},
                         {"vudod", 2, "* We raised the dead once^1, you and I."},
                         {"vudod", 0, "* It was a moth.^1 It wasn't dead."},
                         {"vudod", 0, "* Find me a spell for silence."},
                         {"vudod", 0, "* A strong one.^1 For three."}}};
const Talk my_idiot = {"vudod_my_idiot",
                       {{"vudod", 0, "* He carries my books."},
                        {"vudod", 2, "* He holds them upside down."},
                        {"vudod", 0, "* When it rains^1, he waits outside."},
                        {"vudod", 0, "* I said^1, there's a door."},
                        {"vudod", 2, "* He said^1, it's YOUR door."},
                        {"vudod", 0, "* ..."},
                        {"vudod", 0, "* He's an idiot."},
                        {"vudod", 2, "* He's MY idiot."}}};
// Opens both as the automatic second half of her first talk and as each later talk. It leaves
// has_more alone, so after this one she stays quiet until she is addressed again.
const Dialogue what_is_it{1043, what, [](int choice) -> Reply {
                              // Must come before the lookup. The array has three entries, 0 to 2,
                              // and choice 3 would read past its end.
                              if (choice == 3) return nothing;
                              // Holds pointers, so no Talk is copied to build the list. They stay
                              // valid because the texts are constants of the namespace and live as
                              // long as the program. Choice 1, for example, gives loud_ones.
                              const Talk* topics[] = {&a_candle, &loud_ones, &my_idiot};
                              return *topics[choice];
                          }};
// A number as the reply hands over to the Dialogue with that number, here ignore_them or
// what_is_it. Both numbers must match the ones given there, since nothing but the number ties them
// together.
const Says vudod{here, spr_npc_dinerwaitress, [](Addressable&, int talked) -> Reply { return talked ? 1043 : 1041; }};

const Talk a_bullet = {"revedezovo_a_bullet",
                       {{"revedezovo", 7, "* I'd take a bullet for Vudod."},
                        {"revedezovo", 8, "* Or a milkshake."},
                        {"revedezovo", 6, "* If she quits^1, I quit."},
                        {"revedezovo", 2, "* I don't work here."}}};
const Talk like_baseball = {"revedezovo_like_baseball",
                            {{"revedezovo", 6, "* Friendship is like baseball."},
                             {"revedezovo", 8, "* She stands there^1, and the world throws things at her."},
                             {"revedezovo", 0, "* I'm on the bench."},
                             {"revedezovo", 1, "* With the TOWEL."}}};
// He says a_bullet once, while talked is 0, and like_baseball from then on, however often he is
// asked.
const Says revedezovo{here, spr_revedezovo_lt, [](Addressable&, int talked) -> Reply { return talked ? like_baseball : a_bullet; }};

// --- Her family ------------------------------------------------------------------------------------------------------------

const Talk that_spoon = {"vudods_dad_that_spoon",
                         {{"no_name", "* Did you see how she put down that spoon?"},
                          {"no_name", "* No noise!^1 At ALL!"},
                          {"no_name", "* At home^1, she throws them."},
                          {"no_name", "* I've ordered five times^1, just to see it again."},
                          {"no_name", "* I'm very full."}}};
// The sixth counts on from the five orders in that_spoon, which he tells first. Change the two
// numbers together.
const Talk second_soup = {"vudods_dad_second_soup",
                          {{"no_name", "* The soup was good.^1 The second soup was good^1, too."}, {"no_name", "* I'm a little afraid of the sixth."}}};
const Says dad{here, spr_npc_vudod_dad_diner, [](Addressable&, int talked) -> Reply { return talked ? second_soup : that_spoon; }};

const Talk my_baby = {
    "vudods_mom_my_baby",
    {{"no_name", "* THAT'S MY BABY!^1 TABLE SIX!"}, {"no_name", "* LOOK AT THAT TRAY!^1 LEVEL!"}, {"no_name", "* SHE HAS HER WRISTS FROM ME!"}}};
// Takes a Talk directly instead of a callback, so she shouts the same three lines at each talk and
// the number of talks doesn't matter.
const Says mom{here, spr_npc_vudod_mom_no1, my_baby};

const Talk work_outfit = {"zivuz_work_outfit",
                          {{"zivuz", 0, "* Look at her!^1 My baby sister^1, in her little outfit!"},
                           {"zivuz", 3, "* I wrote her a song!^1 Ahem!"},
                           {"zivuz", 7, "* \"She brings you toooast...\""},
                           {"zivuz", 7, "* \"...she has no smiiile...\""},
                           {"zivuz", 7, "* \"...but wait^1, it might^1, come in a whiiile!\""},
                           {"zivuz", 1, "* So what's up^1, sweetpea?"}},
                          {"#Talk More", "#Don't#talk more"}};
// Offers the same two choices in the same order as work_outfit. The choice callback of song isn't
// told which of the two was shown, so 0 has to mean more talk in both.
const Talk second_verse = {"zivuz_second_verse", {{"zivuz", 1, "* What's up^1, sweetpea?^1 It has a second verse!"}}, {"#Talk More", "#Don't#talk more"}};
const Talk duet = {"zivuz_duet",
                   {{"zivuz", 3, "* I was at the beach^1, with my ukulele."},
                    {"zivuz", 8, "* And that girl from next door barges in!"},
                    {"zivuz", 8, "* And plays my song WITH me!"},
                    {"zivuz", 7, "* She did the low part!"},
                    {"zivuz", 2, "* It was SO much fun!"},
                    {"zivuz", 5, "* ..."},
                    {"zivuz", 8, "* Wait.^1 Isn't she my enemy?"}}};
const Talk in_a_hurry = {"zivuz_in_a_hurry", {{"zivuz", 9, "* Somebody's in a hurry!"}, {"zivuz", 2, "* Kisses!^1 Catch!^1 Mwah!"}}};
// Gives the fixed number 1039 and leaves the choice between first and later talks to song, which
// looks up the count itself.
const Says sister{here, spr_npc_zivuz_ukelele, 1039};

// They also answer over their table.
const Says over_dads_soup{here, "dads_place", [](Addressable&, int) { return answer_by(spr_npc_vudod_dad_diner); }};
// The place passes the talk on to the person with this picture. It has to be the same picture as
// in mom, so a new picture there means a change here, too.
const Says over_moms_soup{here, "moms_place", [](Addressable&, int) { return answer_by(spr_npc_vudod_mom_no1); }};
// The same picture is named in three spots: here, in sister, and in the talks_with() call of song.
// They have to stay equal, or the place, the person and the count no longer belong together.
const Says over_sisters_soup{here, "sisters_place", [](Addressable&, int) { return answer_by(spr_npc_zivuz_ukelele); }};

// The opening is picked at the moment the dialogue starts: work_outfit while the count of talks
// with her is 0, second_verse after that. For the song to be heard at all, the current talk must
// not be counted yet at that point. Then choice 0 leads to duet, and choice 1 to in_a_hurry.
const Dialogue song{1039, []() -> Reply { return talks_with(spr_npc_zivuz_ukelele) ? second_verse : work_outfit; },
                    [](int choice) -> Reply { return choice == 0 ? duet : in_a_hurry; }};

// --- Other tables -------------------------------------------------------------------------------------------------------------

const Talk sat_down = {"ficus_sat_down",
                       {{"no_name", "* Excuse me."},
                        {"no_name", "* I came in for pancakes^1, and sat down here."},
                        {"no_name", "* Then somebody watered me."},
                        {"no_name", "* It was rather nice^1, so I didn't say anything."}}};
const Says ficus{here, spr_npc_ficus, sat_down};

const Talk for_the_coat = {"greenfire_for_the_coat", {{"no_name", "* The water isn't for me.^1 It's for the coat."}}};
const Says fire{here, spr_npc_greenfire, for_the_coat};

const Talk most_improved = {"strong_mouse_improved",
                            {{"no_name", "* In 1997^1, I was \"Most Improved\"."}, {"no_name", "* Nobody told me that I could stop."}}};
const Talk this_arm = {"strong_mouse_arm", {{"no_name", "* Feel this arm.^1 No^1, the other one.^1 This one's asleep."}}};
// The two texts are meant in this order: most_improved at talked 0, then this_arm for 1, 2 and so
// on. There is no way back to the first one while the count stays above 0.
const Says strong_mouse{here, spr_npc_most_improved_1997_ch2, [](Addressable&, int talked) -> Reply { return talked ? this_arm : most_improved; }};

const Talk a_menu = {"flexer_a_menu", {{"no_name", "* He can lift a TABLE.^1 I hold the menu for him."}}};
const Talk a_fork = {"flexer_a_fork", {{"no_name", "* Nine...^1 ten...^1 It's only a fork^1, but look at his FACE!"}}};
// Follows the same pattern as strong_mouse, but with a count of its own picture, so each of the
// two can be at a different text.
const Says admirer{here, spr_npc_flexer, [](Addressable&, int talked) -> Reply { return talked ? a_fork : a_menu; }};

}  // namespace
