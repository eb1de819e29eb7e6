// Who has taken the player gives him back. `global::interact` says that he is taken, these say by whom: when somebody frees him
// while another one still holds him, the log tells both names. A play can expect `logged("frees the player") == 0`.
#pragma once

#include "engine/object.hpp"

void hold_player(const Instance& by, int how = 1);  // how: see player_is in core/globals.hpp
void free_player(const Instance& by);
