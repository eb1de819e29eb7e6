// The machine with the balls. Who has taken the POINTs says how many there were and lets it turn:
//
//     machine->betPoints = 100, machine->dispense = true;
//
// It shakes, hands out a ball, opens it, and tells what was in it. Its room asks for the next bet then (ball_room.cpp).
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
    static double gold_chance(int bet);  // percent, as it stands after all that was missed and won

private:
    Sequence story = {};
    std::vector<int> taken;  // of each prize, in this visit
    Ref<struct obj_prize_ball> ball;
    const Prize* prize = nullptr;
    std::string received;
    bool noroom = false;
    double light = 1;  // it steps back while there is a ball to look at

    Sequence turn();
    const Prize& pick(bool gold);
    void give();
    Ref<struct obj_dialoguer> comfort_him() const;
};
