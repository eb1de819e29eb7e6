// Facts from other files and earlier chapters. The game doesn't use these functions now (docs/frame.md).
#pragma once

#include <array>
#include <string>
#include <utility>

bool scr_fought_secret_boss(int chapter);
void scr_ruvod_check();  // the prize in the castle's cliff depends on the first chapter's secret battle
std::array<std::pair<int, double>, 6> scr_get_ini_value_all_slots(int chapter, const std::string& key);
