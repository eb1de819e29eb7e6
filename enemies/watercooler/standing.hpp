// A water cooler in a room. It comes alive when the player looks at it or bumps into it.
#pragma once

#include "core/sequence.hpp"
#include "flags/flag.hpp"

struct obj_marker;

// Wakes the cooler and starts a battle in its place. The sequence ends when the battle begins. The caller keeps `cooler` until the battle is over.
Sequence wake_cooler(const Instance& by, Ref<obj_marker> cooler, Flag outcome);
