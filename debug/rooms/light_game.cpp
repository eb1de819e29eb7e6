// The host's side of the light game. Confirm hits him; when he has had enough, the last hit ends it.
#include "core/controls.hpp"
#include "enemies/darud/fighter.hpp"
#include "enemies/darud/light_game.hpp"

struct obj_light_game_tester : Object<obj_light_game_tester> {
    void create() override {
        make<obj_darud_enemy>();
        make<obj_lightemup_controller>();
        make<obj_darud_target>();
        make<obj_darud_fighter>(500, 300)->preset = 2;
    }
    void step() override {
        if (button1_p()) the<obj_darud_target>()->be_hit();
    }
    void draw() override {}
};
