// A grid of all instances, which collision queries search for candidates.
//
// Handlers write positions directly, without notice. So the engine marks the instances that a handler can reach: its own, and all that it finds
// through references. Only these are updated before the next query.
#pragma once

#include "object.hpp"

void space_begin_handler(Instance&);  // instances that only the previous handler could reach no longer move
void space_touched(Instance&);        // the running handler can move it from now on
void space_removed(Instance&);

// Touching edges count, with a tolerance for rounding errors.
inline bool meet(const Instance::Box& a, const Instance::Box& b) {
    return at_most(a.left, b.right) && at_most(b.left, a.right) && at_most(a.top, b.bottom) && at_most(b.top, a.bottom);
}
// Instances of the type and its children that may touch the area, oldest first. Valid until the next call.
const std::vector<Instance*>& space_near(const Type&, const Instance::Box& area);

void run_collisions();  // the frame's collision phase
