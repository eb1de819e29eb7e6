// The dark world's castle, its town, and the first journey there.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_vadar_forgives{248};                      // 1: Vadar has made peace with the party
inline constexpr Flag flag_inspects_beds{252};                       // 1: Rova's title is bed inspector
inline constexpr FlagRow flag_beds_inspected{409, 4};                // 1 each: Rova's, Daroz's, Dizura's, and the one for three
inline constexpr Flag flag_clover_hurt{522};                         // 1: Zariri, the three sisters on one stem, was beaten in a battle
inline constexpr Flag flag_cliff_gentleman{314};                     // 1: has explained himself
inline constexpr Flag flag_king_asked{301}, flag_king_settled{320};  // 1: he has asked if the party came to laugh at him; 1: he has nothing more to say
inline constexpr Flag flag_dummy_hugged{300};
inline constexpr Flag flag_cake_returned{253}, flag_baker_thanked{313};
inline constexpr Flag flag_duzazis_kitchen_seen{304};                   // 1: Duzazi has shown his cauldron
inline constexpr Flag flag_car_on_legs{465}, flag_cars_sent_home{462};  // 1: one has followed the party; number of cars sent home, up to 3
inline constexpr Flag flag_donation{216};                               // 1: the masters' hole holds the party's dollar
inline constexpr Flag flag_free_shoe{418};                              // 1: Rova has taken the free sample, a small shoe with a toothpick
inline constexpr Flag flag_more_than_friends{421};                      // 1: Rova has said that Zideza is something else than a friend
inline constexpr Flag flag_lectured{211};                               // 3: Duzazi has asked Daroz not to hit everybody
inline constexpr Flag flag_quiet_couple{327};                           // 1: Head Vadar and Dorozudivive have shared a table

// --- The first journey ---
inline constexpr Flag flag_legend_refused{203}, flag_duzazis_subject{204};  // 1: refused; 1: is Duzazi's subject, 2: told him to keep dreaming
inline constexpr Flag flag_shard_taken{100}, flag_cake_taken{103};          // 1
inline constexpr FlagRow flag_candies{101, 2};                              // taken from each tree: up to 2
inline constexpr Flag flag_shackles_taken{105};                             // 1; the moss of that cell is flag_cell_moss_eaten
inline constexpr Flag flag_stump_snack{232};                                // 1: the party has decided whether to try it
inline constexpr Flag flag_elevator_floor{239};                             // 0 the prison, 1 and 2 the floors, 3 the hidden one
inline constexpr Flag flag_grudge{243};                                     // how the party has answered the beaten Ruroza: 1 with an apology, 2 with a threat
inline constexpr Flag flag_grudge_beaten{520}, flag_grudge_by_daroz{523};   // number of beaten Rurozas; number of those that Daroz beat alone
