// A harmless cactus that any sword cuts down with four hits.
#include "board/enemies/creature.hpp"
#include "core/sounds.hpp"
#include "overworld/scenery/shakes.hpp"
#include "pictures/board.hpp"
#include "sounds/board_night.hpp"

struct obj_board_cactus_test : Object<obj_board_cactus_test, obj_board_parent> {
    int myhealth = 4;
    FIELDS(myhealth)

    obj_board_cactus_test() { sprite = spr_board_cactus; }
    void step() override {
        scr_depth_board(this);
        if (hitbuff > 0) hitbuff--;
    }
    void struck(int /*swordlv*/) override {
        if (hitbuff > 0) return;
        hitbuff = 10;
        scr_shakeobj(this);
        snd_play(snd_night_hit, 1, 1.2);
        if (--myhealth > 0) return;
        board_splash(*this);
        destroy();
    }

private:
    int hitbuff = 0;  // frames until the next hit counts
};
