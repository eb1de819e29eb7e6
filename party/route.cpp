#include "party/route.hpp"

#include "core/globals.hpp"
#include "engine/engine.hpp"

namespace {

constexpr std::size_t progress = 915, failed = 916;  // progress may be fractional
constexpr double phases[] = {4, 7, 20};              // where phases 2, 3 and 4 begin
constexpr int open_phase = 3;

constexpr std::size_t encounters[] = {531, 532, 533, 534, 535, 538, 556, 553, 554, 555, 559, 560, 561, 562, 563, 564, 565, 566, 567};
constexpr int not_fought = 0, frozen = 6;

}  // namespace

int scr_sideb_get_phase() {
    const double come = global::flag[progress];
    if (global::flag[failed] != 0 || come <= 0) return 0;
    return 1 + static_cast<int>(std::count_if(std::begin(phases), std::end(phases), [&](double begin) { return come >= begin; }));
}
bool scr_sideb_active() { return scr_sideb_get_phase() >= open_phase; }
void scr_sideb_fail() {
    if (global::flag[failed] == 0) global::flag[failed] = 1;
}

int scr_sideb_checkencounters() {
    return static_cast<int>(
        std::count_if(std::begin(encounters), std::end(encounters), [](std::size_t it) { return global::flag[it] != not_fought && global::flag[it] != frozen; }));
}
int scr_sideb_remainingencounters() {
    return static_cast<int>(std::count_if(std::begin(encounters), std::end(encounters), [](std::size_t it) { return global::flag[it] != frozen; }));
}
