// Money and valuables from broken things. Daroz takes them by walking over them, or by hitting them.
#pragma once

#include "engine/engine.hpp"

namespace money {
enum Kind { dime, coin, ring, vase, gold, pearls, crown, portrait, deed, diamond };
}

void drop(money::Kind, double x, double y);     // at a broken thing
void scatter(money::Kind, double x, double y);  // somewhere to the left of a broken thing
