/*
 * Shows a swaying heap of dust that puffs until the player addresses it, and then bursts. An alarm
 * that renews itself makes the puffs, and bust ends them, stops the swaying and tells the couch
 * controller to uncover the chest. The player is held from the burst until a short script frees
 * them.
 */
#include "scenes/couch/dustpile.hpp"

#include "core/depth.hpp"
#include "core/held.hpp"
#include "core/sounds.hpp"
#include "gfx/shake.hpp"
#include "pictures/couch.hpp"
#include "sounds/impacts.hpp"

namespace {
constexpr int first_puff = 2, next_puff = 10;  // frames
constexpr int rising_time = 55, burst_time = 40;
}  // namespace

struct obj_dustball : Object<obj_dustball> {
    int timer = 0;
    FIELDS(timer)
    obj_dustball() {
        sprite = spr_dustball;
        frame_speed = 0;
        xscale = yscale = 2;
    }
    void step() override {
        timer++;
        frame = 1 + timer * 1.5 / rising_time;
        // The waves largely cancel out, which leaves about 55 * 1.6 = 88 pixels to the right and
        // 55 * 0.8 = 44 upwards over a puff's life.
        x += 0.4 * std::sin(timer / 5.0) + 1.6;
        y += std::cos(timer / 3.5) - 0.8;
        if (timer >= rising_time) destroy();
    }
};

struct obj_dustball_pilebreak : Object<obj_dustball_pilebreak, obj_dustball> {
    void create() override {
        hspeed = chance::below(6) * 2 * (chance::whole(0, 1) ? 1 : -1);
        friction = 0.28 + chance::below(0.08);
        gravity = 0.44;
        gravity_direction = 90;
    }
    void step() override {
        timer++;
        frame = timer / 30.0 * 4;
        if (timer >= 30) {
            frame = 3;
            // Ten steps of 0.1, in frames 30 to 39, bring the alpha from 1 to 0 just before the
            // ball is destroyed in frame 40.
            alpha -= 0.1;
        }
        if (timer >= burst_time) destroy();
    }
};

obj_dustpile::obj_dustpile() {
    sprite = spr_dustpile_parts;
    mask = spr_dustpile_parts;
    xscale = yscale = 2;
}

void obj_dustpile::create() { alarm[0] = first_puff; }

void obj_dustpile::alarm0() {
    if (bust) return;
    make<obj_dustball>(x + 60, y + 20)->depth = depth - 5;
    alarm[0] = next_puff;
}

void obj_dustpile::step() {
    scr_depth(this);
    siner++;
}

void obj_dustpile::addressed() {
    if (bust) return;
    // Set before anything else, so that addressing the pile again can't start a second burst.
    bust = true;
    hold_player(*this);
    myinteract = interaction::off;
    make<obj_shake>();
    snd_play(snd_dust_burst);
    for (int i = 0; i < 12; i++) make<obj_dustball_pilebreak>(x + 20 + 6 * i, y + 20 + chance::below(25))->depth = depth - 6;
    scr_script_delayed(this, 6, [this] { free_player(*this); });
}

void obj_dustpile::draw() {
    const double s = std::sin(siner / 5.0), k = std::cos(siner / 5.0);
    const draw::Look look{2, 2, 0, colour::white, alpha};
    // The base stands still and remains after the burst. The controller's show_chest() puts the
    // same picture in the same place, so the change from pile to marker doesn't show.
    draw::sprite(sprite, 3, x, y, look);
    if (bust) return;
    draw::sprite(sprite, 2, x - s, y + s, look);
    draw::sprite(sprite, 1, x + k, y + s + 1, look);
    draw::sprite(sprite, 0, x + s, y + s, look);
}
