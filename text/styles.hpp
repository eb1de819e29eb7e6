// Text styles: font, colour, speed and voice of a writer. global::typer is the number of the next writer's style.
#pragma once

#include "engine/object.hpp"
#include "text/voices.hpp"

struct obj_writer;

struct TextStyle {
    int number;
    const char* font;  // by its use: "main", "mainbig" ...
    Colour colour;
    int rate;  // frames per letter
    const Voice& voice;
    double hspace, vspace;             // pixels per letter and per line
    int effect = 0;                    // see writer_letters.cpp
    double japanese_extra_height = 0;  // additional pixels per line
    int letters_per_line = 33;
    double shake = 0, pen_y = 0;
};
const TextStyle* text_style(int number);  // null if there is none: then the writer doesn't change

// The numbers that are used in code. All others are used in texts, or belong to a speaker.
namespace style_of {
enum { battle = 4, light_world, dark_world, silence = 36, slow_silence = 42, balloon = 50, host = 80, host_in_balloon, board = 100 };
int narrator();  // for the current world, in or out of battle
}  // namespace style_of

void scr_texttype(obj_writer&);   // applies global::typer; its next lines start at its x and y
void scr_textsound(obj_writer&);  // its voice, if the letter that is typed now has a sound
