/*
 * Static registrations can fill this table in any order, since it is built on first use;
 * global::darkzone later picks which menu is made.
 */
#include "overworld/menu_of_world.hpp"

#include "core/globals.hpp"

static std::array<Type*, 2>& menus() {
    static std::array<Type*, 2> all{};
    return all;
}

MenuOfWorld::MenuOfWorld(int darkzone, Type& menu) { menus()[static_cast<std::size_t>(darkzone)] = &menu; }

void make_menu_of_world() { make(*menus()[global::darkzone ? 1 : 0], 0, 0); }
