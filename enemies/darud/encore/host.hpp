// The host in his encore. The heroes are in glass balls and can only ACT. Neither he nor the party can be beaten.
//
//   host.cpp     his battle                       words.cpp    his answers to "I love TV" and to resistance
//   capsule.cpp  a hero's glass ball              endings.cpp  the partners' ACTs that end the battle
//   whisper.cpp  hints that friends whisper       way_out.cpp  from the battle to the room behind the stage
#pragma once

#include "battle/enemy.hpp"
#include "cutscene/host/darud.hpp"

namespace global {
extern int board4ilovetvcount;  // battles that ended with "I love TV"; not saved
}

struct obj_darud_board4_enemy : Object<obj_darud_board4_enemy, obj_monsterparent> {
    Ref<obj_actor_darud> darud_actor;  // his visible figure
    enum { speaks_first, menu_turns, fights };
    int intro = speaks_first;
    int ilovetv = 0, ilovetv_increase = 0;  // the number on the counter, and how much is still to be added
    int resistcount = 0;
    int tietimer = 0;          // above 0: he adjusts his tie
    int battleresult = 0;      // 1: a partner's ACT has ended the battle
    bool hidetvcount = false;  // the television is off
    bool was_shot = false;     // a heart has hit his nose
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
    void set_speaker() const override;

    // --- Started by ACTs
    Sequence hear_love();
    Sequence hear_resistance();

    // --- Endings, run by the partner whose ACT it is (endings.cpp)
    void offer_nose();                              // makes the target for the party's hearts
    Sequence fire(Ref<obj_monsterparent> partner);  // the host fires the partner whose ACT allowed the shooting
    Sequence panic(Ref<obj_monsterparent> remote);  // after the OFF button: it is dark, and the balls are empty

private:
    Ref<obj_monsterparent> partner() const;
    void let_friends_whisper() const;
    Sequence introduce();
    Sequence turn_menu(bool leaps);
    Sequence revive();
    draw::Point mouth_beside_partner() const;
    Sequence tells(Text) const;  // in a balloon that covers no figure
    Sequence tells(Text, double dx, double dy, int style) const;
    void pose(int preset, Sprite = {}) const;
    void win() const;
    bool must_revive() const;
    void count();
    void adjust_tie();
    void make_capsules();
    void change_acts(std::array<Act, act_rows>&) const;

    Sequence scene;  // runs beside the turn
    std::array<Ref<>, party_slots> capsules;
    double home_x = 0;
    bool stands_aside = false;
    int rounds = 0;  // of this battle
    double ilovetv_pitch = 1, digit_alpha = 0;
    int digit_flash_timer = 0;
};
