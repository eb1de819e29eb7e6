// The water coolers under the falling lights.
#pragma once

struct obj_lost_coolers;

// Returns true once after a defeat by the coolers, when the party tries again.
bool lost_to_coolers();
