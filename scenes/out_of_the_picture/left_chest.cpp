// If Rova couldn't carry the mantle, its chest stays before the television until he takes it.
#include "core/globals.hpp"
#include "flags/chests.hpp"
#include "flags/night.hpp"
#include "flags/show.hpp"
#include "scenes/out_of_the_picture/ending.hpp"

struct obj_treasure_room;

struct obj_mantle_left_behind : Object<obj_mantle_left_behind> {
    void create() override {
        visible = false;
        if (global::flag[flag_sword_route] < night_is::won || global::flag[flag_after_the_board_chest] == 1) return;
        const Ref<> chest(make<obj_treasure_room>(x, y).handle());
        chest->colour = half_dark;
    }
};
