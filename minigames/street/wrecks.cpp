/*
 * Short-lived effects for things that break. Each function makes a helper object, sets it up and
 * forgets it; the helper then runs on its own counter or animation and destroys itself, so callers
 * have nothing to clean up. Pieces and explosions take their depth from the caller, while dust has
 * a fixed layer. The trembling draws nothing: it moves another object, and therefore watches
 * whether that one still exists.
 */
#include "minigames/street/wrecks.hpp"

#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "gfx/animations.hpp"
#include "pictures/arena.hpp"
#include "pictures/effects.hpp"
#include "pictures/street.hpp"
#include "sounds/houses.hpp"

// A cloud of dust that drifts away and grows.
struct obj_house_placed_effect : Object<obj_house_placed_effect> {
    double growth_x = 0, growth_y = 0;

    obj_house_placed_effect() {
        sprite = chance::one_of({spr_zidoduduru_dashdust, spr_street_dust});
        frame = 1;
        // Between 45 and 105 degrees: upwards, mostly leaning to the right.
        direction = 90 + chance::between(-45, 15);
        speed = chance::between(0.1, 1.5);
        alpha = chance::between(0.1, 1);
        depth = layer::cards;
    }
    void step() override {
        speed *= 0.99;
        xscale += growth_x;
        yscale += growth_y;
    }
    // The cloud lives for one pass of its animation, so a higher `quicker` in puff() also makes it
    // vanish sooner.
    void animation_end() override { destroy(); }
};

void puff(double x, double y, double scale, double quicker) {
    constexpr double most_growth = 0.03;
    const Ref<obj_house_placed_effect> it = make<obj_house_placed_effect>(x, y);
    it->frame_speed = 0.5 + quicker;
    it->xscale = scale * randomsign();
    it->yscale = scale * randomsign();
    // Taken from the scale after its random sign, so that a mirrored cloud grows as well: a scale
    // of -2 gets up to -0.06 per frame. A positive growth would shrink it.
    it->growth_x = it->xscale * chance::below(most_growth);
    it->growth_y = it->yscale * chance::below(most_growth);
}

// Flies up and fades out near the top of its arc: gravity of 0.5 uses up the speed of 8 in 16
// frames, and the piece is gone at 18. From frame 13 on it blinks, seen on even frames.
struct obj_zidoduduru_building_piece : Object<obj_zidoduduru_building_piece> {
    obj_zidoduduru_building_piece() {
        sprite = spr_street_piece;
        xscale = yscale = 2;
        angle = chance::whole(0, 358);
        vspeed = -8;
        hspeed = chance::between(-2, 2);
        gravity = 0.5;
    }
    void step() override {
        constexpr int blinks_from = 12, over_at = 18;
        angle += 2;
        if (++timer > blinks_from) visible = timer % 2 == 0;
        if (timer >= over_at) destroy();
    }

private:
    int timer = 0;
};

// `of` gives nothing but the depth, and the pieces are drawn in front of it. Their places are
// random within `from`.
void throw_pieces(const Instance& of, int many, const Instance::Box& from) {
    for (int i = 0; i < many; i++)
        make<obj_zidoduduru_building_piece>(chance::between(from.left, from.right), chance::between(from.top, from.bottom))->depth = of.depth - 10;
}

struct obj_zidoduduru_multiexplosion : Object<obj_zidoduduru_multiexplosion> {
    void step() override {
        constexpr int frames_between_bursts = 3, over_at = 12;  // frames
        constexpr double farthest_burst = 20;
        // Lets through the steps in which the timer was 0, 3, 6, 9 and 12. It has been raised by
        // then, so the fifth burst sees 13, which is more than over_at, and is the last.
        if (timer++ % frames_between_bursts != 0) return;
        const bool last = timer > over_at;
        // A turn of 30 to 330 degrees keeps each burst at least 30 degrees away from the direction
        // of the one before.
        way = std::fmod(way + chance::between(30, 330), 360);
        const double far = last ? 0 : chance::below(farthest_burst);
        const Ref<obj_animation> burst = scr_animation(x + x_towards(far, way), y + y_towards(far, way), spr_explosion_round, 0.5);
        burst->depth = last ? depth - 1 : depth;
        burst->xscale = burst->yscale = last ? 3 : 2;
        snd_restart(snd_house_falls, 0.7, 1.1 + chance::below(0.4));
        if (last) destroy();
    }
    void draw() override {}

private:
    int timer = 0;
    double way = chance::below(360);
};
void go_up_in_flames(double x, double y, double depth) { make<obj_zidoduduru_multiexplosion>(x, y)->depth = depth; }

// Moves its target every second frame, 3 pixels to either side of `nowx`. The place is set, not
// added to, so a target that walks sideways meanwhile would be pulled back. Twelve steps take 24
// frames.
struct obj_shakeobj_zidoduduru : Object<obj_shakeobj_zidoduduru> {
    Ref<> target;
    int steps = 0;
    double nowx = 0;

    void step() override {
        constexpr double shake_distance = 3;
        // The target may go first: a laser building that collapses is removed after 20 frames,
        // before its 24 frames of trembling are over.
        if (!target) return destroy();
        if (++timer % 2 != 0) return;
        side = -side;
        target->x = nowx + shake_distance * side;
        if (--steps <= 0) destroy();
    }
    void draw() override {}

private:
    int timer = 0, side = 1;
};
void tremble(const Ref<>& it, int steps) {
    const Ref<obj_shakeobj_zidoduduru> shaker = make<obj_shakeobj_zidoduduru>(it->x, it->y);
    shaker->target = it;
    shaker->steps = steps;
    shaker->nowx = it->x;
}
