// Base class of the two farewells. A heap of dust is across the way. Examining it starts the scene: behind the heap, the host talks to those who
// leave him. When he is alone, the party walks on past the heap.
#pragma once

#include "core/sequence.hpp"
#include "cutscene/host/darud.hpp"
#include "cutscene/story_scene.hpp"
#include "scenes/dust/dust_pile.hpp"

struct obj_farewell : Object<obj_farewell, obj_story_scene> {
    void create() override;
    void room_start() override;
    bool ready() override;
    void step() override;
    void over() override;

protected:
    draw::Point pile_at;
    int test_number = 0;  // value of temp::scene_begins_at with which the party starts in front of the heap, in debug mode
    Ref<obj_ch3_BTB_dustpile> pile;
    Sequence leaving;  // the departure of the others, independent of the host's lines
    int host = 0;
    Ref<obj_actor_darud> darud;

    void put_host(double x, double y);
    void c_come_closer() const;
    void c_walk_on() const;
};
