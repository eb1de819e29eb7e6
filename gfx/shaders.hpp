// Colour shaders: tone, palette swap, chroma key.
#pragma once

#include "engine/engine.hpp"

// --- Tone: 1, 1, 0 changes nothing. Less saturation makes it grey; the tone runs from the dark colour to the light one. -------

void tone_on(double saturation, double brightness, double tone_factor, Colour dark, Colour light);
void tone_off();

// --- Effects without parameters -----------------------------------------------------------------------------------------------

void sand_grey_on();  // greyscale like an old photo, with one tone for the boards' sand, lawn and foam
void sand_grey_off();
void inverted_on();  // as on a negative
void inverted_off();
void light_only_on(double opacity);  // dark pixels become transparent
void light_only_off();

// --- Palettes: a picture with a colour in each row, and a palette in each column. The first column has the colours that are
// exchanged, the index picks the column for them; one in between mixes two. -------------------------------------------------

void pal_swap_set(Sprite palette, double index);  // 0 changes nothing
void pal_swap_reset();

// --- Chroma key: pictures seen only where others have the key colour ----------------------------------------------------------
//
//     chromakey_mask_begin(rgb(76, 255, 0), 5);
//     ...                                       the shape, tinted
//     chromakey_mask_end();
//     chromakey_on();
//     ...                                       what shows in it
//     chromakey_off();

void chromakey_mask_begin(Colour key, double similarity = 0);  // 0: exactly this colour, from 2 on: any
void chromakey_mask_end();
void chromakey_on();
void chromakey_off();
