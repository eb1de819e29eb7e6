// The common enemy. It walks up to the statue, winds back and kicks, again and again.
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "minigames/arena/arena.hpp"
#include "minigames/arena/daroz.hpp"
#include "minigames/arena/enemy.hpp"
#include "minigames/arena/statue.hpp"
#include "pictures/arena.hpp"
#include "sounds/arena.hpp"

namespace {

constexpr double beside_statue = 100, farthest_below = 35;  // pixels from the statue
constexpr int scatter = 24;

// Frames of an attack.
constexpr int flashes_at = 1, winds_back_at = 11, kicks_at = 20;
constexpr double wind_back_speed = 12, kick_speed = 20;  // pixels per frame
constexpr int flash_lasts = 10;

// The start of an attack's timer: minus the frames for which the enemy waits first. Usually these are 4. In a rush of 0 or more, they are 12 at
// first, and fewer the stronger it gets.
int attack_timer_start(double rush) {
    if (rush < 0) return -4;
    return rush > 0.8 ? -4 : rush > 0.6 ? -6 : rush > 0.4 ? -8 : rush > 0.2 ? -10 : -12;
}

}  // namespace

// What differs between the common enemy and the blue one.
struct Temper {
    double fastest = 5;                         // pixels per frame
    bool can_rush = true;                       // its speed and its waits depend on the rush of the last wave
    double slide_friction = 0.25;               // after a kick
    int longest_rest = 50, shortest_rest = 20;  // frames
    int worth_on_air = 3;
};

struct obj_zidoduduru_singlescreen_vezuroror : Object<obj_zidoduduru_singlescreen_vezuroror, obj_zidoduduru_singlescreen_vezuroror_parent> {
    enum State { on_rope, advances, attacks, slides };

    obj_zidoduduru_singlescreen_vezuroror() { damage = 15, knockback = 8; }

    void create() override {
        Parent::create();
        state_timer = -chance::whole(0, 40);
        if (const Ref<obj_zidoduduru_statue> statue = the<obj_zidoduduru_statue>()) facing = statue->x < x ? -1 : 1;
        if (the_arena()->channels_change()) state_timer = -11 - chance::whole(0, 9);
    }
    void alarm0() override { state = advances; }

    void act() override {
        const Ref<obj_zidoduduru_statue> statue = the<obj_zidoduduru_statue>();
        if (state == advances) advance(*statue);
        if (state == attacks) attack(*statue);
        if (state == slides) slide();
        if (kickactive) kick();
    }
    void takes_off() override {
        kickactive = false;
        the_arena()->score_on_air(temper.worth_on_air);
    }

protected:
    Temper temper;

private:
    bool kickactive = false;
    std::vector<Handle> hit_list;  // targets that the current kick has hit

    void advance(const obj_zidoduduru_statue& statue) {
        if (++state_timer < 1) return;
        const Ref<obj_zidoduduru_gamecontroller> game = the_arena();
        if (state_timer == 1) {
            desy = std::min(desy, statue.y + farthest_below);
            desx = statue.x - facing * beside_statue + chance::whole(-scatter, scatter);
            return;
        }
        const double rush = temper.can_rush ? game->rush_modifier : -1;
        const bool is_there = game->channels_change() ? glide(0.3, 40, 1) : glide(std::max(0.0, 0.125 + (rush > -1 ? rush : 0)), temper.fastest, 1);
        if (!is_there) return;
        state = attacks;
        speed = 0;
        state_timer = temper.can_rush ? attack_timer_start(rush) : 0;
        if (game->channels_change()) announce_kick(), state_timer = 6;
    }

    void announce_kick() {
        flash = flash_lasts;
        snd_restart(snd_arena_kick_coming, 0.7, 1.2);
    }

    void attack(const obj_zidoduduru_statue& statue) {
        constexpr double kick_reach = 20;
        state_timer++;
        if (state_timer == flashes_at) announce_kick();
        if (state_timer == winds_back_at) hspeed = -wind_back_speed * facing, fric_var = 1.55;
        if (state_timer == kicks_at) {
            flash = 0;
            kickactive = true;
            hit_list.clear();
            wear(poses.spin, 0.5);
            hspeed = kick_speed * facing;
            fric_var = 0.35;
        }
        if (!kickactive || std::abs(x - statue.x) > kick_reach) return;
        kick();
        kickactive = false;
        fric_var = temper.slide_friction;
        hspeed *= -0.85 + chance::below(0.2);
        vspeed = chance::whole(-2, 2);
        state = slides;
        state_timer = 0;
    }

    void slide() {
        if (speed >= 1) return;
        fric_var = 0.85;
        desx = x;
        wear(poses.idle, 0.25);
        state = advances;
        state_timer = -chance::whole(temper.shortest_rest, temper.longest_rest);
    }

    // Hits every target in reach, each only once per kick.
    void kick() {
        const Ref<obj_zidoduduru_player> daroz = the_arena()->daroz;
        const OtherShape feet_only(daroz, spr_zidoduduru_daroz_hit_mask);
        for (const Ref<obj_zidoduduru_singlescreen_hittable>& it : all_in_rectangle<obj_zidoduduru_singlescreen_hittable>(x - 32, y - 22, x + 32, y + 14)) {
            if (std::ranges::find(hit_list, it.handle()) != hit_list.end()) continue;
            hit_list.push_back(it.handle());
            it->take_hit(facing, damage, knockback);
            snd_play(snd_arena_hit, 1, 0.75);
        }
    }
};

// A faster, blue variant.
struct obj_zidoduduru_singlescreen_vezuroror_blue : Object<obj_zidoduduru_singlescreen_vezuroror_blue, obj_zidoduduru_singlescreen_vezuroror> {
    obj_zidoduduru_singlescreen_vezuroror_blue() {
        value = 4;
        colour = colour::blue;
        temper = {.fastest = 8, .can_rush = false, .slide_friction = 0.55, .longest_rest = 10, .shortest_rest = 0, .worth_on_air = 0};
    }
};
