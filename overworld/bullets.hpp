// Bullets that fly through a room while the player walks there, and what the room looks like meanwhile.
//
//   checker_tiles.cpp          a floor that flashes; whoever steps on the light begins anew
//   battle/bullets/room_bullets.cpp    what a hit costs
//   battle/bullets/bullet_areas.cpp    where in a room they can hurt, and the dark around the party
//
// An area is placed in a room's file: its picture's size, scaled, is its size. Others say obj_mainchara.battlemode = 1 themselves.
#pragma once

#include "core/autoplay.hpp"
#include "engine/object.hpp"

// Made bare, its maker gives it a picture, a speed and what it costs.
struct obj_overworldbulletparent : Object<obj_overworldbulletparent>, Hurts {
    int active = 1;  // 0: it no longer hurts
    double damage = 10;
    int target = 3;  // as in a Hit: the whole party
    int element = 0;
    bool hit = false;  // it has hurt somebody
    bool destroyoffscreen = true;
    double tolerance = 32;  // pixels beyond the view
    FIELDS(active, damage, target, element, hit, destroyoffscreen, tolerance)

    void end_step() override;
    bool hurts() const override { return active == 1; }
    virtual void hits();  // the party's heart
};

void disarm_overworld_bullets();

// Darkens the room while the party is in danger. Who sets `autobattle` puts it in danger for as long as there are bullets.
struct obj_battlealphaer : Object<obj_battlealphaer> {
    double battlealpha = 0;
    bool autobattle = false;
    FIELDS(battlealpha, autobattle)

    obj_battlealphaer();
    void create() override;  // and the floor's border glows
    void draw() override;

protected:
    double darkest = 0.5, shade = 1;  // how dark it gets, and how much of it the followers take
};
