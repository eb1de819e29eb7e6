// The frames that texts stand in.
#pragma once

// The dark world's: thin lines with jewels in the corners. `jewel` counts the frames for them.
void scr_darkbox(double x1, double y1, double x2, double y2, int& jewel);
void scr_darkbox_black(double x1, double y1, double x2, double y2, int& jewel);  // with black within

// Where a text's box opens: its `side`.
namespace box_at {
enum { away_from_player = -1, top, bottom };
}

// A dialogue box's frame, which looks different in each world. Whoever has one draws it wherever the view is.
struct BoxFrame {
    int side = box_at::bottom;
    double boxheight = 3;  // lines
    double boxwidth = -1;  // pixels; -1: nearly the whole screen
    double xoff = 0, yoff = 0;
    int cur_jewel = 0;

    void draw_frame();
};
