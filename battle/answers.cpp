// An enemy's lines, its remarks and its answers to ACTs, by default as its row defines them (battle/monsters.hpp).
#include "battle/acts.hpp"
#include "battle/controller.hpp"
#include "battle/enemy.hpp"
#include "core/fresh.hpp"
#include "core/instances.hpp"
#include "core/view.hpp"
#include "party/party.hpp"
#include "text/messages.hpp"
#include "text/writer.hpp"

// --- Lines and remarks ----------------------------------------------------------------------------------------------------------------------

const MonsterRow& obj_monsterparent::its_row() const {
    static const MonsterRow nobody;
    const MonsterRow* const row = monster_row(global::enemy[myself].type);
    return row ? *row : nobody;
}

static bool has_text(const Text& text) { return !text.english.empty(); }
static int pick_text(const std::vector<Text>& texts) { return texts.empty() ? -1 : static_cast<int>(&fresh(texts) - texts.data()); }

std::string obj_monsterparent::line() {
    said = pick_text(its_row().lines);
    return said < 0 ? "" : its_row().lines[said]();
}

// Several enemies may have a remark for the panel, but only one is shown. A usual remark that is replaced counts as unheard, so it can come again.
static Text in_panel;  // the usual remark chosen for the panel so far; empty: none
static void drop_usual_remark() {
    if (const Text it = std::exchange(in_panel, {}); has_text(it) && the<obj_battlecontroller>()->messagepriority >= 0) mark_unheard(it);
}

bool obj_monsterparent::claim_panel(double priority) {
    const double claim = priority + chance::below(2);
    if (the<obj_battlecontroller>()->messagepriority < claim) drop_usual_remark();
    return scr_messagepriority(claim);
}

std::string obj_monsterparent::remark(const Remarks& its, int usual) const {
    constexpr double important = 100;
    std::string words;
    if (usual < static_cast<int>(its.usual.size()) && !its.usual.empty() && claim_panel(its.priority)) {
        in_panel = fresh(its.usual, usual);
        words = in_panel();
    }
    const auto say_if = [&](bool when, const Text& text, double priority) {
        if (when && has_text(text) && claim_panel(its.priority + priority)) words = text();
    };
    say_if(hp_share() <= 1 / 3.0, its.weak, important + its.weak_priority);
    say_if(tired(), its.tired, important);
    say_if(spareable(), its.happy, important + its.happy_priority);
    if (has_text(its.rare) && chance::whole(0, 100) < its.rare_percent) drop_usual_remark(), words = its.rare();
    return words;
}
std::string obj_monsterparent::message() {
    const Remarks& its = its_row().remarks;
    return remark(its, its.by_line ? said : -1);
}

// --- Answers to ACTs ---------------------------------------------------------------------------------------------------------------------

void obj_monsterparent::act(int hero, int row) {
    const Act act = acts[myself][hero][row];
    if (act.mercy > 0) add_mercy(act.mercy);
    if (act.tires) scr_monster_make_tired(myself);
    if (act.starts) act.starts(*this);
    if (together && !act.together.empty()) reply(act.together[pick_text(act.together)]());
    else if (has_text(act.answer)) reply(act.answer());
}

// Rova's ACT is answered as soon as the ACTs begin, the other heroes' when their turn comes (HeroAct::due).
bool obj_monsterparent::must_answer(int hero) const {
    const HeroAct& it = hero_acts[hero];
    return it.act > 0 && (hero == who::rova ? it.con == HeroAct::waits && actcon == idle_act : it.con == HeroAct::due);
}

void obj_monsterparent::answer_hero(int hero) {
    HeroAct& it = hero_acts[hero];
    answered_hero = hero;
    together = acts[myself][hero][it.act - 1].simultaneous && simultotal > 1;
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

// Shows a single text. If several heroes act together, the text of each has its own line in the panel.
void obj_monsterparent::reply(const std::string& text) {
    xx = camerax();
    yy = cameray();
    msgset(0, together ? text : text + "/%");
    if (together) scr_simultext(*this, hero_acts[answered_hero].line);
    else scr_battletext_default(*this);
}
void obj_monsterparent::reply(const Text& alone, std::initializer_list<Text> among_others) { reply(together ? fresh(among_others)() : alone()); }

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
