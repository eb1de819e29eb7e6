// The finished picture seen closer, and screens that show a part of the room.
#pragma once

#include "core/easing.hpp"
#include "core/layers.hpp"
#include "core/vectors.hpp"

// Draws nothing else: whoever made it moves `zoom_lerp` from 0, the plain picture, to 1, the full zoom.
struct obj_fx_zoom : Object<obj_fx_zoom> {
    double zoom_x, zoom_y;  // its centre in the room, or how far it is off the target
    double zoom = 2, zoom_lerp = 0;
    Ref<> focus_target;
    bool ease_in = false, ease_out = false;
    double pow = ease::quad;  // the curve
    FIELDS(zoom_x, zoom_y, zoom, zoom_lerp, focus_target, ease_in, ease_out, pow)

    obj_fx_zoom();
    void draw() override {}
    void draw_end() override;

private:
    draw::Surface picture;
};

// Looks at the room around itself, as large as `size`, and shows it at double size on all its screens.
struct obj_fx_zoom_camera : Object<obj_fx_zoom_camera> {
    Vector2 size{320, 240};
    double zoom = 2;
    draw::Surface cam_surf;  // empty until it has seen something

    FIELDS(zoom)
    void draw() override {}
    void draw_end() override;

private:
    draw::Surface screen;
};
void scr_draw_zoom_cam(const obj_fx_zoom_camera&, double x, double y, double width, double height, double angle = 0, Colour = colour::white, double alpha = 1,
                       bool centred = true);

// A screen in the room, as large as its picture. Without a camera it takes the room's one, or puts one where it stands.
struct obj_fx_zoom_screen : Object<obj_fx_zoom_screen> {
    Ref<obj_fx_zoom_camera> camera;
    FIELDS(camera)

    obj_fx_zoom_screen() { depth = layer::behind_everybody; }
    void step() override;
    void draw() override;
};
