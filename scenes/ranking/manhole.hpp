// The manhole between the room for rank Z and the room below it.
#pragma once

#include "core/globals.hpp"
#include "flags/plot.hpp"
#include "flags/studio.hpp"

// Once Rova has climbed down, the manhole stays open. The second half of the evening shuts it again, until Rova's next climb.
inline int part_of_evening() { return global::plot < plot::concert_over ? 1 : 2; }
inline bool manhole_is_open() { return global::flag[flag_manhole_entered] == part_of_evening(); }
