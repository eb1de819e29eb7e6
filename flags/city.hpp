// The neon city of the previous journey.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_mice_and_zideza{415};     // why the mice come to Zideza: 1 they like her, 2 unknown, 3 she looks the part
inline constexpr Flag flag_ride_with_zideza{455};    // 1: Zideza has agreed
inline constexpr Flag flag_daroz_asked_whom{437};    // whom Rova would take along, as Daroz asked: 1 Zideza, 2 Duzazi, 3 Daroz, 4 no answer
inline constexpr Flag flag_box_bagels{423};          // bagels taken out of the box: up to 4
inline constexpr Flag flag_ziks_bagels{354};         // number of bagels from Zik, paid or not
inline constexpr Flag flag_article_read{463};        // 1: Duzazi's, on losing recruits
inline constexpr Flag flag_disk_and_mannequin{459};  // 1: the disk didn't fit into the mannequin
inline constexpr Flag flag_dream_talk{928};          // below 2: Zideza answers, from 2 on she is afraid
inline constexpr Flag flag_somebody_met{910};        // 2: the man with the egg has had an answer
inline constexpr Flag flag_somebody_met_again{917};  // 3: met in the city, too
inline constexpr Flag flag_cliff_hole_empty{460};    // 1: the party has reached into the hole
inline constexpr Flag flag_thinks_of{307};           // the person that Rova has thought of: 2 Daroz, 3 Zideza, 4 Dazaze
inline constexpr Flag flag_paintings_sorted{419};    // 1 all right, 2 nearly: Vuvozoz begins her battle with 100 or 50 % mercy
