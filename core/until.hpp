// What a sequence waits for when it isn't a number of frames.
//
//     co_await until([this] { return kettle->boils; });
//     co_await make<obj_ball_game>();        until it is gone; the same with a box: co_await say(hello);
//     co_await clock_shows(timer, 132);
//
// `frames(n)` lies between two things. It is no time of day: who is made in one frame begins in the next, which is his first.
// What happens at a fixed frame of somebody's life asks his clock, which his step has counted on before the sequence goes on.
#pragma once

#include <functional>

#include "core/sequence.hpp"
#include "engine/object.hpp"

// Asked in every step, for the first time at once.
inline Sequence until(std::function<bool()> it_is_so) {
    while (!it_is_so()) co_await frames(1);
}
inline Sequence clock_shows(const int& clock, int time) {
    while (clock < time) co_await frames(1);
}
template <class T>
auto operator co_await(const Ref<T>& it) {
    return until([it] { return !it; }).operator co_await();
}
