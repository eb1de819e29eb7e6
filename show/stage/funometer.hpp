// The show's gauge of fun. Scenes create it, slide it into view and set `fun`; the displayed value follows. When it is nearly full, it shakes around
// `xstart` and `ystart`: to move it then, change these, too.
#pragma once

#include "engine/object.hpp"

struct obj_dw_tv_funometer : Object<obj_dw_tv_funometer> {
    double fun = 0;                                 // 0 to 1: the value that the gauge moves to
    double functionalfun = 0;                       // the displayed value
    double funspeed = 0.1;                          // share of the gap per frame
    double empty = 0.35, half = 0.65, full = 0.95;  // marks of its scale
    bool cracked = false;                           // the gauge is broken, nothing moves
    bool hope = false;                              // another look, with flowers
    double hope_anim = 0;
    bool hope_flower_active = false;  // the flowers open
    double hope_flower_anim = 0;
    double timer = 0;             // frame of the fill's sprite
    double hue = 0, rainbow = 0;  // in turns of the colour wheel
    int shakecon = 0;
    FIELDS(fun, functionalfun, funspeed, cracked, hope, hope_anim, hope_flower_active, hope_flower_anim, timer, hue, rainbow, shakecon)

    void create() override;
    void step() override;
    void draw() override;

private:
    double tall() const;
    double intensity() const;
    void follow();
    void turn_hue(double intensity);
    void draw_case() const;
    void draw_gauge(double intensity) const;
    void shake(double intensity);
    void rest();
};

// The first model: red, and simpler.
struct obj_dw_tv_funometer_old : Object<obj_dw_tv_funometer_old> {
    double fun = 0, functionalfun = 0, funspeed = 0.1;
    double empty = 0.35, half = 0.65, full = 0.95;
    bool hope = false;
    int shakecon = 0;
    double siner = 0;
    FIELDS(fun, functionalfun, funspeed, hope, shakecon, siner)

    obj_dw_tv_funometer_old();
    void draw() override;
};
