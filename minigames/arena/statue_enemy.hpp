// A statue that Daroz has to break. It throws her back at each hit.
#pragma once

#include "minigames/arena/figures.hpp"

struct obj_zidoduduru_player;

struct obj_zidoduduru_statue_enemy : Object<obj_zidoduduru_statue_enemy, obj_zidoduduru_singlescreen_hittable> {
    double maxhp = 8, hp = 8;  // hits
    FIELDS(maxhp, hp)

    obj_zidoduduru_statue_enemy();
    void step() override;
    void draw() override;

private:
    int damage_cooldown = 0;
    double flash = 0, shake = 0, polarity = 1;
    void be_hit(obj_zidoduduru_player&);
    void come_apart();
};
