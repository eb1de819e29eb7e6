// Moved: text/glyphs.hpp. This line goes when everybody asks there.
#pragma once
#include "../text/glyphs.hpp"
