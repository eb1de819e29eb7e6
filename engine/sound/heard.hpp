// For plays: how often a sound or a song is heard now. A paused or silent one isn't.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace audio {
bool is_known(std::string_view name);  // "snd_lamp", or a song: "battle.ogg"
int times_heard(std::string_view name);
std::vector<std::string> all_heard();  // their names, with the silent ones
}  // namespace audio
