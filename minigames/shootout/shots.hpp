// What is seen and heard of a shot: smoke at the muzzle, a streak, and what it does where it lands.
#pragma once

#include "engine/engine.hpp"

struct obj_shootout_vfx_mockup_shot : Object<obj_shootout_vfx_mockup_shot> {
    double targetx = 0, targety = 0;
    bool hittarget = false;
    bool enemy = false;  // at the party, whom it always hits
    enum { flies, lands, ends };
    int con = flies;
    FIELDS(targetx, targety, hittarget, enemy, con)

    void draw() override;

private:
    void draw_streak(double share) const;
    void land();
};

// From a muzzle; whoever fires stands at this depth. The shot still has to be told where it goes.
Ref<obj_shootout_vfx_mockup_shot> fire_cork(double x, double y, double depth);
Ref<obj_shootout_vfx_mockup_shot> fire_at_train(double x, double y, double depth);

void fire_at_party(double x, double y, double depth);  // and the party is hit
