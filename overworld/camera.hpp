// The window onto the room. It follows the player unless a scene takes it over.
#pragma once

#include "core/numbers.hpp"

inline void camerax_set(double x) { world::view().x = x; }
inline void cameray_set(double y) { world::view().y = y; }
void keep_view_in_room();
bool camera_is_shaking();
bool scr_outside_camera(const Instance&, double margin);  // more than the margin beyond one side

// For scenes; the player's `cutscene` must be 1 meanwhile, or the camera is back with it in the same frame.
void scr_pan(double dx, double dy, int frames);     // by so much every frame
void scr_pan_lerp(double x, double y, int frames);  // to a place
void scr_pan_to_obj(Ref<>, int frames);             // until it is in the middle
void scr_pan_to_obj_old(Ref<>, int frames);
void scr_camerareset(int frames);  // back to the player
