// Monster rows of enemies from earlier chapters. When an enemy is rewritten, its row moves to its own file.
#include "battle/monsters.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/one_of.hpp"
#include "flags/earlier_chapters.hpp"
#include "flags/plot.hpp"
#include "flags/temporary.hpp"
#include "party/party.hpp"
#include "party/route.hpp"

// Holds the starting values and ACT lists of many monster types, and the functions that adapt them
// to the party, the plot and earlier choices when a battle begins. Such a function receives the
// enemy's slot and edits the shared acts and global::enemy for that slot, so the row's own values
// must already be there. Some functions append ACTs through offer, behind those from the row.
// Others write to a fixed index and so depend on the order of ACTs in the table: moving an ACT
// there means checking the function named at the end of the same row.
struct obj_dazazeplug_enemy;

namespace {

// Nearly every monster lists this first, which puts it at index 0 of Rova's list. Functions that
// write to index 1 or higher count on that.
const Act check{.name = {"Check", "act_check"}};
// Each hero's own standard ACT exists in two forms. The "joins" form sets simultaneous and the
// "alone" form leaves it at its default, so a row chooses the behaviour by choosing the constant.
// Indexes 0, 1 and 2 of standard_names must stay in the order Daroz, Duzazi, Zideza.
const Act daroz_joins{.name = standard_names[0], .simultaneous = true}, duzazi_joins{.name = standard_names[1], .simultaneous = true},
    zideza_joins{.name = standard_names[2], .simultaneous = true}, daroz_alone{.name = standard_names[0]}, duzazi_alone{.name = standard_names[1]},
    zideza_alone{.name = standard_names[2]};

// --- Changes to the rows when a battle begins ----------------------------------------------------------------------------------------------

void offer(int enemy, std::initializer_list<Act> more, int hero = who::rova) {
    // This must be a reference, since the new ACTs have to land in the shared list and not in a
    // copy.
    auto& rows = acts[enemy][hero];
    // Finds the first row that is not open, which is where the ACTs from the table end. For
    // Ruroza, with Check, Convince and Lecture, that is index 3.
    auto* free = std::ranges::find_if_not(rows, &Act::open);
    // Writes to consecutive rows without looking at what they hold or where the list ends. The
    // caller must make sure that enough unused rows follow one another. Several calls in a row add
    // up, because each one searches again.
    for (const Act& act : more) *free++ = act;
}
bool has(int character) { return scr_havechar(character); }

// The message belongs to the whole battle, so the slot is ignored. The parameter is there because
// functions in the table are called with one.
void dizura_busts_in(int) { global::battlemsg = stringsetloc("* Dizura busts in!", "old_dizura"); }

// True until the concert. Until then, some ACTs warn an enemy about Daroz. Later, some ACTs include her.
bool still_early() { return global::plot < plot::concert_over; }
void warning(int enemy) {
    // The warning is about Daroz, so it needs her in the party, but it is Duzazi who takes part in
    // it.
    if (has(who::daroz)) offer(enemy, {{.name = {"Warning", "old_act_warning"}, .with = With::duzazi}});
}
void early_warning(int enemy) {
    // Both conditions must hold: the concert is still to come, and Daroz is in the party, which
    // warning checks itself.
    if (still_early()) warning(enemy);
}
// This is row 7 of the encounter table, the battle with C. Round whose opening words recall the
// advice to include Daroz in an ACT. If that row gets another number, this one has to follow.
constexpr int darozs_lesson = 7;  // encounter
void lesson_learned() {
    // Taking the larger value means that the plot can only move forward here. Fighting this battle
    // again at a later point of the story leaves the plot as it is.
    if (global::encounterno == darozs_lesson) global::plot = std::max<double>(global::plot, plot::two_worlds_told);
}
void more_flattery(int enemy) {
    // The partner in X-Flatter is normally Duzazi; in the lesson's battle it is Daroz.
    offer(enemy, {{.name = {"X-Flatter", "old_act_x_flatter"}, .with = global::encounterno == darozs_lesson ? With::daroz : With::duzazi}});
    // At most one of the two further ACTs is added, and either needs Daroz. With her in the party,
    // Vadar's list is Check, Flatter, X-Flatter and then Warning before the concert or
    // Daro-Flatter after it. Without her it ends at X-Flatter.
    if (still_early()) warning(enemy);
    else if (has(who::daroz)) offer(enemy, {{.name = {"Daro-Flatter", "old_act_daro_flatter"}, .with = With::daroz}});
    lesson_learned();
}
void daroz_helps(int enemy) {
    // With Daroz present, the list becomes Check, X-Compliment, Warning. Without her neither is
    // added and Check stands alone. Unlike early_warning, this does not look at the plot, so the
    // warning is offered after the concert too.
    if (has(who::daroz)) offer(enemy, {{.name = {"X-Compliment", "old_act_x_compliment"}, .with = With::daroz}});
    warning(enemy);
    // Runs whether or not Daroz is there, since the plot step depends on the encounter number
    // alone.
    lesson_learned();
}
void late_rival(int enemy) {
    // The counterpart of early_warning: Rival appears only once the concert is over, when the
    // warning is no longer given to Ruroza and Ruduvora.
    if (has(who::daroz) && !still_early()) offer(enemy, {{.name = {"Rival", "old_act_rival"}, .with = With::daroz}});
}
void three_topics(int enemy) {
    static constexpr Text topics[][3] = {{{"Politics", "old_topic_1"}, {"Religion", "old_topic_2"}, {"Sports", "old_topic_3"}},
                                         {{"Kindness", "old_topic_4"}, {"Cuteboys", "old_topic_5"}, {"GunControl", "old_topic_6"}},
                                         {{"Trees", "old_topic_7"}, {"Ghosts", "old_topic_8"}, {"Games", "old_topic_9"}}};
    // One set of three is drawn and offered whole, so topics of different sets never mix. The draw
    // happens for each enemy slot separately. With Daroz in the party the list has five entries:
    // Check, three topics and Warning.
    for (const Text& topic : chance::one_of(topics)) offer(enemy, {{.name = topic}});
    warning(enemy);
}
void add_daroz_defence(int enemy) {
    // Adds her three equipment values to the -5 from the row, so that she is as well protected as
    // an enemy as her gear allows. Values of 2, 1 and 0 would give -2. Because this adds to the
    // current defence, it must run once per battle; a second run would count the gear twice.
    for (std::size_t i = 0; i < 3; i++) global::enemy[enemy].df += global::itemdf[who::daroz][i];
}
void done_talking(int enemy) {
    auto& rows = acts[enemy][who::rova];
    // The three checks are independent, and each replaces one of King's Talk ACTs at index 1, 2 or
    // 3. Knowing just the red buster leaves Check, Talk, RedBuster, Talk. The whole Act is
    // assigned, so nothing of the old Talk remains, and its partner has to be named again where
    // one is needed.
    if (global::tempflag[temp::knows_courage] == 1)
        rows[1] = {.name = {"Courage", "old_act_courage"}, .about = {"Defense#Boost", "old_about_defense_boost"}, .cost = 62};
    if (global::tempflag[temp::knows_red_buster] == 1)
        rows[2] = {.name = {"RedBuster", "old_act_redbuster"}, .about = {"Red#Damage", "old_about_red_damage"}, .cost = 150, .with = With::daroz};
    if (global::tempflag[temp::knows_dual_heal] == 1)
        rows[3] = {.name = {"DualHeal", "old_act_dualheal"}, .about = {"Heals#everyone", "old_about_heals_everyone"}, .cost = 125, .with = With::duzazi};
}

// With Zideza in the party, some ACTs are different.
void emergency(int enemy) {
    // Zideza brings a single ACT, while a party without him gets two, one with Daroz and one with
    // Duzazi. So Dozev-Uzedu has two or three ACTs, counting Check.
    if (has(who::zideza)) offer(enemy, {{.name = {"Hospitality", "old_act_hospitality"}, .with = With::zideza}});
    else offer(enemy, {{.name = {"Avoid", "old_act_avoid"}, .with = With::daroz}, {.name = {"GetHit", "old_act_gethit"}, .with = With::duzazi}});
}
void pop_up(int enemy) {
    // Comes fourth, after Check, Click and Block. Dozev-Uzedu's function offers an ACT with the
    // same name and text, but with Daroz as the partner.
    if (has(who::zideza)) offer(enemy, {{.name = {"Avoid", "old_act_avoid"}, .with = With::zideza}});
    // When Rova fights alone, Dovezi's attack drops from 9 to 8. Any one companion is enough to
    // keep it at 9.
    if (!has(who::daroz) && !has(who::duzazi) && !has(who::zideza)) global::enemy[enemy].at = 8;
}
void voices(int enemy) {
    // These follow Check and Petting: with Zideza the list has three entries, otherwise four.
    if (has(who::zideza)) offer(enemy, {{.name = {"PettingX", "old_act_pettingx"}, .with = With::zideza}});
    else offer(enemy, {{.name = {"Roar", "old_act_roar"}, .with = With::daroz}, {.name = {"SoftVoice", "old_act_softvoice"}, .with = With::duzazi}});
}
void two_to_free(int enemy) {
    // Varurivo starts with attack 5, which rises to 8 as soon as Duzazi or Zideza is there. Daroz
    // does not count, so Rova with her alone still faces the weaker attack.
    if (has(who::duzazi) || has(who::zideza)) global::enemy[enemy].at = 8;
}
void traps(int enemy) {
    // Both branches add exactly two ACTs and put TrapAll second, so it stands at index 3 after
    // Check and TrapOne in either case. Only its partner differs. The early return leaves the rest
    // of the function to parties with Zideza.
    if (!has(who::zideza))
        return offer(enemy, {{.name = {"Upgrade", "old_act_upgrade"}, .with = With::daroz}, {.name = {"TrapAll", "old_act_trapall"}, .with = With::duzazi}});
    // While the flag is still 0 the ACT at index 2 is Fear; any other value turns it into
    // Compliment. Only the wording changes here, the partner is Zideza both times.
    const bool afraid = global::flag[flag_mice_faced] == 0;
    offer(enemy, {{.name = afraid ? Text{"Fear", "old_act_fear"} : Text{"Compliment", "old_act_compliment"}, .with = With::zideza},
                  {.name = {"TrapAll", "old_act_trapall"}, .with = With::zideza}});
}
void with_zideza(int enemy) {
    // Index 2 is TakeCareX, which the table gives to both companions. Only its partner is changed,
    // so name and position stay. Another ACT placed before it in the row would receive the change
    // instead.
    if (has(who::zideza)) acts[enemy][who::rova][2].with = With::zideza;
}
void dumb_or_smart(int enemy) {
    // Either way two ACTs follow Check, and the second is done with Zideza. A phase above 0
    // chooses Glare and Wake, and phase 0 chooses the two Play ACTs.
    if (scr_sideb_get_phase() > 0) offer(enemy, {{.name = {"Glare", "old_act_glare"}}, {.name = {"Wake", "old_act_wake"}, .with = With::zideza}});
    else offer(enemy, {{.name = {"Play Dumb", "old_act_play_dumb"}}, {.name = {"Play Smart", "old_act_play_smart"}, .with = With::zideza}});
}

void all_dance(int enemy) {
    // In Japanese the Dance ACTs keep the simultaneous setting they have in the table.
    if (global::lang == "ja") return;
    auto& heroes = acts[enemy];
    // Dance is at index 1 for Rova, because Check comes first, but at index 0 for Daroz and
    // Duzazi, who have no Check. Captain, Zik and Sweet share this function, so all three rows
    // must keep that layout.
    heroes[who::rova][1].simultaneous = heroes[who::daroz][0].simultaneous = heroes[who::duzazi][0].simultaneous = true;
}
void loose_plugs(int enemy) {
    // Without a plug in the battle the row stays as it is in the table, with Check as its only
    // ACT.
    if (!exists<obj_dazazeplug_enemy>()) return;
    const Act loosen{.name = {"Loosen", "old_act_loosen"}};
    // Takes the place of Check instead of joining it. This entry stays in use, so the four ACTs
    // offered next fill indexes 1 to 4 and Rova ends up with five.
    acts[enemy][who::rova][0] = loosen;
    offer(enemy, {{.name = {"GroupLoosen", "old_act_grouploosen"}, .with = With::both},
                  {.name = {"Throw", "old_act_throw"}, .with = With::daroz},
                  {.name = {"RedBuster", "old_act_redbuster"}, .about = {"Red#Damage", "old_about_red_damage"}, .cost = 150, .with = With::daroz},
                  {.name = {"DualHeal", "old_act_dualheal"}, .about = {"Heals#everyone", "old_about_heals_everyone"}, .cost = 125, .with = With::duzazi}});
    // The table gives Daroz and Duzazi no ACTs of their own against Dizir, so Loosen becomes the
    // first in each list.
    offer(enemy, {loosen}, who::daroz);
    offer(enemy, {loosen}, who::duzazi);
}
void strings(int enemy) {
    const Act snap{.name = {"Snap", "old_act_snap"}};
    if (scr_sideb_active()) {
        // Replaces the 0 from the row, so Vedirur NEO takes far heavier hits on this route. The
        // return below keeps Snap and the companions' ACTs out of it; Rova has Check, X-Slash and
        // FriedDuvor.
        global::enemy[enemy].df = -27;
        return offer(enemy, {{.name = {"X-Slash", "old_act_x_slash"}, .about = {"Physical#damage", "old_about_physical_damage"}, .cost = 62},
                             {.name = {"FriedDuvor", "old_act_friedduvor"}, .about = {"Heals#120 HP", "old_about_heals_120"}, .cost = 80}});
    }
    // On the other route, each of the three heroes can snap strings. Rova's list is Check, Snap,
    // SnapAll, while Daroz and Duzazi have Snap first and then an ACT of their own that has a
    // cost.
    offer(enemy, {snap, {.name = {"SnapAll", "old_act_snapall"}, .with = With::both}});
    offer(enemy, {snap, {.name = {"Supercharge", "old_act_supercharge"}, .about = {"Charge#faster", "old_about_charge_faster"}, .cost = 80}}, who::daroz);
    offer(enemy, {snap, {.name = {"FluffyGuard", "old_act_fluffyguard"}, .about = {"Orbiting#shield", "old_about_orbiting_shield"}, .cost = 40}}, who::duzazi);
}
void set_machine_mode(int enemy) {
    static constexpr std::pair<Text, Text> modes[] = {{{"LaserMode", "old_mode_1"}, {"Fast#Attacks", "old_mode_1_about"}},
                                                      {{"SwordMode", "old_mode_2"}, {"Power up#each hit", "old_mode_2_about"}},
                                                      {{"FireMode", "old_mode_3"}, {"Power#Attacks", "old_mode_3_about"}},
                                                      {{"DuckMode", "old_mode_4"}, {"Sucky#Attacks", "old_mode_4_about"}}};
    // The flag is used as an index from 0, so 2 stands for FireMode. It must not be negative,
    // because it is converted to an unsigned number.
    const auto chosen = static_cast<std::size_t>(global::flag[flag_machine_parts + 0]);
    // Index 0 is the entry with the blank name in GIGA Dizir's row, kept there for the chosen mode
    // to fill.
    Act& act = acts[enemy][who::rova][0];
    // Only the name and the description are replaced, so the cost of 125 from the table applies to
    // every mode. A flag of 4 or more matches no mode and leaves the blank entry as it was.
    if (chosen < std::size(modes)) act.name = modes[chosen].first, act.about = modes[chosen].second;
}

// --- The rows ----------------------------------------------------------------------------------------------------------------------------------

// Type, name, hit points, attack, defence, money, mercy of one SPARE, mercy needed; the ACTs of Rova, Daroz, Duzazi and Zideza; a function
// that changes the row when a battle begins.
// clang-format off
const Monster earlier_days[] = {
    Monster{{2, {"Dizura", "monster_dizura"}, 540, 5, 1, 20, 10, 100, {check, {.name = {"Warning", "old_act_warning"}},
             {.name = {"Compliment", "old_act_compliment"}}}, {}, {}, {}, dizura_busts_in}},
    Monster{{5, {"Ruroza", "monster_ruroza"}, 120, 5, 0, 30, 10, 100, {check, {.name = {"Convince", "old_act_convince"}}, {.name = {"Lecture", "old_act_lecture"}}},
             {}, {}, {}, early_warning}},
    Monster{{6, {"Vadar", "monster_vadar"}, 150, 6, 0, 28, 10, 100, {check, {.name = {"Flatter", "old_act_flatter"}}}, {}, {}, {}, more_flattery}},
    Monster{{7, {"Zariri", "monster_zariri"}, 270, 8, 1, 43, 10, 100, {check}, {}, {}, {}, three_topics}},
    Monster{{9, {"C.Round", "monster_c_round"}, 10, 5, 0, 10, 0, 100, {check}, {}, {}, {}, daroz_helps}},
    Monster{{12, {"Dizura", "monster_dizura"}, 2400, 4, -40, 0, 0, 100, {check}}},
    Monster{{14, {"Vuvedu", "monster_vuvedu"}, 130, 9, 2, 38, 10, 100, {check, {.name = {"Rearrange", "old_act_rearrange"}}}, {}, {}, {}, late_rival}},
    Monster{{15, {"Ruduvora", "monster_ruduvora"}, 90, 5, 0, 20, 10, 100, {check, {.name = {"Befriend", "old_act_befriend"}}}, {}, {}, {}, early_warning}},
    Monster{{17, {"DoomTank", "monster_doomtank"}, 700, 6, 0, 0, 0, 100, {check, {.name = {"Hug", "old_act_hug"}, .with = With::duzazi},
             {.name = {"Flatter", "old_act_flatter"}, .with = With::duzazi}, {.name = {"Diplomacy", "old_act_diplomacy"}}, {.name = {"Smile", "old_act_smile"}}}}},
    Monster{{18, {"Dizura", "monster_dizura"}, 800, 6, 1, 0, 0, 100, {check, {.name = {"Anything", "old_act_anything"}},
             {.name = {"X-Anything", "old_act_x_anything"}, .with = With::duzazi}}}},
    Monster{{19, {"Daroz", "monster_daroz"}, 120, 7, -5, 0, 0, 100, {check, {.name = {"Anything", "old_act_anything"}},
             {.name = {"Sing", "old_act_sing"}, .with = With::duzazi}}, {}, {}, {}, add_daroz_defence}},
    Monster{{20, {"RUVOD", "monster_ruvod"}, 3500, 10, 5, 0, 0, 999, {check,
             {.name = {"Pirouette", "old_act_pirouette"}, .about = {"Random#Chaos", "old_about_random_chaos"}, .cost = 50},
             {.name = {"Hypnosis", "old_act_hypnosis"}, .about = {"Induce#TIRED", "old_about_induce_tired"}, .cost = 125, .with = With::both}}}},
    Monster{{23, {"Head Vadar", "monster_head_vadar"}, 190, 8, 0, 40, 10, 100, {check, {.name = {"Flirt", "old_act_flirt"}},
             {.name = {"X-Flirt", "old_act_x_flirt"}, .with = With::daroz}}}},
    Monster{{25, {"King", "monster_king"}, 2800, 8, 0, 0, 0, 999, {check, {.name = {"Talk", "old_act_talk"}},
             {.name = {"Talk", "old_act_talk"}, .with = With::daroz}, {.name = {"Talk", "old_act_talk"}, .with = With::duzazi}}, {}, {}, {}, done_talking}},
    Monster{{30, {"Dozev-Uzedu", "monster_dozev_uzedu"}, 300, 8, 0, 84, 20, 100, {check}, {daroz_joins}, {duzazi_joins}, {zideza_joins}, emergency}},
    Monster{{31, {"Dovezi", "monster_dovezi"}, 120, 9, 0, 77, 25, 100, {check, {.name = {"Click", "old_act_click"}}, {.name = {"Block", "old_act_block"}}},
             {daroz_alone}, {duzazi_alone}, {zideza_joins}, pop_up}},
    Monster{{32, {"Vozova", "monster_vozova"}, 240, 8, 0, 75, 20, 100, {check, {.name = {"Petting", "old_act_petting"}, .simultaneous = true}}, {daroz_joins},
             {duzazi_joins}, {zideza_joins}, voices}},
    Monster{{33, {"Varurivo", "monster_varurivo"}, 240, 5, 0, 79, 20, 100, {check, {.name = {"JiggleJiggle", "old_act_jigglejiggle"}, .simultaneous = true},
             {.name = {"ThrowWire", "old_act_throwwire"}, .about = {"Toss Rova#to free#wire", "old_about_toss_rova_to_free_wire"}, .with = With::daroz}},
             {daroz_joins}, {duzazi_joins}, {zideza_joins}, two_to_free}},
    Monster{{34, {"Rodi", "monster_rodi"}, 120, 8, 0, 70, 25, 100, {check, {.name = {"TrapOne", "old_act_trapone"}}}, {daroz_joins}, {duzazi_alone},
             {zideza_joins}, traps}},
    Monster{{35, {"Dadudozaver", "monster_dadudozaver"}, 240, 8, 0, 84, 20, 100, {check, {.name = {"TakeCare", "old_act_takecare"}},
             {.name = {"TakeCareX", "old_act_takecarex"}, .with = With::both}}, {daroz_joins}, {duzazi_joins}, {zideza_joins}, with_zideza}},
    Monster{{36, {"Vavevodara", "monster_vavevodara"}, 300, 9, 0, 100, 0, 100, {check,
             {.name = {"Warmify", "old_act_warmify"}, .about = {"Redder#2 stages", "old_about_redder_2_stages"}},
             {.name = {"Coldify", "old_act_coldify"}, .about = {"Bluer#2 stages", "old_about_bluer_2_stages"}}},
             {{.name = {"Half-Warm", "old_act_half_warm"}, .about = {"Redder#1 stage", "old_about_redder_1_stage"}}},
             {{.name = {"Half-Cold", "old_act_half_cold"}, .about = {"Bluer#1 stage", "old_about_bluer_1_stage"}}}}},
    Monster{{37, {"Captain", "monster_captain"}, 120, 8, 0, 1, 0, 100, {check, {.name = {"Dance", "old_act_dance"}},
             {.name = {"Dance X", "old_act_dance_x"}, .with = With::both}}, {{.name = {"Dance", "old_act_dance"}}}, {{.name = {"Dance", "old_act_dance"}}},
             {}, all_dance}},
    Monster{{38, {"Zik", ""}, 120, 8, 0, 100, 0, 100, {check, {.name = {"Dance", "old_act_dance"}}, {.name = {"Dance X", "old_act_dance_x"}, .with = With::both}},
             {{.name = {"Dance", "old_act_dance"}}}, {{.name = {"Dance", "old_act_dance"}}}, {}, all_dance}},
    Monster{{39, {"Sweet", "monster_sweet"}, 120, 8, 0, 50, 0, 100, {check, {.name = {"Dance", "old_act_dance"}},
             {.name = {"Dance X", "old_act_dance_x"}, .with = With::both}}, {{.name = {"Dance", "old_act_dance"}}}, {{.name = {"Dance", "old_act_dance"}}},
             {}, all_dance}},
    Monster{{40, {"Dorozudivive", "monster_dorozudivive"}, 1753, 11, 0, 300, 5, 100, {check, {.name = {"BeCold", "old_act_becold"}, .simultaneous = true},
             {.name = {"BeTough", "old_act_betough"}, .with = With::daroz}, {.name = {"BeSweet", "old_act_besweet"}, .with = With::duzazi}}, {daroz_joins},
             {duzazi_joins}}},
    Monster{{43, {"Dazaze", "monster_dazaze"}, 1985, 10, 0, 100, 0, 100, {check,
             {.name = {"Bump", "old_act_bump"}, .about = {"Ride#coaster", "old_about_ride_coaster"}},
             {.name = {"BumpX", "old_act_bumpx"}, .about = {"Everyone#rides#coaster", "old_about_everyone_rides_coaster"}, .with = With::both}},
             {{.name = {"Bump", "old_act_bump"}, .about = {"Ride#coaster", "old_about_ride_coaster"}}},
             {{.name = {"Bump", "old_act_bump"}, .about = {"Ride#coaster", "old_about_ride_coaster"}}}}},
    Monster{{44, {"Rorirovuv", "monster_rorirovuv"}, 1753, 10, 0, 200, 0, 100, {check, {.name = {"Catch", "old_act_catch"}},
             {.name = {"CatchX", "old_act_catchx"}, .with = With::both}}, {daroz_alone}, {duzazi_alone}}},
    Monster{{45, {"Rozozi", "monster_rozozi"}, 600, 9, 0, 200, 0, 100, {check, {.name = {"Take House", "old_act_take_house"}},
             {.name = {"Take House 2", "old_act_take_house_2"}, .cost = 34}, {.name = {"Take House 3", "old_act_take_house_3"}, .cost = 59, .with = With::duzazi},
             {.name = {"Take House 4", "old_act_take_house_4"}, .cost = 80, .with = With::duzazi}}, {daroz_alone}, {{.name = {"Distract", "old_act_distract"}}}}},
    Monster{{46, {"Dazaze", "monster_dazaze"}, 900, 9, 0, 100, 0, 100, {check}, {}, {}, {zideza_alone}, dumb_or_smart}},
    Monster{{48, {"Dizir", "monster_dizir"}, 1510, 10, 0, 0, 0, 100, {check}, {}, {}, {}, loose_plugs}},
    Monster{{49, {"Vedirur", "monster_vedirur"}, 600, 8, 0, -50, 0, 100, {check, {.name = {"Deal", "old_act_deal"}},
             {.name = {"HealDeal", "old_act_healdeal"}, .about = {"DEAL &#HEAL 60", "old_about_deal_heal_60"}, .cost = 125}}}},
    Monster{{50, {"Vedirur NEO", "monster_vedirur_neo"}, 4809, 13, 0, 0, 0, 100, {check}, {}, {}, {}, strings}},
    Monster{{51, {"GIGA Dizir", "monster_giga_dizir"}, 4500, 7.5, 0, 0, 0, 100, {{.name = {" ", ""}, .cost = 125},
             {.name = {"TurboDodge", "old_act_turbododge"}, .about = {"Better#dodge", "old_about_better_dodge"}, .cost = 62},
             {.name = {"SELF-FIX", "old_act_self_fix"}, .about = {"Heals#100HP", "old_about_heals_100hp"}, .cost = 50}}, {}, {}, {}, set_machine_mode}},
    Monster{{53, {"Duvor", "monster_duvor"}, 200, 8, 0, 0, 0, 100, {check}, {daroz_joins}, {duzazi_joins}}},
};
// clang-format on

}  // namespace
