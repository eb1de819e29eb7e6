// A Vezuroror with a gun steps beside the box and shoots toys: planes that pull a banner, and helicopters with bombs.
#include "battle/back.hpp"
#include "battle/bullets/patterns.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "enemies/rozozi/rozozi.hpp"
#include "pictures/cast.hpp"
#include "pictures/suits.hpp"
#include "pictures/vezuroror.hpp"
#include "sounds/enemies.hpp"

namespace {
constexpr int ready_at = 14, leaves_at = 12, last_shot_at = 29;  // frames; the last two: frames left of the turn
constexpr double gun_x = 6, gun_y = 63, barrel = 60, beside_box = 122;
constexpr double toy_damage = 50;
}  // namespace

// Fades a toy out when it has crossed the box, before it reaches the party.
static void fade_beyond(obj_regularbullet& toy, double far) {
    const Ref<obj_growtangle> box = the<obj_growtangle>();
    // Toys fly to the left, so "beyond" means a smaller x. With a box at x = 320 and `far` = 220
    // the fading starts left of x = 100. Without a box nothing fades.
    if (!box || toy.x >= box->x - far) return;
    // Loses a tenth each frame, so the toy is gone after about ten frames. It is inactive from the
    // first of them.
    toy.alpha -= 0.1;
    toy.active = false;
    if (toy.alpha <= 0) toy.destroy();
}

// A plane that starts tiny and slow, grows to full size and speeds up, and unrolls a banner behind
// it on its 15th frame. It owns the banner: it places, turns and fades it in each step and
// destroys it at its own end.
struct obj_rozozi_biplane : Object<obj_rozozi_biplane, obj_regularbullet> {
    Ref<obj_regularbullet> banner;

    obj_rozozi_biplane() {
        sprite = spr_toy_plane;
        frame_speed = 0.5;
        destroyonhit = false;
        xscale = yscale = 0;
    }
    void step() override {
        constexpr double quickest = 10, rope = 38;
        constexpr int unrolls_at = 15;  // frames
        Parent::step();
        // The picture points to the left: for a plane that flies at 180 degrees the angle is 360,
        // which is upright.
        angle = direction + 180;
        xscale += (1 - xscale) / 5;
        yscale = xscale;
        // Covers a tenth of what is missing to 10 in each frame. From a starting speed of 1 that
        // gives 1.9, then 2.71, and so on.
        speed += (quickest - speed) / 10;
        fade_beyond(*this, 220);
        // `timer` hits this number only once, so if no banner can be made, the plane flies on
        // without one.
        if (++timer == unrolls_at && (banner = childbullet<obj_regularbullet>(x, y))) {
            banner->sprite = langopt(spr_toy_banner, spr_rozozi_biplane_flag_ja);
            banner->frame_speed = 0.25;
            banner->destroyonhit = false;
            banner->xscale = 0;
        }
        if (!banner) return;
        // The banner hangs 38 pixels behind the plane, against its direction: to the right of a
        // plane that flies straight left.
        banner->x = x - x_towards(rope, direction);
        banner->y = y - y_towards(rope, direction);
        banner->angle = angle;
        banner->alpha = alpha;
        banner->xscale += (1 - banner->xscale) / 10;
    }
    void destroyed() override {
        if (banner) banner->destroy();
    }

private:
    int timer = 0;
};

// A bomb that sways and rocks on its way down.
struct obj_rozozi_helicopter_bomb : Object<obj_rozozi_helicopter_bomb, obj_regularbullet> {
    obj_rozozi_helicopter_bomb() { sprite = spr_toy_bomb; }
    void step() override {
        constexpr double far_below = 80;
        Parent::step();
        timer++;
        // Set from the starting x and not from the speed, so the bomb swings 3 pixels to either
        // side of the line on which it was dropped.
        x = xstart + 3 * std::sin(timer / 12.0);
        // Rocks between -16 and 12 degrees.
        angle = 14 * std::sin(timer / 7.0) - 2;
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        if (!box || y <= box->y + far_below) return;
        alpha -= 0.1;
        if (alpha <= 0) destroy();
    }

private:
    int timer = 0;
};

// Drops up to four bombs on its way, the first after 5 to 15 frames and the others 6 to 22 frames
// apart, each with its own falling speed. It fades nearer to the box than the plane does.
struct obj_rozozi_helicopter : Object<obj_rozozi_helicopter, obj_regularbullet> {
    obj_rozozi_helicopter() {
        sprite = spr_toy_helicopter;
        frame_speed = 0.5;
        destroyonhit = false;
    }
    void step() override {
        Parent::step();
        fade_beyond(*this, 80);
        if (bombs == 0 || --next > 0) return;
        next = chance::whole(6, 22);
        bombs--;
        scr_fire_bullet<obj_rozozi_helicopter_bomb>(x, y + 8, 270, chance::between(1.25, 2.75), {}, false, this);
    }

private:
    int bombs = 4, next = chance::whole(5, 15);
};

// Stands in for a guest during the turn. Planes hides the guest and makes this figure in its
// place; it slides beside the box, shoots, and returns to the guest near the end of the turn.
// destroyed() then shows the guest again, so `who` must be set for that.
struct obj_shadowman_tommygyn_rozozi : Object<obj_shadowman_tommygyn_rozozi, obj_bulletparent> {
    Ref<> who;
    bool helicopters = false;
    int timer = 0;  // frames; shoots from `ready_at` on

    obj_shadowman_tommygyn_rozozi() {
        sprite = spr_shadowman_firing_bunny;
        xscale = yscale = 2;
    }
    void step() override {
        const bool box = exists<obj_growtangle>();
        if (++timer == ready_at) sprite = spr_shadowman_idle_bunny;
        // Covers 16% of the remaining way in each frame, and only until it is ready to shoot.
        if (timer < ready_at && box) x += (gt_maxx() + beside_box - x) * 0.16;
        if (global::turntimer < 1) return destroy();
        if (global::turntimer <= leaves_at && who) {
            // The share grows as the last frames run out, and it applies to the present position,
            // so the figure catches up with the guest ever faster.
            const double share = (leaves_at - global::turntimer) / leaves_at;
            x = std::lerp(x, who->x, share);
            y = std::lerp(y, who->y, share);
        }
        // `next` counts down only when all conditions before it hold. It starts at 0, so the first
        // shot comes in the very frame in which the gunner is ready. The check for a box also
        // protects shoot(), which uses it unchecked.
        if (box && timer >= ready_at && global::turntimer >= last_shot_at && --next <= 0) shoot();
    }
    void draw() override {
        // The recoil is used up by a single drawing: the gun jumps back 6 pixels and the body gets
        // a third of that, 2. The flash lasts for two drawings.
        const double back = std::exchange(recoil, 0);
        draw::sprite(spr_shadowman_gun, flash-- > 0, x + gun_x - x_towards(back, gun_angle), y + gun_y - y_towards(back, gun_angle), {2, 2, gun_angle + 180});
        draw_self_sprite(*this, sprite, frame, back / 3);
    }
    void destroyed() override {
        if (who) who->alpha = 1;
    }

private:
    int next = 0, flash = 0;
    double gun_angle = 180, recoil = 0;

    void shoot() {
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        const bool above = y + gun_y < box->y;
        const double aim = scr_at_player(x + gun_x, y + gun_y) + chance::whole(-12, 12);
        // Keeps the shots flying left towards the box: from above between 181 and 235 degrees,
        // downwards, and from below between 130 and 170, upwards. An aim of 250 from above becomes
        // 235. Helicopters leave straight to the left.
        gun_angle = helicopters ? 180 : above ? std::clamp(aim, 181.0, 235.0) : std::clamp(aim, 130.0, 170.0);
        next = helicopters ? 57 : 38;
        flash = 2;
        recoil = 6;
        sprite = spr_shadowman_firing_bunny;
        snd_play_pitch(snd_tommygun, 0.95 + chance::below(0.1));
        // Toys appear at the end of the barrel, 60 pixels from the grip along the angle just
        // chosen, so the angle has to be set first.
        const double muzzle_x = x + gun_x + x_towards(barrel, gun_angle), muzzle_y = y + gun_y + y_towards(barrel, gun_angle);
        if (helicopters) fly<obj_rozozi_helicopter>(muzzle_x, muzzle_y, 4);
        else fly<obj_rozozi_biplane>(muzzle_x, muzzle_y, 1);
    }
    template <class Toy>
    void fly(double from_x, double from_y, double pace) {
        const Ref<Toy> toy = scr_fire_bullet<Toy>(from_x, from_y, gun_angle, pace, {}, false, this);
        // No toy may have been made; then the shot is only seen and heard.
        if (!toy) return;
        toy->damage = toy_damage;
        toy->grazepoints = 3;
    }
};

namespace {

// Runs once for each attacking guest, with that guest as the creator. It puts the gunner in the
// guest's place and chooses toys and timing by height and turn.
struct Planes : Pattern {
    void begin(obj_dbulletcontroller& it) override {
        if (!it.creatorid) return;
        const auto gunner = it.place<obj_shadowman_tommygyn_rozozi>(it.creatorid->x, it.creatorid->y);
        gunner->who = it.creatorid;
        gunner->depth = it.creatorid->depth;
        throw_shadow(gunner);
        const Ref<obj_rozozi_ch3_enemy> he = the<obj_rozozi_ch3_enemy>();
        // Without Rozozi in the fight chance decides.
        const bool second_act = he ? he->turn > 1 : chance::whole(0, 1) == 1;  // in the first turn there are only planes
        const bool above = it.creatorid->y < cameray() + 80;
        gunner->helicopters = above && second_act;
        // The gunner is ready when its timer reaches 14. In the first turn the lower one, from
        // -10, shoots on its 24th step and the upper one, from -28, on its 42nd. Later the upper
        // one starts at 10 and shoots on its 4th step, before the lower one.
        gunner->timer = !above ? -10 : second_act ? 10 : -28;  // the two gunners shoot one after the other
        // The guest itself stays in the fight, only unseen, until the gunner's destroyed() shows
        // it again.
        it.creatorid->alpha = 0;
    }
};
const PatternOf<Planes> planes(74);

}  // namespace
