// Texts in the hospital.
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "flags/town.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/answers/says.hpp"
#include "party/route.hpp"
#include "pictures/people.hpp"
#include "rooms/town.hpp"
#include "sounds/things.hpp"
#include "text/dialogue/dialogue.hpp"

namespace {

// --- The lobby ------------------------------------------------------------------------------------------------------

const Talk beads = {"hospital_beads", {"* (It's a toy with beads on wires.^1 The tooth marks on the red one are yours.)"}};
// Shown in place of beads as soon as the phase is above 0.
const Talk broken_bead = {"hospital_broken_bead", {"* (It's a toy with beads on wires.)", "* (One of the beads is broken.)"}};
// Asks for the phase at each look, not once at the start, so the toy changes as soon as the phase
// does.
const Says toy{room_hospital_lobby, "beads", [](Addressable&, int) -> Reply { return scr_sideb_get_phase() > 0 ? broken_bead : beads; }};

// The first option has to stay "Play", because the answer tests only for 0.
const Talk piano = {"hospital_piano", {{"daroz", 7, "* Wait^1, you can play the PIANO?^1 YOU?"}}, {"#Play", "#Do Not"}};
// Gives the number of the dialogue below instead of a talk, so that the choice gets an answer. The
// two numbers have to match.
const Says lobby_piano{room_hospital_lobby, "piano", 1155};
const Talk plink = {"hospital_plink",
                    {"* (Plink.)", {"daroz", 8, "* HA!^1 You almost HAD me!"}, {"daroz", 'K', "* (...Why does Rova look so sour^1, though?)"}}};
const Talk hopes_up = {"hospital_hopes_up", {{"daroz", 1, "* Aw.^1 I got my hopes up."}}};
// The opening is the talk itself and not a function, since the question is the same each time. The
// function handles the choice: 0 plays the sound and returns plink, anything else returns hopes_up
// in silence.
const Dialogue playing{1155, piano, [](int choice) -> Reply {
                           if (choice != 0) return hopes_up;
                           snd_play(snd_piano);
                           return plink;
                       }};

// For a visit without Daroz.
const Talk small_piano = {
    "hospital_small_piano", {"* (A piano for hospitals.)", "* (It's small^1, and many of its keys have been discharged.)", "* (Play it?)"}, {"#Yes", "#No"}};
const Talk lonely_note = {"hospital_lonely_note", {"* (You play one note.^1 \"Thank you\"^1, says somebody behind the wall.)"}};
const Talk no_note = {"hospital_no_note", {"* (You don't play^1, after all.)"}};
// Built like the dialogue with Daroz, but with its own number, 360, and with texts in which he
// doesn't speak. "Yes" is choice 0; the refusal is dealt with first, so the sound is heard only
// when she plays.
const Dialogue playing_alone{360, small_piano, [](int choice) -> Reply {
                                 if (choice != 0) return no_note;
                                 snd_play(snd_piano);
                                 return lonely_note;
                             }};

// A bare string is a line without a named speaker, here the nurse, and can stand between lines
// that name one.
const Talk nurse = {
    "hospital_nurse",
    {"* Are you two here for a check-up^1, or for a visit?", {"daroz", 0, "* We're here for the magazines."}, "* Then you're fit as a fiddle^1. Next!"}};
const Talk nurse_again = {"hospital_nurse_again", {"* The magazines are older than I am^1, dear."}};
// The number says whether there was a talk before: 0 gives the long greeting, and anything else
// gives the line about the magazines.
const Says counter{room_hospital_lobby, spr_npc_nurse, [](Addressable&, int talked) -> Reply { return talked ? nurse_again : nurse; }};
// The desk has no text of its own and passes the question on to the answer kept under the nurse's
// picture, which is the one above. A change to her answer therefore also holds for talking to her
// across the desk.
const Says over_the_counter{room_hospital_lobby, "desk", [](Addressable&, int) { return answer_by(spr_npc_nurse); }};

// --- Dazi's room ----------------------------------------------------------------------------------------------------

const Talk doll = {
    "dazi_doll",
    {{"daroz", 1, "* Is that doll YOURS?"}, {"dazi", 0, "* That's Sir Crumbs!^1 He's on duty while I nap!"}, {"daroz", 'K', "* ...He's doing great."}}};
const Talk doll_again = {"dazi_doll_again", {{"daroz", 'K', "* ..."}}};
// The count is used as a yes or no: 0 is the first look, and 1, 2 or more all give the short
// reply.
const Says dazis_doll{room_hospital_dazi, "doll", [](Addressable&, int read) -> Reply { return read ? doll_again : doll; }};

const Talk sink_contest = {"dazi_sink_contest",
                           {{"dazi", 1, "* The sink and I have a contest!"},
                            {"dazi", 2, "* Who drips longer without being fixed!"},
                            {"dazi", 0, "* It's winning^1, but I have the better spirit!"}}};
const Talk sink = {"dazi_sink", {{"daroz", 'K', "* Rova.^1 You're checking the sink."}, {"dazi", 7, "* Let Rova check!^1 Somebody should!"}}};
const Talk wash_hands = {"dazi_wash_hands",
                         {{"dazi", 0, "* Twenty seconds^1, with soap!"}, {"dazi", 2, "* I sing the song twice^1, in case the first one missed a spot!"}}};
// Three texts, with the contest ahead of the count. With the contest flag at 1, even a first look
// gives sink_contest; otherwise 0 looks give sink and later ones wash_hands.
const Says dazis_sink{room_hospital_dazi, "sink", [](Addressable&, int read) -> Reply {
                          // Stands before the returns, so the look is noted whichever text
                          // follows.
                          global::flag[flag_sink_seen] = 1;
                          if (global::flag[flag_sink_contest] == 1) return sink_contest;
                          return read ? wash_hands : sink;
                      }};

const Talk plaque = {"dazi_plaque", {"* (A plaque with the patient's name.)", {"dazi", 2, "* That's me!^1 They spelled it right and everything!"}}};
// Repeats the description before the new joke, so a later look still says what the thing is.
const Talk plaque_again = {"dazi_plaque_again",
                           {"* (A plaque with the patient's name.)", {"dazi", 2, "* Still me!"}, {"dazi", 0, "* You may check again tomorrow!"}}};
// Only the first look gets the longer joke; from the second on the answer no longer changes.
const Says dazis_plaque{room_hospital_dazi, "plaque", [](Addressable&, int read) -> Reply { return read ? plaque_again : plaque; }};

const Talk flowers = {"dazi_flowers",
                      {{"daroz", 1, "* Who brought the flowers?"},
                       {"dazi", 3, "* The flower man!^1 He cried on them^1, so they need no water!"},
                       {"daroz", 'K', "* That's..."},
                       {"dazi", 2, "* Kind!"},
                       {"daroz", 'K', "* ...I was gonna say salty."}}};
const Talk flowers_again = {"dazi_flowers_again",
                            {{"dazi", 0, "* They lean to the window!"}, {"daroz", 'C', "* Yeah.^1 Plants want out."}, {"dazi", 2, "* Don't we all!"}}};
// The conversation about who brought them is heard once, and each later look gives the one about
// the window.
const Says dazis_flowers{room_hospital_dazi, "flowers", [](Addressable&, int read) -> Reply { return read ? flowers_again : flowers; }};

// Needs no Says to choose for it, since the text depends neither on a flag nor on the number of
// looks.
const Talk card = {"dazi_card",
                   {"* (It's a get-well card from your mom.)",
                    {"dazi", 0, "* She drew me as a knight!"},
                    {"dazi", 0, "* With a pie for a shield!"},
                    {"dazi", 0, "* Then the real pie came^1, and I had no shield!"}}};
const Talk chair = {"dazi_chair", {"* (It's a chair for visitors.^1 It's worn in the middle.)"}};

// --- The rest -------------------------------------------------------------------------------------------------------

const Talk diagram = {"hospital_diagram", {"* (A diagram of the body.^1 You have most of these.)"}};

// Says nothing of a second sink, because at the first look the player may not have seen the other
// one.
const Talk plain_sink = {"hospital_sink", {"* (It's a sink.)"}};
const Talk twin_sink = {"hospital_twin_sink", {"* (It's a sink^1, the twin of the other one.)", "* (They haven't spoken in years.)"}};
// Both sinks share the name "sink", so the count is asked for by name and not taken from the
// object, whose own number is left unused. After one look at either, the count is no longer 0 and
// the next look at either gives twin_sink. The name in the call has to match the key of this Says.
const Says sinks{room_hospital_room2, "sink", [](Addressable&, int) -> Reply { return times_read("sink") ? twin_sink : plain_sink; }};

// Two messages in one talk, shown in the order they are written, so the piano is found before the
// note on its lid is read.
const Talk hidden_piano = {"hospital_hidden_piano",
                           {"* (There's a piano in the cupboard.)", "* (There's a note on the lid.^1 \"PLEASE.^1 SHE KNOWS ONE SONG.\")"}};
const Talk pain_scale = {"hospital_pain_scale", {"* (It's a scale for pain^1, from 0 to 10^1, with faces.)", "* (The 7 looks like your teacher.)"}};
const Talk resting_voice = {"hospital_resting", {"* (The patient rests her voice.^1 She waves loudly.)"}};

}  // namespace
