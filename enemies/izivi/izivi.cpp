/*
 * Runs both battles with D. Izivi, which are won by bowing and not by force. A bow adds to crown,
 * and at 100 the crown comes off and the battle ends. On its own turn it either leaps or, when its
 * HP is low, rests and heals; attack() and attack_begins() both ask needs_care(), so its HP
 * mustn't change between them. Longer scenes are coroutines: step() advances the one for resting
 * and holds the turn meanwhile. One class serves both battles, told apart by the monster type, and
 * the rows at the end connect the ACTs to the methods.
 */
#include "enemies/izivi/izivi.hpp"

#include "battle/back.hpp"
#include "battle/bullets/patterns.hpp"
#include "battle/controller.hpp"
#include "battle/heroes/heroes.hpp"
#include "battle/heroes/spell_effects.hpp"
#include "battle/numbers.hpp"
#include "battle/outcomes.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "flags/earlier_chapters.hpp"
#include "gfx/afterimages.hpp"
#include "party/party.hpp"
#include "pictures/battle_heroes.hpp"
#include "pictures/cast.hpp"
#include "pictures/earlier_foes.hpp"
#include "sounds/items.hpp"
#include "sounds/moves.hpp"
#include "sounds/things.hpp"
#include "text/messages.hpp"
#include "text/writer.hpp"

namespace {

constexpr int first_battle = 10, second_battle = 21;  // monster types
// Far longer than a turn needs. A rest ends its turn itself with end_turn().
constexpr int until_it_ends = 999;                    // frames

const Talk lecture = {"izivi_lecture",
                      {{"duzazi", 0, "* That's it^1, Rova^1! If we can get its crown off..."},
                       {"duzazi", 8, "* It should turn back into a little guy...!"},
                       {"duzazi", 0, "* Daroz^1! Help us bow at it!"},
                       {"daroz", 0, "* Nah^1, its crown'll come off..."},
                       {"daroz", 4, "* When I smash this guy into the GROUND!"},
                       {"duzazi", 1, "* ..."}}};
// One for each of the first three bows of the second battle, picked by the number of bows so far.
// The limit in bows_back() must match their count.
const Talk hardly_works[] = {
    {"izivi_hardly_1", {{"duzazi", 3, "* Huh!? That hardly did anything!"}, {"duzazi", 1, "* How can we push off that CROWN...?"}, {"daroz", 1, "* ... Hmm."}}},
    {"izivi_hardly_2", {{"duzazi", 3, "* It's still hardly working!"}, {"duzazi", 6, "* Whatever can we do^1, Rova...?"}, {"daroz", 2, "* ... Hey."}}},
    {"izivi_hardly_3",
     {{"duzazi", 8, "* Sometimes persistence is key^1, Rova!!"}, {"duzazi", 6, "* It'll be hard^1, but we can do it!!"}, {"daroz", 7, "* HEY YOU GUYS!!!"}}}};
// Follows the first rest of the first battle, the moment when the player can learn that damage
// makes it stronger.
const Talk stop_attacking = {"izivi_stop_attacking",
                             {"* D. IZIVI's HP and ATTACK went up!",
                              {"duzazi", 3, "* Daroz^1! Stop attacking it^1! You're making it stronger!"},
                              {"daroz", 3, "* Pssh^1, and let it think I'm AFRAID^1? No way!"}}};

const Talk chess = {"izivi_check_chess", {"* D.IZIVI - AT 9 DF 3&* Check^1?&* That's chess^1, not checkers!"}},
           better = {"izivi_check_better", {"* D.IZIVI - AT 9 DF 3&* That's better."}},
           flying = {"izivi_check_flying",
                     {"* D.IZIVI - AT 9 DF 3&* Watch out for its Flying King attack!", "* (Also^1, you need to get the CROWN off of its head.)"}},
           controlled = {"izivi_check_controlled",
                         {"* D.IZIVI - AT 9 DF 3&* It's being controlled into attacking...!", "* (Though^1, wouldn't it just attack anyway...?)"}};
const Talk to_dodge = {"izivi_warn_dodging",
                       {"* You explained to D. Izivi about the importance of dodging Daroz's attacks.", "* But it didn't seem to understand..."}},
           sirens = {"izivi_warn_sirens", {"* You started making siren noises with your mouth and looking at Daroz.", "* D. Izivi still didn't understand..."}},
           dangerous = {"izivi_warn_dangerous",
                        {"* You started explaining that Daroz is really dangerous and strong.", "* Daroz got a large boost to her morale.",
                         "* Daroz's ATTACK went up massively...!"}};

}  // namespace

obj_checkers_enemy::obj_checkers_enemy() {
    sprite = idlesprite = hurtsprite = sparedsprite = spr_checkers_idle;
    frame_speed = 1 / 3.0;
    tires = recruitable = false;
}
void obj_checkers_enemy::set_up() {
    Parent::set_up();
    set_outcome(myself, outcome::held);  // the outcome of this battle isn't counted
}
bool obj_checkers_enemy::is_second_battle() const { return global::enemy[myself].type == second_battle; }

// --- Its turn: it attacks, or takes a break -------------------------------------------------------------------------------------------

bool obj_checkers_enemy::needs_care() const { return global::enemy[myself].hp <= (milk_counter > 0 || is_second_battle() ? 600 : 1000); }

Attack obj_checkers_enemy::attack() {
    static constexpr const char* leaps[] = {"Jumps", "Kicks", "Stomps", "Shower"};
    // attacktype is only read here and rises in attack_begins(), so the name announced and the
    // leap that follows agree.
    const bool fights = !needs_care();
    return {
        .name = fights ? leaps[attacktype % 4] : "Break", .pattern = patterns::none, .frames = until_it_ends, .box = {.has_box = fights, .has_soul = fights}};
}
void obj_checkers_enemy::attack_begins(Ref<obj_dbulletcontroller> /*unused*/) {
    if (needs_care()) {
        // Only creates the scene; step() carries it forward.
        care = cares_for_itself();
        return;
    }
    const Ref<obj_checkers_leap> leap = make<obj_checkers_leap>(x - motion_margin_x, y - motion_margin_y);
    if (!leap) return;
    leap->leapmode = attacktype++;
    // Five times its current strength, so 37.5 at first in the first battle. A rest that adds 0.5
    // strength makes a leap 2.5 stronger.
    leap->damage = global::enemy[myself].at * 5;
    leap->target = mytarget;
    // The leap takes its place on the screen. If none could be made, the return above leaves it
    // visible.
    visible = false;
}
std::string obj_checkers_enemy::message() {
    return crown > 0 ? stringsetsubloc("* The crown is \\cY~1-percent\\cW loose!", "izivi_crown", crown) : Parent::message();
}
void obj_checkers_enemy::step() {
    Parent::step();
    if (!care.over()) hold_turn();  // the player may read slowly
    care.step();
}

Sequence obj_checkers_enemy::cares_for_itself() {
    constexpr double strongest = 10;
    // The count must stand on the left of the "and", so that it rises in the second battle too.
    // Raising it also lowers the limit in needs_care() from 1000 to 600.
    const bool first = milk_counter++ == 0 && !is_second_battle();
    const double heals = first ? 300 : 700;
    if (first) co_await says(stringsetloc("* D. IZIVI felt stressed out and attacked!", "izivi_stressed"));
    snd_play(snd_boost);
    msgset(0, stringsetloc("* D. IZIVI practiced self-care!", "izivi_cares"));
    scr_battletext_default(*this);
    const Ref<obj_marker> milk = scr_dark_marker(x - 40, y + 60, spr_checkers_milk);
    milk->depth = depth - 1;
    // The milk shrinks from 3.8 to 2 while it appears, and after a pause it slides off to the
    // right, faster and fainter.
    for (int t = 1; t <= 10; t++) {
        milk->xscale = milk->yscale = 4 - 0.2 * t;
        milk->alpha = 0.1 * t;
        co_await frames(1);
    }
    co_await frames(25);
    for (int t = 1; t <= 10; t++) {
        milk->hspeed += 1;
        milk->alpha -= 0.1;
        co_await frames(1);
    }
    milk->destroy();

    double& strength = global::enemy[myself].at;
    // From 7.5 it takes five rests to reach 10, where the growth stops. In the second battle it
    // starts at 8 and needs four.
    if (strength < strongest) strength += 0.5;
    snd_play(snd_heal);
    global::enemy[myself].hp = std::min(global::enemy[myself].hp + heals, global::enemy[myself].maxhp);
    const Ref<obj_dmgwriter> number = make<obj_dmgwriter>(global::enemy[myself].x, global::enemy[myself].y);
    number->delay = 8;
    number->type = obj_dmgwriter::heal;
    number->damage = heals;
    make_heal_sparkle(this, colour::white);
    co_await frames(35);
    // Clears the line about self-care before the heroes may start to talk.
    destroy_all<obj_writer>();
    if (first) {
        stop_attacking.set_messages();
        scr_battletext(*this);
        co_await all_read();
    }
    end_turn();
}

// --- Bows loosen its crown ----------------------------------------------------------------------------------------------------------------

static void bow_down(std::string_view hero, Sprite bowing) {
    // Without a figure for this hero there is nothing to leave an afterimage, and the bow goes on.
    if (const Ref<obj_marker> figure = scr_act_charsprite(hero, bowing)) scr_afterimage(figure)->hspeed = 5;
}

Sequence obj_checkers_enemy::see_bow() {
    bow_down("rova", spr_rovab_defeat);
    snd_play(snd_wing);
    co_await says(stringsetloc("* You bowed to D. IZIVI.", "izivi_bow"));
    // Single bows need seven turns in the first battle (7 × 15 = 105) and six in the second (6 ×
    // 18 = 108).
    co_await bows_back(false, is_second_battle() ? 18 : 15);
}
Sequence obj_checkers_enemy::see_deep_bow() {
    bow_down("rova", spr_rovab_defeat);
    bow_down("duzazi", spr_duzazib_defeat);
    snd_play(snd_wing);
    co_await says(stringsetloc("* You and Duzazi bowed.", "izivi_deep_bow"));
    // Five deep bows reach exactly 100. Only the first battle's row offers this ACT.
    co_await bows_back(true, 20);
}
Sequence obj_checkers_enemy::bows_back(bool deep, int loosens) {
    crown += loosens;
    // The marker bows in its place, so the enemy itself stays hidden until the marker is
    // destroyed.
    visible = false;
    const Ref<obj_marker> bow = scr_dark_marker(x - motion_margin_x, y - motion_margin_y, spr_checkers_bow);
    bow->depth = depth;
    throw_shadow(bow);
    // Four pictures take 8 frames for a deep bow and 12 for a single one.
    for (double picture = 0; picture < 4; picture += deep ? 0.5 : 0.334) {
        bow->frame = picture;
        co_await frames(1);
    }
    static constexpr Text answers[] = {{"* It bowed back^1.&* Its crown loosened a little.", "izivi_bows"},
                                       {"* D. IZIVI bowed back^1.&* Its crown loosened!", "izivi_bows_deep"}};
    const Talk* comment = nullptr;
    // The exchange runs only in the first battle, and marks the lecture as given while it picks
    // it.
    if (!is_second_battle() && !std::exchange(lectured, true)) comment = &lecture;
    // bows still holds the number before this one, so the first bow picks entry 0. That is why it
    // is raised afterwards.
    if (is_second_battle() && !thrown && bows < 3) comment = &hardly_works[bows];
    bows++;
    // In the first battle the lecture follows the answer. In the second a comment replaces it,
    // because the heroes say themselves how little happened.
    if (!comment || !is_second_battle()) co_await says(answers[deep]());
    if (comment) {
        comment->set_messages();
        scr_battletext(*this);
        co_await all_read();
    }
    bow->destroy();
    visible = true;
    scr_act_charsprite_end();
    // Comes last, when the bowing figures are cleared away, because losing the crown hides the
    // enemy again and leaves the battle.
    if (crown >= 100) co_await loses_crown();
}

// On the checkerboard, a scene takes over in the next frame (scenes/school/checkerboard.cpp). Elsewhere the piece just runs off.
Sequence obj_checkers_enemy::loses_crown() {
    snd_free(global::batmusic[0]);
    visible = false;
    crown_comes_off = true;
    // Gives a scene time to notice crown_comes_off and set falling_crown. If it does, this waits
    // until the crown has fallen; if not, the short ending plays.
    co_await frames(2);
    if (!falling_crown) co_await runs_off();
    while (falling_crown) co_await frames(1);
    leave_after_act();
}
Sequence obj_checkers_enemy::runs_off() {
    snd_play(snd_wing);
    const Ref<obj_marker> top = scr_dark_marker(x + 26, y + 8, spr_smallchecker_crown), body = scr_dark_marker(x, y, spr_smallchecker_transform3);
    // Sets both depths at once: the body takes the enemy's, and the crown lies one in front.
    top->depth = (body->depth = depth) - 1;
    top->hspeed = 3;
    top->vspeed = -4;
    top->gravity = 0.5;
    body->frame_speed = 0.5;
    co_await frames(20);
    // Both must go to zero, as gravity alone would set the crown falling again.
    top->speed = top->gravity = 0;
    co_await frames(10);
    snd_play(snd_jump);
    body->sprite = spr_smallchecker_front;
    body->x += 20;
    // Needs the new picture to be set already. The difference in height puts the smaller figure's
    // feet where the old ones were.
    body->y += height() - body->height();
    co_await frames(20);
    body->hspeed = 8;
    co_await frames(30);
    body->destroy();
    top->destroy();
}

Sequence obj_checkers_enemy::be_checked() {
    // Read before it is set below. In the first battle the first check gives chess and later ones
    // better; in the second the flag chooses between flying and controlled.
    const bool knows = global::flag[flag_izivi_knows_better] == 1;
    const Talk& words = is_second_battle() ? knows ? flying : controlled : checked ? better : chess;
    if (!is_second_battle()) {
        acts[myself][who::rova][0].name = {"Vezozive", "old_act_vezozive"};
        global::flag[flag_izivi_knows_better] = 1;
    }
    checked = true;
    reply(words);
    co_await all_read();
}
Sequence obj_checkers_enemy::be_warned() {
    // The first warning gives to_dodge, the second sirens, and the third dangerous. From the
    // fourth on it is to_dodge again, so the bonus of half her attack comes once per battle.
    const int before = warnings++;
    if (before == 2)
        if (const int her = slot_of(who::daroz); her >= 0) global::hero[her].at *= 1.5;
    reply(before == 1 ? sirens : before == 2 ? dangerous : to_dodge);
    co_await all_read();
}

// --- The monster rows --------------------------------------------------------------------------------------------------------------------

namespace {

void warning(int enemy) {
    // Place 3 follows Check, Bow and Deep Bow, which fill 0 to 2. Without Daroz nobody needs the
    // warning.
    if (scr_havechar(who::daroz))
        acts[enemy][who::rova][3] = {.name = {"Warning", "old_act_warning"}, .with = With::duzazi, .starts = on_enemy<&obj_checkers_enemy::be_warned>};
}
void another_check(int enemy) {
    // The first battle renames Check after its first use. This carries the new name over to the
    // second battle from the start.
    if (global::flag[flag_izivi_knows_better] == 1) acts[enemy][who::rova][0].name = {"Vezozive", "old_act_vezozive"};
}
// Both rows share these, so a change affects both battles.
const Act check{.name = check_act.name, .starts = on_enemy<&obj_checkers_enemy::be_checked>},
    bow{.name = {"Bow", "old_act_bow"}, .starts = on_enemy<&obj_checkers_enemy::see_bow>};
const Remarks remarks{.usual = {{"* D.Izivi shuffles furiously.", "izivi_remark"}},
                      .weak = {"* D.Izivi's shuffle becomes lethargic.", "izivi_weak"},
                      .tired = {"* D.Izivi looks weak.", "izivi_tired"},
                      .weak_priority = 10};

const Monster crowned{{
    .type = first_battle,
    .name = {"D.Izivi", "monster_d_izivi"},
    .hp = 1300,
    .at = 7.5,
    .df = 3,
    .gold = 100,
    .sparepoint = 0,
    .rova = {check, bow, {.name = {"Deep Bow", "old_act_deep_bow"}, .with = With::duzazi, .starts = on_enemy<&obj_checkers_enemy::see_deep_bow>}},
    .extra_setup = warning,
    .remarks = remarks,
}};
// Differs from the first row in its third ACT, where Daroz's Idea replaces Deep Bow, and in its
// setup, which adds no Warning.
const Monster crowned_again{{
    .type = second_battle,
    .name = {"D.Izivi", "monster_d_izivi"},
    .hp = 1300,
    .at = 8,
    .df = 3,
    .gold = 100,
    .sparepoint = 0,
    .rova = {check, bow, {.name = {"Daroz's Idea", "old_act_daroz_s_idea"}, .with = With::both, .starts = on_enemy<&obj_checkers_enemy::hear_idea>}},
    .extra_setup = another_check,
    .remarks = remarks,
}};

}  // namespace
