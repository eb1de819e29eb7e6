// Between the room for those with the last letter and what lies below it.
#pragma once

#include "core/globals.hpp"
#include "flags/plot.hpp"
#include "flags/studio.hpp"

// Whoever has gone down can come up again, until the evening's second half: then it is shut once more.
inline int part_of_evening() { return global::plot < plot::concert_over ? 1 : 2; }
inline bool manhole_is_open() { return same(global::flag[flag_manhole_entered], part_of_evening()); }
