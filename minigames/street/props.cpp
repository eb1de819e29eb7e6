// The city: houses and trees break when Daroz walks into them, big buildings take three blows, and cars can be kicked.
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "gfx/animations.hpp"
#include "gfx/shake.hpp"
#include "minigames/arena/debris.hpp"
#include "minigames/street/foes.hpp"
#include "minigames/street/giant.hpp"
#include "minigames/street/money.hpp"
#include "overworld/scenery/shakes.hpp"
#include "pictures/arena.hpp"
#include "pictures/effects.hpp"
#include "pictures/grown_ups.hpp"
#include "pictures/street.hpp"
#include "sounds/arena.hpp"
#include "sounds/houses.hpp"

namespace {
enum Picture { whole, broken };
constexpr int coin_at = 3, diamond_at = 6;  // houses
}  // namespace

// --- What breaks at a touch --------------------------------------------------------------------------------------------------------------------

struct obj_street_prop : Object<obj_street_prop, obj_zidoduduru_object> {
    double low_enough = 1;  // her height
    obj_street_prop() {
        xscale = yscale = 2;
        frame_speed = 0;
    }
    void step() override {
        if (!same(frame, whole)) return;
        const obj_zidoduduru& she = *the<obj_zidoduduru>();
        if ((she.height <= low_enough && touch(*this, she)) || touching<obj_zidoduduru_vezuroror>(*this) || touching<obj_zidoduduru_player_hitbox>(*this))
            breaks();
    }

protected:
    virtual void breaks() {
        constexpr int puffs = 5;
        frame = broken;
        for (int i = 0; i < puffs; i++) {
            const Ref<obj_animation> puff = scr_dark_animation(x + chance::below(40), y + chance::below(30), spr_zidoduduru_dashdust, 0.3);
            puff->direction = 90 + chance::between(-45, 15);
            puff->speed = chance::between(0.1, 1.5);
            puff->depth = depth - 5;
        }
    }
};

struct obj_house_breakable : Object<obj_house_breakable, obj_street_prop> {
    obj_house_breakable() { sprite = spr_zidoduduru_house; }

protected:
    void breaks() override {
        Parent::breaks();
        snd_stop(snd_house_falls);
        snd_play(snd_house_falls, 0.8);
        scr_dark_animation(x + 16, y + 16, spr_zidoduduru_explosion1, 0.25)->depth = depth - 1000;
        int& broken_so_far = the<obj_zidoduduru>()->smallbuildingsdestroyed;
        if (++broken_so_far == coin_at) drop(money::coin, x + 16, y + 12);
        if (broken_so_far < diamond_at) return;
        drop(money::diamond, x + 16, y + 12);
        broken_so_far = 0;
    }
};

struct obj_tree_breakable : Object<obj_tree_breakable, obj_street_prop> {
    obj_tree_breakable() { sprite = spr_street_tree, low_enough = 5; }

protected:
    void breaks() override {
        Parent::breaks();
        snd_play(snd_house_hit, 0.8, 1.5);
    }
};

// --- Big ones ----------------------------------------------------------------------------------------------------------------------------------------

struct obj_building_breakable : Object<obj_building_breakable, obj_zidoduduru_object> {
    int hp = 30;
    FIELDS(hp)

    obj_building_breakable() {
        sprite = spr_street_building;
        xscale = yscale = 2;
        frame_speed = 0;
    }
    void step() override {
        constexpr int collapses_for = 20, rubble = 3;
        if (hurt > 0) hurt--;
        if (hp > 0 || is_rubble) return;
        visible = ++falls_for % 2 == 0;
        if (falls_for % 4 == 1) scr_dark_animation(x + chance::between(-40, 40), y - chance::below(110), spr_zidoduduru_explosion1, 0.5)->depth = depth - 11;
        if (falls_for < collapses_for) return;
        visible = is_rubble = true;
        frame = rubble;
        drop(money::valuable, x, y);
    }
    void struck(obj_zidoduduru_player_hitbox& box) {
        constexpr int hurts_for = 12;
        if (hp <= 0 || hurt > 0) return;
        hp -= box.damage;
        hurt = hurts_for;
        frame = std::min(2.0, frame + 1);
        throw_chips(*this, {.sprite = spr_zidoduduru_spamcannon_chip, .least = 3, .most = 3, .outer = 40, .high = 120});
        scr_shakeobj(this, 6, 1);
        snd_stop(snd_house_hit);
        snd_play(snd_house_hit);
        box.lands();
    }
    static void collisions(Touch<obj_building_breakable>& when) { when.touches<&obj_building_breakable::struck>(); }

private:
    int hurt = 0, falls_for = 0;
    bool is_rubble = false;
};

// --- Cars -----------------------------------------------------------------------------------------------------------------------------------------------

// Kicked, it flies out of the picture; batted, it bounces about in it until it is too fast to be a car.
struct obj_car_breakable : Object<obj_car_breakable, obj_zidoduduru_object> {
    obj_car_breakable() {
        sprite = spr_car_right;
        xscale = yscale = 2;
        frame_speed = 0.25;
        bursts_at = chance::one_of({30, 40, 40, 40, 40, 50, 90});
    }
    void step() override {
        constexpr double beyond = 100, turns = 25, gains = 0.5;
        constexpr int hangs_for = 5;
        if (x < camerax() - beyond || x > camerax() + camerawidth() + beyond || y < -beyond || y > 480 + beyond) return destroy();
        const obj_zidoduduru& she = *the<obj_zidoduduru>();
        if (state == drives && she.height <= 4 && touch(*this, she)) {
            launch(tumbles);
            hspeed = she.x < x ? 12 : -12;
            vspeed = -12;
        }
        if (state == tumbles) angle += 18;
        if (state != bounces) return;
        if (++timer == hangs_for) speed = 24, direction = thrown_to;
        if (timer <= hangs_for) return;
        angle += turns;
        speed += gains;
        bounce();
        if (speed > bursts_at) burst();
    }
    void end_step() override {
        if (state == drives) Parent::end_step();
    }
    void struck(obj_zidoduduru_player_hitbox& box) {
        if (state != drives) return;
        launch(bounces);
        thrown_to = the<obj_zidoduduru>()->facing() > 0 ? 45 : 135;
        speed = 0;
        box.lands();
    }
    static void collisions(Touch<obj_car_breakable>& when) { when.touches<&obj_car_breakable::struck>(); }

private:
    enum { drives, tumbles, bounces } state = drives;
    int timer = 0;
    double thrown_to = 0, bursts_at = 40;

    void launch(decltype(state) next) {
        state = next;
        frame_speed = 0;
        depth = -999999;
        snd_play(snd_arena_armour, 1, 1.4);
    }
    void bounce() {
        const double left = camerax() + 20, right = camerax() + 620, top = 20, bottom = 310;
        const bool off_side = (x < left && hspeed < 0) || (x > right && hspeed > 0), off_edge = (y < top && vspeed < 0) || (y > bottom && vspeed > 0);
        if (off_side) hspeed = -hspeed;
        if (off_edge) vspeed = -vspeed;
        if (!off_side && !off_edge) return;
        scr_shakescreen();
        snd_play(snd_house_hit, 0.7, 1.3);
    }
    void burst() {
        snd_play(snd_arena_breaks, 1, 1.3);
        for (int i = 0; i < 8; i++) {
            const Ref<obj_animation> it = scr_animation(x, y, spr_realisticexplosion);
            it->direction = chance::below(360);
            it->speed = chance::between(10, 15);
            it->friction = chance::between(0.5, 2.5);
            it->depth = depth;
        }
        drop(money::coin, x, y);
        destroy();
    }
};
