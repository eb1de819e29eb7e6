/*
 * Builds the named waves from the strengths of their overtones and looks them up. A wave has
 * several tables of one period, each with half as many overtones as the one before, and the pitch
 * decides which is read. The waves are built at the first lookup and stay until the program ends,
 * so pointers to them and to their tables can be kept.
 */
#include "sound_wave.hpp"

#include <algorithm>
#include <cmath>
#include <map>
#include <numbers>

namespace resc {

namespace {

constexpr double highest_heard = 18000;
constexpr std::size_t most_overtones = 512;

template <class Loudness>
std::vector<double> overtones(Loudness loudness) {
    std::vector<double> all(most_overtones);
    for (std::size_t i = 0; i < all.size(); i++) all[i] = loudness(static_cast<int>(i) + 1);
    return all;
}

const std::map<std::string, Wave>& waves() {
    static const std::map<std::string, Wave> all = {
        {"sine", Wave({1})},
        {"triangle", Wave(overtones([](int n) { return n % 2 == 0 ? 0.0 : (n % 4 == 1 ? 1.0 : -1.0) / (n * n); }))},
        {"saw", Wave(overtones([](int n) { return 0.6 / n; }))},
        {"square", Wave(overtones([](int n) { return n % 2 == 0 ? 0.0 : 1.0 / n; }))},
        {"flute", Wave({1, 0.32, 0.12, 0.03, 0.02})},
        {"whistle", Wave({1, 0.06, 0.1, 0.01, 0.03})},
        {"reed", Wave({1, 0.08, 0.62, 0.1, 0.4, 0.14, 0.18, 0.1, 0.08, 0.05, 0.04})},
        {"organ", Wave({0.8, 0.7, 0.35, 0.5, 0.0, 0.25, 0.0, 0.3, 0.0, 0.0, 0.0, 0.1})},
        {"strings", Wave({0.8, 0.65, 0.5, 0.42, 0.3, 0.26, 0.2, 0.14, 0.13, 0.1, 0.07, 0.06, 0.05, 0.04, 0.03, 0.02})},
        {"brass", Wave({0.6, 0.8, 0.9, 0.7, 0.6, 0.42, 0.36, 0.28, 0.2, 0.15, 0.12, 0.09, 0.06, 0.05, 0.03, 0.02})},
        {"bell", Wave({1, 0, 0, 0.35, 0, 0, 0, 0, 0.08, 0.05})},
        {"hammer", Wave({1, 0.72, 0.42, 0.3, 0.2, 0.13, 0.05, 0.01, 0.04, 0.05, 0.03, 0.02})},  // of a string hit at an eighth of it
        {"toy", Wave({1, 0.7, 0, 0.45, 0, 0.2, 0, 0.12})},
    };
    return all;
}

}  // namespace

// Ten tables, with up to 512, 256 and so on down to 1 overtone.
Wave::Wave(const std::vector<double>& overtones) {
    std::vector<double> sine(size);
    for (std::uint32_t i = 0; i < size; i++) sine[i] = std::sin(2 * std::numbers::pi * i / size);
    std::size_t count = most_overtones;
    do {
        auto& table = tables.emplace_back(size + 1);
        for (std::size_t n = 1; n <= std::min(count, overtones.size()); n++)
            if (const double loudness = overtones[n - 1]; loudness != 0)
                for (std::size_t i = 0; i < size; i++) table[i] += static_cast<float>(loudness * sine[i * n % size]);
        // The first sample again, so that reading between the last one and its successor needs no
        // wrapping.
        table[size] = table[0];
        count /= 2;
    } while (count > 0);
}

const float* Wave::table(double hz) const {
    std::size_t i = 0;
    // At 440 Hz, 512 overtones would reach 225280 Hz; four halvings leave 32, up to 14080 Hz.
    // Overtones beyond half the sample rate would come back as false, lower tones.
    for (double top = hz * most_overtones; top > highest_heard && i + 1 < tables.size(); top /= 2) i++;
    return tables[i].data();
}

const Wave* find_wave(const std::string& name) {
    const auto found = waves().find(name);
    // Null for an unknown name.
    return found == waves().end() ? nullptr : &found->second;
}

std::string wave_names() {
    std::string names;
    for (const auto& [name, wave] : waves()) names += (names.empty() ? "" : ", ") + name;
    return names;
}

}  // namespace resc
