// A pool of light that lies on the floor and sleeps. When an audience cheers it wakes and runs for Rova's feet. A room that has some
// watches over them with `obj_lamp_watch`, which plays the catch.
#pragma once

#include "core/sequence.hpp"
#include "engine/object.hpp"

struct obj_dw_teevie_stealth_chaselamp : Object<obj_dw_teevie_stealth_chaselamp> {
    enum { rests, chases, has_caught };
    int con = rests;
    bool caught = false;         // it lies on Rova
    bool manualtrigger = false;  // woken by the room, for good
    bool deaf = false;           // only the room wakes it
    bool startled = false;       // it is about to be woken, and blinks
    FIELDS(con, caught, manualtrigger, deaf)

    obj_dw_teevie_stealth_chaselamp();
    void step() override;
    void draw() override;
    void go_home();  // ... and sleep for a while, whoever cheers

private:
    bool is_called() const;
    void rest();
    void chase();
    void look_for_feet();
    bool is_close_to_feet() const;
    double sees_for = 0, pace = 0;  // frames; pixels a frame
    int timer = 0, siner = 0;
    int asleep_for = 0;
    int looks_about_for = 0;  // frames: woken by somebody who is gone already, it stays where it is
};

// While somebody is seen the followers keep out of the light. Whom a lamp has caught fights a guard. That lamp stays where it is then, and
// the room is no longer on air.
struct obj_lamp_watch : Object<obj_lamp_watch> {
    bool exposed = false;  // told by the room, or found out by its cameras
    int catches = 0;       // in this visit
    FIELDS(exposed, catches)

    obj_lamp_watch() { visible = false; }
    void step() override;
    bool is_free() const { return act.over(); }

private:
    Sequence be_caught(Ref<obj_dw_teevie_stealth_chaselamp> by);
    void shade_followers();
    Sequence act;
    double shade = 0;
};
