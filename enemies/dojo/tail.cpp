// Zariri's tail: it goes into a hole beside her, comes out above the box, sways there, and throws clubs.
#include "battle/bullets/patterns.hpp"
#include "battle/layers.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "pictures/earlier_foes.hpp"
#include "pictures/suits.hpp"

namespace {
constexpr int withdraws_before_end = 5;  // frames
}

// Not derived from obj_bulletparent, so that the end of the turn doesn't destroy it while it withdraws.
struct obj_clovertail : Object<obj_clovertail>, BulletValues {
    enum { comes, sways, withdraws } con = comes;

    obj_clovertail() {
        sprite = spr_clubs_tail;
        xscale = yscale = 2;
        depth = layer::bullets;
    }
    void step() override {
        constexpr double hanging_y = -40, hidden_y = -100;  // y of its root; its tip stays above the box
        constexpr int gone_after = 30;
        if (con == comes) {
            y = std::lerp(y, cameray() + hanging_y + 20, 0.2);
            if (y >= cameray() + hanging_y) con = sways;
        } else if (con == sways) {
            sway();
        } else {
            vspeed = 0;
            y = std::lerp(y, cameray() + hidden_y, 0.3);
            if (++timer >= gone_after) destroy();
        }
        if (con == sways && global::turntimer <= withdraws_before_end) con = withdraws, timer = 0;
    }

private:
    int timer = 0;
    double siner = 0, pace = 0.95 + chance::below(0.1);

    void sway() {
        constexpr int shoots_every = 8;
        siner += pace;
        x = xstart + 70 * std::sin(siner / 10);
        angle = 20 * std::sin(siner / 6);
        vspeed = 8 * std::sin(siner / 4);
        if (++timer % shoots_every == 0) scr_fire_bullet<obj_regularbullet>(x, y + 80, angle - 90, 6 + vspeed / 4, spr_clubsbullet_dark, true, this);
    }
};

// The hole. While it exists, Zariri is drawn without her tail.
struct obj_clovertail_intro : Object<obj_clovertail_intro>, BulletValues {
    obj_clovertail_intro() {
        sprite = spr_clubs_hole;
        xscale = 0;
        yscale = 1.8;
    }
    void step() override {
        constexpr int opens_for = 10;
        constexpr double widening = 0.3;
        const bool closes = timer >= opens_for && global::turntimer <= 0;
        if (timer < opens_for) {
            xscale += widening;
            if (++timer == opens_for) {
                const Ref<obj_clovertail> tail = make<obj_clovertail>(camerax() + 320, cameray() - 100);
                inherit(*tail);
                tail->grazepoints = tail->timepoints = 1;
            }
        } else if (closes && (xscale -= widening) <= 0) {
            destroy();
        }
    }

private:
    int timer = 0;
};

namespace {

struct Tail : Pattern {
    void begin(obj_dbulletcontroller& it) override {
        constexpr double root_x = 112, root_y = 108;  // the tail's root on Zariri
        it.place<obj_clovertail_intro>(it.x + root_x, it.y + root_y);
    }
};
const PatternOf<Tail> tail(33);

}  // namespace
