// Who has taken the player gives him back. `global::interact` says that he is taken, these say by whom: when somebody frees him
// while another one still holds him, the log tells both names. A play can expect `logged("frees the player") == 0`.
#pragma once

#include "engine/object.hpp"

void hold_player(const Instance& by, int how = 1);  // how: see player_is in core/globals.hpp
void free_player(const Instance& by);
void let_player_go(const Instance& by);  // the same at the end of a talk or a push: whoever has taken him meanwhile keeps him

// He changes hands. Whoever held him has given him away: to a talk, a menu, a defeat, the next screen. Who goes on from there frees him.
void hand_player_on(int how = 1);  // 0: he begins anew, and nobody holds him

// Somebody who waits to go on with the player, such as a scene for the end of a battle. While he lives, others give him the player back.
struct obj_waits_for_player : Object<obj_waits_for_player> {};
void give_player_back(const Instance& by);  // to him, or free
