// Fragment programs: the plain one, and the game's own around their `shade`.
#pragma once

#include "../draw.hpp"

namespace draw {

struct Brush {          // what every program is told
    int width, height;  // of the target
    int alpha_test;
    bool solid;
    Colour solid_colour;
    bool is_varied;  // corners differ in depth or colour
    bool is_shape;   // nothing of a picture
};
void use_program(Shader*, const Brush&);  // null: the plain one
void forget_programs();

}  // namespace draw
