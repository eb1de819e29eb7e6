// The world behind the screens: its halls, and the cellar below them.
#pragma once

#include "flags/flag.hpp"

// --- Halls ---
inline constexpr FlagRow flag_floor_quizzes{1131, 2};                   // 1: answered; the two quizzes in scenes/halls/quiz_hall.cpp
inline constexpr Flag flag_staff_was_hired{1235};                       // 1: the host has fired all of his staff and hired them back
inline constexpr Flag flag_first_camera{143}, flag_second_camera{144};  // never set: no audience in the patrolled hall until the chest is examined
inline constexpr Flag flag_hall_chest{1467};                            // 1: the chest is empty, and the third camera always has an audience

// --- Cellar ---
inline constexpr Flag flag_sneaking_explained{1135};  // 1: Daroz has seen the lights
inline constexpr Flag flag_sneaks_fast{1184};         // 1: the party has given up sneaking slowly
inline constexpr Flag flag_lights_off{1137};          // 1: switched off with the switch in the trash
inline constexpr Flag flag_chains{1243};              // beside the falling lights: 1: the party was caught and put behind the chain, 2: the chain is off
inline constexpr Flag flag_cooler_visits{1143};       // 0 to 5: visits to their quiet room, after which coolers wait outside; 50: they were fought
inline constexpr Flag flag_confessed{1093};           // 1: the player has answered "I'm a cheater"
inline constexpr Flag flag_guard_battles{1051};       // number of battles with guards that had caught the party
inline constexpr Flag flag_smuggler_met{1250};        // 1: Rova has talked to the smuggler in the cage
inline constexpr Flag flag_tears_controller{1060};    // 1: Dezoda can be played on the consoles
inline constexpr Flag flag_coolers_fought{1443};      // outcome of the battle with the coolers
inline constexpr Flag flag_rematch_offered{1511};     // 1: Dezoda and Rerozi have asked for one
inline constexpr FlagRow flag_roamers{1640, 8};       // outcomes of the battles with the enemies that walk about
