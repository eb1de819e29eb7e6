#include "overworld/answers/shut_door.hpp"

#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "overworld/walking/player.hpp"

static constexpr int long_enough = 10;  // frames

// True if the player walks towards the door: up or down to a wide one, sideways to a tall one. Walking along it doesn't count.
bool obj_shut_door::is_pushed() const {
    const Box area = box();
    const bool is_wide = area.right - area.left > area.bottom - area.top;
    const bool towards_it[] = {is_wide && down_h(), !is_wide && right_h(), is_wide && up_h(), !is_wide && left_h()};
    return towards_it[global::facing];
}

void obj_shut_door::step() {
    Parent::step();
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    if (!rova) return;
    const bool stands = same(std::exchange(last_x, rova->x), rova->x) && same(std::exchange(last_y, rova->y), rova->y);
    if (!is_pushed()) pushed_for = 0;
    if (!is_pushed() || !stands || global::interact != 0) return;
    const Instance::Box reach = rova->in_front();
    if (!touches_rectangle(*this, reach.left, reach.top, reach.right, reach.bottom)) return;
    if (++pushed_for == long_enough) scr_interact(this);
}
