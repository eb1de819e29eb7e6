/*
 * Holds the table of text styles and gives one to a writer. scr_texttype() looks up global::typer,
 * adapts a copy of the row to the present state, copies its fields into the writer and widens the
 * spacing if the language isn't English. scr_textsound() then relies on the voice and rate set
 * there to decide whether the current letter speaks, and moves the mouths of the faces along with
 * it. The writer keeps its own values, so a later change of typer doesn't reach it by itself.
 */
#include "text/styles.hpp"

#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/language.hpp"
#include "engine/fact.hpp"
#include "text/messages.hpp"
#include "text/portraits.hpp"
#include "text/writer.hpp"

namespace {

using colour::black, colour::white;

// In the order of TextStyle: number, font, colour, frames per letter, voice, pixels per letter and per line, effect, more pixels per line in Japanese ...
const TextStyle styles[] = {
    {1, "main", white, 1, voice::plain, 8, 18},
    {2, "main", white, 2, voice::silent, 8, 18},
    {3, "main", white, 2, voice::plain, 8, 18, 1},
    {4, "mainbig", white, 1, voice::plain, 16, 28, 1, 2},
    {5, "main", white, 1, voice::plain, 8, 18},
    {6, "mainbig", white, 1, voice::plain, 16, 36, 1},
    {7, "main", white, 1, voice::rovire, 8, 18},
    {8, "main", white, 2, voice::rovire, 8, 18},
    {10, "main", white, 1, voice::daroz, 8, 18},
    {11, "main", white, 1, voice::daroz, 8, 18},
    {12, "main", white, 1, voice::zideza, 8, 18},
    {13, "main", white, 1, voice::dazaze, 8, 18},
    {14, "comicsans", white, 1, voice::divo, 8, 18},
    {15, "main", white, 1, voice::plain, 8, 18},
    {17, "main", white, 1, voice::vazore, 8, 18},
    {18, "main", white, 1, voice::vidozo, 8, 18},
    {19, "main", white, 1, voice::plain, 8, 18},
    {20, "main", white, 1, voice::viduru, 8, 18},
    {21, "main", white, 1, voice::viduru, 8, 18},
    {22, "tinyzideza", white, 1, voice::viduru, 6, 18, 0, 0, 33, 0, 7},
    {23, "tinyzideza", white, 1, voice::zideza, 6, 18, 0, 0, 33, 0, 7},
    {30, "mainbig", white, 1, voice::daroz, 16, 36, 1},
    {31, "mainbig", white, 1, voice::duzazi, 16, 36, 1},
    {32, "mainbig", white, 1, voice::dizura, 16, 36, 1},
    {33, "mainbig", white, 1, voice::king, 16, 36, 1},
    {35, "mainbig", white, 1, voice::ruvod, 16, 36, 1},
    {36, "mainbig", white, 1, voice::silent, 16, 36, 1},
    {37, "mainbig", white, 3, voice::daroz, 18, 36, 1},
    {40, "main", white, 2, voice::silent, 8, 18},
    {41, "main", white, 3, voice::silent, 8, 18},
    {42, "mainbig", white, 2, voice::silent, 16, 36, 1},
    {45, "mainbig", white, 1, voice::duzazi, 16, 28, 1, 2},
    {46, "mainbig", white, 1, voice::dizura, 16, 28, 1, 2},
    {47, "mainbig", white, 1, voice::daroz, 16, 28, 1, 2},
    {48, "mainbig", white, 1, voice::king, 16, 28, 1, 2},
    {50, "dotumche", black, 1, voice::plain, 9, 20},
    {51, "mainbig", white, 10, voice::plain, 16, 36, 1},
    {52, "mainbig", white, 6, voice::plain, 16, 36, 1},
    {53, "dotumche", black, 1, voice::daroz, 9, 20},
    {54, "dotumche", black, 2, voice::daroz, 9, 20},
    {55, "main", white, 1, voice::dazi, 8, 18},
    {56, "mainbig", white, 1, voice::zideza, 16, 36, 1},
    {57, "mainbig", white, 1, voice::dazaze, 16, 36, 1},
    {58, "mainbig", white, 1, voice::queen, 16, 36, 1},
    {59, "mainbig", white, 1, voice::zideza, 16, 28, 1, 2},
    {60, "main", white, 2, voice::duzazi, 12, 20},
    {61, "main", white, 2, voice::daroz, 12, 20},
    {62, "mainbig", white, 1, voice::queen2, 16, 36, 1},
    {63, "main", white, 2, voice::zideza, 8, 18},
    {64, "main", white, 2, voice::zideza, 8, 18, 0, 0, 33, 1},
    {65, "mainbig", white, 1, voice::far_away, 16, 36, 1},
    {66, "mainbig", white, 1, voice::vedirur, 16, 36, 1},
    {67, "mainbig", white, 1, voice::rovu, 16, 36, 1},
    {68, "dotumche", black, 1, voice::vedirur, 9, 20},
    {69, "dotumche", black, 1, voice::dazaze, 9, 20, 0, 2},
    {70, "dotumche", black, 1, voice::queen, 9, 20, 0, 2},
    {71, "dotumche", black, 1, voice::queen, 9, 20, 0, 2},
    {72, "dotumche", black, 1, voice::rovu, 9, 20, 0, 2},
    {74, "dotumche", black, 1, voice::duzazi, 9, 20, 0, 2},
    {75, "dotumche", black, 1, voice::daroz, 9, 20, 0, 2},
    {76, "dotumche", black, 1, voice::zideza, 9, 20, 0, 2},
    {77, "mainbig", white, 1, voice::dazaze, 16, 28, 1, 2},
    {78, "mainbig", white, 1, voice::plain, 16, 36, 1, 0, 36},
    {79, "mainbig", white, 1, voice::both, 16, 36, 1},
    {80, "mainbig", white, 1, voice::host, 16, 36, 1},
    {81, "dotumche", black, 1, voice::host, 9, 20, 0, 2},
    {100, "8bit", white, 1, voice::plain, 16, 20, 0, 0, 22},
    {101, "8bit_mixed", white, 1, voice::plain, 16, 20, 0, 0, 22},
    {666, "main", white, 4, voice::silent, 12, 20, 2},
    {667, "main", white, 2, voice::silent, 12, 20, 2},
    {999, "main", white, 4, voice::from_below, 8, 18, 3},
};

// Japanese letters are wider.
void make_room_for_japanese(obj_writer& writer, const TextStyle& style) {
    // The new width is the old one times the factor, plus some pixels. In "main" 8 becomes 8 * 26
    // / 16 + 1 = 14, in "mainbig" 16 becomes 27. Where textscale is 0.5, the font's letters are
    // scaled to half their size.
    constexpr struct {
        std::string_view font;
        double times, more, textscale = 1;
    } wider[] = {{"main", 26 / 16.0, 1},          {"dotumche", 26 / 16.0, 1},       {"mainbig", 13 / 8.0, 1},
                 {"comicsans", 13 / 8.0, 3, 0.5}, {"tinyzideza", 13 / 8.0, 1, 0.5}, {"8bit_mixed", 13 / 10.0, 0}};
    // The font is a C string, so comparing it directly would compare addresses. As a string_view,
    // its letters are compared.
    const std::string_view font = style.font;
    // A font without a row, such as "8bit", keeps its width and the textscale of 1 that
    // scr_texttype() has set.
    for (const auto& row : wider)
        if (row.font == font) writer.hspace = writer.hspace * row.times + row.more, writer.textscale = row.textscale;
    // This has to follow the widening: it is the ratio of the new width to the style's own, for
    // "main" 14 / 8 = 1.75.
    writer.japanese_width = writer.hspace / style.hspace;
    // These two fonts replace the style's line height. The style's extra height is added
    // afterwards and so counts for them too; style 4 gets 28 + 2 = 30.
    if (font == "8bit") writer.vspace = 20;
    if (font == "8bit_mixed") writer.vspace = 32;
    writer.vspace += style.japanese_extra_height;
}

const Fact<double> mixed_letters{"mixed_letters"};
// Adapts a style to the world, the language and the room.
TextStyle adapted(TextStyle style) {
    // Other speakers have a row of their own for the dark world, such as 10 and 30 for daroz.
    // Style 17 serves both worlds and takes the size of a "mainbig" row here.
    if (style.number == 17 && global::darkzone == 1) style.font = "mainbig", style.hspace = 16, style.vspace = 36, style.effect = 1;
    if (style.number == 51) style.rate = langopt(10, 14);
    if (style.number == 52) style.rate = langopt(6, 4);
    // The font must be exchanged before the spacing is worked out, because
    // make_room_for_japanese() goes by its name: 16 * 13 / 10 gives 20.8 pixels per letter and 32
    // per line.
    if (style.number == style_of::board && mixed_letters.here() > 0) style.font = "8bit_mixed";
    return style;
}

}  // namespace

// The pointer leads into the constant table, so it stays valid as long as the program runs. Rows
// are found by number and not by position.
const TextStyle* text_style(int number) {
    for (const TextStyle& style : styles)
        if (style.number == number) return &style;
    return nullptr;
}

// A battle goes before the world, so the result is 4 in any battle, otherwise 6 in the dark world
// and 5 in the light one.
int style_of::narrator() { return global::fighting == 1 ? battle : global::darkzone == 1 ? dark_world : light_world; }

void scr_texttype(obj_writer& writer) {
    // Only some fonts set these two later, and only outside English. Without the reset, a writer
    // that changes its style would keep the scale of the one before. It comes before the search,
    // so it happens even for an unknown number.
    writer.textscale = writer.japanese_width = 1;
    const TextStyle* found = text_style(global::typer);
    if (!found) return;
    const TextStyle style = adapted(*found);
    writer.myfont = scr_loc_get_font(style.font);
    writer.mycolor = writer.pen_colour = style.colour;
    writer.writingx = writer.x;
    writer.writingy = writer.y + style.pen_y;
    writer.charline = style.letters_per_line;
    writer.shake = style.shake;
    writer.rate = style.rate;
    writer.textsound = style.voice;
    writer.hspace = style.hspace;
    writer.vspace = style.vspace;
    writer.special = style.effect;
    // This has to come after the spacing is set, because it multiplies hspace and adds to vspace.
    if (!is_english()) make_room_for_japanese(writer, style);
}

void scr_textsound(obj_writer& writer) {
    // While the button is held in a text that can be skipped, there is no sound, and no mouth
    // moves either.
    if (button2_h() && writer.skippable) return;
    const bool slow = writer.rate >= 3;  // a slow writer speaks the letter just shown, a fast one the next letter
    // With pos at 5, a writer of rate 3 looks at letter 4 and one of rate 1 at letter 5.
    int at = slow ? writer.pos - 1 : writer.pos;
    // A line break has no sound. The slow writer has just passed it and stays silent, while the
    // fast one looks at the letter behind it.
    if (writer.letter(at) == U'&' || writer.letter(at) == U'\n') {
        if (slow) return;
        at++;
    }
    // Spaces, punctuation and the signs that begin or end codes. They leave early, so they also
    // don't open a mouth or advance miniface_pos.
    constexpr std::u32string_view silent = U" ^!.?,:/\\|*　、。！？…―「」『』（）・";
    if (silent.find(writer.letter(at)) != std::u32string_view::npos) return;
    say_letter(writer.textsound);
    // A voice with 0 here leaves the writer's timer as it is.
    if (writer.textsound.letters_per_sound > 0) writer.sound_timer = writer.textsound.letters_per_sound;
    for (obj_face_parent& face : each<obj_face_parent>()) face.mouthmove = 1;
    writer.miniface_pos++;
}
