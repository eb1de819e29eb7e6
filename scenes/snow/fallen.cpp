/*
 * Keeps the lying pictures of the three heroes, helps them up without a jump in height, and draws
 * shadows below those who still lie there. The shadows find the heroes by these same pictures.
 */
#include "scenes/snow/fallen.hpp"

#include "core/layers.hpp"
#include "cutscene/actor.hpp"
#include "cutscene/verbs.hpp"
#include "gfx/shadows.hpp"
#include "overworld/answers/npc_room.hpp"
#include "pictures/heroes.hpp"
#include "scenes/snow/knight_stage.hpp"

const Fallen rova_fallen{spr_rova_fallen_dark, 24}, daroz_fallen{spr_daroz_dw_fell, 16}, duzazi_fallen{spr_duzazi_splat, 24};

void c_gets_up(const Fallen& fallen, Sprite picture) {
    // Pictures show at double size, so the difference in height counts twice. From 20 pixels to
    // one of 40, the actor moves by 2 * (20 - 40) = -40, which is up.
    c_addxy(0, 2 * (draw::sprite_height(fallen.picture) - draw::sprite_height(picture)));
    c_pose(picture);
}

// Draws wide, flat shadows below the fallen heroes, as if they sink into the snow.
struct obj_snow_shadows : Object<obj_snow_shadows> {
    void create() override { depth = layer::shadows; }

    void draw() override {
        const draw::Keep keep;
        draw::state().colour = colour::black;
        for (const obj_actor& it : each<obj_actor>()) draw_below(it);
        for (const obj_npc_room& it : each<obj_npc_room>()) draw_below(it);
    }

private:
    static void draw_below(const Instance& it) {
        // The picture alone decides, so a shadow goes as soon as its hero gets up.
        if (it.sprite != rova_fallen.picture && it.sprite != daroz_fallen.picture && it.sprite != duzazi_fallen.picture) return;
        const double left = it.x, right = it.x + it.width(), ground = it.y + it.height();
        draw::state().alpha = 0.3;
        draw::ellipse(left + 2, ground - 20, right + 16, ground + 10);
        draw::state().alpha = 0.35;
        draw::ellipse(left + 8, ground - 12, right + 8, ground + 5);
    }
};

void darken_snow_below_heroes() { make<obj_snow_shadows>(); }
