// A room to try scenes and talks in. `script` says which one; test plays set it.
#include "battle/heroes/heroes.hpp"
#include "core/held.hpp"
#include "cutscene/battle.hpp"
#include "cutscene/host/darud.hpp"
#include "cutscene/replay.hpp"
#include "cutscene/verbs.hpp"
#include "pictures/host.hpp"
#include "text/dialoguer.hpp"

namespace {

const Talk everybody = {"tester_everybody",
                        {{"", '0', "* (You are in the place where scenes are tried out.)"},
                         {"daroz", 'F', "* What,^1 no food?^3 We came all the way here for NOTHING?"},
                         {"duzazi", '2', "* Perhaps there is some&in the next room,^1 Daroz."},
                         {"duzazi", '8', "* Perhaps..."},
                         {"daroz", 'K', "* \\cYPerhaps\\c0 doesn't fill&a stomach."}}};

}  // namespace

struct obj_cutscene_tester : Object<obj_cutscene_tester> {
    Con con = 0;
    int customcon = 0;
    bool called = false;  // the scene waits until somebody outside sets this
    std::string script = "talk";
    Cast cast;
    FIELDS(con, customcon, called, script)

    void step() override {
        if (con == 0 && script == "talk") {
            con = 1;
            hold_player(*this);
            say(everybody);
        }
        if (con == 1 && !d_ex()) {
            con = 99;
            free_player(*this);
        }
        if ((con == 0 && script == "again") || scr_cutscene_loaded()) {
            if (con == 0) {
                con = 20;
                hold_player(*this);
                scr_cutscene_make(this);
                cast = scr_maincharacters_actors();
            }
            c_sel(cast.rova);
            c_walkdirect_wait(300, 200, 30);
            c_saveload_s();
            c_walkdirect_wait(400, 200, 20);
            c_wait(10);
            c_saveload_l();
        }
        if (con == 0 && script == "scene") {
            con = 10;
            hold_player(*this);
            scr_cutscene_make(this);
            cast = scr_maincharacters_actors();
            const int daroz = add_actor(cast, 420, 200, "daroz"), duzazi = add_actor(cast, 500, 200, "duzazi");
            const int host = cast.next_slot();
            scr_actor_setup(host, make<obj_actor_darud>(560, 400), "darud");
            c_sel(cast.rova);
            c_walkdirect_wait(300, 200, 30);
            c_facing("r");
            c_sel(daroz);
            c_walk("l", 4, 10);
            c_sel(duzazi);
            c_walk_wait("l", 4, 10);
            c_emote("!");
            c_sel(host);
            c_darud_sprite(spr_darud_point_up);
            c_wait(20);
            c_say(everybody);
            c_waitcustom();
        }
        if (con == 0 && script == "battle") {
            con = 11;
            hold_player(*this);
            scr_cutscene_make(this);
            cast = scr_maincharacters_actors();
            c_sel(cast.rova);
            c_walkdirect_wait(300, 200, 30);
            c_battle({.encounter = 125, .song = "checkers.ogg", .ends = [this] { called = exists<obj_heroparent>(); }});
            c_walkdirect_wait(200, 200, 30);
            c_actortorova();
            c_actortocaterpillar();
            c_terminatekillactors();
        }
        if (con == 10 && customcon == 1 && called) {
            customcon = 0;
            con = 11;
            c_waitcustom_end();
            c_sel(cast.rova);
            c_jump_in_place(10, 12);
            c_wait(20);
            c_actortorova();
            c_terminatekillactors();
        }
        if (con == 11 && !exists<obj_cutscene_master>()) {
            con = 99;
            free_player(*this);
        }
    }
};
