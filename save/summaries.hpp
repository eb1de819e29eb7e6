// The file menu's summaries of the slots, and mg.ini, in which all chapters keep theirs.
#pragma once

#include <array>
#include <string>
#include <utility>

#include "save/chapter_file.hpp"

namespace global {
extern const std::string versionno;
}

// Saves everything of the current slot: its file, the temporary file, its summary and its controls. Returns an error message for the player, or "".
std::string scr_save();

struct Summary {
    bool exists = false;
    std::string name{}, place{}, time{};  // as they are shown
    int level = 0;
};
std::array<Summary, slot::own_slots> scr_loc_load_ini();

std::string scr_timedisp(double frames);  // 1:01:05

std::string scr_ini_chapter(int chapter, int slot);  // the slot's section in mg.ini
void scr_set_ini_value(int chapter, int slot, const std::string& key, double value);
double scr_get_ini_value(int chapter, int slot, const std::string& key);
