// The host while he believes that he is alone. The first time, all three hear him talk to Zova and learn which door he
// is afraid of. The second time, Rova visits him alone. After that, the room is empty.
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "cutscene/story_scene.hpp"
#include "flags/closets.hpp"
#include "gfx/fades.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/walking/members.hpp"
#include "pictures/heroes.hpp"
#include "rooms/backstage.hpp"
#include "scenes/cover.hpp"
#include "show/console_starter.hpp"
#include "show/tv_room.hpp"
#include "sounds/crowd.hpp"
#include "sounds/stage.hpp"

namespace {

// Plays one of three scenes in the room with the television, chosen by how often the host has been
// overheard. The set is built under a black cover; play() thins the cover, runs the chosen scene,
// closes the cover again and leaves for the next room. The first two scenes each raise the flag as
// their last step, so neither repeats once it has run to its end. The third leaves the flag alone
// and is therefore what later visits show.
constexpr double floor_y = 330, darkness = 0.35;
constexpr Colour light_of_the_screen = rgb(28, 36, 96);

const Talk the_closets = {"overheard_closets",
                          {{"darud", "* Zova!^1 The closets!^1 Are they SHUT?"},
                           {"darud", "* Taped!^1 And a guard!^1 And a SECOND tape!^1 Good!^1 GOOD!"},
                           {"darud", "* If they get through there^1, they're in the snow."},
                           {"darud", "* And from the snow one can see the way home."}}};
const Talk home = {"overheard_home", {{"daroz", 'D', "* (...Home.)"}, {"duzazi", 'I', "* (The taped door.^1 In the green room.)"}}};
const Talk laughed = {"overheard_laughed",
                      {{"darud", "* Did you see them tonight^1, Zova?^1 They LAUGHED."}, {"darud", "* Not at the cards.^1 At something I said."}}};
const Talk not_now = {"overheard_not_now", {{"daroz", 'V', "* (...)"}, {"daroz", 'c', "* (I can't tell him NOW.)"}, {"daroz", 'D', "* (C'mon.^1 Quietly.)"}}};

const Talk closed = {"overheard_closed", {{"darud", "* We're closed.^1 ...Oh."}, {"darud", "* It's only you."}}};
const Talk second_controller = {"overheard_second_controller", {"* (You pick up the second controller.)"}};
const Talk sticky = {"overheard_sticky", {{"darud", "* That one's sticky."}}};
const Talk he_lets_you_win = {"overheard_win", {"* (He lets you win.^1 He's bad at it.)"}};
const Talk next_time = {
    "overheard_next_time",
    {{"darud", "* Next time I'll bring a sandwich."}, {"darud", "* Two.^1 One would look..."}, {"darud", "* Off you go!^1 I'm supposed to be MYSTERIOUS!"}}};
const Talk still_warm = {"overheard_still_warm", {"* (Nobody's here.)", "* (On the couch lie two controllers^1, and a sandwich.)"}};

}  // namespace

struct obj_host_overheard : Object<obj_host_overheard, obj_story_scene> {
    obj_host_overheard() { begins = plot::concert_over; }

    void prepare() override {
        room = furnish_tv_room();
        const Ref<obj_swordroute_consolestarter> screen = make<obj_swordroute_consolestarter>(0, 0);  // the television is on, but has no picture
        screen->con = obj_swordroute_consolestarter::parked;
        screen->drawboxcolor = true;
        screen->drawcolor = light_of_the_screen;
        // Kept in a member because play() fades this same marker twice. Its layer lies behind the
        // text boxes, so the darkness doesn't dim what is said.
        black = cover(colour::black, layer::behind_all_boxes);
    }

    void play() override {
        c_msgside("top");
        // The cover stops at 0.35 instead of 0, so the room stays dim for the whole scene.
        c_var_lerp_instance(black, &obj_marker::alpha, 1, darkness, 40);
        // Read once, before a scene is chosen: 0 brings the whole party, 1 brings Rova alone, 2
        // finds the room empty.
        const double seen = global::flag[flag_host_overheard];
        if (seen < 1) party_listens();
        else if (seen < 2) rova_joins_host();
        else find_host_gone();
        // Without a start value the fade goes on from the present alpha, 0.35. The wait of 45
        // outlasts the fade of 40, so the room changes under full black.
        c_var_lerp_to_instance(black, &obj_marker::alpha, 1, 40);
        c_wait(45);
        c_leave_for(room_dw_b3bs_interstitial, [this] {
            make<obj_persistentfadein>();
            hold_player(*this, player_is::leaving_the_room);
            global::entrance = entrance_number("A");
            global::facing = facing::right;  // the stage is behind them
        });
    }

private:
    TvRoom room;
    Ref<obj_marker> black;

    void party_listens() const {
        // Duzazi starts at -36, Rova at 20 and Daroz at 76. Walking 28 frames at speed 2 covers 56
        // pixels, the same as the spacing, so each stops where the one in front stood.
        double x = -36;
        for (const Ref<obj_actor>& actor : {cast.duzazi_actor, cast.rova_actor, cast.daroz_actor}) {
            actor->put(x, floor_y);
            scr_actor_facing(actor, "r");
            x += 56;
        }
        c_wait(50);
        for (const int who : {cast.daroz, cast.rova, cast.duzazi}) {
            c_sel(who);
            c_walk("r", 2, 28);
        }
        c_wait(44);
        c_say(the_closets);
        c_wait(20);
        c_sel(cast.daroz);
        c_facing("l");
        c_say(home);
        c_facing("r");
        c_wait(40);
        c_say(laughed);
        c_soundplay(snd_crickets);
        c_wait(50);
        c_say(not_now);
        // Duzazi stands nearest to the exit and turns first. 60 frames at speed 3 make 180 pixels,
        // which takes even Daroz from 132 to -48.
        for (const int who : {cast.duzazi, cast.rova, cast.daroz}) {
            c_sel(who);
            c_walk("l", 3, 60);
        }
        c_wait(20);
        // Written in a script step so that it takes its turn after the talk. A direct assignment
        // would run while the scene is still being put together.
        c_script([] { global::flag[flag_host_overheard] = 1; });
    }

    void rova_joins_host() const {
        hide_friends();
        c_wait(40);
        c_sel(cast.rova);
        // The target is 20 pixels below the line on which she enters. This step waits for her
        // arrival, so she turns to the host only once she is there.
        c_walkdirect_wait(310, floor_y + 20, 100);
        c_facing("u");
        c_wait(20);
        c_say(closed);
        c_wait(20);
        c_say(second_controller);
        c_say(sticky);
        // Must come before the sprite, or the automatic walking pictures could replace the one
        // with the controller.
        c_autowalk(false);
        c_sprite(spr_rovau_holdcontroller);
        c_soundplay(snd_console_boot);
        c_wait(70);
        c_say(he_lets_you_win);
        c_wait(30);
        c_say(next_time);
        c_script([] { global::flag[flag_host_overheard] = 2; });
    }

    void find_host_gone() const {
        hide_friends();
        // furnish_tv_room() has already put him there, so he is hidden rather than left out.
        room.darud->visible = false;
        c_wait(40);
        c_sel(cast.rova);
        c_walkdirect_wait(120, floor_y + 10, 60);
        c_wait(20);
        c_say(still_warm);
    }

    // Shared start of the two scenes in which Rova is alone. The friends are hidden but stay in
    // the cast. These are plain calls, not c_ steps, so they take effect before the first wait of
    // the scene that follows.
    void hide_friends() const {
        for (const Ref<obj_actor>& actor : {cast.daroz_actor, cast.duzazi_actor}) actor->visible = false;
        cast.rova_actor->put(-60, floor_y);
        scr_actor_facing(cast.rova_actor, "r");
    }
};
