// Weather that reacts to other weather. A pattern's `special` is its strength; 0: it doesn't affect other weather.
//
//   sky.cpp    the reactions        sun.cpp    pattern 68: throws sparks     snow.cpp  pattern 70: hangs in the box
//   moons.cpp  pattern 69: moons    rain.cpp   pattern 71: fills the box with water
//   drifting.cpp  patterns 180 to 182: a moon, umbrellas, great flakes
#pragma once

#include "battle/bullets/patterns.hpp"

struct obj_celestial_body_parent : Object<obj_celestial_body_parent, obj_regularbullet> {
    double overpower = 0;
    FIELDS(overpower)
    obj_celestial_body_parent() { grazepoints = 3; }
    virtual void doused(const Instance& /*by*/, double /*strength*/) {}
};

struct obj_bullet_sun : Object<obj_bullet_sun, obj_celestial_body_parent> {
    int timer = 0;
    double interval = -1;  // above 0 it throws sparks
    FIELDS(timer, interval)
    obj_bullet_sun();
    void step() override;

private:
    void throw_sparks();
};

// A small moon that rotates as it flies.
struct obj_bullet_submoon : Object<obj_bullet_submoon, obj_celestial_body_parent> {
    double turnrate = 0, slow_factor = 0, push = 0;
    bool touched_water = false, slowdown = false;
    FIELDS(turnrate, slow_factor, push, touched_water, slowdown)
    obj_bullet_submoon();
    void step() override;
    void doused(const Instance& by, double strength) override;
};

// A spark that follows the soul, less and less.
struct obj_bullet_homing : Object<obj_bullet_homing, obj_regularbullet> {
    double home_level = 2.4, home_decay = 1 / 60.0, home_floor = 0.05, speed_limit = 4, overpower = 0;
    int timer = 0;
    FIELDS(home_level, timer, overpower)
    obj_bullet_homing();
    void step() override;
    void destroyed() override;
};

struct obj_precipitation_bullet_parent : Object<obj_precipitation_bullet_parent, obj_regularbullet> {
    double overpower = 0;
    FIELDS(overpower)
    obj_precipitation_bullet_parent();
    void step() override;
    void meet(obj_celestial_body_parent&);
    static void collisions(Touch<obj_precipitation_bullet_parent>& when) { when.touches<&obj_precipitation_bullet_parent::meet>(); }
};
struct obj_bullet_snow : Object<obj_bullet_snow, obj_precipitation_bullet_parent> {
    obj_bullet_snow();
    void hits() override;
};
struct obj_bullet_rain : Object<obj_bullet_rain, obj_precipitation_bullet_parent> {
    bool spent = false;                                                                                              // it has raised the water
    bool follows = false;                                                                                            // follows a light, even out of the box
    draw::Point beside_light{static_cast<double>(chance::whole(-8, 8)), static_cast<double>(chance::whole(-8, 8))};  // the drop's own place beside the light
    FIELDS(spent)
    obj_bullet_rain();
    void step() override;
    void draw() override;
};

struct obj_rainwater : Object<obj_rainwater, obj_regularbullet> {
    int timer = 0;
    FIELDS(timer)
    obj_rainwater();
    void step() override;
    void draw() override;
};

namespace sky {
void fade_in(Ref<>);            // for a bullet that appears in sight
void puff(const Instance& at);  // harmless smoke
void splash(double x, double y, int drops, double hspeed = 0);
void dry_up(double box_y);  // a strong sun or moon destroys drops and flakes
}  // namespace sky
