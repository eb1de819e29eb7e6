// A quick song in the middle of a slow one, which waits for its end.
#pragma once

#include <string>

#include "core/sounds.hpp"

class Interlude {
public:
    void begin(const std::string& file, bool loop = false);
    void end();  // the slow one goes on; may be said again

private:
    Sound song, waits;
};
