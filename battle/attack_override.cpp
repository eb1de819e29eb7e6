/*
 * Turns the debug keys pressed in this frame into a forced attack number, which the caller keeps
 * and passes back as `now`.
 */
#include "battle/attack_override.hpp"

#include <algorithm>

#include "core/keyboard.hpp"
#include "engine/draw.hpp"
#include "engine/log.hpp"

int scr_attack_override(int now, int attacks, std::string_view name, bool by_itself) {
    constexpr int tab = 9, minus = 189, pad_dot = 110, pad_0 = 96, digits = 10;
    static bool is_small = false;
    if (tavik_kb_check_pressed(tab)) is_small = !is_small, draw::window_scale(is_small ? 1 : 2);
    // There are only ten digit keys. With 4 attacks, 0 to 3 are accepted and 4 is just logged; if
    // several valid digits are pressed at once, the highest wins.
    attacks = std::min(attacks, digits);
    if (tavik_kb_check_pressed(minus) || tavik_kb_check_pressed(pad_dot)) {
        note("{}{}", name, by_itself ? " is normal now." : " attack randomized.");
        return -1;
    }
    int wanted = now;
    for (int digit = 0; digit < digits; digit++) {
        if (!tavik_kb_check_pressed('0' + digit) && !tavik_kb_check_pressed(pad_0 + digit)) continue;
        if (digit < attacks) wanted = digit;
        else note("{} does not have an attack no. {}", name, digit);
    }
    if (wanted != now && wanted > -1) note("{} attack set to no. {}", name, wanted);
    return wanted;
}
