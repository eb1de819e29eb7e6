#include "core/globals.hpp"

#include "engine/engine.hpp"

namespace global {

Number chapter = 3;
Number plot = 0;
std::array<Number, 9999> flag{};
std::array<Number, 100> tempflag{};
int interact = 0;
int facing = 0;
int darkzone = 0;
int fighting = 0;
int debug = 0;
double time = 0;

GLOBALS(chapter, plot, flag, tempflag, interact, facing, darkzone, fighting, debug, time)

}  // namespace global
