/*
 * Launches and moves the pieces of broken objects. throw_part() makes one piece and gives it a
 * floor height and a pace; throw_chips() scatters a random number of them around an object and
 * lets tumble() turn each one. After that, step() carries a piece until its timer ends.
 */
#include "minigames/arena/debris.hpp"

#include "core/numbers.hpp"
#include "core/timed.hpp"
#include "pictures/arena.hpp"

obj_dozer_parts::obj_dozer_parts() {
    xscale = yscale = 2;
    frame_speed = 0;
}

void obj_dozer_parts::step() {
    // The timer halts here as well, so a piece that isn't immune neither moves nor ages meanwhile.
    if (!immune && stands_still()) return;
    v_speed += personal_gravity;
    h_speed *= 0.99;
    x += h_speed;
    y += v_speed;
    // Put back on the floor before it bounces with half its speed: 8 down becomes 4 up.
    if (y >= ground) y = ground, v_speed *= -0.5;
    if (++timer > endme) destroy();
}

void obj_dozer_parts::draw() {
    if (do_shadow) draw::sprite(spr_zidoduduru_shadowSpot, 0, x - 12, ground, {.colour = colour::black, .alpha = 0.5});
    if (timer < flash_start || timer % 4 < 2) draw_self();
}

Ref<obj_dozer_parts> throw_part(Sprite sprite, double frame, draw::Point from, double ground, draw::Point pace, double depth) {
    const Ref<obj_dozer_parts> it = make<obj_dozer_parts>(from.x, from.y);
    it->sprite = sprite;
    it->frame = frame;
    it->ground = ground;
    it->h_speed = pace.x, it->v_speed = pace.y;
    it->depth = depth;
    return it;
}

void tumble(const Ref<obj_dozer_parts>& it) {
    const double from = chance::whole(0, 360), by = randomsign() * (90 + chance::whole(0, 270));
    scr_lerpvar(it, &Instance::angle, from, from + by, 30 + chance::whole(0, 60));
}

void throw_chips(const Instance& breaks, const Chips& chips) {
    for (int i = chance::whole(chips.least, chips.most); i > 0; i--) {
        // One side for both place and pace, so that a chip flies outwards.
        const int side = randomsign();
        const Ref<obj_dozer_parts> it =
            throw_part(chips.sprite, chance::whole(0, 3),
                       {breaks.x + chips.middle + side * chance::between(chips.inner, chips.outer), breaks.y - chance::between(chips.low, chips.high)},
                       breaks.y, {side * (chips.pace + chance::below(chips.more)), -4 - chance::below(8)}, breaks.depth + randomsign());
        it->xscale = it->yscale = 1 + randomsign() * chance::below(2);
        it->immune = chips.immune;
        tumble(it);
    }
}
