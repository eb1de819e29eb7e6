// The golden statue of the host, which Daroz protects. In the host's battle it is replaced by Duzazi on a tower of a chest, a suitcase and a television.
#pragma once

#include "minigames/arena/figures.hpp"

struct obj_zidoduduru_statue : Object<obj_zidoduduru_statue, obj_zidoduduru_singlescreen_hittable> {
    double maxhp = 200, hp = 200;
    int healflash = 0;           // frames in which it is green
    bool tv_is_forever = false;  // debug mode: hits take no hit points
    FIELDS(maxhp, hp, healflash)

    obj_zidoduduru_statue();
    void step() override;
    void draw() override;
    void take_hit(int side, double damage, double knockback) override;

    static constexpr double popular = 0.95;  // share of the hit points from which on it needs no repairs
    bool is_popular() const { return hp / maxhp >= popular; }

protected:
    int damage_cooldown = 0;  // frames for which further hits do half the damage
    virtual void breaks();
    double shake_dx() const { return shake * polarity; }
    void draw_flashes(double dx) const;

private:
    int flash = 0;
    double shake = 0, polarity = 1;
    void come_apart();
};

struct obj_zidoduduru_duzazi_tower : Object<obj_zidoduduru_duzazi_tower, obj_zidoduduru_statue> {
    obj_zidoduduru_duzazi_tower();
    void draw() override;
    void alarm0() override;

protected:
    void breaks() override;
};
