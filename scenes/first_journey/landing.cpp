// The place where Rova lies after the fall: a shaft of light, and no way back up.
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "overworld/answers/readables.hpp"
#include "overworld/answers/says.hpp"
#include "pictures/castle.hpp"
#include "rooms/castle.hpp"

struct obj_darklanding : Object<obj_darklanding> {
    Ref<obj_readable_room1> rd;

    obj_darklanding() { depth = layer::pool_of_light; }
    void create() override {
        rd = make<obj_readable_room1>(240, 240);
        rd->extflag = "landing";
        scr_size(rd, 8, 2);
    }
    void draw() override { draw::sprite(spr_first_light, 0, 160, 0, {2, 2}); }
};

namespace {

const Talk fell_from_there = {"landing_fell_from_there", {"* (You fell from up there.)", "* (There's a small square of light.^1 It smells of chalk.)"}};
const Says landing{room_first_landing, "landing", fell_from_there};

}  // namespace
