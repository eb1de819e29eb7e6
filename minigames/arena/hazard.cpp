/*
 * Moves a bullet through the arena and settles what it meets. A step first handles the end of the
 * game, the ceiling and the sides, and then tries Daroz before the statue, so a bullet that hurts
 * her or is sent back spares the statue in that step. Once sent back it is friendly: step() no
 * longer tests it against either of them, draw() makes it glow, and draw_end() stops marking it.
 * Beams use the same steps, but unstoppable turns off both the sending back and the hit on the
 * statue.
 */
#include "minigames/arena/hazard.hpp"

#include "core/colours.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/view.hpp"
#include "minigames/arena/arena.hpp"
#include "minigames/arena/daroz.hpp"
#include "minigames/arena/debris.hpp"
#include "minigames/arena/sparks.hpp"
#include "minigames/arena/statue.hpp"
#include "pictures/arena.hpp"
#include "pictures/effects.hpp"
#include "sounds/arena.hpp"

namespace {
constexpr double flies_over = 45;                   // pixels from a bullet down to the feet of figures that have its depth
constexpr double ceiling = 140, beyond_sides = 64;  // pixels below the arena's top, where it bounces; pixels beyond the sides, where it is destroyed
constexpr double sent_back_at = 16;                 // pixels per frame
}  // namespace

struct obj_zidoduduru_parry_effect : Object<obj_zidoduduru_parry_effect, obj_arena_figure> {
    double radius = 1;
    obj_zidoduduru_parry_effect() {
        sprite = spr_zidoduduru_parry;
        colour = colour::yellow;
        xscale = 6 + chance::below(1);
        yscale = 3;
    }
    void create() override { step(); }  // it is drawn before its next step
    void step() override {
        xscale *= 0.45, yscale *= 0.45;
        radius *= 0.25;
        // Whether xscale starts near 6 or near 7, it drops below 0.1 on the sixth call, counting
        // the one from create().
        if (xscale < 0.1) destroy();
    }
    void draw() override {
        const draw::Keep keep;
        draw::state().colour = colour;
        draw::circle(x, y, radius * 48);
        draw_self();
    }
};

void obj_zidoduduru_singlescreen_hazard::step() {
    const Ref<obj_zidoduduru_gamecontroller> game = the_arena();
    depth = force_depth.value_or(game->depth_at(y + flies_over));
    if (stands_still()) return;
    // The absolute value makes it fly down whatever its direction was, so touching the ceiling
    // again in the next step can't turn it back up.
    if (y <= game->yorig + ceiling) y = game->yorig + ceiling, vspeed = std::abs(vspeed);
    if (x < game->xorig - beyond_sides || x > game->xorig + game->width + beyond_sides) return destroy();
    if (friendly) return;
    myxcenter = x, myycenter = y;
    const Ref<obj_zidoduduru_player> daroz = game->daroz;
    // True means that the bullet has hurt her or is now friendly, so it must not reach the statue
    // as well.
    if (daroz && daroz->canmove && meet_daroz(*daroz)) return;
    meet_statue();
}

// A bullet can be sent back within a larger circle than it hurts in.
bool obj_zidoduduru_singlescreen_hazard::meet_daroz(obj_zidoduduru_player& she) {
    // The larger mask is worn for the first test alone and taken off before the second, which
    // decides whether she is hurt. Sending back is tried before invuln is looked at, so she can do
    // it while she can't be hurt.
    mask = unstoppable ? Sprite() : spr_tennis_ball_bullet_extra_mask;
    const bool is_near = touch(*this, she);
    mask = Sprite();
    if (!is_near) return false;
    if (!unstoppable && she.sends_back()) return send_back(she), true;
    if (she.invuln || !touch(*this, she)) return false;
    return hurt(she), true;
}

void obj_zidoduduru_singlescreen_hazard::send_back(obj_zidoduduru_player& she) {
    friendly = true;
    snd_restart(snd_arena_parry, 0.5);
    const Ref<obj_zidoduduru_parry_effect> flash = make<obj_zidoduduru_parry_effect>(x, y);
    flash->depth = depth - 100;
    flash->angle = direction_to(x, y, she.x + 32, she.y + 40) + 90;
    // The line runs from her old centre through the bullet's previous place, so where she stood
    // decides the angle, not the bullet's earlier course.
    direction = direction_to(she.oldxcenter, she.oldycenter, xprevious, yprevious);
    speed = sent_back_at;
    she.lands_hit(2);
}

void obj_zidoduduru_singlescreen_hazard::hurt(obj_zidoduduru_player& she) {
    // With her centre at 200 and the bullet at 230, side is -1: she is pushed left, and the copy
    // of the bullet drops to the right.
    const int side = she.oldxcenter < x ? -1 : 1;
    snd_restart(snd_arena_hit, 1, 0.75);
    scr_zidoduduru_hiteffect(*this, she);
    if (unstoppable) return she.take_hit_unblockable(facing, damage, knockback);
    she.take_hit(side, damage, knockback);
    if (!destroy_onhit) return;
    bounce_off(-side);
    destroy();
}

void obj_zidoduduru_singlescreen_hazard::meet_statue() {
    const Ref<obj_zidoduduru_statue> statue = touching<obj_zidoduduru_statue>(*this);
    if (!statue || unstoppable) return;  // the statue itself checks for beams
    scr_zidoduduru_hiteffect(*this, *this);
    statue->take_hit(facing, damage, knockback);
    if (destroy_onhit) destroy();
}

void obj_zidoduduru_singlescreen_hazard::bounce_off(int away) {
    // With away at 0, a bullet shot to the right gets side -1; a draw of 2 then makes it leave at
    // -3. If facing is 0 too, it goes straight up.
    const double side = away != 0 ? away : facing > 0 ? -1 : facing < 0 ? 1 : 0;
    const Ref<obj_dozer_parts> it = throw_part(sprite, 0, {x, y}, y + 60, {side * (1 + chance::below(5)), -4 - chance::below(8)}, depth);
    it->xscale = it->yscale = xscale;
    it->do_shadow = true;
    tumble(it);
}

void obj_zidoduduru_singlescreen_hazard::draw() {
    draw::sprite(spr_zidoduduru_shadowSpot, 0, x - 12, y + 60, {.colour = colour::black, .alpha = 0.5});
    const draw::Look plain{xscale, yscale, draw_angle};
    if (!friendly) return draw::sprite(sprite, frame, x, y, plain);
    // The glow grows and fades over 10 units of the global time: halfway, a scale of 2.5 has
    // become 3.5 at half opacity. All bullets that were sent back pulse together.
    const double pulse = std::fmod(global::time, 10), grown = xscale + pulse / 5;
    draw_flash(*this, x, y, {grown, grown, draw_angle}, merge_colour(colour::orange, colour::yellow, 0.5), 1 - pulse / 10);
    draw_flash(*this, x, y, plain, colour::yellow, 1);
}

// Marks a bullet outside of the view at the view's edge.
void obj_zidoduduru_singlescreen_hazard::draw_end() {
    constexpr double from_edge = 48, unseen = 32, bullet_scale = 0.5625;
    if (friendly || arena_is_over()) return;
    const double left = camerax(), right = left + camerawidth();
    // With the view's left edge at 100, the mark appears once x is below 68, and it is drawn at
    // 148.
    const int side = x < left - unseen ? -1 : x > right + unseen ? 1 : 0;
    if (side == 0) return;
    const double at_x = side < 0 ? left + from_edge : right - from_edge;
    draw::sprite(spr_zidoduduru_harm_indicator, 0, at_x, y, {0.5 * side, 0.5, 0, colour::black, 0.5});
    draw::sprite(sprite, 0, at_x, y, {xscale * bullet_scale, yscale * bullet_scale, angle});
}

obj_zidoduduru_laser_segment::obj_zidoduduru_laser_segment() {
    sprite = spr_zidoduduru_laser_segment;
    unstoppable = true;
    destroy_onhit = false;
    damage = 1, knockback = 20;
    xscale = 2 * randomsign();
    yscale = 2;
}
