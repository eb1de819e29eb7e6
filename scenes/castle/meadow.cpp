// The meadow behind the town. The first battle lessons took place here, and their mannequins are left.
#include "core/language.hpp"
#include "core/sounds.hpp"
#include "overworld/answers/message_actions.hpp"
#include "overworld/answers/npc_room.hpp"
#include "overworld/answers/says.hpp"
#include "pictures/cast.hpp"
#include "pictures/people.hpp"
#include "pictures/props.hpp"
#include "rooms/castle.hpp"
#include "sounds/fanfares.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/funnytext.hpp"
#include "text/smallfaces.hpp"

namespace {

// Holds the answers for the figures on the meadow. Most have a fixed text, while a few run a
// function that picks the text by the number of earlier talks or by a choice. Where a text
// contains \\f or \\O codes, the function first fills the numbered slots that these codes show,
// and then returns the text.
constexpr Room here = room_castle_tutorial;
constexpr int startled = 30;  // Duzazi's face

const Talk only_a_dummy = {"meadow_only_a_dummy", {{"no_name", "* (It's just a dummy.)"}}};
// Names no picture, unlike the other entries of this room, so it isn't bound to one particular
// figure.
const Says anybody_else{here, only_a_dummy};

const Talk bite_marks = {"dummy_bite_marks", {{"no_name", "* (There are bite marks in its clothes.^1 Take a bite^1, too?)"}}, {"#Yes", "#No"}};
const Talk you_bite = {"dummy_you_bite",
                       {{"no_name", "* (You bite at the mannequin.)"}, {"duzazi", 'U', "* ROVA!?"}, {"daroz", 4, "* Don't. It tastes like a couch.\\f0"}}};
const Talk you_dont = {"dummy_you_dont", {{"daroz", 4, "* Good. It tastes like a couch.\\f0"}}};
// Choice 0 is "Yes". Both answers end with \\f0, so slot 0 is filled on either way, with the same
// face but another remark: "No" gives "Daroz!?", and "Yes" asks whether Daroz did it, too.
const Dialogue biting{1093, bite_marks, [](int choice) -> Reply {
                          if (choice != 0) {
                              scr_smallface(0, "duzazi", startled, "right", "bottom", stringsetloc("Daroz!?", "dummy_daroz"));
                              return you_dont;
                          }
                          scr_smallface(0, "duzazi", startled, "right", "bottom", stringsetloc("Did Daroz#do it, too!?", "dummy_daroz_too"));
                          return you_bite;
                      }};
const Talk bad_outfit = {"dummy_bad_outfit", {{"no_name", "* (The mannequin wears it badly^1, and it's a mannequin.)"}}};
// 1093 is the number of the dialogue biting above, and the two must stay equal. Both sides are
// wrapped in Reply because a Talk and a number have no common type for the conditional. The
// question comes on the first talk, whichever way it is answered, and bad_outfit on later ones.
const Says dummy{here, spr_dummynpc, [](Addressable&, int talked) -> Reply { return talked ? Reply(bad_outfit) : Reply(1093); }};

// Both words are pictures. A drum roll announces the second one.
const Talk never_hit = {"targets_never_hit", {"* Nobody has ever hit us^1!&We are far too \\O0!", "* And MUCH too \\O1!"}};
// The numbers 0 and 1 of the two word pictures are those in \\O0 and \\O1, so they have to be set
// up before the text is returned. message(2) is the second box, the one with \\O1; both sounds are
// tied to it, the drum roll to its wait and the countdown to the end of that wait.
const Says targets{here, "targets", [](Addressable& it, int) -> Reply {
                       scr_funnytext_init(0, 0, -8, scr_loc_get_sprite("spr_funnytext_gentle"));
                       scr_funnytext_init(1, 0, -8, scr_loc_get_sprite("spr_funnytext_lovely"));
                       scr_script_boxwait(it.body(), never_hit.message(2), [] { snd_play(snd_drumroll); });
                       scr_script_boxwait_end(it.body(), never_hit.message(2), [] { snd_play(snd_countdown); });
                       return never_hit;
                   }};

const Talk a_dollar_for_free = {"worm_a_dollar_for_free", {{"no_name", "* They gave me a dollar for a free sample. Do I eat the dollar?"}}};
const Says worm{here, spr_npc_coody, a_dollar_for_free};
const Talk move_the_meadow = {
    "elegance_move_the_meadow",
    {{"no_name", "* The meadow is WRONG here. We shall have it further left."}, {"no_name", "* The ponmen will ADORE it. They are always further left."}}};
const Says elegance{here, spr_npc_mrelegance, move_the_meadow};
const Talk paid_samples = {"mannequin_paid_samples", {{"no_name", "* (\"FREE SAMPLE. ONLY $300.\")"}}};
const Says mannequin{here, spr_mannequin_duzazi, paid_samples};
const Talk new_customers = {"seller_new_customers",
                            {{"no_name", "* New town! New customers! New feet!"}, {"no_name", "* Our free samples are cheaper than EVER!"}}};
const Says seller{here, spr_npc_adseller_blue, new_customers};

// The fourth box shows small faces 0 and 1 together, the fifth shows 2. The shouting therefore
// breaks into the silence, and the complaint about it comes last.
const Talk who_did_this = {"painted_who_did_this",
                           {{"duzazi", 'L', "* That is my mannequin!"},
                            {"duzazi", 'N', "* WHO has painted a MOUSTACHE on me!?"},
                            {"duzazi", 'M', "* And... a second one, below it?"},
                            {"duzazi", 'K', "* ...Nobody answers.\\f0\\f1"},
                            {"dizura", 8, "* Dizura does not know who Dizura was!\\f2"}}};
const Talk zideza_would = {
    "painted_zideza_would",
    {{"daroz", 0, "* Zideza would've put flowers on it."}, {"daroz", 'A', "* Little ones. Behind the ear."}, {"daroz", 'K', "* ...Why do I know that?"}}};
const Says painted{here, spr_mannequin_duzazi_nugu, [](Addressable&, int talked) -> Reply {
                       // Later talks leave here, before the slots are filled, since zideza_would
                       // has no \\f codes.
                       if (talked) return zideza_would;
                       // Slots 0 and 1 appear in the same box and need different places, here
                       // 200.0 and "right". Slot 2 can use "right" again, because it belongs to
                       // the next box.
                       scr_smallface(0, "daroz", 7, 200.0, "bottom", stringsetloc("HEY, DIZURA!", "painted_daroz"));
                       scr_smallface(1, "dizura", 1, "right", "bottom", stringsetloc("HELLO!", "painted_dizura"));
                       scr_smallface(2, "duzazi", 23, "right", "bottom", stringsetloc("Don't shout#across the town!", "painted_duzazi"));
                       return who_did_this;
                   }};

}  // namespace
