// How the game begins.
#pragma once

#include "engine/program.hpp"

Program the_program();
