// A rabbit walks to and fro on the box's upper edge, and drops a carrot when the soul is below. Shining carrots heal.
#include "battle/bullets/patterns.hpp"
#include "battle/layers.hpp"
#include "battle/state.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "pictures/earlier_balls.hpp"
#include "pictures/suits.hpp"
#include "sounds/items.hpp"

namespace {
// The pattern puts one rabbit into the box at the start and adds a healing carrot every 70 frames.
// The rabbit leaps to the upper edge and walks there, and its throw_state goes from ready to
// throws when the soul is near, to has_thrown when the carrot leaves, and back to ready through
// alarm4. Healing carrots are independent of the rabbit: they fall slowly and vanish when touched
// or after 90 frames.
constexpr int lands_after = 19;                          // frames
// These belong together with lands_after and a gravity of 1: the 19 speeds from -13 to 5 add up to
// -76, which brings the rabbit from its start to the edge.
constexpr double jump_speed = 14, jump_ends_above = 76;  // pixels per frame; pixels
}  // namespace

struct obj_carrotthrower : Object<obj_carrotthrower, obj_bulletparent> {
    obj_carrotthrower() {
        sprite = spr_carrot_rabbit;
        xscale = yscale = 2;
        frame_speed = 0;
        gravity = 1;
        vspeed = -jump_speed;
        // way already has its random value, since member initialisers run before the constructor's
        // body.
        hspeed = way * chance::below(2);
    }
    void step() override {
        constexpr double margin = 20, pace = 4, reach = 30;
        if (++timer < lands_after) return;
        if (timer == lands_after) {
            gravity = vspeed = 0;
            depth = layer::spells;
        }
        // Setting this in each step keeps the rabbit on the edge if the box moves.
        y = gt_miny();
        if (x < gt_minx() + margin) way = 1;
        if (x > gt_maxx() - margin) way = -1;
        hspeed = pace * way;
        const Ref<obj_heart> soul = the<obj_heart>();
        if (throw_state == ready && soul && std::abs(x - soul->centre_x()) < reach) {
            throw_state = throws;
            frame_speed = 0.5;
        }
        // The animation advances by half a frame, so the carrot leaves about four steps after the
        // throw begins. Changing the state first means that one throw drops one carrot.
        if (throw_state == throws && frame >= 2) {
            throw_state = has_thrown;
            drop();
        }
        // The alarm test keeps the rest from being started again in each step, which would put off
        // alarm4 forever.
        if (throw_state != has_thrown || frame < 3 || alarm[4] > 0) return;
        static constexpr int rests[] = {15, 15, 22, 30};  // frames, by the number of enemies
        frame_speed = 0;
        alarm[4] = rests[scr_monsterpop()];
    }
    void alarm4() override {
        throw_state = ready;
        frame = 0;
    }

private:
    enum { ready, throws, has_thrown } throw_state = ready;
    int way = randomsign(), timer = 0;

    void drop() const {
        const Ref<obj_collidebullet> carrot = childbullet<obj_collidebullet>(x, y);
        if (!carrot) return;
        carrot->sprite = spr_carrotbullet;
        carrot->frame_speed = 0.25;
        carrot->xscale = carrot->yscale = 2;
        carrot->angle = 90;
        // The speed is 7 with one enemy, 6 with two and 5 with three.
        carrot->vspeed = 8 - std::max(1, scr_monsterpop());
    }
};

struct obj_bullet_healing : Object<obj_bullet_healing, obj_bulletparent> {
    int lifetime = 0, maxlifetime = 90;  // frames
    FIELDS(lifetime, maxlifetime)

    obj_bullet_healing() {
        sprite = spr_healing_carrot;
        xscale = yscale = 2;
    }
    void step() override {
        constexpr double heals = 5;  // HP
        if (++lifetime >= maxlifetime || !exists<obj_heart>()) return destroy();
        if (!touching<obj_heart>(*this)) return;
        snd_play(snd_heal);
        scr_bullet_heal(heals);
        // It goes at once, so that it heals a single time.
        destroy();
    }
};

namespace {

struct Carrots : Pattern {
    void begin(obj_dbulletcontroller& it) override { it.place<obj_carrotthrower>((gt_minx() + gt_maxx()) / 2, gt_miny() + jump_ends_above); }
    void frame(obj_dbulletcontroller& it) override {
        if (!it.every(70)) return;
        const Ref<obj_bullet_healing> treat = it.place<obj_bullet_healing>(chance::between(gt_minx() + 20, gt_maxx() - 20), gt_miny() - 10);
        if (treat) treat->vspeed = 2;
    }
};
const PatternOf<Carrots> carrots(191);

}  // namespace
