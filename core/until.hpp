// Conditions that a sequence can wait for, in addition to frames(n).
//
//     co_await until([this] { return kettle->boils; });
//     co_await make<obj_ball_game>();        until it is gone; the same with a box: co_await say(hello);
//     co_await clock_shows(timer, 132);
//
// `frames(n)` is the time between two actions, not an absolute time: an object made in one frame takes its first step in the next one. For an action
// at a fixed frame of an object's life, wait for the object's timer. Its step has counted it up before the sequence resumes.
#pragma once

#include <functional>

#include "core/sequence.hpp"
#include "engine/object.hpp"

// Checks the condition at once, then in every step.
inline Sequence until(std::function<bool()> condition) {
    while (!condition()) co_await frames(1);
}
inline Sequence clock_shows(const int& clock, int time) {
    while (clock < time) co_await frames(1);
}
template <class T>
auto operator co_await(const Ref<T>& it) {
    return until([it] { return !it; }).operator co_await();
}
