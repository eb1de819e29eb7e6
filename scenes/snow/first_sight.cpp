// A way through the snow, without music, signs or the host. When the party has found the fountain, the show takes the party back.
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "cutscene/story_scene.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/heroes.hpp"
#include "rooms/show.hpp"
#include "show/stage/technical_difficulties.hpp"
#include "sounds/tv.hpp"

namespace {

constexpr double party_stops_at = 1120, view_of_the_fountain = 1100;
constexpr int card_stays = 100;  // frames

const Talk no_towels = {"snow_no_towels",
                        {{"daroz", '6', "* Hey.^1 It's his SPA."},
                         {"daroz", '0', "* ...There aren't even towels."},
                         {"duzazi", 'd', "* That's the fountain^1, Daroz.^1 The Rora Dizuzovi."}}};
const Talk in_that_order = {"snow_in_that_order",
                            {{"daroz", 'V', "* Get Rovire.^1 Seal that thing.^1 Go home."},
                             {"duzazi", '8', "* In that order^1, yes."},
                             {"daroz", '1', "* You okay?"},
                             {"duzazi", 'b', "* It's such nice snow."}}};
const Talk on_three = {"snow_on_three", {{"daroz", 'D', "* Okay.^1 On three.^2 One...^3 two...^2%%"}}};

}  // namespace

struct obj_ch3_GSB05 : Object<obj_ch3_GSB05, obj_story_scene> {
    obj_ch3_GSB05() { begins = plot::had_enough, ends = plot::fountain_seen; }

    void prepare() override {
        // The plot moves on as soon as the scene is prepared, before the party has walked to the
        // fountain.
        global::plot = plot::had_enough + 1;
        snd_free_all();
        // Made and kept here, long before it is needed; show_finds_party() later only sets its
        // con.
        technical_difficulties = make<obj_dw_technical_difficulties>(0, 0);
        technical_difficulties->type = 2;
    }

    bool ready() override {
        // Stands before the test, so the heroes already look unhappy on their walk to x 1120, and
        // not only once the scene plays. Calling it again just sets the same pictures.
        look_unhappy();
        return global::interact == 0 && the<obj_mainchara>()->x >= party_stops_at;
    }

    void play() override {
        party_sees_fountain();
        show_finds_party();
    }

private:
    Ref<obj_dw_technical_difficulties> technical_difficulties;

    // Gives Daroz and Duzazi their unhappy walking sprites.
    static void look_unhappy() {
        for (obj_caterpillarchara& it : each<obj_caterpillarchara>()) {
            // Commas join the three assignments into one statement, so all of them depend on the
            // name though there are no braces. The picture for walking up stays as it was.
            if (it.name == "daroz")
                it.dsprite = spr_daroz_walk_down_dw_unhappy, it.rsprite = spr_daroz_walk_right_dw_unhappy, it.lsprite = spr_daroz_walk_left_dw_unhappy;
            if (it.name == "duzazi")
                it.dsprite = spr_duzazi_walk_down_unhappy, it.rsprite = spr_duzazi_walk_right_unhappy, it.lsprite = spr_duzazi_walk_left_unhappy;
        }
    }

    void party_sees_fountain() const {
        c_friends_worry(cast);
        c_msgside("bottom");
        c_pannable(true);
        // The camera doesn't hold up the party: both get 90 frames for their way. The three places
        // lie to the right of party_stops_at, so the party walks on towards the fountain.
        c_pan(view_of_the_fountain, 0, 90);
        c_gather({1290, 226}, {1206, 200}, {1132, 190}, 90, "r");
        c_wait(75);
        c_say(no_towels);
        c_wait(45);
        c_sel(cast.daroz);
        // Daroz turns to the others for this talk and back to the fountain before the count. The
        // selection from above still holds for both turns.
        c_facing("l");
        c_say(in_that_order);
        c_wait(30);
        c_facing("r");
        // The count breaks off after two, and the show cuts in as the next step.
        c_say(on_three);
    }

    void show_finds_party() {
        c_var_instance(technical_difficulties, &obj_dw_technical_difficulties::con, 0);
        c_soundplay(snd_technical);
        // Gives the card its 100 frames on the screen before the room changes.
        c_wait(card_stays);
        // snd_stop_all is handed over here, not called while the steps are being lined up.
        c_leave_for(room_ch3_gameshowroom, snd_stop_all);
    }
};
