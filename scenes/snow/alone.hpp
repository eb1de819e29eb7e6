// Rova walks on alone, into the dark, to a door.
#pragma once

#include "engine/object.hpp"

// Who lies in the snow can be spoken to. `won`: it was struck, and a shard of it may lie there, too.
void leave_alone(bool won, Ref<> duzazi, Ref<> rovire);
