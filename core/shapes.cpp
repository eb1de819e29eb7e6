/*
 * Draws rectangles, one pixel larger to the right and below while the system is a PlayStation.
 */
#include "core/shapes.hpp"

#include <algorithm>

static double missing_pixel() { return is_playstation() ? 1 : 0; }

void ossafe_fill_rectangle(double x1, double y1, double x2, double y2, bool outline) {
    // Sorted first, so that the extra pixel is added to the larger coordinates.
    draw::rectangle(std::min(x1, x2), std::min(y1, y2), std::max(x1, x2) + missing_pixel(), std::max(y1, y2) + missing_pixel(), outline);
}
