// What several manners ask of the game.
#pragma once

#include <set>

#include "core/globals.hpp"
#include "engine/engine.hpp"
#include "flags/plot.hpp"
#include "tests/pilots/pilots.hpp"

bool walks_freely();                                  // in a room
bool time_matters();                                  // lamps and people on their rounds: the play knows when to go
bool can(const Play& play, const std::string& line);  // not everything has to succeed

// Somebody walks freely in a room for the first time, or for the first time at this point of the story. Many scenes begin a moment later.
class News {
public:
    bool here(const Play& play, Number point = global::plot);

private:
    std::set<std::pair<std::uint32_t, int>> known;
};

// Who has been elsewhere comes back to where the play left him.
struct Place {
    Place();
    void come_back() const;
    double distance() const;  // from there to here
    double x = 0, y = 0;
};
