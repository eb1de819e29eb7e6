/*
 * Gives street figures their fall and shadow, and runs the player's hitboxes and the explosions.
 * Damage is dealt through short-lived hitboxes: an explosion makes them once, and they count
 * themselves out.
 */
#include "minigames/street/actor.hpp"

#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "gfx/animations.hpp"
#include "gfx/shake.hpp"
#include "minigames/street/giant.hpp"
#include "pictures/arena.hpp"
#include "sounds/impacts.hpp"

// After toss(10) a figure rises to 55 and lands with `fall_speed` at 11, which turns into -5.5 for
// a bounce of 18; the second landing sets it to 0, and is_in_air() becomes false.
bool obj_zidoduduru_object::fall() {
    if (!is_in_air()) return false;
    height -= fall_speed;
    fall_speed += 1;
    if (height > 0) return false;
    height = 0;
    fall_speed = bounce_count++ == 0 ? -0.5 * fall_speed : 0;
    return true;
}

void obj_zidoduduru_object::draw_shifted(double dx) const {
    // The shadow stays on the ground and doesn't take part in `dx`.
    if (is_in_air()) draw::sprite(spr_zidoduduru_shadow, 0, x, y, {std::abs(xscale) / 2, 1, 0, colour::white, 0.4});
    draw::sprite(sprite, frame, x + dx, y - height, look());
}

void shake_down(double pixels) {
    if (const Ref<obj_shake> it = scr_shakescreen()) it->shakex = 0, it->shakey = pixels;
}

void obj_zidoduduru_player_hitbox::step() {
    if (--timer <= 0) destroy();
}
void obj_zidoduduru_player_hitbox::end_step() {
    // Done at the end of the step, to use her x after she has moved in it. Only x follows.
    if (const Ref<obj_zidoduduru> she = the<obj_zidoduduru>(); she && follows_daroz) x = she->x;
}
bool obj_zidoduduru_player_hitbox::is_tail() const { return sprite == spr_zidoduduru_tail_hitbox; }

void obj_zidoduduru_player_hitbox::show_hit() const {
    const Ref<obj_zidoduduru> she = the<obj_zidoduduru>();
    if (!she) return;
    const Ref<obj_animation> star = scr_dark_animation(x + (is_tail() ? 20 * she->xscale : 0), y - 30, spr_zidoduduru_impact, 0.5);
    star->xscale *= randomsign(), star->yscale *= randomsign();
    star->angle = 90 * chance::whole(0, 3);
    star->depth = she->depth - 20;
    if (follows_daroz) she->hitstun = 1;
}

// --- Explosions ------------------------------------------------------------------------------------------------------------------------------

struct obj_zidoduduru_explosion : Object<obj_zidoduduru_explosion> {
    bool spares_daroz = false, silent = false;

    obj_zidoduduru_explosion() {
        sprite = spr_zidoduduru_explosion1;
        xscale = yscale = 2;
        frame_speed = 0.5;
    }
    void step() override {
        constexpr int hits_from = 2, hit_time = 5, damage = 30;  // of its pictures; frames
        // The blast hurts from its third picture on, and `has_hit` keeps later steps from making
        // more hitboxes.
        if (has_hit || frame < hits_from) return;
        has_hit = true;
        if (!silent) snd_play(snd_explosion, 0.7, 1.1 + chance::below(0.4));
        // Each kind of hitbox hurts one side only, so hurting both takes two.
        hit_where<obj_zidoduduru_player_hitbox>(*this, hit_time)->damage = damage;
        if (!spares_daroz) hit_where<obj_zidoduduru_enemy_hitbox>(*this, hit_time)->damage = damage;
    }
    void animation_end() override { destroy(); }

private:
    bool has_hit = false;
};

void blast(double x, double y, double depth, bool spares_daroz, bool silent) {
    const Ref<obj_zidoduduru_explosion> it = make<obj_zidoduduru_explosion>(x, y);
    // Set after creation, but in time, since step() reads them only when the blast hits.
    it->spares_daroz = spares_daroz, it->silent = silent;
    it->depth = depth;
}
