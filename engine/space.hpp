// Where every instance stands, for the queries that ask who is near.
//
// Any handler may write any place without a word. So the engine tells which instances a handler can reach: itself, and
// all that it finds through references. Only those are looked at again before the next query.
#pragma once

#include "object.hpp"

void space_turn(Instance&);     // a handler of it begins; what the one before could reach has moved for the last time
void space_touched(Instance&);  // the running handler can write its place from now on
void space_removed(Instance&);

// Edges included. Sums of fractions may miss each other by a hair.
inline bool meet(const Instance::Box& a, const Instance::Box& b) {
    return at_most(a.left, b.right) && at_most(b.left, a.right) && at_most(a.top, b.bottom) && at_most(b.top, a.bottom);
}
// Those of the type's family that may touch something in the area, oldest first. Good until the next call.
const std::vector<Instance*>& space_near(const Type&, const Instance::Box& area);

void run_collisions();  // the frame's collision phase
