// A lever that each hit by the sword turns over. The screen's event reads `switchstate`.
#include "board/board_object.hpp"
#include "board/layers.hpp"
#include "board/sword.hpp"
#include "core/sound_restart.hpp"
#include "pictures/board_blows.hpp"
#include "sounds/board_night.hpp"

struct obj_board_swordswitch : Object<obj_board_swordswitch, obj_board_solid> {
    int switchstate = 0;
    FIELDS(switchstate)

    obj_board_swordswitch() {
        sprite = spr_board_swordswitch;
        mask = {};
        xscale = yscale = 2;
        visible = true;
        depth = layer::board_things;
    }
    void draw() override { draw_self_board(*this); }
    void step() override { is_hit = is_hit && exists<obj_board_swordhitbox>(); }
    void struck(int /*swordlv*/) override {
        if (std::exchange(is_hit, true)) return;
        snd_restart(snd_night_hit);
        switchstate = 1 - switchstate;
        frame = switchstate;
    }

private:
    bool is_hit = false;  // a swing that changes its direction strikes twice
};
