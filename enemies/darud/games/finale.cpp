// The last channel: the party shoots at the host until his hit points are gone. Then the television turns off.
#include "battle/controller.hpp"
#include "core/sound_restart.hpp"
#include "enemies/darud/fighter.hpp"
#include "enemies/darud/host.hpp"
#include "enemies/darud/lights.hpp"
#include "pictures/cast.hpp"
#include "sounds/battle.hpp"
#include "sounds/enemies.hpp"

struct obj_finale_game : Object<obj_finale_game, obj_darud_game> {
    void begin() override {
        const Ref<obj_darud_enemy> host = the<obj_darud_enemy>();
        if (const Ref<obj_darud_enemy_bg> stage = the<obj_darud_enemy_bg>()) stage->speedup = 1, stage->slowdown = 0;
        // Both flags are set before take_last_stand(), so that it already finds the host in his
        // finale.
        host->is_finale = host->minigameinsanity = true;
        host->take_last_stand();
        make<obj_darud_target>(host->darud_actor->x, host->darud_actor->y);
        constexpr int channel_is_found = 30;  // frames
        make<obj_lightemup_controller>(x, y)->shooting_delay = channel_is_found;
    }
    void clean_up() override { destroy_all<obj_lightemup_controller>(); }
    double enemy_left() const override {
        // Before the target exists the bar is full. The lower limit of 0 keeps it from getting a
        // negative length.
        const Ref<obj_darud_target> target = the<obj_darud_target>();
        return target ? std::max(0.0, target->hp_share()) : 1;
    }
};

constexpr GameDisplay beside_host{
    .top_band = 0, .bottom_band = 480, .shows_enemy = true, .enemy_word = {193, 395}, .enemy_bar = {309, 404}, .enemy_length = 150};
const Game finale{{.number = 159, .name = "finale", .display = beside_host, .object_type = &type_of<obj_finale_game>}};

obj_darud_target::obj_darud_target() {
    // The sprite only serves as the shape that shots can meet. With alpha 0 it is never seen.
    sprite = spr_ball_collision_full_3xscale;
    alpha = 0;
}
void obj_darud_target::be_hit() {
    snd_restart(snd_heart_hit, 0.8);
    snd_restart(snd_damage, 0.25, 1.4);
    if (const Ref<obj_actor_darud> host = the<obj_actor_darud>()) {
        host->nose_sintimer = 0;
        host->nose_magnitude = 100;
        host->hitflash = 2;
    }
    // The host flinches and the sounds play even after his last hit point, but the count stops
    // here, so the last hit can't be reported twice.
    if (darudhp < 1) return;
    const Ref<obj_lightemup_controller> party = the<obj_lightemup_controller>();
    // With `darudhp` at 1, this hit brings it to 0 and asks the controller for the last
    // transition, unless another has begun. The controller must exist at that moment.
    if (--darudhp < 1 && party->transitioninit == obj_lightemup_controller::none) party->transitioninit = obj_lightemup_controller::last_hit;
}
