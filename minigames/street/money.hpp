// What broken things leave behind. Daroz takes it by walking over it, or by hitting it.
#pragma once

#include "engine/engine.hpp"

namespace money {
enum Kind { coin, valuable, deed, diamond };
}

// Out of whatever broke. `scattered`: anywhere around it.
void drop(money::Kind, double x, double y, bool scattered = false);
