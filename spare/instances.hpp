// Functions for the look, depth and movement of instances. The game doesn't use them now (docs/frame.md).
#pragma once

#include "core/instances.hpp"
#include "core/layers.hpp"
#include "overworld/scenery/forcefield.hpp"

struct ImageValues {
    double x = 0, y = 0, frame_speed = 0;
    draw::Look look;
};
void scr_hitbox_copy(Ref<> source, Ref<> receiver);  // fits the receiver's sprite to the source's box
ImageValues scr_save_image_values(const Instance&);
void scr_load_image_values(Ref<>, const ImageValues&);
bool scr_plot_check(double plot);  // true: the story has come at least this far

// Other ways to set the depth, see overworld/scenery/depth.hpp.
void scr_depth_ext(Ref<>, double base = layer::behind_everybody, double factor = 10);
void scr_depth_relative(Ref<>, double base = layer::behind_everybody, double offset = 0, double factor = 10);
void scr_depth_height(Ref<>, double height);  // as if its feet were `height` pixels further up
void scr_depth_pivot(Ref<>);                  // by its y alone
void scr_depth_offset(Ref<>, double offset);

// The position at which the feet of `it` are in line with the other's.
double scr_feetx(const Instance& other, const Instance& it);
double scr_feety(const Instance& it, const Instance& other);
double charaY();                                                          // y of the player's feet
bool scr_checklocation(Ref<>, double x, double y, double tolerance = 0);  // true: the instance is at x, y

// Takes a step. If a wall is in the way, takes only the step's horizontal or vertical part, unless both are blocked. Returns the distance covered.
double scr_move_step_solids_direction(Ref<>, double distance, double direction);

// Scales count units of 20 pixels.
Ref<obj_forcefield> scr_forcefield(double x, double y, double xscale, double yscale, int skip, int stayVisible);

void scr_delay_globalinteract(int value, int frames);  // sets global::interact later, even if the caller no longer exists
