// The point from which the player tries again after a defeat. If it can't be saved, the player is told so, and the story goes on.
#pragma once

void keep_restart_point();    // while the player walks
void c_keep_restart_point();  // at the start of a scene
