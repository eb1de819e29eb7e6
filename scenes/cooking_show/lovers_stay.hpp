// After the battle: sun and cloud have something to say to each other, and somebody is still hungry.
#pragma once

#include "cutscene/actor.hpp"
#include "scenes/cooking_show/kitchen.hpp"

inline constexpr int dezoda_type = 60, rerozi_type = 61;  // their numbers among the recruits

void the_lovers_stay(const Cast&, obj_room_teevie_chef&);  // the last words of a scene
