// The effects of a shot: smoke at the muzzle, a streak, and an impact.
#pragma once

#include "engine/engine.hpp"

struct obj_shootout_vfx_mockup_shot : Object<obj_shootout_vfx_mockup_shot> {
    double targetx = 0, targety = 0;
    bool hittarget = false;
    bool enemy = false;  // fired at the party; always a hit
    enum { flies, lands, ends };
    int con = flies;
    FIELDS(targetx, targety, hittarget, enemy, con)

    void draw() override;

private:
    void draw_streak(double share) const;
    void land();
};

// Create a shot at a muzzle. `depth` is the shooter's. The caller sets the shot's target.
Ref<obj_shootout_vfx_mockup_shot> fire_cork(double x, double y, double depth);
Ref<obj_shootout_vfx_mockup_shot> fire_at_train(double x, double y, double depth);

void fire_at_party(double x, double y, double depth);  // hits the party
