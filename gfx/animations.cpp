#include "gfx/animations.hpp"

#include "core/instances.hpp"

Ref<obj_animation> scr_animation(double x, double y, Sprite sprite, double frame_speed, double frame) {
    const Ref<obj_animation> animation = make<obj_animation>(x, y);
    animation->sprite = sprite;
    animation->frame_speed = frame_speed;
    animation->frame = frame;
    return animation;
}

Ref<obj_animation> scr_dark_animation(double x, double y, Sprite sprite, double frame_speed, double frame) {
    const Ref<obj_animation> animation = scr_animation(x, y, sprite, frame_speed, frame);
    scr_darksize(animation);
    return animation;
}

void obj_animation_dx::step() {
    begun = true;
    if (played && ++waited >= endtime) destroy();
}

void obj_animation_dx::animation_end() {
    if (!begun || played) return;
    if (endtime <= 0) return destroy();
    alpha = 0;
    played = true;
}

void obj_animoverride::step() {
    if (!hides_source && source) source->alpha = 0;
    hides_source = true;
    Parent::step();
}

void obj_animoverride::destroyed() {
    if (source) source->alpha = 1;
}
