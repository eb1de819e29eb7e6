// A gunman slides in beside the box and sprays it with bullets.
#include "battle/back.hpp"
#include "battle/bullets/patterns.hpp"
#include "battle/numbers.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "enemies/vezuroror/vezuroror.hpp"
#include "pictures/enemy_bullets.hpp"
#include "pictures/vezuroror.hpp"
#include "sounds/enemies.hpp"

struct obj_volumeup;

namespace {
constexpr int ready_at = 14, last_burst_at = 29, leaves_at = 13;  // frames until it is in place; frames left of the turn
constexpr double beside_box = 122, gun_x = 6, gun_y = 63, barrel = 60;
constexpr double spread = 30, aimed_spread = 6;  // degrees
constexpr int aims_at = 5, aims_again = -10;     // shots
constexpr double graze = 9;
// By the number of attackers.
constexpr int between_shots[] = {2, 4, 8}, burst[] = {12, 6, 4};
}  // namespace

// Stands in for the enemy during the attack: the pattern hides the enemy and sets home, and
// destroyed() shows it again however the attack ends.
struct obj_shadowman_tommygun : Object<obj_shadowman_tommygun, obj_bulletparent> {
    Ref<> home;
    int sameattack = 1;
    int timer = 0, bullet_timer = 0, bullet_counter = 0;
    int count = chance::whole(0, 4);  // counts the shots up to the next aimed one; it begins at -10 after an aimed one
    double gun_angle = 180;
    FIELDS(timer, bullet_timer, bullet_counter, gun_angle)

    obj_shadowman_tommygun() {
        sprite = spr_shadowman_firing;
        xscale = yscale = 2;
        frame_speed = 1;
    }

    void step() override {
        for (obj_dmgwriter& number : each<obj_dmgwriter>()) number.depth = layer::before_everything;
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        if (box) {
            // Covers 16% of the remaining way per frame. After 13 frames 0.84^13, about a tenth of
            // the way, is left.
            if (++timer < ready_at) x += (gt_maxx() + beside_box - x) * 0.16;
            if (timer == ready_at) sprite = spr_shadowman_idle_b;
        }
        if (global::turntimer < leaves_at) go_home();
        // A burst that has begun is still finished late in the turn, since bullet_counter is 0
        // just between bursts.
        const bool no_new_burst = global::turntimer < last_burst_at && bullet_counter == 0;
        if (!box || timer < ready_at || no_new_burst) return;
        if (bullet_timer > 0) bullet_timer--;
        else shoot(*box);
    }
    void destroyed() override {
        if (home) home->alpha = 1;
    }

    void draw() override {
        const double back = std::exchange(recoil, 0);
        const double dx = back * std::cos(gun_angle * std::numbers::pi / 180), dy = -back * std::sin(gun_angle * std::numbers::pi / 180);
        // The picture of the gun points left, so an angle of 180 leaves it unrotated. Its second
        // frame shows for two draws after a shot, and the recoil for a single one.
        if (sprite == spr_shadowman_firing) draw::sprite(spr_shadowman_gun, firefx-- > 0, x + gun_x + dx, y + gun_y + dy, {2, 2, gun_angle + 180});
        draw::sprite(sprite, frame, x + back / 3, y, look());
    }

private:
    double recoil = 0;
    int firefx = 0;

    void go_home() {
        if (global::turntimer < 1) return destroy();
        if (!home) return;
        // The share grows from 0 with 12 frames left towards 1. It is applied to the current
        // place, not to the starting point, so the way home speeds up. With less than one frame
        // left the figure is destroyed instead.
        const double share = (leaves_at - 1 - global::turntimer) / (leaves_at - 1);
        x = std::lerp(x, home->x, share);
        y = std::lerp(y, home->y, share);
    }

    void shoot(const obj_growtangle& box) {
        // The clamp keeps attackers - 1 within the two tables of three entries, even if there is
        // no controller or more than three.
        const int attackers = std::clamp(::count<obj_dbulletcontroller>(), 1, 3);
        const bool loud = exists<obj_volumeup>();
        snd_play_x(snd_tommygun, 0.7, 0.95 + chance::below(0.1));
        sprite = spr_shadowman_firing;
        firefx = 2;
        recoil = 6;

        gun_angle = direction_to(x + gun_x, y + gun_y, box.x, box.y) + chance::whole(-static_cast<int>(spread), static_cast<int>(spread));
        // With a starting count of 4 the first shot is aimed, with 0 the fifth. After that it
        // takes 15 shots from -10 to 5. With three attackers no shot is aimed, but the count goes
        // on.
        if (++count >= aims_at && attackers < 3) {
            count = aims_again;
            gun_angle = scr_at_player(x + gun_x, y + gun_y) + chance::whole(-static_cast<int>(aimed_spread), static_cast<int>(aimed_spread));
        }
        const double turn = gun_angle * std::numbers::pi / 180, quick = loud ? 3 + chance::below(1) : 4 + chance::below(attackers == 1 ? 2 : 1);
        const double muzzle_x = x + gun_x + barrel * std::cos(turn) + (loud ? 30 : 0), muzzle_y = y + gun_y + 1 - barrel * std::sin(turn);
        const Ref<obj_regularbullet> bullet = scr_fire_bullet<obj_regularbullet>(muzzle_x, muzzle_y, gun_angle, quick, spr_tommygun_bullet, true, this);
        if (bullet) {
            bullet->grazepoints = graze + (loud ? 6 : 0);
            if (loud) bullet->xscale = bullet->yscale = 1.3;
            depth = layer::before_the_picture;
            bullet->depth = depth + 1;
            // Frames until the bullet reaches the box's left edge: from 300 pixels away at 5
            // pixels a frame straight to the left it takes 60, then it fades for 10 and is removed
            // at 70. The lower limit of 1 avoids a division by zero when the bullet hardly moves
            // to the left.
            const double way = std::max(0.0, (muzzle_x - gt_minx()) / std::max(1.0, -x_towards(quick, gun_angle)));
            scr_script_delayed(bullet, static_cast<int>(way), [bullet] { scr_lerpvar(bullet, &Instance::alpha, 1, 0, 10); });
            scr_doom(bullet, static_cast<int>(way) + 10);
        }
        bullet_timer = between_shots[attackers - 1];
        if (++bullet_counter >= burst[attackers - 1]) reload();
    }
    void reload() {
        sprite = spr_shadowman_reload;
        frame = 0;
        frame_speed = 2 / 15.0;
        bullet_counter = 0;
        // Adds to the pause that shoot() has just set. A lone attacker waits 2 + 10 + 4 = 16
        // frames, or 21 with the random extra.
        bullet_timer += 10 + 5 * chance::whole(0, 1) + 4 * sameattack;
        gun_angle = 180;
    }
};

namespace {

struct TommyGun : Pattern {
    void begin(obj_dbulletcontroller& it) override {
        if (!it.creatorid) return;
        const Ref<obj_shadowman_tommygun> gunman = it.place<obj_shadowman_tommygun>(it.creatorid->x, it.creatorid->y);
        gunman->depth = it.creatorid->depth;
        throw_shadow(gunman);
        gunman->home = it.creatorid;
        gunman->sameattack = it.sameattack;
        it.creatorid->alpha = 0;
    }
};
// The number has to match the one in the tommy gun Attack in vezuroror.cpp.
const PatternOf<TommyGun> tommy_gun(62);

}  // namespace
