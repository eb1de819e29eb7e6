// Warns early that the game can't be saved.
#pragma once

#include <string>

void warn_if_save_failed(const std::string& wrong);  // the result of a save; empty: no error
