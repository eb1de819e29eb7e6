/*
 * Works out the phase of a route from two flags, its progress and a mark of failure, and can set
 * that mark, which from then on makes the phase 0.
 */
#include "party/route.hpp"

#include "core/globals.hpp"
#include "engine/engine.hpp"
#include "flags/earlier_chapters.hpp"

namespace {

constexpr double phases[] = {4, 7, 20};  // values of the flag from which phases 2, 3 and 4 begin
constexpr int open_phase = 3;

}  // namespace

int scr_sideb_get_phase() {
    const double come = global::flag[flag_frost_progress];
    if (global::flag[flag_frost_failed] != 0 || come <= 0) return 0;
    // A progress of 7 has reached 4 and 7 but not 20, which gives 1 + 2 = phase 3, the first
    // active one.
    return 1 + static_cast<int>(std::count_if(std::begin(phases), std::end(phases), [&](double begin) { return come >= begin; }));
}
bool scr_sideb_active() { return scr_sideb_get_phase() >= open_phase; }
void scr_sideb_fail() {
    if (global::flag[flag_frost_failed] == 0) global::flag[flag_frost_failed] = 1;
}
