/*
 * Holds the host's texts as lists of beats and hands out the one that fits the state of the
 * encore. The three functions take a counter and return a row of their table by reference; tell()
 * in encore.cpp then queues its lines, pauses and events in order. Each row of the tables has
 * exactly one beat that brings in its event, appears or meter, and chase() and next_challenge()
 * rely on it. The lists at the end stand alone and are picked by name.
 */
#include "scenes/show/encore/lines.hpp"

#include "cutscene/host/darud.hpp"
#include "pictures/host.hpp"

namespace {

constexpr auto appears = Beat::appears;  // something that the host chases, or a door
constexpr auto look_at_meter = Beat::meter;
constexpr int plain = stance::at_rest, pointing = stance::pointing_up, leaning = stance::leaning;

// Numbers beyond the table get its last row: of the six battle rows, battle 5 and battle 9 both
// get row 5. A negative number would turn into a huge unsigned one and end there too. The
// reference points into a table that lasts as long as the program.
template <class Rows>
const std::vector<Beat>& row_of(const Rows& rows, int number) {
    return rows[std::min(static_cast<std::size_t>(number), std::size(rows) - 1)];
}

// clang-format off
const std::vector<Beat> quizzes[] = {
    {appears,
     {{"No answer? Then take one of MINE!", "encore_quiz_1"}, pointing}},

    {{{"What a CHALLENGE, folks! Who burned the soup?", "encore_quiz_2_1"}, stance::laughing},
     {{"...You all look sleepy.", "encore_quiz_2_2"}, leaning, spr_darud_listening},
     appears,
     {{"Daroz! What happened to our TV MARATHON? You, me, a bowl of dip!", "encore_quiz_2_3"}},
     {{"A quiz wakes EVERYBODY up!", "encore_quiz_2_4"}, pointing}},

    {{{"What on EARTH was that?", "encore_quiz_3_1"}, leaning, spr_darud_frightened},
     {{"You're right. That was weird. I'll call the guitar's mother.", "encore_quiz_3_2"}, plain, spr_darud_listening},
     appears,
     {{"Back to NORMAL!", "encore_quiz_3_3"}, pointing}},

    {{{"So! How did you like my MARATHON?", "encore_quiz_4_1"}, pointing},
     {{"...", "encore_quiz_4_2"}, plain, spr_darud_lonely},
     {{"Don't all say it at ONCE!", "encore_quiz_4_3"}, stance::laughing},
     appears,
     {{"Just kidding! You WILL!", "encore_quiz_4_4"}, pointing}},
};

// Row 0 brings in its event with the meter beat, which runs the same callback as appears. Rows 3
// and up belong to the time when host_repeats_himself() is true. Row 3 follows a quiz if there
// were three challenges, but another battle if there were two, so its text has to fit both. tell()
// replaces ~1 with " back then" if the party was healed just before.
const std::vector<Beat> battles[] = {
    {{{"Wasn't that quiz~1 FUN?", "encore_battle_1_1"}, stance::laughing},
     {{"Let's look at the FUN-O-METER!", "encore_battle_1_2"}, pointing},
     look_at_meter,
     {{"And what's next? It looks like... a BATTLE!", "encore_battle_1_3"}, stance::listening}},

    {{{"...Sorry about the pipes.", "encore_battle_2_1"}, plain, spr_darud_lonely},
     {{"I shouldn't have. I had a coupon.", "encore_battle_2_2"}},
     {{"Every pipe goes somewhere, you know.", "encore_battle_2_3"}, plain, spr_darud_listening},
     {{"Just please, not another BATTLE...", "encore_battle_2_4"}, leaning, spr_darud_pleading},
     appears, {Beat::pause, 30},
     {{"And the family is FIGHTING again. Mind the lamp!", "encore_battle_2_5"}, stance::laughing}},

    {{{"That was so NORMAL! Did you feel it?", "encore_battle_3_1"}, plain, spr_darud_hooray_armsup},
     {{"Zova! From now on, only QUIZZES!", "encore_battle_3_2"}, pointing},
     appears, {Beat::pause, 30},
     {{"...Or a battle. Great.", "encore_battle_3_3"}, plain, spr_darud_refused},
     {{"I LOVE it when Zova listens.", "encore_battle_3_4"}, leaning, spr_darud_pose_podium}},

    {{{"That battle earlier was so GREAT!", "encore_battle_4_1"}, plain, spr_darud_hooray_armsup},
     {{"You know what that calls for? A RERUN!", "encore_battle_4_2"}, pointing},
     {{"Just like Rova used to love. In pajamas. With cereal.", "encore_battle_4_3"}, plain, spr_darud_lonely},
     {{"And in the break, that cartoon about the CARPET GOOP!", "encore_battle_4_4"}, stance::laughing},
     {{"\"Goop, goop, in a TUB! Goop, goop, give it a RUB!\"", "encore_battle_4_5"}, stance::dancing_with_cane},
     appears,
     {{"\"...Don't get it on your SHOES!\"", "encore_battle_4_6"}, stance::dancing_with_cane},
     {{"Who remembers that jingle?", "encore_battle_4_7"}, leaning, spr_darud_listening}},

    {{{"You MUST remember that jingle.", "encore_battle_5_1"}, leaning, spr_darud_pleading},
     {{"\"Goop, goop, in a...\"", "encore_battle_5_2"}, stance::dancing_with_cane},
     {{"In a...?", "encore_battle_5_3"}, leaning, spr_darud_listening},
     appears,
     {{"...", "encore_battle_5_4"}, plain, spr_darud_refused},
     {{"Just SAY you love TV!!!", "encore_battle_5_5"}, stance::quivering, spr_darud_rage}},

    {appears, {{"More RERUNS!", "encore_battle_6"}}},
};

// The rows follow the order of challenges in encore.cpp, because event_count picks from both; a
// new order there needs the same change here. Row 2 is reached only when challenge_count() gives
// 3.
const std::vector<Beat> doors[] = {
    {{{"That battle~1 was a WORKOUT!", "encore_door_1_1"}, stance::grasping}, {Beat::pause, 15},
     {{"Let's never fight again. One HAPPY family! Right, Rova?", "encore_door_1_2"}, plain, spr_darud_lonely}, {Beat::pause, 15},
     {{"...Rova?", "encore_door_1_3"}},
     appears, {Beat::pause, 15},
     {{"Behind this door lies another PHYSICAL CHALLENGE!", "encore_door_1_4"}, leaning, spr_darud_pose_podium}, {Beat::pause, 15},
     {{"Get ready, folks! Wash your HANDS!", "encore_door_1_5"}, pointing}},

    {{{"I know what you NEED!", "encore_door_2_1"}, pointing},
     {{"Something that takes your mind off this, and puts your eyes back on ME!", "encore_door_2_2"}, stance::laughing},
     appears, {Beat::pause, 30},
     {{"A little MUSIC!", "encore_door_2_3"}, stance::dancing_with_cane},
     {{"Show tunes! Rova on the PIANO, like on Sundays! Here's your GUITAR!", "encore_door_2_4"}, stance::dancing_with_cabbage}},

    {{{"Why the glum FACES?", "encore_door_3_1"}, stance::pointing_wildly},
     {{"Wake UP! It's a monster movie MARATHON!", "encore_door_3_2"}, plain, spr_darud_hooray_armsup},
     appears,
     {{"So stay up. Your mother said it's fine.", "encore_door_3_3"}, plain, spr_darud_whisper},
     {{"And get IN there!", "encore_door_3_4"}, pointing}},
};
// clang-format on

}  // namespace

// The counters start at 0 and are passed before they are raised: event is the number of challenges
// that are over, battle the number of battles before the coming one.
const std::vector<Beat>& before_quiz(int event) { return row_of(quizzes, event); }
const std::vector<Beat>& before_battle(int battle) { return row_of(battles, battle); }
const std::vector<Beat>& before_door(int event) { return row_of(doors, event); }

const std::vector<Beat> greeting = {{{"So THAT'S how it is. Then it's MY turn to play!", "encore_greeting"}, leaning, spr_darud_evil}};
// The pause begins only when the bubble before it is gone, so 60 silent frames pass before he
// answers himself.
const std::vector<Beat> wants_to_be_fun = {
    {{"Isn't this FUN?", "encore_fun_1"}, plain, spr_darud_hooray_armsup},
    {{"I'm not BROKEN! I have no burn-in! I am FUN!", "encore_fun_2"}, stance::laughing},
    {{"Come on. Say it. \"Darud is FUN.\"", "encore_fun_3"}, leaning, spr_darud_listening},
    {Beat::pause, 60},
    {{"Fine. You don't want to say it.", "encore_fun_4"}, plain, spr_darud_refused},
};
// heal_if_needed() passes no callback with the three healing lists, so they must not contain an
// appears or meter beat.
const std::vector<Beat> first_healing = {{{"Look, a HEALING SPOT! So that everyone can keep playing!", "encore_heal_1"}, leaning, spr_darud_pose_podium}};
// Replaces both other healing texts while exactly one challenge is over, and does not count as the
// first healing.
const std::vector<Beat> subdued_healing = {{{"Oh... a healing spot.", "encore_heal_subdued"}, plain, spr_darud_lonely}};
// Used once first_healing has been spoken, and no longer after the third battle, when healing goes
// without words.
const std::vector<Beat> later_healing = {{{"Here comes a healing SPRING!", "encore_heal_later"}, leaning, spr_darud_pose_podium}};
