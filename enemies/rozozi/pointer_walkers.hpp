// A moon and a cloud that walk round a square, until somebody has them go after a red dot.
#pragma once

#include "battle/bullets/bullets.hpp"
#include "core/sequence.hpp"

struct obj_rozozi_walker : Object<obj_rozozi_walker, obj_regularbullet> {
    obj_rozozi_walker();
    void step() override;
    void chase() { chases = true; }
    void be_startled() { alarm[0] = 50; }  // by a new dot

protected:
    int first_leg = 0;   // its direction; then a quarter to the right, back, and home
    bool begun = false;  // to walk
    int timer = 0;       // frames of this leg or rest

private:
    bool chases = false;
    Sequence walk = walk_round();
    Sequence walk_round();
    void go_after_dot();
};

// With five small ones about it.
struct obj_rozozi_moon_bullet : Object<obj_rozozi_moon_bullet, obj_rozozi_walker> {
    obj_rozozi_moon_bullet();
    void create() override;
    void step() override;
    void destroyed() override;

private:
    std::vector<Ref<>> small_ones;
    double tilt = 0;
};

// It rains a little, towards the dot if there is one.
struct obj_rozozi_cloud_bullet : Object<obj_rozozi_cloud_bullet, obj_rozozi_walker> {
    obj_rozozi_cloud_bullet();
    void step() override;
};
