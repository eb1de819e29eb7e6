// Rova walks on alone, into the dark, to a door.
#pragma once

#include "engine/object.hpp"

// Lets the player talk to Duzazi and Rovire, who lie in the snow. `won`: the knight was beaten, and a shard may lie there, too.
void leave_alone(bool won, Ref<> duzazi, Ref<> rovire);
