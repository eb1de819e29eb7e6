#include "overworld/answers/shut_door.hpp"

#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "overworld/walking/player.hpp"

static constexpr int long_enough = 10;  // frames

void obj_shut_door::step() {
    Parent::step();
    const Ref<obj_mainchara> rova = the<obj_mainchara>();
    if (!rova) return;
    const bool stands = same(std::exchange(last_y, rova->y), rova->y);
    if (!up_h()) pushed_for = 0;
    if (!up_h() || !stands || global::interact != 0 || global::facing != facing::up) return;
    const Instance::Box reach = rova->in_front();
    if (!touches_rectangle(*this, reach.left, reach.top, reach.right, reach.bottom)) return;
    if (++pushed_for == long_enough) scr_interact(this);
}
