// The encounters of the television world.
#include "battle/encounters.hpp"
#include "core/fresh.hpp"
#include "core/numbers.hpp"
#include "enemies/darud/encore/host.hpp"
#include "rooms/tests.hpp"

// Declarations are enough here, since the table only passes these types on to foe<>.
struct obj_dezoda_enemy;
struct obj_dezoda_rematch_enemy;
struct obj_dozadov_enemy;
struct obj_rerozi_enemy;
struct obj_rerozi_rematch_enemy;
struct obj_rozozi_ch3_enemy;
struct obj_shadowman_enemy;
struct obj_vovazo_enemy;
struct obj_watercooler_enemy;
struct obj_zavuvo_enemy;
struct obj_zezeruv_enemy;

namespace {

// These helpers tie an enemy's type to its number in one place, so the rows below give just a name
// and a position. The names don't always match the types: vezuroror makes an obj_shadowman_enemy.
// Enemies that appear in a single row, such as those of 113, 114 and 141, are written out there
// with their numbers.
Foe vezuroror(Place place) { return foe<obj_shadowman_enemy>(54, place); }
Foe zavuvo(Place place) { return foe<obj_zavuvo_enemy>(55, place); }
Foe vovazo(Place place) { return foe<obj_vovazo_enemy>(56, place); }
Foe dozadov(Place place) { return foe<obj_dozadov_enemy>(57, place); }
Foe watercooler(Place place) { return foe<obj_watercooler_enemy>(58, place); }
Foe zezeruv(Place place) { return foe<obj_zezeruv_enemy>(59, place); }
// Takes an ordinary foe and adds an entrance of its own, which the other helpers leave unset.
Foe host_on_board_4(Place place) {
    Foe it = foe<obj_darud_board4_enemy>(105, place);
    it.enters = [](Ref<> figure, int) { figure->visible = false; };  // hidden, because set_up() makes his own figure
    return it;
}
// The party's places in the encore. They leave room for the heroes' glass balls beside the TP gauge.
constexpr PartyPlaces in_glass{{{112, 50}, {108, 122}, {102, 200}}}, in_glass_with_host{{{140, 80}, {108, 137}, {102, 190}}};
// A position without an enemy. Encounter 114 has two of them, so it lists three places but begins
// with one foe.
Foe enters_later(Place place) { return {.place = place}; }

// Named because they are used more than once: the first by encounter 124 and by photo_shoot(), the
// second by encounters 126 and 131.
constexpr Text veradez{"* Veradez swagga-ed into view!", "encounter_zavuvo"}, dozadovs{"* Dozadovs hopped into view!", "encounter_dozadovs"};

// The table holds this function and not its result, because the answer depends on where the party
// stands when the line is wanted. Encounter 124 uses the plain text and so has no such choice.
std::string photo_shoot() {
    // The test room counts as on air, so the longer greeting can be seen there without a board.
    const bool on_air = on_board() || world::room() == room_battletest;
    return on_air ? stringsetloc("* I see you've met Veradez, our camerathing! Now... Action!", "encounter_zavuvo_on_air") : veradez();
}

// Shared by the three encounters with the host, 133 to 135. Like photo_shoot(), it is handed over
// uncalled, so the counter is read when the line is needed.
std::string host_line() {
    // Has to equal that row's number in the table. If the row were renumbered alone, its special
    // line would no longer appear.
    constexpr int hands_off = 135;  // the encounter beside Vovazo, which offers another way out
    static constexpr Text lines[] = {
        {"* Wanna be an ACT-er...? Here's my CARD!", "encounter_board4_1"},
        {"* Now where the heck is my debit card?", "encounter_board4_2"},
        {"* If you're gonna be so dramatic... then ACT!", "encounter_board4_3"},
        {"* I Love TV. That's all you gotta say.", "encounter_board4_4"},
    };
    // Both conditions must hold. In 135 a count of 3 still gives one of the four lines above, and
    // from 4 on the special line comes each time. In 133 and 134 the count makes no difference.
    const bool says_it_for_ever = global::encounterno == hands_off && global::board4ilovetvcount > 3;
    return says_it_for_ever ? stringsetloc("* Once more! ILOVETV! And hands off his OffButton!", "encounter_board4_5") : fresh(lines)();
}

// Shared by seven rows, so a change here reaches all of them. Rows that need other goals write
// theirs in place, and those that end earlier keep the defaults of Goals.
constexpr Goals short_one{47, 4, 200, 0};
// The last member of a row is its song. Encounters 111 and 140 share the strong one, and 113 asks
// for none explicitly with a null name, which is not the same as leaving the member out.
constexpr BattleSong strong_one{"brashbuster_boss.ogg"}, none{nullptr};

// clang-format off
const Encounters television_world{{
    {110, {vezuroror({476, 70}), vezuroror({454, 168})}, Text{"* Vezurorors play on in.", "encounter_110"}, places::stage, {30, 3, 175, 0}},
    {111, {zavuvo({476, 110})}, photo_shoot, places::stage, {110, 7, 200, 2}, {}, {}, strong_one},
    {112, {vovazo({502, 70}), vovazo({464, 168})}, Text{"* Vovazos blocked the way!", "encounter_112"}, places::stage, {46, 4, 200, 0}},
    {113, {foe<obj_rerozi_enemy>(61, {480, 46}), foe<obj_dezoda_enemy>(60, {510, 180})}, Text{"* Let's hear it!! \"I LOVE TV!!!\"!", "encounter_113"}, places::stage,
     {124, 7, 200, 2}, {}, {}, none},
    {114, {foe<obj_rozozi_ch3_enemy>(102, {512, 128}), enters_later({446, 38}), enters_later({446, 200})},
     Text{"* (With the effect of the RULES CARD, you can only ACT!)", "encounter_114"}, places::stage, {}, {}, {}, {"rozozi_battle.ogg"}},
    {116, {vovazo({476, 65}), vezuroror({484, 178})}, {}, places::stage},
    {117, {vezuroror({476, 70}), zavuvo({464, 168})}, Text{"* Vezuroror and Veradez shimmy in!", "encounter_117"}, places::stage},
    {118, {vovazo({464, 70}), zavuvo({474, 168})}, Text{"* It's an infrared photo shoot.", "encounter_118"}, places::stage},
    {119, {vovazo({446, 38}), zavuvo({512, 128}), vezuroror({446, 200})}, {}, places::stage},
    {120, {vovazo({446, 38}), vezuroror({512, 128}), vezuroror({446, 200})}, {}, places::stage, short_one},
    {122, {zezeruv({476, 70}), zezeruv({464, 168})}, Text{"* Zezeruv rolls in your way!", "encounter_122"}, places::stage},
    {123, {zezeruv({516, 40}), zezeruv({460, 120}), zezeruv({510, 202})}, Text{"\\EWDaroz, you can't use Rova's controller!", "encounter_123"}, places::stage, short_one},
    {124, {zavuvo({476, 70}), zavuvo({454, 168})}, veradez, places::stage},
    {125, {dozadov({476, 126})}, Text{"* Dozadov hopped into view!", "encounter_125"}, places::stage},
    {126, {dozadov({476, 70}), dozadov({454, 168})}, dozadovs, places::stage},
    {127, {dozadov({476, 70}), vezuroror({454, 168})}, {}, places::stage},
    {128, {dozadov({476, 70}), zavuvo({454, 168})}, {}, places::stage},
    {129, {dozadov({476, 70}), vovazo({454, 168})}, {}, places::stage},
    {130, {dozadov({476, 70}), zezeruv({454, 168})}, {}, places::stage},
    {131, {dozadov({516, 40}), dozadov({460, 120}), dozadov({510, 202})}, dozadovs, places::stage},
    {132, {vezuroror({446, 38}), vezuroror({512, 128}), vezuroror({446, 200})}, {}, places::stage, short_one},
    {133, {host_on_board_4({420, 0})}, host_line, in_glass_with_host},
    {134, {vezuroror({396, 70}), host_on_board_4({534, 168})}, host_line, in_glass, {30, 3, 175, 0}},
    {135, {vovazo({390, 70}), host_on_board_4({438, 168})}, host_line, in_glass, {30, 3, 200, 0}},
    {136, {vezuroror({456, 108}), zezeruv({526, 54}), zezeruv({516, 208})}, Text{"* Vezuroror and Zezeruv dropped in!", "encounter_136"}, places::stage},
    {137, {vovazo({466, 58}), zezeruv({494, 198})}, {}, places::stage, short_one},
    {138, {vovazo({480, 110})}, Text{"* Vovazo blocked the way!", "encounter_138"}, places::stage, short_one},
    {139, {watercooler({480, 110})}, Text{"* A strong aura emanates from the Watercooler.", "encounter_139"}, places::stage, short_one},
    {140, {watercooler({480, 110})}, Text{"* A strong aura emanates from the Moonwarmer.", "encounter_140"}, places::stage, short_one, {}, {}, strong_one},
    {141, {foe<obj_rerozi_rematch_enemy>(107, {480, 46}), foe<obj_dezoda_rematch_enemy>(106, {510, 180})}, Text{"* Its a rematch.", "encounter_141"}, places::stage,
     {124, 7, 200, 2}},
}};
// clang-format on

}  // namespace
