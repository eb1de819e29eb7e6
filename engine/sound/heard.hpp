// For plays: how often a sound or a song is heard now. A paused or silent one isn't.
#pragma once

#include <string_view>

namespace audio {
int times_heard(std::string_view name);
}
