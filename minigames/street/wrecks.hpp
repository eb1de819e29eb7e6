// What is seen of things that break: dust, pieces, a row of explosions, and what is hit trembles.
#pragma once

#include "engine/engine.hpp"

void puff(double x, double y, double scale, double quicker = 0.5);  // pictures a frame more than usual
void throw_pieces(const Instance& of, int many, const Instance::Box& from);
void go_up_in_flames(double x, double y, double depth);  // five explosions, the last one in the middle
void tremble(const Ref<>&, int steps);                   // it never finds back quite to where it stood

inline constexpr int flames_at = 5, gone_at = 20;  // frames after the last blow
