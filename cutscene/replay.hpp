// For work on long scenes: in debug mode, a part of the scene is repeated.
//
//     if (con == 2 || scr_cutscene_loaded()) {   queues the scene again each time
//         ...
//         c_saveload_s(saveload);                from here ...
//         ...
//         c_saveload_l(saveload);                ... back to there
//
// The part between them is repeated, with all actors back at their places. If `saveload` is false, it plays only once.
#pragma once

#include <initializer_list>

#include "engine/object.hpp"

void c_saveload_s(bool enabled = true);
void c_saveload_l(bool enabled = true);
bool scr_cutscene_loaded();                                    // true if the scene has to queue its words again
void scr_cutscene_save_objects(std::initializer_list<Ref<>>);  // other objects to restore, ten at most
void scr_cutscene_save_song(bool with_position = false);
