// The room for each Japanese text. Most of it was measured in the running game, the rest is estimated from the English text's width.
#include <algorithm>
#include <cmath>

#include "japanese.hpp"

namespace resc {

namespace {

// Beginnings of the keys of texts in a battle's panel that leave room for a portrait: the host's, or those of Daroz and Duzazi while they quarrel.
const std::vector<std::string> panel_with_head = {"host_audience",
                                                  "host_grand_finale",
                                                  "host_half",
                                                  "host_machine",
                                                  "host_nearly_gone",
                                                  "host_quarter",
                                                  "host_slogan",
                                                  "host_smell",
                                                  "host_general",
                                                  "host_dodge",
                                                  "host_hit",
                                                  "host_first_battle",
                                                  "couple_none",
                                                  "couple_message",
                                                  "zavuvo_host",
                                                  "photo_",
                                                  "encore_say_it",
                                                  "encore_hands_off",
                                                  "encounter_25",
                                                  "encounter_113",
                                                  "encounter_121",
                                                  "encounter_board4",
                                                  "encounter_zavuvo_on_air",
                                                  "zezeruv_squabble"};
// Beginnings of the keys of texts on the night boards.
const std::vector<std::string> wide_letters = {"shelter_", "mantle_", "night_hiding_place", "night_perfect"};
const std::vector<std::string> things = {"item_", "weapon_", "armor_", "key_", "spell_"};
const std::vector<std::string> heroes = {"_daroz", "_duzazi", "_zideza"};

// Removes pauses, control signs and the end mark.
std::string plain_of(const std::string& text) {
    // A backslash sign is three characters long: at += 2 and the loop's own at++ skip it. A pause
    // such as ^1 is two, while a ^ at the very end stays. \M2* Hi^1!/% becomes * Hi!
    std::string plain;
    for (std::size_t at = 0; at < text.size(); at++) {
        if (text[at] == '\\') at += 2;
        else if (text[at] == '^' && at + 1 < text.size()) at++;
        else plain += text[at];
    }
    // If only / and % are left, find_last_not_of() returns npos, and npos + 1 is 0, so the result
    // is empty.
    return plain.substr(0, plain.find_last_not_of("/%") + 1);
}

// Starts with one row, so an empty text counts as one row of width 0.
struct Rows {
    int count = 1, widest = 0;
};
// Accepts all three signs for a line break, since the English texts use different ones. ab&cde
// gives 2 rows, the widest 3.
Rows rows_of(const std::string& plain) {
    Rows rows;
    int width = 0;
    for (const char letter : plain) {
        const bool breaks = letter == '#' || letter == '&' || letter == '\n';
        rows.count += breaks;
        width = breaks ? 0 : width + 1;
        rows.widest = std::max(rows.widest, width);
    }
    return rows;
}
int part_of(double share, int width) { return static_cast<int>(std::lround(share * width)); }

}  // namespace

// The first rule that fits wins, so the order matters: special keys must stay in front of the
// general rules. Rules with fixed numbers ignore the size of the English text; those with rows or
// part_of() follow it.
TextSpace space_for(const GameText& text) {
    const auto begins = [&](const std::vector<std::string>& beginnings) {
        return std::ranges::any_of(beginnings, [&](const std::string& begin) { return text.key.starts_with(begin); });
    };
    const auto has = [&](std::string_view word) { return text.key.find(word) != std::string::npos; };
    // Compares only the beginning of the path, so board also fits a longer name that begins with
    // it.
    const auto in = [&](std::string_view folder) { return text.file.starts_with(folder); };
    const std::string plain = plain_of(text.english);
    // Looks at plain, so that control signs in front of the asterisk don't hide it.
    const bool is_line = text.part == GameText::talk_line, has_asterisk = plain.starts_with("* ");
    const auto [rows, widest] = rows_of(plain);

    if (begins({"lyrics_"})) return {20, 2, Shown::song};
    if (!is_line && text.key.ends_with("_choice_1")) return {6, 3, Shown::choice};  // a longer one touches the heart in the middle
    // Must stay behind the rule for _choice_1, whose keys contain _choice_ too. The key's last
    // character decides: 2 gives three lines of 8 letters, 3 a single line of 12.
    if (!is_line && has("_choice_")) return text.key.back() < '3' ? TextSpace{8, 3, Shown::choice} : TextSpace{12, 1, Shown::choice};

    if (begins({"quiz_"}) && in("show/quiz/reactions")) return {17, 3, Shown::bubble};
    if (begins({"quiz_"}) && (has("_daroz") || has("_duzazi"))) return {13, 3, Shown::bubble};
    if (begins({"quiz_"}) && in("show/quiz/questions")) {
        // True if one character follows the key's last underscore, as in quiz_x_a, and the English
        // text has no question mark. The index can't underflow, because the key begins with quiz_.
        const bool is_answer = text.key[text.key.size() - 2] == '_' && plain.find('?') == std::string::npos;
        return is_answer ? TextSpace{13, rows, Shown::answer} : TextSpace{22, 3, Shown::board};
    }

    if (is_line && !has_asterisk && (in("board") || in("scenes/backstage"))) return {begins(wide_letters) ? 16 : 22, 3, Shown::board};
    if (begins({"key_card_dug_up", "key_card_washed_away"})) return {22, 3, Shown::board};
    if (begins(panel_with_head) && (has_asterisk || begins({"host_first_battle", "zezeruv_squabble"}))) return {17, 3, Shown::panel};
    // darud gets the narrow room here even without a face, but in the general rule for talk below
    // the wide one even with a face.
    if (has_asterisk && (in("enemies") || in("battle"))) return {text.has_face || text.speaker == "darud" ? 17 : 20, 3, Shown::panel};
    if (has_asterisk && begins({"vending_"}) && (!is_line || has("_check"))) return {14, 5, Shown::talk};  // beside the machine's menu
    if (has_asterisk && text.speaker.starts_with("divo")) return {text.has_face ? 12 : 15, 3, Shown::talk};
    if (has_asterisk && in("minigames/arena")) return {14, 3, Shown::talk};
    if (has_asterisk) return {text.has_face && text.speaker != "darud" ? 14 : 18, 3, Shown::talk};
    if (is_line) return {begins({"illusion_hallway"}) ? 16 : 20, 3, Shown::plain};

    // From here on, no text is a talk line or begins with an asterisk: the two rules above have
    // returned for those.
    if (begins(things) && !begins({"key_card_"})) {
        if (has("_about")) return {22, 2, Shown::still};
        if (text.key.ends_with("_effect")) return {5, 3, Shown::still};
        if (std::ranges::any_of(heroes, has)) return {15, 1, Shown::still};
        return {8, 1, Shown::name};
    }
    // The kind decides which sign typeset() breaks lines with: # for still, & for typed, unless
    // the English text has real line breaks.
    if (begins({"vending_"}) && rows > 1) return {7, 5, plain.find('#') != std::string::npos ? Shown::still : Shown::typed};
    if (begins({"roomname_"})) return {14, 1, Shown::still};
    if (begins({"credits_"})) return {20, 1, Shown::still};  // before the search for balloons: an & in the credits is an "and", no line break
    if (begins({"loading_"})) return {20, rows, Shown::still};
    if (begins({"recruit_"}) && has("_about")) return {15, 4, Shown::wrapped};
    if (begins({"shootout_daroz_asks", "arena_no_tvs_were_harmed"})) return {14, 3, Shown::typed};
    // Searches the English text itself, since plain has lost a % at its end. A widest row of 20
    // letters gives 13 full-width ones, a row of 10 the minimum of 9.
    if (in("enemies") && !begins({"old_about"}) && (text.english.find('&') != std::string::npos || text.english.ends_with('%')))
        return {std::max(9, part_of(.65, widest)), std::max(3, rows), Shown::balloon};
    if (plain.find('\n') != std::string::npos) return {std::max(6, part_of(.7, widest)), rows, Shown::still};
    // A lowercase letter tells speech from a label in capitals. It is an unsigned char because
    // islower() is undefined for negative values.
    const bool is_said = widest > 3 && std::ranges::any_of(plain, [](unsigned char letter) { return std::islower(letter); });
    // A widest row of 30 letters gives 17 (17.4 rounded), one of 20 the minimum of 13.
    if (is_said && (in("board") || in("show") || in("scenes"))) return {std::max(13, part_of(.58, widest)), 3, Shown::bubble};
    // What is left keeps the number of English rows. 20 letters give 12 + 1 = 13.
    return {std::max(7, part_of(.6, widest) + 1), rows, Shown::still};
}

}  // namespace resc
