// A pool of light that sleeps on the floor. When an audience cheers, it wakes up and runs to Rova's feet. A room with such lamps also needs an
// `obj_lamp_watch`, which plays the scene after a catch.
#pragma once

#include "core/sequence.hpp"
#include "engine/object.hpp"

struct obj_dw_teevie_stealth_chaselamp : Object<obj_dw_teevie_stealth_chaselamp> {
    enum { rests, chases, has_caught };
    int con = rests;
    bool caught = false;            // it is on Rova
    bool manualtrigger = false;     // the room wakes it, if it `ignores_audience`
    bool ignores_audience = false;  // only the room wakes it
    bool startled = false;          // it is about to be woken, and its light pulses
    FIELDS(con, caught, manualtrigger, ignores_audience)

    obj_dw_teevie_stealth_chaselamp();
    void step() override;
    void draw() override;
    void go_home();  // returns to its place, and sleeps for some time, whatever the audience does

private:
    bool is_called() const;
    void rest();
    void chase();
    void look_for_feet();
    bool is_close_to_feet() const;
    double sees_for = 0, pace = 0;  // frames; pixels per frame
    int timer = 0, siner = 0;
    int asleep_for = 0;
    int looks_about_for = 0;  // frames without cheering until it returns to its place
};

// Watches a room's lamps. While an audience sees Rova, the followers are shaded. After a catch, the party fights a guard. The lamp stays
// where it is, and the room is no longer on air.
struct obj_lamp_watch : Object<obj_lamp_watch> {
    bool exposed = false;  // set by the room: an audience sees Rova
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
