// What the show thinks of somebody: Z, C, B, A, S or T, from the worst to the best. Flags keep ranks as numbers.
#pragma once

#include <string>

namespace rank {
enum { Z, C, B, A, S, T };
enum Flag { board_1 = 1173, board_2 = 1174, chef = 1194, concert = 1196, arena = 1198, hard_concert = 1280 };
}  // namespace rank

std::string scr_get_rank_letter(int flag, bool plain = false);  // plain: the Latin letter in every language
