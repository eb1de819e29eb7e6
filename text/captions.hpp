// Text that is shown at once: with shadows and outlines, as subtitles, as numbers.
#pragma once

#include <string>
#include <vector>

#include "engine/draw.hpp"

// --- In the current font, colour and alignment -----------------------------------------------------------------------------

void draw_text_shadow(double x, double y, std::string_view text);                   // "#" breaks the line
void draw_text_width(double x, double y, std::string_view text, double max_width);  // squeezed if it is wider
void draw_text_shadow_width(double x, double y, std::string_view text, double max_width);
void draw_text_outline(double x, double y, std::string_view text, Colour outline = colour::black, double thickness = 1);
void draw_text_transformed_outline(double x, double y, std::string_view text, double xscale, double yscale, Colour outline = colour::black,
                                   bool diagonals = true, double angle = 0);

// --- Numbers -----------------------------------------------------------------------------------------------------------------

std::string string_format_zero(double value, int width, int decimals);  // 7 in a field of 2: "07"
std::string string_format_auto(double value, int decimals);             // whole numbers without decimals
double draw_number(double x, double y, int number);                     // as large in all languages, in the boards' font. Returns its width

// --- Subtitles ---------------------------------------------------------------------------------------------------------------

struct SubtitleLook {
    double x = 200, y = 50, scale = 2;
    Colour colour = colour::white;
    bool outline = true;
    Colour outline_colour = colour::black;
};
void scr_subtitles_draw_text(std::string_view text, const SubtitleLook& = {});

// A list of texts with their start times, in any unit.
class Subtitles {
public:
    void add(double time, std::string_view text);
    void clear(double time) { add(time, ""); }  // shows nothing from then on
    void clear_all() { *this = {}; }
    void draw(double time, const SubtitleLook& = {});  // advances by one text per call at most

private:
    struct Entry {
        double time;
        std::string text;
    };
    std::vector<Entry> entries;
    std::size_t begun_count = 0;
};

// A film's subtitle; its times are shares of the film's length.
struct VideoCaption {
    std::string caption_text;
    double time_start, time_end;
};
