// Text styles: how a writer looks and sounds. global::typer names the one that the next writer takes.
#pragma once

#include "engine/object.hpp"
#include "text/voices.hpp"

struct obj_writer;

struct TextStyle {
    int number;
    const char* font;  // by its use: "main", "mainbig" ...
    Colour colour;
    int rate;  // frames a letter
    const Voice& voice;
    double hspace, vspace;     // pixels a letter and a line
    int effect = 0;            // see writer_letters.cpp
    double japanese_line = 0;  // more pixels a line
    int cells = 33;            // letters a line
    double shake = 0, pen_y = 0;
};
const TextStyle* text_style(int number);  // none: the writer stays as it is

// The numbers that code uses, too. All others stand in texts, or belong to a speaker.
namespace style_of {
enum { battle = 4, light_world, dark_world, silence = 36, slow_silence = 42, balloon = 50, host = 80, host_in_balloon, board = 100 };
int narrator();  // here and now
}  // namespace style_of

void scr_texttype(obj_writer&);   // applies global::typer; its next lines start at its x and y
void scr_textsound(obj_writer&);  // its voice, if the letter that is typed now has a sound
