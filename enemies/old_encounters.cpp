// Encounters with enemies of earlier chapters: in the dojo, and those that are only started by number.
#include "battle/encounters.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "flags/earlier_chapters.hpp"

// Sets up battles as rows of one table: a number, the foes with their positions, the opening words
// and, where needed, a place and a function that adjusts the scene. The small helpers tie an enemy
// object to its monster type, so a row that uses them gives just a position. Where the words
// depend on earlier meetings, the row holds a function instead of a fixed text. The functions at
// the end of a row write to shared state: they move an enemy's or a hero's home position, or roll
// a flag from 0 to 3 for round four.
struct obj_bullettester_enemy;
struct obj_checkers_enemy;
struct obj_clubsenemy;
struct obj_baseenemy;
struct obj_dadere_enemy;
struct obj_dadudozaver_enemy;
struct obj_darozenemy;
struct obj_diamondenemy;
struct obj_dizuraboss;
struct obj_dizuraboss2;
struct obj_dizuraboss3;
struct obj_dojo_spareenemy;
struct obj_dojograzeenemy;
struct obj_dorozudivive_enemy;
struct obj_dovezi_enemy;
struct obj_dummyenemy;
struct obj_headzuvadi;
struct obj_heartenemy;
struct obj_jigsawlingenemy;
struct obj_joker;
struct obj_king_boss;
struct obj_npc_room;
struct obj_omawaroid_enemy;
struct obj_rodi_enemy;
struct obj_rurozaranger;
struct obj_smallcheckers_enemy;
struct obj_varidev_enemy;
struct obj_varurivo_enemy;
struct obj_vavevodara_enemy;
struct obj_vozova_enemy;
struct obj_vuvedu_enemy;

namespace {

// In these helpers the number is the monster type, the same one that opens a Monster row: 5 leads
// to Ruroza's row with 120 hit points. It is not the encounter number. Object and type are
// separate choices, as the table shows with obj_clubsenemy, which appears as type 16, 7 and 47.
// Changing one of the two here changes every encounter built with that helper.
Foe cushion(Place place) { return foe<obj_baseenemy>(1, place); }
Foe ruroza(Place place) { return foe<obj_diamondenemy>(5, place); }
Foe vadar(Place place) { return foe<obj_heartenemy>(6, place); }
Foe dadere(Place place) { return foe<obj_dadere_enemy>(11, place); }
Foe varidev(Place place) { return foe<obj_varidev_enemy>(13, place); }
Foe vuvedu(Place place) { return foe<obj_vuvedu_enemy>(14, place); }
Foe ruduvora(Place place) { return foe<obj_jigsawlingenemy>(15, place); }
Foe head_vadar(Place place) { return foe<obj_headzuvadi>(23, place); }
Foe vavevodara(Place place) { return foe<obj_vavevodara_enemy>(36, place); }
// Spreads the testers along a diagonal, 20 to the right and 90 down for each slot: slot 0 stands
// at (500, 40), slot 1 at (520, 130) and slot 2 at (540, 220). They share type 1 with the cushion
// and differ from it in the object.
Foe bullet_tester(int slot) { return foe<obj_bullettester_enemy>(1, {500 + 20.0 * slot, 40 + 90.0 * slot}); }

// Texts kept apart from the table, some because several rows use them: encounters 13 and 14 both
// open with Dadere's line. The key in the second string therefore need not match the row's number.
// Encounter 24, for example, shows the text with the key encounter_16.
constexpr Text known{"* It is known.", "encounter_known"}, head_vadars{"* Head Vadar blocked the way quietly!", "encounter_29"},
    dadeves{"* Dadere drew near!", "encounter_13"}, varidev_comes{"* Varidev slithered in the way!", "encounter_16"};

// Returns the words for an enemy type that the party meets repeatedly. After the first time, they say that it is a different one.
std::string another(const Text& first, const Text& second, const Text& third) {
    // A count of 0 gives the first text, 1 the second and 2 the third. The third needs exactly 2,
    // so any other count from 1 up falls through to the second. The count is only read here, so
    // asking for the words twice does not change them.
    const double times = global::flag[flag_rurozas_met];
    return times < 1 ? first() : same(times, 2) ? third() : second();
}
// The table stores this function itself, not its result, so the count is looked up when the words
// are asked for. A call in the row would fix the words while the table is being built.
std::string another_ruroza() {
    return another({"* Ruroza drew near!", "encounter_4"}, {"* A different Ruroza from last time drew near!", "encounter_4_again"},
                   {"* Assumedly another different Ruroza appeared!", "encounter_4_always"});
}
std::string another_ruduvora() {
    return another({"* Ruduvora drew near!", "encounter_21"}, {"* A different Ruduvora from last time drew near!", "encounter_21_again"},
                   {"* Assumedly another different Ruduvora appeared!", "encounter_21_always"});
}

// Puts the dummy's enemy where its figure stands in the room.
void place_at_figure() {
    // Without such a figure in the room nothing is changed, and the enemy keeps the position from
    // its row, (500, 160).
    if (const Ref<obj_npc_room> figure = the<obj_npc_room>()) {
        // Slot 0 is enough because encounter 3 has a single foe; with more foes, the others would
        // stay where their rows put them. The figure's type is only declared in this file, so its
        // position is read through the general Ref<>. xstart and ystart are where the figure was
        // created, so any walking it has done since then does not count.
        global::enemy[0].home_x = Ref<>(figure)->xstart;
        global::enemy[0].home_y = Ref<>(figure)->ystart;
    }
}

// clang-format off
const Encounters earlier_days{{
    {fallback_encounter, {cushion({480, 110}), cushion({500, 200})}, known},
    {0, {cushion({500, 40})}, known},
    {1, {cushion({480, 110}), cushion({500, 200})}, Text{"* Test enemies showed up.", "encounter_1"}},
    {2, {foe<obj_dizuraboss>(2, {540, 200})}, known},
    {3, {foe<obj_dummyenemy>(3, {500, 160})}, known, {}, {}, place_at_figure},
    {4, {ruroza({480, 140})}, another_ruroza},
    {5, {ruroza({480, 110}), ruroza({500, 200})}, Text{"* A necklace of Rurozas blocks your path.", "encounter_5"}},
    {6, {ruroza({480, 110}), vadar({500, 200})}, Text{"* Ruroza and Vadar blocked the way!", "encounter_6"}},
    {7, {foe<obj_smallcheckers_enemy>(9, {440, 150})}, Text{"* C. Round attacked violently!&* (You recall Duzazi's advice to include Daroz in an ACT.)", "encounter_7"}},
    {8, {foe<obj_clubsenemy>(16, {400, 120})}, Text{"* Zariri grew close!", "encounter_8"}},
    {9, {vadar({480, 20}), vadar({500, 120}), vadar({460, 220})}, Text{"* Three Zuvadis blocked the way!", "encounter_9"}},
    {12, {foe<obj_checkers_enemy>(10, {480, 120})}, Text{"* Here it comes!", "encounter_12"}},
    {13, {dadere({480, 110}), dadere({500, 200})}, dadeves},
    {14, {dadere({480, 20}), dadere({500, 120}), dadere({460, 220})}, dadeves},
    {15, {foe<obj_clubsenemy>(7, {400, 30}), vadar({420, 200})}, Text{"* Zariri and Vadar grew close!", "encounter_15"}},
    {18, {vuvedu({480, 140})}, Text{"* Vuvedu assembled!", "encounter_18"}},
    {19, {vuvedu({480, 60}), vuvedu({460, 180})}, Text{"* Vuvedus assembled!", "encounter_19"}},
    {20, {foe<obj_dizuraboss2>(12, {480, 160})}, Text{"* Dizura blocked the way!", "encounter_20"}, {}, {}, [] { global::hero[0].home_x = camerax() + 120; }},
    {21, {ruduvora({480, 140})}, another_ruduvora},
    {22, {ruduvora({480, 20}), ruduvora({500, 120}), ruduvora({460, 220})}, Text{"* A board of Ruduvoras blocked the way!", "encounter_22"}},
    {23, {ruduvora({480, 20}), ruroza({500, 120}), vadar({460, 220})}, Text{"* Smorgasboard.", "encounter_23"}},
    {24, {varidev({480, 60}), ruroza({460, 180})}, varidev_comes},
    {25, {foe<obj_joker>(20, {500, 160})}, Text{"* LET THE GAMES BEGIN!", "encounter_25"}, places::cards},
    {27, {foe<obj_checkers_enemy>(21, {480, 120})}, Text{"* Here it comes^1. Again.", "encounter_27"}, {}, {}, [] { global::hero[0].home_y = cameray() + 65; }},
    {28, {foe<obj_rurozaranger>(22, {480, 110}), foe<obj_rurozaranger>(22, {500, 200})}, Text{"* Ruroza Rangers came sparkling into view!", "encounter_28"}},
    {29, {head_vadar({480, 110}), head_vadar({500, 200})}, head_vadars},
    {30, {head_vadar({480, 20}), head_vadar({500, 120}), head_vadar({460, 220})}, Text{"* Head Vadar blocked the way quietly! (x3)", "encounter_30"}},
    {31, {foe<obj_darozenemy>(19, {520, 80}), foe<obj_dizuraboss3>(18, {540, 240})}, Text{"* Two bad guys blocked the way!", "encounter_31"}},
    {33, {ruroza({480, 20}), vadar({500, 120}), ruroza({460, 220})}, Text{"* Various guys appeared!", "encounter_33"}},
    {40, {foe<obj_king_boss>(25, {460, 70})}, Text{"* King blocked the way!", "encounter_40"}},
    {71, {foe<obj_clubsenemy>(47, {400, 80})}, Text{"* Zariri joins the stage!", "encounter_71"}, places::stage},
    {72, {foe<obj_dojograzeenemy>(42, {440, 100})}, Text{"* It's a grazing adventure.", "encounter_72"}, places::stage},
    {90, {foe<obj_varurivo_enemy>(33, {476, 70}), foe<obj_varurivo_enemy>(33, {454, 168})}, Text{"* Round One!", "encounter_90"}, places::stage},
    {91, {foe<obj_dovezi_enemy>(31, {412, 40}), foe<obj_omawaroid_enemy>(30, {466, 106}), foe<obj_dadudozaver_enemy>(35, {412, 184})}, Text{"* Round Two!", "encounter_91"},
     places::stage},
    {92, {foe<obj_vozova_enemy>(32, {432, 52}), foe<obj_vozova_enemy>(32, {476, 140}), foe<obj_rodi_enemy>(34, {512, 236})}, Text{"* Round Three!", "encounter_92"},
     places::stage},
    {93, {vavevodara({394, 8}), vavevodara({490, 74}), vavevodara({394, 160})}, Text{"* Round Four!", "encounter_93"}, places::stage, {},
     [] { global::flag[flag_round_four] = chance::whole(0, 3); }},
    {94, {foe<obj_dorozudivive_enemy>(40, {464, 68}), foe<obj_dorozudivive_enemy>(40, {494, 184})}, Text{"* Final Round!", "encounter_94"}, places::stage},
    {100, {foe<obj_dojo_spareenemy>(52, {440, 100})}, Text{"* Rezaza Rad jigs in!", "encounter_100"}, places::stage},
    {777, {bullet_tester(0), bullet_tester(1), bullet_tester(2)}, Text{" ", ""}},
}};
// clang-format on

}  // namespace
