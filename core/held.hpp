// Tracks which instances hold the player. `global::interact` only says that the player is held. If an instance frees the player while another one
// still holds the player, both names are logged. A play can expect `logged("frees the player") == 0`.
#pragma once

#include "core/globals.hpp"
#include "engine/object.hpp"

void hold_player(const Instance& by, int how = player_is::held);
void free_player(const Instance& by);
void end_hold(const Instance& by);  // for the end of a talk or a push: if there is another holder, the player stays held

// Removes all holders, because a talk, a scene, a menu, a defeat or the next screen takes over the player, and frees the player later.
void clear_holders(int how = player_is::held);  // 0: the player is free

// Base class of scenes that wait to take over the player, e.g. at the end of a battle.
struct obj_waits_for_player : Object<obj_waits_for_player> {};
void give_player_back(const Instance& by);  // to a scene that waits for the player, else free
