// Records a player's input as a test play.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "../program.hpp"
#include "words.hpp"

class Recording {
public:
    explicit Recording(const Program& program) : arguments(program.arguments), keys(program.keys) {}
    void add(const input::Devices&);
    void write(const std::string& file) const;

private:
    struct Stretch {  // the same keys held for some frames
        std::string pad = {};
        std::vector<std::string> held = {};
        int frames = 0;
        std::optional<std::uint32_t> sum = {};  // instead of keys: a checksum of what is seen (sum.hpp)
    };
    long frames = 0;
    std::vector<std::string> arguments;
    KeyWords keys;
    std::vector<Stretch> stretches;
};
