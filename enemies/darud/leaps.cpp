// The host leaps to the front and opens his mouth for the games. Afterwards he leaps back, and the party is hurt for its misses.
#include "battle/bullets/box.hpp"
#include "battle/heroes/heroes.hpp"
#include "battle/hits.hpp"
#include "battle/layers.hpp"
#include "battle/numbers.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "enemies/darud/fighter.hpp"
#include "enemies/darud/host.hpp"
#include "enemies/darud/on_air.hpp"
#include "gfx/shake.hpp"
#include "party/party.hpp"
#include "pictures/host.hpp"
#include "sounds/battle.hpp"
#include "sounds/host.hpp"

namespace {
constexpr draw::Point front{320, 254};  // relative to the view
constexpr double mouth_is_at = 154;     // pixels above the host's feet
constexpr double out_of_sight = -9999;
constexpr double miss_damage[] = {56, 26, 18};  // damage for a turn's first miss, the second, and each further one
constexpr int between_hits = 15;                // frames
}  // namespace

// --- There and back ------------------------------------------------------------------------------------------------------------------------

void obj_darud_enemy::leap(int way) {
    darud_actor->take(spr_darud_attack);
    darud_actor->xscale = way < 0 ? 2 : -2;
    darud_actor->vspeed = -18;
    darud_actor->hspeed = 10.5 * way;
    darud_actor->gravity = 2;
    snd_play(snd_host_leap);
}
bool obj_darud_enemy::try_to_land(double x, double y) {
    if (darud_actor->vspeed <= 0 || darud_actor->y <= darud_actor->ystart) return false;
    darud_actor->vspeed = darud_actor->hspeed = darud_actor->gravity = 0;
    darud_actor->x = camerax() + x;
    darud_actor->y = cameray() + y;
    darud_actor->xscale = 2;
    snd_play(snd_host_settle);
    scr_shakescreen();
    return true;
}

Sequence obj_darud_enemy::go_on_air() {
    minigametransition_con = leaves;
    const Ref<obj_darud_enemy_bg> stage = the<obj_darud_enemy_bg>();
    if (stage) stage->slowdown = 1, stage->speedup = 0;
    for (obj_darkener& dark : each<obj_darkener>()) dark.darken = false;
    leap(-1);
    do co_await frames(1);
    while (!try_to_land(front.x, front.y));
    darud_actor->take(spr_darud_grasp);
    co_await frames(1);
    minigametransition_con = is_away;
    minigamefailcount = misses_before = 0;
    make<obj_darud_zoom>(darud_actor->x, darud_actor->y - mouth_is_at)->queue = games_this_turn;
    darud_actor->x = out_of_sight;
}

void obj_darud_enemy::come_back() {
    darud_actor->x = camerax() + front.x;  // in this frame, because the object that drew him there is destroyed
    trip = go_home();
}
Sequence obj_darud_enemy::go_home() {
    minigametransition_con = comes_back;
    if (const Ref<obj_darud_enemy_bg> stage = the<obj_darud_enemy_bg>()) stage->speedup = 1, stage->slowdown = 0;
    leap(1);
    if (minigamefailcount > 0) pay_for_misses();
    else end_turn(1);
    do co_await frames(1);
    while (!try_to_land(home.x, home.y));
    darud_actor->dance_again();
    minigametransition_con = at_home;
}

// Puts the host back on the stage for the last stand.
void obj_darud_enemy::take_last_stand() {
    trip = {};
    minigametransition_con = at_home;
    darud_actor->hspeed = darud_actor->vspeed = darud_actor->gravity = 0;
    darud_actor->x = darud_actor->xstart;
    darud_actor->y = darud_actor->ystart;
    darud_actor->xscale = 2;
    darud_actor->dance_again();
}

// --- Misses ------------------------------------------------------------------------------------------------------------------------------------

// A red cross over a hero that is hurt for a miss in a game.
struct obj_darud_x_hurt : Object<obj_darud_x_hurt> {
    obj_darud_x_hurt() {
        sprite = spr_darud_x;
        frame = 1;
        frame_speed = 0;
        xscale = yscale = 3;
        alpha = 0;
        depth = layer::labels;
    }
    void draw() override {
        constexpr int pops_in_for = 8;
        if (++timer <= pops_in_for) {
            xscale = yscale += (1.5 - yscale) * 0.4;
            alpha = std::min(1.0, alpha + 0.2);
        } else if ((alpha -= 0.4) < 0) {
            return destroy();
        }
        draw_self();
    }

private:
    int timer = 0;
};

static void cross_out(int slot) {
    if (const Ref<obj_heroparent> hero = global::hero[slot].instance) make<obj_darud_x_hurt>(hero->x + 30, hero->y + 50);
}

void obj_darud_enemy::pay_for_misses() { bill = pay(); }

Sequence obj_darud_enemy::pay() {
    for (; minigamefailcount > 0; minigamefailcount--) {
        const double damage = miss_damage[std::min(totalfails++, 2)];
        const int duzazi = slot_of(who::duzazi);
        global::inv = -1;
        snd_play(snd_hurt);  // without a soul, hits are silent
        if (popularboy && duzazi >= 0 && stands(duzazi)) {
            scr_damage({.damage = 2 * damage, .target = duzazi});
            cross_out(duzazi);
        } else {
            scr_damage_all({.damage = damage});
            for (const int slot : slots)
                if (stands(slot)) cross_out(slot);
        }
        global::inv = -1;
        if (minigamefailcount > 1) co_await frames(between_hits);
    }
    co_await frames(4);
    finish_numbers();
    co_await frames(10);
    if (!exists<obj_darud_zoom>()) end_turn(1);  // else the next game follows
}

// In the FINAL EPISODE each miss costs every hero an eighth of its remaining hit points at once.
void obj_darud_enemy::pay_at_once() {
    constexpr double share = 1 / 8.0, at_least = 4;
    constexpr double beside_panel[] = {-70, 170, 420}, beside_host[] = {-70, 190, 420};  // x offsets of the damage numbers, by slot
    pays_at_once = true;
    for (const int slot : slots) {
        if (!stands(slot)) continue;
        global::inv = -1;
        const Struck struck = scr_damage({std::max(at_least, std::ceil(global::hp[character_in(slot)] * share)), slot});
        if (const Ref<obj_dmgwriter> number = struck.dmgwriter) {
            constexpr double line = 25;  // a popular Duzazi is hit for every hero, and his numbers are stacked
            number->x += (is_finale ? beside_host : beside_panel)[struck.slot];
            number->y = number->ystart = cameray() + (is_finale ? 280 : 340) - line * (struck.slot - slot);
            number->depth = layer::last_curtain - 1;
        }
    }
    global::inv = 30 * global::invc;
    minigamefailcount = 0;
    pays_at_once = false;
}
