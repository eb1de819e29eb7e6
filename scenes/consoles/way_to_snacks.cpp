// Two doors beside the snack machine lead to rooms in the halls far above. From both, this door leads back.
// It exists once the guards' switch has been found.
#include "core/globals.hpp"
#include "core/layers.hpp"
#include "flags/tv_world.hpp"
#include "overworld/doors/doors.hpp"
#include "pictures/cellar.hpp"
#include "rooms/backstage.hpp"

struct obj_way_to_snacks : Object<obj_way_to_snacks, obj_doorparent> {
    obj_way_to_snacks() {
        visible = true;
        depth = layer::flat;
        doorRoom = room_dw_b3bs_shop;
        doorFacing = facing::down;
    }
    void create() override {
        Parent::create();
        if (global::flag[flag_lights_off] == 0) destroy();
    }
    void draw() override {
        constexpr double light_above_tile = 16, light_beside_tile = 4;
        const draw::Keep keep;
        draw::state().blend = draw::blend::add;
        draw::sprite(spr_way_light, 0, x - light_beside_tile, y - light_above_tile, {2, 2});
    }
};
