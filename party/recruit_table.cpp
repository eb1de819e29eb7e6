// The table of recruits: for each, a text for the list and one for a seat at the cafe.
#include "core/numbers.hpp"
#include "party/recruits.hpp"
#include "pictures/cast.hpp"
#include "pictures/couple.hpp"
#include "pictures/dozadov.hpp"
#include "pictures/earlier_foes.hpp"
#include "pictures/effects.hpp"
#include "pictures/people.hpp"
#include "pictures/props.hpp"
#include "pictures/vezuroror.hpp"
#include "pictures/vuvozoz.hpp"
#include "pictures/zavuvo.hpp"
#include "pictures/zezeruv.hpp"

namespace {

// clang-format off
constexpr Recruit table[] = {
    {5, {"Ruroza", "recruit_5"}, {"A diamond with sharp edges and soft opinions.", "recruit_5_about"}, {"Shiny Things", "recruit_5_likes"},
     {"Effort", "recruit_5_dislikes"}, 1, 2, 4, 5, "JEWEL", 1, spr_diamond_overworld, {"* A sundae, please^1.&* With extra sparkle./%", "recruit_5_cafe"}, true},
    {6, {"Vadar", "recruit_6"}, {"Wears his heart on his sleeve. He has no sleeves.", "recruit_6_about"}, {"Lip Gloss", "recruit_6_likes"},
     {"Drama", "recruit_6_dislikes"}, 1, 2, 4, 5, "HEART", 1, spr_heartenemy_overworld, {"* A hot cocoa^1.&* Lukewarm would hurt me./%", "recruit_6_cafe"}, true},
    {11, {"Dadere", "recruit_11"}, {"A pawn. Moves one square a day and rests on it.", "recruit_11_about"}, {"Sleeping", "recruit_11_likes"},
     {"Moving Backwards", "recruit_11_dislikes"}, 1, 3, 4, 5, "ORDER", 1, spr_dadere_naps, {"* Soup^1. Straight ahead^1, into me./%", "recruit_11_cafe"}, true},
    {13, {"Varidev", "recruit_13"}, {"A rabbit that likes dirt. Somebody has to like it.", "recruit_13_about"}, {"Dusty Places", "recruit_13_likes"},
     {"Vacuum", "recruit_13_dislikes"}, 1, 4, 4, 5, "RABBIT:DUST", 1, spr_npc_varidev_clean, {"* Is there anything to dust^1?&* Is there anything dusty?/%", "recruit_13_cafe"}, true},
    {14, {"Vuvedu", "recruit_14"}, {"Fights in any shape, as long as it has shoes.", "recruit_14_about"}, {"Cross-Trainers", "recruit_14_likes"},
     {"Formal Shoewear", "recruit_14_dislikes"}, 1, 4, 4, 5, "FIGHT", 1, spr_blockguy_spared, {"* At last^1! Eating with a MOUTH!/%", "recruit_14_cafe"}, true},
    {15, {"Ruduvora", "recruit_15"}, {"The last piece of a puzzle that nobody finished.", "recruit_15_about"}, {"Fitting In", "recruit_15_likes"},
     {"Daroz's Ax", "recruit_15_dislikes"}, 1, 1, 4, 5, "MOUSE:PUZZ", 1, spr_veravivi_idle, {"* Um^1. Whatever fits./%", "recruit_15_cafe"}, true},
    {20, {"RUVOD", "recruit_20"}, {"Plays every game at once and wins some of them twice.", "recruit_20_about"}, {"CHAOS", "recruit_20_likes"},
     {"BOREDOM", "recruit_20_dislikes"}, 1, 0, 10, 5, "CHAOS:CHAOS", 1, spr_ruvod, {"", ""}, false},
    {22, {"Ruroza Ranger", "recruit_22"}, {"Has a pose for saving the day, and one for lunch.", "recruit_22_about"}, {"Sucking Up", "recruit_22_likes"},
     {"Show Getting Taped Over", "recruit_22_dislikes"}, 1, 5, 4, 5, "JEWEL:BLADE", 1, spr_diamond_deveda_overworld, {"* Your treat^1, boss^1?&* Boss saves the day again!/%", "recruit_22_cafe"}, true},
    {23, {"Head Vadar", "recruit_23"}, {"Keeps a cool head, and keeps it on a shelf.", "recruit_23_about"}, {"Peace And Quiet", "recruit_23_likes"},
     {"Being Alone", "recruit_23_dislikes"}, 1, 5, 5, 5, "HEART:ICE", 1, spr_zuvadix_overworld, {"* (It sips without a sound.)/%", "recruit_23_cafe"}, true},

    {30, {"Dozev-Uzedu", "recruit_30"}, {"First at every accident, often shortly before.", "recruit_30_about"}, {"Loud Sirens", "recruit_30_likes"},
     {"Funny Sound Effects", "recruit_30_dislikes"}, 2, 8, 8, 8, "ORDER:ELEC", 4, spr_npc_davi_static_outline, {"* One coffee^1! STAT!/%", "recruit_30_cafe"}, true},
    {31, {"Dovezi", "recruit_31"}, {"An ad. You are its one millionth friend. So is everybody.", "recruit_31_about"}, {"LEEMO FRUIT", "recruit_31_likes"},
     {"ADBLOCK", "recruit_31_dislikes"}, 2, 8, 9, 3, "VIRUS", 3, spr_dovezi_idle, {"* NOMU NOMU.&* BERRY GOOD!/%", "recruit_31_cafe"}, true},
    {32, {"Vozova", "recruit_32"}, {"A cat. Waits at the door until it is open, then waits on.", "recruit_32_about"}, {"Cat Food", "recruit_32_likes"},
     {"Cat Food", "recruit_32_dislikes"}, 2, 7, 8, 6, "CAT:ELEC", 5, spr_vozova_idle, {"* (It pushes its cup off the table.)/%", "recruit_32_cafe"}, true},
    {33, {"Varurivo", "recruit_33"}, {"Hangs about. Lights up when you come in.", "recruit_33_about"}, {"Shock Therapy", "recruit_33_likes"},
     {"Emotional Therapy", "recruit_33_dislikes"}, 2, 7, 8, 7, "ELEC", 6, spr_varurivo_hang_overworld, {"* Service here is^1... electric^1.&* Sorry./%", "recruit_33_cafe"}, true},
    {34, {"Rodi", "recruit_34"}, {"A mouse with two buttons and an answer for each.", "recruit_34_about"}, {"Clicking", "recruit_34_likes"},
     {"Clicking On Dovezi", "recruit_34_dislikes"}, 2, 6, 8, 2, "MOUSE:ELEC", 3, spr_rodi_idle, {"* (It double-clicks the cheese.)/%", "recruit_34_cafe"}, true},
    {35, {"Dadudozaver", "recruit_35"}, {"A virus that commits crimes in 8 bits. Small ones.", "recruit_35_about"}, {"Retro Games", "recruit_35_likes"},
     {"Federal Justice System", "recruit_35_dislikes"}, 2, 7, 8, 6, "VIRUS", 4, spr_dadudozaver_idle, {"* I'm paying^1. With my own money^1.&* Mostly./%", "recruit_35_cafe"}, true},
    {36, {"Vavevodara", "recruit_36"}, {"Speaks in colors, and is rarely off-color.", "recruit_36_about"}, {"Paint By Numbers", "recruit_36_likes"},
     {"Mixed Messages", "recruit_36_dislikes"}, 2, 9, 9, 9, "COLOR", 5, spr_npc_vavevodara_down, {"* Today I feel like a salad^1.&* Green^1, that is./%", "recruit_36_cafe"}, true},
    {40, {"Dorozudivive", "recruit_40"}, {"Trains for a fight that was last year.", "recruit_40_about"}, {"Supercharged Fighting", "recruit_40_likes"},
     {"Interpersonal Relationships", "recruit_40_dislikes"}, 2, 14, 11, 11, "ELEC:FIGHT", 1, spr_dorozudivive_idle, {"* A protein shake^1.&* I'll shake it MYSELF!/%", "recruit_40_cafe"}, true},
    {42, {"Zidadu Vuvozoz", "recruit_42"}, {"Keeps the beat, the books and a grudge.", "recruit_42_about"}, {"New Wave Synth Pop", "recruit_42_likes"},
     {"Mismatched Socks", "recruit_42_dislikes"}, 2, 10, 10, 7, "CAT:ORDER", 1, spr_tm_idle, {"", ""}, false},
    {44, {"Rorirovuv", "recruit_44"}, {"You recruited 3 big mice and you're stuck with it.", "recruit_44_about"}, {"Pretending To Be A Tire", "recruit_44_likes"},
     {"Losing Momentum", "recruit_44_dislikes"}, 2, 13, 10, 11, "MOUSE:MOUSE:MOUSE", 1, spr_rorirovuv_idle, {"* (Three orders^1. One cheese.)/%", "recruit_44_cafe"}, true},

    {54, {"Vezuroror", "recruit_54"}, {"A shadow who plays until dawn. Here it never dawns.", "recruit_54_about"}, {"Creative", "recruit_54_likes"},
     {"Business", "recruit_54_dislikes"}, 3, 18, 13, 13, "CHAOS:MUSIC", 25, spr_shadowman_idle_a, {"* (It snaps its fingers at the cook^1. In time.)/%", "recruit_54_cafe"}, true},
    {55, {"Veradez", "recruit_55"}, {"A camera. Has a picture of everything, and a better one of itself.", "recruit_55_about"}, {"Fashion Shoot", "recruit_55_likes"},
     {"The word \"ugly\"", "recruit_55_dislikes"}, 3, 20, 14, 20, "COPY", 2, spr_zavuvo_idle, {"* First the photo^1, darling^1.&* Eating is for later./%", "recruit_55_cafe"}, true},
    {56, {"Vovazo", "recruit_56"}, {"Guards the remote, and is the remote.", "recruit_56_about"}, {"Laser Tag", "recruit_56_likes"},
     {"Buttons Pushed", "recruit_56_dislikes"}, 3, 19, 16, 18, "ORDER:ELEC", 2, spr_vovazo_walk_down, {"* Two batteries^1. Rare./%", "recruit_56_cafe"}, true},
    {57, {"Dozadov", "recruit_57"}, {"A frog that likes dirt. Somebody has to like it, too.", "recruit_57_about"}, {"Dusty Places", "recruit_57_likes"},
     {"Imposter", "recruit_57_dislikes"}, 3, 16, 15, 12, "FROG:DUST", 3, spr_dozadov_Idle, {"* One dirt^1.&* ...What do you mean^1, \"fresh\"?/%", "recruit_57_cafe"}, true},
    {58, {"Watercooler", "recruit_58"}, {"Knows what everybody says about everybody.", "recruit_58_about"}, {"Small talk", "recruit_58_likes"},
     {"Feeling contained", "recruit_58_dislikes"}, 3, 24, 20, 12, "WATER", 1, spr_watercooler, {"* Just water.&* So^1, how was your weekend?/%", "recruit_58_cafe"}, true},
    {59, {"Zezeruv", "recruit_59"}, {"A gambler, always one throw away from being rich.", "recruit_59_about"}, {"Gacha Game", "recruit_59_likes"},
     {"Consequences", "recruit_59_dislikes"}, 3, 17, 14, 10, "CHAOS:LUCK", 5, spr_zezeruv_idle, {"* Double or nothing for the bill^1?&* ...Twice nothing^1, then./%", "recruit_59_cafe"}, true},
    {60, {"Dezoda", "recruit_60"}, {"Forecasts rain, and brings it.", "recruit_60_about"}, {"Rerozi", "recruit_60_likes"},
     {"Being Alone", "recruit_60_dislikes"}, 3, 22, 21, 22, "WATER:ICE", 1, spr_dezoda_idle, {"* Anything^1, as long as there are two spoons./%", "recruit_60_cafe"}, true},
    {61, {"Rerozi", "recruit_61"}, {"Forecasts sunshine, and means it.", "recruit_61_about"}, {"Dezoda", "recruit_61_likes"},
     {"Being Alone", "recruit_61_dislikes"}, 3, 22, 22, 21, "FIRE:WIND", 1, spr_rerozi_idle, {"* Something hot^1! With Dezoda!/%", "recruit_61_cafe"}, true},
};
// clang-format on

}  // namespace

// Looks a monster type up among the rows and hands back a copy, so that a caller may change its
// Recruit without touching the table. Type numbers have gaps, such as 7 to 10, and so a number
// can't serve as an index into the rows. These are filled in by position: in the row of type 11,
// the numbers 1, 3, 4, 5 are chapter 1, level 3, attack 4 and defense 5, and the 1 after the
// element is the number of spares. A field put into the middle of Recruit would shift the values
// behind it in each row.
Recruit scr_recruit_info(int type) {
    // Compares `type` row by row and stops at the first equal one: 13 passes the rows of 5, 6 and
    // 11 and stops at the fourth. If a number stood in two rows, only the upper one would be
    // found. The search doesn't need sorted rows. It may walk through the whole table, and
    // any_called() in recruits.cpp calls it in a loop over the types. Without a match the pointer
    // is the end of the table, which mustn't be read.
    const Recruit* const found = std::ranges::find(table, type, &Recruit::type);
    // A type without a row, such as 12, gets its own number and the defaults of recruits.hpp: no
    // name, chapter 0, level 0 and 1 spare. Chapter 0 is the sign by which a caller can tell,
    // since the rows have chapters 1 to 3; any_called() relies on it. Level 0 is no such sign,
    // because the row of type 20 has it too. The default of 1 spare matters to recruit_progress(),
    // which multiplies by it: a flag of 1 then counts as one spare, and a flag of 0 as none.
    return found != std::end(table) ? *found : Recruit{.type = type};
}
