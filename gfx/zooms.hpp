// Zooms of the finished picture, and screens that show a part of the room.
#pragma once

#include "core/easing.hpp"
#include "core/layers.hpp"
#include "core/vectors.hpp"

// Zooms the whole view. The caller moves `zoom_lerp` from 0 (no zoom) to 1 (full zoom).
struct obj_fx_zoom : Object<obj_fx_zoom> {
    double zoom_x, zoom_y;  // its centre in the room, or relative to the target
    double zoom = 2, zoom_lerp = 0;
    Ref<> focus_target;
    bool ease_in = false, ease_out = false;
    double pow = ease::quad;  // the easing curve
    FIELDS(zoom_x, zoom_y, zoom, zoom_lerp, focus_target, ease_in, ease_out, pow)

    obj_fx_zoom();
    void draw() override {}
    void draw_end() override;

private:
    draw::Surface picture;
};

// Copies the part of the view around its position to `cam_surf`, enlarged by `zoom`. Each obj_fx_zoom_screen shows such a picture.
struct obj_fx_zoom_camera : Object<obj_fx_zoom_camera> {
    Vector2 size{320, 240};  // of cam_surf, in pixels
    double zoom = 2;
    draw::Surface cam_surf;  // empty until the first frame is drawn

    FIELDS(zoom)
    void draw() override {}
    void draw_end() override;

private:
    draw::Surface screen;
};
void scr_draw_zoom_cam(const obj_fx_zoom_camera&, double x, double y, double width, double height, double angle = 0, Colour = colour::white, double alpha = 1,
                       bool centred = true);

// A screen in the room, as large as its picture. Without a camera it uses the room's one, or makes one at its own place.
struct obj_fx_zoom_screen : Object<obj_fx_zoom_screen> {
    Ref<obj_fx_zoom_camera> camera;
    FIELDS(camera)

    obj_fx_zoom_screen() { depth = layer::behind_everybody; }
    void step() override;
    void draw() override;
};
