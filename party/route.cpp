#include "party/route.hpp"

#include "core/globals.hpp"
#include "engine/engine.hpp"
#include "flags/earlier_chapters.hpp"

namespace {

constexpr double phases[] = {4, 7, 20};  // where phases 2, 3 and 4 begin
constexpr int open_phase = 3;

constexpr int not_fought = 0, frozen = 6;

template <class Test>
int count_encounters(Test test) {
    int count = test(flag_frost_fight_alone, global::flag[flag_frost_fight_alone]);
    for (const FlagRow& row : {flag_frost_fights_1, flag_frost_fights_2, flag_frost_fights_3})
        for (int i = 0; i < row.count; i++) count += test(row + i, global::flag[row + i]);
    return count;
}

}  // namespace

int scr_sideb_get_phase() {
    const double come = global::flag[flag_frost_progress];
    if (global::flag[flag_frost_failed] != 0 || come <= 0) return 0;
    return 1 + static_cast<int>(std::count_if(std::begin(phases), std::end(phases), [&](double begin) { return come >= begin; }));
}
bool scr_sideb_active() { return scr_sideb_get_phase() >= open_phase; }
void scr_sideb_fail() {
    if (global::flag[flag_frost_failed] == 0) global::flag[flag_frost_failed] = 1;
}

int scr_sideb_checkencounters() {
    return count_encounters([](Flag flag, Number outcome) {
        const bool failed = outcome != not_fought && outcome != frozen;
        if (failed) note("failure at global.flag[{}], result: {}", flag.number, double{outcome});
        return failed;
    });
}
int scr_sideb_remainingencounters() {
    return count_encounters([](Flag flag, Number outcome) {
        note("global.flag[{}], result: {}", flag.number, double{outcome});
        return outcome != frozen;
    });
}
