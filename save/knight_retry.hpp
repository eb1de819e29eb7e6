// A defeat by the knight leads right before its sword, not to the ceremony minutes earlier. These are places in global::tempflag, which
// no file keeps: the scene reads where it begins, and how often that has happened.
#pragma once

#include <cstddef>

namespace knight_retry {
inline constexpr std::size_t begins_at = 90, losses = 91, is_fought = 93;
inline constexpr int before_its_sword = 4;
}  // namespace knight_retry
