// The commands, or words, of scenes. Each call adds a word to the running scene's queue (scr_cutscene_make). Its parameters are evaluated at the
// call, everything else when the word runs. All words up to the next wait run in one frame. docs/scenes.md shows a whole scene.
#pragma once

#include "cutscene/actor.hpp"
#include "cutscene/master.hpp"
#include "cutscene/sprite_sets.hpp"
#include "overworld/answers/emotes.hpp"
#include "text/messages.hpp"
#include "text/talk.hpp"

// --- Selecting and moving actors -----------------------------------------------------------------------------------

void c_sel(int slot);  // selects the actor for the following words
void c_walk(Direction, double speed, int frames);
void c_walk_wait(Direction, double speed, int frames);
void c_walkdirect(double x, double y, double frames);  // x or y 0: this coordinate stays
void c_walkdirect_wait(double x, double y, int frames);
void c_walkdirect_speed(double x, double y, double speed);
void c_walkdirect_speed_wait(double x, double y, double speed);
void c_jump(double x, double y, double speed, int frames);
void c_setxy(double x, double y);
void c_addxy(double dx, double dy);
void c_stickto(Ref<>, double relative_depth);
void c_halt();
void c_spin(double frames_a_quarter);
void c_actortorova();          // shows the player at its actor's place
void c_actortocaterpillar();   // shows the followers at their actors' places
void c_terminatekillactors();  // ends the scene and destroys its actors

// The three words above in one, as a scene's last word. If a follower was moved, all followers face Rova. With a direction, all of the party face it.
void c_party_back();
void c_party_back(Facing all_look);

// Runs words later, while the queue continues:  c_delaycmd(30, [] { c_facing("l"); });
void c_delaycmd(int frames, const std::function<void()>& words);
void c_delaywalkdirect(int delay, double x, double y, int frames);
void c_delayfacing(int delay, Facing);

// --- How the actor looks ---------------------------------------------------------------------------------------------

void c_facing(Facing);                 // "l", or a set of walking sprites such as "darozunhappy"
void c_all_look(const Cast&, Facing);  // Rova, Daroz and Duzazi
void c_friends_worry(const Cast&);     // Daroz and Duzazi look unhappy, to the right
void c_sprite(Sprite);
void c_pose(Sprite, double frame = 0, double speed = 0);  // replaces the walking sprites until c_autowalk(true)
void c_imagespeed(double pictures_a_frame);
void c_imageindex(double picture);
void c_visible(bool);
void c_flip(std::string_view axis);
void c_autowalk(bool);
void c_autofacing(bool);
void c_autodepth(bool);
void c_depth(double);
void c_animate(double first, double last, double speed);
void c_darud_preset(int number);     // a pose of the selected host, or of all hosts if none is selected
void c_darud_sprite(Sprite);         // with a bounce
void c_host(int pose, Sprite = {});  // a preset (names: stance:: in host/darud.hpp), unmirrored and with a bounce
void c_emote(Emote = "!", int frames = 30, double dx = 0, double dy = 0);
void c_shakeobj();
void c_shakeobj_instance(Ref<>);
void c_shakestep(double dx, double dy);  // one heavy step

// --- Texts -----------------------------------------------------------------------------------------------------------

void c_say(const Talk&, const std::vector<std::string>& values = {});     // opens the box and waits until it is closed
void c_say_on(const Talk&, const std::vector<std::string>& values = {});  // opens the box; the scene goes on meanwhile
// A question, and for each answer the words that follow it: c_ask(tea, {[] { c_say(poured); }, [] { c_walk("l", 4, 20); }});
void c_ask(const Talk& question, const std::vector<std::function<void()>>& answers, const std::vector<std::string>& values = {});
void c_msgset(int n, std::string_view text);
void c_msgsetloc(int n, std::string_view english, std::string_view key);
void c_msc(int number);
void c_msgside(std::string_view side);  // "any", "top", "bottom"
void c_msgzurasu(bool);                 // true: the text stays in its box when the view moves
void c_talk();
void c_talk_wait();
void c_wait_talk();
void c_wait_box(int message);  // until the message is shown

// --- Waiting ---------------------------------------------------------------------------------------------------------

void c_wait(double frames);
void c_wait_until(std::function<bool()>);
void c_waitcustom();      // sets the scene's `customcon` to 1 and waits for c_waitcustom_end
void c_waitcustom_end();  // not queued: ends the queue's current wait, whatever its condition

template <class T, class Value>
void c_wait_if(std::type_identity_t<Ref<T>> it, Value T::*field, std::string_view comparison, double value) {
    c_wait_until([=, how = std::string(comparison)] {
        if (!it) return true;
        const double now = static_cast<double>((*it).*field);
        return how == "=" ? same(now, value) : how == ">=" ? at_least(now, value) : at_most(now, value);
    });
}

// --- Values ----------------------------------------------------------------------------------------------------------

template <class T, class Value>
void c_var_instance(std::type_identity_t<Ref<T>> it, Value T::*field, std::type_identity_t<Value> value) {
    c_do([=](WordContext&) { (*it).*field = value; });
}
template <class T, class Value>
void c_var_lerp_instance(std::type_identity_t<Ref<T>> it, Value T::*field, double from, double to, int frames, double curve = ease::linear,
                         ease::Way way = ease::in) {
    c_do([=](WordContext& context) { scr_lerpvar(it, field, from, to, context.master.instant ? 0 : frames, curve, way); });
}
template <class T, class Value>
void c_var_lerp_to_instance(std::type_identity_t<Ref<T>> it, Value T::*field, double to, int frames, double curve = ease::linear, ease::Way way = ease::in) {
    c_do([=](WordContext& context) { scr_lerpvar(it, field, static_cast<double>((*it).*field), to, context.master.instant ? 0 : frames, curve, way); });
}
template <class T, class Value>
void c_var_lerp_add_instance(std::type_identity_t<Ref<T>> it, Value T::*field, double amount, int frames, double curve = ease::linear,
                             ease::Way way = ease::in) {
    c_do([=](WordContext& context) {
        const double now = static_cast<double>((*it).*field);
        scr_lerpvar(it, field, now, now + amount, context.master.instant ? 0 : frames, curve, way);
    });
}
// These change the selected actor.
template <class T, class Value>
void c_var(Value T::*field, std::type_identity_t<Value> value) {
    c_do([=](WordContext& context) { (*context.actor.template as<T>()).*field = value; });
}
template <class T, class Value>
void c_var_lerp(Value T::*field, double from, double to, int frames, double curve = ease::linear, ease::Way way = ease::in) {
    c_do([=](WordContext& context) { scr_lerpvar(context.actor.template as<T>(), field, from, to, context.master.instant ? 0 : frames, curve, way); });
}
template <class T, class Value>
void c_var_lerp_to(Value T::*field, double to, int frames, double curve = ease::linear, ease::Way way = ease::in) {
    c_do([=](WordContext& context) {
        const Ref<T> it = context.actor.template as<T>();
        scr_lerpvar(it, field, static_cast<double>((*it).*field), to, context.master.instant ? 0 : frames, curve, way);
    });
}
template <class T, class Value>
void c_var_lerp_add(Value T::*field, double amount, int frames, double curve = ease::linear, ease::Way way = ease::in) {
    c_do([=](WordContext& context) {
        const Ref<T> it = context.actor.template as<T>();
        const double now = static_cast<double>((*it).*field);
        scr_lerpvar(it, field, now, now + amount, context.master.instant ? 0 : frames, curve, way);
    });
}

// Calls any function when its turn comes.
void c_script(std::function<void()>);
using Repeated = std::shared_ptr<Ref<obj_script_delayed>>;
Repeated c_script_repeat(Ref<> target, int rate, std::function<void()>);  // every `rate` frames, until c_script_stop
void c_script_stop(Repeated);

// --- Sound, music, camera ----------------------------------------------------------------------------------------------

void c_soundplay(Sound);
void c_soundplay_x(Sound, double volume, double pitch);  // 0: unchanged
void c_mus_initloop(const std::string& file);
void c_mus_volume(double volume, int frames);
void c_mus_pitch(double pitch, int frames = 0);
void c_mus_pause();
void c_mus_resume();
void c_mus_free();
void c_mus_free_all();
void c_loopsfx(Sound);  // an effect that goes on until c_loopsfx_stop
void c_loopsfx_stop();

void c_pannable(bool);  // true: the camera stops following the player and can be panned
void c_pan(double x, double y, int frames);
void c_pan_wait(double x, double y, int frames);
void c_panspeed(double dx, double dy, int frames);
void c_panspeed_wait(double dx, double dy, int frames);
void c_panobj(Ref<>, int frames);
void c_shake();
void c_fadeout(int frames);  // 0: no fade
void c_fadeout_color(int frames, Colour);
