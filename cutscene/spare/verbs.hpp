// Words that nothing in the game says now. They are whole: who needs one finds it here, and may move it back.
#pragma once

#include "cutscene/host/darud.hpp"
#include "cutscene/verbs.hpp"

void c_walktoobject(Ref<>, double dx, double dy, int frames);
void c_walktoobject_wait(Ref<>, double dx, double dy, int frames);
void c_stickto_stop();
void c_delaywalk(int delay, Direction, double speed, int frames);
void c_depthobject(Ref<>, double offset);
void c_specialsprite(int number);
void c_msgnextloc(std::string_view english, std::string_view key);
template <class... Values>
void c_msgsetsubloc(int n, std::string_view english, std::string_view key, const Values&... values) {
    // The finished string is built at this call, not when the queue reaches the word. A value that
    // changes while the scene plays is shown as it was at queueing; to read it later, make the
    // call inside c_then.
    c_msgset(n, stringsetsubloc(english, key, values...));
}
template <class... Values>
void c_msgnextsubloc(std::string_view english, std::string_view key, const Values&... values) {
    // Here too the values are fixed at the call. The text goes to c_msgnext, which takes no n, so
    // the order of the calls matters instead of a number.
    c_msgnext(stringsetsubloc(english, key, values...));
}
void c_facenext(std::string_view speaker, int expression);
void c_msgface(std::string_view speaker, int n, int expression);
void c_speaker(std::string_view name);
void c_fe(int expression);
void c_fefc(int expression, int portrait);
void c_soundplay_wait(Sound);
void c_wait_soundlength(Sound);
void c_shakex(double x, double y, int pace);
void c_fadein(int frames);
Ref<obj_darud_marker> scr_darud_marker(double x, double y, Ref<obj_actor_darud> source);
Ref<obj_darud_afterimage> scr_darud_afterimage(Ref<obj_actor_darud> source);
