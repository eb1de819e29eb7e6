// Flies come down into the box, look around, and dart at the soul.
#include "battle/bullets/patterns.hpp"
#include "core/timed.hpp"
#include "enemies/dozadov/bullets.hpp"
#include "pictures/dozadov.hpp"
#include "pictures/enemy_bullets.hpp"

struct obj_volumeup;
struct Flies;

namespace {
constexpr double fly_damage = 70, frames_between_flies = 16;  // frames_between_flies: times the pattern's ratio
constexpr int rim = 4;                                        // pixels of the box's rim; flies are only visible within it
constexpr int comes_down_for = 14;                            // frames; flies are harmless meanwhile, because the box's edge hides them

// Down, a pause, and then at the soul.
const Flight its_way = {{.way = 270, .speed = 3, .frames = comes_down_for}, {.speed = 0, .frames = 16}, {.aims = true, .speed = 4}};
}  // namespace

// The random start keeps the flies from swaying in step.
obj_dozadov_battle_fly::obj_dozadov_battle_fly() : sin_timer(chance::whole(0, 127)) {
    sprite = spr_dozadov_fly;
    frame_speed = 0.25;
    visible = false;  // the swarm draws all flies
    active = false;
    damage = fly_damage;
    grazepoints = 3;
}
void obj_dozadov_battle_fly::create() {
    Parent::create();
    fly(its_way);
    alarm[0] = comes_down_for;
    if (!exists<obj_volumeup>()) return;
    xscale = yscale = 1.5;
    grazepoints = 4;
}

void obj_dozadov_battle_fly::alarm0() { active = true; }

void obj_dozadov_battle_fly::step() {
    sin_timer++;
    // The sway is added to the position, so the flight set by fly() keeps its own speed and
    // direction underneath.
    x += std::sin(sin_timer * 0.1);
    y += 0.5 * std::cos(sin_timer * 0.15);
    Parent::step();
}

void obj_dozadov_battle_fly::be_eaten(obj_dozadov_battle_frog& /*unused*/) {
    const Ref<obj_regularbullet> smoke = make<obj_regularbullet>(x, y);
    smoke->active = false;
    smoke->sprite = spr_cakesmoke;
    smoke->xscale = smoke->yscale = 0.5;
    smoke->spinspeed = chance::below(5) - 0.25;
    smoke->direction = 70 + chance::below(40);
    smoke->speed = 1 + chance::below(1);
    scr_lerpvar(smoke, &Instance::alpha, 1, 0, 30);
    scr_doom(smoke, 30);
    destroy();
}

// Makes the flies for all enemies that attack with them, and draws them within the box.
struct obj_dozadov_battle_fly_reroriz : Object<obj_dozadov_battle_fly_reroriz, obj_bulletparent> {
    double ratio = 1;
    int sameattack = 1;
    FIELDS(ratio, sameattack)

    void step() override {
        const int swarms = count<obj_dbulletcontroller>();
        // When flies are the only attack, this replaces the ratio from begin(). One controller
        // gives 16 * 0.75 = 12 frames between flies; two give about 14 to 18 and more give 16 to
        // 32, drawn again at each step.
        if (only_flies_attack()) ratio = swarms == 1 ? 0.75 : swarms == 2 ? 0.89 + chance::below(1) / 4 : 1 + chance::below(1);
        const double pause = frames_between_flies * ratio;
        // The first step starts with a full timer, so the first flies come at once.
        timer = std::exchange(first, false) ? pause : timer + 1;
        if (timer < pause) return;
        // Keeping the remainder holds the average pace: with a pause of 14.5 the timer fires at 15
        // and goes on from 0.5.
        timer -= pause;
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        for (int i = 0; i < sameattack; i++) childbullet<obj_dozadov_battle_fly>(box->x + chance::whole(-65, 65), gt_miny() - 20);
    }

    void draw() override {
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        if (!box) return;
        const int w = static_cast<int>(box->width()) - 2 * rim, h = static_cast<int>(box->height()) - 2 * rim;
        if (w <= 0 || h <= 0) return;
        // A new surface is made only if there is none or the box has changed size.
        if (!window || window.width() != w || window.height() != h) window = draw::Surface(w, h);
        const double left = gt_minx() + rim, top = gt_miny() + rim;
        {
            const draw::Onto onto(window);
            draw::clear(colour::black, 0);
            // Positions are shifted by the window's corner. What falls outside the surface is cut
            // off, so flies seem to come out from behind the rim.
            for (const obj_dozadov_battle_fly& fly : each<obj_dozadov_battle_fly>()) draw::sprite(fly.sprite, fly.frame, fly.x - left, fly.y - top, fly.look());
        }
        draw::surface(window, left, top);
    }

private:
    static bool only_flies_attack() {
        for (const obj_dbulletcontroller& it : each<obj_dbulletcontroller>())
            if (!same(it.type, pattern<Flies>())) return false;
        return true;
    }

    bool first = true;
    double timer = 0;
    draw::Surface window;
};

struct Flies : Pattern {
    // Several enemies may choose this attack at once, yet one swarm serves them all, with the
    // ratio and sameattack of the first to begin.
    void begin(obj_dbulletcontroller& it) override {
        if (exists<obj_dozadov_battle_fly_reroriz>()) return;
        const Ref<obj_dozadov_battle_fly_reroriz> swarm = it.place<obj_dozadov_battle_fly_reroriz>(it.x, it.y);
        swarm->damage = fly_damage;
        swarm->ratio = it.ratio;
        swarm->sameattack = it.sameattack;
    }
};
const PatternOf<Flies> flies(111);
