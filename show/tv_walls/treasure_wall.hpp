// A wall of televisions, one of which always shows the same picture. The player finds a doorway by looking at it.
#pragma once

#include "overworld/answers/interactable.hpp"
#include "show/tv_walls/tv_wall.hpp"

struct obj_dw_teevie_tv_screens_treasure : Object<obj_dw_teevie_tv_screens_treasure, obj_dw_teevie_tv_screens> {
    enum Frozen { whale = 1, bud };
    int treasure_flag = 0;  // number of the flag that is set when the door is open
    int frozen_mode = whale;
    bool door_active = false;
    FIELDS(treasure_flag, frozen_mode, door_active)

    void set_secret(int flag, int frozen);  // call it when the wall is in its place
    void step() override;
    void draw() override;

protected:
    bool draw_instead(int column, int row) override;

private:
    void open();
    Ref<obj_trigger_interact> readable;
    Ref<> door_block;
    int treasure_timer = 0;  // frames until the player is free again
};
