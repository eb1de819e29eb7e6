// What the show thinks of somebody: Z, C, B, A, S or T, from the worst to the best. Flags keep ranks as numbers.
// What a round has to be worth for each: show/evaluation.cpp.
#pragma once

#include <string>

#include "flags/flag.hpp"

namespace rank {
enum { Z, C, B, A, S, T };
inline std::string letter(int rank) { return std::string(1, "ZCBAST"[rank]); }
}  // namespace rank

int ranked_board();                                         // whose rank counts now: 0 or 1
bool is_a_star();                                           // it is an S, or better
std::string scr_get_rank_letter(Flag, bool plain = false);  // plain: the Latin letter in every language
