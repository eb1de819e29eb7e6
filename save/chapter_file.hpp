// Saves the game of a slot to a file, and loads it.
//
// The functions return an error message for the player, or "". A failed load changes nothing.
#pragma once

#include <string>

#include "core/storage.hpp"
#include "save/layout.hpp"

namespace slot {
inline constexpr int own_slots = 3;  // slots 0 to 2 are the player's own
inline constexpr int completed = 3;  // slot + 3: the slot's copy from the chapter's end
inline constexpr int temporary = 9;  // the last save, load or story point, to which a defeat returns
}  // namespace slot

namespace global {
extern double lastsavedtime, lastsavedlv;
}  // namespace global

std::string chapter_file(int chapter, int slot);

std::string scr_saveprocess(int slot);
std::string scr_tempsave();

// Both continue in the saved room.
std::string scr_load();
std::string scr_tempload();  // after a defeat; loads the player's own file if this run has no temporary save yet
// True if the file is valid, but was changed outside of the game. load_changed() loads it nevertheless.
bool is_only_changed();
std::string load_changed();
// The save before the last one. Consoles keep none.
bool has_backup(int slot = global::filechoice);
std::string load_backup();

SavedGame read_save(int slot);  // the backup if the save is missing or damaged
int id_of_saved_room(double saved);

// Loads a finished earlier chapter and adapts its state to the start of this one. The caller chooses the room.
std::string scr_load_prev_chapter_file(int chapter);

bool scr_dogcheck();  // true if the saved room doesn't exist in this game; false in debug mode
