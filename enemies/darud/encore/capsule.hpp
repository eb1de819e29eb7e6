#pragma once

#include "battle/heroes/heroes.hpp"

Ref<> make_battle_capsule(Ref<obj_heroparent>);  // closes around him, and follows him until somebody destroys it
