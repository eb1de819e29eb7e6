// What the two farewells share: a heap of dust across the way, which whoever looks at it blows aside; the host behind it, talking to those who
// leave him; and three who walk on when he has nobody left to talk to.
#pragma once

#include "core/sequence.hpp"
#include "cutscene/host/darud.hpp"
#include "cutscene/story_scene.hpp"
#include "scenes/dust/dust_pile.hpp"

struct obj_farewell : Object<obj_farewell, obj_story_scene> {
    void create() override;
    bool ready() override;
    void step() override;
    void over() override;

protected:
    draw::Point pile_at;
    Ref<obj_ch3_BTB_dustpile> pile;
    Sequence leaving;  // of those who go, by their own clock, whatever he says meanwhile
    int host = 0;
    Ref<obj_actor_darud> darud;

    void put_host(double x, double y);
    void c_come_closer(double rova_y, double daroz_y, double duzazi_y) const;  // places from the heap on
    void c_walk_on(double rova_y, double daroz_y, double duzazi_y) const;
};
