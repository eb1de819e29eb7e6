// A save and a load: the player shouldn't notice either. Written in memory, so that no disk's flush is counted.
#include <fmt/core.h>

#include <chrono>

#include "tests/save/saves.hpp"

namespace {

template <class Act>
double median(Act act) {
    std::vector<double> times;
    for (int i = 0; i < 99; i++) {
        const auto began = std::chrono::steady_clock::now();
        act();
        times.push_back(std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - began).count());
    }
    std::sort(times.begin(), times.end());
    return times[times.size() / 2];
}

}  // namespace

void bench_saves() {
    Saves saves;
    play_on(0.1);
    std::string wrong;
    fmt::print("{:<48}{:>8.2f} ms   at most 5\n", "save", median([&] { wrong += scr_save(); }));
    fmt::print("{:<48}{:>8.2f} ms   at most 10\n", "load", median([&] { wrong += scr_load(); }));
    fmt::print("{}", wrong);
}
