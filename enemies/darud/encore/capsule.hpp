#pragma once

#include "battle/heroes/heroes.hpp"

Ref<> make_battle_capsule(Ref<obj_heroparent>);  // a glass ball that closes around the hero and follows it until the caller destroys the ball
