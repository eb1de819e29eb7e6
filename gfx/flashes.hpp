// Colours laid over a figure or over the whole view for a moment.
#pragma once

#include "core/timed.hpp"

// --- A figure ----------------------------------------------------------------------------------------------------------------

// Covers its target with one colour: fades in, stays, fades out, and is destroyed.
struct obj_sprite_flasher : Object<obj_sprite_flasher> {
    Ref<> target;
    int fade_in = 0, lifetime = 1, fade_out = 0;  // frames
    Colour color = colour::white;
    FIELDS(target, fade_in, lifetime, fade_out, color)

    obj_sprite_flasher() { alpha = 0; }
    void end_step() override;
    void draw() override;

private:
    enum { fading_in, holding, fading_out, ending } phase = fading_in;
    int timer = 0;
};

// Like obj_sprite_flasher, but started and stopped by a scene.
struct obj_whiteout : Object<obj_whiteout> {
    Ref<> target;
    bool follow = false;  // also moves to the target's position
    Colour current_color = colour::white;
    double current_alpha = 0;
    FIELDS(target, follow, current_color, current_alpha)

    void start_whiteout(int frames, Ref<> target, bool follow = false, Colour = colour::white);
    void stop_whiteout(int frames);  // then destroys it
    void end_step() override;
    void draw() override;
};

// Tweens the target's tint from one colour to the other.
Ref<obj_lerpvar> scr_lerp_imageblend(Ref<> target, Colour from, Colour to, int frames, double curve = ease::linear, ease::Way way = ease::out);

// --- The view ------------------------------------------------------------------------------------------------------------------

// Covers the view with its own colour and alpha.
struct obj_screen_color : Object<obj_screen_color> {
    draw::Blend blend_mode = draw::blend::normal;

    obj_screen_color();
    void draw() override;
};
