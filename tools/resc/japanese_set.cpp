// Typesets Japanese texts: adds everything that translators needn't write.
#include <algorithm>
#include <cmath>
#include <limits>
#include <map>

#include "font.hpp"
#include "japanese.hpp"
#include "japanese_marks.hpp"

namespace resc {

// The first letter decides, so a mark mustn't be empty; marks_of() makes none that is. For
// ordinary letters and ` signs the last letter counts: `% is as narrow as %, and い takes 2.
int Mark::width() const {
    const char32_t sign = text[0];
    if (sign == U'\\' && text.size() > 1) return text[1] == U'O' ? 10 : text[1] == U'I' ? 3 : text[1] == U'*' ? 2 : 0;  // pictures in the line
    if (sign == U'^' || sign == U'\\') return 0;
    if (sign == U'~') return 4;  // replaced by a name or a number
    return letter() < 0x100 ? 1 : 2;
}

// Backslash signs have three letters, ` takes the next letter with it, and ^ or ~ does so only
// before a digit. \M2い^1 gives \M2, い and ^1. A sign cut off by the text's end becomes a shorter
// mark.
std::vector<Mark> marks_of(std::u32string_view text) {
    std::vector<Mark> marks;
    const auto digit = [&](std::size_t at) { return at < text.size() && text[at] >= U'0' && text[at] <= U'9'; };
    for (std::size_t at = 0, size = 1; at < text.size(); at += size) {
        size = text[at] == U'\\' ? 3 : text[at] == U'`' || ((text[at] == U'^' || text[at] == U'~') && digit(at + 1)) ? 2 : 1;
        size = std::min(size, text.size() - at);
        marks.push_back({std::u32string(text.substr(at, size))});
    }
    return marks;
}

std::string utf8(std::u32string_view text) {
    std::string bytes;
    const auto add = [&](char32_t byte) { bytes += static_cast<char>(byte); };
    for (const char32_t letter : text) {
        if (letter < 0x80) {
            add(letter);
            continue;
        }
        // Each branch leaves the last six bits to the line behind them. い, U+3044, takes the
        // second one: e3, 81 and then 84.
        if (letter < 0x800) add(0xc0 | letter >> 6);
        else if (letter < 0x10000) add(0xe0 | letter >> 12), add(0x80 | (letter >> 6 & 0x3f));
        else add(0xf0 | letter >> 18), add(0x80 | (letter >> 12 & 0x3f)), add(0x80 | (letter >> 6 & 0x3f));
        add(0x80 | (letter & 0x3f));
    }
    return bytes;
}

namespace {

using Text = std::u32string;

constexpr std::u32string_view stops = U"、。！？…", blanks = U" 　", never_last = U"（「『【(";

bool is_hiragana(char32_t letter) { return U'ぁ' <= letter && letter <= U'ん'; }
bool is_digit(char32_t letter) { return U'0' <= letter && letter <= U'9'; }
// Also true for \O, a picture. Behind either sign the sentence goes on, so blanks and pauses are
// added before them, but not before other backslash signs.
bool is_colour(const Text& text, std::size_t at) { return text[at] == U'\\' && at + 1 < text.size() && one_of(U"cO", text[at + 1]); }

// Adds a half-width blank after ！ and ？ if the text continues.
Text with_blanks(const Text& text) {
    Text spaced;
    for (std::size_t at = 0; at < text.size(); at++) {
        spaced += text[at];
        if (!one_of(U"！？", text[at]) || at + 1 == text.size()) continue;
        if (!one_of(U"！？。、…）」』&#^\n \\", text[at + 1]) || is_colour(text, at + 1)) spaced += U' ';
    }
    return spaced;
}

// Adds a short pause where 、。！？ or … end a phrase within the text. It is in front of their last letter, which the writer shows before it waits.
Text with_pauses(const Text& text) {
    Text paused;
    for (std::size_t at = 0; at < text.size();) {
        std::size_t end = at;
        while (end < text.size() && one_of(stops, text[end])) end++;
        // Skips a stop that has ^ and a digit in front of it, so ^1。 gets no second pause. A
        // longer run such as ^1…… still gets one before its last letter.
        const std::size_t begin = at + (at >= 2 && text[at - 2] == U'^' && is_digit(text[at - 1]));  // the text has a pause here
        const bool goes_on = end < text.size() && (!one_of(U"、。！？…）」』&^\\", text[end]) || is_colour(text, end));
        if (begin < end && goes_on) {
            paused += text.substr(at, end - at - 1) + U"^1" + text[end - 1];
            at = end;
        } else {
            paused += text.substr(at, std::max<std::size_t>(end - at, 1));
            at = std::max(end, at + 1);
        }
    }
    return paused;
}

// --- Line breaks ------------------------------------------------------------------------------------------------------

constexpr double poor = 1500, forbidden = 10000;
constexpr std::size_t longest_first_word = 4;  // letters

// Breaks words into lines by price: price_of_break() rates a place, cheapest() finds the best
// combination of places, and lines() searches again with a higher price per line if there are too
// many.
class Wrapping {
public:
    Wrapping(const Text& text, TextSpace space) : marks(marks_of(text)), space(space) {
        for (const Mark& mark : marks)
            if (mark.width()) visible += mark.letter();
    }

    // Returns the lines with the lowest total cost. There can be more of them than fit; faults() reports this.
    std::vector<Text> lines() const {
        std::vector<Text> found;
        // At 500, two more lines cost less than one poor break (1500). At 5000, even three poor
        // breaks (4500) cost less than one more line. A forbidden break is only expensive, so it
        // is still taken where nothing else fits.
        for (const double line_price : {500., 5000.}) {  // cost per line; the second accepts poor breaks rather than a line too many
            found = cheapest(line_price);
            if (found.size() <= static_cast<std::size_t>(space.lines)) break;
        }
        return found;
    }

private:
    int width(const Mark& mark) const { return space.shown == Shown::board && mark.width() == 1 ? 2 : mark.width(); }  // boards have cells

    // ways[end] holds the lowest price for the marks before end, and where their last line begins.
    // Each end tries every beginning whose line fits, and builds on prices that are already final.
    std::vector<Text> cheapest(double line_price) const {
        struct Way {
            double price = std::numeric_limits<double>::infinity();
            std::size_t from = 0;
        };
        std::vector<Way> ways(marks.size() + 1);
        ways[0].price = 0;
        std::size_t letters_before = 0;
        for (std::size_t end = 1; end <= marks.size(); end++) {
            letters_before += marks[end - 1].width() != 0;
            const bool is_last = end == marks.size();
            const double break_price = is_last ? 0 : price_of_break(end, letters_before);
            // 14 letters give 29 halves. Outside boards, 14 full-width letters and a half-width
            // blank (28 + 1) therefore still fit; the blank is erased below.
            double left = 2 * space.letters + 1;
            for (std::size_t begin = end; begin-- > 0;) {
                left -= width(marks[begin]);
                if (left < 0) break;
                // Unused room costs its square, which evens out the lines: 16 halves left cost 4,
                // 8 cost 1. The last line may be short for free.
                const double price = ways[begin].price + line_price + break_price + (is_last ? 0 : left * left / 64);
                if (price < ways[end].price) ways[end] = {price, begin};
            }
        }
        std::vector<Text> found;
        // Happens if a single mark is wider than a line. typeset() then leaves the words unbroken.
        if (std::isinf(ways.back().price)) return found;
        for (std::size_t end = marks.size(); end > 0; end = ways[end].from) {
            Text line;
            for (std::size_t at = ways[end].from; at < end; at++) line += marks[at].text;
            line.erase(0, std::min(line.find_first_not_of(U' '), line.size()));
            line.erase(line.find_last_not_of(U' ') + 1);
            found.insert(found.begin(), line);
        }
        return found;
    }

    // Cost of a line break before marks[at].
    double price_of_break(std::size_t at, std::size_t letters_before) const {
        // Without a visible letter on both sides a line would hold only signs, and the two
        // accesses below could go out of range. Behind ^1 a break would part the pause from its
        // letter.
        if (letters_before == 0 || letters_before == visible.size() || marks[at - 1].text[0] == U'^') return forbidden;
        const char32_t before = visible[letters_before - 1], after = visible[letters_before];
        if (one_of(never_first, after) || one_of(never_last, before)) return forbidden;
        // Makes the blank behind a stop, such as the one from with_blanks(), as good a place as
        // the stop itself: 0 instead of 30.
        const bool behind_stop = letters_before < 2 || one_of(U"。！？", visible[letters_before - 2]);
        if (before == U'…') {  // in ……それは it belongs to the word behind it
            // Behind でも…… a break costs 10, because a word precedes the dots. In 。……それは they open
            // a sentence, so the break is poor.
            const std::size_t word = visible.find_last_not_of(U'…', letters_before - 1);
            return word == visible.npos || one_of(U" 　。！？「（", visible[word]) ? poor : 10;
        }
        if (one_of(U"。！？", before) || (behind_stop && one_of(blanks, before))) return 0;
        if (before == U'、') return 5;
        if (one_of(blanks, before)) return 30;
        // Hiragana behind a closing bracket may be a particle, like と in 「はい」と, that belongs to
        // the quotation.
        if (one_of(U"）」』", before)) return is_hiragana(after) ? 200 : 0;
        const double left_behind = begins_a_sentence(letters_before) ? 700 : 0;
        // A change from hiragana to other letters serves as the border between words. In はい。ぼくは犬 a
        // break before 犬 costs 40 + 700, since ぼくは would stay behind alone.
        if (is_hiragana(before) && !is_hiragana(after)) return 40 + left_behind;
        return before == U'を' ? 100 + left_behind : poor;
    }

    // True if a sentence's first word would be alone at the end of a line.
    bool begins_a_sentence(std::size_t letters_before) const {
        const std::size_t stop = visible.find_last_of(U"。！？", letters_before - 1);
        // In はい。ぼくは犬, 6 letters precede 犬 and the stop is at 2, so the word has 6 - 2 - 1 = 3
        // letters. A blank behind the stop is allowed for. The text's first word has no stop
        // before it and doesn't count.
        return stop != visible.npos && letters_before - stop - 1 <= longest_first_word + one_of(blanks, visible[stop + 1]);
    }

    std::vector<Mark> marks;
    TextSpace space;
    // One letter for each mark with a width. So letters_before, a count of such marks, is also the
    // index of the letter behind the break.
    Text visible;
};

// --- Where a text begins and ends -------------------------------------------------------------------------------------------

struct Ends {
    Text signs, stop;  // such as \M2 and /%
};
// Returns the signs at the text's end. A % after a number is only a letter, and \O is a picture among the words.
Ends ends_of(const Text& text, std::u32string_view sign_letters) {
    Text stop;
    // The longer endings come first, otherwise /% would be taken for a lone %.
    for (const char32_t* one : {U"/%", U"%%", U"/", U"%"})
        if (text.ends_with(one)) {
            stop = one;
            break;
        }
    if (stop == U"%" && text.size() > 1 && is_digit(text[text.size() - 2])) stop.clear();
    std::size_t begin = text.size() - stop.size();
    const auto is_sign = [&](char32_t letter) { return one_of(sign_letters, letter) || (letter >= U'A' && letter <= U'Z' && letter != U'O'); };
    while (begin >= 3 && text[begin - 3] == U'\\' && is_sign(text[begin - 2])) begin -= 3;
    return {text.substr(begin, text.size() - stop.size() - begin), stop};
}

// Returns the length of the backslash signs at the beginning, three letters each, up to one whose
// letter is the exception.
std::size_t signs_before(const Text& text, char32_t except = 0) {
    std::size_t at = 0;
    while (at + 2 < text.size() && text[at] == U'\\' && text[at + 1] != except) at += 3;
    return at;
}
bool has_asterisk(const Text& text) { return text.compare(signs_before(text), 2, U"* ") == 0; }

void replace_all(Text& text, std::u32string_view any_of, char32_t by) {
    for (char32_t& letter : text)
        if (one_of(any_of, letter)) letter = by;
}

}  // namespace

std::string typeset(const std::string& japanese, const GameText& about) {
    const TextSpace space = space_for(about);
    if (space.shown == Shown::song || space.shown == Shown::name || space.shown == Shown::answer || space.shown == Shown::wrapped) return japanese;

    const Text english = characters(about.english);
    Text text = characters(japanese);
    const bool is_still = space.shown == Shown::still || space.shown == Shown::bubble || space.shown == Shown::choice;
    const char32_t new_line = english.find(U'\n') != Text::npos ? U'\n' : is_still ? U'#' : U'&';
    if (new_line == U'\n') {
        // Must come before the other steps, which take a backslash for the start of a sign of
        // three letters.
        for (std::size_t at; (at = text.find(U"\\n")) != Text::npos;) text.replace(at, 2, U"\n");
        replace_all(text, U"#&", U'\n');
    }

    if (const std::size_t signs = signs_before(english); space.shown != Shown::choice && signs && !text.starts_with(U'\\'))
        text = english.substr(0, signs) + text;
    const bool asterisk = has_asterisk(english);
    // Goes behind signs like \M2 but in front of a colour: \M2\cYはい becomes \M2* \cYはい.
    if (asterisk && !has_asterisk(text)) text.insert(signs_before(text, U'c'), U"* ");
    text = with_blanks(text);
    if (space.shown == Shown::talk || space.shown == Shown::plain || space.shown == Shown::panel || space.shown == Shown::board ||
        space.shown == Shown::balloon)
        text = with_pauses(text);
    const Ends ends = ends_of(english, U"f");
    // With * Hi.\M0/% in English, はい。 becomes はい。\M0/%. Signs that the translation already ends
    // with aren't doubled.
    if (!text.ends_with(U'/') && !text.ends_with(U'%')) text += (text.ends_with(ends.signs) ? U"" : ends.signs) + ends.stop;
    if (text.starts_with(new_line)) return utf8(text);  // a choice that is centred by a blank line above it keeps its own line breaks

    std::size_t begin = signs_before(text);
    if (text.compare(begin, 2, U"* ") == 0) begin += 2;
    // Searches only behind begin, so that opening signs aren't counted as closing ones too if
    // there are no words.
    const Ends own = ends_of(text.substr(begin), U"");
    const std::size_t end = text.size() - own.signs.size() - own.stop.size();
    Text words = text.substr(begin, end - begin);
    // A single line break by the translator switches off wrapping for the whole text.
    if (words.find(new_line) == Text::npos && space.lines > 1) {
        if (const std::vector<Text> lines = Wrapping(words, space).lines(); !lines.empty()) {
            words = lines[0];
            for (std::size_t line = 1; line < lines.size(); line++) words += new_line + lines[line];
        }
    }
    // Done after wrapping, so the room from space_for() counts neither the asterisk nor this
    // blank.
    if (asterisk)  // the next lines begin below the words, not below the asterisk
        for (std::size_t at = 0; (at = words.find(new_line, at)) != Text::npos; at++)
            if (at + 1 < words.size() && words.compare(at + 1, 2, U"* ") != 0) words.insert(at + 1, U"　");
    return utf8(text.substr(0, begin) + words + text.substr(end));
}

}  // namespace resc
