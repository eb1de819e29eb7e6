#include "minigames/street/actor.hpp"

#include "core/sounds.hpp"
#include "gfx/animations.hpp"
#include "minigames/street/giant.hpp"
#include "pictures/arena.hpp"
#include "pictures/effects.hpp"
#include "sounds/impacts.hpp"

bool obj_zidoduduru_object::falls() {
    if (!is_in_air()) return false;
    height -= fall_speed;
    fall_speed += 1;
    if (height > 0) return false;
    height = 0;
    fall_speed = bounce_count++ == 0 ? -0.5 * fall_speed : 0;
    return true;
}

void obj_zidoduduru_object::draw_shifted(double dx) const {
    if (height > 0) draw::sprite(spr_zidoduduru_shadow, 0, x, y, {std::abs(xscale), 1, 0, colour::white, 0.4});
    draw::sprite(sprite, frame, x + dx, y - height, look());
}

void obj_zidoduduru_player_hitbox::step() {
    if (const Ref<obj_zidoduduru> she = the<obj_zidoduduru>(); she && slides) x = she->x;
    if (--timer <= 0) destroy();
}
void obj_zidoduduru_player_hitbox::lands() {
    const Ref<obj_zidoduduru> she = the<obj_zidoduduru>();
    if (!she) return;
    const Ref<obj_animation> star = scr_dark_animation(x + 10 * she->xscale, y - 30, spr_zidoduduru_impact, 0.5);
    star->angle = 90 * chance::whole(0, 3);
    star->depth = she->depth - 20;
    if (slides) she->hitstun = 1;
}

// --- Explosions ------------------------------------------------------------------------------------------------------------------------------

struct obj_zidoduduru_explosion : Object<obj_zidoduduru_explosion> {
    bool spares_her = false, silent = false;

    obj_zidoduduru_explosion() {
        sprite = spr_zidoduduru_explosion1;
        xscale = yscale = 3;
        frame_speed = 0.5;
    }
    void step() override {
        constexpr int hits_from = 2, lasts = 5, damage = 30;
        if (std::exchange(has_hit, has_hit || frame >= hits_from) || frame < hits_from) return;
        if (!silent) snd_play(snd_explosion, 0.7, 1.1 + chance::below(0.4));
        const auto cover = [this](const Ref<>& box) {
            box->sprite = spr_whitepx;
            box->visible = false;
            box->xscale = box->yscale = 100;
            box->x -= 50, box->y -= 50;
        };
        const Ref<obj_zidoduduru_player_hitbox> for_them = make<obj_zidoduduru_player_hitbox>(x, y);
        for_them->timer = lasts, for_them->damage = damage;
        cover(for_them);
        if (spares_her) return;
        const Ref<obj_zidoduduru_enemy_hitbox> for_her = make<obj_zidoduduru_enemy_hitbox>(x, y);
        for_her->timer = lasts, for_her->damage = damage;
        cover(for_her);
    }
    void animation_end() override { destroy(); }

private:
    bool has_hit = false;
};

void blast(double x, double y, bool spares_her, bool silent) {
    const Ref<obj_zidoduduru_explosion> it = make<obj_zidoduduru_explosion>(x, y);
    it->spares_her = spares_her, it->silent = silent;
    it->depth = 100000 - 10 * y - 70;
}
