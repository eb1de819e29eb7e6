// Base class of enemies. Each has a line to say, an attack, and an answer to each ACT.
//
// The turn is the same for all enemies (enemy.cpp); a derived class overrides what is different. Read enemies/dozadov/dozadov.cpp first. An enemy's
// strength and ACTs are a row of data in its file: battle/monsters.hpp.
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
    std::string name;      // attacks of the same name can be counted: scr_monsterattacknamecount()
    double pattern = 0;    // pattern<Fluff>(); or patterns::none
    double bid = 1;        // the enemy with the highest bid opens the box
    double frames = 140;   // minimum duration of its bullets
    BoxWish box{};         // used only if this enemy opens the box
    bool for_all = false;  // true: one pattern attacks for all enemies that chose it
};

struct obj_dbulletcontroller;

namespace global {
extern double onlyattack;  // for plays: the pattern that every enemy has to use; -1: its own choice
}

struct obj_monsterparent : Object<obj_monsterparent>, BulletValues, Speaks {
    int myself = 0;  // its slot; not yet set in `create`
    enum State { idle, hurt = 3, dodging };
    int state = idle;
    int mytarget = 0;
    int turns = 0;  // number of turns in which it attacked
    bool recruitable = true;
    int recruitcount = 1;
    bool freezable = true;
    bool fatal = false;  // true: its defeat is its death
    bool candodge = false;
    bool tires = true;          // true: it gets tired at half of its hit points
    bool knows_manual = false;  // true: the manual has been read to it
    double hurtamt = 0;
    int rtimer = 0;  // frames from the start of the bullets' phase to its attack
    int talktimer = 0, talkmax = 90;
    Sprite idlesprite, hurtsprite, sparedsprite;
    double hurtspriteoffx = 0, hurtspriteoffy = 0;
    Con con = 0;                              // state of the enemy's own scene
    bool flash = false, becomeflash = false;  // the white flash while it is selected in a menu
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

    // --- For derived classes to override ---------------------------------------------------------------------------------------------
    virtual std::string line();  // what it says before it attacks; "": no balloon
    virtual int balloon() { return balloon::to_text; }
    virtual draw::Point mouth() const { return {x, y + height() / 3}; }  // where its balloon's tail ends
    virtual Attack attack() { return {}; }                               // called when it begins to talk
    virtual std::string message();                                       // the panel's text in the party's next turn; "": unchanged
    virtual void act(int hero, int row);                                 // `hero`: character id. Default: its row. Overrides end with reply() or plays_act()
    virtual void attack_begins(Ref<obj_dbulletcontroller> /*unused*/) {}
    virtual bool agrees_to(int /*hero*/, int /*row*/) const { return true; }  // false: it refuses this ACT
    virtual bool hides_hp() const { return false; }
    virtual void set_speaker() const {}  // of the panel's text: scr_speaker(...)
    virtual void draw_body();
    void draw_part(Sprite, double picture, double dx = 0, double dy = 0) const;  // for draw_body(): the part sways, and flashes while the enemy is selected
    virtual Sprite held_thing() const { return {}; }                             // dropped when it barely stands
    virtual double shadow_shift() const { return 0; }                            // pixels to the right of its sprite's middle

    // --- What happens to it ------------------------------------------------------------------------------------------------------------
    virtual void set_up();  // called when its slot is known
    virtual void spared();
    virtual void farewell();        // for a spared enemy: plays its exit and counts the recruit
    virtual void left() {}          // called when it has left the fight
    virtual void was_shot_at() {}   // called when hearts are shot at it
    virtual void stayed_awake() {}  // called when PACIFY fails
    void be_hurt();
    void dodge();
    void scr_monsterdefeat();  // takes it out of the fight and adds its reward

    // --- Helpers for derived classes ---------------------------------------------------------------------------------------------------
    void reply(const Talk&, const std::vector<std::string>& values = {});  // shows the answer in the panel; the turn goes on when it is read
    void reply(const std::string& text);
    void reply(const Text& alone, std::initializer_list<Text> among_others);  // `among_others`: one of these if several heroes act together
    void plays_act() { actcon = playing; }                                    // the ACT lasts until act_over()
    void act_over() { actcon = done; }
    void plays(Sequence scene);       // plays the ACT as a sequence, and ends it afterwards
    Sequence says(std::string text);  // for a sequence: `co_await says(...)` shows it in the panel until it is read
    static Sequence all_read();
    void leave_after_act();                    // spared by the ACT that it answers: it turns invisible, but exists until this ACT has ended
    void scr_qb(const Attack&, int wait = 0);  // queues an attack: it comes after `wait` turns with attack()'s own choice
    void scr_qb_reset() { lined_up.clear(); }
    void add_mercy(double percent) { scr_mercyadd(myself, percent); }
    double hp_share() const { return global::enemy[myself].hp / std::max(1.0, global::enemy[myself].maxhp); }
    bool barely_stands() const;  // true with its last hit points: it sways, drops what it holds, and its bullets are blue
    bool spareable() const { return global::enemy[myself].mercy >= global::enemy[myself].full_mercy; }
    Sprite current_sprite() const { return spareable() && sparedsprite ? sparedsprite : idlesprite ? idlesprite : sprite; }
    bool tired() const { return global::enemy[myself].tired; }
    static bool claim_panel(double priority);                  // for a remark; false: another enemy's is more important
    std::string remark(const Remarks&, int usual = -1) const;  // `usual`: index of the preferred usual remark; -1: none

    // --- For the ACTs' turn (acts.cpp) ---------------------------------------------------------------------------------------------------
    struct HeroAct {   // a hero's ACT with this enemy
        int act = 0;   // its row + 1; 0: none
        int line = 0;  // its line in the panel if several heroes act together
        enum { waits, due, reading, answered } con = waits;
    };
    std::array<HeroAct, 5> hero_acts;  // by character
    int simultotal = 0;                // number of heroes that act together
    enum ActCon { idle_act = 0, done = 1, playing = 2 };
    int actcon = idle_act;
    void forget_acts() {
        for (HeroAct& it : hero_acts) it.act = 0;
    }

protected:
    Attack chosen;          // for this turn
    bool together = false;  // true: its reply is one of several
    int said = -1;          // index of the line that it said; -1: none
    const MonsterRow& its_row() const;

private:
    void talk();
    Attack choose_attack();
    struct LinedUp {
        Attack attack;
        int wait;
    };
    std::deque<LinedUp> lined_up;
    void claim_box();
    void start_attack();
    void answer();
    bool must_answer(int hero) const;
    void answer_hero(int hero);
    void scr_enemy_hurt();
    void drop_held_thing();
    void turn_bullets_blue() const;
    bool has_dropped = false;
    int hurtshake = 0, dodgetimer = 0;
    int answered_hero = 0;  // character id
    bool leaving = false;
    Sequence scene;
};

// For an ACT's row: `.starts = on_enemy<&obj_lint_enemy::roll>`. If the function returns a Sequence, the ACT lasts until it ends.
template <class Enemy, class Result>
void start(obj_monsterparent& enemy, Result (Enemy::*does)()) {
    Enemy& it = dynamic_cast<Enemy&>(enemy);  // a row belongs to one kind of enemy
    if constexpr (std::is_same_v<Result, Sequence>) it.plays((it.*does)());
    else (it.*does)();
}
template <auto does>
void on_enemy(obj_monsterparent& enemy) {
    start(enemy, does);
}

// Replaces an enemy by an animation of its attack. The enemy is visible again when the animation is destroyed.
struct obj_enemy_animation : Object<obj_enemy_animation> {
    int creator = -1;
    void clean_up() override;
};
Ref<obj_enemy_animation> scr_enemy_animation(const BulletValues& from, const Instance& where, Sprite, double dx = 0, double dy = 0);
