// Computes the positions of the letters and syllables in a sung line. All letters are as wide as their cell.
#include "core/language.hpp"
#include "core/letters.hpp"
#include "engine/log.hpp"
#include "minigames/band/karaoke.hpp"

namespace lyrics {

static constexpr double line_step = 36, margin = 2;
static double cell_width() { return langopt(16.0, 32.0); }

static bool is_blank(char32_t letter) { return letter == U' ' || letter == U'\u3000'; }
static bool is_plus(char32_t letter) { return letter == U'+' || letter == U'＋' || letter == U'~' || letter == U'～'; }
static bool opens(char32_t letter) { return letter == U'<' || letter == U'＜'; }
static bool closes(char32_t letter) { return letter == U'>' || letter == U'＞'; }
static bool is_mark(char32_t letter) { return letter == U'-' || is_plus(letter) || opens(letter) || closes(letter); }
static bool joins(char32_t letter) { return std::u32string_view(U"ゃょゅャュョぁぃぅぇぉァィゥェォゎヮ").find(letter) != std::u32string_view::npos; }

int length(std::string_view text) { return static_cast<int>(letters_of(text).size()); }

std::string without_marks(std::string_view text) {
    Letters rest;
    for (const char32_t letter : letters_of(text))
        if (letter != U'-' && letter != U'+' && letter != U'＋' && !opens(letter) && !closes(letter)) rest += letter;
    return utf8_of(rest);
}

// Walks through the letters and keeps the syllable that is being sung.
struct Walk {
    Layout layout;
    double x, y, width = cell_width();
    bool sings = false;      // a syllable is open
    int count = 0;           // number of syllables into which it is divided; 0: it isn't
    bool in_group = false;   // between "<" and ">"
    bool is_longer = false;  // the group contains a plus
    int group = 0;           // number of letters and pluses in the group

    double left() const { return x - width / 2; }
    void begin(double at) {
        if (sings) return;
        layout.lyric_start.push_back(at);
        sings = true;
    }
    void end(double at) {
        if (!sings) return;
        if (count > 0) divide();
        else layout.lyric_end.push_back(at);
        sings = false;
        count = 0;
    }
    // Divides a character that is sung as several syllables.
    void divide() {
        const double from = layout.lyric_start.back(), to = left() + margin;
        for (int i = 1; i <= count; i++) {
            const double place = std::round((from + (to - from) * i / count) / 2) * 2;
            layout.lyric_end.push_back(place);
            if (i < count) layout.lyric_start.push_back(place);
        }
    }

    void pause() {
        end(left() + margin);
        x += width;
    }
    void next_syllable() {
        const double place = left() + margin;
        layout.lyric_end.push_back(place);
        layout.lyric_start.push_back(place);
    }
    // "[3:text]" takes three cells, however many letters it has.
    void begin_wide(Letters rest) {
        rest = rest.substr(0, rest.find(U']'));
        const double cells = rest.size() > 1 ? rest[1] - U'0' : 1;
        const auto wide = rest.size() > 3 ? std::count_if(rest.begin() + 3, rest.end(), [](char32_t one) { return !is_mark(one); }) : 0;
        width = cell_width() * cells / static_cast<double>(std::max<std::ptrdiff_t>(1, wide));
        x += width / 2 - cell_width() / 2;
    }
    void end_wide() {
        x += cell_width() / 2 - width / 2;
        width = cell_width();
    }
    // Handles the marks of Japanese lines and returns false for all other letters. A plus adds a syllable to the character before it. "<...>" is sung as
    // one syllable, but if it contains a plus, each of its letters and pluses is a syllable.
    bool take_mark(char32_t letter) {
        if (opens(letter)) {
            end(left() + margin);
            in_group = true;
            is_longer = false;
            group = 0;
        } else if (closes(letter)) {
            count = is_longer ? group : 1;
            end(left() + margin);
            in_group = false;
        } else if (is_plus(letter)) {
            if (in_group) is_longer = true, group++;
            else count = count == 0 ? 2 : count + 1;
        } else {
            return false;
        }
        return true;
    }
    void sing(char32_t letter, bool japanese) {
        if (japanese && in_group) group++;
        else if (japanese && count > 0) end(0);
        else if (japanese && !joins(letter)) end(left() - margin);
        if (japanese && !sings && joins(letter)) note("WARNING! chiisai STARTED A STRING");
        begin(left() - margin);
        layout.cells.push_back({utf8_of(Letters(1, letter)), x, y, width / cell_width()});
        x += width;
    }
};

Layout scr_draw_text_monospace(std::string_view text, double x, double y, int cells, int second_line) {
    const Letters letters = letters_of(text);
    const bool japanese = global::lang == "ja";
    const double cell = cell_width(), half_step = line_step / 2 - 6;
    const std::size_t line_break = letters.find(U'#');
    const int all = cells > 0 ? cells : static_cast<int>(letters.size());
    const auto begin_of = [&](int count) { return x - count * cell / 2 + cell / 2; };
    Walk walk;
    walk.x = begin_of(all);
    walk.y = line_break == Letters::npos ? y : y - half_step;

    bool has_begun = false;
    for (std::size_t i = 0; i < letters.size(); i++) {
        const char32_t letter = letters[i];
        if (is_blank(letter)) {
            if (has_begun) walk.pause();
            else walk.x -= cell;
            continue;
        }
        has_begun = true;
        if (letter == U'[') {
            walk.begin_wide(letters.substr(i));
            i += 2;
        } else if (letter == U']') {
            walk.end_wide();
        } else if (letter == U'-') {
            walk.next_syllable();
        } else if (letter == U'#') {
            walk.end(walk.left() + margin);
            walk.layout.line_switch = static_cast<int>(walk.layout.lyric_end.size());
            walk.x = begin_of(second_line > 0 ? second_line : all - static_cast<int>(line_break));
            walk.y = y + half_step;
        } else if (!japanese || !walk.take_mark(letter)) {
            walk.sing(letter, japanese);
        }
    }
    walk.end(walk.left() + margin);
    if (walk.layout.lyric_start.size() != walk.layout.lyric_end.size()) note("WARNING!!! Lyric start/end array mismatch!!");
    return std::move(walk.layout);
}

}  // namespace lyrics
