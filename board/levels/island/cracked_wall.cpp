// A cracked wall with moss on it. Behind it lie the bombs, and from there it opens. Here the host comes back.
#include "board/levels/island/bombs.hpp"
#include "board/levels/island/island.hpp"
#include "board/levels/remarks.hpp"
#include "board/levels/walls.hpp"
#include "board/props/npc.hpp"
#include "board/text_box.hpp"
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "core/trophies.hpp"
#include "cutscene/host/darud.hpp"
#include "flags/party.hpp"
#include "flags/show.hpp"
#include "overworld/scenery/movers.hpp"
#include "pictures/board.hpp"
#include "pictures/islands.hpp"
#include "sounds/board.hpp"

struct obj_b2bombfun2 : Object<obj_b2bombfun2, obj_board_event> {
    void create() override {
        Parent::create();
        wall = board_wall(*this, 11, 4, spr_board_crackedblock);
    }
    void entered() override { story = wait_for_what_happens(); }
    void shown() override {
        if (timer == 1) duzazi->follow = true;
        if (timer == 15) daroz->sleepy = true, scr_pathfind_to_point("daroz", daroz->x >= 416 ? 3 : 8, daroz->x >= 416 ? 2 : 6, facing::down);
    }

    void open() {
        if (wall) wall->destroy();
    }
    Sequence eat_the_moss() {
        while (bw_ex()) co_await frames(1);
        for (obj_board_npc& it : each<obj_board_npc>())
            if (it.extflag == "b2bombfun2") it.destroy();
        global::flag[flag_moss_eaten] = 1;
        report_trophy(trophy_for::using_an_item);
        rova->myhealth = rova->maxhealth;
        snd_play(snd_board_heal);
        co_await frames(25);
        if (hinted) {
            remark("duzazi", {"So THAT'S what it meant!", "moss_meant"}, 90);
            remark("daroz", {"So THAT'S what it meant!", "moss_meant_too"}, 90);
        } else {
            remark("daroz", {"...Nice catch. THIS is why Rova#should be playing.", "moss_nice_catch"}, 90);
        }
    }

private:
    Ref<obj_board_solid> wall;
    bool hinted = false;

    Sequence wait_for_what_happens() {
        while (true) {
            if (wall && !hinted && darudhere() && is_on_trigger(rova, "bombhint")) {
                hinted = true;
                remark("darud", {"A cracked wall!#What could it MEAN!?", "moss_cracked"}, 60);
            }
            if (!darudhere() && !wall && is_on_trigger(rova, "darudback")) co_await he_comes_back();
            co_await frames(1);
        }
    }
    Sequence he_comes_back() {
        global::flag[flag_host_is_away] = 0;
        darud->x = 784;
        scr_move_to_point_over_time(darud, 484, 576, 15);
        co_await frames(16);
        remark("darud", {"Sorry, folks! I had to take a#very important... nap!", "island_nap"}, 90);
    }
};

void open_cracked_wall() { the<obj_b2bombfun2>()->open(); }

static const Talk moss = {"board2_moss", {"YOU FOUND THE \\cGMOSS\\cW ON THE WALL!", "IT WAS CONSUMED."}};
static const BoardSays moss_block{"b2bombfun2", spr_board_mossblock, [](obj_board_npc&) -> Reply {
                                      const Ref<obj_b2bombfun2> here = the<obj_b2bombfun2>();
                                      here->story = here->eat_the_moss();
                                      return moss;
                                  }};
