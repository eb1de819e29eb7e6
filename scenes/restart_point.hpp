// Where a defeat leads back to. If it can't be kept, the player hears of it, and the story goes on.
#pragma once

void keep_restart_point();    // while the player walks
void c_keep_restart_point();  // at the head of a scene
