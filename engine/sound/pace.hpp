// For clocks that follow a song.
#pragma once

namespace audio {
double passed();  // seconds since the last frame, as they really went by
}
