/*
 * Decides when the player carries the sword and what a slash does to its targets. In its step, a
 * sword area sets the player's swordmode according to the targets inside it. Separately, a slash
 * hitbox calls struck() on what it touches, and the target's own class decides the effect.
 */
#include "overworld/walking/sword.hpp"

#include "core/sounds.hpp"
#include "gfx/animations.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/effects.hpp"
#include "pictures/shapes.hpp"
#include "sounds/impacts.hpp"

obj_swordhitbox::obj_swordhitbox() {
    sprite = shape_slash;  // around the figure and ahead of it
    visible = false;
}

void obj_swordhitbox::strike(obj_swordobjparent& struck) {
    // Read before struck(), because that call may destroy the target, as obj_swordobj_example
    // does.
    const bool used_up = struck.destroyhitbox;
    struck.struck();
    if (used_up) destroy();
}

// An area in which the player carries the sword, as long as something in it can be struck.
struct obj_swordarea : Object<obj_swordarea> {
    int ignorebuffer = 0;  // frames in which another area decides
    FIELDS(ignorebuffer)

    obj_swordarea() {
        mask = shape_area;
        visible = false;
    }

    void step() override {
        const Ref<obj_mainchara> player = the<obj_mainchara>();
        if (player && ignorebuffer < 0) {
            player->swordmode = 0;
            const Box here = box();
            if (exists<obj_swordobjparent>() && touching<obj_mainchara>(*this)) {
                // Without this, an area that the player isn't in would set swordmode back to 0 in
                // its own step. The value 2 keeps it out for three steps (2, 1, 0), and is renewed
                // while the player stays here.
                for (obj_swordarea& other : each<obj_swordarea>())
                    if (&other != this) other.ignorebuffer = 2;
                const Ref<obj_swordobjparent> target = in_rectangle<obj_swordobjparent>(here.left, here.top, here.right, here.bottom, Precise::box);
                if (target && target->active) player->swordmode = 1;
            }
        }
        ignorebuffer--;
    }
};

struct obj_swordobj_example : Object<obj_swordobj_example, obj_swordobjparent> {
    void create() override { scr_depth(this); }
    void struck() override {
        scr_animation(x + 15, y + 15, spr_realisticexplosion);
        snd_play(snd_explosion);
        destroy();
    }
};
