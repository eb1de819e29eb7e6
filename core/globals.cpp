/*
 * Defines the shared game state with its starting values and registers it with the globals system,
 * where flags and temporary flags have different lifetimes.
 */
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

GLOBALS(chapter, plot, interact, facing, darkzone, fighting, time)
LASTING_GLOBALS(debug)
static const globals::List listed_flags(globals::for_a_game, "flag", flag.all), listed_tempflags(globals::until_restart, "tempflag", tempflag.all);

}  // namespace global
