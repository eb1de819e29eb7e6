// A thrown rose. It flies in an arc to `endx`, `endy`, and fades out after a moment on the floor. Set its fields in the frame in which it is created.
#pragma once

#include "engine/object.hpp"

struct obj_thrown_rose : Object<obj_thrown_rose> {
    double startx = 0, starty = 0, endx = 0, endy = 0;
    double jumptime = 20 + chance::whole(0, 10);  // frames
    double jumpspeed = 0, jumpy = 0;              // upwards: pixels per frame, pixels
    int timer = 0;
    FIELDS(startx, starty, endx, endy, jumptime, jumpspeed, jumpy, timer)

    obj_thrown_rose();
    void create() override;
    void step() override;
    void draw() override;

protected:
    virtual double launch() { return 0; }  // returns the decrease of `jumpspeed` per frame; may set `jumpspeed` itself

private:
    enum { new_one, flying, lying } state = new_one;
    double fall = 0;
};

// A rose for the host.
struct obj_darudrose : Object<obj_darudrose, obj_thrown_rose> {
    bool fadein = false;
    FIELDS(fadein)

    obj_darudrose();
    void draw() override;

protected:
    double launch() override;
};

// A rose from the audience. Its arc has a given height instead of a given speed.
struct obj_darudrose_alt : Object<obj_darudrose_alt, obj_thrown_rose> {
    double jumpheight = 50 + chance::whole(0, 100);
    FIELDS(jumpheight)

protected:
    double launch() override;
};
