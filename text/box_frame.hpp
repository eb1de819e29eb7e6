// Frames of text boxes.
#pragma once

// The dark world's frame: thin lines with jewels in the corners. `jewel` is the timer of their animation.
void scr_darkbox(double x1, double y1, double x2, double y2, int& jewel);
void scr_darkbox_black(double x1, double y1, double x2, double y2, int& jewel);  // filled with black

// Values of `side`: where a text box opens.
namespace box_at {
enum { away_from_player = -1, top, bottom };
}

// A dialogue box's frame, which differs between the two worlds. Its place is relative to the view.
struct BoxFrame {
    int side = box_at::bottom;
    double boxheight = 3;  // lines
    double boxwidth = -1;  // pixels; -1: nearly the whole screen
    double xoff = 0, yoff = 0;
    int cur_jewel = 0;

    void draw_frame();
};
