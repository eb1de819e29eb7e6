// The setup of the full game, and of the short ones.
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "minigames/chef/cook.hpp"
#include "minigames/chef/fire.hpp"
#include "minigames/chef/food.hpp"
#include "minigames/chef/game.hpp"
#include "minigames/chef/guests.hpp"
#include "minigames/chef/popups.hpp"
#include "minigames/chef/spawners.hpp"
#include "minigames/chef/villains.hpp"
#include "pictures/chef.hpp"
#include "pictures/heroes.hpp"
#include "pictures/vezuroror.hpp"

namespace {

constexpr double left_stove = 140, right_stove = 540, stoves_y = 200;
constexpr int lead_in = 60;  // frames by which the clock, the spawners and the guests of the full game begin later

void remove_guest_spawners() { destroy_all<obj_chefs_customer_spawner>(); }
void remove_other_cooks() {
    destroy_all<obj_chefs_daroz>();
    destroy_all<obj_chefs_duzazi>();
}
void set_time(int seconds) {
    const Ref<obj_chefs_game> game = the<obj_chefs_game>();
    game->timer = game->timer_max = seconds;
}
// Makes a food spawner, the default mode, above the top edge and replaces its random first delay.
// As it comes after the loop over the spawners in scr_chefs_start, its firedie stays false.
Ref<obj_chefs_spawner> from_above(int first) {
    const Ref<obj_chefs_spawner> launcher = make<obj_chefs_spawner>(0, -16);
    launcher->alarm[0] = first;
    return launcher;
}

void full_game() {
    const Ref<obj_chefs_game> game = the<obj_chefs_game>();
    game->alarm[0] = lead_in;
    game->alarm[1] = 30;
    game->popularity = 0.5;  // it is drawn before its first calculation
    // Adds to the alarms that are already set: the first food's delay of 30 to 60 frames becomes
    // 90 to 120, and the first fire moves from 270 to 330.
    for (obj_chefs_spawner& it : each<obj_chefs_spawner>()) it.alarm[0] += lead_in;
    the<obj_chefs_customer_spawner>()->alarm[0] += lead_in;
}

// Turns both spawners of obj_chefs_init into fire throwers: the first one met throws from the
// right, the other from the left. In the easy version the right one has 90 frames between launches
// and the other is off, so fire comes from one side and from the thrower above.
void dodge_fire(bool easy) {
    set_time(10);
    int side = 1;
    for (obj_chefs_spawner& it : each<obj_chefs_spawner>()) {
        it.mode = obj_chefs_spawner::fire;
        it.freq = easy ? 90 : 50;
        it.alarm[0] = easy ? (side > 0 ? 90 : 0) : chance::whole(10, 20);  // 0: that one never begins
        it.visible = false;
        it.side = side;
        side = -1;
    }
    remove_guest_spawners();
    remove_other_cooks();
    make<obj_darud_chef_marker1>(easy ? 90 : left_stove, easy ? 140 : stoves_y);
    make<obj_darud_chef_marker1>(easy ? 500 : right_stove, easy ? 140 : stoves_y)->type = true;
    // Its step swings it 120 pixels to each side of 320, and a fire starts 40 pixels to its left
    // or right, so the fires fall from between x = 160 and 480.
    const Ref<obj_chefs_fireguest> thrower = make<obj_chefs_fireguest>(320, 40);
    thrower->visible = false;
    thrower->depth += 1;
    the<obj_chefs_rova>()->mask = spr_rova_chef_walk;
}

void defeat_guests() {
    set_time(16);
    destroy_all<obj_chefs_spawner>();
    remove_guest_spawners();
    remove_other_cooks();
    from_above(5);
    for (int i = 0; i < 5; i++) {
        const Ref<obj_chefs_evilguest> it = make<obj_chefs_evilguest>(300, 420);
        // Replaces the 2 to 5 frames from create. All five bob around the same point and begin to
        // run one after another, at 30, 90, 150, 210 and 270 frames.
        it->alarm[0] = 30 + 60 * i;
        it->ya = 30, it->xa = 60;
        it->xf = 0.15 - 0.01 * i, it->yf = 0.05 + 0.01 * i;
        it->t = 10 * i + chance::below(60);
        it->movetype = 1;
        it->movespeed = 6 + std::min(2 * i, 6);
    }
}

void dodge_and_fight() {
    set_time(12);
    for (obj_chefs_spawner& it : each<obj_chefs_spawner>()) {
        it.freq = it.mode == obj_chefs_spawner::food ? 30 : 50;
        it.alarm[0] = chance::whole(10, 20);
    }
    remove_guest_spawners();
    for (const double x : {left_stove, right_stove}) {
        const Ref<obj_chefs_vfx> gone = make<obj_chefs_vfx>(x, stoves_y);
        gone->sprite = spr_shadowman_leave;
        gone->die_animend = true;
        if (x > left_stove) gone->xscale = -2, gone->frame = 1;
    }
    remove_other_cooks();
    const Ref<obj_chefs_evilguest> first = make<obj_chefs_evilguest>(300, 420), other = make<obj_chefs_evilguest>(340, 440);
    // They keep the alarm of 2 to 5 frames from create, and it sets movetype back to 0. So they
    // bob with the numbers below for just a few frames before they run.
    for (const Ref<obj_chefs_evilguest>& it : {first, other}) it->xscale = it->yscale = 2, it->movetype = 1;
    first->ya = 60;
    other->yf = 0.2, other->xf *= -1.1;
}

void fire_whip(bool hard) {
    set_time(16);
    remove_guest_spawners();
    // These come before the loop, which then gives them a random first delay of 1 to 6 frames,
    // like the two from obj_chefs_init. The hard version thus has four food spawners.
    if (hard) from_above(1), from_above(1);
    for (obj_chefs_spawner& it : each<obj_chefs_spawner>()) {
        it.mode = obj_chefs_spawner::food;
        it.alarm[0] = chance::whole(1, 6);
    }
    const Ref<obj_chefs_customer> host = make<obj_chefs_customer>(300, 420);
    host->darud = true;
    host->frame_speed = 0;
    host->movespeed = 10;
    host->moves = 20;
    host->foods_needed = hard ? 10 : 6;
    host->special = true;
    host->movetype = 1;
    // Starts at the host's own x and copies his t, f and a in its step, so that nose and host
    // swing together.
    make<obj_chefs_firewhip>(300, 420)->fixate = host;
    the<obj_chefs_rova>()->x -= 80;
}

}  // namespace

// --- The stage ----------------------------------------------------------------------------------------------------------------

double chefs_depth(double nearer, double otherwise) {
    // A lower depth is nearer to the viewer. Without a stage there is nothing to measure from, so
    // the caller's fixed value is used.
    const Ref<obj_chefs_init> stage = the<obj_chefs_init>();
    return stage ? stage->depth - nearer : otherwise;
}

void obj_chefs_init::create() {
    // Comes first: the cooks made below place themselves by this value through chefs_depth.
    depth = layer::foreground;
    make<obj_chefs_game>();
    make<obj_chefs_rova>();
    make<obj_chefs_daroz>(left_stove, stoves_y);
    make<obj_chefs_duzazi>(right_stove, stoves_y);
    make<obj_chefs_customer_spawner>(0, 640);
    make<obj_chefs_spawner>(574, 210);
    const Ref<obj_chefs_spawner> fire = make<obj_chefs_spawner>(75, 190);
    fire->mode = obj_chefs_spawner::fire;
    fire->alarm[0] = 270;
}

void obj_chefs_daroz::create() {
    sprite = scr_loc_get_sprite("spr_daroz_chef_doubleres");
    depth = chefs_depth(10, 20);
    xscale = yscale = 2;
    frame_speed = 0.12;
}
void obj_chefs_duzazi::create() {
    sprite = spr_chefs_duzazi;
    depth = chefs_depth(10, 20);
    xscale = yscale = 2;
    frame_speed = 0.1;
}

bool scr_chefs() { return exists<obj_chefs_game>(); }

// Builds the complete stage first, and the chosen setup then removes or changes parts of it. A
// call during a running game does nothing, and a number without a case leaves the stage as it was
// built.
void scr_chefs_start(int microgame) {
    if (scr_chefs()) return;
    make<obj_chefs_init>();
    the<obj_chefs_game>()->microgame = microgame;
    for (obj_chefs_spawner& it : each<obj_chefs_spawner>()) it.firedie = true;
    switch (microgame) {
        case kitchen::full_game: return full_game();
        case kitchen::dodge_fire: return dodge_fire(false);
        case kitchen::defeat_guests: return defeat_guests();
        case kitchen::dodge_and_fight: return dodge_and_fight();
        case kitchen::feed_the_host: return fire_whip(false);
        case kitchen::feed_host_more: return fire_whip(true);
        case kitchen::dodge_a_little: return dodge_fire(true);
    }
}

// The shadows go before the game too, because their step reads gameover from it without a check.
// The links of the nose are plain fires, and go with those.
void scr_chefs_end() {
    destroy_all<obj_chefs_100pts>();
    destroy_all<obj_chefs_coinvfx>();  // each gives its point when it is destroyed, so the game must still exist
    destroy_all<obj_chefs_customer>();
    destroy_all<obj_chefs_customer_spawner>();
    destroy_all<obj_chefs_evilguest>();
    destroy_all<obj_chefs_fireguest>();
    destroy_all<obj_chefs_firewhip>();
    destroy_all<obj_chefs_food>();
    destroy_all<obj_chefs_fire>();
    destroy_all<obj_chefs_foodnotice>();
    destroy_all<obj_chefs_game>();
    destroy_all<obj_chefs_init>();
    destroy_all<obj_chefs_jumpcatchtxt>();
    destroy_all<obj_chefs_rova>();
    remove_other_cooks();
    destroy_all<obj_chefs_scoretxt>();
    destroy_all<obj_chefs_spawner>();
    destroy_all<obj_chefs_stackbox>();
    destroy_all<obj_chefs_vfx>();
}
