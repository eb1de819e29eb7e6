// A thrower takes the enemy's place: it bobs up and down, winds up, and throws a sword at the soul.
#include "battle/bullets/patterns.hpp"
#include "pictures/dummy.hpp"
#include "pictures/suits.hpp"

namespace {
constexpr double bobs_by = 40, settles_below = 30;                 // pixels; frames left of the turn
constexpr double swing_speed = 0.334, let_go_at = 4, done_at = 6;  // progress of a throw: per frame, when the sword flies, at the end
constexpr int rest = 3;                                            // frames between two throws, times the number of throwers
constexpr double no_more_below = 15;                               // frames left of the turn
}  // namespace

struct obj_dknight_slasher : Object<obj_dknight_slasher, obj_bulletparent> {
    Ref<> creatorid;

    obj_dknight_slasher() {
        sprite = spr_enemy1_idle;
        xscale = yscale = 2;
        frame_speed = 0;
    }

    void step() override {
        if (throwers == 0) throwers = count<obj_dknight_slasher>();
        bob();
        if (resting && ++timer >= rest * throwers && global::turntimer > no_more_below) {
            resting = thrown = false;
            swing = 0;
        }
        if (resting) return;
        swing += swing_speed;
        if (swing >= let_go_at && !std::exchange(thrown, true)) throw_sword();
        if (swing < done_at) return;
        resting = true;
        timer = 0;
    }
    void draw() override { draw::sprite(sprite, siner / 6, x, y, {xscale, yscale, resting ? 0 : 4 * std::sin(swing), colour, alpha}); }
    void destroyed() override {
        if (creatorid) creatorid->alpha = 1;
    }

private:
    int throwers = 0, timer = 0;
    bool resting = true, thrown = false;
    double swing = 0, siner = 0, strength = 0;

    void bob() {
        siner++;
        strength = std::clamp(strength + (global::turntimer >= settles_below ? 0.1 : -0.1), 0.0, 1.0);
        y = ystart + std::sin(siner / 16) * bobs_by * strength;
    }
    void throw_sword() {
        constexpr double slower[] = {1, 1, 0.85, 0.7};  // by the number of throwers
        const double from_x = x + 6, from_y = y + 34, pace = (9 + 4 * std::sin(siner / 10)) * slower[std::min(throwers, 3)];
        const auto sword = scr_fire_bullet<obj_regularbullet>(from_x, from_y, scr_at_player(from_x, from_y) + chance::between(-5, 5), pace,
                                                              spr_diamondswordbullet, true, this);
        if (!sword) return;
        sword->xscale = sword->yscale = 2;
        sword->depth = depth + 1;
    }
};

namespace {

struct SwordThrow : Pattern {
    void begin(obj_dbulletcontroller& it) override {
        if (!it.creatorid) return;
        const Ref<obj_dknight_slasher> thrower = it.place<obj_dknight_slasher>(it.creatorid->x, it.creatorid->y);
        thrower->creatorid = it.creatorid;
        thrower->sprite = it.creatorid->sprite;
        thrower->timepoints = 2;
        thrower->grazepoints = 6;
        it.creatorid->alpha = 0;
    }
};
const PatternOf<SwordThrow> swords(3);

}  // namespace
