// A small house that can be knocked down. It rises out of the ground, stands, and falls a moment after the hit.
#pragma once

#include "overworld/answers/interactable.hpp"

struct obj_zidoduduru_house_single : Object<obj_zidoduduru_house_single, obj_interactable> {
    enum Type { still, on_long_way = 2, to_the_right = 3, on_round_way = 4, on_short_way = 5, in_street = 99 };
    int type = still;
    int delay = 0;              // frames until a house of the type `to_the_right` starts moving
    double _path_position = 0;  // 0 to 1: where a house starts on its path

    int myhealth = 0;             // 0 while it rises
    bool explo = true;            // it can't fall: it rises, has fallen, or closes
    bool dontsayperfect = false;  // its fall gives no points: the time is over
    int iframes = 0, hitstop = -1, drawshake = 0;
    double myxcenter = 0, myycenter = 0, myhitscale = 2;  // place and size of a hit's effect
    bool is_picked = false;                               // in a street: Daroz is on her way to it, and her kick ends with leave_ruin()
    FIELDS(type, delay, _path_position, myhealth, explo, dontsayperfect, is_picked)

    obj_zidoduduru_house_single();
    void create() override;
    void step() override;
    void draw() override;
    void destroyed() override;
    void addressed() override;  // in a street: Rova knocks it down
    void alarm1() override { leave_ruin(); }

    bool stands() const { return !explo && myhealth > 0; }
    bool strike();                 // returns false if it doesn't stand, or has just been struck
    void fall() { myhealth = 0; }  // in its next step
    void close();                  // the house, or its ruin, sinks into the ground
    void leave_ruin();

private:
    bool begun = false;
    Ref<obj_solidblocksized> mysolid;
    void settle();
    void stand_behind_all();
    void move();
    void meet_giants();
    void explode();
};
