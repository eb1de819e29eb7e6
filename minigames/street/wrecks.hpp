// The effects of breaking things: dust, pieces, explosions, and trembling.
#pragma once

#include "engine/engine.hpp"

void puff(double x, double y, double scale, double quicker = 0.5);  // `quicker` is added to the usual animation speed
void throw_pieces(const Instance& of, int many, const Instance::Box& from);
void go_up_in_flames(double x, double y, double depth);  // five explosions, the last one in the centre
void tremble(const Ref<>&, int steps);                   // it ends some pixels beside its old place

inline constexpr int flames_at = 5, gone_at = 20;  // frames after the last hit
