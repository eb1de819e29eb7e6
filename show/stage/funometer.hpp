// The show's gauge of fun. Scenes make it, slide it into view and set `fun`; what it shows follows.
// Where it is nearly full it shakes about `xstart`, `ystart`: who moves it then moves these, too.
#pragma once

#include "engine/object.hpp"

struct obj_dw_tv_funometer : Object<obj_dw_tv_funometer> {
    double fun = 0;                                 // 0 to 1, what it shall show
    double functionalfun = 0;                       // what it shows
    double funspeed = 0.1;                          // this share of the gap closes each frame
    double empty = 0.35, half = 0.65, full = 0.95;  // marks of its scale
    bool cracked = false;                           // the gauge is broken, nothing moves
    bool hope = false;                              // another look, with flowers
    double hope_anim = 0;
    bool hope_flower_active = false;  // they open
    double hope_flower_anim = 0;
    double timer = 0;             // the picture of the fill
    double hue = 0, rainbow = 0;  // turns
    int shakecon = 0;
    FIELDS(fun, functionalfun, funspeed, cracked, hope, hope_anim, hope_flower_active, hope_flower_anim, timer, hue, rainbow, shakecon)

    void create() override;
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
