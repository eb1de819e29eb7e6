// The host's show.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_points{1044};         // POINTs to spend
inline constexpr Flag flag_points_earned{1117};  // in this round; who pays POINTs adds to both

inline constexpr FlagRow flag_show_name{1012, 3};            // Rova's letters, as places in the alphabet
inline constexpr FlagRow flag_show_name_as_chosen{1274, 3};  // they differ in the other language
inline constexpr Flag flag_show_name_is_japanese{1273};      // the language it was chosen in
inline constexpr Flag flag_introduced{1071};                 // 1: the first show has told everybody's names

inline constexpr Flag flag_host_is_away{1022};                           // 1: not on his seat beside the television
inline constexpr Flag flag_sword_route{1055};                            // 0 to 6: how far the night with the sword has come
inline constexpr Flag flag_false_rank_1{1076}, flag_false_rank_2{1077};  // passes for both boards: 0 never had, 1 worn, 2 used up
inline constexpr Flag flag_oasis_dry{1079};                              // 1 once the desert's oasis has been drunk dry
inline constexpr Flag flag_z_way_open{1187};                             // beside the hall of ranks: 1 for the first board's Z, 2 for the second's
inline constexpr Flag flag_rerozi_advised{1211};                         // 1: he is strong and independent, 2: his forecast is love
inline constexpr Flag flag_machine_was_used{1226};                       // 1: the one in the dark, for prizes
inline constexpr Flag flag_band_freed{1147};                             // the Vezurorors: 0 no, 20 never again
