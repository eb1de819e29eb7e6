// What can be looked at in the hospital.
#include "overworld/readables.hpp"

#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "rooms.hpp"
#include "save/route.hpp"
#include "sounds.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/messages.hpp"
#include "text/talk.hpp"

namespace {

// Chooses the text for the things in the hospital by where they stand. Each Readings ties a room
// to a function that gets the object being read and compares its x and y with fixed borders, so
// moving an object in the room can change what it says. The tests mostly stand in a row without
// else, and where two of them match, the later one sets its messages last. Repeated looks are told
// apart by counters on the objects, and a few texts depend on flags or on the route. The piano
// alone leads on to numbered dialogues.
constexpr int flag_sink_seen = 461, flag_sink_contest = 278;

// --- The lobby ---------------------------------------------------------------------------------------------------------------

const Talk beads = {"hospital_beads", {"* (It's a toy with beads on wires.^1 The blue one has never been to the other side.)"}};
// Takes the place of the usual text once scr_sideb_get_phase() is above 0.
const Talk broken_bead = {"hospital_broken_bead", {"* (It's a toy with beads on wires.)", "* (One of the beads is broken.)"}};
const Talk piano = {"hospital_piano", {{"daroz", 7, "* Hey^1, a piano.^1 You play^1, right?"}}, {"#Play", "#Do Not"}};

// The toy lies to the left and the piano from 160 on. At x = 100 the toy's text is set and the
// function returns; at x = 200 the first test fails and the piano's question is started.
const Readings lobby{room_hospital_lobby, [](obj_readable_room1& it) {
                         if (it.x <= 160) (scr_sideb_get_phase() > 0 ? broken_bead : beads).set_messages();
                         if (it.x < 160) return;
                         // The number is stored in the global before scr_text() is called with it,
                         // so both agree on which dialogue is running.
                         global::msc = 1155;
                         scr_text(global::msc);
                     }};
// Asking and answering are two dialogues with neighbouring numbers: 1155 puts the question, and
// 1156 deals with the choice.
const Dialogue ask_to_play{1155, [] { piano.set_messages(); }};
// Choice 0 is "Play" and makes the sound. Both choices then end in say_nothing(), so no further
// text follows.
const Dialogue answer_to_play{1156, [] {
                                  if (global::choice == 0) snd_play(snd_piano);
                                  say_nothing();
                              }};

// --- Dazi's room -----------------------------------------------------------------------------------------------------------------

const Talk doll = {"dazi_doll", {{"daroz", 1, "* Is that doll YOURS?"}, {"dazi", 0, "* That's Sir Crumbs!^1 He's on duty while I nap!"}, {"daroz", 'K', "* ...He's doing great."}}};
const Talk doll_again = {"dazi_doll_again", {{"daroz", 'K', "* ..."}}};
const Talk sink_contest = {"dazi_sink_contest",
                           {{"dazi", 1, "* The sink and I have a contest!"}, {"dazi", 2, "* Who drips longer without being fixed!"}, {"dazi", 0, "* It's winning^1, but I have the better spirit!"}}};
const Talk sink = {"dazi_sink", {{"daroz", 'K', "* Rova.^1 You're checking the sink."}, {"dazi", 7, "* Let Rova check!^1 Somebody should!"}}};
const Talk wash_hands = {"dazi_wash_hands", {{"dazi", 0, "* Twenty seconds^1, with soap!"}, {"dazi", 2, "* I sing the song twice^1, in case the first one missed a spot!"}}};
const Talk plaque = {"dazi_plaque", {"* (A plaque with the patient's name.)", {"dazi", 2, "* That's me!^1 They spelled it right and everything!"}}};
const Talk plaque_again = {"dazi_plaque_again", {{"dazi", 2, "* Still me!"}, {"dazi", 0, "* You may check again tomorrow!"}}};
const Talk flowers = {"dazi_flowers",
                      {{"daroz", 1, "* Who brought the flowers?"},
                       {"dazi", 3, "* The flower man!^1 He cried on them^1, so they need no water!"},
                       {"daroz", 'K', "* That's..."},
                       {"dazi", 2, "* Kind!"},
                       {"daroz", 'K', "* ...I was gonna say salty."}}};
const Talk flowers_again = {"dazi_flowers_again", {{"dazi", 0, "* They lean to the window!"}, {"daroz", 'C', "* Yeah.^1 Plants want out."}, {"dazi", 2, "* Don't we all!"}}};
const Talk card = {"dazi_card",
                   {"* (It's a get-well card from your mom.)", {"dazi", 0, "* She drew me as a knight!"}, {"dazi", 0, "* With a pie for a shield!"}, {"dazi", 0, "* Then the real pie came^1, and I had no shield!"}}};
const Talk chair = {"dazi_chair", {"* (It's a chair for visitors.^1 It's worn in the middle.)"}};

// The corners are told apart by both coordinates, the rest by x alone. The two tests for the left
// side leave out y = 160 itself, and an x between the borders, such as 150, sets nothing.
const Readings dazis_room{room_hospital_dazi, [](obj_readable_room1& it) {
                              if (it.x <= 75 && it.y < 160) (it.read == 0 ? doll : doll_again).set_messages();
                              // The contest is asked about first, so it wins over the count of
                              // looks. Without it, the first look gives sink and later ones
                              // wash_hands.
                              if (it.x <= 75 && it.y > 160) {
                                  (global::flag[flag_sink_contest] == 1 ? sink_contest : it.read == 0 ? sink : wash_hands).set_messages();
                                  // Set at each look at the sink, whichever of the three texts was
                                  // chosen.
                                  global::flag[flag_sink_seen] = 1;
                              }
                              if (it.x >= 95 && it.x <= 105) (it.read == 0 ? plaque : plaque_again).set_messages();
                              // Matches a single position, not a range, so the flowers have to
                              // stand at exactly x = 205.
                              if (same(it.x, 205)) (it.read == 0 ? flowers : flowers_again).set_messages();
                              if (it.x > 215) card.set_messages();
                              // Must stay below the card's test. At x = 220 only the card matches;
                              // at x = 240 both do, and the chair is set last.
                              if (it.x > 230) chair.set_messages();
                          }};

// --- The rest ----------------------------------------------------------------------------------------------------------------------

const Talk diagram = {"hospital_diagram", {"* (A diagram of the body.^1 You have most of these.)"}};
// The object is ignored, so whatever is read in the hallway shows the diagram.
const Readings hallway{room_hospital_hallway, [](obj_readable_room1&) { diagram.set_messages(); }};

const Talk plain_sink = {"hospital_sink", {"* (It's a sink.)"}};
const Talk twin_sink = {"hospital_twin_sink", {"* (It's a sink^1, the twin of the other one.)", "* (They haven't spoken in years.)"}};
const Talk hidden_piano = {"hospital_hidden_piano", {"* (There's a piano in the cupboard.)", "* (It's a very small piano^1, or a very patient cupboard.)"}};
const Talk pain_scale = {"hospital_pain_scale", {"* (It's a scale for pain^1, from 0 to 10^1, with faces.)", "* (The 7 looks like your teacher.)"}};
const Talk resting_voice = {"hospital_resting", {"* (The patient rests her voice.^1 She waves loudly.)"}};
// The lower part of the room belongs to the sinks and is dealt with first; above it, x decides.
const Readings second_room{room_hospital_room2, [](obj_readable_room1& it) {
                               if (it.y >= 160) {
                                   (it.tempvar >= 1 ? twin_sink : plain_sink).set_messages();
                                   // Counts for all the sinks at once, including the one just
                                   // read. Starting from 0, the first look gives plain_sink and
                                   // raises both, so the next look at either one gives twin_sink.
                                   // The text is chosen before the loop, or the first look would
                                   // already speak of a twin.
                                   for (obj_readable_room1& other : each<obj_readable_room1>())
                                       if (other.y >= 160) other.tempvar++;
                                   // Keeps a sink from going on to the tests by x, which would
                                   // replace its text.
                                   return;
                               }
                               if (it.x <= 140) hidden_piano.set_messages();
                               if (it.x >= 150) pain_scale.set_messages();
                               // At x = 210 the test for the pain scale matches too, so this one
                               // has to come after it.
                               if (it.x >= 200) resting_voice.set_messages();
                           }};

}  // namespace
