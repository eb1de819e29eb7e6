// Enemies that walk about in the dark world's rooms: they patrol, see the player, give chase, and a touch is a battle.
// Rooms and scenes give them their settings.
#pragma once

#include "overworld/walking/player.hpp"
#include "overworld/walking/sword.hpp"

struct obj_excblcon;

// What every overworld enemy knows of the battle that it starts.
struct obj_overworldenemy_parent : Object<obj_overworldenemy_parent, obj_swordobjparent> {
    int myencounter = 4;
    int touchflag = 0;     // this flag becomes 1 at the touch
    Sprite touchsprite;    // from the touch on
    int eraser = 0;        // who else vanishes when the battle begins: 1 all, 2 those that also have a 2 here
    int whichmonster = 0;  // its place in the battle
    int ignoresolid = 0;   // 1: while it chases, walls don't stop it
    int washit = 0;        // by the sword: then the party begins
    int hitresult = 1, encountered = 0;
    FIELDS(myencounter, touchflag, touchsprite, eraser, whichmonster, ignoresolid, active, hitresult, washit, encountered)

    obj_overworldenemy_parent();
    void create() override;
    virtual void touched();  // the battle begins: touch.cpp
    void struck() override;
};

// Flies through the room; whom it hits is ambushed by the one who fired it.
struct obj_encounter_bullet : Object<obj_encounter_bullet, obj_swordobjparent> {
    Ref<obj_overworldenemy_parent> creator;
    double fakespeed = 0, fakedirection = 0;  // it stands still while the player does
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
    double bobbing = 0;                      // up and down, for some patterns
    double amplitude = 0, increment = 0;     // a swing in pixels, degrees a frame
    double distance = 14, spd = 4;           // an orbit
    std::string path;                        // of the room, for pattern 11
    double pathSpeed = 6, pathPosition = 0;  // pixels a frame; 0 to 1 along it

    // --- Sight ----------------------------------------------------------------------------------------------------------
    int alerttype = 0;  // 0 all around, 1 ahead
    double radius = 200;
    int blind = 0;
    int canAlertThroughWalls = 1;
    double detectpointxoffset = 0, detectpointyoffset = 0;  // of its eyes, from the middle of its feet
    int alertskip = 0;                                      // 1: no balloon, no pause
    int noAlertSound = 0;

    // --- Chase: chase.cpp -----------------------------------------------------------------------------------------
    double chasetype = 0;
    double ct0minspeed = 4, ct0topspeed = 7, ct0acc = 0.5;            // rule 0
    double startchasespeed = 4, topchasespeed = 8, chaseaccel = 0.1;  // rule 5.5
    double minspeed = 4, maxspeed = 7;                                // rule 9
    int slide = 1;                                                    // along walls; 0: it stops at them

    // --- Touch ------------------------------------------------------------------------------------------------------------
    int touchtype = 0, boxtype = 0;  // 1 and 1: a box below its middle, for tall ones
    int customhitbox = 0;            // 1: these four, from its place
    double hitx1 = 0, hity1 = 0, hitx2 = 0, hity2 = 0;
    int encounterflag = 0;  // remembers how its battle ended
    Sprite frozensprite;

    // --- Otherwise ----------------------------------------------------------------------------------------------------------
    int offscreen_frozen = 1;  // stands still while it is far outside the view
    int ignorefreeze = 0;      // moves on while it stands still: for falls
    int autodepth = 1;
    std::string specialspritecase;  // an enemy that has a picture of its own for each side
    int drawoffscreen = 0;
    int test_release_bullet = 0;
    std::string extflag;

    // --- What it does now ---------------------------------------------------------------------------------------------------
    int pacecon = 0;   // 1: the patrol is over
    int pacecon2 = 0;  // a pattern's own step
    int pacetimer = 0;
    double siner = 0, pacesinspeed = 0, t = 0, rotation = 0;
    int alerted = 0;   // 1 has just seen the player, 2 knows
    int alertcon = 0;  // 1 startled, 2 chasing
    int alerttimer = 0;
    double targetx = 0, targety = 0;  // its feet on the player's feet
    int frozen = 0;
    double remspeed = 0;
    int facing = 0;  // 0 left, 1 right
    double walk_index = 0;
    int cancelwalk = 0;  // 1: its picture runs by itself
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

    void head_for_player(double speed);  // towards the target

private:
    bool met_its_end();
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
