// Picks one of several lines that the player hasn't heard yet, or else the one heard longest ago:
//     global::battlemsg = fresh(jokes)();
#pragma once

#include <span>

#include "core/language.hpp"

namespace global {
extern std::string lines_heard;  // keys of the lines heard since the program began, one per line of text, newest last
}

const Text& fresh(std::span<const Text> lines, int preferred = -1);  // preferred: index of the line to return if it is unheard
void mark_unheard(const Text&);                                      // for a line that fresh() has returned, but that isn't shown after all
