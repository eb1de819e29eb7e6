// Writers, messages, and actions when a box is closed. The game doesn't use these functions now (docs/frame.md).
#pragma once

#include <optional>

#include "engine/object.hpp"
#include "overworld/answers/message_actions.hpp"
#include "text/messages.hpp"
#include "text/writer.hpp"

// The name is enough to declare a Ref as a return type. Code that uses the dialoguer's members
// needs text/dialoguer.hpp.
struct obj_dialoguer;

std::optional<int> scr_getmsgno();  // number of the message that a text shows
void scr_writetext(int msc, std::string_view text, int face, int style);
// The values are put into the text at the call, before msgnext gets it.
template <class... Values>
void msgnextsubloc(std::string_view english, std::string_view key, const Values&... values) {
    msgnext(stringsetsubloc(english, key, values...));
}
void scr_writer_setspeed(int frames_a_letter);
void scr_writer_autocenter(int on);
void scr_writer_setshake(double pixels);
void scr_nextmsg(Ref<obj_writer>);
void scr_windowcaption();  // sets the window's title

Ref<obj_dialoguer> scr_talkroom();  // the field menu's "Talk"

std::array<std::string, 11> unused_monologue();

// T and Value are deduced from `field` alone, because type_identity_t keeps the other parameters
// out of it. So an int can be passed for a double field. The value is copied now and written when
// the wait is over.
template <class T, class Value>
void scr_var_set_boxwait(std::type_identity_t<Ref<T>> target, int message, Value T::*field, std::type_identity_t<Value> value) {
    scr_script_boxwait(target, message, [=] { (*target).*field = value; });
}
template <class T, class Value>
void scr_var_set_boxwait_end(std::type_identity_t<Ref<T>> target, int message, Value T::*field, std::type_identity_t<Value> value) {
    scr_script_boxwait_end(target, message, [=] { (*target).*field = value; });
}
template <class Value>
void scr_globalvar_boxwait(Ref<> target, int message, Value& variable, std::type_identity_t<Value> value) {
    // The variable is captured by reference and must outlive the wait: a global will do, a
    // caller's local won't. The value is a copy.
    scr_script_boxwait(target, message, [&variable, value] { variable = value; });
}
// `target` matters only to the wait; the variable needn't belong to it.
template <class Value>
void scr_globalvar_boxwait_end(Ref<> target, int message, Value& variable, std::type_identity_t<Value> value) {
    scr_script_boxwait_end(target, message, [&variable, value] { variable = value; });
}
