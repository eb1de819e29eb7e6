// Copies of somebody's look that stay behind and fade: the trail of whatever moves fast.
//
//     scr_afterimage(this)->fadeSpeed = 0.25;
//
// A copy is told how to move, fade and grow by its fields, right after it was made.
#pragma once

#include "engine/engine.hpp"

// --- The kinds -------------------------------------------------------------------------------------------------------

struct obj_afterimage : Object<obj_afterimage> {
    double fadeSpeed = 0.04;  // alpha lost a frame
    FIELDS(fadeSpeed)

    void step() override;
};

// Put down under a blend mode.
struct obj_afterimage_blend : Object<obj_afterimage_blend, obj_afterimage> {
    draw::Blend blendmode = draw::blend::add;
    void draw() override;
};

// Brightens what is behind it, by its own colours or by one for all of it.
struct obj_afterimage_glow : Object<obj_afterimage_glow, obj_afterimage> {
    std::optional<Colour> solidcolor;
    void draw() override;
};

struct obj_afterimage_grow : Object<obj_afterimage_grow> {
    double xrate = 0.2, yrate = 0.2;  // scale gained a frame
    double fade = 0.1;                // alpha lost a frame
    Ref<> target;                     // whom it stays with
    int destroytime = -1;             // frames; -1: until it has faded
    FIELDS(xrate, yrate, fade, target, destroytime)

    void step() override;
};

// Blinks up to white, then away.
struct obj_afterimage_fade_to_white : Object<obj_afterimage_fade_to_white> {
    double fadeSpeed = 0.13;
    FIELDS(fadeSpeed)

    void draw() override;

private:
    double whitealpha = 0;
    bool falling = false;
};

// Runs through its pictures as a silhouette while it fades.
struct obj_afterimage_anim : Object<obj_afterimage_anim> {
    double fade = 0.1;
    bool reverse = false;  // from the last picture back to the first, growing clearer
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

// Who derives from it is seen even above an echo that is drawn over everything.
struct obj_above_echoes : Object<obj_above_echoes> {};

// An echo of the whole picture that grows about the place where the echo was made.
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

// --- Leaving one behind ------------------------------------------------------------------------------------------------

Ref<obj_afterimage> scr_afterimage(Ref<> source);
Ref<obj_afterimage> scr_afterimagefast(Ref<> source);
Ref<obj_afterimage_grow> scr_afterimage_grow(Ref<> source);
void scr_afterimage_grow_attached(Ref<> source, Ref<> target, Colour, bool in_front = false);
Ref<obj_afterimage_cut> scr_afterimage_cut(Ref<> source);

// Of any kind, one depth behind the source:  scr_custom_afterimage<obj_afterimage_blend>(this)
void copy_look(Ref<> copy, Ref<> source);
template <class T>
Ref<T> scr_custom_afterimage(Ref<> source) {
    const Ref<T> copy = make<T>(source->x, source->y);
    copy_look(copy, source);
    copy->depth += 1;
    return copy;
}
