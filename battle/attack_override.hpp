// For whoever tries a boss, in debug mode: the digits choose its next attacks, minus lets it choose again.
//
//     if (scr_debug()) forced = scr_attack_override(forced, 10, "The Zadozed Uvazez", true);
#pragma once

#include <string_view>

// Which attack it has to use now; -1: as it likes. `by_itself`: how the log says so.
int scr_attack_override(int now, int attacks, std::string_view name, bool by_itself = false);
