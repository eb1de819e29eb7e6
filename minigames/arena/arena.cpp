#include "minigames/arena/arena.hpp"

bool obj_zidoduduru_gamecontroller::falls() {
    constexpr int until_next = 15;  // frames
    if (perfect_timer == 0) return false;
    perfect_timer = until_next;
    return --perfect_counter == 0;
}
