#include "text/styles.hpp"

#include "core/controls.hpp"
#include "core/language.hpp"
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "rooms.hpp"
#include "sounds.hpp"
#include "text/messages.hpp"
#include "text/speakers.hpp"
#include "text/writer.hpp"

namespace {

// number, font, black, letters a line, frames a letter, voice, width, height, effect, more height in Japanese, shake, lower pen
constexpr TextStyle styles[] = {
    {1, "main", false, 33, 1, "default", 8, 18},
    {2, "main", false, 33, 2, "silent", 8, 18},
    {3, "main", false, 33, 2, "default", 8, 18, 1},
    {4, "mainbig", false, 33, 1, "default", 16, 28, 1, 2},
    {5, "main", false, 33, 1, "default", 8, 18},
    {6, "mainbig", false, 33, 1, "default", 16, 36, 1},
    {7, "main", false, 33, 1, "rovire", 8, 18},
    {8, "main", false, 33, 2, "rovire", 8, 18},
    {10, "main", false, 33, 1, "daroz", 8, 18},
    {11, "main", false, 33, 1, "daroz", 8, 18},
    {12, "main", false, 33, 1, "zideza", 8, 18},
    {13, "main", false, 33, 1, "dazaze", 8, 18},
    {14, "comicsans", false, 33, 1, "divo", 8, 18},
    {15, "main", false, 33, 1, "default", 8, 18},
    {17, "main", false, 33, 1, "vazore", 8, 18},
    {18, "main", false, 33, 1, "vidozo", 8, 18},
    {19, "main", false, 33, 1, "default", 8, 18},
    {20, "main", false, 33, 1, "viduru", 8, 18},
    {21, "main", false, 33, 1, "viduru", 8, 18},
    {22, "tinyzideza", false, 33, 1, "viduru", 6, 18, 0, 0, 0, 7},
    {23, "tinyzideza", false, 33, 1, "zideza", 6, 18, 0, 0, 0, 7},
    {30, "mainbig", false, 33, 1, "daroz", 16, 36, 1},
    {31, "mainbig", false, 33, 1, "duzazi", 16, 36, 1},
    {32, "mainbig", false, 33, 1, "dizura", 16, 36, 1},
    {33, "mainbig", false, 33, 1, "king", 16, 36, 1},
    {35, "mainbig", false, 33, 1, "ruvod", 16, 36, 1},
    {36, "mainbig", false, 33, 1, "silent", 16, 36, 1},
    {37, "mainbig", false, 33, 3, "daroz", 18, 36, 1},
    {40, "main", false, 33, 2, "silent", 8, 18},
    {41, "main", false, 33, 3, "silent", 8, 18},
    {42, "mainbig", false, 33, 2, "silent", 16, 36, 1},
    {45, "mainbig", false, 33, 1, "duzazi", 16, 28, 1, 2},
    {46, "mainbig", false, 33, 1, "dizura", 16, 28, 1, 2},
    {47, "mainbig", false, 33, 1, "daroz", 16, 28, 1, 2},
    {48, "mainbig", false, 33, 1, "king", 16, 28, 1, 2},
    {50, "dotumche", true, 33, 1, "default", 9, 20},
    {51, "mainbig", false, 33, 10, "default", 16, 36, 1},
    {52, "mainbig", false, 33, 6, "default", 16, 36, 1},
    {53, "dotumche", true, 33, 1, "daroz", 9, 20},
    {54, "dotumche", true, 33, 2, "daroz", 9, 20},
    {55, "main", false, 33, 1, "dazi", 8, 18},
    {56, "mainbig", false, 33, 1, "zideza", 16, 36, 1},
    {57, "mainbig", false, 33, 1, "dazaze", 16, 36, 1},
    {58, "mainbig", false, 33, 1, "queen", 16, 36, 1},
    {59, "mainbig", false, 33, 1, "zideza", 16, 28, 1, 2},
    {60, "main", false, 33, 2, "duzazi", 12, 20},
    {61, "main", false, 33, 2, "daroz", 12, 20},
    {62, "mainbig", false, 33, 1, "queen2", 16, 36, 1},
    {63, "main", false, 33, 2, "zideza", 8, 18},
    {64, "main", false, 33, 2, "zideza", 8, 18, 0, 0, 1},
    {65, "mainbig", false, 33, 1, "voice65", 16, 36, 1},
    {66, "mainbig", false, 33, 1, "vedirur", 16, 36, 1},
    {67, "mainbig", false, 33, 1, "rovu", 16, 36, 1},
    {68, "dotumche", true, 33, 1, "vedirur", 9, 20},
    {69, "dotumche", true, 33, 1, "dazaze", 9, 20, 0, 2},
    {70, "dotumche", true, 33, 1, "queen", 9, 20, 0, 2},
    {71, "dotumche", true, 33, 1, "queen", 9, 20, 0, 2},
    {72, "dotumche", true, 33, 1, "rovu", 9, 20, 0, 2},
    {74, "dotumche", true, 33, 1, "duzazi", 9, 20, 0, 2},
    {75, "dotumche", true, 33, 1, "daroz", 9, 20, 0, 2},
    {76, "dotumche", true, 33, 1, "zideza", 9, 20, 0, 2},
    {77, "mainbig", false, 33, 1, "dazaze", 16, 28, 1, 2},
    {78, "mainbig", false, 36, 1, "default", 16, 36, 1},
    {79, "mainbig", false, 33, 1, "both", 16, 36, 1},
    {80, "mainbig", false, 33, 1, "darud", 16, 36, 1},
    {81, "dotumche", true, 33, 1, "darud", 9, 20, 0, 2},
    {100, "8bit", false, 22, 1, "default", 16, 20},
    {101, "8bit_mixed", false, 22, 1, "default", 16, 20},
    {666, "main", false, 33, 4, "silent", 12, 20, 2},
    {667, "main", false, 33, 2, "silent", 12, 20, 2},
    {999, "main", false, 33, 4, "voice999", 8, 18, 3},
};

struct Voice {
    const char* name;
    Sound sound;
};
const Voice voices[] = {
    {"default", snd_text},         {"silent", snd_silence},       {"rovire", snd_txtrovire}, {"daroz", snd_txtdaroz},   {"zideza", snd_txtzideza}, {"dazaze", snd_txtdazaze},
    {"vazore", snd_txtvazore},     {"vidozo", snd_txtvidozo},     {"viduru", snd_txtviduru}, {"duzazi", snd_txtduzazi}, {"dizura", snd_txtdizura}, {"king", snd_txtking},
    {"ruvod", snd_txtruvod},       {"dazi", snd_txtdazi},         {"queen2", snd_txtq_2},    {"rovu", snd_txtrovu2},    {"both", snd_txtboth},     {"voice65", snd_txt65},
    {"voice999", snd_txt999},
};

// Some voices are too long for every letter: they cut themselves off and then rest for some.
void speak_anew(obj_writer& writer, Sound sound, double volume, double pitch, int rest) {
    snd_stop(sound);
    snd_play(sound, volume, pitch);
    writer.sound_timer = rest;
}

void speak_darud(obj_writer& writer) {
    const Sound words[] = {snd_tv_voice_short,   snd_tv_voice_short_2, snd_tv_voice_short_3, snd_tv_voice_short_4, snd_tv_voice_short_5,
                           snd_tv_voice_short_6, snd_tv_voice_short_7, snd_tv_voice_short_8, snd_tv_voice_short_9};
    if (global::flag[1054] <= 0) global::flag[1054] = 1;
    for (const Sound word : words) snd_stop(word);
    snd_play(words[chance::whole(0, 8)], 0.7, (0.86 + chance::below(0.35)) * global::flag[1054]);
    writer.sound_timer = 3;
}

void speak(obj_writer& writer) {
    const std::string_view voice = writer.textsound;
    if (voice == "darud") return speak_darud(writer);
    if (voice == "divo") return speak_anew(writer, snd_txtdivo, 1, 1, 2);
    if (voice == "queen") return speak_anew(writer, snd_txtq_2, 1, chance::between(0.9, 1.05), 2);
    if (voice == "vedirur") return speak_anew(writer, snd_txtrovu2, 0.8, 1.2, 2);
    for (const Voice& row : voices)
        if (voice == row.name) snd_play(row.sound);
}

bool in_mixed_letters() {  // rooms whose screens show more than capitals
    return world::room() == room_board_prereradidirere || world::room() == room_reradidirere || world::room() == room_board_dungeon_2;
}

// Japanese letters are wider.
void widen_for_japanese(obj_writer& writer, const TextStyle& style) {
    const std::string_view font = style.font;
    double& space = writer.hspace;
    if (font == "main" || font == "dotumche") space = space * 26 / 16 + 1;
    if (font == "mainbig" || font == "tinyzideza") space = space * 13 / 8 + 1;
    if (font == "comicsans") space = space * 13 / 8 + 3;
    if (font == "comicsans" || font == "tinyzideza") writer.textscale = 0.5;
    if (font == "8bit") writer.vspace = 20;
    if (font == "8bit_mixed") space = space * 13 / 10, writer.vspace = 32;
    writer.vspace += style.japanese_line;
}

}  // namespace

const TextStyle* text_style(int number) {
    for (const TextStyle& style : styles)
        if (style.number == number) return &style;
    return nullptr;
}

void scr_texttype(obj_writer& writer) {
    writer.textscale = 1;
    const TextStyle* found = text_style(global::typer);
    if (!found) return;
    TextStyle style = *found;
    if (style.number == 17 && global::darkzone == 1) style.font = "mainbig", style.hspace = 16, style.vspace = 36, style.effect = 1;
    if (style.number == 51 && !is_english()) style.rate = 14;
    if (style.number == 52 && !is_english()) style.rate = 4;
    if (style.number == 100 && in_mixed_letters()) style.font = "8bit_mixed";
    writer.myfont = scr_loc_get_font(style.font);
    writer.mycolor = writer.xcolor = style.black ? colour::black : colour::white;
    writer.writingx = writer.x;
    writer.writingy = writer.y + style.pen_y;
    writer.charline = style.cells;
    writer.shake = style.shake;
    writer.rate = style.rate;
    writer.textsound = style.voice;
    writer.hspace = style.hspace;
    writer.vspace = style.vspace;
    writer.special = style.effect;
    writer.colorchange = true;
    if (!is_english()) widen_for_japanese(writer, style);
}

void scr_textsound(obj_writer& writer) {
    if (button2_h() && writer.skippable) return;
    const bool slow = writer.rate >= 3;  // the letter just shown; a fast writer looks at the next one
    int at = slow ? writer.pos - 1 : writer.pos;
    if (writer.letter(at) == U'&' || writer.letter(at) == U'\n') {
        if (slow) return;
        at++;
    }
    constexpr std::u32string_view silent = U" ^!.?,:/\\|*";
    if (silent.find(writer.letter(at)) != std::u32string_view::npos && writer.letter(at) != 0) return;
    speak(writer);
    for (obj_face_parent& face : each<obj_face_parent>()) face.mouthmove = 1;
    writer.miniface_pos++;
}

void scr_writer_setspeed(int frames_a_letter) {
    for (obj_writer& writer : each<obj_writer>()) writer.rate = frames_a_letter;
}
void scr_writer_sethspace(int frames_a_letter) { scr_writer_setspeed(frames_a_letter); }
void scr_writer_autocenter(int on) {
    for (obj_writer& writer : each<obj_writer>()) writer.autocenter = on;
}
void scr_writer_setshake(double pixels) {
    for (obj_writer& writer : each<obj_writer>()) writer.shake = pixels;
}
