// A bomb that rolls through the street. If Daroz sends it back, it explodes at enemies instead.
#pragma once

#include "minigames/street/actor.hpp"

struct obj_zidoduduru_roller : Object<obj_zidoduduru_roller, obj_zidoduduru_object> {
    double px = -6;
    bool reflected = false;

    obj_zidoduduru_roller();
    void step() override;
    void struck(obj_zidoduduru_player_hitbox&);
    static void collisions(Touch<obj_zidoduduru_roller>& when) { when.touches<&obj_zidoduduru_roller::struck>(); }

private:
    int surprised = 0;  // frames until it rolls back
    double turned = 0;  // degrees
};
