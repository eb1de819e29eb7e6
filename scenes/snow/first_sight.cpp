// A way through the snow, and nothing on it: no music, no sign, no host. At its end stands the fountain. Then the show finds them.
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "cutscene/verbs.hpp"
#include "flags/plot.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/heroes.hpp"
#include "rooms/show.hpp"
#include "show/stage/technical_difficulties.hpp"
#include "sounds/tv.hpp"

namespace {

constexpr double they_stop_at = 1120, view_of_the_fountain = 900;
constexpr int card_stays = 100;  // frames

const Talk no_towels = {
    "snow_no_towels",
    {{"daroz", '6', "* Hey.^1 It's his SPA."}, {"daroz", '0', "* ...There aren't even towels."}, {"duzazi", 'd', "* It's the Dark Fountain."}}};
const Talk in_that_order = {"snow_in_that_order",
                            {{"daroz", 'V', "* Get Rovire.^1 Seal that thing.^1 Go home."},
                             {"duzazi", '8', "* In that order^1, yes."},
                             {"daroz", '1', "* You okay?"},
                             {"duzazi", 'b', "* It's such nice snow."}}};
const Talk on_three = {"snow_on_three", {{"daroz", 'D', "* Okay.^1 On three.^2 One...^3 two...^2%%"}}};

}  // namespace

struct obj_ch3_GSB05 : Object<obj_ch3_GSB05> {
    Con con = 0;
    FIELDS(con)

    void create() override {
        if (global::plot < plot::had_enough || global::plot >= plot::fountain_seen) return destroy();
        global::plot = plot::had_enough + 1;
        snd_free_all();
        technical_difficulties = make<obj_dw_technical_difficulties>(0, 0);
        technical_difficulties->type = 2;
    }

    void step() override {
        if (con == 0) dress();
        const Ref<obj_mainchara> player = the<obj_mainchara>();
        if (con != 0 || player->x < they_stop_at || global::interact != 0) return;
        con = 1;
        global::interact = 1;
        scr_cutscene_make(this);
        cast = scr_maincharacters_actors();
        they_see_it();
        the_show_finds_them();
    }

private:
    Cast cast;
    Ref<obj_dw_technical_difficulties> technical_difficulties;

    // They have had enough, and one sees it.
    static void dress() {
        for (obj_caterpillarchara& it : each<obj_caterpillarchara>()) {
            if (it.name == "daroz")
                it.dsprite = spr_daroz_walk_down_dw_unhappy, it.rsprite = spr_daroz_walk_right_dw_unhappy, it.lsprite = spr_daroz_walk_left_dw_unhappy;
            if (it.name == "duzazi")
                it.dsprite = spr_duzazi_walk_down_unhappy, it.rsprite = spr_duzazi_walk_right_unhappy, it.lsprite = spr_duzazi_walk_left_unhappy;
        }
    }

    void they_see_it() const {
        c_sel(cast.daroz);
        c_facing("darozunhappy");
        c_facing("r");
        c_sel(cast.duzazi);
        c_facing("duzaziunhappy");
        c_facing("r");
        c_msgside("top");
        c_pannable(true);
        c_pan_wait(view_of_the_fountain, 0, 90);
        c_wait(60);
        c_say(no_towels);
        c_wait(45);
        c_sel(cast.daroz);
        c_facing("l");
        c_say(in_that_order);
        c_wait(30);
        c_facing("r");
        c_say(on_three);
    }

    void the_show_finds_them() const {
        c_var_instance(technical_difficulties, &obj_dw_technical_difficulties::con, 0);
        c_soundplay(snd_technical);
        c_wait(card_stays);
        c_script([] {
            global::plot = plot::fountain_seen;
            snd_free_all();
            snd_stop_all();
            world::go_to(room_ch3_gameshowroom);
        });
        c_wait(60);  // the room ends before it does
    }
};
