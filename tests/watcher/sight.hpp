// What a player sees and hears in a frame.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/engine.hpp"

// What an instance looks like: the largest picture that it draws.
struct Figure {
    std::string type;
    std::string picture;
    int frame = 0;
    double x = 0, y = 0;  // the middle of the picture's lower edge, in the room
    Instance::Box box;    // in the room
    double xscale = 1, yscale = 1, angle = 0, alpha = 1;
    double depth = 0;

    bool looks_like(const Figure&) const;  // also at the same place
};

struct Sight {
    long frame = 0;
    std::string room;
    Instance::Box view;
    std::map<std::uint64_t, Figure> figures;  // by the instance's number
    std::map<std::string, int> sounds;        // how many of them are heard
    std::map<std::pair<std::uint64_t, std::string>, draw::Point> texts;  // by the numbers of the instances that write them
};

Sight sight_now();

// Returns a line for each thing that has changed.
std::vector<std::string> changes(const Sight& before, const Sight& now);
