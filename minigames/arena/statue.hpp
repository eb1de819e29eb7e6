// What Daroz protects: the golden host. In his battle it is Duzazi, on a tower of drawers.
#pragma once

#include "minigames/arena/figures.hpp"

struct obj_zidoduduru_statue : Object<obj_zidoduduru_statue, obj_zidoduduru_singlescreen_hittable> {
    double maxhp = 200, hp = 200;
    int healflash = 0;  // frames in which it is green
    FIELDS(maxhp, hp, healflash)

    obj_zidoduduru_statue();
    void step() override;
    void draw() override;
    void take_hit(int side, double damage, double knockback) override;

    static constexpr double popular = 0.95;  // of its hit points: then it needs no help
    bool is_popular() const { return hp / maxhp >= popular; }

protected:
    int damage_cooldown = 0;  // frames in which blows do half as much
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
