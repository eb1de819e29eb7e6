// Texts as single letters, and conversions for Japanese.
#pragma once

#include <string>
#include <string_view>

using Letters = std::u32string;

Letters letters_of(std::string_view utf8);
std::string utf8_of(std::u32string_view letters);

bool scr_kana_check(std::string_view text);             // whether it needs a Japanese font
std::string string_to_hiragana(std::string_view text);  // from katakana of both widths
std::string string_to_ascii_from_full_width(std::string_view text);
