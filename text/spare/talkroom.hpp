#pragma once

#include "engine/object.hpp"

struct obj_dialoguer;

Ref<obj_dialoguer> scr_talkroom();  // the field menu's "Talk"
