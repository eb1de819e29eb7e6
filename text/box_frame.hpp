// The frames that texts stand in.
#pragma once

// The dark world's: thin lines with jewels in the corners. `jewel` counts the frames for them.
void scr_darkbox(double x1, double y1, double x2, double y2, int& jewel);
void scr_darkbox_black(double x1, double y1, double x2, double y2, int& jewel);

// A dialogue box's frame for this world, on the screen; width -1: as wide as it gets.
void draw_box_frame(int side, double lines, double width, double xoff, double yoff, int& jewel);
