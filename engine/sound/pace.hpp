// For clocks that follow a song in real time.
#pragma once

namespace audio {
double frame_duration();  // in seconds: 1/30, or the real time if the machine is slow
}
