// What the file menu tells of each slot, and mg.ini, where all chapters find the same without opening the file.
#pragma once

#include <array>
#include <string>
#include <utility>

#include "save/chapter_file.hpp"

namespace global {
extern const std::string versionno;
}

// The full save of the slot in use: its file, the temporary one, its summary and its controls. Returns what went wrong
// in words for the player.
std::string scr_save();

struct Summary {
    bool exists = false;
    std::string name{}, place{}, time{};  // as they are shown
    int level = 0;
};
std::array<Summary, slot::players> scr_loc_load_ini();

std::string scr_timedisp(double frames);  // 1:01:05

std::string scr_ini_chapter(int chapter, int slot);  // its section
void scr_set_ini_value(int chapter, int slot, const std::string& key, double value);
double scr_get_ini_value(int chapter, int slot, const std::string& key);
