// Lets Rova go through a door alone. The partners stay outside until a room takes them back with scr_setparty().
#pragma once

#include "engine/engine.hpp"

void go_on_alone(Room);
