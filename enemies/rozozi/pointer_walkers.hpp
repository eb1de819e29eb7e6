// A moon and a cloud that walk along two sides of a square and back, until they are told to follow the red dot.
#pragma once

#include "battle/bullets/bullets.hpp"
#include "core/sequence.hpp"

struct obj_rozozi_walker : Object<obj_rozozi_walker, obj_regularbullet> {
    obj_rozozi_walker();
    void create() override;
    void step() override;
    void chase() { chases = true; }
    void be_startled() { alarm[0] = 50; }  // waits when a new dot appears

protected:
    int first_leg = 0;   // degrees; the next legs go to the right of it, to the left, and back
    bool begun = false;  // true: has begun to walk
    int timer = 0;       // frames since it was made

private:
    bool chases = false;
    Sequence walk = walk_round();
    Sequence walk_round();
    void go_after_dot();
};

// The moon, with five small moons around it.
struct obj_rozozi_moon_bullet : Object<obj_rozozi_moon_bullet, obj_rozozi_walker> {
    obj_rozozi_moon_bullet();
    void create() override;
    void step() override;
    void destroyed() override;

private:
    std::vector<Ref<>> small_ones;
    double tilt = 0;
};

// The cloud. It rains a little, towards the dot if there is one.
struct obj_rozozi_cloud_bullet : Object<obj_rozozi_cloud_bullet, obj_rozozi_walker> {
    obj_rozozi_cloud_bullet();
    void step() override;
};
