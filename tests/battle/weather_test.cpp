#include <doctest/doctest.h>

#include "battle/bullets/box.hpp"
#include "battle/state.hpp"
#include "core/globals.hpp"
#include "enemies/weather/mascots.hpp"
#include "enemies/weather/weather.hpp"
#include "tests/battle/fighter.hpp"

TEST_CASE("who only strikes the weather couple sees the same sky mirrored, then from below, and is praised for nothing") {
    Fighter fighter(113);
    std::vector<std::string> suns;  // where it stands in each round
    const auto says = [](std::string_view words) { return global::battlemsg.find(words) != std::string::npos; };
    bool attacked = false;
    while (suns.size() < 6 && fighter.frames < 20000) {
        Fighter::everybody_has(9000);
        fighter.frame();
        constexpr int looks_around = 2;  // rounds; then the host says what to press
        if (scr_isphase(Phase::menu) && suns.size() >= looks_around) CHECK((says("ILoveTV") || says("under ACT")));
        const Ref<obj_dezoda_mascotattack> attack = the<obj_dezoda_mascotattack>();
        const bool attacks = attack && attack->mascot[0];
        if (!attacks || std::exchange(attacked, true)) {
            attacked = attacks;
            continue;
        }
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        const obj_weather_mascot& sun = *attack->mascot[0];
        suns.push_back(std::string(sun.x > box->x ? "right" : "left") + (sun.y < box->y ? "" : ", below"));
    }
    CHECK(suns == std::vector<std::string>{"right", "right", "left", "left", "right, below", "right, below"});
}
