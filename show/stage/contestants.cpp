/*
 * Turns letters of a name into numbers and refuses some three-letter names. In Japanese a number
 * is a place in the katakana table, so the table's order matters; otherwise it counts from A as 0.
 */
#include "show/stage/contestants.hpp"

#include "core/language.hpp"
#include "engine/engine.hpp"

const Letters& scr_ja_alphanumericarray() {
    static const Letters katakana =
        U"アイウエオカキクケコガギグゲゴサシスセソザジズゼゾタチツテトダヂヅデドナニヌネノハヒフヘホバビブベボパピプペポマミムメモヤユヨラリルレロワヲン";
    return katakana;
}

// Gives -4 unless the text is exactly one letter of the table; "ウ" gives 2.
int scr_ja_alphanumericarray_check(std::string_view letter) {
    const Letters wanted = letters_of(letter);
    const std::size_t place = wanted.size() == 1 ? scr_ja_alphanumericarray().find(wanted[0]) : Letters::npos;
    return place == Letters::npos ? -4 : static_cast<int>(place);
}

bool scr_nameentrybadcheck(const std::array<int, 3>& letter) {
    if (global::lang == "ja") {
        constexpr std::u32string_view refused = U"コゲバボポ";
        const auto last = static_cast<std::size_t>(letter[2]);
        // The cast turns a negative letter into a huge number, so the test of the size also keeps
        // that one from reading outside the table.
        return last < scr_ja_alphanumericarray().size() && refused.find(scr_ja_alphanumericarray()[last]) != refused.npos;
    }
    // The first two letters, and the third ones that make them rude.
    constexpr std::pair<std::string_view, std::string_view> rude[] = {{"FU", "CKQX"}, {"CU", "M"}, {"SE", "X"}, {"CO", "CKQ"}, {"DI", "CK"}};
    const auto is = [&](std::size_t i, char wanted) { return letter[i] == wanted - 'A'; };
    // G is 6, and as the third letter it is refused whatever the first two are.
    if (is(2, 'G')) return true;
    return std::ranges::any_of(rude, [&](const auto& group) {
        return is(0, group.first[0]) && is(1, group.first[1]) && std::ranges::any_of(group.second, [&](char third) { return is(2, third); });
    });
}
