// Confetti: it shoots up, tumbles down and stays where there is a floor.
//
//     const Ref<obj_confetti_popper> left = scr_confetti(x, y, 15, 80);     then its fields, in the same frame
//     scr_confetti_ext(x, y, 15, 40, {.miny = 200, .topdrop = 2});         at once
//     scr_confetti_preload(x, y, 15, 40);  ...  scr_confetti_fire();        prepared early, fired later
#pragma once

#include "core/layers.hpp"
#include "engine/object.hpp"

// The floor on which confetti lands, a band of the room, and the pieces' depths.
struct ConfettiFloor {
    double miny = 320, maxy = 340;                 // its back and front edges
    int topdrop = 0, bottomdrop = 0;               // at that edge: 0 nothing, -1 a piece falls off, 1 it stays inside, 2 (back edge only) inside a curve
    double maxDepth = layer::marks;                // depth of pieces on the floor
    double start_depth = layer::behind_everybody;  // depth of pieces in the air at y 0; lower ones are in front
    bool fade = false;                             // pieces that fall below the floor get darker
};

struct obj_confetti_overworld : Object<obj_confetti_overworld>, ConfettiFloor {
    double height = 1;                                              // above its place on the floor
    double fallspeed = -chance::between(20, 30), fallFriction = 2;  // at first it rises
    double siner = chance::between(0, 94);                          // the phase of its sway
    int version = 0;                                                // 1: a card
    bool airborne = true;
    int falltime = 0;
    bool preload = false;  // invisible and still until scr_confetti_fire()
    double preload_speed = 0;
    bool destroyOnLand = false;
    int lifetime = 30;  // frames on the floor until it fades out, with destroyOnLand
    FIELDS(height, fallspeed, siner, version, airborne, falltime, preload, destroyOnLand, lifetime, miny, maxy, topdrop, bottomdrop, maxDepth, start_depth,
           fade)

    obj_confetti_overworld();
    bool is_card() const { return version == 1; }
    void become_card(double depth);  // call it in the frame of its creation
    void step() override;
    void draw() override;
    void clean_up() override;
    void cast_shadow();  // on the floor below it

private:
    Ref<> shadow;
    double card_depth = 0;
    bool over_gap = false;
    bool is_lost() const;
    void shine() const;
    void fade_away();
    void fall();
    void keep_to_edges();
    void land();
    void place_shadow();
};

struct obj_confetti_popper : Object<obj_confetti_popper>, ConfettiFloor {
    double aim = 90;  // degrees
    int count = 20;
    double height = 20;  // above the floor
    FIELDS(aim, count, height, miny, maxy, topdrop, bottomdrop, maxDepth, start_depth, fade)

    void step() override;
};

Ref<obj_confetti_popper> scr_confetti(double x, double y, double aim, double count);

inline constexpr ConfettiFloor studio_floor{.miny = 200, .maxy = 340, .maxDepth = layer::video_wall - 10000};  // in front of the video wall
void scr_confetti_ext(double x, double y, double aim, double count, const ConfettiFloor& = studio_floor, double height = 20);
void scr_confetti_preload(double x, double y, double aim, double count, const ConfettiFloor& = studio_floor, double height = 20);
void scr_confetti_fire();

// Blows pieces on the floor up again.
struct obj_confetti_wind : Object<obj_confetti_wind> {
    bool circle = false;  // the area around its position: a circle, or a rectangle
    double radius = 10, size_x = 5, size_y = 5;
    bool radial = false;  // away from its centre; false: along its direction
    double force = 10, upward_force = 10;
    int lifetime = 0;  // frames; 0: no limit
    FIELDS(circle, radius, size_x, size_y, radial, force, upward_force, lifetime)

    void step() override;
};
