// A small house that one can knock down. It rises out of the ground, stands, and falls a moment after the hit.
#pragma once

#include "overworld/answers/interactable.hpp"

struct obj_zidoduduru_house_single : Object<obj_zidoduduru_house_single, obj_interactable> {
    int myhealth = 0;        // 0 as long as it rises
    bool explo = true;       // it can't fall: it rises, has fallen, or goes
    bool is_picked = false;  // somebody is on the way to kick it, and sees to its ruin
    int drawshake = 0;
    FIELDS(myhealth, explo, is_picked)

    obj_zidoduduru_house_single();
    void create() override;
    void step() override;
    void draw() override;
    void destroyed() override;
    void addressed() override;  // Rova helps
    void alarm1() override { leave_ruin(); }

    bool stands() const { return !explo && myhealth > 0; }
    void fall();  // in its next step
    void leave_ruin();

private:
    Ref<obj_solidblocksized> mysolid;
    void explode();
};
