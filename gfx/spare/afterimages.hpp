// Words that nothing in the game says now. They are whole: who needs one finds it here, and may move it back.
#pragma once

#include "gfx/afterimages.hpp"

template <class T>
Ref<T> scr_custom_afterimage_ext(Ref<> source, Sprite sprite, double frame, double x, double y, double xscale, double yscale) {
    const Ref<T> copy = scr_custom_afterimage<T>(source);
    copy->sprite = sprite;
    copy->frame = frame;
    copy->x = x;
    copy->y = y;
    copy->xscale = xscale;
    copy->yscale = yscale;
    return copy;
}
