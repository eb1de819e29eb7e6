// Things on a slide don't stop Rova, who slips around them.
#include "overworld/scenery/scenery.hpp"
#include "overworld/walking/player.hpp"

struct obj_slide_bump : Object<obj_slide_bump, obj_scenery> {
    void step() override {
        constexpr double seen_ahead = 90, push_aside = 12, base_height = 40;  // pixels; base_height: of the part that touches the slide
        const Ref<obj_mainchara> rova = the<obj_mainchara>();
        if (!rova->sliding) return;
        const Box feet = rova->box(), it = {x, y + height() - base_height, x + width(), y + height()};
        if (feet.right <= it.left || feet.left >= it.right || feet.bottom < it.top - seen_ahead || feet.top > it.bottom) return;
        // To the nearer side, if Rova has room there.
        const double to_left = it.left - feet.right, to_right = it.right - feet.left;
        const bool left = !rova->can_stand(rova->x + to_right, rova->y) || (-to_left < to_right && rova->can_stand(rova->x + to_left, rova->y));
        rova->x += left ? std::max(to_left, -push_aside) : std::min(to_right, push_aside);
    }
};
