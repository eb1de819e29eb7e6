// Measures and prints the benchmarks' figures.
#pragma once

#include <fmt/core.h>

#include <algorithm>
#include <chrono>
#include <vector>

namespace bench {

// Calls `act` as often as `turns` says. Returns the times in milliseconds, the shortest first.
template <class Act>
std::vector<double> times(int turns, Act act) {
    std::vector<double> took;
    for (int i = 0; i < turns; i++) {
        const auto began = std::chrono::steady_clock::now();
        act();
        took.push_back(std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - began).count());
    }
    std::sort(took.begin(), took.end());
    return took;
}
template <class Act>
double median(int turns, Act act) {
    return times(turns, act)[static_cast<std::size_t>(turns / 2)];
}

// `wanted`: the acceptable value, such as "at most 10"
inline void row(const char* what, double value, const char* unit, const char* wanted = "") {
    fmt::print("    {:<48}{:>9.{}f} {:<6}{}\n", what, value, value < 10 ? 3 : 0, unit, wanted);
}

}  // namespace bench
