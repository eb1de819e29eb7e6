// Names of keys, pad buttons and mouse buttons in plays.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "../input.hpp"

using KeyWords = std::map<std::string, int>;  // the game's own names, with their Windows key codes

// Throws std::runtime_error if the word is unknown.
void set_held(input::Devices&, const KeyWords&, const std::string& word, bool down);
// The words for the keys and the first pad's buttons that are held, as set_held takes them. The left stick counts as the d-pad.
std::vector<std::string> words_held(const input::Devices&, const KeyWords&);
