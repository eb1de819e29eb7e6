// Words that nothing in the game says now. They are whole: who needs one finds it here, and may move it back.
#pragma once

#include "overworld/answers/message_actions.hpp"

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
    scr_script_boxwait(target, message, [&variable, value] { variable = value; });
}
template <class Value>
void scr_globalvar_boxwait_end(Ref<> target, int message, Value& variable, std::type_identity_t<Value> value) {
    scr_script_boxwait_end(target, message, [&variable, value] { variable = value; });
}
