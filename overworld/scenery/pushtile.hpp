#pragma once

#include "engine/object.hpp"

// Whoever isn't of the party and presses plates all the same derives from it.
struct obj_treads_on_plates : Object<obj_treads_on_plates> {};
