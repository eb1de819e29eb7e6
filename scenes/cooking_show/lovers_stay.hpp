// After the battle: Dezoda and Rerozi decide to stay together, and Rozozi comes back for the snacks.
#pragma once

#include "cutscene/actor.hpp"
#include "scenes/cooking_show/kitchen.hpp"

inline constexpr int dezoda_type = 60, rerozi_type = 61;  // types of the recruits

void the_lovers_stay(const Cast&, obj_room_teevie_chef&);  // adds the last part of the scene
