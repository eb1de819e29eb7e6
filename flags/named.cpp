// Plays and maps know flags and the story's points by the names that they have here: `flag.hall_chest`, `plot.concert_over`.
#include "engine/named.hpp"

static const bool known = named::learn({
#include "flag_names.inc"
});
