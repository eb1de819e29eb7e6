// Splits texts into letters and control signs.
#pragma once

#include <string>
#include <vector>

namespace resc {

struct Mark {
    std::u32string text;  // い, `%, ^3, ~1 or \cY
    int width() const;    // in halves of a full-width letter
    char32_t letter() const { return text.back(); }
};
std::vector<Mark> marks_of(std::u32string_view text);
std::string utf8(std::u32string_view text);

// Letters that must not begin a line.
inline constexpr std::u32string_view never_first = U"、。，．・！？!?…）」』】ー〜々ぁぃぅぇぉっゃゅょァィゥェォッャュョ％%)";

inline bool one_of(std::u32string_view letters, char32_t letter) { return letters.find(letter) != letters.npos; }

}  // namespace resc
