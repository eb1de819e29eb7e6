// Turns what a person pressed into a test play.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "../input.hpp"

class Recording {
public:
    explicit Recording(const std::map<std::string, int>& keys) : keys(keys) {}
    void add(const input::Devices&);
    void write(const std::string& file) const;

private:
    struct Stretch {  // the same keys held for some frames
        std::vector<std::string> held;
        int frames = 0;
    };
    std::map<std::string, int> keys;
    std::vector<Stretch> stretches;
};
