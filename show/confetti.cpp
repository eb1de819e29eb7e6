/*
 * Throws a burst of paper pieces that rise, sway down and come to rest on a band of floor, or drop
 * past its edges. The popper does its work in a single step: it makes the pieces, hands each its
 * own floor settings and destroys itself, so its fields must be set before that step. From then on
 * each piece moves by itself and is destroyed once it is far enough outside the view.
 */
#include "show/confetti.hpp"

#include "core/instances.hpp"
#include "pictures/effects.hpp"

namespace {

constexpr double spread = 20;  // degrees to either side of the aim
constexpr double lying_depth = 500000, flying_depth = 100000;
constexpr int pictures_a_shape = 4;              // the last one lies flat
constexpr double dark_from = 80, dark_at = 160;  // pixels below the floor

}  // namespace

// Its place is on the floor, and it is drawn `height` above that.
struct obj_confetti_overworld : Object<obj_confetti_overworld>, ConfettiFloor {
    double height = 1;
    double fallspeed = -chance::between(20, 30), fall_friction = 2;  // at first it rises
    // One sway takes 15 * 2 * pi, about 94 steps, so the pieces start anywhere within it and don't
    // swing in unison.
    double siner = chance::between(0, 94);                           // the phase of its sway
    bool airborne = true;
    FIELDS(height, fallspeed, airborne)

    obj_confetti_overworld() {
        sprite = spr_confetti;
        xscale = yscale = 2;
        colour = chance::one_of({rgb(85, 85, 255), rgb(85, 255, 85), rgb(255, 85, 85), rgb(0, 255, 255), rgb(255, 160, 64)});
        frame = chance::whole(0, 2 * pictures_a_shape - 1);
        depth = flying_depth;
    }

    void step() override {
        // Comes before the test for airborne, so that lying pieces are removed too when the view
        // moves on.
        if (is_lost()) return destroy();
        if (!airborne) return;
        fall();
        // Beyond an edge marked -1 the piece isn't stopped at height 0 and its height goes
        // negative. Beyond an edge marked 0 it lands as if the floor went on.
        const bool over_gap = (topdrop == -1 && y < miny) || (bottomdrop == -1 && y > maxy);
        if (height <= 0 && fallspeed >= 0 && !over_gap) return land();
        x += std::sin(siner / 15) * fallspeed / 2;
        siner++;
        frame_speed = 1 + speed / 15;
        const double middle = (miny + maxy) / 2, feet = y + Instance::height();
        // A greater depth is further back. A piece that drops behind the back edge goes behind the
        // lying ones: with a middle of 330 and feet at 300, its depth is 500300. Instance:: is
        // needed because the field height hides the inherited function.
        depth = height < 0 && y < middle ? lying_depth - 10 * (feet - middle) : flying_depth - 10 * feet;
    }

    bool is_lost() const {
        const auto& view = world::view();
        // The upper edge counts just for lying pieces; a flying one may leave the view at the top
        // and come down again.
        return y - height > view.y + 500 || x < view.x - 100 || x > view.x + 740 || (!airborne && y < view.y - 100);
    }

    void fall() {
        // The rise is braked hard, then gently: -20 becomes -17.9, -15.8 and so on to -5.3 and
        // -3.2, after which a step adds 0.5. From 0 on it adds 0.1, up to a fall of 2 pixels a
        // frame.
        if (fallspeed < 0) fallspeed += fall_friction;
        if (fallspeed > -5) fall_friction = 0.4;
        if (speed < 5) friction = 0.4;
        if (fallspeed < 2) fallspeed = std::min(fallspeed + 0.1, 2.0);
        height -= fallspeed;
    }

    void land() {
        airborne = false;
        fallspeed = speed = height = 0;
        // Keeps the shape and picks its flat picture: 1.2 becomes 3, and 5.5 becomes 7.
        frame = std::fmod(frame, 2 * pictures_a_shape) < pictures_a_shape ? pictures_a_shape - 1 : 2 * pictures_a_shape - 1;
        frame_speed = 0;
        depth = lying_depth;
    }

    void draw() override {
        // At a height of -120 this is (120 - 80) / 80 = 0.5, half way to black.
        const double dark = fade ? clamp01((-height - dark_from) / (dark_at - dark_from)) : 0;
        draw::sprite(sprite, frame, x, y - height, {xscale, yscale, angle, merge_colour(colour, colour::black, round_to_multiple(dark, 0.1)), alpha});
    }
};

void obj_confetti_popper::step() {
    for (int i = 0; i < count; i++) {
        const Ref<obj_confetti_overworld> piece = make<obj_confetti_overworld>(x, y);
        // Copies just the floor part of the popper; the piece keeps its own position, colour and
        // speeds.
        static_cast<ConfettiFloor&>(*piece) = *this;
        piece->height = height;
        piece->speed = chance::between(10, 30);
        piece->direction = aim + chance::between(-spread, spread);
    }
    destroy();
}

Ref<obj_confetti_popper> scr_confetti(double x, double y, double aim, double count) {
    const Ref<obj_confetti_popper> popper = make<obj_confetti_popper>(x, y);
    popper->aim = aim;
    popper->count = static_cast<int>(count);
    return popper;
}
