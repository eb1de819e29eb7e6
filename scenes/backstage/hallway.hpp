// The hallway between the green room and the stage.
#pragma once

#include "cutscene/actor.hpp"
#include "gfx/markers.hpp"

struct obj_dw_interstitial_door;

struct obj_room_interstitial : Object<obj_room_interstitial> {
    enum Step { idle = 0, next_board = 10, back_from_behind = 20, running = 99 };
    Con con = idle;
    FIELDS(con)

    void create() override;
    void step() override;

private:
    Cast cast;
    Ref<obj_dw_interstitial_door> door;
    Ref<obj_marker> dim;
    double plot_after = 0;  // value of global::plot after the running scene

    void begin();
    void end();
    void daroz_runs_off();
    void rova_and_duzazi_wait();
    void rova_and_duzazi_talk();
    void rova_and_duzazi_close_eyes();
    void daroz_comes_back();
    void line_up();
    void host_calls();
    void ask_to_visit_host();
};
