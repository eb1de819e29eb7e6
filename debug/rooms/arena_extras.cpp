// Tests the enemies that no wave of the arena contains: two quick ones and two with rockets. There is also a ball, and the host speaks from a box.
#include "minigames/arena/arena.hpp"
#include "minigames/arena/shouts.hpp"
#include "overworld/walking/player.hpp"

struct obj_zidoduduru_ball;
struct obj_zidoduduru_singlescreen_vezuroror_blue;
struct obj_zidoduduru_singlescreen_vezuroror_with_rpg;

struct obj_arena_extras_tester : Object<obj_arena_extras_tester> {
    void create() override {
        const Ref<obj_zidoduduru_gamecontroller> game = make<obj_zidoduduru_gamecontroller>();
        game->setup(obj_zidoduduru_gamecontroller::protect_statue);
        game->start();
        game->next_wave_in = -1;  // no waves
        for (const int side : {-1, 1}) {
            game->spawn(200 * side, 20, &type_of<obj_zidoduduru_singlescreen_vezuroror_blue>, 10);
            game->spawn(300 * side, -20, &type_of<obj_zidoduduru_singlescreen_vezuroror_with_rpg>, 10);
        }
        make<obj_zidoduduru_ball>(480, 300);
        const Ref<obj_ch3_darudshouter> welcome = make<obj_ch3_darudshouter>();
        welcome->mystring = "* These four are on the payroll^1, too! Somebody has to beat them!";
        welcome->customlife = 150;
        welcome->side = 0;
        the<obj_mainchara>()->visible = false;
    }
    void draw() override {}
};
