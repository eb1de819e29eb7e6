/*
 * Decodes UTF-8 into whole code points and encodes them again, so that letters can be compared and
 * replaced by number. Both conversions take the same path: letters_of, a change letter by letter,
 * utf8_of. The one to hiragana also looks back at the letter it has just written, because a
 * half-width voicing mark is a character of its own.
 */
#include "core/letters.hpp"

#include <algorithm>

namespace {

constexpr char32_t first_kana = 0x3040;
constexpr char32_t voicing = U'゛', half_voicing = U'゜';

// The hiragana for each half-width character from U+FF61 on.
constexpr std::u32string_view narrow =
    U"。「」、・をぁぃぅぇぉゃゅょっーあいうえおかきくけこさしすせそたちつてとなにぬねのはひふへほまみむめもやゆよらりるれろわん゛゜";
// Pairs by position: a letter and its partner need the same index in both strings.
constexpr std::u32string_view voiceless = U"かきくけこさしすせそたちつてとはひふへほ", voiced = U"がぎぐげござじずぜぞだぢづでどばびぶべぼ";
constexpr std::u32string_view h_row = U"はひふへほ", p_row = U"ぱぴぷぺぽ";

// The letter in `to` at the position that `letter` has in `from`; 0 if it isn't there.
char32_t partner(char32_t letter, std::u32string_view from, std::u32string_view to) {
    const std::size_t place = from.find(letter);
    return place == from.npos ? 0 : to[place];
}

}  // namespace

Letters letters_of(std::string_view utf8) {
    Letters letters;
    letters.reserve(utf8.size());
    for (std::size_t i = 0; i < utf8.size();) {
        // Yields 0 past the end, so a sequence that is cut off doesn't read beyond the text.
        const auto byte = [&] { return static_cast<unsigned char>(i < utf8.size() ? utf8[i++] : 0); };
        const char32_t first = byte();
        const int more = first >= 0xf0 ? 3 : first >= 0xe0 ? 2 : first >= 0xc0 ? 1 : 0;
        // The mask keeps the first byte's share of the number: for あ, e3 81 82, the parts 3, 1 and
        // 2 make 0x3042.
        char32_t letter = more ? first & (0x3fu >> more) : first;
        for (int n = 0; n < more; n++) letter = letter << 6 | (byte() & 0x3fu);
        letters += letter;
    }
    return letters;
}

std::string utf8_of(std::u32string_view letters) {
    std::string text;
    for (const char32_t letter : letters) {
        const int more = letter >= 0x10000 ? 3 : letter >= 0x800 ? 2 : letter >= 0x80 ? 1 : 0;
        const char32_t first = more ? 0xff00u >> (more + 1) & 0xffu : 0;  // as many leading ones as bytes
        text += static_cast<char>(first | letter >> 6 * more);
        for (int n = more - 1; n >= 0; n--) text += static_cast<char>(0x80u | (letter >> 6 * n & 0x3fu));
    }
    return text;
}

bool scr_kana_check(std::string_view text) {
    // Kanji and full-width forms are above this too, but 、 and 。 (0x3001, 0x3002) are below and
    // don't count.
    return std::ranges::any_of(letters_of(text), [](char32_t letter) { return letter >= first_kana; });
}

std::string string_to_hiragana(std::string_view text) {
    Letters result;
    for (char32_t letter : letters_of(text)) {
        // ア 0x30a2 becomes あ 0x3042.
        if (letter >= 0x30a1 && letter <= 0x30f6) letter -= 96;
        if (letter < 0xff61 || letter > 0xff9f) {
            result += letter;
            continue;
        }
        letter = narrow[letter - 0xff61];
        const char32_t last = result.empty() ? U'\0' : result.back();
        // With ｶ and ﾞ, か is already in the result and becomes が. A mark without a partner before
        // it stays a letter.
        const char32_t merged = letter == voicing ? partner(last, voiceless, voiced) : letter == half_voicing ? partner(last, h_row, p_row) : 0;
        if (merged) result.back() = merged;
        else result += letter;
    }
    return utf8_of(result);
}

std::string string_to_ascii_from_full_width(std::string_view text) {
    Letters letters = letters_of(text);
    for (char32_t& letter : letters) {
        // Ａ 0xff21 becomes 0x41. The wide space is outside this block and needs its own line.
        if (letter >= 0xff01 && letter <= 0xff5e) letter -= 0xff01 - U'!';
        if (letter == U'\u3000') letter = U' ';
    }
    return utf8_of(letters);
}
