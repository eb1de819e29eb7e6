// The whole game of one slot in one file, and the way back from it.
//
// What can go wrong is returned in words for the player; empty: all went well. A load that goes wrong changes nothing.
#pragma once

#include <string>

#include "core/storage.hpp"
#include "save/layout.hpp"

namespace slot {
inline constexpr int players = 3;    // 0 to 2 are the player's own
inline constexpr int completed = 3;  // a slot and this: its copy from the chapter's end
inline constexpr int temporary = 9;  // the last save, load or story point: what a defeat goes back to
}  // namespace slot

namespace global {
extern double lastsavedtime, lastsavedlv;
}  // namespace global

std::string chapter_file(int chapter, int slot);

std::string scr_saveprocess(int slot);
std::string scr_tempsave();

// Both go on in the saved room.
std::string scr_load();
std::string scr_tempload();  // after a defeat; before the first temporary save of this run: the player's own file
// Its lines are sound, but they aren't those that the game has written. Who wants it all the same can have it.
bool is_only_changed();
std::string load_changed();
// The save before the last one. Consoles keep none.
bool has_backup(int slot = global::filechoice);
std::string load_backup();

SavedGame read_save(int slot);  // or the one before it, when it is gone or damaged
int id_of_saved_room(double saved);

// A finished earlier chapter. Its state is fitted to the start of this one; the caller chooses the room.
std::string scr_load_prev_chapter_file(int chapter);

bool scr_dogcheck();  // the saved room is none of this game's
