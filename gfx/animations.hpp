// Pictures that play once and are gone: puffs of smoke, explosions, something that blinks away. And figures that land.
#pragma once

#include "engine/engine.hpp"

struct obj_animation : Object<obj_animation> {
    void animation_end() override { destroy(); }
};
Ref<obj_animation> scr_animation(double x, double y, Sprite, double frame_speed = 1, double frame = 0);
Ref<obj_animation> scr_dark_animation(double x, double y, Sprite, double frame_speed = 1, double frame = 0);  // of double size

// Stays on, unseen, for `endtime` frames after its last picture. Alarm 0 ends it at any time.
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

// Plays in the place of `source`, which is back when it is over.
struct obj_animoverride : Object<obj_animoverride, obj_animation_dx> {
    Ref<> source;
    FIELDS(source)

    void step() override;
    void destroyed() override;

private:
    bool hides_source = false;
};

// Blinks for 7 frames: what is left of something that died.
struct obj_flickerdie : Object<obj_flickerdie> {
    void create() override { alarm[0] = 7; }
    void step() override { visible = !visible; }
    void alarm0() override { destroy(); }
};

// Flies off, slower and slower.
struct obj_vfx_twinkle : Object<obj_vfx_twinkle> {
    obj_vfx_twinkle();
    void step() override { speed *= 0.9; }
    void animation_end() override { destroy(); }
};

// So many times a beat through all its pictures, as long as nobody changes the tempo.
struct obj_sprite_musicsync : Object<obj_sprite_musicsync> {
    double bpm = 120, loopsPerBeat = 1;
    FIELDS(bpm, loopsPerBeat)

    void step() override;
};
Ref<obj_sprite_musicsync> scr_syncsprite(Sprite, double x, double y, double bpm, double loops_a_beat, double depth);

// --- Figures ---------------------------------------------------------------------------------------------------------------

// Whoever lands is flat and wide for a moment; 1 is a small jump.
void scr_bounce_land(Ref<> lands, double strength);

// Rushes into the camera once `zoomcon` is 1.
struct obj_sprite_zoom_example : Object<obj_sprite_zoom_example> {
    int zoomcon = 0;
    FIELDS(zoomcon)

    obj_sprite_zoom_example();
    void step() override;
};
