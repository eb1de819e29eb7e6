#include "show/ranks.hpp"

#include "core/globals.hpp"
#include "core/language.hpp"

std::string scr_get_rank_letter(Flag flag, bool plain) {
    static constexpr std::array<Text, 6> letters{{{"Z", "rank_z"}, {"C", "rank_c"}, {"B", "rank_b"}, {"A", "rank_a"}, {"S", "rank_s"}, {"T", "rank_t"}}};
    const auto value = static_cast<std::size_t>(std::clamp<double>(global::flag[flag], rank::Z, rank::T));
    return plain ? std::string(letters[value].english) : letters[value]();
}
