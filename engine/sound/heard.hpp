// For plays: the sounds and songs that are playing now. Paused and silent ones don't count.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace audio {
bool is_known(std::string_view name);  // "snd_counter_bell", or a song: "battle.ogg"
int times_heard(std::string_view name);
struct Heard {
    std::string name;
    double pitch;
};
std::vector<Heard> all_heard();  // one for each playing instance
}  // namespace audio
