// Flags of battles: their rules, and how they ended.
#pragma once

#include "flags/flag.hpp"

// --- Rules of the next battle ---
namespace battle_music {
enum { none, by_battle, by_caller };  // what starts the song. scr_battle() replaces `none` with `by_battle`
}
inline constexpr Flag flag_battle_music{9};      // battle_music
inline constexpr Flag flag_three_buttons{13};    // 1: each hero strikes with a button of their own
inline constexpr Flag flag_menus_remember{14};   // 1: menus open where they were left
inline constexpr Flag flag_never_slow{22};       // 1: the cancel button doesn't slow down the soul
inline constexpr Flag flag_practice_defeat{35};  // after a defeat, 0: game over, 1: only the battle ends, 2: the room restarts
inline constexpr Flag flag_practice_lost{36};    // 1: the practice was lost, so no next battle follows
inline constexpr Flag flag_no_money{37};         // 1: a victory brings no money
inline constexpr Flag flag_wordless_victory{38};
inline constexpr Flag flag_won_at_turns_end{39};
inline constexpr Flag flag_next_battle{60};  // number of the battle that follows at once; 0: none
inline constexpr Flag flag_no_recruits{61};  // 1: spared enemies aren't recruited, and beaten ones aren't lost

// --- How it ended: 1 beaten, 2 spared, 3 pacified, 4 not counted, 5 beaten by Daroz alone, 6 frozen ---
inline constexpr Flag flag_battle_outcome{50};
inline constexpr FlagRow flag_enemy_outcomes{51, 3};
inline constexpr Flag flag_outcome_goes_to{54};                // number of the story flag that gets the outcome, too; 0: none
inline constexpr Flag flag_touched_x{55}, flag_touched_y{56};  // position of the roaming enemy when it was touched
inline constexpr Flag flag_violence{63};                       // 1: the party grows stronger at the end of the battle

// --- Counted in all battles ---
inline constexpr Flag flag_count_beaten{40}, flag_count_spared{41}, flag_count_pacified{42}, flag_count_beaten_by_daroz{43}, flag_count_killed{44},
    flag_count_frozen{45}, flag_frozen_battles{926};

inline constexpr Flag flag_zezeruv_bribes{509}, flag_zezeruv_cheats{510};
inline constexpr Flag flag_daroz_blinked{511};              // when Zavuvo took her picture
inline constexpr FlagRow flag_heroes_photographed{513, 3};  // by Zavuvo: Rova, Daroz, Duzazi

inline constexpr Flag flag_watercoolers_met{1119};
inline constexpr FlagRow flag_encounters{580, 14};  // outcomes of most of this chapter's battles
inline constexpr FlagRow flag_recruits{600, 80};    // by the enemy's type: 0 to 1 the share of spares, -1 lost
inline constexpr FlagRow flag_cafe_seats{800, 4};   // type of the recruit in each seat
