// The menu that the player opens. Each world registers one:
//
//     const MenuOfWorld dark{1, type_of<obj_darkcontroller>()};     global::darkzone
#pragma once

#include "engine/object.hpp"

struct obj_menu_of_world : Object<obj_menu_of_world> {};

struct MenuOfWorld {
    MenuOfWorld(int darkzone, Type& menu);
};
void make_menu_of_world();
