// A stack of contracts, which the mower destroys.
#include "board/board_object.hpp"
#include "board/effects.hpp"
#include "board/layers.hpp"
#include "board/levels/island/lawnmower.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "pictures/halls.hpp"
#include "sounds/houses.hpp"

struct obj_dw_ch3_b3bs_office_paperstack : Object<obj_dw_ch3_b3bs_office_paperstack, obj_board_parent> {
    obj_dw_ch3_b3bs_office_paperstack() {
        sprite = spr_b3bs_paperstack;
        depth = layer::board_finds - 21;
    }
    void create() override { mysolid = make<obj_board_solid>(x, y); }
    void step() override {
        const Ref<obj_board_lawnmower> mower = touching<obj_board_lawnmower>(*this);
        if (!mower) return;
        // Every stack that is hit takes 1% of the pace that is left: after ten of them about 90%
        // remains (0.99 to the tenth power).
        mower->pace *= 0.99;
        board_puff(x, y);
        snd_play(snd_house_hit, 0.5, 1.4);
        destroy();
    }
    // Kept here and not in step, so that removing the solid isn't tied to the mower's hit;
    // office.cpp also clears stacks that the mower didn't reach.
    void destroyed() override { safe_delete(mysolid); }
    void draw() override {  // two reams
        draw::sprite(sprite, 0, x, y, {2, 2});
        draw::sprite(sprite, 0, x, y - 18, {2, 2});
    }

private:
    Ref<obj_board_solid> mysolid;
};
