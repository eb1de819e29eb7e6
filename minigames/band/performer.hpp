// Who stands on the stage and plays: each lane has one.
#pragma once

#include "engine/object.hpp"

struct obj_rhythmgame_lane;

struct obj_rhythmgame_performer : Object<obj_rhythmgame_performer> {
    std::string name = "rova";
    Ref<obj_rhythmgame_lane> rhythmer;     // the lane whose notes he plays
    bool loop = false;                     // moves with the beat; otherwise each note plays his picture once
    double animspeed = 1;                  // turns a beat, when he moves with it
    double main_speed = 0;                 // of his picture, while it holds its end
    Sprite idle, mid;                      // resting and singing
    double shakeamt = 0, shakereduct = 2;  // pixels to the side, and how fast that ends
    int on = 1;                            // the side
    bool silhouette = false;               // the stage is still dark
    Ref<> marker;                          // an instrument that stands beside him
    FIELDS(name, loop, animspeed, main_speed, idle, mid, shakeamt, silhouette)

    void strike();  // a note: his picture from its beginning
    void animation_end() override;
    void draw() override;

private:
    void draw_silhouette() const;
};

// Twice as large as drawn, and a little before the lane whose notes he plays.
Ref<obj_rhythmgame_performer> place_performer(obj_rhythmgame_lane&, double x, double y, std::string_view name, Sprite, double pace);
