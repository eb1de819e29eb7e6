#pragma once

#include "engine/object.hpp"

// Base class of figures outside the party that also press plates.
struct obj_treads_on_plates : Object<obj_treads_on_plates> {};
