// Rabbits bounce through the box from the right, one after the other.
#include "battle/bullets/patterns.hpp"
#include "pictures/enemy_bullets.hpp"

namespace {
// The pattern places a rabbit beyond the right edge whenever its timer runs out. The rabbit then
// fades in, runs left on a sine wave and fades out beyond the left edge.
constexpr double rabbit_damage = 55;
constexpr int frames_between_rabbits[] = {34, 34, 46, 60};  // by the number of enemies
constexpr double comes_from = 40, floor_above_edge = 20;
}  // namespace

struct obj_rabbitbullet : Object<obj_rabbitbullet, obj_regularbullet> {
    obj_rabbitbullet() {
        sprite = spr_rabbitbullet;
        frame_speed = 0;
        frame = 1;
        xscale = yscale = 2;
        alpha = 0;
        active = destroyonhit = false;
        grazepoints = timepoints = 5;
        hspeed = -3 - chance::below(1);
    }

    void step() override {
        Parent::step();
        if (!exists<obj_growtangle>()) return destroy();
        jumpsiner++;
        if (!active) {
            // The fade-in comes before the alpha test at the end of step, or a new rabbit, which
            // starts at 0, would be destroyed at once.
            alpha += 0.1;
            active = at_least(alpha, 1);
        }
        const double height = std::sin(jumpsiner / jumpspeed) * jumpheight;
        // At the sine's peak y is 20 pixels above the box's lower edge; at its trough it is twice
        // jumpheight higher.
        y = gt_maxy() - floor_above_edge + height - jumpheight;
        frame = height > jumpheight / 2 ? 0 : height > 0 ? 2 : 1;
        if (x <= gt_minx() - comes_from) alpha -= 0.1;
        if (alpha <= 0) destroy();
    }

private:
    double jumpsiner = chance::below(100), jumpspeed = 8 + chance::below(4), jumpheight = 50 + chance::below(10);
};

struct Rabbits : Pattern {
    void frame(obj_dbulletcontroller& it) override {
        // The min keeps larger counts on the last entry.
        if (it.btimer < frames_between_rabbits[std::min(3, scr_monsterpop())]) return;
        it.btimer = 0;
        it.place<obj_rabbitbullet>(gt_maxx() + comes_from, gt_maxy())->damage = rabbit_damage;
    }
};
const PatternOf<Rabbits> rabbits(112);
