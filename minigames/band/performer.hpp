// A musician on the stage. Each lane has one.
#pragma once

#include "engine/object.hpp"

struct obj_rhythmgame_lane;

struct obj_rhythmgame_performer : Object<obj_rhythmgame_performer> {
    std::string name = "rova";
    Ref<obj_rhythmgame_lane> rhythmer;     // the lane whose notes the musician plays
    bool loop = false;                     // true: the sprite moves with the beat; false: each note plays it once
    double animspeed = 1;                  // animation cycles per beat, if `loop` is set
    double main_speed = 0;                 // the animation's speed, kept while it rests at its end
    Sprite idle, mid;                      // resting and singing
    double shakeamt = 0, shakereduct = 2;  // pixels to the side, and their decrease per frame
    int on = 1;                            // current side: 1 or -1
    bool silhouette = false;               // the stage is still dark
    Ref<> marker;                          // an amplifier or a microphone beside the musician
    FIELDS(name, loop, animspeed, main_speed, idle, mid, shakeamt, silhouette)

    void strike();  // called for each note; restarts the animation
    void begin_step() override;
    void animation_end() override;
    void draw() override;

private:
    void draw_silhouette() const;
};

// Creates a lane's musician, at twice the sprite's size and just in front of the lane.
Ref<obj_rhythmgame_performer> place_performer(obj_rhythmgame_lane&, double x, double y, std::string_view name, Sprite, double pace);
