// Past the church, and between the trees. Daroz is faster.
#include "core/globals.hpp"
#include "cutscene/verbs.hpp"
#include "flags/plot.hpp"
#include "gfx/fades.hpp"
#include "overworld/doors/doors.hpp"
#include "rooms/town.hpp"
#include "scenes/cover.hpp"
#include "scenes/night/night.hpp"

static const Talk down_here = {"church_down_here", {{"daroz", 'J', "* Rova!^1 Down here!^1&Past the church!"}}};

struct obj_ch3_PTB04_church : Object<obj_ch3_PTB04_church> {
    Con con = 0;
    Cast cast;
    Ref<obj_marker> blackall;
    FIELDS(con)

    void create() override {
        if (global::plot >= plot::chapter_over) return destroy();
        blackall = cover(colour::black, before_the_scene);
        fall_of_night();
    }

    void step() override {
        if (con == 0) {
            con = 1;
            global::interact = 1;
            global::facing = facing::down;
            scr_cutscene_make(this);
            cast = scr_maincharacters_actors();
            she_calls();
        }
        if (con == 1 && !exists<obj_cutscene_master>()) {
            con = 99;
            global::interact = 3;
            global::entrance = entrance_number("E");
            make<obj_persistentfadein>();
            world::go_to(room_town_shelter);
        }
    }

    void she_calls() {
        c_sel(cast.rova);
        c_visible(false);
        c_sel(cast.daroz);
        c_imagespeed(0.25);
        c_walkdirect(415, 670, 130);
        c_var_lerp_instance(blackall, &Instance::alpha, 1, 0, 60);
        c_wait(20);
        c_msgside("top");
        c_msgzurasu(true);
        c_say_on(down_here);
        c_wait(1);
        c_pannable(true);
        c_panspeed(0, 5, 60);
        c_wait(120);
        c_wait_talk();
        c_var_lerp_instance(blackall, &Instance::alpha, 0, 1, 30);
        c_wait(31);
        c_pannable(false);
        c_actortorova();
        c_actortocaterpillar();
        c_terminatekillactors();
    }
};
