// The shop in the castle's town. Its keeper is away, so a Ruroza and a Vadar sell sweets there.
#include "core/depth.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "overworld/answers/says.hpp"
#include "pictures/castle_people.hpp"
#include "pictures/effects.hpp"
#include "pictures/props.hpp"
#include "rooms/field.hpp"

namespace {

const Says for_rurozas{room_shop1, spr_diamond_overworld, 325};
const Says for_vadar{room_shop1, spr_heartenemy_overworld, 327};
const Says over_the_counter{room_shop1, "counter", [](Addressable&, int) { return answer_by(spr_diamond_overworld); }};

}  // namespace

// The shop's sign, in the player's language.
struct obj_castle_shop : Object<obj_castle_shop> {
    void create() override {
        sprite = global::lang == "ja" ? spr_ja_castle_shop : spr_castle_shop_sign;
        frame_speed = 0;
        scr_darksize(this);
        scr_depth(this);
    }
};
