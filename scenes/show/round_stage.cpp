/*
 * Holds the steps that the scenes after a round share. set_the_stage() has to come first: it
 * places the figures at once and fills `host`, `screen`, `audience` and `meter`, which the other
 * methods use. Those methods only queue commands, so a scene can call them in a row, with
 * show_results() before bring_the_meter().
 */
#include "scenes/show/round_stage.hpp"

#include "core/language.hpp"
#include "core/layers.hpp"
#include "cutscene/host/darud.hpp"
#include "show/stage/laugh_track.hpp"
#include "sounds/crowd.hpp"

namespace {
constexpr double host_x = 524, host_y = 290, in_the_wings = 760;  // host_x: beside the text on the screen
constexpr double beside_the_meter = 488;
constexpr int dark_time = 20, fade_in_time = 20, entry_time = 10;  // frames
}  // namespace

struct obj_bows;

void obj_round_scene::prepare() {
    make<obj_laugh_track>();
    // obj_bows is only declared in this file, so it is made through its type object instead of
    // make<obj_bows>().
    make(type_of<obj_bows>(), 0, 0);
}

void obj_round_scene::set_the_stage() {
    screen = the<obj_dw_gameshow_screen>();
    audience = the<obj_ch3_audience>();
    host = add_host(cast, in_the_wings, host_y);
    // The three stand at x 82, 164 and 246. They are transparent until show_results() fades them
    // in.
    double place = 82;
    for (const Ref<obj_actor>& actor : {cast.rova_actor, cast.daroz_actor, cast.duzazi_actor}) {
        actor->put(place, 240);
        scr_actor_facing(actor, "r");
        actor->alpha = 0;
        place += 82;
    }
    audience->audience_active = true;
    audience->audience_pause = false;
    meter = make<obj_dw_tv_funometer>(640, 60);
    meter->depth = layer::glass - 10;  // behind the figures on the stage
    c_host(stance::standing);
}

void obj_round_scene::show_results(const std::string& round, const std::string& state, const std::string& sub_state) const {
    c_wait(dark_time);
    for (const Ref<obj_actor>& actor : {cast.rova_actor, cast.daroz_actor, cast.duzazi_actor}) c_var_lerp_instance(actor, &Instance::alpha, 0, 1, fade_in_time);
    c_wait(fade_in_time);
    c_sel(host);
    c_var_lerp_to<Instance>(&Instance::x, host_x, entry_time, ease::quad, ease::out);
    // The results move aside during the same 10 frames in which the host slides in. Without an
    // evaluation screen, this step does nothing.
    c_script([=, this] {
        if (const Ref<obj_screen_results> results = screen->evaluation_screen)
            scr_lerpvar(results, &obj_screen_results::aside, 0, 1, entry_time, ease::quad, ease::out);
    });
    c_wait(entry_time);
    // Runs long after show_results() has returned, so the strings are captured as copies;
    // references to the caller's arguments could be dangling by then.
    c_script([=, this] {
        screen->round_text = round;
        screen->switch_game_screen_target = state;
        screen->screen_sub_state = sub_state;
        screen->switch_game_screen = true;
        audience->audience_show = true;
    });
    c_mus_free_all();  // the results' song is still playing in this room
    c_mus_initloop("ch3_tvtime.ogg");
    c_mus_volume(0.7, 0);
    c_soundplay(snd_crowd_cheer);
    c_wait(30);
    c_host(stance::cheering);
}

void obj_round_scene::bring_the_meter(double fun) const {
    // Starts where set_the_stage() has put the meter. The host makes room in the same 12 frames,
    // and the value is set only after both have arrived.
    c_var_lerp_instance(meter, &Instance::x, 640, langopt(569, 549), 12, ease::quad, ease::out);
    c_sel(host);
    c_var_lerp_to<Instance>(&Instance::x, beside_the_meter, 12, ease::quad, ease::out);
    c_wait(12);
    have_fun(fun);
}
void obj_round_scene::have_fun(double fun) const { c_var_instance(meter, &obj_dw_tv_funometer::fun, fun); }
