/*
 * Runs an enemy whose turn depends on whether one of her cats is hurt and whether the party has
 * asked for order. ACTs that please her add mercy, and two of them also request the quiz, which
 * attack() reads and attack_begins() clears. The hits in a question come back through
 * question_over() and set the difficulty of later attacks. Anger is worked out afresh from the
 * cats' HP; it picks her line and makes those ACTs fail. The figure is drawn from a pose alone, so
 * the whip attack can draw it too.
 */
#include "enemies/vuvozoz/vuvozoz.hpp"

#include "battle/controller.hpp"
#include "battle/encounters.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/keyboard.hpp"
#include "core/numbers.hpp"
#include "core/one_of.hpp"
#include "engine/log.hpp"
#include "flags/city.hpp"
#include "gfx/sprites.hpp"
#include "party/elements.hpp"
#include "party/equipment.hpp"
#include "party/party.hpp"
#include "pictures/vuvozoz.hpp"
#include "text/messages.hpp"

namespace {

enum { type = 42, cat_type = 32 };
enum { challenge = 89, at_work = 189 };  // encounters: the quiz challenge, and the usual battle
// Pattern numbers. whip has to equal the number given to whip_attack in whip.cpp, or attack()
// would no longer find WhipAttack.
enum Pattern { whip = 20, questions = 32 };
constexpr int hardest = 3;
constexpr double until_it_ends = 99999;  // frames

// The position in .rova is the row that act() receives: 0 is the check, 1 leads to show_order()
// and 2 to show_all_order(). An entry put in between would shift them.
const Monster row{{
    .type = type,
    .name = {"Zidadu Vuvozoz", "monster_zidadu_vuvozoz"},
    .hp = 1367,
    .at = 10,
    .gold = 200,
    .sparepoint = 5,
    .rova = {{.name = check_act.name},  // no answers in this row: other enemies of this type have their own
             {.name = {"Order", "old_act_order"}, .simultaneous = true},
             {.name = {"OrderX", "old_act_orderx"}, .simultaneous = true, .with = With::both}},
    .daroz = {{.name = standard_names[0], .simultaneous = true}},
    .duzazi = {{.name = standard_names[1], .simultaneous = true}},
    .remarks = {.usual = {{"* Zidadu Vuvozoz makes a list of her outfits for the next year. She only has one outfit.", "vuvozoz_remark_1"},
                          {"* Zidadu Vuvozoz is writing \"manage tasks\" next to every entry in her daily planner.", "vuvozoz_remark_2"},
                          {"* Zidadu Vuvozoz is straightening her whip with a hair straightener.", "vuvozoz_remark_3"},
                          {"* Zidadu Vuvozoz is making herself take priority over everything.", "vuvozoz_remark_4"},
                          {"* Smells like live wiring.", "vuvozoz_remark_5"}},
                .tired = {"* Zidadu Vuvozoz has reached her&meticulously scheduled bedtime.", "vuvozoz_tired"},
                .happy = {"* Zidadu Vuvozoz has found things&to be sufficiently organized.", "vuvozoz_happy"},
                .happy_priority = 100},
}};
const Encounters met{{
    {challenge, {foe<obj_vozova_reroriz_enemy>(type, {487, 94})}, Text{"* Graze!", "encounter_89"}, places::stage},
    {at_work, {foe<obj_vozova_reroriz_enemy>(type, {487, 94})}, Text{"* Zidadu Vuvozoz puts you on her list!", "encounter_189"}, places::stage},
}};

// True if `hero` is the only one that stands. Then its ACTs give more mercy.
bool stands_alone(int hero) {
    // Empty slots, the hero's own slot and members without HP all pass. With Daroz at 40 HP and
    // Duzazi at 0, Rova isn't alone; once Daroz drops to 0, she is.
    return std::ranges::all_of(slots, [&](int slot) { return character_in(slot) == 0 || character_in(slot) == hero || global::hp[character_in(slot)] <= 0; });
}

}  // namespace

obj_vozova_reroriz_enemy::obj_vozova_reroriz_enemy() {
    sprite = idlesprite = spr_tm_idle;
    hurtsprite = spr_tm_hurt;
    sparedsprite = spr_tm_spared;
}

// A flag of exactly 1 starts her at 100 mercy, another positive value at 50, and 0 changes
// nothing. This comes after the parent's set-up, so the value written here stands.
void obj_vozova_reroriz_enemy::set_up() {
    Parent::set_up();
    const double sorted = global::flag[flag_paintings_sorted];
    if (sorted > 0) global::enemy[myself].mercy = same(sorted, 1) ? 100 : 50;
}
void obj_vozova_reroriz_enemy::step() {
    Parent::step();
    if (scr_debug()) debug_keys();
}

// --- Her turn ------------------------------------------------------------------------------------------------------------------------------

bool obj_vozova_reroriz_enemy::is_angry() const {
    // Nothing is stored, so healing the cat to its maximum calms her again.
    return std::ranges::any_of(slots, [](int slot) { return global::enemy[slot].type == cat_type && global::enemy[slot].hp < global::enemy[slot].maxhp; });
}

std::string obj_vozova_reroriz_enemy::line() {
    static constexpr Text untidy[] = {{"Wrinkly clothing?", "vuvozoz_clothing"},
                                      {"Slouched back?", "vuvozoz_back"},
                                      {"Delinquent tendencies?", "vuvozoz_tendencies"},
                                      {"Untied shoelaces?", "vuvozoz_shoelaces"}};
    if (is_angry()) {
        // std::exchange returns the old value while it sets the flag, so this line is said once
        // and later angry turns draw from the other two.
        if (!std::exchange(scolded, true)) return stringsetloc("How dare you&touch my pretty kitty!", "vuvozoz_angry");
        return chance::one_of({Text{"How dare you!", "vuvozoz_angry_again"}, Text{"You've been a&bad dog...", "vuvozoz_bad_dog"}})();
    }
    // && stops before the exchange if the item isn't worn, so the flag is spent only when she sees
    // it. While she is angry this isn't reached, and the remark waits.
    const bool new_tail = scr_armorcheck_equipped_any(armor::zuzozurava) > 0 && !std::exchange(tailcheck, true);
    const bool new_knife = global::charweapon[who::daroz] == weapon::zudezazidod && !std::exchange(knifecheck, true);
    if (new_knife) return stringsetloc("Chaos, chaos!?&No, no! Order, order!&Now get rid of that&silly Zudezazidod!", "vuvozoz_knife");
    if (new_tail) return stringsetloc("Chaos, chaos!?&No, no! Order, order!&Now get rid of that&silly tail!", "vuvozoz_tail");

    // The kitties need a 3, which can be drawn only when scr_monsterpop() is above 1.
    switch (chance::whole(0, scr_monsterpop() > 1 ? 3 : 2)) {
        case 0: return stringsetloc("Processes! Services!&Performance! Details!", "vuvozoz_services");
        case 1: return stringsetsubloc("~1&Let me whip it into shape!", "vuvozoz_shape", chance::one_of(untidy)());
        case 2:
            // Counts before it compares, so only the second time differs. timesCharged compares
            // first, so there it is the first time.
            if (++timesOrdered == 2) return stringsetloc("Hors d'oeuvre,&Hors d'oeuvre...&I mean, order, order!", "vuvozoz_hors_d_oeuvre");
            return stringsetloc("Order, order!", "vuvozoz_order");
        default:
            if (timesCharged++ == 0) return stringsetloc("Aren't my kitties just&so well behaved? Watch!", "vuvozoz_kitties");
            return stringsetloc("Kitties!!", "vuvozoz_kitties_again");
    }
}

// The challenge is tested first and gets 99999 frames, so that the turn's time doesn't cut its
// rounds short. Elsewhere the quiz comes only on request, and the whip otherwise.
Attack obj_vozova_reroriz_enemy::attack() {
    if (global::encounterno == challenge) return {.name = "QuizAttack", .pattern = questions, .frames = until_it_ends, .box = {.angle = 45}};
    if (overrideAttack) return {.name = "QuizAttack", .pattern = questions, .box = {.angle = 45}};
    return {.name = "WhipAttack", .pattern = whip};
}
// The difficulty goes to the whip as well, where a value above 0 gives eight directions of sparks
// instead of four. Clearing the request here makes one ACT bring one quiz.
void obj_vozova_reroriz_enemy::attack_begins(Ref<obj_dbulletcontroller> it) {
    it->element = element::cat;
    it->difficulty = quizDifficulty;
    it->special = global::encounterno == challenge && same(it->type, questions);
    overrideAttack = false;
}
// One hit at difficulty 2 leads to 3. Two or more hits leave the difficulty as it is; they don't
// lower it.
void obj_vozova_reroriz_enemy::question_over(int hits) {
    hits_in_question = hits;
    if (hits < 2 && quizDifficulty < hardest) quizDifficulty++;
}

// B switches her next attack between the quiz and the whip. Q and W make the quiz easier and harder.
void obj_vozova_reroriz_enemy::debug_keys() {
    constexpr int hardest_for_tests = 5;
    if (tavik_kb_check_pressed('B')) {
        overrideAttack = !overrideAttack;
        note("{}", overrideAttack ? "You've selected QUIZZLER" : "Next attack will be random");
    }
    // Both keys in the same frame cancel out. The result may pass the limit of 3 in
    // question_over(), which then leaves it alone.
    const int harder = tavik_kb_check_pressed('W') - tavik_kb_check_pressed('Q');
    if (harder == 0) return;
    quizDifficulty = std::clamp(quizDifficulty + harder, 0, hardest_for_tests);
    note("Quiz difficulty = {}", quizDifficulty);
}

// --- What the party does with her ---------------------------------------------------------------------------------------------------------

void obj_vozova_reroriz_enemy::act(int hero, int row) {
    if (hero == who::daroz) return hear_daroz();
    if (hero == who::duzazi) return hear_duzazi();
    if (row == 1) return show_order();
    if (row == 2) return show_all_order();
    reply(stringsetloc("* ZIDADU VUVOZOZ - Obsessed with order, and abhors Chaos. Whip it good!", "vuvozoz_check"));
}
void obj_vozova_reroriz_enemy::show_order() {
    // The return comes before the mercy and the request, so a failed ACT changes nothing. The
    // three functions below begin in the same way.
    if (is_angry()) return reply(stringsetloc("* (Your act failed...)", "vuvozoz_no_order"));
    add_mercy(stands_alone(who::rova) ? 15 : 10);
    overrideAttack = true;
    reply({"* (You asked Zidadu Vuvozoz to show you order. She obliges!)", "vuvozoz_asked"}, {{"* (You asked for order!)", "vuvozoz_asked_shortly"}});
}
void obj_vozova_reroriz_enemy::show_all_order() {
    if (is_angry()) return reply(stringsetloc("* (You talked to Zidadu Vuvozoz, but no effect...)", "vuvozoz_no_effect"));
    add_mercy(25);
    overrideAttack = true;
    reply(stringsetloc("* (Everyone asked Zidadu Vuvozoz to show you order. She obliges!)", "vuvozoz_all_asked"));
}
void obj_vozova_reroriz_enemy::hear_daroz() {
    if (is_angry()) return reply(stringsetloc("* Daro-Action failed!", "vuvozoz_daroz_failed"));
    add_mercy(stands_alone(who::daroz) ? 10 : 6);
    reply(chance::one_of({Text{"* Daroz barked madly!", "vuvozoz_daroz_barks"}, Text{"* Daroz's mouth froths!", "vuvozoz_daroz_froths"}})());
}
void obj_vozova_reroriz_enemy::hear_duzazi() {
    if (is_angry()) return reply(stringsetloc("* Duza-Action failed!", "vuvozoz_duzazi_failed"));
    add_mercy(stands_alone(who::duzazi) ? 10 : 6);
    reply(chance::one_of({Text{"* Duzazi fell in line!", "vuvozoz_duzazi_in_line"}, Text{"* Duzazi listened closely!", "vuvozoz_duzazi_listens"}})());
}

// Her cats are spared with her.
void obj_vozova_reroriz_enemy::spared() {
    for (const int slot : slots)
        if (in_fight(slot) && global::enemy[slot].type == cat_type)
            if (const Ref<obj_monsterparent> cat = global::enemy[slot].instance) cat->spared();
    Parent::spared();
}

// --- Her look ------------------------------------------------------------------------------------------------------------------------------

void obj_vozova_reroriz_enemy::draw_body() {
    constexpr double sways_by = 1.5;
    if (mood == shocked) return draw::sprite(hurtsprite, 0, x, y, look());
    // sway moves on once per drawing, and stands still while she is shocked. At 1.5 a step and
    // with sway / 6 in the sine, a full swing takes 2π * 6 / 1.5, about 25 drawings.
    const ManagerPose now{.x = x, .y = y, .sway = sway += sways_by, .happy = spareable() || mood == pleased};
    draw_vuvozoz(now, look());
    if (!flash) return;
    // The same pose is drawn again in white on top, so the flash fits her outline. Keep limits the
    // change of the drawing state to this scope.
    const draw::Keep keep;
    draw::state().solid = true;
    draw_vuvozoz(now, {xscale, yscale, 0, colour::white, flash_alpha(fsiner)});
}

// All parts' sprites have the same size. A rotating part has its origin in its joint.
static void draw_part_of(const ManagerPose& its, Sprite part, int picture, double dx, double dy, double angle, draw::Look look) {
    look.angle = angle;
    // The origin counts twice to match a scale of 2: a joint 10 pixels inside the sprite lies 20
    // pixels from the corner on the screen. Otherwise parts with different origins would drift
    // apart.
    draw::sprite(part, picture, its.x - vuvozoz_dx + 2 * draw::sprite_xorigin(part) + dx, its.y - vuvozoz_dy + 2 * draw::sprite_yorigin(part) + dy, look);
}
void draw_vuvozoz(const ManagerPose& its, const draw::Look& look) {
    const double s = std::sin(its.sway / 6), c = std::cos(its.sway / 6);
    draw_part_of(its, spr_tm_tail, its.happy, 0, 0, -10 * s, look);
    draw_part_of(its, spr_tm_hand, its.happy, 2 * s, 2 * s, 0, look);
    // At rest the arm swings by up to 15 degrees. In the other poses the caller's angle holds, and
    // the sideways movement stops.
    draw_part_of(its, spr_tm_whiphand, its.arm, its.arm == 0 ? 2 * c : 0, 2 * s, its.arm == 0 ? 15 * s : its.arm_angle, look);
    draw_part_of(its, spr_tm_legs, 0, 0, 0, 0, look);
    draw_part_of(its, spr_tm_body, 0, 0, 2 * s, 0, look);
    draw_part_of(its, spr_tm_head, its.happy, 0, 3 * s, 10 * s, look);
}
// Repeats the sum in draw_part_of() without the sway, which moves the raised arm up or down by at
// most 2 pixels. Change both together, or the cable leaves the hand.
draw::Point whip_shoulder(const ManagerPose& its) {
    return {its.x - vuvozoz_dx + 2 * draw::sprite_xorigin(spr_tm_whiphand), its.y - vuvozoz_dy + 2 * draw::sprite_yorigin(spr_tm_whiphand)};
}
