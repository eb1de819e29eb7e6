// The show's ranks: Z, C, B, A, S and T, from the worst to the best. Flags store them as numbers. show/evaluation.cpp decides which rank a round gets.
#pragma once

#include <string>

#include "flags/flag.hpp"

namespace rank {
enum { Z, C, B, A, S, T };
inline std::string letter(int rank) { return std::string(1, "ZCBAST"[rank]); }
}  // namespace rank

int ranked_board();                                         // the board whose rank counts now: 0 or 1
bool has_s_rank();                                          // true if the rank of ranked_board() is S or T
std::string scr_get_rank_letter(Flag, bool plain = false);  // plain: the Latin letter in every language
