// The camera: the part of the room that is visible. It follows the player unless a scene takes it over.
#pragma once

#include "core/numbers.hpp"

inline void camerax_set(double x) { world::view().x = x; }
inline void cameray_set(double y) { world::view().y = y; }
void keep_view_in_room();
bool camera_is_shaking();
bool scr_outside_camera(const Instance&, double margin);  // true if it is further outside than the margin

// For scenes. The player's `cutscene` must be 1 during these, or the camera returns to the player in the same frame.
void scr_pan(double dx, double dy, int frames);     // by (dx, dy) per frame
void scr_pan_lerp(double x, double y, int frames);  // to a place
void scr_pan_to_obj(Ref<>, int frames);             // until it is in the centre
void scr_pan_to_obj_old(Ref<>, int frames);
void scr_camerareset(int frames);  // back to the player
