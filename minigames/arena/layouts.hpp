// Where houses rise.
#pragma once

#include <array>
#include <string_view>

struct Layout {
    double left, top, apart_x, apart_y;  // place of the first character in `rows`; distances between neighbours. X: a house
    std::array<std::string_view, 5> rows;
};

namespace layout {

inline constexpr Layout ring{50, 192, 76, 38, {".XXXXXXXXXXXXXX.", "X..............X", "X..............X", ".XXXXXXXXXXXXXX."}};
inline constexpr Layout eye{50, 190, 76, 32, {"..XXX......XXX..", ".X...XXXXXX...X.", "X..............X", ".X...XX..XX...X.", "..XXX......XXX.."}};
inline constexpr Layout fish{-10, 190, 66, 32, {"...XX...X.......", "..X..X.X........", ".X....X.........", "..X..X.X........", "...XX...X......."}};

}  // namespace layout
