// An enemy: somebody with a line, a way to attack, an answer to each ACT, and a wish.
//
// The turn is the same for all (enemy.cpp). A single enemy says what is its own; enemies/dozadov/dozadov.cpp is the one to
// read first. Its strength and its ACTs are a row of data beside it: battle/monsters.hpp.
#pragma once

#include <deque>

#include "battle/balloons.hpp"
#include "battle/bullets/box.hpp"
#include "battle/bullets/bullets.hpp"
#include "battle/bullets/pattern_name.hpp"
#include "battle/monsters.hpp"
#include "core/sequence.hpp"
#include "text/battle_texts.hpp"
#include "text/talk.hpp"

struct Attack {
    std::string name;      // alike names know of each other
    double pattern = 0;    // pattern<Fluff>(); or patterns::none
    double bid = 1;        // the highest opens the box
    double frames = 140;   // of its own bullets, at least
    BoxWish box{};         // only the one that opens it is asked
    bool for_all = false;  // a single pattern attacks for all who chose it
};

struct obj_dbulletcontroller;

namespace global {
extern double onlyattack;  // for plays: the pattern that every enemy chooses; -1: as it likes
}

struct obj_monsterparent : Object<obj_monsterparent>, BulletValues, Speaks {
    int myself = 0;  // its slot; `create` doesn't know it yet
    enum State { idle, hurt = 3, dodging };
    int state = idle;
    int mytarget = 0;
    int turns = 0;  // in which it attacked
    bool recruitable = true;
    int recruitcount = 1;
    bool freezable = true;
    bool fatal = false;  // who strikes it down has killed it
    bool candodge = false;
    bool tires = true;          // when half of its hit points are gone
    bool knows_manual = false;  // somebody has read it out already
    double hurtamt = 0;
    int rtimer = 0;  // frames since the bullets began
    int talktimer = 0, talkmax = 90;
    Sprite idlesprite, hurtsprite, sparedsprite;
    double hurtspriteoffx = 0, hurtspriteoffy = 0;
    Con con = 0;                              // of a scene of its own
    bool flash = false, becomeflash = false;  // it is chosen in a menu
    int fsiner = 0;
    double siner = 0, shakex = 0;
    int hurttimer = 0;
    bool talked = false, attacked = false;
    FIELDS(myself, state, mytarget, turns, rtimer, talktimer, talkmax, con, talked, attacked, actcon)

    obj_monsterparent();
    void create() override;
    void step() override;
    void draw() override;
    void alarm4() override { con += 1; }

    // --- What is its own -------------------------------------------------------------------------------------------------------------
    virtual std::string line();  // what it says before it attacks; nothing: no balloon
    virtual int balloon() { return balloon::to_text; }
    virtual draw::Point mouth() const { return {x, y + height() / 3}; }  // where its balloon's tail ends
    virtual Attack attack() { return {}; }                               // chosen when it begins to talk
    virtual std::string message();                                       // for the party's next turn
    virtual void act(int hero, int row);                                 // by character; its row says it all, or it ends with reply(...), or with plays_act()
    virtual void attack_begins(Ref<obj_dbulletcontroller> /*unused*/) {}
    virtual bool agrees_to(int /*hero*/, int /*row*/) const { return true; }  // an ACT that has its price
    virtual bool hides_hp() const { return false; }
    virtual void somebody_speaks() const {}  // who says the panel's words: scr_speaker(...)
    virtual void draw_body();
    void draw_part(Sprite, double picture, double dx = 0, double dy = 0) const;  // of its body
    virtual Sprite holds() const { return {}; }                                  // and drops when it barely stands

    // --- What happens to it ------------------------------------------------------------------------------------------------------------
    virtual void set_up();  // it knows its slot
    virtual void spared();
    virtual void farewell();        // of a friend: seen, and counted
    virtual void left() {}          // it isn't in the fight any more
    virtual void was_shot_at() {}   // with hearts
    virtual void stayed_awake() {}  // somebody tried to PACIFY it
    void be_hurt();
    void dodge();
    void scr_monsterdefeat();  // out of the fight: what it brings is added up

    // --- Words for single enemies ------------------------------------------------------------------------------------------------------
    void reply(const Talk&, const std::vector<std::string>& values = {});  // in the panel; goes on when it is read
    void reply(const std::string& text);
    void reply(const Text& alone, std::initializer_list<Text> among_others);  // simultaneous: one of them, as a line of several
    void plays_act() { actcon = playing; }                                    // the ACT takes its time: act_over() ends it
    void act_over() { actcon = done; }
    void plays(Sequence scene);       // the same, written down as a sequence: it ends the ACT
    Sequence says(std::string text);  // for a sequence: `co_await says(...)` shows it in the panel until it is read
    static Sequence all_read();
    void leave_after_act();                    // spared by the ACT that it answers: nobody sees it any more, but it still ends that ACT
    void scr_qb(const Attack&, int wait = 0);  // lines it up: it comes after so many turns of attack()'s own choice
    void scr_qb_reset() { lined_up.clear(); }
    void add_mercy(double percent) { scr_mercyadd(myself, percent); }
    double hp_share() const { return global::enemy[myself].hp / std::max(1.0, global::enemy[myself].maxhp); }
    bool barely_stands() const;  // a last touch would do: it sways, has dropped what it held, and its bullets are sad
    bool spareable() const { return global::enemy[myself].mercy >= global::enemy[myself].full_mercy; }
    Sprite worn() const { return spareable() && sparedsprite ? sparedsprite : idlesprite ? idlesprite : sprite; }
    bool tired() const { return global::enemy[myself].tired; }
    static bool first_to_say(double priority);                 // scr_messagepriority: among all who have something for the panel
    std::string remark(const Remarks&, int usual = -1) const;  // which of the usual ones; -1: any

    // --- For the ACTs' turn (acts.cpp) ---------------------------------------------------------------------------------------------------
    struct HeroAct {   // what a hero does with it
        int act = 0;   // the row + 1; 0: nothing
        int line = 0;  // among those who act together
        enum { waits, due, reading, answered } con = waits;
    };
    std::array<HeroAct, 5> hero_acts;  // by character
    int simultotal = 0;                // heroes who act together
    enum ActCon { idle_act = 0, done = 1, playing = 2 };
    int actcon = idle_act;
    void forget_acts() {
        for (HeroAct& it : hero_acts) it.act = 0;
    }

protected:
    Attack chosen;          // for this turn
    bool together = false;  // its reply is one of several
    int said = -1;          // which of its row's lines
    const MonsterRow& its_row() const;

private:
    void talk();
    Attack choose_attack();
    struct LinedUp {
        Attack attack;
        int wait;
    };
    std::deque<LinedUp> lined_up;
    void claim();
    void fly();
    void answer();
    bool must_answer(int hero) const;
    void answer_hero(int hero);
    void scr_enemy_hurt();
    void drop_what_it_holds();
    void sadden_bullets() const;
    bool has_dropped = false;
    int hurtshake = 0, dodgetimer = 0;
    int answers = 0;  // whom
    bool leaving = false;
    Sequence scene;
};

// What an ACT's row starts: `.starts = its<&obj_lint_enemy::roll>`. A Sequence is played, and the ACT is over when it ends.
template <class Enemy, class Result>
void start(obj_monsterparent& enemy, Result (Enemy::*does)()) {
    Enemy& it = dynamic_cast<Enemy&>(enemy);  // a row is for one kind of enemy
    if constexpr (std::is_same_v<Result, Sequence>) it.plays((it.*does)());
    else (it.*does)();
}
template <auto does>
void its(obj_monsterparent& enemy) {
    start(enemy, does);
}

// Where an enemy disappears behind a picture of its attack: back when the picture goes.
struct obj_enemy_animation : Object<obj_enemy_animation> {
    int creator = -1;
    void clean_up() override;
};
Ref<obj_enemy_animation> scr_enemy_animation(const BulletValues& from, const Instance& where, Sprite, double dx = 0, double dy = 0);
