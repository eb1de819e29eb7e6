// The commands for painting pictures and tiles, one stroke per line. docs/painting.md lists them.
#pragma once

#include <functional>
#include <string>

#include "canvas.hpp"

namespace resc {

class Painter {
public:
    // Finds the picture for `stamp NAME`; throws if there is none.
    using Find = std::function<const Canvas*(const std::string& name)>;
    explicit Painter(Find find) : find(std::move(find)) {}

    // Begins a canvas; 0 x 0 grows by the rows of letters that follow.
    void begin(Canvas&);
    // Reads a stroke, or a row of letters. Throws error messages for its author.
    void paint(const std::string& line);

private:
    void row(const std::string& letters);
    void stroke(const std::vector<std::string>& words, int dx, int dy);

    Find find;
    Canvas* canvas = nullptr;
    bool growing = false;
    int row_x = 0, row_y = -1;  // place of the next row of letters; row_y -1: none
    int count = 0;              // of strokes, so that each has its own random numbers
};

}  // namespace resc
