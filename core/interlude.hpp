// A song that interrupts the current one, which continues afterwards.
#pragma once

#include <string>

#include "core/sounds.hpp"

class Interlude {
public:
    void begin(const std::string& file, bool loop = false);
    void end();  // continues the interrupted song; may be called twice

private:
    Sound song, interrupted;
};
