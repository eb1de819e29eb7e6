// A conveyor belt that carries the player.
#include "core/globals.hpp"
#include "core/layers.hpp"
#include "overworld/scenery/solids.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/overworld.hpp"

struct obj_conveyorbelt : Object<obj_conveyorbelt> {
    Sprite hsprite = spr_conveyorbelt_h, vsprite = spr_conveyorbelt_v;
    double xspeed = -2, yspeed = 0;  // pixels per frame
    FIELDS(hsprite, vsprite, xspeed, yspeed)

    obj_conveyorbelt() {
        sprite = spr_conveyorbelt_h;
        depth = layer::flat;
    }
    void create() override { alarm[0] = 1; }
    // Runs one frame after creation, so speeds and sprites set by then decide the look. Any
    // vertical speed selects vsprite, even if xspeed is still -2.
    void alarm0() override {
        const bool upright = yspeed < 0 || yspeed > 0;
        sprite = upright ? vsprite : hsprite;
        // The picture runs in the direction of travel, but by at most one image per frame: a speed
        // of -2 plays it backwards at -1.
        frame_speed = std::clamp(upright ? yspeed : xspeed, -1.0, 1.0);
    }

    void step() override {
        const Ref<obj_mainchara> player = the<obj_mainchara>();
        if (global::interact != 0 || !player) return;
        const Box feet = player->box();
        // The feet must reach 20 pixels in from the left, right or lower edge, but only 5 from the
        // upper one, so brushing the rim doesn't carry the player.
        const bool stands_on_it = feet.right >= x + 20 && feet.left <= x + width() - 20 && feet.bottom >= y + 5 && feet.top <= y + height() - 20;
        // The destination is tested before moving, so a belt that leads to a wall leaves the
        // player standing instead of pushing them into it.
        if (!stands_on_it || touching_at<obj_solidblock>(*player, player->x + xspeed, player->y + yspeed)) return;
        player->x += xspeed;
        player->y += yspeed;
    }

    // Its scale counts units of 20 pixels; the tiles are 40 wide.
    void draw() override {
        for (int row = 0; row < std::ceil(yscale / 2); row++)
            for (int column = 0; column < std::ceil(xscale / 2); column++)
                draw::sprite(sprite, frame, x + 40 * column, y + 40 * row, {2, 2, 0, colour::white, alpha});
    }
};
