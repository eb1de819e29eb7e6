// What plays call keys and pad buttons.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "../input.hpp"

using KeyWords = std::map<std::string, int>;  // the game's own, with their Windows key codes

// Throws std::runtime_error when nothing is called so.
void set_held(input::Devices&, const KeyWords&, const std::string& word, bool down);
// What a person holds, in words that set_held understands.
std::vector<std::string> words_held(const input::Devices&, const KeyWords&);
