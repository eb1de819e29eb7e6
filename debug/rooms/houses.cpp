// Tests the arena's toy houses with a damaged statue. Each press of confirm strikes the next house.
#include "core/controls.hpp"
#include "core/layers.hpp"
#include "minigames/arena/arena.hpp"
#include "minigames/arena/house.hpp"
#include "minigames/arena/sparks.hpp"
#include "minigames/arena/statue.hpp"
#include "pictures/host.hpp"

// Builds a small round of the arena game, with a controller, a statue and a row of houses, and
// then passes each press of confirm on to the houses. The controller's existence decides whether
// the test goes on: once it is gone, the room restarts.
struct obj_houses_tester : Object<obj_houses_tester> {
    void create() override {
        constexpr int houses = 7;
        const Ref<obj_zidoduduru_gamecontroller> game = make<obj_zidoduduru_gamecontroller>();
        game->mode = game->fish_of_houses;
        game->width = 640;
        game->depth = layer::behind_everybody;
        game->begin_chain(houses);
        const Ref<obj_zidoduduru_statue> statue = make<obj_zidoduduru_statue>(320, 260);
        statue->sprite = spr_darud_point_up;
        statue->xscale = statue->yscale = 2;
        statue->hp = 190;
        // The houses stand from x = 60 to 60 + 76 * 6 = 516, with the odd ones 40 pixels higher.
        for (int i = 0; i < houses; i++) make<obj_zidoduduru_house_single>(60 + 76 * i, i % 2 ? 350 : 390);
    }
    void step() override {
        if (!exists<obj_zidoduduru_gamecontroller>()) return world::restart_room();
        if (button2_p()) make<obj_zidoduduru_singlescreen_annoying_object>();
        if (!button1_p()) return;
        // A house whose `strike` returns false is passed over, and the first that returns true
        // ends the search.
        for (obj_zidoduduru_house_single& it : each<obj_zidoduduru_house_single>())
            if (it.strike()) return;
    }
    void draw() override {}
};
