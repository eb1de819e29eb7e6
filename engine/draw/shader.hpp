// Shader programs: the plain one, and the game's own, which define `shade`.
#pragma once

#include "../draw.hpp"

namespace draw {

struct Brush {          // chooses a program's variant, and sets the uniforms that all programs have
    int width, height;  // of the target
    int alpha_test;
    bool solid;
    Colour solid_colour;
    bool is_varied;  // corners differ in perspective or colour
    bool is_shape;   // untextured
};
void use_program(Shader*, const Brush&);  // null: the plain one
void forget_programs();

}  // namespace draw
