// *.font: letters drawn by hand or taken from a free font, put into cells and onto one sheet.
#include "font.hpp"

#include <fmt/format.h>
#include <ft2build.h>
#include <iconv.h>
#include FT_FREETYPE_H

#include <memory>
#include <sstream>

#include "image.hpp"

namespace resc {

namespace {

using Glyphs = std::map<char32_t, Glyph>;

// Latin letters and half-width kana have narrower cells: `cell 28 14`.
bool is_narrow(char32_t letter) { return letter < 0x100 || (letter >= 0xff61 && letter <= 0xff9f); }

// Lets unique_ptr close FreeType's handles, also when an error is thrown.
struct Close {
    void operator()(FT_Library library) const { FT_Done_FreeType(library); }
    void operator()(FT_Face face) const { FT_Done_Face(face); }
};

// The old X fonts number their letters by the Japanese standards: two bytes for kanji, one for Latin and half-width kana.
char32_t from_jis(FT_ULong code) {
    // These two codes differ from ASCII in the Japanese one-byte set.
    if (code == 0x5c) return U'¥';
    if (code == 0x7e) return U'‾';
    if (code < 0x80) return static_cast<char32_t>(code);
    // Half-width kana are in the same order in both sets, so an offset is enough: 0xb1 becomes
    // 0xff71.
    if (code < 0x100) return static_cast<char32_t>(code - 0xa1 + 0xff61);
    // Opened once for each thread and kept, as a conversion has a state that threads can't share.
    static thread_local const std::unique_ptr<void, int (*)(iconv_t)> table(iconv_open("UTF-32LE", "EUC-JP"), iconv_close);
    // EUC-JP is the two-byte code with the top bit of both bytes set: 0x3021 becomes 0xb0 0xa1.
    char jis[] = {static_cast<char>((code >> 8) | 0x80), static_cast<char>((code & 0xff) | 0x80)};
    char32_t letter = 0;
    char *in = jis, *out = reinterpret_cast<char*>(&letter);
    std::size_t in_left = sizeof jis, out_left = sizeof letter;
    // The bytes go straight into `letter`, which needs a little-endian machine. A code without a
    // letter gives 0, which read_face() skips.
    return iconv(table.get(), &in, &in_left, &out, &out_left) == static_cast<std::size_t>(-1) ? 0 : letter;
}

// Expects one bit for each pixel, the leftmost in the highest bit: x = 10 is bit 0x20 of the row's
// second byte. Rows are `pitch` bytes apart, which can be more than the width needs.
Canvas inked(const FT_Bitmap& bitmap) {
    Canvas ink(static_cast<int>(bitmap.width), static_cast<int>(bitmap.rows));
    for (int y = 0; y < ink.h; y++)
        for (int x = 0; x < ink.w; x++)
            if (bitmap.buffer[y * bitmap.pitch + x / 8] & (0x80 >> x % 8)) ink.put(x, y, '#');
    return ink;
}

// Removes empty rows and columns around the ink.
void trim(Glyph& glyph) {
    // Starts with an inside-out box that the first inked pixel sets right. If `right` is still -1
    // afterwards, there is no ink.
    int left = glyph.ink.w, top = glyph.ink.h, right = -1, bottom = -1;
    for (int y = 0; y < glyph.ink.h; y++)
        for (int x = 0; x < glyph.ink.w; x++) {
            if (glyph.ink.at(x, y) == '.') continue;
            left = std::min(left, x), right = std::max(right, x);
            top = std::min(top, y), bottom = std::max(bottom, y);
        }
    // Moves the glyph by what is cut off, so that the ink stays in place. A letter without ink,
    // such as the blank, keeps its advance and still takes up room.
    if (right >= 0) glyph.x += left, glyph.y += top;
    glyph.ink = right >= 0 ? glyph.ink.part(left, top, right - left + 1, bottom - top + 1) : Canvas();
}

void add_rim(Glyph& glyph, Colour colour) {
    // The outline needs a free pixel on each side. The glyph starts a pixel earlier to make up for
    // it, and its advance stays the same, so the rim doesn't spread the letters.
    Canvas wider(glyph.ink.w + 2, glyph.ink.h + 2);
    wider.blit(glyph.ink, 1, 1);
    wider.outline(colour);
    glyph = {std::move(wider), glyph.x - 1, glyph.y - 1, glyph.advance};
}

void enlarge(Glyph& glyph, int scale) { glyph = {glyph.ink.enlarged(scale), glyph.x * scale, glyph.y * scale, glyph.advance * scale}; }

// Collects the letters and settings of one font. Settings take effect in finish(), so it doesn't
// matter whether they stand before or after the letters; only the order of the sources does.
// finish() moves the font out and is called once, at the end.
class Reader {
public:
    explicit Reader(path folder) : folder(std::move(folder)) {}

    void read(const std::vector<std::string>& order) {
        // The command must not be empty; read_font() leaves out empty lines.
        const std::string& what = order[0];
        if (what == "letters" && order.size() == 2) add(read_letters(folder / (order[1] + ".letters")));
        else if (what == "from" && order.size() >= 3) add(read_face(order[1], number(order[2]), order.size() > 3 ? order[3] : ""));
        else if (what == "colours" && order.size() == 2) colours = order[1];
        else if (what == "rim" && order.size() == 2) rim = order[1][0];
        else if (what == "scale" && order.size() == 2) scale = number(order[1]);
        else if (what == "cell" && order.size() >= 2) cell = number(order[1]), narrow_cell = order.size() > 2 ? number(order[2]) : cell;
        else if (what == "tight" && order.size() == 1) tight = true;
        else if (what == "spacing" && order.size() == 2) spacing = number(order[1]);
        else if (what == "baseline" && order.size() == 2) font.ascent = number(order[1]);
        else if (what == "line" && order.size() == 2) font.line = number(order[1]);
        else throw std::runtime_error(fmt::format("'{}' is no command of a font, or has the wrong number of words", what));
    }

    Font finish() {
        // Removes signs such as ± that a Japanese font draws as wide as a kanji, because they get the room of a Latin letter.
        std::erase_if(font.glyphs, [&](const auto& entry) {
            return entry.first >= 0x80 && entry.first < 0x100 && narrow_cell > 0 && entry.second.ink.w * scale > narrow_cell;
        });
        for (auto& [letter, glyph] : font.glyphs) {
            // The order matters: colours are spread over the height of the ink alone, the rim goes
            // around the coloured ink, and both are enlarged together. The ascent is added after
            // that, so it counts final pixels and turns a distance from the baseline into one from
            // the top of the line.
            if (!colours.empty()) colour(glyph.ink, colours);
            if (rim != '.') add_rim(glyph, rim);
            enlarge(glyph, scale);
            glyph.y += font.ascent;
            const int room = is_narrow(letter) ? narrow_cell : cell;
            // Without a cell, a letter keeps its own width plus the spacing.
            if (room == 0) {
                glyph.advance += spacing;
                continue;
            }
            if (glyph.ink.w > room)
                throw std::runtime_error(
                    fmt::format("the letter {:04x} is {} pixels wide, its cell only {}", static_cast<unsigned>(letter), glyph.ink.w, room));
            // Works in pixels before enlarging. With a cell of 28, scale 2 and an advance of 20,
            // the width is 10 and 4 are spare.
            const int width = glyph.advance / scale, spare = room / scale - width;
            // Half of the spare room goes to the left, 4 final pixels in this example. If just one
            // pixel is spare, it goes to the left instead of being rounded away.
            const int left = std::max(spare / 2, std::min(spare, 1)) * scale;  // stays on the grid of enlarged pixels
            // Keeps all ink inside the cell. The upper limit can't be negative, as wider letters
            // were refused above.
            glyph.x = std::clamp(glyph.x + left, 0, room - glyph.ink.w);
            // In the example, 24 if tight and 28 if not.
            glyph.advance = tight ? left + width * scale : room;
        }
        font.size = font.line;
        return std::move(font);
    }

private:
    // If several sources have the same letter, the first one is used.
    void add(Glyphs glyphs) {
        for (auto& [letter, glyph] : glyphs) trim(glyph);
        font.glyphs.merge(glyphs);
    }

    path folder;
    Font font;
    bool tight = false;  // true: texts are spaced by the letters' own width; the cells only centre letters that the game places one by one
    std::string colours;
    Colour rim = '.';
    int scale = 1, cell = 0, narrow_cell = 0, spacing = 0;
};

}  // namespace

// Decodes UTF-8. The first byte tells how many follow, and its remaining bits are the highest
// ones: 0xc3 0xa9 gives 3, then 3 * 64 + 0x29 = 0xe9. A sequence that is cut short ends early,
// without reading past the end of the text.
std::u32string characters(std::string_view utf8) {
    std::u32string all;
    for (std::size_t i = 0; i < utf8.size();) {
        const auto first = static_cast<unsigned char>(utf8[i]);
        const int more = first >= 0xf0 ? 3 : first >= 0xe0 ? 2 : first >= 0xc0 ? 1 : 0;
        char32_t letter = more == 0 ? first : first & (0x3fu >> more);
        for (i++; more > 0 && i < utf8.size() && (utf8[i] & 0xc0) == 0x80; i++) letter = letter << 6 | (utf8[i] & 0x3f);
        all += letter;
    }
    return all;
}

// Spreads the colours over the height as stripes: with 8 rows and 3 colours, rows 0 to 2, 3 to 5
// and 6 to 7. Only '#' is replaced, so letters drawn in other colours keep them. `colours` must
// not be empty.
void colour(Canvas& ink, std::string_view colours) {
    for (int y = 0; y < ink.h; y++)
        for (int x = 0; x < ink.w; x++)
            if (ink.at(x, y) == '#') ink.put(x, y, colours[static_cast<std::size_t>(y) * colours.size() / static_cast<std::size_t>(ink.h)]);
}

std::map<char32_t, Glyph> read_face(const std::string& name, int size, const std::string& which) {
    const path file = path("/usr/share/fonts") / name;
    FT_Library library = nullptr;
    if (FT_Init_FreeType(&library)) throw std::runtime_error("FreeType does not start");
    const std::unique_ptr<FT_LibraryRec_, Close> library_owner(library);
    FT_Face face = nullptr;
    if (FT_New_Face(library, file.c_str(), 0, &face))
        throw std::runtime_error(fmt::format("{} is missing; packages.txt names the fonts that are needed", file.string()));
    // Declared after the library's owner and so closed before it; closing the library first would
    // free the face as well.
    const std::unique_ptr<FT_FaceRec_, Close> face_owner(face);
    if (FT_Set_Pixel_Sizes(face, 0, static_cast<FT_UInt>(size))) throw std::runtime_error(fmt::format("{} has no letters of {} pixels", file.string(), size));
    // FreeType selects a Unicode table by itself if the font has one. If nothing is selected, the
    // first table is taken and its codes are read as Japanese ones.
    const bool jis = which == "jis" || !face->charmap;
    const char32_t last = which == "ascii" ? '~' : 0xffff;
    if (!face->charmap) FT_Set_Charmap(face, face->charmaps[0]);

    Glyphs glyphs;
    FT_UInt index = 0;
    // FreeType sets `index` to 0 after the last letter.
    for (FT_ULong code = FT_Get_First_Char(face, &index); index != 0; code = FT_Get_Next_Char(face, code, &index)) {
        const char32_t letter = jis ? from_jis(code) : static_cast<char32_t>(code);
        // Leaves out control characters, codes that from_jis() can't translate, and glyphs that
        // don't load. The flags ask for one bit per pixel, which inked() relies on.
        if (letter < ' ' || letter > last || FT_Load_Glyph(face, index, FT_LOAD_RENDER | FT_LOAD_TARGET_MONO)) continue;
        const FT_GlyphSlot slot = face->glyph;
        // FreeType measures `bitmap_top` upwards from the baseline, but rows count downwards here,
        // hence the minus. The advance comes in 64ths of a pixel.
        glyphs[letter] = {inked(slot->bitmap), slot->bitmap_left, -slot->bitmap_top, static_cast<int>(slot->advance.x / 64)};
    }
    return glyphs;
}

// `above 9`: number of rows above the baseline. Letters are side by side: a line `letters a b c`, then their rows, one word for each of them.
std::map<char32_t, Glyph> read_letters(const path& file) {
    // Each row of the file adds one row of ink to every letter named by the last `letters` line,
    // so the glyphs grow downwards together.
    std::map<char32_t, Glyph> glyphs;
    std::u32string row_letters;
    int line = 0, above = 0;
    for (const std::string& text : split(read_text(file), '\n')) {
        line++;
        std::istringstream in(text);
        std::vector<std::string> parts;
        for (std::string part; in >> part;) parts.push_back(part);
        if (parts.empty()) continue;
        if (parts[0] == "--") continue;  // a comment; '#' is ink
        if (parts[0] == "above") {
            above = number(parts.at(1));
            continue;
        }
        if (parts[0] == "letters") {
            row_letters.clear();
            // Words are split at blanks, so the blank itself has to be written out as a word. Of
            // longer words only the first character counts.
            for (std::size_t i = 1; i < parts.size(); i++) row_letters += characters(parts[i] == "blank" ? " " : parts[i])[0];
            continue;
        }
        if (parts.size() != row_letters.size())
            mistake(file, line, fmt::format("the line `letters` names {} letters, but this row has {}", row_letters.size(), parts.size()));
        for (std::size_t i = 0; i < parts.size(); i++) {
            Glyph& glyph = glyphs[row_letters[i]];
            glyph.ink.w = static_cast<int>(parts[i].size());
            // The ink so far must be a full rectangle of this width: after two rows of 5 it has 10
            // pixels, and a third row of 6 would expect 12. The first row sets the width.
            if (glyph.ink.h > 0 && glyph.ink.px.size() != parts[i].size() * static_cast<std::size_t>(glyph.ink.h))
                mistake(file, line, fmt::format("row {} of letter number {} has another width than the one above", glyph.ink.h + 1, i + 1));
            glyph.ink.px += parts[i];
            glyph.ink.h++;
            // The top row is `above` rows over the baseline. With `above 9` and a baseline of 9,
            // the letter starts at the top of the line.
            glyph.y = -above;
            glyph.advance = glyph.ink.w;
        }
    }
    return glyphs;
}

Font read_font(const path& source) {
    Reader reader(source.parent_path());
    each_line(source, [&](const std::string& text) {
        if (const auto order = words(text); !order.empty()) reader.read(order);
    });
    // Outside each_line(), since a letter that is too wide for its cell belongs to no single line.
    return reader.finish();
}

// Places all letters first and paints them afterwards, because the height of the sheet is known
// only when the last one has its place.
void render_font(const path& source, const path& folder) {
    const Font font = read_font(source);
    constexpr int gap = 1;
    const int sheet_width = font.glyphs.size() > 1000 ? 2048 : 256;
    // The first line describes the font, each later one a letter: its code, its place and size on
    // the sheet, its offset and its advance.
    std::string table = fmt::format("{}\t{}\t{}\n", font.size, font.ascent, font.line);
    std::map<char32_t, std::pair<int, int>> places;
    int x = 0, y = 0, row = 0;
    for (const auto& [letter, glyph] : font.glyphs) {
        // Starts a new row if the letter doesn't fit any more. A row is as high as its tallest
        // letter, and the gap keeps neighbours apart.
        if (x + glyph.ink.w > sheet_width) x = 0, y += row + gap, row = 0;
        places[letter] = {x, y};
        table +=
            fmt::format("{}\t{}\t{}\t{}\t{}\t{}\t{}\t{}\n", static_cast<unsigned>(letter), x, y, glyph.ink.w, glyph.ink.h, glyph.x, glyph.y, glyph.advance);
        x += glyph.ink.w + gap;
        row = std::max(row, glyph.ink.h);
    }
    const Palette palette(source.parent_path().parent_path() / "palette.txt");
    Image sheet(sheet_width, y + row + gap);
    // Ink that is still '#' got no colour and becomes white instead of being looked up in the
    // palette; '.' leaves the sheet as it is.
    for (const auto& [letter, glyph] : font.glyphs)
        for (int j = 0; j < glyph.ink.h; j++)
            for (int i = 0; i < glyph.ink.w; i++)
                if (const Colour c = glyph.ink.at(i, j); c != '.')
                    sheet.at(places[letter].first + i, places[letter].second + j) = c == '#' ? 0xffffffff : palette[c];
    const path base = folder / source.stem();
    write_png(base.string() + ".png", sheet);
    write_text(base.string() + ".tsv", table);
}

}  // namespace resc
