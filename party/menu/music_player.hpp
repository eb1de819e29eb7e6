#pragma once

#include <string>

namespace global {
extern std::string town_song;  // what the player wants to hear in the castle town; empty: its own song
}
