// What broken things leave behind. Daroz takes it by walking over it, or by hitting it.
#pragma once

#include "engine/engine.hpp"

namespace money {
enum Kind { dime, coin, ring, vase, gold, pearls, crown, portrait, deed, diamond };
}

void drop(money::Kind, double x, double y);     // out of whatever broke
void scatter(money::Kind, double x, double y);  // somewhere to the left of it
