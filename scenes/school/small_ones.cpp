// Rovire's classroom, and the unused classroom with its old things.
#include "core/depth.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "gfx/markers.hpp"
#include "overworld/answers/readables.hpp"
#include "pictures/town_rooms.hpp"
#include "scenes/school/low_sun.hpp"
#include "text/dialogue/dialogue.hpp"

namespace {

// The question of the scented markers.
const Talk markers = {"rovires_class_markers", {"* (They are scented markers.^1 Smell one?)"}, {"#Yes", "#No"}};
const Talk marshmallow = {"rovires_class_marshmallow", {"* (It's marshmallow.^1 For a moment^1, you are five.)"}};
const Talk no_marker = {"rovires_class_no_marker", {"* (You'd rather not.^1 The green one is called \"FISH\".)"}};
const Dialogue smell{350, markers, [](int choice) -> Reply { return choice == 0 ? marshmallow : no_marker; }};

}  // namespace

// Draws seven desks, an orange, the children's tower and a low sun.
struct obj_rovireclass_event : Object<obj_rovireclass_event> {
    void create() override {
        global::facing = facing::down;
        const Ref<obj_marker> big = scr_marker(126, 63, spr_teachers_desk);
        scr_depth(big);
        scr_marker(200, 75, spr_class_orange)->depth = big->depth - 10;
        for (const double desk_x : {107.0, 158.0, 208.0})
            for (const double desk_y : {116.0, 145.0}) scr_depth(scr_marker(desk_x, desk_y, spr_small_desk));
        scr_depth(scr_marker(261, 173, spr_class_tower));
        low_sun(LitRoom::classroom);
    }
};

// Removes the pile in the room's middle, and what could be examined there. The room has been tidied up.
struct obj_unusedclassevent : Object<obj_unusedclassevent> {
    obj_unusedclassevent() { depth = layer::video_wall; }
    void create() override {
        constexpr double pile_x = 108, junk_from = 80, junk_to = 210;
        for (obj_solidblock& it : each<obj_solidblock>())
            if (same(it.x, pile_x)) it.destroy();
        for (obj_readable_room1& it : each<obj_readable_room1>())
            if (it.x >= junk_from && it.x <= junk_to) it.destroy();
    }
};
