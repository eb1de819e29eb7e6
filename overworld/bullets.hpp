// Bullets that fly through a room, and the room's look while they do.
//
//   scenes/first_journey/checker_tiles.cpp    a light on the floor that sends the party back to the start
//   battle/bullets/room_bullets.cpp           the effect of a hit
//   battle/bullets/bullet_areas.cpp           where in a room they can hurt, and the dark around the party
//
// Areas are placed in a room's file; their size is that of their picture, scaled. Rooms without areas set obj_mainchara.battlemode = 1 themselves.
#pragma once

#include "core/autoplay.hpp"
#include "engine/object.hpp"

// Base class of bullets in rooms. If it is used directly, its creator sets picture, speed and damage.
struct obj_overworldbulletparent : Object<obj_overworldbulletparent>, Hurts {
    int active = 1;  // 0: it doesn't hurt
    double damage = 10;
    int target = 3;  // the target of its Hit; 3: the whole party
    int element = 0;
    bool hit = false;  // it has hit the party
    bool destroyoffscreen = true;
    double tolerance = 32;  // pixels that it may be outside the view
    FIELDS(active, damage, target, element, hit, destroyoffscreen, tolerance)

    void end_step() override;
    bool hurts() const override { return active == 1; }
    virtual void hits();  // called when it touches the player's heart
};

void disarm_overworld_bullets();

// Darkens the room while the party is in danger, and hides the party's panel some time afterwards. `autobattle`: the party is in danger as long as
// there are bullets.
struct obj_battlealphaer : Object<obj_battlealphaer> {
    double battlealpha = 0;
    bool autobattle = false;
    int timer = 0;  // frames since the danger
    FIELDS(battlealpha, autobattle, timer)

    obj_battlealphaer();
    void create() override;  // also makes the floor's border glow
    void draw() override;

protected:
    double darkest = 0.5, shade = 1;  // opacity of the dark, and the share of it that darkens the followers
};
