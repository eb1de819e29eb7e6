// The host's figure in battle. His enemy makes it in place of the stage's obj_actor_darud, whose poses it inherits.
//
//   battle_figure.cpp  the dance of its eight parts      light_game.cpp  his part in the last stand (games/finale.cpp)
#pragma once

#include "cutscene/host/darud.hpp"
#include "enemies/vezuroror/hearts.hpp"

// States of the host's last stand (light_game.cpp).
namespace light {
enum State { intro = 0, move = 1, wait = 2, leap = 3, ending = 5 };
}

struct obj_darud_fighter : Object<obj_darud_fighter, obj_actor_darud> {
    int pinkflash = 0;
    bool is_chosen = false;                                 // highlighted in a menu
    bool is_posing = false;                                 // true: a single sprite in place of the dance
    double animsiner = 0, armshake = 1, armshakesiner = 0;  // frames of the dance; the arms' tremble: 1 or -1, and its frames

    int lightemupcon = light::intro, lightemuptimer = -70;
    double lightemuptargetx = 0, lightemuptargety = 0;
    int bullet_timer = 100, bullet_count = 0;  // frames since the last throw; throws since the last big ball, without those of thick lights
    int _rate = 0;                             // frames between two leaps
    int geteasiertimer = 0;
    int lightemup_endingcon = 0;  // 1: the last hit has been made
    int shaketimer = 0, changechanneltimer = 0;
    double changechanneltimermax = 90, pitchchange = 0;
    FIELDS(pinkflash, lightemupcon, lightemuptimer, bullet_timer, bullet_count, _rate, geteasiertimer, changechanneltimermax)

    void step() override;
    void take(Sprite pose);  // shows a single sprite until dance_again()
    void dance_again();

protected:
    bool draw_in_battle() override;
    void dance();

private:
    bool is_in_battle() const;
    Colour battle_colour() const;
    void play_light_game();
    int ease_off(int from, double frames) const;
    int leap_time() const;
    int move_time() const;
    double leaping_feet() const;
    void draw_attack();
    void move_about();
    void wait_and_see();
    void leap();
    void clap();
    void throw_lights();
    void change_channel();
    void end_light_game();

    Ref<> white;  // the white flash of the last hit
};

// The target for the party's hearts, and the host's hit points in the last stand.
struct obj_darud_target : Object<obj_darud_target, obj_shadowman_sharpshoot_target> {
    double darudhp = 120, darudhpmax = 121;
    FIELDS(darudhp, darudhpmax)

    obj_darud_target();
    void be_hit() override;
    void draw() override {}
    double hp_share() const { return darudhp / darudhpmax; }
};
