// Rova walks on alone, into the dark, to a door.
#pragma once

#include "engine/object.hpp"

inline constexpr double player_x_in_view = 302;  // while Rova walks on

// Sends Rova on to the door without partners. The player can talk to Duzazi and Rovire, and take the knight's shard if one broke off. `won`: the party
// has won the battle, so Duzazi and Rovire have other texts.
void leave_alone(bool won, Ref<> duzazi, Ref<> rovire);
