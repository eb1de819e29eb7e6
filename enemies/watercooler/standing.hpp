// A cooler that stands in a room like any other, until somebody looks at it or bumps into it.
#pragma once

#include "core/sequence.hpp"
#include "flags/flag.hpp"

struct obj_marker;

// It comes alive and fights where it stands. The sequence ends as the battle begins; the picture stays with the caller until that is over.
Sequence wake_cooler(const Instance& by, Ref<obj_marker> cooler, Flag outcome);
