// Pictures without behaviour: props, stand-ins, splashes. Scenes make them, move them with tweens and destroy them.
#pragma once

#include "engine/engine.hpp"

struct obj_marker : Object<obj_marker> {};

// Still pictures. The dark ones have the dark world's double size.
Ref<obj_marker> scr_marker(double x, double y, Sprite);
Ref<obj_marker> scr_dark_marker(double x, double y, Sprite);
Ref<obj_marker> scr_dark_marker_depth(double x, double y, double depth, Sprite);

// Animated pictures. Their depth depends on their position, see core/depth.hpp.
Ref<obj_marker> scr_marker_animated(double x, double y, Sprite, double frame_speed = 0.2);
Ref<obj_marker> scr_dark_marker_animated(double x, double y, Sprite, double frame_speed = 0.2);

// With all options. The default depth is the caller's; `lifetime` is in frames.
Ref<obj_marker> scr_marker_ext(Ref<> caller, double x, double y, Sprite, double xscale = 1, double yscale = 1, double frame_speed = 0, double frame = 0,
                               Colour = colour::white, std::optional<double> depth = {}, bool depth_by_y = false, int lifetime = -1, double alpha = 1);

// --- Destroyed after one run of the animation --------------------------------------------------------------------

struct obj_marker_animateOnce : Object<obj_marker_animateOnce> {
    void animation_end() override { destroy(); }
};
Ref<obj_marker_animateOnce> scr_marker_playonce(double x, double y, Sprite);
Ref<obj_marker_animateOnce> scr_dark_marker_playonce(double x, double y, Sprite);

// --- Drawn with a blend mode ---------------------------------------------------------------------------------------

struct obj_marker_blendmode : Object<obj_marker_blendmode> {
    draw::Blend blendmode = draw::blend::add;
    void draw() override;
};
// Options that aren't given are the caller's: scr_marker_blend(this) makes it glow.
Ref<obj_marker_blendmode> scr_marker_blend(Ref<> caller, std::optional<double> x = {}, std::optional<double> y = {}, std::optional<Sprite> = {},
                                           const draw::Blend& = draw::blend::add, std::optional<double> xscale = {}, std::optional<double> yscale = {},
                                           std::optional<double> frame = {}, std::optional<double> frame_speed = {}, std::optional<double> alpha = {},
                                           Colour = colour::white, std::optional<double> depth = {}, int lifetime = -1);

// --- Jittering and wobbling, always at double size -----------------------------------------------------------------

// Drawn with a random offset in each frame.
struct obj_marker_jitter : Object<obj_marker_jitter> {
    int jitteramount = 2;  // pixels
    FIELDS(jitteramount)

    obj_marker_jitter();
    void draw() override;
};

// Rotates back and forth.
struct obj_marker_wobble : Object<obj_marker_wobble> {
    double wobbleamount = 15;   // degrees
    double wobblespeed = 0.25;  // radians per frame
    int siner = 0;
    FIELDS(wobbleamount, wobblespeed, siner)

    obj_marker_wobble();
    void step() override;
};

// Jitters and wobbles. It only wobbles while it is drawn.
struct obj_marker_jitterwobble : Object<obj_marker_jitterwobble, obj_marker_wobble> {
    int jitteramount = 2;
    FIELDS(jitteramount)

    void step() override {}
    void draw() override;
};

Ref<obj_marker_jitter> scr_marker_jitter(double x, double y, Sprite);
Ref<obj_marker_wobble> scr_marker_wobble(double x, double y, Sprite);
Ref<obj_marker_jitterwobble> scr_marker_jitterwobble(double x, double y, Sprite);
