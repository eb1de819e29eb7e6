// The host in his encore. The heroes sit in glass balls and can only ACT; he can't be beaten, and nobody can lose to him.
//
//   host.cpp     his battle              words.cpp    what he says to "I love TV", and to no
//   capsule.cpp  a hero in his ball      endings.cpp  what he has forgotten to guard
//   whisper.cpp  what friends would try  way_out.cpp  from the battle to behind the stage
#pragma once

#include "battle/enemy.hpp"
#include "cutscene/host/darud.hpp"

namespace global {
extern int board4ilovetvcount;  // battles that ended with these words since the program began
}

struct obj_darud_board4_enemy : Object<obj_darud_board4_enemy, obj_monsterparent> {
    Ref<obj_actor_darud> darud_actor;  // what one sees of him
    enum { speaks_first, menu_turns, fights };
    int intro = speaks_first;
    int ilovetv = 0, ilovetv_increase = 0;  // how often it was said, and what is still to be counted
    int resistcount = 0;
    int tietimer = 0;          // above 0: he adjusts his tie
    int battleresult = 0;      // 1: the party has broken the show
    bool hidetvcount = false;  // the television is off
    bool was_shot = false;     // with hearts, on the nose
    FIELDS(intro, ilovetv, ilovetv_increase, resistcount, battleresult, was_shot)

    obj_darud_board4_enemy();
    void set_up() override;
    void step() override;
    void draw() override;
    void clean_up() override;
    std::string line() override;
    std::string message() override;
    Attack attack() override;
    void attack_begins(Ref<obj_dbulletcontroller>) override;
    void somebody_speaks() const override;

    // --- What the ACTs start
    Sequence hear_love();
    Sequence hear_resistance();

    // --- What he has forgotten to guard: whose ACT it was plays these (endings.cpp)
    void offer_nose();                              // the party shoots: here is something to hit
    Sequence fire(Ref<obj_monsterparent> partner);  // it has let them do that
    Sequence panic(Ref<obj_monsterparent> remote);  // it is dark, and the balls are empty

private:
    Ref<obj_monsterparent> partner() const;
    void let_friends_whisper() const;
    Sequence introduce();
    Sequence turn_menu(bool leaps);
    Sequence revive();
    draw::Point mouth_beside_partner() const;
    Sequence tells(Text) const;  // where it covers nobody
    Sequence tells(Text, double dx, double dy, int style) const;
    void pose(int preset, Sprite = {}) const;
    void win() const;
    bool somebody_has_fainted() const;
    void count();
    void adjust_tie();
    void make_capsules();
    void change_acts(std::array<Act, act_rows>&) const;

    Sequence scene;  // of his own, beside the turn
    std::array<Ref<>, party_slots> capsules;
    double home_x = 0;
    bool stands_aside = false;
    int rounds = 0;  // of this battle
    double ilovetv_pitch = 1, digit_alpha = 0;
    int digit_flash_timer = 0;
};
