// The encore begins: the party is caught in capsules, and everything is turned up. The rest of the third show is in refusal.cpp.
#include "core/border.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "cutscene/host/darud.hpp"
#include "pictures/borders.hpp"
#include "pictures/heroes.hpp"
#include "pictures/host.hpp"
#include "scenes/show/refusal.hpp"
#include "show/stage/capsule.hpp"
#include "show/stage/title_card.hpp"
#include "sounds/capsules.hpp"
#include "text/funnytext.hpp"

struct obj_dw_gameshow_stage_fire;

namespace {

// \O1 to \O3 refer to the slots in Word. The second box is the host's first, and
// host_turns_everything_up() waits for it by number.
const Talk in_control = {"refusal_in_control",
                         {{"daroz", 'I', "* Hey!^1 HEY!^1 Let us OUT!"},
                          {"darud", "* I'm holding the REMOTE now!^1 ZOVA!^1 Turn it all UP!"},
                          {"darud", "* MORE \\O1!"},
                          {"darud", "* MORE \\O2!"},
                          {"darud", "* Lovely^1, endless \\O3!!"}}};

// The values are the numbers after \O in in_control. They start at 1 because refusal.cpp uses 0
// for `city`.
enum Word { quizzes = 1, challenges, fun_loop };  // words that jump

// Fades to the distorted song, which starts at the same position and pitch.
void distort_music() {
    constexpr int time = 30;
    const Sound old = global::currentsong[1];
    const Sound distorted = mus_loop(snd_init("baci_distort.ogg"));
    // Read before the gain is set to 0, since it is the level that the fade at the end has to
    // reach.
    const double full = audio::gain(distorted);
    audio::gain(distorted, 0);
    audio::pitch(distorted, audio::pitch(old));
    audio::seek(distorted, audio::position(old));
    snd_volume(old, 0, time);
    snd_volume(distorted, full, time);
}

}  // namespace

// The capsule is made when the queue gets here, not when capture() is called. The lambda therefore
// holds its own copy of the reference to the actor.
void obj_ch3_GSC07::capture(const Ref<obj_actor>& who, int mode, double depth) const {
    c_soundplay(snd_capsule);
    c_script([=] { capsule_for(who, mode, depth)->catch_character(); });
}

void obj_ch3_GSC07::turn_red(double how_far) const { c_var_instance(bg_vfx, &obj_ch3_GSC07_bg::palette_index, how_far); }

void obj_ch3_GSC07::host_shuts_party_in() {
    // Knocks a figure aside and shakes it. party_is_trapped() later takes back Daroz's (-2, 5) in
    // full, but only 2 of Duzazi's 4 pixels.
    const auto jolt = [](int who, double dx, double dy) {
        c_sel(who);
        c_addxy(dx, dy);
        c_shakeobj();
    };
    c_script([] { the<obj_border_controller>()->set_border(border_encore); });
    capture(rova_actor, obj_ch3_GSC07_gacha::rova, layer::standing_at(290));
    c_wait(10);
    c_script([this] { bg_vfx->turn_red(); });
    lights_down(0, 1);
    turn_red(0.3);
    c_var_instance(gameshow_screen, &obj_dw_gameshow_screen::screen_state, "city_ruined");
    c_sel(cast.rova);
    c_facing("d");
    turn_red(0.6);
    // Daroz's capsule stands at 300, the others at 290, which draws his in front of theirs.
    capture(daroz_actor, obj_ch3_GSC07_gacha::daroz_caught, layer::standing_at(300));
    jolt(cast.daroz, -2, 5);
    c_wait(10);
    capture(duzazi_actor, obj_ch3_GSC07_gacha::duzazi, layer::standing_at(290));
    c_wait(10);
    turn_red(1);
    jolt(cast.duzazi, 4, 0);
}

void obj_ch3_GSC07::host_turns_everything_up() {
    // The words have to be in their slots before in_control is said, because its text refers to
    // them.
    c_script([] {
        scr_funnytext_init(quizzes, 0, 0, scr_loc_get_sprite("spr_funnytext_quizzes"));
        scr_funnytext_init(challenges, 0, -14, scr_loc_get_sprite("spr_funnytext_physical_challenges"));
        scr_funnytext_init(fun_loop, 0, langopt(-14, -2), scr_loc_get_sprite("spr_funnytext_fun_loop"));
    });
    c_say_on(in_control);
    c_wait_box(in_control.message(2));
    c_darud_preset(stance::frozen);
    c_darud_sprite(spr_darud_turns_up);
    c_sel(host);
    c_imagespeed(1.5);
    // Song first, then pitch, then distort_music() below: that function copies the pitch and
    // position the old song has at that moment, so the new one joins at 1.5 as well.
    c_mus_resume();
    c_mus_pitch(1.5);
    c_script([] { make<obj_dw_gameshow_stage_fire>(0, 0); });
    c_var_instance(bg_vfx, &obj_ch3_GSC07_bg::color_changing, true);
    c_script(distort_music);
    // Applies to the host, who is still selected from above; another c_sel() in between would
    // speed up the wrong figure.
    c_var_lerp<Instance>(&Instance::frame_speed, 1, 2, 20);
    c_wait_talk();
}

void obj_ch3_GSC07::party_is_trapped() {
    c_sel(cast.duzazi);
    c_autowalk(false);
    c_sprite(spr_duzazi_trapped);
    c_addxy(-2, 0);
    c_imagespeed(0.1);
    c_sel(cast.daroz);
    c_facing("d");
    c_autowalk(false);
    c_addxy(2, -5);
    // From this command on, step() calls punch_glass() in each frame, even during the waits below,
    // until the custom wait is reached.
    c_var_instance(this, &obj_ch3_GSC07::daroz_punch, true);
    c_wait(30);
    c_darud_preset(stance::at_rest);
    c_darud_sprite(spr_darud_hooray_armsup);
    c_wait(30);
    c_mus_free_all();
    c_title_card();
}
