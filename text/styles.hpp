// Text styles: how a writer looks and sounds. global::typer names the one that the next writer takes.
#pragma once

#include "engine/object.hpp"

struct obj_writer;

struct TextStyle {
    int number;
    const char* font;  // by its use: "main", "mainbig" ...
    bool black;         // on a light balloon
    int cells;          // letters a line
    int rate;           // frames a letter
    const char* voice;
    double hspace, vspace;  // pixels a letter and a line
    int effect = 0;         // see writer_draw.cpp
    double japanese_line = 0;
    double shake = 0, pen_y = 0;
};
const TextStyle* text_style(int number);  // none: the writer stays as it is

void scr_texttype(obj_writer&);   // applies global::typer
void scr_textsound(obj_writer&);  // the voice for the letter that is typed now, if it has one

// For all writers at once.
void scr_writer_setspeed(int frames_a_letter);
void scr_writer_sethspace(int frames_a_letter);  // sets the rate, too
void scr_writer_autocenter(int on);
void scr_writer_setshake(double pixels);
