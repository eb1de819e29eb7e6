// Rova and Daroz wake up on a couch in the dark world. The chapter begins.
//
// Afterwards the couch goes for a walk, and Daroz explains running if the player hasn't run yet. If the player has finished the chapter before, Rova can
// lie down on the couch again, which skips the story up to the show.
#include "core/border.hpp"
#include "core/controls.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "cutscene/verbs.hpp"
#include "flags/couch.hpp"
#include "flags/overworld.hpp"
#include "flags/plot.hpp"
#include "flags/show.hpp"
#include "flags/temporary.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/scenery/depth.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/members.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/heroes.hpp"
#include "pictures/tumble.hpp"
#include "rooms/board.hpp"
#include "scenes/couch/controller.hpp"
#include "scenes/couch/couch.hpp"
#include "scenes/couch/darkness.hpp"
#include "scenes/couch/wind.hpp"
#include "scenes/cover.hpp"
#include "sounds/couch.hpp"
#include "sounds/moves.hpp"
#include "text/dialoguer.hpp"
#include "text/glyphs.hpp"

namespace {

// Compared with the player's x, not with a distance from the couch.
constexpr double past_the_couch = 870;                             // the couch may leave once the player has been here
constexpr int sleeps_in_the_dark = 45, sleeps_in_the_light = 110;  // frames, unless confirm wakes Rova
constexpr double rolling_frame_speed = 0.2;

const Talk startled = {"couch_startled", {{"daroz", 'L', "* ZZZ...^1 snack...^1 ZZ-^1 \\EGHUH!?"}}};
const Talk who_is_there = {"couch_who_is_there", {{"daroz", 'F', "* Rova^1? That you?^1 It's Daroz.^1 I think."}}};
const Talk wake_up = {"couch_wake_up", {{"daroz", 'H', "* Rova!^1 Hey!^1 Wake up!!"}, {"daroz", 'P', "* We're in the Dark World!"}}};
const Talk how = {"couch_how", {{"daroz", 'F', "* Ow...^1 We were on movie SIX.^1 How'd we get HERE?"}}};
const Talk adventure = {"couch_adventure", {{"daroz", '7', "* Y'know what that means.^1&Another adventure!"}}};
const Talk look_around = {
    "couch_look_around",
    {{"daroz", 'A', "* Let's look around.^1 There's gotta be a kitchen."}, {"daroz", '9', "* Follow that thread^1, Rova.^1 If it's a sweater^1, I call it."}}};
const Talk run = {"couch_run",
                  {{"daroz", 'K', "* Hey^1, Rova.^1 You can RUN^1, you know.^1 Just hold ~1."}, {"daroz", 'K', "* Why're you walking like we're in church?"}}};

const Talk back_to_sleep = {"couch_back_to_sleep", {"* (Rova decided to go back to sleep.)"}};
const Talk leaving = {"couch_leaving",
                      {{"daroz", 'K', "* ...You're gonna sleep through the whole Dark World?"},
                       {"daroz", '1', "* Okay.^1 Sure."},
                       {"daroz", '0', "* I'm going.^1 Your snacks are mine now."}}};
const Talk greeting = {"couch_greeting",
                       {{"darud", 0, "* Well, well, WELL!^1 Did our contestant ride all the way here on a COUCH?"},
                        {"darud", 0, "* Marvelous!^1 Don't get up!^1 The game's about to start!"}}};

}  // namespace

// A declaration is enough, because the scene makes and destroys the springs by their type and
// touches none of their members.
struct obj_couch_springs;

// Runs two scenes as sequences in story: wake() on the first visit, sleep_until_show() on request.
// Each lines up its cutscene commands in one go and then waits until obj_cutscene_master is gone,
// so whatever must follow the scene stands after that wait. The commands act on the actor selected
// last, which several methods leave selected for the next one.
struct obj_ch3_PGS01A : Object<obj_ch3_PGS01A> {
    enum { lies_down = 10, is_up = 99 };
    // wake() sets 1, 3 and finally is_up. lies_down comes from send_back_to_sleep(), and
    // sleep_until_show() goes on to 11 and 12.
    Con con = -1;  // 1 to 3: Rova wakes up, 10 to 12: Rova sleeps on
    Sequence story;
    Ref<obj_ch3_couch> couch;
    Ref<obj_marker> blackall;  // covers the whole room
    Ref<obj_circlezoom> circlezoom;
    Cast cast;
    Sound snore;
    bool woken = false;       // the player has pressed confirm
    bool left_couch = false;  // true from getting up until the player has walked past the couch
    // True while hint_at_running() still has to watch the player.
    bool run_check = false;
    int run_timer = 0;
    // -1: walked frames are counted, 0: the hint is due, 1: its text is open.
    Con run_con = -1;
    FIELDS(con, left_couch, run_check, run_timer, run_con)

    void create() override {
        the<obj_border_controller>()->hide_border();
        couch = make<obj_ch3_couch>(240, 64);
        // Made on each visit, but with alpha 0, because sleep_on() may fade it in later. Only the
        // wake-up starts with it opaque.
        blackall = cover(colour::black, layer::before_the_scene, 0);
        if (global::plot < plot::awake) {
            con = 0;
            story = wake();
            blackall->alpha = 1;
            scr_losechar();
            snd_free_all();
            snore = snd_loop(snd_snore);
        } else {
            visit_again();
        }
    }

    // Sets up the room when the wake-up is already over. If the couch hasn't walked yet,
    // left_couch is set again, so that reaching past_the_couch sends it off just as after the
    // wake-up. Otherwise it leaves without waiting for the player.
    void visit_again() {
        const bool is_loaded = global::entrance == 0;  // the player may have saved before the hint
        run_check = is_loaded && global::plot < plot::duzazi_along && global::flag[flag_couch_run_hint] == 0;
        if (global::flag[flag_couch_walks] == 0) {
            con = is_up;
            left_couch = true;
            if (global::tempflag[temp::skip_of_chapter_3] == 1) couch->show_sparkle();
        } else {
            couch->walkaway = true;
        }
        let_the_wind_blow(0.5);
        make<obj_circlezoom>(210, 420);
    }

    void step() override {
        story.step();
        if (left_couch && the<obj_mainchara>()->x >= past_the_couch) {
            // Cleared at once, so that the couch is sent off a single time and not in each frame
            // the player spends beyond that point.
            left_couch = false;
            couch->walkaway = true;
            couch->hide_sparkle();
        }
        if (run_check) hint_at_running();
        // A request to sleep waits here until no text is open and nothing holds the player. The
        // sequence then sets con to 11, which keeps this branch from starting it again.
        if (con == lies_down && !d_ex() && global::interact == 0) {
            story = sleep_until_show();
            // The call at the top of step() has already run in this frame, so the new sequence
            // gets its first step here.
            story.step();
        }
    }

    // Prepares the party behind the black cover, then queues the whole scene. The calls from
    // sleep_in_the_dark() to hand_back() don't wait themselves. A value they read directly is the
    // one from before the scene plays, so anything that changes during it has to be read inside
    // c_script or c_wait_until.
    Sequence wake() {
        con = 1;
        hold_player(*this);
        global::facing = facing::down;
        setxy(the<obj_mainchara>(), 400, 200);
        if (!scr_havechar(who::daroz)) {
            scr_getchar(who::daroz);
            scr_makecaterpillar(440, cameray() - 100, who::daroz, 0);
        }
        hide_followers();
        co_await frames(1);

        con = 3;
        scr_cutscene_make(this);
        cast = scr_maincharacters_actors();
        sleep_in_the_dark();
        rova_stirs();
        daroz_wakes();
        fall_off_the_couch();
        talk_on_the_floor();
        hand_back();
        while (exists<obj_cutscene_master>()) co_await frames(1);

        free_player(*this);
        global::facing = facing::down;
        // From now on create() chooses visit_again() instead of the wake-up.
        global::plot = plot::awake;
        left_couch = true;
        run_check = global::flag[flag_couch_run_hint] == 0;
        if (global::tempflag[temp::skip_of_chapter_3] == 1) couch->show_sparkle();
        con = is_up;
    }

    Sequence sleep_until_show() {
        con = 11;
        hold_player(*this);
        sleep_on();
        co_await frames(30);
        con = 12;
        while (exists<obj_cutscene_master>()) co_await frames(1);
        skip_to_the_show();
    }

    // --- The wake-up, in its order -------------------------------------------------------------------------------------

    void sleep_in_the_dark() {
        circlezoom = make<obj_circlezoom>(420, 210);
        circlezoom->type = obj_circlezoom::fixed;
        make(type_of<obj_couch_springs>(), 0, 0);
        c_sel(cast.daroz);
        // Daroz stays hidden until the leap over the back of the couch, so the first lines come
        // from out of sight.
        c_visible(false);
        c_sel(cast.rova);
        c_autowalk(false);
        c_setxy(338, 154);
        c_sprite(spr_rova_sleep);
        c_imagespeed(0.1);
        sleep_for(sleeps_in_the_dark);
        // The lambda reads woken when the scene reaches it, not when it is queued. A player who
        // has pressed confirm gets the fade of 15 frames instead of 60.
        c_script([this] { scr_lerpvar(blackall, &obj_marker::alpha, 1, 0, woken ? 15 : 60); });
        // If confirm has ended the first sleep, this one ends at its first check, because woken
        // stays true.
        sleep_for(sleeps_in_the_light);
        c_script([this] { snd_stop(snore); });
    }
    void sleep_for(int frames) {
        // The lambda is mutable because it counts down its own copy of frames, so each sleep has a
        // separate counter. With 45, the first 45 checks say no and the next one lets the scene go
        // on, unless confirm comes earlier.
        c_wait_until([this, frames]() mutable {
            woken = woken || button1_p();
            return woken || frames-- <= 0;
        });
    }

    void rova_stirs() {
        c_sprite(spr_rova_wake);
        c_animate(0, 4, 0.25);
        c_soundplay_x(snd_blink, 1, 2);
        c_wait(40);
        c_sprite(spr_rova_sit);
        c_wait(20);
        c_sprite(spr_rova_sit_blink);
        // Each blink takes 3 + 4 = 7, so the three together take 21.
        for (int blink = 0; blink < 3; blink++) {
            c_imageindex(0);
            c_soundplay(snd_blink);
            c_wait(3);
            c_imageindex(1);
            c_wait(4);
        }
        c_wait(30);
    }

    void daroz_wakes() {
        c_say(startled);
        c_var_instance(circlezoom, &obj_circlezoom::type, obj_circlezoom::following);
        c_sprite(spr_rova_sit_look);
        for (const int picture : {0, 1, 2}) {
            c_imageindex(picture);
            c_wait(8);
        }
        c_imageindex(0);
        c_wait(60);
        c_say(who_is_there);
        c_sprite(spr_rova_sit_startled);
        c_soundplay(snd_shake);
        c_shakeobj();
        c_say(wake_up);
    }

    // She has slept behind the couch.
    void daroz_leaps_over_the_back() {
        // The jump takes 2 * 7 = 14 and doesn't hold up the queue, so the two waits below have to
        // add up to the same time. Then the landing sound falls on the landing.
        constexpr int half = 7;
        c_sel(cast.daroz);
        c_autowalk(false);
        // On the way up, a fixed depth keeps Daroz behind the couch. Automatic depth returns at
        // half time, so that the way down is in front of it.
        c_autodepth(false);
        c_depth(layer::behind_everybody + 1);
        c_setxy(380, 110);
        c_sprite(spr_daroz_tangled);
        c_visible(true);
        c_soundplay(snd_jump);
        c_jump(380, 180, 44, 2 * half);
        c_wait(half);
        c_autodepth(true);
        c_wait(half);
        c_soundplay(snd_land);
    }

    void fall_off_the_couch() {
        c_script([] { destroy_all<obj_couch_springs>(); });
        daroz_leaps_over_the_back();
        // Daroz is still selected from the leap, so this animates Daroz. The same call further
        // down animates Rova.
        c_animate(0, 2, 0.3);
        c_sel(cast.rova);
        c_sprite(spr_rova_tangled);
        // Rova has been at x 338 until now. Starting 70 pixels to the right and sliding back there
        // in 6 frames makes the push visible.
        c_setxy(408, 154);
        c_walkdirect(338, 154, 6);  // she pushes him aside
        c_animate(0, 2, 0.3);
        c_wait(30);
        party_slides_down();
        party_lands();
        party_gets_up();
    }

    void party_slides_down() {
        for (const int fallen : {cast.rova, cast.daroz}) {
            c_sel(fallen);
            c_sprite(fallen == cast.rova ? spr_rova_tumbles : spr_daroz_tumbles);
            c_imageindex(0);
            c_setxy(fallen == cast.rova ? 300 : 480, fallen == cast.rova ? 224 : 180);
            c_shakeobj();
        }
        c_wait(60);

        c_soundplay(snd_spin);
        for (const int fallen : {cast.rova, cast.daroz}) {
            c_sel(fallen);
            c_imagespeed(rolling_frame_speed);
        }
        // The loop has left Daroz selected. This walk must be the one without a wait, so that it
        // runs beside Rova's. Both sink by 26 pixels in 30 frames: Daroz from 180 to 206, Rova
        // from 224 to 250.
        c_walkdirect(480, 206, 30);
        c_sel(cast.rova);
        c_walkdirect_wait(300, 250, 30);
    }

    void party_lands() {
        for (const int fallen : {cast.rova, cast.daroz}) {
            c_sel(fallen);
            // From here both fall faster and faster until the wait of 10 is over. The exact
            // distance doesn't matter, because c_setxy puts them in their places on the ground.
            c_var(&Instance::gravity, 1);
        }
        c_wait(10);
        c_soundplay(snd_land);
        for (const int fallen : {cast.rova, cast.daroz}) {
            c_sel(fallen);
            c_var(&Instance::gravity, 0);
            // Without gravity, they would still keep the speed they have gained, so it has to be
            // cleared too.
            c_var(&Instance::vspeed, 0);
            if (fallen == cast.daroz) c_facing("darozunhappy");
            c_sprite(fallen == cast.rova ? spr_rova_fell : spr_daroz_fell);
            c_imagespeed(0);
            c_imageindex(0);
            c_setxy(fallen == cast.rova ? 300 : 400, fallen == cast.rova ? 226 : 212);
            c_shakeobj();
        }
        c_wait(15);
    }

    void party_gets_up() {
        for (const int fallen : {cast.rova, cast.daroz}) {
            c_sel(fallen);
            c_imageindex(1);
        }
        c_wait(4);
        c_sel(cast.rova);
        c_autowalk(true);
        c_facing("d");
        // The small shifts lead to the places where the talk begins: Rova from 300, 226 to 300,
        // 228, and Daroz from 400, 212 to 408, 212. The later walks count on these.
        c_addxy(0, 2);
        c_sel(cast.daroz);
        c_autowalk(true);
        c_facing("d");
        c_addxy(8, 0);
    }

    void talk_on_the_floor() {
        c_wait(30);
        // This turns Daroz, who is still selected from party_gets_up() and stands to the right of
        // Rova.
        c_facing("l");
        c_sel(cast.rova);
        c_facing("r");
        c_wait(30);
        c_say(how);
        c_sel(cast.daroz);
        c_facing("d");
        c_wait(60);
        c_sprite(spr_daroz_think);
        c_say(adventure);
        c_facing("darozdarkeyes");
        c_walkdirect_wait(408, 222, 8);
        let_daroz_pass();
        // Daroz walks from x 408 to 250 and crosses Rova's x of 300 after about 18 of the 26
        // frames.
        c_walkdirect_wait(250, 222, 26);
        c_walkdirect_wait(250, 212, 8);
        c_sel(cast.rova);
        c_facing("l");
        c_sel(cast.daroz);
        c_facing("r");
        c_say(look_around);
    }

    // Rova steps aside, because Daroz has to walk past.
    void let_daroz_pass() {
        // Neither walk waits, so both run while Daroz passes. Rova is out of the way after 8
        // frames and starts back after 25, when Daroz is already beyond. The end selects Daroz
        // again, because the caller's next walk belongs to Daroz.
        c_sel(cast.rova);
        c_walkdirect(300, 254, 8);
        c_delaywalkdirect(25, 300, 228, 8);
        c_sel(cast.daroz);
    }

    void hand_back() {
        c_mus_initloop("wind_highplace.ogg");
        // Silent first, so that the wind swells to 0.5 over 30 frames. That is also the volume
        // visit_again() uses.
        c_mus_volume(0, 0);
        c_mus_volume(0.5, 30);
        c_pannable(true);
        c_panobj(cast.rova_actor, 30);
        c_wait(30);
        c_pannable(false);
        c_sel(cast.rova);
        c_facing("d");
        c_party_back();
    }

    // --- Daroz's hint ----------------------------------------------------------------------------------------------------

    void hint_at_running() {
        const Ref<obj_mainchara> player = the<obj_mainchara>();
        // The timer counts only frames in which the player walks and keeps its value while the
        // player stands. For example, 40 frames, a rest and 20 more reach 60. Then runcounter
        // decides: up to 5 brings the hint, more ends the watch without setting the flag.
        if (run_con == -1 && player->walk && ++run_timer >= 60) {
            run_timer = 0;
            if (player->runcounter <= 5) run_con = 0;
            else run_check = false;
        }
        // The hint may fall due while something else holds the player, so it waits for its turn.
        if (run_con == 0 && global::interact == 0) {
            run_con = 1;
            hold_player(*this);
            say(run, {scr_get_input_name(button::cancel)});
        }
        // This can be reached in the same step that opened the text, so d_ex() must already be
        // true right after say(). Otherwise the hint would end as it begins.
        if (run_con == 1 && !d_ex()) {
            run_con = -1;
            free_player(*this);
            // For a few frames, the confirm that closed the text doesn't also examine something.
            player->onebuffer = 5;
            run_check = false;
            global::flag[flag_couch_run_hint] = 1;
        }
    }

    // --- Sleeping on -------------------------------------------------------------------------------------------------------

    void sleep_on() {
        scr_cutscene_make(this);
        cast = scr_maincharacters_actors();
        // Rova doesn't move in this scene, so the position from before it serves for all of
        // Daroz's walks.
        const double x = cast.rova_actor->x, y = cast.rova_actor->y;
        c_sel(cast.daroz);
        c_facing("u");
        c_wait(15);
        c_say(back_to_sleep);
        // The place beside Rova is 40 to the right and 16 up. With Rova at x 300 it is at 340:
        // from 400, Daroz first walks level for 60 pixels at speed 6, but from 370 only the short
        // walk below is needed.
        if (std::abs(cast.daroz_actor->x - (x + 40)) > 40) c_walkdirect_speed_wait(x + 40, cast.daroz_actor->y, 6);
        if (!same(cast.daroz_actor->y, y - 16)) c_walkdirect_wait(x + 40, y - 16, 8);
        c_facing("l");
        c_say(leaving);
        c_sel(cast.rova);
        c_facing("r");
        c_sel(cast.daroz);
        c_walkdirect_speed_wait(camerax() + camerawidth() + 100, y - 16, 6);
        c_mus_volume(0, 30);
        // The cover moves behind the text boxes before it darkens, so that the greeting can be
        // read on black.
        c_var_instance(blackall, &obj_marker::depth, layer::behind_all_boxes);
        c_var_lerp_instance(blackall, &obj_marker::alpha, 0, 1, 30);
        c_wait(120);
        c_say(greeting);
        c_wait(30);
        c_party_back();
    }

    // Leaves the game as if the player had come to the show by the usual way: plot, name,
    // introduction and party are set before the room changes.
    void skip_to_the_show() {
        con = -1;
        snd_free_all();
        global::plot = plot::names_known;
        // The default name, because the player hasn't entered one. In English: R, O, V.
        const std::array<int, 3> letters = is_english() ? std::array{17, 14, 21} : std::array{0, 0, 0};
        if (!is_english()) global::flag[flag_show_name_is_japanese] = 1;
        // Both sets of flags get the same letters, counted from A = 0, so 17, 14 and 21 are R, O
        // and V. Outside English, all three are 0 and the flag above marks the name as Japanese.
        for (std::size_t i = 0; i < 3; i++) global::flag[flag_show_name + i] = global::flag[flag_show_name_as_chosen + i] = letters[i];
        global::flag[flag_introduced] = 1;
        // Duzazi may not have joined yet at this point of the story. The check keeps a friend who
        // is already there from being added again.
        for (const int friend_ : {who::daroz, who::duzazi})
            if (!scr_havechar(friend_)) scr_getchar(friend_);
        global::flag[flag_menu_shut] = 1;
        world::go_to(room_board_gsa02_b0);
    }
};

// Only leaves a request. step() starts the scene once text and player allow it. The controller has
// to exist in the room.
void send_back_to_sleep() { the<obj_ch3_PGS01A>()->con = obj_ch3_PGS01A::lies_down; }
