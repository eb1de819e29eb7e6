#include "show/stage/capsule.hpp"

#include "pictures/studio.hpp"
#include "rooms/show.hpp"

namespace {
enum Picture { glass, upper_half, back_of_lower, front_of_lower };
constexpr double in_show_room = 329;  // all lie in one row there

double tilt_of(int mode) {
    switch (mode) {
        case 2: return -180;
        case 3:
        case 4: return -100;
        default: return -150;
    }
}
}  // namespace

void obj_ch3_GSC07_gacha::set_pos(double to_x, double to_y) {
    x = to_x + (mode == 3 ? 30 : 20);
    y = world::room() == room_ch3_gameshowroom ? in_show_room : to_y;
    ball_angle = tilt_of(mode);
    is_shut = true;
}

void obj_ch3_GSC07_gacha::draw() {
    if (!is_shut || !actor_target) return;
    const auto layer = [this](Picture picture, double seen) {
        draw::sprite(spr_dw_tv_gachaball_transparent, picture, x, y, {2, 2, ball_angle, colour, alpha * seen});
    };
    layer(glass, 0.3);
    layer(back_of_lower, 1);
    draw::sprite(actor_target->sprite, actor_target->frame, actor_target->x, actor_target->y, {2, 2});
    layer(front_of_lower, 1);
    layer(upper_half, 1);
}
