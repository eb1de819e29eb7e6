// The actor of a follower that stands a little beside its place in line. It is drawn there until the scene lets it walk.
#pragma once

#include "cutscene/actor.hpp"

struct obj_friend_actor : Object<obj_friend_actor, obj_actor> {
    double aside_x = 0, aside_y = 0;
    FIELDS(aside_x, aside_y)

    void create() override;
    void step() override;
    void draw() override;
    void put(double x, double y) override;
    void go_where_seen() { put(x + aside_x, y + aside_y); }

private:
    double last_x = 0, last_y = 0;
    bool walks = false;
    void stand_in_line() { aside_x = aside_y = 0; }
    void step_into_line(double pixels);
};
