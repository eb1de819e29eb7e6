/*
 * Moves a bomb along the street until it explodes at Daroz or leaves the view; her first blow
 * turns it against enemies and, a few frames later, sends it the way she faces.
 */
#include "minigames/street/roller.hpp"

#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "minigames/street/foes.hpp"
#include "minigames/street/giant.hpp"
#include "pictures/street.hpp"
#include "sounds/arena.hpp"

obj_zidoduduru_roller::obj_zidoduduru_roller() {
    sprite = spr_street_roller;
    xscale = yscale = 2;
    frame_speed = 0;
}

void obj_zidoduduru_roller::step() {
    constexpr double beyond_view = 80, degrees_a_pixel = 4, degrees_a_picture = 45;
    constexpr double return_speed = 10;
    // Until then it rolls on as before, but it already ignores Daroz.
    if (surprised > 0 && --surprised == 0) px = return_speed * the<obj_zidoduduru>()->facing();
    x += px;
    turned -= degrees_a_pixel * px;
    // Shows the rotation in eighths of a turn, while `turned` keeps the exact angle.
    angle = degrees_a_picture * std::round(turned / degrees_a_picture);
    const double right = x - camerax();
    // Only the edge ahead counts, so the bomb can start beyond the other one.
    if ((px < 0 && right < -beyond_view) || (px > 0 && right > camerawidth() + beyond_view)) return destroy();
    const bool meets = reflected ? static_cast<bool>(touching<obj_zidoduduru_enemy>(*this)) : touch(*this, *the<obj_zidoduduru>());
    if (!meets) return;
    blast(x, y, on_street(y) - 10, reflected);
    destroy();
}

void obj_zidoduduru_roller::struck(obj_zidoduduru_player_hitbox& box) {
    constexpr int surprised_for = 5;  // frames
    if (std::exchange(reflected, true)) return;
    surprised = surprised_for;
    snd_play(snd_arena_parry, 0.6);
    box.show_hit();
}
