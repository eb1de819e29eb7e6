// The knight stands with its back to the party. It turns round, and reaches for the prize.
#include "core/sounds.hpp"
#include "pictures/battle_heroes.hpp"
#include "pictures/cast.hpp"
#include "pictures/heroes.hpp"
#include "scenes/snow/grab_beam.hpp"
#include "scenes/snow/knight_stage.hpp"
#include "sounds/battle.hpp"
#include "sounds/couch.hpp"
#include "sounds/impacts.hpp"

struct obj_deveda_zodivud_fx;  // the knight's cry

namespace {

const Talk talk_to_me = {"knight_talk_to_me", {{"daroz", 'b', "* Say something^1, or I'll MAKE you!"}}};
const Talk not_her = {"knight_not_her", {{"daroz", 'd', "* You're NOT getting her!"}}};
const Talk come_on = {"knight_come_on", {{"daroz", 'J', "* Rova!^1 Duzazi!"}}};

}  // namespace

void KnightStage::c_knight_reaches_for_prize(const Cast& cast) const {
    c_wait(30);
    c_mus_initloop("deveda_appears.ogg");
    // Silent at once, then louder over the 120 frames that the pan below takes, too.
    c_mus_volume(0, 0);
    c_mus_volume(1, 120);
    c_darken_snow();
    c_pan_wait(1970, 0, 120);
    c_wait(30);
    c_say(talk_to_me);

    // The knight turns round.
    c_knight(spr_hollowknave_look_down);
    c_var_instance(knight, &Knight::eye_shine, true);
    c_soundplay(snd_spark);
    c_var_lerp_instance(knight, &Knight::eye_shine_anim, 0, 3, 6);
    c_wait(15);
    c_var_lerp_instance(knight, &Knight::eye_shine_anim, 3, 0, 6);
    // Lets the shine shrink back to 0 before it is switched off; otherwise it would vanish
    // halfway.
    c_wait(6);
    c_var_instance(knight, &Knight::eye_shine, false);
    c_wait(60);

    // The knight looks at the party for a while, then points at the prize.
    c_knight(spr_hollowknave_noarm, 0, 0.1);
    c_wait(90);
    c_knight(spr_hollowknave_point_ol, 0, 0.2);
    c_wait(25);
    // At 0.2 pictures a frame, 25 frames advance the animation by 5. Stopping it here holds the
    // pointing pose for the next 35 frames.
    c_var_instance(knight, &Instance::frame_speed, 0);
    c_wait(35);

    // Its arm grows.
    c_knight(spr_hollowknave_noarm, 0, 0.1);
    // The scripts run later than this method, when the scene gets to them. The shared pointer
    // outlives the method and lets the script that reaches out hand the arm to the one that lets
    // go.
    const auto arm = std::make_shared<Ref<obj_ch3_PTB02_hollowknave_pull_test>>();
    c_script([arm, knight = knight] { *arm = reach_out(knight); });
    c_wait(8);
    // The capsule's own step() does the shaking and lurching while this is set. In the 110 frames
    // below it lurches two or three times, as it does so every 40.
    c_var_instance(capsule, &obj_ch3_PTB02_rovire::pulled, true);
    for (const auto& [slot, picture] : {std::pair{cast.daroz, spr_daroz_shock_r}, {cast.duzazi, spr_duzazi_shocked_right}}) {
        c_sel(slot);
        c_pose(picture);
    }
    c_wait(110);
    c_var_instance(capsule, &obj_ch3_PTB02_rovire::pulled, false);

    // Daroz jumps in between.
    c_sel(cast.daroz);
    c_soundplay(snd_rush);
    c_pose(spr_daroz_pounceright, 0, 0.1);
    c_jump(2270, 190, 20, 10);
    // Matches the 10 given to the jump, so that the blow, the shake and the end of the arm come as
    // Daroz arrives.
    c_wait(10);
    c_soundplay_x(snd_daroz_hit, 1, 0.9);
    c_shake();
    c_script([arm] { (*arm)->let_go(); });
    c_pose(spr_daroz_idle_serious);
    c_wait(17);
    c_knight(spr_hollowknave_sword_appear);
    c_wait(40);
    c_say(not_her);
}

void KnightStage::c_take_places(const Cast& cast) const {
    c_knight(spr_hollowknave_shift_ol, 0, 0.1);
    c_wait(15);
    c_knight(spr_hollowknave_look_down);
    c_slide_knight(shore_x, 20, ease::back, ease::in);
    c_wait(20);
    c_say(come_on);
    c_pan(2230, 0, 40);
    // The three walk at the same time, since c_walkdirect doesn't hold up the scene. The wait of
    // 30 after the loop covers the longest walk, and with the 10 after c_ready_for_battle() it
    // also covers the pan of 40.
    for (const auto& [slot, x, y, time] : {std::tuple{cast.rova, 2356.0, 104.0, 30}, {cast.duzazi, 2288.0, 190.0, 30}, {cast.daroz, 2310.0, 142.0, 15}}) {
        c_sel(slot);
        c_autowalk(true);
        c_facing("r");
        c_autofacing(false);  // all keep facing the knight
        c_walkdirect(x, y, time);
    }
    c_wait(30);
    c_soundplay(snd_battle_draw);
    c_ready_for_battle(cast);
    c_wait(10);
    c_knight(spr_hollowknave_sword_appear);
    c_wait(15);
}

// Expects the heroes to have arrived, because it halts each of them where they are. The poses
// change picture every 6 frames.
void KnightStage::c_ready_for_battle(const Cast& cast) const {
    for (const auto& [slot, picture] : {std::pair{cast.rova, spr_rovab_idle}, {cast.daroz, spr_darozb_idle_serious}, {cast.duzazi, spr_duzazib_idle}}) {
        c_sel(slot);
        c_halt();
        c_pose(picture, 0, 1.0 / 6);
    }
}

// Replaces the knight by the effect until this is gone. Effects left from before are destroyed
// first, so that the wait ends with the new one. The knight has to be shown again afterwards, as
// nothing else here does it.
void KnightStage::c_roar() const {
    c_mus_free_all();
    c_wait(30);
    c_var_instance(knight, &Instance::visible, false);
    c_script([it = knight] {
        destroy_all<obj_deveda_zodivud_fx>();
        make<obj_deveda_zodivud_fx>(it->x + 20, it->y - 20);
    });
    c_wait_until([] { return !exists<obj_deveda_zodivud_fx>(); });
    c_var_instance(knight, &Instance::visible, true);
}
