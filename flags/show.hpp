// The host's show.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_points{1044};         // POINTs to spend
inline constexpr Flag flag_points_earned{1117};  // POINTs earned in this round; code that pays POINTs adds to both flags

inline constexpr FlagRow flag_show_name{1012, 3};            // Rova's letters, as places in the alphabet
inline constexpr FlagRow flag_show_name_as_chosen{1274, 3};  // differs from flag_show_name in the other language
inline constexpr Flag flag_show_name_is_japanese{1273};      // 1: the name was chosen in Japanese
inline constexpr Flag flag_introduced{1071};                 // 1: the player has skipped the way to the first show

inline constexpr Flag flag_host_is_away{1022};                           // 1: the host isn't on his seat beside the television
inline constexpr Flag flag_sword_route{1055};                            // 0 to 6: progress of the nights with the sword (flags/night.hpp)
inline constexpr Flag flag_false_rank_1{1076}, flag_false_rank_2{1077};  // passes for the two boards: 0: never had, 1: worn, 2: used up
inline constexpr Flag flag_oasis_dry{1079};                              // 1 once the desert's oasis has been drunk dry
inline constexpr Flag flag_z_way_open{1187};                             // beside the hall of ranks: 1: open for the first board's Z, 2: for the second's
inline constexpr Flag flag_rerozi_advised{1211};                         // what Rerozi was told: 1: he is strong and independent, 2: his forecast is love
inline constexpr Flag flag_machine_was_used{1226};                       // 1: the prize machine in the dark was used
inline constexpr Flag flag_band_freed{1147};                             // the Vezurorors: 0: captive, 1: free, 20: they never return
