// The knight reaches for Rovire. Daroz holds on to it, and the police arrives.
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "pictures/cast.hpp"
#include "pictures/heroes.hpp"
#include "scenes/snow/fallen.hpp"
#include "scenes/snow/grab_beam.hpp"
#include "scenes/snow/knight_stage.hpp"
#include "scenes/snow/spears.hpp"
#include "sounds/couch.hpp"
#include "sounds/fanfares.hpp"
#include "sounds/moves.hpp"

namespace {

constexpr double knight_over_party_x = 2308, knight_y = 72;
constexpr double vazore_x = 3035, vazore_y = 130;                                    // Officer Vazore
constexpr double catches_vazore_x = vazore_x - 90, far_off_x = 4500, gone_x = 6200;  // x of the knight on its way
// Each beat sounds twice: at its start, and again 4 frames later.
constexpr int wing_beat = 10, upstroke = 4;                                          // frames

const Talk cant = {"errand_cant", {{"daroz", 'V', "* No...^1 you can't..."}, {"daroz", 'c', "* That's Rova's MOM..."}}};
const Talk police = {"errand_police",
                     {{"vazore", 8, "* Police!^1 Nobody moves!"},
                      {"vazore", 3, "* ...You're floating.^1&STOP floating!"},
                      {"vazore", 2, "* Is that your SWORD?^1&You can't carry that HERE!"}}};
const Talk put_me_down = {"errand_put_me_down", {{"vazore", 8, "* H-hey!^1 What are you-"}, {"vazore", 9, "* Put me DOWN!^1&That's an ORDER!"}}};
const Talk officer = {"errand_officer", {{"daroz", 'V', "* ...Officer Vazore?"}}};
const Talk where_to = {"errand_where_to", {{"daroz", 'J', "* Where are you TAKING her!?"}}};

void c_knight_reaches_for_rovire(const KnightStage& it, const Cast& cast) {
    using Knight = KnightStage::Knight;
    c_mus_initloop("deveda_appears.ogg");
    // Starts the music silent and lets it swell over 60 frames.
    c_mus_volume(0, 0);
    c_mus_volume(1, 60);
    c_pannable(true);
    c_var_instance(it.knight, &Instance::depth, layer::standing_at(190));  // behind the fallen party
    it.c_slide_knight(knight_over_party_x, 40);
    c_var_lerp_to_instance(it.knight, &Instance::ystart, knight_y, 40);
    c_pan_wait(2000, 0, 45);
    c_wait(85);
    // Stays set through the grab and the spears; c_the_police() clears it before the police
    // speaks.
    c_var_instance(it.knight, &Knight::stopsiner2, true);
    it.c_knight(spr_hollowknave_noarm, 0, 0.1);
    // The c_ calls line up steps that run later, so the arm does not exist yet. The steps share
    // this slot: the first one fills it, and the one that lets go reads it. The knight gets its
    // picture without an arm before that, because the arm draws itself.
    const auto arm = std::make_shared<Ref<obj_ch3_PTB02_hollowknave_pull_test>>();
    c_script([arm, it] {
        *arm = reach_out(it.knight);
        (*arm)->depth = it.capsule->depth - 5;  // its light falls on Rovire
    });
    // The pull lasts for the 180 frames of the wait, until Daroz's step clears the flag.
    c_var_instance(it.capsule, &obj_ch3_PTB02_rovire::pulled, true);
    c_wait(180);

    // Daroz holds on to the knight's cloak.
    c_mus_free();
    c_sel(cast.daroz);
    c_visible(false);
    c_soundplay(snd_slap);
    // Runs after the actor is hidden. It hands Daroz's position to the knight along with
    // daroz_grab, and ends the beam and the pull in the same step, so that Rovire stops when the
    // light begins to close.
    c_script([it, arm, daroz = cast.daroz_actor] {
        (*arm)->let_go();
        it.knight->daroz_grab_x = daroz->x;
        it.knight->daroz_grab_y = daroz->y;
        it.knight->daroz_grab = true;
        it.capsule->pulled = false;
    });
    // As long as beam_closes in grab_beam.cpp: the separate arm is destroyed just as the knight
    // changes to its reaching picture. Change both together.
    c_wait(17);
    it.c_knight(spr_hollowknave_reach, 3);
    c_var_instance(it.knight, &Knight::shakeamt, 2);
    c_wait(40);
    c_msgside("bottom");
    c_say(cant);
    c_wait(60);
}

void c_the_police(const KnightStage& it, const Cast& cast, int vazore) {
    using Knight = KnightStage::Knight;
    // Three whistles, 15 frames apart, and the wait below: the spears come 60 frames after the
    // first whistle.
    for (int i = 0; i < 3; i++) {  // Officer Vazore's whistle, before her spears
        c_soundplay(snd_whistle);
        c_wait(15);
    }
    c_wait(15);
    // Also undoes what the grab has set on the knight; the steps right after it show Daroz's actor
    // again, now lying down.
    c_script([it] {
        const Ref<obj_ch3_PTB02_hollowknave_speardodge_sequence> spears = make<obj_ch3_PTB02_hollowknave_speardodge_sequence>(0, 0);
        spears->knight = it.knight;
        spears->from_x = knight_over_party_x + 360;
        spears->throw_so_many(3);
        plant_spears(3490, 5490);  // Officer Vazore has thrown many on her way here
        it.knight->daroz_grab = false;
        it.knight->shakeamt = 0;
    });
    c_sel(cast.daroz);
    c_visible(true);
    c_pose(spr_daroz_dw_fell);
    c_shakeobj();
    // The spears must exist before this step, or the wait would be over at once. It ends when
    // their sequence is gone, however long that takes.
    c_wait_until([] { return !exists<obj_ch3_PTB02_hollowknave_speardodge_sequence>(); });
    it.c_knight(spr_hollowknave_ball_fly, 0, 0.2);
    c_var_instance(it.knight, &Knight::after_image_dir, -1);
    it.c_slide_knight(2640, 40);
    c_sel(vazore);
    c_visible(true);
    c_pose(spr_vazore_dw_spear_point, 0, 0.1);
    c_pan_wait(2560, 0, 40);
    c_wait(20);
    it.c_knight(spr_hollowknave_idle_overworld_sword, 0, 0.1);
    // The negative scale mirrors the knight at the same size; c_knight_flies() turns it back.
    c_var_instance(it.knight, &Instance::xscale, -2);
    c_var_instance(it.knight, &Knight::stopsiner2, false);
    c_var_instance(it.knight, &Knight::hover_pause, false);
    c_mus_initloop("creepychase.ogg");
    c_say(police);
}

// The knight flies past Officer Vazore and takes her along.
void c_knight_flies(const KnightStage& it, int vazore) {
    using Knight = KnightStage::Knight;
    c_soundplay(snd_wing);
    c_var_instance(it.knight, &Knight::hover_pause, true);
    c_var_instance(it.knight, &Instance::xscale, 2);
    it.c_knight(spr_hollowknave_fly_transition, 0, 0.6);
    c_wait(9);
    it.c_knight(spr_hollowknave_fly, 0, 0.3);
    // Beats every 10 frames beside the other steps, until c_script_stop() below.
    const Repeated wings = c_script_repeat(it.knight, wing_beat, [knight = it.knight] {
        // Full volume up to x 4500, then fading evenly to silence at 6200. Halfway, at 5350, near
        // is 850 / 1700 = 0.5, and the upstroke plays at volume 0.425 and pitch 0.35.
        const double near = clamp01((gone_x - knight->x) / (gone_x - far_off_x));
        snd_play_x(snd_wing, near, 1);
        scr_script_delayed(knight, upstroke, [near] { snd_play_x(snd_wing, 0.85 * near, 0.1 + 0.5 * near); });
    });
    it.c_slide_knight(gone_x, 170, ease::quad, ease::in);
    // Waits for a place and not for a time, since the flight speeds up. From 2640, the knight
    // reaches 2945 after about 50 of its 170 frames.
    c_wait_until([it] { return it.knight->x >= catches_vazore_x; });
    c_soundplay(snd_rush);
    // The actor vanishes as vazore_catch is set, so that she isn't seen both on the ground and
    // with the knight.
    c_sel(vazore);
    c_visible(false);
    c_var_instance(it.knight, &Knight::vazore_catch, true);
    c_pan(4600, 0, 100);
    // The hat falls 30 frames later without holding up the steps below.
    c_delaycmd(30, [it] { c_script([it] { it.knight->lose_hat(); }); });
    c_msgside("bottom");
    c_msgzurasu(true);
    // Her words run on during the flight; c_wait_talk() below waits for their end, after the
    // knight has reached gone_x and the wings have stopped.
    c_say_on(put_me_down);
    c_wait_until([it] { return it.knight->x >= gone_x; });
    c_script_stop(wings);
    c_wait_talk();
    c_var_instance(it.knight, &Instance::visible, false);
    c_wait(40);
}

void c_daroz_runs_after_knight(const Cast& cast) {
    c_pan_wait(1990, 0, 120);
    c_sel(cast.daroz);
    c_shakeobj();
    c_soundplay(snd_wake);
    c_say(officer);
    c_wait(30);
    c_gets_up(daroz_fallen, spr_daroz_dw_landed);
    c_shakeobj();
    c_wait(20);
    c_soundplay(snd_rush);
    c_autowalk(true);
    c_facing("darozunhappy");
    c_walkdirect(3400, 122, 90);
    c_wait(15);
    c_say(where_to);
    c_wait(60);
    c_visible(false);
}

}  // namespace

// Adds Officer Vazore hidden, before the parts that select her by her number. The parts have to
// keep this order, as each one starts from the flags, pictures and positions that the one before
// has left on the knight. At the end Rova gets up, with the three landing pictures shown for 8
// frames each.
void KnightStage::c_errand(Cast& cast) const {
    const int vazore = add_actor(cast, vazore_x, vazore_y, "vazore");
    c_sel(vazore);
    c_visible(false);
    c_knight_reaches_for_rovire(*this, cast);
    c_the_police(*this, cast, vazore);
    c_knight_flies(*this, vazore);
    c_daroz_runs_after_knight(cast);
    c_sel(cast.rova);
    c_soundplay(snd_wake);
    c_gets_up(rova_fallen, spr_rova_dw_landed);
    for (const int picture : {0, 1, 2}) {
        c_imageindex(picture);
        c_wait(8);
    }
    c_wait(15);
    c_autowalk(true);
    c_facing("d");
    c_wait(15);
}
