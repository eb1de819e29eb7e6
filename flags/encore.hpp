// The encore, and what it takes over from the arena.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_partner_fired{1086};  // 1: the host has sent Vezuroror away and fights together with a remote control
inline constexpr Flag flag_arena_opened{1219};   // 1 once its game has begun: the encore has a third challenge
