// Diamonds that form near the soul: some fly at it, others rise and fall through it.
#include "enemies/cushion/diamonds.hpp"

#include "core/numbers.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "pictures/suits.hpp"

namespace {

// Two kinds of diamond bullet and the three patterns that place them. Both diamonds advance in
// draw(): the first call draws nothing, later calls fade the diamond in, and only then does it
// turn active and act. Patterns work from the controller's frame(): one places makers that fire at
// the soul, one places diamonds above or below it, and one launches chains of ordinary bullets.
constexpr double fade_in_speed = 0.1;  // alpha per frame; the diamond shrinks to its size meanwhile

}  // namespace

struct obj_dbullet_maker : Object<obj_dbullet_maker, obj_collidebullet> {
    int difficulty = 1;  // shots
    FIELDS(difficulty)

    obj_dbullet_maker() {
        sprite = spr_diamondbullet;
        active = false;
        damage = 124;
        grazepoints = timepoints = 5;
        alpha = 0;
    }

    void draw() override {
        if (!std::exchange(drawn_before, true)) return;
        if (!active) {
            // The aim follows the soul only while the diamond forms. Once it is active the
            // direction stays fixed, and its shots all use it.
            futuredir = scr_at_player(x, y);
            draw::sprite(spr_diamondbullet_form, 0, x, y, {3 - 2 * alpha, 3 - 2 * alpha, futuredir, colour, 1 - alpha});
            alpha += fade_in_speed;
            active = at_least(alpha, 1);
        } else if (++activetimer >= 5) {
            // fire() resets activetimer, so shots leave five frames apart. With difficulty 2 they
            // come 5 and 10 frames after the diamond has formed, and from the 15th frame on it
            // fades and is then destroyed.
            if (times < difficulty) fire();
            else if ((alpha -= 0.2) <= 0) return destroy();
        }
        draw::sprite(sprite, 0, x, y, {2 - alpha, 2 - alpha, futuredir, colour, alpha});
    }

private:
    void fire() {
        times++;
        activetimer = 0;
        const Ref<obj_regularbullet> shot = scr_fire_bullet<obj_regularbullet>(x, y, futuredir, 6, spr_diamondbullet, true, this);
        if (shot) shot->timepoints = 1;
    }
    bool drawn_before = false;
    double futuredir = 0;
    int activetimer = 0, times = 0;
};

struct obj_dbullet_vert : Object<obj_dbullet_vert, obj_collidebullet> {
    obj_dbullet_vert() {
        sprite = spr_diamondbullet_vert;
        active = false;
        grazepoints = timepoints = 5;
        alpha = 0;
    }
    void create() override {
        Parent::create();
        // The pattern may place it up to 180 pixels from the soul, so the height is brought back
        // into the view.
        y = std::clamp(y, cameray() + 20, cameray() + 460);
    }

    void draw() override {
        if (!std::exchange(drawn_before, true)) return;
        if (!active) {
            draw::sprite(sprite, 0, x, y, {3 - 2 * alpha, 3 - 2 * alpha, 0, colour, alpha});
            alpha += fade_in_speed;
            if ((active = at_least(alpha, 1))) start();
        }
        vspeed = std::clamp(vspeed, -8.0, 8.0);
        draw::sprite(sprite, 0, x, y, {2 - alpha, 2 - alpha, angle, colour, alpha});
        if (y > cameray() + 500 || y < cameray() - 20) destroy();
    }

private:
    bool drawn_before = false;
    void start() {  // a dip before it rises, or a hop before it falls
        // A smaller y is higher, so a diamond below the soul rises. It first sinks at 1 and loses
        // 0.2 a frame, which turns it round after about five frames.
        const bool rises = the<obj_heart>()->centre_y() < y;
        vspeed = rises ? 1 : -2;
        gravity = rises ? 0.2 : 1;
        gravity_direction = rises ? 90 : 270;
    }
};

Ref<obj_collidebullet> diamond_near_soul(obj_dbulletcontroller& it) {
    const Ref<obj_heart> soul = the<obj_heart>();
    // With 90 degrees straight up, 30 to 150 keeps the diamond above the soul. Near the top of the
    // view it is held 40 pixels below the edge, which brings it closer to the soul than `far`.
    const double way = 30 + chance::below(120), far = 140 + chance::below(80);
    return it.place<obj_dbullet_maker>(soul->centre_x() + x_towards(far, way), std::max(cameray() + 40, soul->centre_y() + y_towards(far, way)));
}
void forget_coming_diamonds() { destroy_all<obj_dbullet_maker>(); }

namespace {

struct HomingDiamonds : Pattern {
    void frame(obj_dbulletcontroller& it) override {
        if (exists<obj_heart>() && it.every(it.timermax)) diamond_near_soul(it);
    }
};
struct RisingDiamonds : Pattern {
    void frame(obj_dbulletcontroller& it) override {
        const Ref<obj_heart> soul = the<obj_heart>();
        if (!soul || !it.every(9)) return;
        const double aside = chance::whole(1, 4) == 1 ? chance::between(-10, 10) : chance::between(-100, 100);
        // A positive side puts it below the soul, where it will rise, and a negative one above,
        // where it will fall.
        it.place<obj_dbullet_vert>(soul->centre_x() + aside, soul->centre_y() + chance::between(140, 180) * it.side);
    }
};
// Chains rise from the box's lower edge and sink again, each one further from the enemy. The third of three enemies makes none.
struct Chains : Pattern {
    void frame(obj_dbulletcontroller& it) override {
        static constexpr double chain_gap = 30, rise_speed = 7, pull_down = 0.25;
        constexpr int frames_between_chains = 8, links_a_chain = 4, frames_between_links = 2;
        if (it.btimer < frames_between_chains || (it.sameattack == 3 && it.creator == 2)) return;
        it.btimer = 0;
        const double x = it.x - chain_gap * it.made++;
        for (int link = 0; link < links_a_chain; link++)
            scr_script_delayed(it, 1 + link * frames_between_links, [me = Ref<obj_dbulletcontroller>(it), x] {
                // The links start 1, 3, 5 and 7 frames later in the same column, as x is captured
                // by value. Each one climbs for 7 / 0.25 = 28 frames, about 98 pixels, before it
                // sinks.
                const Ref<obj_regularbullet> diamond = me->launch(spr_diamondbullet_vert, x, me->maxy, {.way = 90, .speed = rise_speed, .gravity = pull_down});
                diamond->grazepoints = 4;
            });
    }
};
const PatternOf<HomingDiamonds> homing(0), homing_again(49);
const PatternOf<RisingDiamonds> rising(1);
const PatternOf<Chains> chains(4);

}  // namespace
