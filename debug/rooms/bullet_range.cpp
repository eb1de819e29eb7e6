// Shoots at the player in a room, to test bullets in the overworld.
#include "core/directions.hpp"
#include "core/layers.hpp"
#include "overworld/bullets.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/suits.hpp"

// Draws a glowing border into the room and, while the player is in battle mode 1, fires a bullet
// at the heart every few frames. Create builds the border once as a picture on a layer of its own;
// step does the shooting, with the interval and the damage taken from the fields.
struct obj_bullet_range : Object<obj_bullet_range> {
    double damage = 15;
    int between = 20;  // frames
    FIELDS(damage, between)

    obj_bullet_range() { sprite = spr_diamondbullet; }
    void create() override {
        constexpr int w = 540, h = 480;  // pixels that the room's two bullet areas cover together
        const draw::Surface lit(w, h);
        {
            const draw::Onto onto(lit);
            const draw::Keep keep;
            draw::clear(colour::black, 0);
            draw::state().colour = rgb(200, 104, 232);
            // Six outlines, each one pixel further in, make a frame 6 pixels thick; the inside
            // stays transparent.
            for (int i = 0; i < 6; i++) draw::rectangle(i, i, w - 1 - i, h - 1 - i, true);
        }
        Layer border;
        border.name = "TILES_BATTLEBORDER";
        border.picture = draw::sprite_from(lit, {0, 0, w, h});
        border.x = 300, border.y = 80;
        world::add_layer(border);
    }
    void step() override {
        const Ref<obj_mainchara> player = the<obj_mainchara>();
        // The timer is counted last in this test, so it stands still outside battle mode 1 and
        // goes on from there later.
        if (!player || player->battlemode != 1 || ++timer < between) return;
        timer = 0;
        const Ref<obj_overworldbulletparent> bullet = make<obj_overworldbulletparent>(x, y);
        bullet->sprite = spr_diamondbullet;
        bullet->xscale = bullet->yscale = 2;
        bullet->damage = damage;
        bullet->depth = layer::veil;
        bullet->move_towards(player->x + obj_mainchara::heart_x, player->y + obj_mainchara::heart_y, 8);
        // Must follow move_towards, which sets the direction.
        bullet->angle = bullet->direction;
    }

private:
    int timer = 0;
};
