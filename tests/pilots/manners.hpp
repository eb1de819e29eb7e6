// Functions that several manners share.
#pragma once

#include <set>

#include "core/globals.hpp"
#include "engine/engine.hpp"
#include "flags/plot.hpp"
#include "tests/pilots/pilots.hpp"

bool walks_freely();                                       // true if the player can walk in a room
bool time_matters();                                       // true if lamps or patrols move: only the play's own timing gets past them
bool try_line(const Play& play, const std::string& line);  // plays a line that may fail; returns whether it succeeded

// Detects when the player can walk in a room for the first time, or for the first time at this point of the story. is_first() waits a moment first,
// because many scenes begin shortly after the arrival.
class FirstVisits {
public:
    bool is_first(const Play& play, Number point = global::plot);

private:
    std::set<std::pair<std::uint32_t, int>> known;
};

// Remembers the player's position, so that a manner can return to it after a detour.
struct Place {
    Place();
    void come_back() const;
    double distance() const;  // from the remembered position to the current one
    double x = 0, y = 0;
};
