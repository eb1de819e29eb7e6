// What the great battles cost whom: build/mossgrove-tests -ns -tc="what the battles cost" prints it. COST_OF=115 takes one of them,
// MANY_FIGHTS=5 five kinds of luck.
#include <doctest/doctest.h>

#include <cstdlib>

#include "battle/bullets/soul.hpp"
#include "battle/state.hpp"
#include "core/globals.hpp"
#include "party/party.hpp"
#include "tests/battle/fighter.hpp"

namespace {

constexpr struct {
    const char* name;
    int encounter;
} battles[] = {{"weather", 113}, {"Veradez", 111}, {"Rozozi", 114}, {"water cooler", 139}, {"knight", 115}};

struct Player {
    const char* name;
    int late = 0;  // frames
    bool moves = true;
    bool defends = false;  // instead of striking
};
constexpr Player players[] = {{"perfect"}, {"0.1 s late", 3}, {"0.2 s late", 6}, {"idle", 0, false}, {"0.1 s late, and defends", 3, true, true}};

struct Cost {
    double seconds = 0, lost = 0;  // the party's hit points, so many times
    int rounds = 0;
};

// Who is kept alive gets back at once what he loses.
Cost cost_of(int encounter, const Player& player, unsigned luck, bool kept_alive) {
    constexpr long longest = 30L * 60 * 12;
    constexpr double plenty = 5000;
    Fighter fighter(encounter, luck);
    fighter.late = player.late;
    double all = 0, lost = 0;
    for (const int slot : slots) all += global::maxhp[character_in(slot)];
    while (global::fighting == 0) fighter.frame();
    Cost cost;
    while (fighter.frames < longest) {
        const bool flies = exists<obj_heart>();
        fighter.manner = !flies && player.defends ? Fighter::gives_up : flies && !player.moves ? Fighter::still : Fighter::strikes;
        if (kept_alive) Fighter::everybody_has(plenty);
        fighter.frame();
        if (global::fighting == 0) break;
        for (const int slot : slots) {
            const double less = plenty - global::hp[character_in(slot)];
            if (less < plenty / 2) lost += std::max(0.0, less);  // else a won battle has given back what there is room for
        }
        cost.rounds += !flies && exists<obj_heart>();
    }
    cost.seconds = static_cast<double>(fighter.frames) / 30;
    cost.lost = lost / all;
    return cost;
}

}  // namespace

TEST_CASE("what the battles cost" * doctest::skip()) {
    const char *const only = std::getenv("COST_OF"), *const many = std::getenv("MANY_FIGHTS");
    const unsigned lucks = many ? static_cast<unsigned>(std::atoi(many)) : 1;
    for (const auto& battle : battles)
        for (const Player& player : players) {
            if (only && std::atoi(only) != battle.encounter) continue;
            std::string each;
            for (unsigned luck = 1; luck <= lucks; luck++) {
                const Cost real = cost_of(battle.encounter, player, luck, false);
                each += fmt::format("  {} rounds in {:.0f} s", real.rounds, real.seconds);
                if (player.defends) continue;  // for ever, if nobody fell
                const Cost kept = cost_of(battle.encounter, player, luck, true);
                each += fmt::format(" (kept alive: {:.0f} s, {:.0f} %)", kept.seconds, 100 * kept.lost);
            }
            MESSAGE(fmt::format("{}, {}:{}", battle.name, player.name, each));
        }
}
