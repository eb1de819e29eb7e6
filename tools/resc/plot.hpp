// Draws a sound: its wave with length and loudness, and below it the notes of a chart.
#pragma once

#include "files.hpp"
#include "image.hpp"

namespace resc {

struct ChartNote {  // an end of 0: a tap
    double time = 0;
    int lane = 0;
    double end = 0;
};

struct Stretch {
    double from = 0, length = 0;  // seconds; a length of 0: up to the end
};

Image plot(const std::vector<float>& samples, const std::string& name, Stretch stretch = {}, const std::vector<ChartNote>& chart = {});
std::vector<ChartNote> read_chart(const path&);

}  // namespace resc
