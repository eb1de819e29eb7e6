// Waiting, sound, music and the camera.
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "cutscene/verbs.hpp"
#include "gfx/fades.hpp"
#include "gfx/shake.hpp"
#include "overworld/camera.hpp"
#include "overworld/walking/player.hpp"

// --- Waiting -----------------------------------------------------------------------------------------------------------

void c_wait(double frames) {
    // The frame count starts at 0, so c_wait(3) waits at 0, 1 and 2 and goes on at 3. In an
    // instant scene at most one frame is waited, and c_wait(0) doesn't wait at all.
    c_word([=](WordContext& context) { return context.frames < (context.master.instant ? std::min(1.0, frames) : frames) ? Flow::wait : Flow::go_on; });
}
// The condition is tested on the first run as well, so one that already holds costs no frame.
// Instant scenes get no shortcut here: the condition must be able to come true in them too.
void c_wait_until(std::function<bool()> holds) {
    c_word([holds = std::move(holds)](WordContext&) { return holds() ? Flow::go_on : Flow::wait; });
}

// The callback runs once, at frame 0. After that the word asks to wait on every run, so it is
// c_waitcustom_end that lets the queue go on. Without a master object there is no wait.
void c_waitcustom() {
    c_word([](WordContext& context) {
        if (!context.master.master_object) return Flow::go_on;
        if (context.frames == 0 && context.master.on_custom) context.master.on_custom();
        return Flow::wait;
    });
}
void c_waitcustom_end() {
    if (const Ref<obj_cutscene_master> master = the<obj_cutscene_master>()) master->stop_waiting();
}

void c_script(std::function<void()> act) {
    c_do([act = std::move(act)](WordContext&) { act(); });
}
// The shared reference is made at the call but filled when the word runs. This lets c_script_stop
// be queued with it before the repeating script exists.
Repeated c_script_repeat(Ref<> target, int rate, std::function<void()> act) {
    const Repeated repeated = std::make_shared<Ref<obj_script_delayed>>();
    c_do([=](WordContext&) { *repeated = scr_script_repeat(target, -1, rate, act); });
    return repeated;
}
void c_script_stop(Repeated repeated) {
    c_do([=](WordContext&) { safe_delete(*repeated); });
}

// --- Sound and music -----------------------------------------------------------------------------------------------------

void c_soundplay(Sound sound) { c_soundplay_x(sound, 1, 1); }
void c_soundplay_x(Sound sound, double volume, double pitch) {
    c_do([=](WordContext& context) {
        // A value of 0 is turned into 1, so this word can't be used to play a sound at volume 0.
        const auto own_unless_given = [](double value) { return same(value, 0) ? 1 : value; };
        if (!context.master.instant) snd_play(sound, own_unless_given(volume), own_unless_given(pitch));
    });
}

void c_mus_initloop(const std::string& file) {
    c_script([=] { mus_initloop(file); });
}
void c_mus_volume(double volume, int frames) {
    // The song is looked up when the word runs, so one started by an earlier c_mus_initloop in the
    // queue is the one changed.
    c_script([=] { mus_volume(global::currentsong[1], volume, frames); });
}
void c_mus_pitch(double pitch, int frames) {
    c_script([=] { snd_pitch_time(global::currentsong[1], pitch, frames); });
}
void c_mus_pause() {
    c_script([] { snd_pause(global::currentsong[1]); });
}
void c_mus_resume() {
    c_script([] { snd_resume(global::currentsong[1]); });
}
void c_mus_free() {
    c_script([] { snd_free(global::currentsong[0]); });
}
void c_mus_free_all() {
    c_script([] { snd_free_all(); });
}

// The master remembers a single looping sound. Stop it before starting another, or c_loopsfx_stop
// reaches only the later one.
void c_loopsfx(Sound sound) {
    c_do([=](WordContext& context) { context.master.mysound = snd_loop(sound); });
}
void c_loopsfx_stop() {
    c_do([](WordContext& context) { snd_stop(context.master.mysound); });
}

// --- The camera and the light ----------------------------------------------------------------------------------------------

void c_pannable(bool on) {
    c_script([=] { the<obj_mainchara>()->cutscene = on; });
}
void c_pan(double x, double y, int frames) {
    c_do([=](WordContext& context) { scr_pan_lerp(x, y, context.master.instant ? 0 : frames); });
}
void c_pan_wait(double x, double y, int frames) {
    c_pan(x, y, frames);
    c_wait(frames);
}
void c_panspeed(double dx, double dy, int frames) {
    c_do([=](WordContext& context) {
        // An instant scene jumps to where the pan would have ended: 2 pixels a frame for 30 frames
        // is 60 pixels from the present view.
        if (context.master.instant) scr_pan_lerp(camerax() + dx * frames, cameray() + dy * frames, 0);
        else scr_pan(dx, dy, frames);
    });
}
void c_panspeed_wait(double dx, double dy, int frames) {
    c_panspeed(dx, dy, frames);
    c_wait(frames);
}
void c_panobj(Ref<> it, int frames) {
    c_do([=](WordContext& context) {
        // The target is checked when the word runs, since it may have gone since the call.
        if (it) scr_pan_to_obj(it, context.master.instant ? 0 : frames);
    });
}
void c_shake() {
    c_do([](WordContext& context) {
        if (!context.master.instant) make<obj_shake>();
    });
}
void c_fadeout(int frames) { c_fadeout_color(frames, colour::black); }
void c_fadeout_color(int frames, Colour colour) {
    // The test is made at the call, so with 0 frames no word is queued.
    if (frames > 0) c_script([=] { scr_fadeout(frames)->colour = colour; });
}
