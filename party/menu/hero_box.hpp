#pragma once

// The frame of the pages about a member: name, portraits, and lines that divide the box.
namespace hero_box {

inline constexpr double left = 60, top = 90, right = 580, bottom = 410;
inline constexpr double middle_x = 312, middle_y = 222, top_line_y = 88, thickness = 5;  // positions of the lines
inline constexpr double list_y = 238;                                                    // six rows begin here

enum Caption { hero, equipped, armors, weapons, stats, spells, tp_cost };

void draw(int member, bool choosing, double wider_left, double wider_right);  // Japanese words need a wider box
void draw_caption(Caption, double x, double line_y = middle_y);               // on a line

}  // namespace hero_box
