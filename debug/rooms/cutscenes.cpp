// A room to test scenes and talks. `script` selects one; test plays set it.
#include "battle/heroes/heroes.hpp"
#include "core/held.hpp"
#include "core/language.hpp"
#include "cutscene/battle.hpp"
#include "cutscene/host/darud.hpp"
#include "cutscene/replay.hpp"
#include "cutscene/verbs.hpp"
#include "overworld/answers/says.hpp"
#include "pictures/host.hpp"
#include "rooms/tests.hpp"
#include "spare/scenes.hpp"
#include "text/dialoguer.hpp"
#include "text/funnytext.hpp"

namespace {

// Runs one of four short tests of a talk, a scene, a battle or a repeating scene. While `con` is
// `waits`, step() looks at `script`; the chosen method holds the player, opens the talk or queues
// cutscene verbs, and moves `con` on. Later steps watch `con`: a talk is over when its dialogue is
// gone, a scene or battle when the cutscene master is gone, and both then free the player. The
// repeating scene has no such end.
const Talk everybody = {"tester_everybody",
                        {{"", '0', "* (You are in the place where scenes are tried out.)"},
                         {"daroz", 'F', "* What,^1 no food?^3 We came all the way here for NOTHING?"},
                         {"duzazi", '2', "* Perhaps there is some&in the next room,^1 Daroz."},
                         {"duzazi", '8', "* Perhaps..."},
                         {"daroz", 'K', "* \\cYPerhaps\\c0 doesn't fill&a stomach."}}};

// The host, who dances beside the scenes.
const Talk another_take = {"tester_another_take",
                           {{"darud", "* Take TWO!^1 It's \\O0!"},
                            {"darud", "* Take THREE!^1 It's STILL \\O0!"},
                            {"darud", "* Take FOUR!^1 Who's ever had enough \\O0?"},
                            {"darud", "* Take FIVE!^1 No^1, don't sit down!^1 \\O0!"}}};
// The funny text is set up before the talk is returned, since each line of that talk refers to it
// with \O0.
const Says host{room_cutscene_tester, spr_darud_dance_cane, [](Addressable&, int) -> Reply {
                    scr_funnytext_init(0, 0, 0, scr_loc_get_sprite("spr_funnytext_tv_time"));
                    return another_take;
                }};

}  // namespace

struct obj_cutscene_tester : Object<obj_cutscene_tester> {
    Con con = 0;
    int customcon = 0;
    bool called = false;  // the scene waits until a play sets this
    std::string script = "talk";
    Cast cast;
    FIELDS(con, customcon, called, script)

    void step() override {
        if (con == waits) {
            if (script == "talk") talk();
            if (script == "scene") play_scene();
            if (script == "battle") fight();
        }
        if (con == talks && !d_ex()) be_done();
        // The first pass starts the scene. After that `con` is `repeats`, and each load at the end
        // of the verbs brings the step back here to queue them again.
        if ((con == waits && script == "again") || scr_cutscene_loaded()) play_again_and_again();
        // Needs both the scene to have reached its custom wait and a play to have set `called`.
        // end_scene() changes `con` and `customcon`, so this happens once.
        if (con == calls && customcon == 1 && called) end_scene();
        if (con == ends && !exists<obj_cutscene_master>()) be_done();
    }

private:
    enum { waits = 0, talks = 1, calls = 10, ends = 11, repeats = 20, done = 99 };  // con

    // The cast is fetched here because the callers select cast.rova straight afterwards.
    void begin_scene(int next) {
        con = next;
        hold_player(*this);
        scr_cutscene_make(this);
        cast = scr_maincharacters_actors();
    }
    void be_done() {
        con = done;
        free_player(*this);
    }

    void talk() {
        con = talks;
        hold_player(*this);
        say(everybody);
    }

    void play_again_and_again() {
        // After a load the cutscene is already running, so the verbs are added without making
        // another.
        if (con == waits) begin_scene(repeats);
        c_sel(cast.rova);
        c_walkdirect_wait(300, 200, 30);
        c_saveload_s();
        c_walkdirect_wait(400, 200, 20);
        c_wait(10);
        c_saveload_l();
    }

    void play_scene() {
        begin_scene(calls);
        const int daroz = add_actor(cast, 420, 200, "daroz"), duzazi = add_actor(cast, 500, 200, "duzazi");
        const int host = cast.next_slot();
        scr_actor_setup(host, make<obj_actor_darud>(560, 400), "darud");
        c_sel(cast.rova);
        c_walkdirect_wait(300, 200, 30);
        c_facing("r");
        c_sel(daroz);
        // This walk does not wait but the next one does, so the two walk side by side.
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
    void end_scene() {
        customcon = 0;
        con = ends;
        c_waitcustom_end();
        c_sel(cast.rova);
        c_jump_in_place(10, 12);
        c_wait(20);
        c_actortorova();
        c_terminatekillactors();
    }

    void fight() {
        begin_scene(ends);
        c_sel(cast.rova);
        c_walkdirect_wait(300, 200, 30);
        // The callback captures this object, so the tester has to outlive the battle. It records
        // whether the heroes still exist when the battle ends.
        c_battle({.encounter = 125, .song = "checkers.ogg", .ends = [this] { called = exists<obj_heroparent>(); }});
        c_walkdirect_wait(200, 200, 30);
        c_actortorova();
        c_actortocaterpillar();
        c_terminatekillactors();
    }
};
