// Zidadu Vuvozoz: a coffee pot with a whip who wants order.
//
//   vuvozoz.cpp   her data, her turn, her look     quiz.cpp        letters that tell where the box is safe
//   whip.cpp      her attack with the whip         challenge.cpp   three rounds of the quiz, three strikes
#pragma once

#include "battle/bullets/patterns.hpp"
#include "battle/enemy.hpp"

struct obj_vozova_reroriz_enemy : Object<obj_vozova_reroriz_enemy, obj_monsterparent> {
    int quizDifficulty = 0;       // of her next quiz, up to 3
    bool overrideAttack = false;  // her next attack is the quiz, because the party has asked for order
    int hits_in_question = 0;     // in the last question
    enum Mood { strict, pleased, shocked };
    Mood mood = strict;
    FIELDS(quizDifficulty, overrideAttack)

    obj_vozova_reroriz_enemy();
    void set_up() override;
    void step() override;
    void draw_body() override;
    std::string line() override;
    Attack attack() override;
    void attack_begins(Ref<obj_dbulletcontroller>) override;
    void act(int hero, int row) override;
    void spared() override;

    void question_over(int hits);

private:
    int timesOrdered = 0, timesCharged = 0;  // how often she has said a line
    bool tailcheck = false, knifecheck = false, scolded = false;
    double sway = 0;
    bool is_angry() const;  // one of her cats is hurt
    void show_order();
    void show_all_order();
    void hear_daroz();
    void hear_duzazi();
    void debug_keys();
};

// --- Her figure, drawn in six parts -----------------------------------------------------------------------------------------------------
struct ManagerPose {
    double x = 0, y = 0, sway = 0;
    bool happy = false;
    int arm = 0;  // the arm with the whip. 0: at rest, 1: wound up, 2: stretched out to the left
    double arm_angle = 0;
};
inline constexpr double vuvozoz_dx = 22, vuvozoz_dy = 6;  // pixels from the sprites' upper left corner to her position
void draw_vuvozoz(const ManagerPose&, const draw::Look&);
draw::Point whip_shoulder(const ManagerPose&);

// --- Her whip, controlled by the attacks ---------------------------------------------------------------------------------------------------
struct obj_tm_whip;

struct obj_tm_whip_animation : Object<obj_tm_whip_animation, obj_bulletparent> {
    enum State { away = -1, waits, winds_up, out, pulls_back, settles };
    State state = waits;  // away: the enemy itself is visible
    double targetx = 0, targety = 0;
    bool quizmode = false;  // true: the whip does no damage
    bool zapping = false;
    int difficulty = 0;
    FIELDS(state, targetx, targety, quizmode, zapping)

    obj_tm_whip_animation();
    void create() override;
    void step() override;
    void draw() override;
    void clean_up() override;
    void aim(double x, double y) { targetx = x, targety = y; }
    void begin();  // comes out, and waits
    void wind_up() { state = winds_up; }
    void lash() { state = out, zapping = true, zaptimer = 0; }
    void pull_back();

private:
    Ref<obj_tm_whip> whipball;
    int attacktimer = 0, zaptimer = 0;
    double sway = 0;
    double attackoffset = 0;  // degrees; the rotation of the next burst
    void show_vuvozoz(bool);
    void burst();
    ManagerPose pose() const;
    friend struct obj_tm_whip;
};

// --- Her quiz ------------------------------------------------------------------------------------------------------------------------------
struct obj_tm_quizzler;

namespace quiz {
void lay_out(obj_dbulletcontroller&);                                           // rotates the box by 45 degrees, and adds the four letters
Ref<obj_tm_quizzler> ask(obj_dbulletcontroller&, int level, int& last_letter);  // never the same letter twice in a row
Sequence challenge(obj_dbulletcontroller&);
}  // namespace quiz

struct obj_tm_quizzler : Object<obj_tm_quizzler, obj_bulletparent>, Hurts {
    std::vector<int> letters;
    int difficulty = 0, hits = 0;
    FIELDS(difficulty, hits)

    void begin_step() override { asking.step(); }
    void draw() override {}
    void destroyed() override;
    void ask();

    bool hurts() const override { return true; }
    bool goes_straight_on() const override { return false; }
    std::vector<Box> will_hurt(int frames) const override;

private:
    Sequence asking;
    int next = -1;  // the letter whose quarter is safe in the next strike; -1: none
    Ref<obj_tm_whip_animation> animator;
    Sequence asks();
    void say(int which);
    void strike(int letter, int strike_time);
};
