// Animations that play once, such as smoke and explosions, and the squash of a figure that lands.
#pragma once

#include "engine/engine.hpp"

struct obj_animation : Object<obj_animation> {
    void animation_end() override { destroy(); }
};
Ref<obj_animation> scr_animation(double x, double y, Sprite, double frame_speed = 1, double frame = 0);
Ref<obj_animation> scr_dark_animation(double x, double y, Sprite, double frame_speed = 1, double frame = 0);  // of double size

// Stays invisible for `endtime` frames after its last picture. Alarm 0 ends it at any time.
struct obj_animation_dx : Object<obj_animation_dx> {
    int endtime = 0;
    FIELDS(endtime)

    void step() override;
    void animation_end() override;
    void alarm0() override { destroy(); }

private:
    bool begun = false, played = false;
    int waited = 0;
};

// Plays instead of `source`, which is hidden meanwhile.
struct obj_animoverride : Object<obj_animoverride, obj_animation_dx> {
    Ref<> source;
    FIELDS(source)

    void step() override;
    void destroyed() override;

private:
    bool hides_source = false;
};

// Blinks for 7 frames and disappears, e.g. when something dies.
struct obj_flickerdie : Object<obj_flickerdie> {
    void create() override { alarm[0] = 7; }
    void step() override { visible = !visible; }
    void alarm0() override { destroy(); }
};

// Slows down while it flies.
struct obj_vfx_twinkle : Object<obj_vfx_twinkle> {
    obj_vfx_twinkle();
    void step() override { speed *= 0.9; }
    void animation_end() override { destroy(); }
};

// Plays its animation `loopsPerBeat` times per beat of a song, whose tempo has to be constant.
struct obj_sprite_musicsync : Object<obj_sprite_musicsync> {
    double bpm = 120, loopsPerBeat = 1;
    FIELDS(bpm, loopsPerBeat)

    void step() override;
};
Ref<obj_sprite_musicsync> scr_syncsprite(Sprite, double x, double y, double bpm, double loops_a_beat, double depth);

// --- Figures ---------------------------------------------------------------------------------------------------------------

// Squashes a landing figure for a moment. A strength of 1 suits a small jump.
void scr_bounce_land(Ref<> figure, double strength);

// Zooms into the camera once `zoomcon` is 1.
struct obj_sprite_zoom_example : Object<obj_sprite_zoom_example> {
    int zoomcon = 0;
    FIELDS(zoomcon)

    obj_sprite_zoom_example();
    void step() override;

private:
    void debug_keys();  // debug/rooms/effects.cpp
};
