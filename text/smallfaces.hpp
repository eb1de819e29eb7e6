// A small face with a remark of its own beside the text.
#pragma once

#include "engine/object.hpp"

struct obj_writer;

struct obj_smallface : Object<obj_smallface> {};

void bring_in_smallface(int slot, obj_writer&);  // the code "\f"
