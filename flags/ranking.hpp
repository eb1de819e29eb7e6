// The rooms behind the hall of ranks.
#pragma once

#include "flags/flag.hpp"

inline constexpr FlagRow flag_gold_prizes{1177, 5};                        // 1: won from the machine with the balls
inline constexpr Flag flag_missed_bets{1182};                              // POINTs put into the machine since the last gold prize
inline constexpr Flag flag_golden_statue{1222}, flag_white_capsule{1223};  // 1 once won
inline constexpr Flag flag_cooler_fought{1188};                            // outcome of the battle with the cooler; 0: it is still there
inline constexpr Flag flag_crater_searched{1221};                          // 1: its POINTs are taken
