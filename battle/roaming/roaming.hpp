// Enemies in the dark world's rooms. They patrol, see the player and chase; a touch begins a battle. Rooms and scenes set their fields.
#pragma once

#include "overworld/walking/player.hpp"
#include "overworld/walking/sword.hpp"

struct obj_excblcon;

// Base class of enemies in rooms, with the settings of the battle that a touch begins.
struct obj_overworldenemy_parent : Object<obj_overworldenemy_parent, obj_swordobjparent> {
    int myencounter = 4;
    int touchflag = 0;     // number of a flag that the touch sets to 1
    Sprite touchsprite;    // its picture from the touch until the battle begins
    int eraser = 0;        // other enemies that vanish with the battle: 1 all, 2 those that also have a 2 here
    int whichmonster = 0;  // its slot in the battle
    int ignoresolid = 0;   // 1: while it chases, walls don't stop it
    int washit = 0;        // 1: hit by the sword, so the party begins with a quarter of the maximum TP
    int hitresult = 1, encountered = 0;
    FIELDS(myencounter, touchflag, touchsprite, eraser, whichmonster, ignoresolid, active, hitresult, washit, encountered)

    obj_overworldenemy_parent();
    void create() override;
    virtual void touched();  // begins the battle: touch.cpp
    void struck() override;
};

// A bullet that flies through the room. If it hits the player, the enemy that fired it begins a battle with an ambush.
struct obj_encounter_bullet : Object<obj_encounter_bullet, obj_swordobjparent> {
    Ref<obj_overworldenemy_parent> creator;
    double fakespeed = 0, fakedirection = 0;  // its motion, which pauses while the player can't move
    FIELDS(fakespeed, fakedirection, active)

    obj_encounter_bullet();
    void step() override;
    void struck() override;
    void hit(obj_mainchara&);
    static void collisions(Touch<obj_encounter_bullet>& when) { when.touches<&obj_encounter_bullet::hit>(); }
};

struct obj_chaseenemy : Object<obj_chaseenemy, obj_overworldenemy_parent> {
    // --- Patrol: what the numbers mean is in patrol.cpp -------------------------------------------------------
    double pacetype = 1, pacespeed = 1, moveradius = 160;
    double bobbing = 0;                      // up-and-down motion of some patterns
    double amplitude = 0, increment = 0;     // of a swing: pixels, degrees per frame
    double distance = 14, spd = 4;           // of an orbit: pixels, degrees per frame
    std::string path;                        // name of a path in the room, for pattern 11
    double pathSpeed = 6, pathPosition = 0;  // pixels per frame; 0 to 1 along the path

    // --- Sight ----------------------------------------------------------------------------------------------------------
    int alerttype = 0;  // 0 all around, 1 ahead
    double radius = 200;
    int blind = 0;
    int canAlertThroughWalls = 1;
    double detectpointxoffset = 0, detectpointyoffset = 0;  // position of its eyes, relative to the centre of its feet
    int alertskip = 0;                                      // 1: no balloon, no pause
    int noAlertSound = 0;

    // --- Chase: chase.cpp -----------------------------------------------------------------------------------------
    double chasetype = 0;
    double ct0minspeed = 4, ct0topspeed = 7, ct0acc = 0.5;            // rule 0
    double startchasespeed = 4, topchasespeed = 8, chaseaccel = 0.1;  // rule 5.5
    double minspeed = 4, maxspeed = 7;                                // rule 9
    int slide = 1;                                                    // along walls; 0: it stops at them

    // --- Touch ------------------------------------------------------------------------------------------------------------
    int touchtype = 0, boxtype = 0;  // both 1: its hitbox is a fixed box below its centre, for tall enemies
    int customhitbox = 0;            // 1: its hitbox is the four values below, relative to its place
    double hitx1 = 0, hity1 = 0, hitx2 = 0, hity2 = 0;
    int encounterflag = 0;  // number of the flag that stores how its battle ended
    Sprite frozensprite;

    // --- Other settings -----------------------------------------------------------------------------------------------------
    int offscreen_frozen = 1;  // 1: stands still while it is far outside the view
    int ignorefreeze = 0;      // 1: keeps moving while it is frozen, for falls
    int autodepth = 1;
    std::string specialspritecase;  // name of a RoamingShape that has a picture for each side
    int drawoffscreen = 0;
    int test_release_bullet = 0;
    std::string extflag;

    // --- Its current state --------------------------------------------------------------------------------------------------
    int pacecon = 0;   // 1: the patrol is over
    int pacecon2 = 0;  // state of the current pattern
    int pacetimer = 0;
    double siner = 0, pacesinspeed = 0, t = 0, rotation = 0;
    int alerted = 0;   // 1 has just seen the player, 2 knows
    int alertcon = 0;  // 1 startled, 2 chasing
    int alerttimer = 0;
    double targetx = 0, targety = 0;  // its place when its feet are on the player's feet
    int frozen = 0;
    double remspeed = 0;
    int facing = 0;  // 0 left, 1 right
    double walk_index = 0;
    int cancelwalk = 0;  // 1: its speed doesn't animate its picture
    FIELDS(pacetype, pacespeed, moveradius, bobbing, amplitude, increment, distance, spd, path, pathSpeed, pathPosition, alerttype, radius, blind,
           canAlertThroughWalls, detectpointxoffset, detectpointyoffset, alertskip, noAlertSound, chasetype, ct0minspeed, ct0topspeed, ct0acc, startchasespeed,
           topchasespeed, chaseaccel, minspeed, maxspeed, slide, touchtype, boxtype, customhitbox, hitx1, hity1, hitx2, hity2, encounterflag, frozensprite,
           offscreen_frozen, ignorefreeze, autodepth, specialspritecase, drawoffscreen, test_release_bullet, extflag, pacecon, pacetimer, alerted, alertcon,
           frozen, facing)

    void create() override;
    void step() override;
    void alarm4() override { alertcon += 1; }
    void end_step() override;
    void draw() override;
    void touched() override;

    void head_for_player(double speed);  // towards (targetx, targety)

private:
    bool was_defeated();
    void patrol();
    void follow_path();
    void look_out();
    void be_startled();
    void chase();
    void turn_around();
    void stay_out_of_walls();
    bool touches_player() const;

    bool init = false, hadfrozen = false;
    int facetimer = 0, bullettimer = 0;
    double drawsiner = 0;
};
