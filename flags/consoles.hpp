// The consoles behind the halls: what the player has found, moved and won on their televisions.
#pragma once

#include "flags/flag.hpp"

inline constexpr Flag flag_bells{1142};  // 1: the block is up; 2: Duzazi was a stool meanwhile

inline constexpr Flag flag_dice_tricks{1088};  // number of the last trick, of six
inline constexpr Flag flag_dice_proof{1098};   // 1: there is a photo of him with his die

inline constexpr Flag flag_block_x{1109}, flag_block_y{1110};  // the block's position in the first room; the second room shows the same block
inline constexpr Flag flag_block{1111};                        // 1: the block has fallen down; 2: the spikes are open
inline constexpr Flag flag_block_door{1112};                   // 1: the wall in the second room is open

inline constexpr Flag flag_book{1092};        // Dazerud's search: 1 to the right, 2 a wardrobe, 3 it is empty, 4 Rova has the ticket
inline constexpr Flag flag_book_talks{1141};  // number of times that Dazerud has mumbled

inline constexpr Flag flag_river{1097};  // 1: the river runs and has washed out a card; 2: the party has the card

inline constexpr Flag flag_pond_bridge{1106}, flag_pond_full{1107}, flag_pond_flowers{1108}, flag_pond_dug{1169};  // flowers: number pulled out
inline constexpr Flag flag_gallery_hundred{1246};                                                                  // 1: the 100 POINTs there are dug up
