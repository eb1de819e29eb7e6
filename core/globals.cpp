#include "core/globals.hpp"

#include "engine/engine.hpp"

namespace global {

Number chapter = 3;
Number plot = 0;
Flags flag;
TempFlags tempflag;
int interact = 0;
int facing = 0;
int darkzone = 0;
int fighting = 0;
int debug = 0;
double time = 0;

GLOBALS(chapter, plot, interact, facing, darkzone, fighting, debug, time)
static const globals::List listed_flags("flag", flag.all), listed_tempflags("tempflag", tempflag.all);

}  // namespace global
