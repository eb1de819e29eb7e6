// Flags that saves of the earlier chapters bring along.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_network{309};                                               // 8: the disk is in the machine, from 9 on: done
inline constexpr Flag flag_disk_handed_over{454}, flag_disk_kept{456};                 // 1: this happened to the disk
inline constexpr FlagRow flag_machine_parts{220, 6};                                   // three shapes, then three colours; a quiz asks for them
inline constexpr Flag flag_ravorezodo_recruited{254};                                  // above 0
inline constexpr Flag flag_rozozi_pirate_hat{326};                                     // 1: worn in his portraits
inline constexpr Flag flag_puzzle_piece_gone{215}, flag_puzzle_piece_remembered{251};  // 1: he has made way; 1: he had by the time of the checkerboard
inline constexpr Flag flag_dizura_got_pasta{356};                                      // above 0: Dizura was given pasta while he was a stone
inline constexpr Flag flag_cursor_stays{357};                                          // 1: at the western cliff
inline constexpr Flag flag_dizir_misses_zideza{388};                                   // 1: the Dizir talks about her in the castle
inline constexpr Flag flag_western_chest{468};                                         // 0 none, 2 holds the weapon
inline constexpr Flag flag_for_later_chapters{457};                                    // 1 in every new game
inline constexpr Flag flag_rurozas_met{500}, flag_round_four{426};                     // change the texts in these battles
inline constexpr Flag flag_izivi_knows_better{246}, flag_mice_faced{379};              // change the actions in these battles

// Outcomes of the secret battles; 0: not fought. The first flag is 1 to 5 on the way to its battle.
inline constexpr Flag flag_secret_boss_1{241}, flag_secret_boss_2{571}, flag_secret_boss_3{1047};

// The route on which everything freezes.
inline constexpr Flag flag_frost_progress{915};  // may be fractional
inline constexpr Flag flag_frost_failed{916};    // 1: for good
inline constexpr FlagRow flag_frost_fights_1{531, 5}, flag_frost_fights_2{553, 4}, flag_frost_fights_3{559, 9};
inline constexpr Flag flag_frost_fight_alone{538};

inline constexpr Flag flag_dojo_known{431}, flag_waiter_known{464};  // 1: has introduced himself to the party
inline constexpr FlagRow flag_dojo_prizes{810, 5};                   // 2: taken
