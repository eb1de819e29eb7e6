// For testing a boss in debug mode: the digits choose its next attacks, minus returns to its own choice. Tab changes the window's size.
//
//     if (scr_debug()) forced = scr_attack_override(forced, 10, "The Zadozed Uvazez", true);
#pragma once

#include <string_view>

// Returns the attack that it has to use now; -1: its own choice. `by_itself`: the log calls this choice normal, not randomized.
int scr_attack_override(int now, int attacks, std::string_view name, bool by_itself = false);
