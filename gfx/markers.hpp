// Pictures without a will of their own: props, stand-ins, splashes. Scenes make them, move them by tweens, destroy them.
#pragma once

#include "engine/engine.hpp"

struct obj_marker : Object<obj_marker> {};

// Still pictures. The dark ones have the dark world's double size.
Ref<obj_marker> scr_marker(double x, double y, Sprite);
Ref<obj_marker> scr_dark_marker(double x, double y, Sprite);
Ref<obj_marker> scr_dark_marker_depth(double x, double y, double depth, Sprite);

// Moving ones; who stands lower on the screen is in front.
Ref<obj_marker> scr_marker_animated(double x, double y, Sprite, double frame_speed = 0.2);
Ref<obj_marker> scr_dark_marker_animated(double x, double y, Sprite, double frame_speed = 0.2);

// Everything at once. Without a depth it gets the caller's; `lifetime` is in frames.
Ref<obj_marker> scr_marker_ext(Ref<> caller, double x, double y, Sprite, double xscale = 1, double yscale = 1, double frame_speed = 0, double frame = 0,
                               Colour = colour::white, std::optional<double> depth = {}, bool depth_by_y = false, int lifetime = -1, double alpha = 1);

// --- Gone after one run of their pictures ------------------------------------------------------------------------

struct obj_marker_animateOnce : Object<obj_marker_animateOnce> {
    void animation_end() override { destroy(); }
};
Ref<obj_marker_animateOnce> scr_marker_playonce(double x, double y, Sprite);
Ref<obj_marker_animateOnce> scr_dark_marker_playonce(double x, double y, Sprite);

// --- Put down under a blend mode -----------------------------------------------------------------------------------

struct obj_marker_blendmode : Object<obj_marker_blendmode> {
    draw::Blend blendmode = draw::blend::add;
    void draw() override;
};
// What isn't given is the caller's: scr_marker_blend(this) makes it glow.
Ref<obj_marker_blendmode> scr_marker_blend(Ref<> caller, std::optional<double> x = {}, std::optional<double> y = {}, std::optional<Sprite> = {},
                                           const draw::Blend& = draw::blend::add, std::optional<double> xscale = {}, std::optional<double> yscale = {},
                                           std::optional<double> frame = {}, std::optional<double> frame_speed = {}, std::optional<double> alpha = {},
                                           Colour = colour::white, std::optional<double> depth = {}, int lifetime = -1);

// --- Restless ones, always of double size --------------------------------------------------------------------------

// Drawn a little off its place, elsewhere each frame.
struct obj_marker_jitter : Object<obj_marker_jitter> {
    int jitteramount = 2;  // pixels
    FIELDS(jitteramount)

    obj_marker_jitter();
    void draw() override;
};

// Rocks to and fro.
struct obj_marker_wobble : Object<obj_marker_wobble> {
    double wobbleamount = 15;   // degrees
    double wobblespeed = 0.25;  // radians a frame
    int siner = 0;
    FIELDS(wobbleamount, wobblespeed, siner)

    obj_marker_wobble();
    void step() override;
};

// Both at once; it only wobbles while it is seen.
struct obj_marker_jitterwobble : Object<obj_marker_jitterwobble, obj_marker_wobble> {
    int jitteramount = 2;
    FIELDS(jitteramount)

    void step() override {}
    void draw() override;
};

Ref<obj_marker_jitter> scr_marker_jitter(double x, double y, Sprite);
Ref<obj_marker_wobble> scr_marker_wobble(double x, double y, Sprite);
Ref<obj_marker_jitterwobble> scr_marker_jitterwobble(double x, double y, Sprite);
