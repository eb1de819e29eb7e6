// What instances look like, how deep they lie, and how they walk along walls. Nothing in the game asks for them now (docs/frame.md).
#pragma once

#include "core/instances.hpp"
#include "core/layers.hpp"
#include "overworld/scenery/forcefield.hpp"

struct ImageValues {
    double x = 0, y = 0, frame_speed = 0;
    draw::Look look;
};
void scr_hitbox_copy(Ref<> source, Ref<> receiver);  // the receiver's picture covers the source's box
ImageValues scr_save_image_values(const Instance&);
void scr_load_image_values(Ref<>, const ImageValues&);
bool scr_plot_check(double plot);  // has the story come so far?

// What overworld/scenery/depth.hpp does, in other ways.
void scr_depth_ext(Ref<>, double base = layer::behind_everybody, double factor = 10);
void scr_depth_relative(Ref<>, double base = layer::behind_everybody, double offset = 0, double factor = 10);
void scr_depth_height(Ref<>, double height);  // of somebody who floats or jumps that high
void scr_depth_pivot(Ref<>);                  // by its position alone
void scr_depth_offset(Ref<>, double offset);

// Where `it` stands with its feet in line with the other's.
double scr_feetx(const Instance& other, const Instance& it);
double scr_feety(const Instance& it, const Instance& other);
double charaY();                                                          // the player's feet
bool scr_checklocation(Ref<>, double x, double y, double tolerance = 0);  // does it stand there?

// A step along walls; how far it came.
double scr_move_step_solids_direction(Ref<>, double distance, double direction);

// Scales count units of 20 pixels.
Ref<obj_forcefield> scr_forcefield(double x, double y, double xscale, double yscale, int skip, int stayVisible);

void scr_delay_globalinteract(int value, int frames);  // even if its caller is gone by then: the player waits for it
