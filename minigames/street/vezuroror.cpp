#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "gfx/animations.hpp"
#include "minigames/street/foes.hpp"
#include "minigames/street/giant.hpp"
#include "pictures/arena.hpp"
#include "sounds/arena.hpp"

namespace {
constexpr double pace = 6, pace_down = 3, lunges_at = 16;             // pixels a frame
constexpr double kicks_within = 80, on_a_line = 10, keeps_away = 60;  // pixels from her
constexpr int kicks_at = 11, kicked_at = 16, kick_is_over = 34;       // frames
}  // namespace

obj_zidoduduru_vezuroror::obj_zidoduduru_vezuroror() {
    hp = 30;
    sprite = spr_zidoduduru_vezuroror_idle;
    xscale = yscale = 2;
}

void obj_zidoduduru_vezuroror::act() {
    if (is_held) return;
    const obj_zidoduduru& she = *the<obj_zidoduduru>();
    if (kick > 0) {
        kick++;
        if (kick == kicks_at) {
            sprite = spr_zidoduduru_vezuroror_kick;
            snd_play(snd_arena_spin, 0.5, 1.3);
            hspeed = lunges_at * (xscale > 0 ? 1 : -1);
            friction = 2;
        }
        if (kick == kicked_at) sprite = spr_zidoduduru_vezuroror_idle;
        if (kick >= kick_is_over) kick = 0, friction = 0;
        return;
    }
    sprite = spr_zidoduduru_vezuroror_idle;
    frame_speed = 1.0 / 6;
    const double aside = she.x - x, down = she.y - y;
    xscale = aside < 0 ? -2 : 2;
    if (std::abs(aside) < kicks_within && std::abs(down) <= on_a_line) return void(kick = 1);
    if (std::abs(aside) > keeps_away) x += aside < 0 ? -pace : pace;
    if (std::abs(down) > on_a_line) y += down < 0 ? -pace_down : pace_down;
}

void obj_zidoduduru_vezuroror::be_grabbed() {
    is_held = true;
    kick = 0;
    speed = friction = 0;
    sprite = spr_zidoduduru_vezuroror_grabbed;
}

void obj_zidoduduru_vezuroror::end_step() {
    Parent::end_step();
    if (!is_held) return;
    const obj_zidoduduru& she = *the<obj_zidoduduru>();
    x = she.x + 24 * she.facing();
    y = she.y - 2;
    height = she.height;
    xscale = -she.xscale;
    if (she.deed == obj_zidoduduru::rises) sprite = spr_zidoduduru_vezuroror_grab_rise;
    if (she.deed == obj_zidoduduru::drops) sprite = spr_zidoduduru_vezuroror_grab_fall;
    depth = she.depth + 2;
}

// The ground doesn't take it well: everybody around feels it.
void obj_zidoduduru_vezuroror::be_thrown() {
    is_held = false;
    height = 0;
    sprite = spr_zidoduduru_vezuroror_hurt;
    scr_bounce_land(this, 2);
    snd_play(snd_arena_breaks, 1, 0.8);
    blast(x, y, true, true);
    for (int way = 0; way < 360; way += 60) blast(x + x_towards(50, way), y + y_towards(25, way), true, true);
    dies(0);
}
