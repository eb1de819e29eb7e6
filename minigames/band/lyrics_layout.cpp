// Where each letter and each syllable of a sung line stands. All letters are as wide as their cell.
#include "core/language.hpp"
#include "core/letters.hpp"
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
    bool sings = false;                        // a syllable is open
    int count = 0;                             // into how many it is divided; 0: it isn't
    bool in_group = false, is_longer = false;  // signs that are sung as one, unless a plus says otherwise
    int group = 0;                             // their letters and pluses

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
    // A sign that is sung as several syllables.
    void divide() {
        const double from = layout.lyric_start.back(), to = left() + margin;
        for (int i = 1; i <= count; i++) {
            const double place = std::round((from + (to - from) * i / count) / 2) * 2;
            layout.lyric_end.push_back(place);
            if (i < count) layout.lyric_start.push_back(place);
        }
    }
};

Layout scr_draw_text_monospace(std::string_view text, double x, double y, int cells, int second_line) {
    const Letters letters = letters_of(text);
    const bool japanese = global::lang == "ja";
    const double cell = cell_width(), half_step = line_step / 2 - 6;
    const std::size_t found = letters.find(U'#');
    const int all = cells > 0 ? cells : static_cast<int>(letters.size());
    Walk walk;
    walk.x = x - all * cell / 2 + cell / 2;
    walk.y = found == Letters::npos ? y : y - half_step;
    bool has_begun = false;

    for (std::size_t i = 0; i < letters.size(); i++) {
        const char32_t letter = letters[i];
        if (is_blank(letter)) {
            if (!has_begun) {
                walk.x -= cell;
                continue;
            }
            walk.end(walk.left() + margin);
            walk.x += walk.width;
            continue;
        }
        has_begun = true;
        if (letter == U'[') {  // "[3:text]"
            const std::size_t end = letters.find(U']', i);
            const auto wide = std::count_if(letters.begin() + static_cast<long>(i) + 3, letters.begin() + static_cast<long>(std::min(end, letters.size())),
                                            [](char32_t one) { return !is_mark(one); });
            walk.width = cell * (letters[i + 1] - U'0') / static_cast<double>(std::max(1L, static_cast<long>(wide)));
            walk.x += walk.width / 2 - cell / 2;
            i += 2;
        } else if (letter == U']') {
            walk.x += cell / 2 - walk.width / 2;
            walk.width = cell;
        } else if (letter == U'-') {
            const double place = walk.left() + margin;
            walk.layout.lyric_end.push_back(place);
            walk.layout.lyric_start.push_back(place);
        } else if (letter == U'#') {
            walk.end(walk.left() + margin);
            walk.layout.line_switch = static_cast<int>(walk.layout.lyric_end.size());
            const int rest = second_line > 0 ? second_line : all - static_cast<int>(found);
            walk.x = x - rest * cell / 2 + cell / 2;
            walk.y = y + half_step;
        } else if (japanese && opens(letter)) {
            walk.end(walk.left() + margin);
            walk.in_group = true;
            walk.is_longer = false;
            walk.group = 0;
        } else if (japanese && closes(letter)) {
            walk.count = walk.is_longer ? walk.group : 1;
            walk.end(walk.left() + margin);
            walk.in_group = false;
        } else if (japanese && is_plus(letter)) {
            if (walk.in_group) walk.is_longer = true, walk.group++;
            else walk.count = walk.count == 0 ? 2 : walk.count + 1;
        } else {
            if (japanese && walk.in_group) walk.group++;
            else if (japanese && walk.count > 0) walk.end(0);
            else if (japanese && !joins(letter)) walk.end(walk.left() - margin);
            if (!walk.sings) walk.begin(walk.left() - margin);
            walk.layout.cells.push_back({utf8_of(Letters(1, letter)), walk.x, walk.y, walk.width / cell});
            walk.x += walk.width;
        }
    }
    walk.end(walk.left() + margin);
    return std::move(walk.layout);
}

}  // namespace lyrics
