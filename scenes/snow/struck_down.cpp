// The party has won, it seems. Then the knight strikes the heroes down, one after the other.
#include "battle/numbers.hpp"
#include "core/sounds.hpp"
#include "gfx/shake.hpp"
#include "pictures/cast.hpp"
#include "pictures/heroes.hpp"
#include "pictures/props.hpp"
#include "scenes/snow/clash.hpp"
#include "scenes/snow/fallen_host.hpp"
#include "scenes/snow/knight_stage.hpp"
#include "sounds/couch.hpp"
#include "text/writer.hpp"

namespace {

const Talk got_it = {"struck_got_it", {{"daroz", 'e', "* Did we...^1 get it?"}}};
const Talk done_already = {"struck_done_already", {{"daroz", 'W', "* What^1, done already?"}, {"daroz", 'Y', "* All that cape^1, and NOBODY in it!"}}};
const Talk chuckles = {"struck_chuckles", {{"daroz", 'X', "* Heh heh heh..."}}};
const Talk not_so_tough = {"struck_not_so_tough", {{"daroz", 'Y', "* Not so tough NOW^1, huh!?"}}};
const Talk her_name = {"struck_her_name", {{"duzazi", 'Y', "* DAROZ!!"}}};
const Talk how_could_you = {"struck_how_could_you", {{"duzazi", 'Z', "* H-how could you DO that!?^1 She was only JOKING!"}}};

// Plays only the wind.
void c_wind() {
    c_mus_initloop("wind_highplace.ogg");
    c_mus_pitch(0.5);
    c_mus_volume(0, 0);
    c_mus_volume(1, 60);
}

// Makes the shake that scr_shakescreen() has just started stronger. It may return none, and then
// there is nothing to change.
void shake_hard() {
    const Ref<obj_shake> shake = scr_shakescreen();
    if (!shake) return;
    shake->shakex = 10;
    shake->shakespeed = 2;
    shake->shakesign = 2;
}

// Ends the pause of the music that precedes a blackout, and lets the blow land. The position is
// read when the script runs, so a c_setxy queued before it counts: Daroz, set to (2410, 186), gets
// his or her text at (2430, 216).
void c_swoon(Ref<> who) {
    c_mus_resume();
    c_script([who] {
        crash_of_a_blow();
        shake_hard();
        make<obj_dmgwriter>(who->x + 20, who->y + 30)->type = obj_dmgwriter::knocked_out;
    });
}

}  // namespace

// The order is fixed: the parts pass on the knight's state, the paused music and the selected
// actor. c_two_fall(), for one, poses Daroz without selecting her, because c_clash() did so.
void KnightStage::c_struck_down(const Cast& cast) const {
    c_knight_falters(cast);
    c_clash(cast);
    c_two_fall(cast);
    c_rova_falls(cast);
}

void KnightStage::c_knight_falters(const Cast& cast) const {
    c_friends_worry(cast);
    c_wait(60);
    c_var_lerp_instance(white, &Instance::alpha, 1, 0, 60);
    c_wind();
    c_wait(120);
    c_var_instance(knight, &Knight::after_active, false);
    c_var_instance(knight, &Knight::stopsiner2, true);
    c_wait(15);
    c_mus_free_all();
    // Keeps the hovering from overriding the heights set by the jumps below.
    c_var_instance(knight, &Knight::hover_pause, true);
    for (const int until_next : {30, 25, 13, 13, 13}) {  // the knight jumps about near its place
        c_script([it = knight] {
            // Each jump starts from the fixed place, not from the last one, so the knight stays
            // within 20 pixels of it. The five waits add up to 94 frames.
            it->x = shore_x + chance::one_of({-20, -10, 10, 20});
            it->y = it->hover() + chance::one_of({-20, -10, 10, 20});
            it->state = Knight::flickering;
        });
        c_wait(until_next);
    }
    // Puts back x only; the height is left to the hovering, which goes on with the next line.
    c_var_instance(knight, &Instance::x, shore_x);
    c_var_instance(knight, &Knight::hover_pause, false);
    c_var_instance(knight, &Knight::state, Knight::in_static);
    c_wait(90);
    c_say(got_it);
    c_pannable(true);
    c_pan(2400, 0, 30);
    c_sel(cast.daroz);
    c_walkdirect_wait(2510, 142, 30);
    c_facing("daroz");
    c_facing("r");
    c_say(done_already);
    c_wait(30);
}

// Daroz clashes with the knight, and mocks it.
void KnightStage::c_clash(const Cast& cast) const {
    c_script([it = knight, daroz = cast.daroz_actor] { make<obj_clash>(0, 0)->begin(it, daroz); });
    // The clash runs on its own and the scene goes on once its object is gone. The script above
    // has made it by the time this is first tested.
    c_wait_until([] { return !exists<obj_clash>(); });
    c_wait(40);
    // Takes back what c_knight_falters() set, so that the knight looks alive again.
    c_var_instance(knight, &Knight::stopsiner2, false);
    c_var_instance(knight, &Knight::after_active, true);
    c_knight(spr_hollowknave_idle_overworld_sword, 0, 0.1);
    c_wind();
    c_wait(145);
    c_sel(cast.daroz);
    c_pose(spr_daroz_pose);
    c_say(chuckles);
    c_pose(spr_darozr_dark_laugh);
    c_soundplay(snd_laugh);
    c_wait(60);
    c_say(not_so_tough);
    c_soundplay(snd_laugh);
    c_wait(26);
    c_script([] { snd_stop(snd_laugh); });  // the laugh breaks off
    c_mus_pause();
}

// The knight strikes down Daroz, then Duzazi.
void KnightStage::c_two_fall(const Cast& cast) const {
    // One frame, so in effect a cut back from the pan to 2400.
    c_pan(2230, 0, 1);
    c_knight(spr_hollowknave_idle);
    c_var_instance(knight, &Instance::x, shore_x + 300);
    c_black_out(2420, 182, 55);
    c_pose(spr_daroz_dw_fell);
    c_setxy(2410, 186);
    c_swoon(cast.daroz_actor);
    // Moves the fallen Daroz 100 pixels to the left while the scene goes on with Duzazi. The wait
    // of 60 below covers the 40 frames.
    c_walkdirect(2310, 186, 40);
    c_sel(cast.duzazi);
    c_pose(spr_duzazi_shocked_right);
    c_wait(60);
    // Repeated every frame, since writers can appear at any time during the two talks. It has to
    // be stopped after them, or later texts couldn't be skipped either.
    const Repeated is_heard = c_script_repeat(knight, 1, [] {  // the texts can't be skipped
        for (obj_writer& writer : each<obj_writer>()) writer.skippable = 0;
    });
    c_say(her_name);
    c_autowalk(true);
    c_facing("r");
    c_walk_wait("r", 6, 6);
    c_wait(60);
    c_say(how_could_you);
    c_script_stop(is_heard);
    c_mus_pause();
    c_black_out(2408, 240, 90);
    c_pose(spr_duzazi_hurt_overworld);
    c_swoon(cast.duzazi_actor);
    c_walkdirect(2280, 200, 30);
    c_wait(40);
    c_pose(spr_duzazi_splat);
    // Belongs to the change of picture, and waits until the walk of 30 frames is over: y goes from
    // 200 to 268.
    c_addxy(0, 68);
    c_wait(140);
}

// The knight strikes down Rova last.
void KnightStage::c_rova_falls(const Cast& cast) const {
    c_var_instance(knight, &Instance::x, 2326);
    // Before y is set, so that the knight stays at 44 instead of hovering.
    c_var_instance(knight, &Knight::hover_pause, true);
    c_var_instance(knight, &Instance::y, 44);
    c_var_instance(knight, &Knight::after_active, false);
    c_knight(spr_hollowknave_over_rova, 1);
    c_sel(cast.rova);
    // Hides Rova's own actor while the knight's picture `spr_hollowknave_over_rova` is shown; it
    // returns below, already fallen.
    c_visible(false);
    c_mus_pause();
    c_black_out(2340, 150, 90);
    c_mus_resume();
    c_wait(30);
    // Runs through pictures 1 to 4 in 90 frames. The wait of 120 leaves the last one standing for
    // 30.
    c_var_lerp_instance(knight, &Instance::frame, 1, 4, 90, ease::quad);
    c_wait(120);
    c_mus_pause();
    c_visible(true);
    c_pose(spr_rova_fallen_dark);
    c_addxy(-10, 60);
    // Undoes the changes from the start of this method, so that the knight is back at its usual
    // place and hovers.
    c_var_instance(knight, &Instance::x, shore_x);
    c_var_instance(knight, &Knight::hover_pause, false);
    c_var_instance(knight, &Knight::after_active, true);
    c_knight(spr_hollowknave_idle_overworld_sword, 0, 0.1);
    c_black_out(2360, 160, 120);
    c_mus_free_all();
    c_wait(120);
}
