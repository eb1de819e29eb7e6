// Words that nothing in the game says now. They are whole: who needs one finds it here, and may move it back.
#pragma once

#include "core/layers.hpp"
#include "overworld/scenery/forcefield.hpp"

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
