/*
 * Reads ranks that flags store as numbers. The plot selects which board's flag counts, and
 * has_s_rank() needs only one comparison because the numbers rise with the rank: S is 4, T is 5.
 */
#include "show/ranks.hpp"

#include "core/globals.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "flags/board.hpp"
#include "flags/plot.hpp"

int ranked_board() { return global::plot < plot::had_enough ? 0 : 1; }
bool has_s_rank() { return static_cast<int>(global::flag[flag_board_rank + ranked_board()]) >= rank::S; }

std::string scr_get_rank_letter(Flag flag, bool plain) {
    // In the order of the rank numbers.
    static constexpr std::array<Text, 6> letters{{{"Z", "rank_z"}, {"C", "rank_c"}, {"B", "rank_b"}, {"A", "rank_a"}, {"S", "rank_s"}, {"T", "rank_t"}}};
    const Text& letter = nearest_entry(letters, global::flag[flag]);
    return plain ? std::string(letter.english) : letter();
}
