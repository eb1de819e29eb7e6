// One set of this wall shows the same picture all the time. Whoever looks at it finds a doorway.
#pragma once

#include "overworld/answers/interactable.hpp"
#include "show/tv_walls/tv_wall.hpp"

struct obj_dw_teevie_tv_screens_treasure : Object<obj_dw_teevie_tv_screens_treasure, obj_dw_teevie_tv_screens> {
    enum Frozen { whale = 1, bud };
    int treasure_flag = 0;  // the number of the one that remembers the door
    int frozen_mode = whale;
    bool door_active = false;
    FIELDS(treasure_flag, frozen_mode, door_active)

    void set_secret(int flag, int frozen);  // once it stands in its place
    void step() override;
    void draw() override;

protected:
    bool draw_instead(int column, int row) override;

private:
    void open();
    Ref<obj_trigger_interact> readable;
    Ref<> door_block;
    int treasure_timer = 0;  // frames since somebody has found it
};
