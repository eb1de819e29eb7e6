// Keys and pad buttons as the player sees them: "[Z]", or a button's picture.
#pragma once

#include <string>

#include "engine/types.hpp"

void scr_ascii_input_names();               // loads the keys' names in the current language
std::string scr_get_input_name(int input);  // for use inside a message
std::string key_name(int key);              // "" for keys without a name: these can't be bound

bool is_sony_pad();                       // its buttons have other pictures
Sprite scr_getbuttonsprite(char letter);  // by the letter of the writer's "\*" code
Sprite scr_getbuttonsprite(int code);     // by the pad's button code
bool is_sony_arrow(Sprite);               // of the d-pad, with a light background
