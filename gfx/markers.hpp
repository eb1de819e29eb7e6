// Pictures without a will of their own: props, stand-ins, splashes. Scenes make them, move them by tweens, destroy them.
#pragma once

#include "engine/object.hpp"

struct obj_marker : Object<obj_marker> {};

Ref<obj_marker> scr_marker(double x, double y, Sprite);
Ref<obj_marker> scr_dark_marker(double x, double y, Sprite);  // at the dark world's double size
