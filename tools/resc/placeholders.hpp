// Placeholders for everything that isn't made yet, so that the game always runs.
#pragma once

#include <set>

#include "registry.hpp"
#include "rooms.hpp"
#include "store.hpp"

namespace resc {

struct Placeholder {
    std::string kind;  // picture, sound, song or room
    std::string name, family;
    int first = 0;  // order in which a player needs them: the lowest number first
    Step stand_in;  // makes nothing for pictures: the game draws their boxes itself
};

// Returns all names of the tables that aren't in `existing`, in the order in which a player needs them.
// `existing`: a picture's name, or "sounds/NAME", "mus/NAME", "rooms/NAME".
std::vector<Placeholder> placeholders(const path& assets, const Registry&, const Rooms&, const std::set<std::string>& existing);

void write_list(const std::vector<Placeholder>&, const path& file);

// The placeholders for sounds and songs.
void write_tick(const path& wav);
void write_metronome(const path& ogg, double beats_a_minute, double seconds);

}  // namespace resc
