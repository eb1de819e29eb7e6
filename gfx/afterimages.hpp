// Afterimages: copies of an instance that stay behind and fade, as the trail of a fast movement.
//
//     scr_afterimage(this)->fadeSpeed = 0.25;
//
// Set the copy's fields right after it is made, to control how it moves, fades and grows.
#pragma once

#include "engine/engine.hpp"

// --- The kinds -------------------------------------------------------------------------------------------------------

struct obj_afterimage : Object<obj_afterimage> {
    double fadeSpeed = 0.04;  // alpha lost per frame
    FIELDS(fadeSpeed)

    void step() override;
};

// Drawn with a blend mode.
struct obj_afterimage_blend : Object<obj_afterimage_blend, obj_afterimage> {
    draw::Blend blendmode = draw::blend::add;
    void draw() override;
};

// Brightens the background, with the copy's own colours or with a single one.
struct obj_afterimage_glow : Object<obj_afterimage_glow, obj_afterimage> {
    std::optional<Colour> solidcolor;
    void draw() override;
};

struct obj_afterimage_grow : Object<obj_afterimage_grow> {
    double xrate = 0.2, yrate = 0.2;  // scale gained per frame
    double fade = 0.1;                // alpha lost per frame
    Ref<> target;                     // the instance that it moves with
    int destroytime = -1;             // frames; -1: until it has faded
    FIELDS(xrate, yrate, fade, target, destroytime)

    void step() override;
};

// Fades to white, then out.
struct obj_afterimage_fade_to_white : Object<obj_afterimage_fade_to_white> {
    double fadeSpeed = 0.13;
    FIELDS(fadeSpeed)

    void draw() override;

private:
    double whitealpha = 0;
    bool falling = false;
};

// Plays its animation as a silhouette while it fades.
struct obj_afterimage_anim : Object<obj_afterimage_anim> {
    double fade = 0.1;
    bool reverse = false;  // plays backwards and fades in
    FIELDS(fade, reverse)

    void draw() override;

private:
    double maxalpha = 1;
};

// Flies apart in four quarters.
struct obj_afterimage_cut : Object<obj_afterimage_cut> {
    double faderate = 0.1;
    bool flash = false;  // white in the next frame
    FIELDS(faderate, flash)

    void draw() override;

private:
    int siner = 0;
};

// Base class of objects that stay visible above an echo with `over_everything`.
struct obj_above_echoes : Object<obj_above_echoes> {};

// An echo of the whole screen that grows around the place where it was made.
struct obj_afterimage_screen : Object<obj_afterimage_screen> {
    double xrate = 0.01, yrate = 0.01;
    double faderate = 0.00625;
    bool over_everything = false;  // drawn after all else
    FIELDS(xrate, yrate, faderate, over_everything)

    obj_afterimage_screen() { alpha = 0.5; }
    void create() override;
    void step() override;
    void draw() override;
    void draw_end() override;

private:
    double anchor_x = 0, anchor_y = 0;
    draw::Surface picture;
    void draw_echo();
};

// --- Making afterimages ------------------------------------------------------------------------------------------------

Ref<obj_afterimage> scr_afterimage(Ref<> source);
Ref<obj_afterimage> scr_afterimagefast(Ref<> source);
Ref<obj_afterimage_grow> scr_afterimage_grow(Ref<> source);
void scr_afterimage_grow_attached(Ref<> source, Ref<> target, Colour, bool in_front = false);
Ref<obj_afterimage_cut> scr_afterimage_cut(Ref<> source);

void copy_look(Ref<> copy, Ref<> source);
// An afterimage of any kind, one depth behind the source:  scr_custom_afterimage<obj_afterimage_blend>(this)
template <class T>
Ref<T> scr_custom_afterimage(Ref<> source) {
    const Ref<T> copy = make<T>(source->x, source->y);
    copy_look(copy, source);
    copy->depth += 1;
    return copy;
}
