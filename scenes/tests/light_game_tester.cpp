// The host's side of the light game. Confirm hits him; when he has had enough, the last hit ends it.
#include "core/controls.hpp"
#include "enemies/darud/fighter.hpp"
#include "enemies/darud/light_game.hpp"

struct obj_light_game_tester : Object<obj_light_game_tester> {
    static constexpr double hit = 4;

    void create() override {
        make<obj_darud_enemy>();
        make<obj_lightemup_controller>();
        make<obj_shadowman_sharpshoot_target>()->type = obj_shadowman_sharpshoot_target::host;
        make<obj_darud_fighter>(500, 300)->preset = 2;
    }

    void step() override {
        const Ref<obj_shadowman_sharpshoot_target> target = the<obj_shadowman_sharpshoot_target>();
        if (!button1_p() || target->darudhp <= 0) return;
        target->darudhp -= hit;
        const Ref<obj_actor_darud> host = the<obj_actor_darud>();
        host->nose_sintimer = 0;
        host->nose_magnitude = 100;
        host->hitflash = 2;
        if (target->darudhp <= 0) the<obj_lightemup_controller>()->transitioninit = 1;
    }

    void draw() override {}
};
