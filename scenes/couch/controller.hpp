// The small events of the couch area's rooms.
#pragma once

#include "core/sequence.hpp"
#include "engine/object.hpp"

class Talk;
struct obj_marker;
struct obj_dustpile;
struct obj_dw_points_fake_ui;
struct obj_dw_wobbler;

struct obj_ch3_couch_overworld_controller : Object<obj_ch3_couch_overworld_controller> {
    enum { has_nothing_to_do = -1, watches_prop = 10, watches_dust = 20, waits_for_figure = 30 };
    Con con = has_nothing_to_do;
    bool open_chest = false;  // true from the opening of the chest to the end of its texts
    Con chest_con = 0;        // step of the texts about the chest, up to 6
    int vovazo_timer = 0;
    double vovazos_feet = 0;
    Ref<obj_dw_wobbler> special_wobbler;
    Ref<obj_dustpile> dustpile;
    Ref<obj_marker> treasure_marker, vovazo;
    Ref<obj_dw_points_fake_ui> points_display;
    FIELDS(con, open_chest, chest_con, vovazo_timer)

    void create() override;
    void step() override;

private:
    void swap_prop();
    void show_chest();
    Sequence chest;
    Sequence tell_of_chest();
    Sequence tell(const Talk&, int next);
    void pop_up();
    static void turn_back();
};

void send_back_to_sleep();  // called when the player accepts the couch's offer (wake_up.cpp)
