// A small house that one can knock down. It rises out of the ground, stands, and falls a moment after the hit.
#pragma once

#include "overworld/answers/interactable.hpp"

struct obj_zidoduduru_house_single : Object<obj_zidoduduru_house_single, obj_interactable> {
    enum Type { still, on_long_way = 2, to_the_right = 3, on_round_way = 4, on_short_way = 5, in_street = 99 };
    int type = still;
    int delay = 0;              // frames until one that goes to the right begins to
    double _path_position = 0;  // where on its way another one begins

    int myhealth = 0;             // 0 as long as it rises
    bool explo = true;            // it can't fall: it rises, has fallen, or goes
    bool dontsayperfect = false;  // it brings nothing: the time is out
    int iframes = 0, hitstop = -1, drawshake = 0;
    double myxcenter = 0, myycenter = 0, myhitscale = 2;  // for what is seen of a blow
    bool is_picked = false;                               // in a street: somebody is on the way to kick it, and sees to its ruin
    FIELDS(type, delay, _path_position, myhealth, explo, dontsayperfect, is_picked)

    obj_zidoduduru_house_single();
    void create() override;
    void step() override;
    void draw() override;
    void destroyed() override;
    void addressed() override;  // in a street: Rova helps
    void alarm1() override { leave_ruin(); }

    bool stands() const { return !explo && myhealth > 0; }
    bool strike();                 // by a giant, a dozer, or somebody who was sent flying. False: it has just been struck, or doesn't stand
    void fall() { myhealth = 0; }  // in its next step
    void close();                  // it sinks, or its ruin does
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
