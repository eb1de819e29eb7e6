/*
 * Thin wrappers for platform, drawing and music, independent of each other.
 */
#include "spare/system.hpp"

bool scr_is_valid_mic_platform() { return (system_in_use() == System::windows || system_in_use() == System::mac) && !onSteamDeck(); }

void ossafe_fill_rectangle_color(double x1, double y1, double x2, double y2, Colour top_left, Colour top_right, Colour bottom_right, Colour bottom_left) {
    const double missing_pixel = is_playstation() ? 1 : 0;
    // The corners may come in any order, so that the extra pixel goes to the right and lower
    // edges. The colours aren't swapped along: `top_left` belongs to the smaller x and y.
    draw::rectangle(std::min(x1, x2), std::min(y1, y2), std::max(x1, x2) + missing_pixel, std::max(y1, y2) + missing_pixel,
                    {top_left, top_right, bottom_right, bottom_left});
}

Sound mus_initplay(const std::string& file) { return mus_play_ext(file, false); }
