// Smash cut: the host leaps, strikes down, and cuts the picture in two. Then stairs of lightning cross the box from below or from above. They cover
// one half of it, or its whole width once a smash cut has hit no hero.
#include "battle/bullets/patterns.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "enemies/darud/fighter.hpp"
#include "enemies/darud/host.hpp"
#include "gfx/screen_copy.hpp"
#include "gfx/shake.hpp"
#include "pictures/host.hpp"
#include "sounds/host_battle.hpp"
#include "sounds/things.hpp"

// Shows the two halves of the picture apart for a moment.
struct obj_darud_smashcut_reroriz : Object<obj_darud_smashcut_reroriz> {
    void draw() override {}
    void draw_end() override {
        constexpr int closes_in = 10;
        constexpr double half_gap = 4;  // pixels that each half moves
        if (timer == closes_in) return destroy();
        const double gap = half_gap * (1 - timer++ / static_cast<double>(closes_in)), half = camerawidth() / 2;
        copy_screen(picture);
        draw::rectangle(camerax() + half - gap, cameray(), camerax() + half + gap, cameray() + cameraheight());
        draw_screen_copy_part(picture, {0, 0, half, cameraheight()}, camerax() - gap, cameray() - gap / 2);
        draw_screen_copy_part(picture, {half, 0, half, cameraheight()}, camerax() + half + gap, cameray() + gap / 2);
    }

private:
    int timer = 0;
    draw::Surface picture;
};

// The host's leap: up, a strike downwards, and back to his place.
struct obj_darud_smashcutter : Object<obj_darud_smashcutter, obj_bulletgenparent> {
    Ref<obj_darud_fighter> host;

    void step() override { cut.step(); }
    void draw() override {}
    void clean_up() override {
        if (hum) snd_stop(hum);
        if (host && !cut.over()) land();
    }

private:
    Sequence cut = strike();
    Sound hum;

    Sequence strike() {
        host->take(spr_darud_attack);
        host->vspeed = -16;
        host->gravity = 1;
        snd_play(snd_swing, 0.7, 1.8);
        co_await frames(25);
        host->frame = 1;
        snd_play(snd_cut_strike);
        co_await frames(1);
        host->vspeed = host->gravity = 0;
        scr_shakescreen();
        make<obj_darud_smashcut_reroriz>(0, 0);
        hum = snd_loop(snd_cut_hum);
        co_await frames(8);
        host->gravity = 1;
        co_await frames(11);
        land();
    }
    void land() const {
        host->vspeed = host->gravity = 0;
        host->y = host->ystart;
        host->dance_again();
    }
};

constexpr Colour cyan = rgb(0, 255, 255), test_card[] = {colour::yellow, cyan, rgb(0, 255, 0), rgb(255, 0, 255), colour::red};

// The bolt's picture gets worse with each season: from the second one on the colours are misaligned, from the third one on they are those of a test card.
struct obj_darud_lightning : Object<obj_darud_lightning, obj_regularbullet> {
    int season = 1;

    void draw() override {
        constexpr double ghost_offset = 3;  // pixels
        const auto ghost = [this](double aside, Colour gun) { draw::sprite(sprite, frame, x + aside, y, {xscale, yscale, angle, gun, 0.7 * alpha}); };
        if (season > 1) ghost(-ghost_offset, colour::red), ghost(ghost_offset, cyan);
        draw_self();
    }
};

namespace {

struct Stairs {
    int bolts;
    double first, spacing;  // pixels from the box's centre; pixels between two bolts
    double acceleration;
    double grazepoints;
    int lifetime;  // frames
};
constexpr Stairs narrow{5, 70, 16, 0.08, 1.7, 70}, wide{3, 60, 60, 0.03, 4.5, 100};

struct SmashCut : Pattern {
    Stairs stairs = narrow;
    int season = 1;
    int last_side = 0, from = -1;

    void begin(obj_dbulletcontroller& it) override {
        it.btimer = 1;
        const Ref<obj_darud_enemy> host = the<obj_darud_enemy>();
        if (!host) return;
        if (host->dodged_cut) stairs = wide;
        season = host->season;
        make<obj_darud_smashcutter>(it.x, it.y)->host = host->darud_actor;
    }
    void frame(obj_dbulletcontroller& it) override {
        constexpr int first_at = 10, frames_between_bolts = 26;  // frames
        constexpr double from_middle = 140;
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        if (!box || static_cast<int>(it.btimer) % frames_between_bolts != first_at) return;
        from = stairs.bolts == wide.bolts ? -from : randomsign();  // above or below
        int side = randomsign();
        for (int tries = 0; tries < 2 && side == last_side; tries++) side = randomsign();
        last_side = side;
        const double aside = stairs.bolts == wide.bolts ? chance::between(-30, 30) : 0;
        for (int i = 0; i < stairs.bolts; i++) {
            const double x = box->x + (stairs.first - stairs.spacing * i + aside) * side;
            const Ref<obj_darud_lightning> bolt = it.place<obj_darud_lightning>(x, box->y + from_middle * from);
            if (!bolt) return;
            bolt->sprite = spr_darud_smash_lightning;
            bolt->fly({.way = 90.0 * from, .speed = 2 - i / 4.0, .friction = -stairs.acceleration});
            bolt->season = season;
            if (season > 2) bolt->colour = test_card[i];
            bolt->frame_speed = 0.25;
            bolt->yscale = from;
            bolt->grazepoints = stairs.grazepoints;
            bolt->alpha = 0;
            scr_lerpvar(bolt, &Instance::alpha, 0, 1, 8);
            const int fades = stairs.lifetime / 4;
            scr_script_delayed(bolt, stairs.lifetime - fades, [bolt, fades] { scr_lerpvar(bolt, &Instance::alpha, 1, 0, fades); });
            scr_doom(bolt, stairs.lifetime);
        }
    }
};
const PatternOf<SmashCut> smash_cut(126);

}  // namespace
