// One of several lines that hasn't been heard yet. When all of them have, the one that was heard longest ago:
//     global::battlemsg = fresh(jokes)();
#pragma once

#include <span>

#include "core/language.hpp"

namespace global {
extern std::string lines_heard;  // their keys since the program began, each in a line of its own, the newest at the end
}

const Text& fresh(std::span<const Text> lines, int rather = -1);  // this one, unless it has been heard
void unheard(const Text&);                                        // somebody talked over it
