// Clubs: bright ones burst into three balls at the box's wall, dark ones brake before the soul and aim fans at it.
#include "battle/bullets/patterns.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "gfx/afterimages.hpp"
#include "pictures/cast.hpp"
#include "pictures/suits.hpp"

namespace {

// Three balls side by side, `apart` degrees from each other.
void throw_balls(const obj_bulletparent& from, double direction, double apart, double middle_pace, double side_pace, double graze, double time) {
    // All three start at the same point and spread as they fly. Only the ball with turn 0 gets
    // middle_pace. With direction 180 and apart 25, the others fly at 155 and 205.
    for (const auto& [ball, turn] : {std::pair{spr_clubsball_b, 0.0}, {spr_clubsball_c, -apart}, {spr_clubsball_a, apart}}) {
        const auto bullet = scr_fire_bullet<obj_regularbullet>(from.x, from.y, direction + turn, same(turn, 0) ? middle_pace : side_pace, ball, false, &from);
        bullet->angle = direction;
        bullet->grazepoints = graze;
        bullet->timepoints = time;
    }
}

}  // namespace

// Flies straight until it touches the box, with half its width as the margin, and is replaced by
// three balls there. While there is no box it simply flies on.
struct obj_clubsbullet : Object<obj_clubsbullet, obj_regularbullet> {
    obj_clubsbullet() {
        sprite = spr_clubsbullet;
        xscale = yscale = 2;
    }
    void step() override {
        Parent::step();
        if (!exists<obj_growtangle>() || !gt_inbounds(x, y, width() / 2)) return;
        // The paces come from the club's own speed, so it must be above 8. Launched at 12, it
        // gives 6 for the middle ball and 4 for the outer ones.
        throw_balls(*this, direction, 25, speed - 6, speed - 8, 3, 2);
        destroy();
    }
};

struct obj_clubsbullet_dark : Object<obj_clubsbullet_dark, obj_collidebullet> {
    int dtimer = 0;
    FIELDS(dtimer)

    obj_clubsbullet_dark() {
        sprite = spr_clubsbullet_dark;
        xscale = yscale = 2;
        active = false;
        friction = 1;
    }
    void step() override {
        dtimer++;
        // Three fans, four frames apart, each aimed anew at where the soul is then.
        if (dtimer == 15 || dtimer == 19 || dtimer == 23) {
            direction = angle = scr_at_player(x, y);
            // Ends the braking: from a launch at 20 with friction 1, about 5 is left at the first
            // fan.
            speed = 0.1;
            throw_balls(*this, direction, 17, 4, 4, 2, 1);
        }
        if (dtimer < 25) return;
        scr_afterimage(this)->fadeSpeed = 0.04;
        destroy();
    }
};

namespace {

struct Clubs : Pattern {
    void frame(obj_dbulletcontroller& it) override {
        if (!it.every(20)) return;
        const bool from_right = same(it.side, 1);
        const Ref<obj_clubsbullet> club =
            it.launch<obj_clubsbullet>(camerax() + (from_right ? 660 : -20), chance::between(it.miny, it.maxy), from_right ? 180 : 0, 12);
        club->angle = club->direction;
        club->grazepoints = 4;
    }
};

struct DarkClubs : Pattern {
    void frame(obj_dbulletcontroller& it) override {
        const Ref<obj_heart> soul = the<obj_heart>();
        if (!soul || !it.every(30)) return;
        const double way = same(it.side, 1) ? 315 : 225;
        // The club starts 400 pixels from the soul, below and to one side, and flies back along
        // the same line. From 20 down to 0 it covers about 200 pixels, so it stops about halfway.
        const auto club = it.launch<obj_clubsbullet_dark>(soul->centre_x() + x_towards(400, way), soul->centre_y() + y_towards(400, way), way + 180, 20);
        club->angle = club->direction;
        club->grazepoints = 4;
        it.side = same(it.side, 1) ? -1 : 1;
    }
};

const PatternOf<Clubs> clubs(30);
const PatternOf<DarkClubs> dark_clubs(31);

}  // namespace
