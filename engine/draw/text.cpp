// Fonts: loads them, measures and draws text.
#include "text.hpp"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <map>
#include <unordered_map>

#include "../log.hpp"
#include "pictures.hpp"
#include "put.hpp"
#include "seen.hpp"

namespace draw {

namespace {

struct Glyph {
    int x = 0, y = 0, width = 0, height = 0;  // on the font's page
    int left = 0, top = 0;                    // from the pen, from the top of the line
    int advance = 0;
};

struct Face {
    std::string name, folder;
    int size = 0, ascent = 0, line = 0;
    std::unordered_map<char32_t, Glyph> glyphs;
};

std::map<std::uint32_t, Face> faces;

// An unknown font is replaced by the first one in the map, so that the text still appears. The
// nameless empty face is returned only if no fonts were found at all. The reference stays valid
// until close_fonts(), since a map doesn't move its elements.
const Face& face_of(Font font) {
    static const Face empty;
    auto found = faces.find(font.hash);
    if (found == faces.end()) {
        if (font) note_once("there is no font {}", name_of(font.hash));
        else note_once("text is written before a font was chosen");
        found = faces.begin();
        if (found == faces.end()) return empty;
    }
    Face& face = found->second;
    if (face.glyphs.empty()) {  // read when first used: the Japanese ones are long
        std::ifstream rows(face.folder + face.name + ".tsv");
        rows >> face.size >> face.ascent >> face.line;
        // A number, because streams of char can't read a char32_t.
        std::uint32_t letter = 0;
        // Ends at the first row that isn't complete, or at the end of the file.
        for (Glyph it; rows >> letter >> it.x >> it.y >> it.width >> it.height >> it.left >> it.top >> it.advance;) face.glyphs.emplace(letter, it);
    }
    return face;
}

const Glyph* glyph_of(const Face& face, char32_t letter) {
    constexpr char32_t wide_tilde = 0xff5e, wave_dash = 0x301c;  // keyboards write the first, most Japanese fonts have the second
    auto found = face.glyphs.find(letter);
    if (found == face.glyphs.end() && letter == wide_tilde) found = face.glyphs.find(wave_dash);
    if (found != face.glyphs.end()) return &found->second;
    // The empty face has no name and would lack every letter, so nothing is noted for it.
    if (!face.name.empty()) note_once("{} has no letter U+{:04X}", face.name, static_cast<std::uint32_t>(letter));
    return nullptr;
}

// A missing letter takes half the font's size, rounded down: 12 for a size of 25. text() draws its
// box within that space.
double advance(const Face& face, char32_t letter) {
    const Glyph* glyph = glyph_of(face, letter);
    return glyph ? glyph->advance : face.size / 2;
}

// Reads UTF-8 without rejecting anything: a stray byte becomes a letter of its own, and a sequence
// that the end cuts off yields what was read so far.
std::u32string decode(std::string_view text) {
    std::u32string letters;
    for (std::size_t i = 0; i < text.size();) {
        const unsigned char first = static_cast<unsigned char>(text[i++]);
        // The first byte tells how many follow, and the mask keeps its payload. For e3 81 82 two
        // follow, the mask is 0x0f, and 3, 1 and 2 are joined to 0x3042.
        const int more = first < 0xc0 ? 0 : first < 0xe0 ? 1 : first < 0xf0 ? 2 : 3;
        char32_t letter = more == 0 ? first : first & (0x3f >> more);
        for (int n = 0; n < more && i < text.size(); n++) letter = letter << 6 | (static_cast<unsigned char>(text[i++]) & 0x3f);
        letters.push_back(letter);
    }
    return letters;
}

// The letters are a view into the decoded text, which has to outlive the line.
struct Line {
    std::u32string_view letters;
    double width;
};

// Fills each line as far as it goes, and moves on at a newline or when a letter would exceed
// `wrap`. If `wrap` is zero or less, only newlines count. There is at least one line, even for an
// empty text.
std::vector<Line> break_lines(const Face& face, std::u32string_view text, double wrap) {
    std::vector<Line> lines;
    std::size_t start = 0, blank = 0;  // blank: the line's last space, if it is after `start`
    double width = 0, width_to_blank = 0;
    const auto end_line = [&](std::size_t end, double line_width, std::size_t next) {
        lines.push_back({text.substr(start, end - start), line_width});
        // `blank` needn't be reset: once start has passed it, the check for blank > start fails.
        start = next;
        width = 0;
    };
    const auto text_between = [&](std::size_t from, std::size_t to) {
        double between = 0;
        for (std::size_t i = from; i < to; i++) between += advance(face, text[i]);
        return between;
    };
    for (std::size_t i = 0; i < text.size(); i++) {
        const char32_t letter = text[i];
        if (letter == '\n') {
            end_line(i, width, i + 1);
            continue;
        }
        if (letter == ' ') {
            blank = i;
            width_to_blank = width;
        }
        const double more = advance(face, letter);
        // A space may stick out over the edge, so it never begins a new line by itself.
        if (wrap > 0 && width + more > wrap && letter != ' ') {
            std::size_t gap = i;  // for lines without a space, as in Japanese
            while (gap > start && !may_break(text[gap - 1], text[gap])) gap--;
            // The last space is preferred, and is dropped. With letters 10 wide and a wrap of 60,
            // "aa bb cc" breaks at the first c, and leaves the line "aa bb" with a width of 50.
            // Without any place to break, the line grows beyond the limit.
            if (blank > start) end_line(blank, width_to_blank, blank + 1);
            else if (gap > start) end_line(gap, text_between(start, gap), gap);
            // Letters that moved to the new line with the break are measured again. If there was
            // no break, this gives the same width as before.
            width = text_between(start, i);
        }
        width += more;
    }
    end_line(text.size(), width, text.size());
    return lines;
}

// The share of the width or height that lies before the given point, from 0 to 1.
double share(Align align) { return align == Align::left ? 0 : align == Align::centre ? 0.5 : 1; }
double share(Valign align) { return align == Valign::top ? 0 : align == Valign::middle ? 0.5 : 1; }

}  // namespace

void open_fonts(const std::string& assets) {
    // With an error code, a missing folder gives no files instead of an exception.
    std::error_code none;
    for (const auto& file : std::filesystem::directory_iterator(assets + "/fonts", none))
        if (file.path().extension() == ".tsv") {
            const std::string name = file.path().stem();
            // Only registers the font. face_of() reads its letters when they are needed.
            Face& face = faces[Font(name).hash];
            face.name = name;
            face.folder = assets + "/fonts/";
        }
}

void close_fonts() { faces.clear(); }

void text(double x, double y, std::string_view text, const TextLook& look) {
    const Colour colour = state().colour;
    // Qualified, because the parameter hides the function's name.
    draw::text(x, y, text, look, {colour, colour, colour, colour}, state().alpha);
}

void text(double x, double y, std::string_view text, const TextLook& look, const Colour (&corners)[4], double alpha) {
    // Comes before the check for the batch, so text is also remembered without a display.
    remember_text(text, x, y, alpha);
    if (!batch::is_open() || text.empty()) return;
    const Face& face = face_of(state().font);
    if (face.glyphs.empty()) return;
    const Texture& on = page("fonts/" + face.name + ".png");
    const Look letter_look{look.xscale, look.yscale, look.angle, colour::white, alpha};
    // Must stay alive as long as `lines`, which refer to it.
    const std::u32string letters = decode(text);
    const std::vector<Line> lines = break_lines(face, letters, look.wrap);
    const double line_height = look.line_height < 0 ? face.line : look.line_height;
    // Three lines of 20 start at -30 if they are centred vertically, and at -60 if they end at y.
    double top = -share(state().valign) * line_height * static_cast<double>(lines.size());
    for (const Line& line : lines) {
        // Every line is aligned by its own width.
        double pen = -share(state().align) * line.width;
        for (const char32_t letter : line.letters) {
            if (const Glyph* it = glyph_of(face, letter)) {
                const double left = pen + it->left, above = top + it->top;
                // A glyph without a width just moves the pen.
                if (it->width > 0)
                    put({&on, static_cast<double>(it->x), static_cast<double>(it->y), static_cast<double>(it->width), static_cast<double>(it->height)},
                        {left, above, left + it->width, above + it->height}, x, y, letter_look, corners);
            } else {
                // A missing letter is shown as a box, made from a single white point of the
                // texture. With a size of 20 and an ascent of 16 it reaches from 1 to 9 across and
                // from 8 to 16 down.
                const batch::White white = batch::white();
                put({&white.texture, white.u, white.v, 0, 0}, {pen + 1, top + face.ascent / 2.0, pen + face.size / 2.0 - 1, top + face.ascent}, x, y,
                    letter_look, corners);
            }
            pen += advance(face, letter);
        }
        top += line_height;
    }
}

// Breaks the lines as text() does, so the measured width fits what is drawn with the same wrap.
double text_width(std::string_view text, double wrap) {
    const std::u32string letters = decode(text);
    double widest = 0;
    for (const Line& line : break_lines(face_of(state().font), letters, wrap)) widest = std::max(widest, line.width);
    return widest;
}

// An empty text is as high as one line, since break_lines() returns one for it.
double text_height(std::string_view text, double wrap, double line_height) {
    const Face& face = face_of(state().font);
    const std::u32string letters = decode(text);
    return static_cast<double>(break_lines(face, letters, wrap).size()) * (line_height < 0 ? face.line : line_height);
}

// Needs an Asian letter on at least one side: "ab" is never split, "aあ" may be. Closing marks and
// small kana stay with the letter before them, and opening brackets with the one after.
bool may_break(char32_t before, char32_t after) {
    constexpr char32_t first_asian = 0x2e80;  // written without spaces
    constexpr std::u32string_view begins_no_line = U" 　、。，．・！？!?…―〜ー々）」』】)%ぁぃぅぇぉっゃゅょァィゥェォッャュョ", ends_no_line = U"（「『【(";
    const bool within_a_word = before < first_asian && after < first_asian;
    return !within_a_word && begins_no_line.find(after) == begins_no_line.npos && ends_no_line.find(before) == ends_no_line.npos;
}

// For an unknown font this answers for the one that face_of() puts in its place.
bool font_has(Font font, char32_t letter) { return face_of(font).glyphs.contains(letter); }

Font font_named(std::string_view name) { return faces.contains(Font(name).hash) ? Font(name) : Font(); }

}  // namespace draw
