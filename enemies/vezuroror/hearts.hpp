// The party shoots: a sight that the player moves, the hearts that fly to it, and the base class of their targets.
#pragma once

#include "core/autoplay.hpp"
#include "engine/object.hpp"

struct obj_shadowman_sharpshoot_target : Object<obj_shadowman_sharpshoot_target> {
    bool hittable = true;
    bool gone = false;  // true: it has flown out of the view
    FIELDS(hittable, gone)

    virtual void be_hit() {}
    virtual draw::Point bullseye() const { return {x, y}; }
};

// A heart that flies straight to the place where the sight was.
struct obj_shadowman_sharpshoot_heart : Object<obj_shadowman_sharpshoot_heart> {
    bool spent = false;
    obj_shadowman_sharpshoot_heart();
    void create() override;
    void step() override;
    void end_step() override;
    void draw() override;
    void hits(obj_shadowman_sharpshoot_target&);
    static void collisions(Touch<obj_shadowman_sharpshoot_heart>& when) { when.touches<&obj_shadowman_sharpshoot_heart::hits>(); }

private:
    double fades_below = 0;
    double last_x = 0, last_y = 0, older_x = 0, older_y = 0;
    void hit_passed_targets();
};

struct obj_shadowman_sharpshoot_cursor : Object<obj_shadowman_sharpshoot_cursor>, KeyHints {
    static constexpr int endless = -1;
    int ammo = 30;
    bool ready = false, stopshooting = false;
    bool may_shoot = true;
    double leftmost = 320, topmost = 0;             // relative to the view
    int entry_frames = 12;                          // frames
    double entry_distance = 280, entry_vspeed = 0;  // while it comes in: pixels to the right; pixels per frame downwards
    FIELDS(ammo, ready, stopshooting)

    obj_shadowman_sharpshoot_cursor();
    void step() override;
    void draw() override;
    std::string hold() const override;

private:
    int timer = 0, shoottimer = 0;
    double siner = 66;
    void come_in();
    void volley();
};
