// The copy of a slot that the chapter's end leaves behind, and what depends on finished chapters.
#pragma once

#include <string>

std::string scr_complete_save_file();

bool scr_chapter_save_file_exists(int chapter);  // in one of the player's slots
bool scr_completed_chapter(int chapter);         // in the slot in use
bool scr_completed_chapter_any_slot(int chapter);
void scr_enable_chapter_skip(int chapter);
std::string scr_get_completed_file_name(int chapter);
