// Duzazi's lesson on a harmless dummy: how to dodge, FIGHT, DEFEND, cast, ACT and SPARE. Rova's choices decide what Duzazi says next, and
// after too many wrong ones he ends the lesson.
#include "battle/bullets/box.hpp"
#include "battle/controller.hpp"
#include "battle/enemy.hpp"
#include "battle/heroes/heroes.hpp"
#include "battle/hits.hpp"
#include "battle/outcomes.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "enemies/lesson/lesson.hpp"
#include "enemies/lesson/words.hpp"
#include "flags/earlier_foes.hpp"
#include "gfx/markers.hpp"
#include "party/party.hpp"
#include "pictures/battle_heroes.hpp"
#include "pictures/props.hpp"
#include "text/messages.hpp"

// insist_on_spell() needs only the name, to tell destroy_all() which instances to remove.
struct obj_attackpress;

namespace {
constexpr double dodging_lasts = 150;  // frames in an empty box
}  // namespace

// Runs the lesson as a chain of steps kept in plot. After each party turn line() starts
// comments(), which asks answer() what Duzazi says; answer() and its helpers also move plot on.
// ACTs move plot too, through after_hug(), before that turn's answer() is asked.
struct obj_dummyenemy : Object<obj_dummyenemy, obj_lesson_enemy> {
    // The order matters: message() uses the value as an index into tries[], so a new step needs a
    // row at the same place there.
    enum Step { dodge_first, fight, defend, spell, act, spare_it };
    int plot = dodge_first;
    FIELDS(plot)

    obj_dummyenemy() {
        sprite = idlesprite = hurtsprite = sparedsprite = spr_dummynpc;
        frame_speed = 0.2;
        recruitable = false;
    }
    void set_up() override;
    void step() override;
    void spared() override {  // by SPARE or PACIFY: the dummy stays, and Duzazi explains what would have happened
        // after_spell() reads this to tell PACIFY from other spells; comments() clears it again
        // once the talks are read.
        was_spared = true;
        set_outcome(myself, outcome::held);
    }

    // Only the first turn has a box and a soul. In later steps everything is 0 or false, so the
    // enemies' turn consists of Duzazi's talk.
    Attack attack() override {
        const bool first = plot == dodge_first;
        return {.name = "Lesson",
                .pattern = patterns::none,
                .frames = first ? dodging_lasts : 0,
                .box = {.frames = first ? dodging_lasts : 0.0, .has_box = first, .has_soul = first}};
    }
    // Starts the talk as a sequence that the base class steps each frame, and returns an empty
    // line of the enemy's own.
    std::string line() override {
        speech = comments();
        return {};
    }
    // Picks the row by plot: at spell, which is 3, it gives "Let's try SPELLs!".
    std::string message() override {
        static constexpr Text tries[] = {{"* Let's try FIGHTing!&  (\\I0   )", "lesson_now_try_fight"},
                                         {"* Let's try FIGHTing!&  (\\I0    )", "lesson_try_fight"},
                                         {"* Let's try DEFENDing!&  (\\I1    )", "lesson_try_defend"},
                                         {"* Let's try SPELLs!&  (\\I2    )", "lesson_try_spells"},
                                         {"* Let's ACT!&  (\\I3    )", "lesson_try_act"},
                                         lesson::try_spare};
        return tries[plot]();
    }

    // --- What ACTs start ---
    Sequence be_checked();
    Sequence be_hugged();
    Sequence sees_own_hug();

private:
    // The helpers of answer() only set won; comments() ends the battle after the last talk is
    // read.
    bool was_spared = false, won = false, checked = false;
    // Most of these also index a table of talks, so their limits must fit the tables. misses
    // counts only during the fight step, hits only after it.
    int misses = 0, hits = 0, defends = 0, items = 0, wrong = 0, spares = 0, early_wins = 0, hugs = 0, own_hugs = 0;
    // hp_before is renewed in each comments(), so it measures one round; rovas_hp is taken once,
    // for the dodging.
    double hp_before = 0, rovas_hp = 0;

    // Rova must be in the party, as the slot is used as an index without a test.
    int rovas_action() const { return global::hero[slot_of(who::rova)].action; }
    // The Hug ACT gives 100 mercy at once, so the mercy itself tells whether there was a hug.
    bool hugged_before() const { return global::enemy[myself].mercy >= 100; }

    void let_choose() const;
    void insist_on_spell() const;
    Sequence comments();
    Sequence after_dodging();
    Sequence blushes(Ref<obj_heroparent> duzazi, Ref<> turned);
    Says answer();
    Says after_fight();
    Says after_hit();
    Says after_defend();
    Says after_item();
    Says after_spell(bool really);
    Says after_spare();
    Says after_hug();
    Says ends(lesson::Verdict);
    Says explains_defend_or_spell(Says before);
    Says explains_act_or_spare(Says before);
};

void obj_dummyenemy::set_up() {
    Parent::set_up();
    hp_before = global::enemy[myself].hp;
    rovas_hp = global::hp[who::rova];
}

void obj_dummyenemy::step() {
    let_choose();
    insist_on_spell();
    if (state == hurt) scr_monster_make_tired(myself);  // by any hit
    const Ref<obj_battlecontroller> battle = the<obj_battlecontroller>();
    // noreturn is set anew each frame until plot leaves dodge_first. The running speech keeps
    // after_dodging() from being started twice, and at its end plot is already fight.
    if (plot == dodge_first && scr_isphase(Phase::bullets)) {
        battle->noreturn = true;
        if (battle->turn_over && speech.over()) speech = after_dodging();
    }
    // Comes last, so a sequence put into speech above gets its first step in this same frame.
    Parent::step();
}

// In the lesson about spells only Duzazi can act, in all others only Rova.
void obj_dummyenemy::let_choose() const {
    // A slot where character_in() gives 0 is skipped. Everybody else is set each frame, so the
    // change of plot to or from spell takes effect by itself.
    for (const int slot : slots)
        if (const int who = character_in(slot)) global::hero[slot].can_act = who == (plot == spell ? who::duzazi : who::rova);
}

// If Duzazi fights or defends in the lesson about spells, the party's turn ends before he does.
void obj_dummyenemy::insist_on_spell() const {
    const int slot = slot_of(who::duzazi);
    // Without Duzazi in the party there is nobody to stop; answer() deals with that case.
    if (plot != spell || slot < 0 || global::myfight != side::bars) return;
    HeroSlot& his = global::hero[slot];
    // An item or a spell passes, since answer() has something to say about both.
    if (his.action != action::fight && his.action != action::defend) return;
    // With none, answer() returns no talk and plot stays at spell, so he is asked again. It also
    // makes the test above fail in the next frame, so this happens once.
    his.action = action::none;
    global::faceaction[slot] = head::calm;
    destroy_all<obj_attackpress>();
    scr_ambush();
}

// --- Between the turns ---------------------------------------------------------------------------------------------------------------------

Sequence obj_dummyenemy::comments() {
    // answer() compares with hp_before and was_spared, so both may be renewed only after it. It
    // has also moved plot, so message() below already fits the new step.
    co_await tells(answer());
    global::battlemsg = message();  // a turn without bullets doesn't set it
    hp_before = global::enemy[myself].hp;
    was_spared = false;
    if (!won) co_return;
    scr_monsterdefeat();
    end_enemy_turn();
    scr_mnendturn();
    // Must stay last: the sequence that is running belongs to this object.
    destroy();
}

Sequence obj_dummyenemy::after_dodging() {
    co_await frames(2);
    // Compares with the HP from set_up(), so a single lost point is enough for was_hit.
    co_await tells(global::hp[who::rova] < rovas_hp ? lesson::was_hit : lesson::dodged);
    co_await tells(lesson::now_fight);
    // Has to change before noreturn is cleared, or step() would set it again in the next frame.
    plot = fight;
    const Ref<obj_battlecontroller> battle = the<obj_battlecontroller>();
    battle->noreturn = battle->turn_over = false;
    scr_mnendturn();
}

// Chooses the talks for the last command and, through its helpers, moves plot and the counters.
// Call it once per turn.
obj_dummyenemy::Says obj_dummyenemy::answer() {
    // The enemies have the first turn, so no command has been given yet.
    if (plot == dodge_first) return {&lesson::soul};
    if (plot == spell) {
        const int slot = slot_of(who::duzazi);
        // Without Duzazi each turn counts as a wrong command, and the fourth one moves the lesson
        // on.
        if (slot < 0) return after_spell(false);
        const int did = global::hero[slot].action;
        // SPARE also arrives as action::spell, with special telling it apart; it doesn't count as
        // a cast spell.
        if (did == action::spell && global::hero[slot].special != action::spare) return after_spell(true);
        return did == action::item || did == action::spell ? after_spell(false) : Says{};
    }
    // ACTs end up in default, because their own sequences have spoken already.
    switch (rovas_action()) {
        case action::fight: return after_fight();
        case action::defend: return after_defend();
        case action::item: return after_item();
        case action::spell: return after_spare();
        default: return {};
    }
}

obj_dummyenemy::Says obj_dummyenemy::after_fight() {
    if (global::enemy[myself].hp < hp_before) return after_hit();
    // A miss after the fight step is passed over in silence. Only if nine misses led to the defend
    // step does another one end the lesson.
    if (plot != fight) return plot == defend && misses >= lesson::most_misses ? ends(lesson::missed_too_much) : Says{};
    // The ninth miss takes misses[8] and raises the counter to 9; plot then leaves fight for good,
    // so the index stays within the table.
    const Talk* const hint = &lesson::misses[misses++];
    return misses < lesson::most_misses ? Says{hint} : explains_defend_or_spell({hint});
}

obj_dummyenemy::Says obj_dummyenemy::after_hit() {
    constexpr double amazing = 50;  // HP
    // Three more hits get a talk each, enough_hits[0] to [2]; the fourth ends the lesson.
    if (plot != fight) return hits < 3 ? Says{&lesson::enough_hits[hits++]} : ends(lesson::hit_too_much);
    const double lost = hp_before - global::enemy[myself].hp;
    // Six misses outweigh the damage. Otherwise a fall from 450 to 400 is 50 and gets timing, and
    // 51 or more gets amazing.
    return explains_defend_or_spell({misses >= 6 ? &lesson::at_last : lost > amazing ? &lesson::amazing : &lesson::timing});
}

// Skips the lesson about DEFEND if Rova has defended before.
obj_dummyenemy::Says obj_dummyenemy::explains_defend_or_spell(Says before) {
    plot = defends > 0 ? spell : defend;
    // tired() holds if the dummy was hit, as step() makes it tired then. After nine misses or a
    // hug it isn't, and the unhurt variant is used.
    if (plot == spell) before.insert(before.end(), {&lesson::bar_is_full, tired() ? &lesson::now_spell : &lesson::now_spell_unhurt});
    else before.push_back(&lesson::now_defend);
    return before;
}

obj_dummyenemy::Says obj_dummyenemy::after_defend() {
    if (plot == defend) {
        plot = spell;
        // Counts this one as well, so later defending starts at defends[1] and the fifth time in
        // all ends the lesson.
        defends++;
        return {&lesson::well_defended, tired() ? &lesson::now_spell : &lesson::now_spell_unhurt};
    }
    return defends < lesson::patience ? Says{&lesson::defends[defends++]} : ends(lesson::defended_too_much);
}
obj_dummyenemy::Says obj_dummyenemy::after_item() {
    if (items < lesson::patience) return {&lesson::items[items++]};
    // Set here and not through ends(), so flag_lesson keeps its value: no Verdict stands for
    // items.
    won = true;
    return {&lesson::gives_up};
}

obj_dummyenemy::Says obj_dummyenemy::after_spell(bool really) {
    if (really) return explains_act_or_spare({was_spared ? &lesson::would_sleep : &lesson::well_cast});
    // The fourth wrong command still gets its talk, wrong_commands[3], and then the next step is
    // explained.
    const Talk* const asks = &lesson::wrong_commands[wrong++];
    return wrong < lesson::patience ? Says{asks} : explains_act_or_spare({asks});
}
obj_dummyenemy::Says obj_dummyenemy::explains_act_or_spare(Says before) {
    // A hug in an earlier step has filled the mercy already, so the ACT step is skipped.
    plot = hugged_before() ? spare_it : act;
    before.push_back(plot == act ? &lesson::now_act : &lesson::hugged_before);
    return before;
}

obj_dummyenemy::Says obj_dummyenemy::after_spare() {
    if (plot == spare_it) {
        won = true;
        return {&lesson::well_spared};
    }
    // Goes through the three talks, then stays at the last one.
    if (!hugged_before()) return {&lesson::spares[std::min(spares++, 2)]};
    // The first early SPARE gives false and the lesson goes on; the second gives true and ends it.
    won = early_wins++ > 0;
    return {won ? &lesson::good_enough : &lesson::spared_early};
}

obj_dummyenemy::Says obj_dummyenemy::ends(lesson::Verdict why) {
    won = true;
    global::flag[flag_lesson] = why;
    return {why == lesson::hit_too_much ? &lesson::it_breaks : &lesson::gives_up};
}

// --- ACTs ------------------------------------------------------------------------------------------------------------------------------------------

Sequence obj_dummyenemy::be_checked() { return tells(std::exchange(checked, true) ? lesson::check_again : lesson::looks_like_me); }

obj_dummyenemy::Says obj_dummyenemy::after_hug() {
    if (plot == spare_it) return {hugs++ == 0 ? &lesson::one_is_enough : &lesson::no_more_hugs};
    // A hug in place of the first hit counts as the end of the fight step.
    if (plot == fight) return explains_defend_or_spell({&lesson::rather_hugs});
    if (plot != act) return {&lesson::kind_one};
    plot = spare_it;
    return {&lesson::now_spare};
}
Sequence obj_dummyenemy::be_hugged() {
    co_await says(stringsetloc("* You hug the DUMMY.", "lesson_hug"));
    global::flag[flag_lesson] = lesson::hugged;
    // after_hug() is evaluated right here, so plot changes before Rova runs; the talks start only
    // on arrival.
    co_await lesson::hug(global::enemy[myself].x - 90, global::enemy[myself].y - 30, tells(after_hug()));
}

Sequence obj_dummyenemy::sees_own_hug() {
    co_await says(stringsetloc("* You hug DUZAZI.", "lesson_hug_duzazi"));
    const Ref<obj_heroparent> duzazi = battle_hero("duzazi");
    if (!duzazi) co_return;
    const Ref<obj_marker> turned = scr_dark_marker_animated(duzazi->x - 46, duzazi->y - 36, spr_duzazib_idle_enemy_blush, 0.2);
    turned->depth = duzazi->depth;
    // Stays hidden while Rova runs; blushes() shows it.
    turned->visible = false;
    co_await lesson::hug(duzazi->x - 24, duzazi->y + 10, blushes(duzazi, turned));
    turned->destroy();
}
// He turns to Rova. lesson::hug() shows him as usual when Rova is back.
Sequence obj_dummyenemy::blushes(Ref<obj_heroparent> duzazi, Ref<> turned) {
    turned->visible = true;
    duzazi->alpha = 0;
    duzazi->stand_in = duzazi;  // keeps his shadow
    // From the fourth hug on the index stays at 3.
    co_await tells(lesson::own_hugs[std::min(own_hugs++, 3)]);
}

// A single Hug gives 100 mercy, just what hugged_before() asks for.
static const Monster dummy{{
    .type = 3,
    .name = {"Dummy", "monster_dummy"},
    .hp = 450,
    .sparepoint = 0,
    .rova = {{.name = check_act.name, .starts = on_enemy<&obj_dummyenemy::be_checked>},
             {.name = {"Hug", "old_act_hug"}, .mercy = 100, .starts = on_enemy<&obj_dummyenemy::be_hugged>},
             {.name = {"Hug Duzazi", "old_act_hug_duzazi"}, .with = With::duzazi, .starts = on_enemy<&obj_dummyenemy::sees_own_hug>}},
    .extra_setup = [](int /*unused*/) { global::battlemsg = stringsetloc("* The tutorial begins.", "old_tutorial"); },
}};
