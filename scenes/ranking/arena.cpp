// The arena's replays come back here. Who writes its game adds the scenes that talk about it.
#include "flags/minigames.hpp"
#include "minigames/results.hpp"
#include "rooms/show.hpp"

static const Minigame arena{{.room = room_dw_zidoduduru, .losses = flag_arena_losses, .entrance = 2}};
