// Base class of the scenes after a round. The results fill the view, then move to the big screen, and the party stands before it.
#pragma once

#include "cutscene/story_scene.hpp"
#include "show/stage/audience.hpp"
#include "show/stage/funometer.hpp"
#include "show/stage/screen.hpp"

struct obj_round_scene : Object<obj_round_scene, obj_story_scene> {
    int host = 0;
    Ref<obj_dw_gameshow_screen> screen;
    Ref<obj_ch3_audience> audience;
    Ref<obj_dw_tv_funometer> meter;

    void prepare() override;
    void set_the_stage();
    // `state`, `sub_state`: see obj_dw_gameshow_screen
    void show_results(const std::string& round, const std::string& state, const std::string& sub_state = "") const;
    void bring_the_meter(double fun) const;
    void have_fun(double fun) const;
};
