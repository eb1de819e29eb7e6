// The machine with the balls. To start it, take the player's POINTs and set the bet:
//
//     machine->betPoints = 100, machine->dispense = true;
//
// It shakes, hands out a ball, opens it and shows the prize. Then its room asks for the next bet (ball_room.cpp).
#pragma once

#include "core/sequence.hpp"
#include "engine/object.hpp"
#include "scenes/ranking/prizes.hpp"

struct obj_ch3_gachapon : Object<obj_ch3_gachapon> {
    enum { idle, shaking, ball_shown, ball_open, told };
    int con = idle;
    int betPoints = 0;
    bool dispense = false;
    FIELDS(con, betPoints, dispense)

    obj_ch3_gachapon();
    void create() override;
    void step() override;
    static int gold_left();
    static double gold_chance(int bet);  // in percent; above 100 POINTs, missed bets raise it

private:
    Sequence story = {};
    std::vector<int> taken;  // by prize: 1 if it was won in this visit
    Ref<struct obj_prize_ball> ball;
    const Prize* prize = nullptr;
    std::string received;
    bool noroom = false;
    double light = 1;  // brightness; the machine is darker while a ball is shown

    Sequence turn();
    const Prize& pick(bool gold);
    void give();
    Ref<struct obj_dialoguer> tell_of_consolation() const;
};
