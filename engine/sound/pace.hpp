// For clocks that follow a song in real time.
#pragma once

namespace audio {
double passed();  // length of the current frame in seconds: 1/30, or the real time if the machine is slow
}
