// For whoever works on a long scene: in debug mode, a stretch of it plays again and again.
//
//     if (con == 2 || scr_cutscene_loaded()) {   queues the scene anew each time
//         ...
//         c_saveload_s(saveload);                from here ...
//         ...
//         c_saveload_l(saveload);                ... back to there
//
// Everything between plays anew on the places where all actors stood. Scenes begin with `saveload` when F is held.
#pragma once

#include <initializer_list>

#include "engine/object.hpp"

void c_saveload_s(bool enabled = true);
void c_saveload_l(bool enabled = true);
bool scr_cutscene_loaded();                                    // the scene has to queue its words again
void scr_cutscene_save_objects(std::initializer_list<Ref<>>);  // whoever else is to stand as before; ten at most
void scr_cutscene_save_song(bool with_position = false);

// What follows happens at once, until it is turned off again.
void c_instant(bool on);
