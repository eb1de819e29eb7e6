// Coolers that somebody has left under the falling lights.
#pragma once

struct obj_lost_coolers;

// The party has fallen to them and tries again. Who has asked once is told no more of it.
bool lost_to_coolers();
