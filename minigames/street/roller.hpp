// A bomb that rolls through the street. If Daroz sends it back, it explodes at enemies instead.
#pragma once

#include "minigames/street/actor.hpp"

struct obj_zidoduduru_roller : Object<obj_zidoduduru_roller, obj_zidoduduru_object> {
    double px = -6;
    bool reflected = false;

    obj_zidoduduru_roller();
    void step() override;
    void end_step() override { depth = on_street(y + radius); }
    void struck(obj_zidoduduru_player_hitbox&);
    static void collisions(Touch<obj_zidoduduru_roller>& when) { when.touches<&obj_zidoduduru_roller::struck>(); }

private:
    static constexpr double radius = 26;  // pixels from its position down to the ground
    int surprised = 0;                    // frames until it rolls back
    double turned = 0;                    // degrees
};
