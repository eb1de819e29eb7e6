// The grid behind all collision queries. The engine tells it which instances may have been moved.
#pragma once

struct Instance;

void space_touched(Instance&);  // somebody can write its place now
void space_removed(Instance&);
void run_collisions();          // the frame's collision phase
