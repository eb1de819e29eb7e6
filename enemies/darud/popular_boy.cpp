/*
 * Two spotlights circle in on Duzazi, and after 50 frames his sprites are exchanged for a single
 * plush one under smoke and noise. The act runs on one frame counter, which drives both the lights
 * in draw() and the exchange in step(), and it destroys itself once the exchange is done. Two free
 * functions tell whether the change is still going on and undo it; the idle sprite is what tells
 * the two looks apart.
 */
#include "enemies/darud/popular_boy.hpp"

#include "battle/heroes/heroes.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "gfx/animations.hpp"
#include "party/party.hpp"
#include "pictures/arena.hpp"
#include "pictures/host_battle.hpp"
#include "sounds/crowd.hpp"
#include "sounds/impacts.hpp"

namespace {

constexpr int meet_after = 30, over_at = 50;  // frames
constexpr double first_distance = 100;

// Uses one sprite for all poses.
void look_always_like(HeroLook& look, Sprite it) {
    for (Sprite HeroLook::*pose :
         {&HeroLook::normal, &HeroLook::idle, &HeroLook::attackready, &HeroLook::attack, &HeroLook::itemready, &HeroLook::item, &HeroLook::spellready,
          &HeroLook::spell, &HeroLook::actready, &HeroLook::act, &HeroLook::defend, &HeroLook::hurt, &HeroLook::defeat, &HeroLook::victory})
        look.*pose = it;
}

// Puffs of smoke that cover the change from one figure to another.
void puffs(const Instance& over, double from_x, double from_y) {
    for (int i = 0; i < 26; i++) {
        const Ref<obj_animation> puff = scr_animation(from_x + chance::whole(0, 80), from_y + chance::whole(0, 100), spr_zidoduduru_houseexplosion, 0.5);
        puff->depth = over.depth - 1;
    }
}

}  // namespace

void obj_popularboy_act::create() {
    const Ref<obj_heroparent> duzazi = battle_hero("duzazi");
    if (!duzazi) return destroy();
    middle = {duzazi->x + 26, duzazi->y - 106};
    depth = duzazi->depth + 1;
}

void obj_popularboy_act::step() {
    const Ref<obj_heroparent> duzazi = battle_hero("duzazi");
    if (++timer < over_at || !duzazi) return;
    look_always_like(duzazi->hero_look, spr_duzazib_plush);
    puffs(*duzazi, duzazi->x - 10, duzazi->y);
    snd_play(snd_dust_burst);
    snd_play(snd_crowd_cheer);
    destroy();
}

double obj_popularboy_act::clear() const { return std::min(1.0, timer / 10.0); }
draw::Point obj_popularboy_act::light(int which) const {
    const double share = std::min(1.0, static_cast<double>(timer) / meet_after), far = first_distance * (1 - share);
    // Both lights make half a turn around the middle while their distance shrinks from 100 to 0.
    // They start on opposite sides and stay opposite: at frame 15 the distance is 50 and the
    // directions are 90 and -90. From frame 30 on, both rest on the middle.
    const double way = which == 0 ? 180 * share : -180 + 180 * share;
    return {middle.x + x_towards(far, way), middle.y + y_towards(far, way)};
}
void obj_popularboy_act::draw() {
    const draw::Keep keep;
    draw::state().blend = draw::blend::add;  // Daroz stands behind the light
    for (const int which : {0, 1}) {
        const auto [at_x, at_y] = light(which);
        draw::sprite(spr_popular_spotlight, 0, at_x, at_y, {2, 2, 0, colour::white, 0.3 * clear()});
        draw::sprite(spr_popular_spotlight, 1, at_x, at_y, {2, 2, 0, colour::white, 0.2 * clear()});
    }
}

bool duzazi_is_changing() {
    for (const obj_animation& it : each<obj_animation>())
        if (it.sprite == spr_zidoduduru_houseexplosion) return true;
    // The act is gone as soon as it has made its smoke, so both have to be looked for.
    return exists<obj_popularboy_act>();
}

void turn_duzazi_back() {
    const Ref<obj_heroparent> duzazi = battle_hero("duzazi");
    // The plush look fills the idle pose too, so another sprite there means that nothing has to be
    // undone, and a second call makes no smoke.
    if (!duzazi || duzazi->hero_look.idle != spr_duzazib_plush) return;
    duzazi->hero_look = look_of_hero(who::duzazi);
    puffs(*duzazi, duzazi->x - 10, duzazi->y);
    snd_play(snd_dust_burst);
}
