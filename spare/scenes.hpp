// Commands for the queue of older scenes, as in cutscene/verbs.hpp. The game doesn't use them now (docs/frame.md).
#pragma once

#include "cutscene/host/darud.hpp"
#include "cutscene/verbs.hpp"

void c_walkto_actor(int slot, double dx, double dy, int frames, bool align = true);  // relative to another actor; align: to its feet and centre
void c_walkto_object(Ref<>, double dx, double dy, int frames, bool align = true);
void c_walktoobject(Ref<>, double dx, double dy, int frames);
void c_walktoobject_wait(Ref<>, double dx, double dy, int frames);
void c_jump_in_place(double speed, int frames);
void c_jump_sprite(double x, double y, double speed, int frames, Sprite in_air, Sprite landed);
void c_setxy_instance(Ref<>, double x, double y);
void c_stickto_stop();
void c_delaywalk(int delay, Direction, double speed, int frames);
void c_depthobject(Ref<>, double offset);
void c_specialsprite(int number);
void c_msgnext(std::string_view text);
void c_msgnextloc(std::string_view english, std::string_view key);
template <class... Values>
void c_msgsetsubloc(int n, std::string_view english, std::string_view key, const Values&... values) {
    c_msgset(n, stringsetsubloc(english, key, values...));
}
template <class... Values>
void c_msgnextsubloc(std::string_view english, std::string_view key, const Values&... values) {
    c_msgnext(stringsetsubloc(english, key, values...));
}
void c_facenext(std::string_view speaker, int expression);
void c_msgface(std::string_view speaker, int n, int expression);
void c_speaker(std::string_view name);
void c_wait_box_end(int message = 0);  // until the message is typed completely
void c_fe(int expression);
void c_fefc(int expression, int portrait);  // portrait -2: unchanged
void c_soundplay_wait(Sound);
void c_wait_soundlength(Sound);
void c_shakex(double x, double y, int pace);
void c_fadein(int frames);
Ref<obj_darud_marker> scr_darud_marker(double x, double y, Ref<obj_actor_darud> source);
Ref<obj_darud_afterimage> scr_darud_afterimage(Ref<obj_actor_darud> source);

// Passes the instance's position at the time when the command runs:  c_arg_objectxy(lamp, 0, -20, c_setxy);
void c_arg_objectxy(Ref<>, double dx, double dy, const std::function<void(double x, double y)>& words);
void c_actormoveparty(int frames);                   // the party's actors walk back to the places of the hidden party
void c_actormoveparty_single(int slot, int frames);  // moves an actor back to the real position of the player (0) or a follower
void c_delaywalktoobject(int delay, Ref<>, double dx, double dy, int frames);
void c_delaywalktoobject_wait(int delay, Ref<>, double dx, double dy, int frames);
void c_actorsetsprites(Ref<obj_actor>, Sprite up, Sprite right, Sprite down, Sprite left);  // none: the actor keeps its own
void c_shakestep_x(double dx, double dy, int down_frames, int interval, int steps, bool with_sound);

void c_instant(bool on);  // in debug mode: if on, the following words reach their end state at once

template <class Value>
void c_globalvar(Value& variable, std::type_identity_t<Value> value) {
    c_do([&variable, value](WordContext&) { variable = value; });
}

template <class T>
void c_instance(double x, double y) {
    c_do([=](WordContext&) { make<T>(x, y); });
}
template <class T>
void c_actortoobject() {  // puts a new object in the actor's place
    c_do([](WordContext& context) {
        if (!context.actor) return;
        make<T>(context.actor->x, context.actor->y);
        context.actor->visible = false;
    });
}

template <class T, class Value>
void c_var_add_instance(std::type_identity_t<Ref<T>> it, Value T::*field, double amount) {
    c_do([=](WordContext&) { (*it).*field += static_cast<Value>(amount); });
}
template <class T, class Value>
void c_var_add(Value T::*field, double amount) {  // for the selected actor
    c_do([=](WordContext& context) { (*context.actor.template as<T>()).*field += static_cast<Value>(amount); });
}

// The values replace ~1, ~2, ...
void c_msgsetsub(int n, std::string_view format, const std::vector<std::string>& values);
void c_msgnextsub(std::string_view format, const std::vector<std::string>& values);
