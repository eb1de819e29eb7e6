// Where Rova goes alone: the rest of the party waits outside, and isn't seen. In the room's step: whoever has arrived is shown again.
#pragma once

#include "overworld/walking/followers.hpp"

inline void nobody_follows() {
    for (obj_caterpillarchara& follower : each<obj_caterpillarchara>()) follower.visible = false;
}
