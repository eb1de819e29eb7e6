// Five dim circles go round below the box. One after the other glows up and fires into it.
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "enemies/deveda/kept_back/knight.hpp"
#include "pictures/cast.hpp"
#include "pictures/suits.hpp"
#include "sounds/enemies.hpp"

namespace {
constexpr int circles_there = 5, glows_for = 18;
}

struct obj_deveda_weird_circle : Object<obj_deveda_weird_circle, obj_bulletparent> {
    double place = 0;  // degrees
    int glows = 0;     // frames until it fires

    obj_deveda_weird_circle() {
        sprite = spr_ball;
        depth = 5;
        xscale = yscale = 0.8;
    }
    void step() override {
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        if (!box) return destroy();
        x = box->x + x_towards(120, place);
        y = gt_maxy() + 43 + y_towards(120, place) / 4;
        const double bright = glows > 0 ? 1 - glows / static_cast<double>(glows_for) : 0;
        colour = merge_colour(rgb(84, 72, 110), colour::white, bright);
        if (glows > 0 && --glows == 0) fire();
    }

private:
    void shoot(double way, double pace, double points) {
        const Ref<obj_regularbullet> shot = childbullet<obj_regularbullet>(x, y);
        if (!shot) return;
        shot->sprite = spr_deveda_diamondbullet_m;
        shot->direction = shot->angle = way;
        shot->speed = pace;
        shot->grazepoints = points;
        if (points < 12) return;
        shot->sprite = spr_deveda_diamondbullet_l;  // the large one
        shot->friction = -0.2;
        shot->destroyonhit = false;
        scr_lerpvar(shot, &Instance::xscale, 0, 1.6, 12);
        scr_lerpvar(shot, &Instance::yscale, 3, 1.6, 12);
    }
    void fire() {
        snd_play_pitch(snd_laser_charge, 0.8);
        shoot(90, 6, 12);
        for (int i = 0; i < 5; i++) shoot(27.5 + 31.25 * i, 4, 3);
        for (const double way : {40.0, 140.0}) shoot(way, 6, 3);
    }
};

Sequence knight::circles(obj_dbulletcontroller& it, int lasts) {
    knight::resize_box(2, 2);
    std::vector<Ref<obj_deveda_weird_circle>> all;
    for (int i = 0; i < circles_there; i++) {
        all.push_back(it.place<obj_deveda_weird_circle>(it.x, it.y));
        all.back()->place = 360.0 * i / circles_there;
    }
    int next = 0, pause = 28;
    double spin = 2, goal = 2;
    for (; lasts > 0; lasts--) {
        if (--pause <= 0 && lasts > glows_for) {
            all[static_cast<std::size_t>(next++ % circles_there)]->glows = glows_for;
            pause = glows_for + 2 * chance::whole(0, 3);
            goal = 12 * randomsign();
        }
        spin = scr_approach(spin, goal, 3);
        if (same(spin, goal)) goal = spin > 0 ? 1 : -1;
        for (const Ref<obj_deveda_weird_circle>& circle : all)
            if (circle) circle->place += spin;
        co_await frames(1);
    }
    for (const Ref<obj_deveda_weird_circle>& circle : all)
        if (circle) circle->destroy();
}
