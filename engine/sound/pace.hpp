// For clocks that follow a song in real time.
#pragma once

namespace audio {
double passed();  // real seconds since the last frame
}
