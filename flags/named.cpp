// Makes the names of flags and of the story's points known to plays and maps: `flag.hall_chest`, `plot.concert_over`.
#include "engine/named.hpp"

static const bool flags_are_known = named::learn_places({
#include "flag_names.inc"
});
static const bool points_are_known = named::learn_numbers({
#include "plot_names.inc"
});
