// Battles: how they go, and how they ended.
#pragma once

#include "flags/flag.hpp"

// --- How this one goes ---
inline constexpr Flag flag_battle_music{9};      // 1: an ordinary song; 2: whoever starts the battle plays one
inline constexpr Flag flag_three_buttons{13};    // 1: a button for each hero's blow
inline constexpr Flag flag_menus_remember{14};   // 1: each begins where it was left
inline constexpr Flag flag_never_slow{22};       // 1: the soul doesn't slow down at a button
inline constexpr Flag flag_practice_defeat{35};  // 0 the game is over, 1 only the battle, 2 begins the room again
inline constexpr Flag flag_practice_lost{36};    // 1: nothing follows
inline constexpr Flag flag_unpaid{37};           // 1: a victory brings no money
inline constexpr Flag flag_wordless_victory{38};
inline constexpr Flag flag_won_at_turns_end{39};
inline constexpr Flag flag_next_battle{60};  // follows at once; 0: none
inline constexpr Flag flag_no_recruits{61};  // 1: spared enemies don't count

// --- How it ended: 1 beaten, 2 spared, 3 pacified, 5 beaten by Daroz alone, 6 frozen ---
inline constexpr Flag flag_battle_outcome{50};
inline constexpr FlagRow flag_enemy_outcomes{51, 3};
inline constexpr Flag flag_outcome_goes_to{54};                // the number of the story flag that gets it, too; 0: none
inline constexpr Flag flag_touched_x{55}, flag_touched_y{56};  // where the roaming enemy stood
inline constexpr Flag flag_violence{63};                       // 1: the party grows stronger at the end

// --- Counted in all battles ---
inline constexpr Flag flag_count_beaten{40}, flag_count_spared{41}, flag_count_pacified{42}, flag_count_beaten_by_daroz{43}, flag_count_killed{44},
    flag_count_frozen{45}, flag_frozen_battles{926};

inline constexpr Flag flag_zezeruv_bribes{509}, flag_zezeruv_cheats{510};
inline constexpr Flag flag_daroz_blinked{511};              // when Zavuvo took her picture
inline constexpr FlagRow flag_heroes_photographed{513, 3};  // by Zavuvo: Rova, Daroz, Duzazi

inline constexpr Flag flag_watercoolers_met{1119};
inline constexpr FlagRow flag_encounters{580, 14};  // how each of this chapter's battles ended
inline constexpr FlagRow flag_recruits{600, 80};    // by the enemy's type: 0 to 1 the share of spares, -1 lost
inline constexpr FlagRow flag_cafe_seats{800, 4};   // the type of the recruit who sits there
