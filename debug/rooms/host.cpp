// Tests of the host's poses, without his show.
#include "core/controls.hpp"
#include "cutscene/host/darud.hpp"
#include "enemies/darud/fighter.hpp"

// Shows all of the host's poses: left and right change the pose, up selects the one with the rose.
struct obj_darudPresetTester : Object<obj_darudPresetTester> {
    Ref<obj_actor_darud> darud;
    int index = 0;
    FIELDS(index)

    void create() override {
        darud = make<obj_actor_darud>(302, 362);
        darud->preset = stance::laughing_in_pieces;
    }

    void step() override {
        const int way = (right_p() ? 1 : 0) - (left_p() ? 1 : 0);
        if (way != 0) {
            index += way;
            darud->preset = index;
            note("darud preset={}", index);
        }
        if (up_p()) darud->preset = stance::with_rose;
    }

    void draw() override {}
};

// Shows the host's dance in his battle.
struct obj_darud_battle_idleanimtest : Object<obj_darud_battle_idleanimtest, obj_darud_fighter> {
    void draw() override { dance(); }
};
