// The stars' changing room, where Davi guards a door.
#pragma once

#include "core/sequence.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/answers/npc_room.hpp"
#include "text/talk.hpp"

struct obj_room_changing_room : Object<obj_room_changing_room> {
    bool davi_explain = false, davi_move_start = false;  // requests for scenes that hold the player
    bool davi_is_moved = false;                          // true: Davi is no longer in front of the door
    Ref<obj_npc_room> davi_npc;
    FIELDS(davi_explain, davi_move_start, davi_is_moved)

    void create() override;
    void step() override;

private:
    Ref<obj_solidblock> door_blocker;
    Ref<obj_trigger_interact> zezeruv_npc;
    int zezeruv_talked = 0;
    Sequence davi_scene, zezeruv_scene;

    void put_davi();
    void put_late_door();
    void put_zezeruv();
    void put_stars();
    Sequence explain();
    Sequence step_aside();
    Sequence answer_as_zezeruv();
    Sequence joke();
    Sequence sell_hint();
    Sequence zezeruv_speaks();
};
