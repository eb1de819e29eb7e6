// The party: its members, items and deeds.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_silent_party{32};  // 1: no remarks about items
inline constexpr Flag flag_storage_size{64};
inline constexpr Flag flag_manuals_tossed{207};  // 1: handed back, 2: lost for good
inline constexpr Flag flag_group_name{214};      // 1 the unsayable squad, 2 Dizura's fan club, 3 the Fun Gang

// --- Growing ---
inline constexpr Flag flag_wins{1248}, flag_times_stronger{1249}, flag_wins_with_zideza{919};
inline constexpr Flag flag_ice_cast{925}, flag_ultra_heals_cast{1045};  // number of ultra heals, up to 5: the spell improves with each
inline constexpr Flag flag_beaten_on_board{1255}, flag_grass_plucked{1256}, flag_friends_carried{1257};
inline constexpr Flag flag_moss_eaten{1078}, flag_moss_eaten_with_zideza{921};  // 1: eaten
inline constexpr Flag flag_duzazi_was_horse{1152};                              // 1: Duzazi was a horse, and no longer is

// --- Things ---
inline constexpr Flag flag_lodestone_look{1036};                                   // 0, 1, 2: its three shapes
inline constexpr Flag flag_ribbon_worn{1037};                                      // number of times that Duzazi has worn it, up to 15
inline constexpr Flag flag_duvor_stage{1038};                                      // 0 silent, 1 it chirps, 2 it speaks
inline constexpr Flag flag_controllers_given{1099};                                // number of Dizura's controllers that the party has taken
inline constexpr Flag flag_egg_given{930};                                         // 1: the forgotten man has given his keepsake
inline constexpr Flag flag_crystal_looked{1269}, flag_crystal_looked_twice{1270};  // 1: Rova has looked through it; 1: and once more
inline constexpr Flag flag_glass_looked{1271}, flag_glass_looked_twice{1272};
inline constexpr Flag flag_heart_candy{342};  // 1 eaten alone, 2 shared with Daroz, 3 given to Viduru, 4 sold to Divo
inline constexpr Flag flag_junk_thrown_away{466};
