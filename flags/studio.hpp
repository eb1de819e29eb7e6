// The studio between the two boards.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_davi_has_greeted{1032};
inline constexpr Flag flag_verdict_on_games{1084};           // what Davi was told about the games: 1 super fun, 2 eh
inline constexpr Flag flag_dizura_has_a_job{1068};           // 1: Dizura has told the party, and no longer stands in the door
inline constexpr Flag flag_guard{1113};                      // the guard of the taped door: 1: he has sneezed, 2: he has left
inline constexpr FlagRow flag_let_in_to_the_stars{1074, 2};  // 1: the Vovazo in front of their room has stepped aside; one flag for each board
inline constexpr Flag flag_race_offered{1033}, flag_races_lost{1034}, flag_race_won{1035};
inline constexpr Flag flag_race_static{1065};  // 1: the player has looked at the race's television after the show
inline constexpr Flag flag_employees_read{1163};
inline constexpr Flag flag_bar_talk{1239};  // after the show: 1: the party has looked over the counter, 2: the Zezeruv behind it has told everything
inline constexpr Flag flag_guard_fought{1114};
inline constexpr Flag flag_guard_is_suspicious{1241};                                             // 1: Duzazi has called the guard suspicious
inline constexpr Flag flag_dezoda_comforted{1210};                                                // 1: told she is strong, 2: told her forecast is love
inline constexpr Flag flag_looked_after_daroz{1199};                                              // 1: Rova and Duzazi have imagined her on stage
inline constexpr Flag flag_duzazis_face{1200};                                                    // what Rova said about it: 1: seen before, 2: unique, 3: cute
inline constexpr Flag flag_opinion_of_the_host{1201};                                             // what Rova said about him: 1: he is fun, 2: he is no good
inline constexpr Flag flag_console_holes{1040};                                                   // backstage: holes dug by Dizura; 3: the key card is out
inline constexpr Flag flag_night_1_told{1185}, flag_night_2_told{1186}, flag_night_3_told{1192};  // above 0: Rova was welcomed back after this night
inline constexpr Flag flag_stone_davi_met{1238}, flag_stone_davi_asked{1066};  // 1: Davi, as a stone, has moved aside; 1: he has asked Rova about the fountain
inline constexpr Flag flag_board_1_prize{1028}, flag_board_2_prize{1030};      // Davi's prizes: 0: waits, 1: given, 2: the box was empty
inline constexpr Flag flag_bathroom_was_seen{1031};                            // 1: the partners have commented on the door
inline constexpr Flag flag_star_door_twinkled{1559};                           // 1: the partners have pointed it out to a player with an S rank
inline constexpr Flag flag_manhole_entered{1191};                              // below the last changing room: 1: entered before the second board, 2: after it

// --- The stars' changing room ---
inline constexpr Flag flag_davi_and_the_door{1029};  // 1: Davi has explained it and stepped aside, 2: again for board 2, 3: explained after the show
inline constexpr Flag flag_davi_aside_again{1266};   // 1: Davi has stepped aside after board 2
inline constexpr Flag flag_curtain_gave_saber{1062};
inline constexpr Flag flag_night_boss_beaten{1050};     // the end of the night with the sword
inline constexpr Flag flag_ice_door_without_key{1103};  // 1: the night ended there on board 2
