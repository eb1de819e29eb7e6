// Hazards of the studio in the arena: three lamps on a catwalk whose beams burn, and fire that falls on a marked place.
#pragma once

#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "minigames/arena/hazard.hpp"

struct obj_spotlightlaser : Object<obj_spotlightlaser, obj_zidoduduru_singlescreen_hazard> {
    enum State { warns, burns, fades };
    int state = warns;
    FIELDS(state)

    obj_spotlightlaser();
    void create() override;
    void step() override;
    void draw() override;
    void draw_end() override {}
    void clean_up() override;

private:
    int timer = 0;
    double width_share = 0, length_share = 0;  // shares of the full beam's width and length
    Sound hum;
};

// A catwalk with three lamps. It rolls in from the right, the lamps burn, and it is pulled away.
struct obj_spotlightlaser_controller : Object<obj_spotlightlaser_controller, obj_arena_figure> {
    bool below = false;     // true: it is on the floor, and its lamps point up
    bool on_right = false;  // true: the lamps are on its right half
    FIELDS(below, on_right)

    void step() override;
    void draw() override;
    void clean_up() override;

private:
    Sequence act = burn();
    Sequence burn();
    std::array<Ref<obj_spotlightlaser>, 3> beams;
    draw::Point lamp(int which) const;
    double angle_of_lamps() const { return below ? 180 : 0; }
};

struct obj_darud_object_falls : Object<obj_darud_object_falls, obj_arena_figure> {
    bool column = false;  // true: three fires, one above the other
    FIELDS(column)

    obj_darud_object_falls();
    void step() override;
    void draw() override;

private:
    int timer = 0;
};
