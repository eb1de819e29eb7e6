// The sound of the way: the wind, and a quick song while Rova slides down a silk tie.
#include "core/globals.hpp"
#include "core/interlude.hpp"
#include "flags/plot.hpp"
#include "overworld/walking/player.hpp"
#include "scenes/couch/wind.hpp"

struct obj_couch_way_music : Object<obj_couch_way_music> {
    bool sliding = false;
    FIELDS(sliding)

    void create() override {
        if (global::plot < plot::cliff_reached) let_the_wind_blow(0.5);  // later scenes bring their own
    }
    void step() override {
        if (sliding == static_cast<bool>(the<obj_mainchara>()->sliding)) return;
        sliding = !sliding;
        if (sliding) quick.begin("couch_slide.ogg", true);
        else quick.end();
    }
    void clean_up() override { quick.end(); }

private:
    Interlude quick;
};
