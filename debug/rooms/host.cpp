// All poses of the host: left and right go through them, up is the one with the rose.
#include "core/controls.hpp"
#include "cutscene/host/darud.hpp"

struct obj_darudPresetTester : Object<obj_darudPresetTester> {
    Ref<obj_actor_darud> darud;
    int index = 0;
    FIELDS(index)

    void create() override {
        darud = make<obj_actor_darud>(302, 362);
        darud->preset = 35;
    }

    void step() override {
        const int way = (right_p() ? 1 : 0) - (left_p() ? 1 : 0);
        if (way != 0) {
            index += way;
            darud->preset = index;
            note("darud preset={}", index);
        }
        if (up_p()) darud->preset = 19;
    }

    void draw() override {}
};
