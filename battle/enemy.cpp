#include "battle/enemy.hpp"

#include "battle/acts.hpp"
#include "battle/bullets/box.hpp"
#include "battle/bullets/patterns.hpp"
#include "battle/bullets/soul.hpp"
#include "battle/controller.hpp"
#include "battle/exits.hpp"
#include "battle/heroes/heroes.hpp"
#include "battle/outcomes.hpp"
#include "battle/rules.hpp"
#include "core/controls.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "gfx/sprites.hpp"
#include "party/party.hpp"
#include "party/recruits.hpp"
#include "text/messages.hpp"
#include "text/writer.hpp"

namespace global {
double onlyattack = -1;
GLOBALS(onlyattack)
}  // namespace global

namespace {
constexpr int balloon_style = 50;
constexpr int confirm_after = 15;  // frames of a balloon
constexpr int bullets_after = 12;  // frames of the bullets' phase
constexpr int hurt_for = 30, dodges_for = 20;
constexpr double tired_below = 0.5;  // of its hit points
}  // namespace

obj_monsterparent::obj_monsterparent() {
    xscale = yscale = 2;
    frame_speed = 0.2;
}
void obj_monsterparent::create() { depth = 90 - (y - cameray()) / 50; }

void obj_monsterparent::set_up() {
    global::monsterx[at(myself)] = x + width() / 2;
    global::monstery[at(myself)] = y + height() / 2;
    scr_monstersetup(myself);
}

// --- Its turn --------------------------------------------------------------------------------------------------------------------------

void obj_monsterparent::step() {
    if (in_fight(myself)) {
        if (scr_isphase(Phase::talk)) talk();
        else if (global::mnfight == side::claim) claim();
        if (scr_isphase(Phase::bullets)) fly();
        if (scr_isphase(Phase::acting)) answer();
    }
    if (!scene.over()) {
        scene.step();
        if (scene.over()) act_over();
    }
    if (state == hurt) {
        if (tires && in_fight(myself) && hp_share() <= tired_below) scr_monster_make_tired(myself);
        scr_enemy_hurt();
    }
    if (state == dodging && ++dodgetimer > dodges_for) state = idle;
}

void obj_monsterparent::talk() {
    if (!talked) {
        talked = true;
        talktimer = rtimer = 0;
        mytarget = scr_randomtarget();
        chosen = choose_attack();
        scr_attackpriority(chosen.bid - 1);
        make<obj_darkener>();
        if (const std::string says = line(); !says.empty()) {
            global::typer = balloon_style;
            msgset(0, says);
            scr_enemyblcon(mouth().x, mouth().y, balloon());
        }
    }
    const bool heard_enough = button1_p() && talktimer > confirm_after, all_have_begun = ++talktimer > 1;
    if (anybody(&obj_battlerules::talk_goes_on)) return;
    if (heard_enough) talktimer = talkmax;
    if (!all_have_begun || (talktimer < talkmax && exists<obj_battleblcon>())) return;
    destroy_all<obj_writer>();
    global::mnfight = side::claim;
}

// A play that tries one pattern waits until it is chosen, with its box and its time; what is never chosen comes all the same.
Attack obj_monsterparent::choose_attack() {
    if (!lined_up.empty() && lined_up.front().wait-- <= 0) {
        const Attack next = lined_up.front().attack;
        lined_up.pop_front();
        return next;
    }
    Attack choice = attack();
    if (global::onlyattack < 0) return choice;
    for (int tries = 0; tries < 30 && !same(choice.pattern, global::onlyattack); tries++) choice = attack();
    choice.pattern = global::onlyattack;
    return choice;
}

void obj_monsterparent::scr_qb(const Attack& attack, int wait) { lined_up.push_back({attack, wait}); }

// The first with the highest bid opens the box for all.
void obj_monsterparent::claim() {
    if (scr_attackpriority(chosen.bid)) open_box(chosen.box);
}

void obj_monsterparent::fly() {
    if (attacked || the<obj_battlecontroller>()->turn_over || ++rtimer < bullets_after) return;
    attacked = true;
    turns++;
    global::monsterattackname[at(myself)] = chosen.name;
    scr_turntimer(chosen.frames);
    const Ref<obj_dbulletcontroller> others = chosen.for_all ? obj_dbulletcontroller::fellow(chosen.pattern) : Ref<obj_dbulletcontroller>();
    attack_begins(others ? others : scr_bulletspawner(*this, chosen.pattern));
    if (const std::string words = message(); !words.empty()) global::battlemsg = words;
}

// --- What it says: its row ------------------------------------------------------------------------------------------------------------------

const MonsterRow& obj_monsterparent::its_row() const {
    static const MonsterRow nobody;
    const MonsterRow* const row = monster_row(global::monstertype[at(myself)]);
    return row ? *row : nobody;
}

static bool is_there(const Text& text) { return !text.english.empty(); }
static int any_of(const std::vector<Text>& texts) { return texts.empty() ? -1 : chance::whole(0, static_cast<int>(texts.size()) - 1); }

std::string obj_monsterparent::line() {
    said = any_of(its_row().lines);
    return said < 0 ? "" : its_row().lines[at(said)]();
}

bool obj_monsterparent::first_to_say(double priority) { return scr_messagepriority(priority + chance::below(2)); }

std::string obj_monsterparent::remark(const Remarks& its, int usual) const {
    constexpr double matters = 100;
    std::string words;
    if (usual < static_cast<int>(its.usual.size()) && !its.usual.empty() && first_to_say(its.over_others))
        words = its.usual[at(usual < 0 ? any_of(its.usual) : usual)]();
    const auto rather = [&](bool when, const Text& text, double priority) {
        if (when && is_there(text) && first_to_say(its.over_others + priority)) words = text();
    };
    rather(hp_share() <= 1 / 3.0, its.weak, matters);
    rather(tired(), its.tired, matters);
    rather(spareable(), its.happy, matters + its.happy_over_weak);
    if (is_there(its.rare) && chance::whole(0, 100) < its.rarely) words = its.rare();
    return words;
}
std::string obj_monsterparent::message() {
    const Remarks& its = its_row().remarks;
    return remark(its, its.by_line ? said : -1);
}

// --- Answers to ACTs ---------------------------------------------------------------------------------------------------------------------

void obj_monsterparent::act(int hero, int row) {
    const Act act = acts[at(myself)][at(hero)][at(row)];
    if (act.mercy > 0) add_mercy(act.mercy);
    if (act.tires) scr_monster_make_tired(myself);
    if (act.starts) act.starts(*this);
    if (together && !act.together.empty()) reply(act.together[at(any_of(act.together))]());
    else if (is_there(act.answer)) reply(act.answer());
}

// Rova's ACT at once, the others' when it is their turn.
bool obj_monsterparent::must_answer(int hero) const {
    const HeroAct& it = hero_acts[at(hero)];
    return it.act > 0 && (hero == who::rova ? it.con == HeroAct::waits && actcon == idle_act : it.con == HeroAct::due);
}

void obj_monsterparent::answer_hero(int hero) {
    HeroAct& it = hero_acts[at(hero)];
    answers = hero;
    together = acts[at(myself)][at(hero)][at(it.act - 1)].simultaneous && simultotal > 1;
    it.con = HeroAct::answered;
    act(hero, it.act - 1);
    if (actcon == playing) return;
    if (!together) actcon = done;
    else if (it.line == 0) it.con = HeroAct::reading;
}

void obj_monsterparent::answer() {
    for (const int hero : {who::rova, who::daroz, who::duzazi, who::zideza})
        if (must_answer(hero)) answer_hero(hero);
    if (std::ranges::any_of(hero_acts, [](const HeroAct& it) { return it.con == HeroAct::reading; }) && scr_terminate_writer()) {
        for (HeroAct& it : hero_acts) it.con = HeroAct::answered;
        actcon = done;
    }
    if (actcon != done || exists<obj_writer>()) return;
    if (leaving) scr_monsterdefeat();
    scr_nextact();
    if (leaving) destroy();
}

void obj_monsterparent::reply(const Talk& talk, const std::vector<std::string>& values) {
    talk.set_messages(values);
    scr_battletext(*this);
}

// One line; several heroes who act together have a line each.
void obj_monsterparent::reply(const std::string& text) {
    xx = camerax();
    yy = cameray();
    msgset(0, together ? text : text + "/%");
    if (together) scr_simultext(*this, hero_acts[at(answers)].line);
    else scr_battletext_default(*this);
}
void obj_monsterparent::reply(const Text& alone, std::initializer_list<Text> among_others) { reply(together ? chance::one_of(among_others)() : alone()); }

void obj_monsterparent::plays(Sequence act) {
    plays_act();
    scene = std::move(act);
}
Sequence obj_monsterparent::all_read() {
    while (exists<obj_writer>()) co_await frames(1);
}
Sequence obj_monsterparent::says(std::string text) {
    msgset(0, text + "/%");
    scr_battletext_default(*this);
    co_await all_read();
}

// --- Hurt, dodging, gone --------------------------------------------------------------------------------------------------------------------

void obj_monsterparent::be_hurt() {
    state = hurt;
    hurttimer = hurt_for;
    shakex = 9;
}
void obj_monsterparent::dodge() {
    if (!candodge || hurttimer > hurt_for / 2) return;
    state = dodging;
    dodgetimer = 0;
}

void obj_monsterparent::scr_enemy_hurt() {
    if (--hurttimer < 0) {
        state = idle;
        return;
    }
    if (!in_fight(myself)) return scr_defeatrun(*this);
    if (++hurtshake < 2) return;
    hurtshake = 0;
    if (shakex > 0) shakex -= 1;
    if (shakex < 0) shakex += 1;
    shakex = -shakex;
}

void obj_monsterparent::spared() {
    farewell();
    scr_monsterdefeat();
    destroy();
}
void obj_monsterparent::farewell() {
    scr_spareanim(*this);
    if (recruitable && scr_recruit(global::monstertype[at(myself)], recruitcount)) show_recruit_count(*this);
}
void obj_monsterparent::leave_after_act() {
    farewell();
    visible = false;
    leaving = true;
}

void obj_monsterparent::scr_monsterdefeat() {
    if (!in_fight(myself)) return;
    const std::size_t i = at(myself);
    global::monstergold[3] += global::monstergold[i];
    global::monsterexp[3] += global::monsterexp[i];
    global::monster[i] = 0;
    if (outcome_of(myself) == outcome::undecided) set_outcome(myself, global::monsterhp[i] <= 0 ? outcome::beaten : outcome::spared);
    count_outcome(myself, fatal);
    left();
}

// --- Its look ----------------------------------------------------------------------------------------------------------------------------------

void obj_monsterparent::draw() {
    if (state == hurt && hurttimer >= 0) draw::sprite(hurtsprite, 0, x + shakex + hurtspriteoffx, y + hurtspriteoffy, {2, 2, 0, colour});
    else draw_body();
    fsiner = flash ? fsiner + 1 : 0;
    flash = std::exchange(becomeflash, false);
}

void obj_monsterparent::draw_body() {
    siner += frame_speed;
    const double away = state == dodging ? 30 * std::sin(std::min(dodgetimer, dodges_for) * 3.14159 / dodges_for) : 0;
    draw_part(worn(), siner, away);
}

// With the white flash of one that is chosen in a menu.
void obj_monsterparent::draw_part(Sprite part, double picture, double dx, double dy) const {
    draw::sprite(part, picture, x + dx, y + dy, look());
    if (!flash) return;
    const draw::Keep keep;
    draw::state().solid = true;
    draw::sprite(part, picture, x + dx, y + dy, {xscale, yscale, angle, colour::white, flash_alpha(fsiner)});
}

void obj_enemy_animation::clean_up() {
    if (creator < 0) return;
    if (const Ref<obj_monsterparent> enemy = global::monsterinstance[at(creator)]) enemy->visible = true;
}
Ref<obj_enemy_animation> scr_enemy_animation(const BulletValues& from, const Instance& where, Sprite picture, double dx, double dy) {
    const Ref<obj_enemy_animation> made = make<obj_enemy_animation>(where.x + dx, where.y + dy);
    made->creator = from.creator;
    made->sprite = picture;
    made->frame_speed = 1.0 / 6;
    if (const Ref<obj_monsterparent> enemy = global::monsterinstance[at(std::max(0, from.creator))]) {
        made->xscale = enemy->xscale;
        made->yscale = enemy->yscale;
        made->depth = enemy->depth;
        enemy->visible = false;
    }
    return made;
}
