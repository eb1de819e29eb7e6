/*
 * Plays the talk in which Daroz comes in, asks a question and leaves a drink. The functions queue
 * cutscene commands and return before these have played; what must happen at a certain moment, or
 * depends on the player by then, sits in c_script() or c_then(). Both answers lead to
 * leave_drink(), whose last command ends the cutscene. Meanwhile the small Rova may come back
 * through `visit`, so the scene closes that chance and removes him before it goes on. end() then
 * gives the room back to the player.
 */
#include "board/night/night_room.hpp"
#include "board/night/television.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "cutscene/story_scene.hpp"
#include "flags/earlier_chapters.hpp"
#include "flags/shelter.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/members.hpp"
#include "pictures/heroes.hpp"
#include "pictures/props.hpp"
#include "scenes/out_of_the_picture/ending.hpp"
#include "sounds/impacts.hpp"

struct obj_swordroute_event_darozsoda;
struct obj_treasure_room;

namespace {

constexpr double couch_y = 282;

const Talk hey = {"night_daroz_hey", {{"daroz", '9', "* Hey Rova!"}}};
const Talk tryhard = {"night_daroz_tryhard", {{"daroz", '2', "* What're you doing^1, playing tryhard?"}, {"daroz", '6', "* ALL by yourself?"}}};
const Talk enjoy = {"night_daroz_enjoy", {{"daroz", '0', "* You seriously enjoy this?"}}, {"#Of course.#Games are fun", "#No"}};

const Talk bird = {"night_daroz_bird",
                   {{"daroz", '2', "* Ha^1, okay."},
                    {"daroz", '6', "* Alone^1, at night^1, and making noises at a screen."},
                    {"daroz", '9', "* You're gonna end up like Dazaze^1, right?"}}};
const Talk just_a_joke = {"night_daroz_joke", {{"daroz", '0', "* ..."}, {"daroz", 'K', "* Hey^1, uh^1, it's just a joke. Chill."}}};
const Talk bird_noises = {"night_daroz_noises", {{"daroz", 'K', "* ... Okay^1, enough bird noises. I get it."}}};

const Talk an_idea = {"night_daroz_idea", {{"daroz", 'V', "* ..."}, {"daroz", 'W', "* Okay^1, then here's an idea."}}};
const Talk dont_play = {"night_daroz_dont_play", {{"daroz", 'Y', "* Don't play it."}}};

const Talk a_drink = {"night_daroz_drink",
                      {{"daroz", '0', "* Anyway."}, {"daroz", '2', "* Here. Stole you a drink."}, {"daroz", '6', "* It's flat. Sleep well."}}};

void pose(Sprite picture) {
    c_autowalk(false);
    c_sprite(picture);
}

}  // namespace

// Call it after scr_cutscene_make(): if there is no cutscene yet, it returns without waiting.
Sequence obj_swordroute_event_leavescreen::until_gone() {
    while (exists<obj_cutscene_master>()) co_await frames(1);
}

// Needed after each scr_cutscene_make() here: lunge() destroys the actors, so talk_after_lunge()
// has to fetch and tint new ones.
void obj_swordroute_event_leavescreen::cast_in_the_dark() {
    cast = scr_maincharacters_actors();
    for (const Ref<obj_actor>& actor : {cast.rova_actor, cast.daroz_actor}) actor->color_blend = half_dark;
}

void obj_swordroute_event_leavescreen::daroz_comes() {
    hold_player(*this);
    global::facing = facing::right;
    scr_losechar();  // only Daroz comes, even if others are in the party
    // lunge() later takes the one obj_caterpillarchara in the room for Daroz, so the others must
    // be gone before she is made.
    destroy_all<obj_caterpillarchara>();
    scr_getchar(who::daroz);
    scr_makecaterpillar(640, couch_y, who::daroz, 0)->follow = 0;
    scr_cutscene_make(this);
    cast_in_the_dark();

    c_sel(cast.rova);
    c_walkdirect_wait(316, 298, 32);
    c_wait(1);
    c_facing("r");
    c_wait(15);
    pose(spr_rova_dw_landed);  // Rova bends down for the controller
    c_imageindex(1);
    c_soundplay(snd_wobble);
    // Deferred, or the controller would vanish while the scene is still being queued, before Rova
    // has bent down for it.
    c_script([this] { controller->visible = false; });
    c_wait(20);
    c_autowalk(true);
    c_walkdirect_wait(300, 298, 12);
    pose(spr_rovau_holdcontroller);
    c_wait(14);
    c_say(hey);
    c_sel(cast.daroz);
    c_walkdirect_wait(340, couch_y, 64);
    c_wait(8);
    // From here on come_back() runs beside the talk, stepped by step(). The flag has to be set
    // first, because come_back() gives up for good as soon as it finds it false.
    c_script([this] { small_one_may_return = true, visit = come_back(); });
    c_facing("u");
    c_say(tryhard);
    c_wait(45);
    c_sel(cast.rova);
    pose(spr_rovau_dark_slightright);
    c_wait(6);
    // The functions stand in the order of the choices in `enjoy`. What they queue plays before
    // leave_drink(), which is shared by both answers.
    c_ask(enjoy, {[this] { games_are_fun(); }, [this] { another_idea(); }});
    leave_drink();
}

void obj_swordroute_event_leavescreen::games_are_fun() {
    const bool is_touchy = global::flag[flag_disk_kept] == 1;
    c_wait(5);
    c_sel(cast.rova);
    pose(spr_rovau_dark_slightright_down);
    c_wait(25);
    c_sel(cast.daroz);
    pose(spr_darozu_dark_faceleft_smile);
    c_say(bird);
    pose(is_touchy ? spr_darozu_dark_faceleft_unhappy : spr_darozu_dark_faceleft);
    c_wait(30);
    // Closed before the last text, so that nobody new sets out. A small Rova already on his way in
    // still arrives; the second c_small_one_leaves(), in leave_drink(), is there for him.
    c_script([this] { small_one_may_return = false; });
    c_say(is_touchy ? just_a_joke : bird_noises);
    c_small_one_leaves();
    c_sel(cast.daroz);
    c_autowalk(true);
    c_walkdirect_speed_wait(400, couch_y, 4);
    c_wait(30);
}

// If the small Rova is in the room, waits while he leaves.
void obj_swordroute_event_leavescreen::c_small_one_leaves() {
    // Whether he is back is known only when the scene gets here, so the test can't be made while
    // queueing. The 30 frames for his exit are added just in that case.
    c_then([this] {
        if (!small_one_is_back) return;
        send_small_one_away();
        c_wait(30);
    });
}

// Daroz pushes Rova aside, takes the controller and shakes it. If the small Rova is in the room, he bursts.
void obj_swordroute_event_leavescreen::another_idea() {
    c_wait(15);
    c_sel(cast.daroz);
    pose(spr_darozu_dark_faceleft_unhappy);
    c_wait(15);
    c_say(an_idea);
    c_autowalk(true);
    c_walk("l", 2, 34);
    c_wait(4);
    c_sel(cast.rova);
    c_autowalk(true);
    // Rova is pushed 68 pixels to the left (2 a frame for 34 frames), starting 4 frames after
    // Daroz, and must not turn that way while sliding.
    c_autofacing(false);
    c_walk("l", 2, 34);
    c_wait(30);
    c_script([this] { small_one_may_return = false; });
    c_sel(cast.daroz);
    c_facing("u");
    c_wait(10);
    c_sel(cast.rova);
    c_autofacing(true);
    pose(spr_rova_u_dark_lookright);
    c_sel(cast.daroz);
    c_wait(15);
    c_shakeobj();
    c_soundplay(snd_impact);
    // The waits since small_one_may_return was cleared add up to 25 frames, but walking in takes
    // up to 34. Someone who set out just before that is missed by the first call and caught by the
    // second, at 37. If the first one has worked, the second does nothing.
    for (const int then : {12, 58}) {  // twice: the small Rova may still be on his way in
        c_script([this] { small_one_bursts(); });
        c_wait(then);
    }
    c_script([this] { daroz_drops_controller(); });
    c_wait(20);
    c_say(dont_play);
    c_wait(10);
    c_walkdirect_speed_wait(420, couch_y, 4);
    c_wait(30);
    c_facing("r");
}

// The controller bounces once, then lies still.
void obj_swordroute_event_leavescreen::daroz_drops_controller() {
    // 6 is the length of the fall in drop_controller(). The bounce starts at -2 against a gravity
    // of 0.5, so it takes 4 frames up and 4 down; after these 8 the speed is cleared, or the
    // controller would sink through the floor.
    constexpr int falls_for = 6, jumps_for = 8;
    drop_controller(cast.daroz_actor->x + 2, cast.daroz_actor->y + 34);
    scr_script_delayed(controller, falls_for, [it = controller] {
        snd_play(snd_impact, 0.7);
        it->vspeed = -2;
        it->gravity = 0.5;
    });
    scr_script_delayed(controller, falls_for + jumps_for, [it = controller] { it->vspeed = it->gravity = 0; });
}

void obj_swordroute_event_leavescreen::leave_drink() {
    c_script([this] { small_one_may_return = false; });
    c_small_one_leaves();
    c_sel(cast.daroz);
    c_facing("r");
    c_say(a_drink);
    c_facing("u");
    c_wait(10);
    c_script([this] {
        // Must come before make(): the drink destroys itself in create() unless this flag is 1.
        global::flag[flag_drink_in_the_dark] = 1;
        make<obj_swordroute_event_darozsoda>(cast.daroz_actor->x + 22, 354);
        shut_exit->destroy();
    });
    c_wait(10);
    c_walk_wait("r", 4, 60);
    c_wait(60);
    c_actortorova();
    c_script([this] {
        global::facing = facing::down;
        rova->sprite = rova->dsprite;
    });
    // Has to stay last, since until_gone() waits for the cutscene's end and end() follows
    // directly.
    c_terminatekillactors();
}

// Reached from all() or, after the small Rova's blow, from lunge(), in both cases once the
// cutscene is gone. It undoes what daroz_comes() set up: Daroz leaves the party again and the
// player is freed.
void obj_swordroute_event_leavescreen::end() {
    leave_television();
    constexpr double behind_rova = layer::tv_glass - 1;
    the<obj_gameshow_swordroute>()->depth = behind_rova;  // the dark screen, and everything on it
    const Ref<> chest = the<obj_treasure_room>();
    chest->depth = behind_rova + 1;
    scr_losechar();
    destroy_all<obj_caterpillarchara>();
    scr_sizeexact(make<obj_solidblocksized>(128, 308), board::width, 20);  // the frame's lower edge, across which Rova has come out
    rova->freeze = rova->fun = 0;
    free_player(*this);
    con = done;
}
