// Measures what the great battles cost different players: `build/mossgrove-tests -ns -tc="what the battles cost"` prints how long a battle lasts,
// which share of its hit points the party loses while the test keeps it alive, and how many rounds it survives without that. COST_OF=115 runs only
// this encounter, MANY_FIGHTS=5 uses five random seeds.
#include <doctest/doctest.h>

#include <cstdlib>

#include "battle/bullets/soul.hpp"
#include "battle/state.hpp"
#include "core/globals.hpp"
#include "party/party.hpp"
#include "rooms/tests.hpp"
#include "tests/battle/fighter.hpp"

namespace {

constexpr struct {
    const char* name;
    int encounter;
} battles[] = {{"weather", 113}, {"Veradez", 111}, {"Rozozi", 114}, {"host", 121}, {"water cooler", 139}, {"knight", 115}};

struct Player {
    const char* name;
    int reaction_frames = 0;
    bool moves = true;
};
constexpr Player players[] = {{"perfect"}, {"0.1 s late", 3}, {"0.2 s late", 6}, {"idle", 0, false}};

struct Cost {
    double seconds = 0, lost = 0;  // `lost`: hit points, as a multiple of the party's
    int rounds = 0;
    bool won = false;
};

// `kept_alive`: lost hit points are restored before each frame.
Cost cost_of(int encounter, const Player& player, Fighter::Manner manner, unsigned seed, bool kept_alive) {
    constexpr long longest = 30L * 60 * 12;
    constexpr double plenty = 250;  // more than any blow takes, but not so much that blows that take a share become far too strong
    Fighter fighter(encounter, seed);
    fighter.reaction_frames = player.reaction_frames;
    double all = 0, lost = 0;
    for (const int slot : slots) all += global::maxhp[character_in(slot)];
    while (global::fighting == 0) fighter.frame();
    Cost cost;
    bool attacked = false;
    while (fighter.frames < longest) {
        cost.rounds += scr_isphase(Phase::bullets) && !attacked;
        attacked = scr_isphase(Phase::bullets);
        const bool taps = !exists<obj_heart>() && fighter.frames % 2 == 0;  // some minigames wait for a press
        fighter.manner = player.moves || !Fighter::under_fire() ? manner : taps ? Fighter::presses : Fighter::still;
        fighter.key_to_press = "confirm";
        if (kept_alive) Fighter::set_party_hp(plenty);
        const bool somebody_stood = std::ranges::any_of(slots, stands);
        fighter.frame();
        cost.won = global::fighting == 0 && somebody_stood && world::room() == room_battletest;
        if (global::fighting == 0) break;
        for (const int slot : slots)
            if (attacked) lost += std::max(0.0, plenty - global::hp[character_in(slot)]);
    }
    cost.seconds = static_cast<double>(fighter.frames) / 30;
    cost.lost = lost / all;
    return cost;
}

// Fights until the battle is won, at most three times. In the last try only one hero attacks, the others defend, and the party heals.
std::string three_tries(int encounter, const Player& player, unsigned seed) {
    constexpr int tries = 3;
    std::string told;
    for (int i = 0; i < tries; i++) {
        const Cost cost = cost_of(encounter, player, i < tries - 1 ? Fighter::strikes : Fighter::lasts, tries * (seed - 1) + i + 1, false);
        told += fmt::format("{}{}{}", i > 0 ? ", " : "", cost.rounds, cost.won ? " (won)" : "");
        if (cost.won) break;
    }
    return told;
}

}  // namespace

TEST_CASE("what the battles cost" * doctest::skip()) {
    const char *const only = std::getenv("COST_OF"), *const many = std::getenv("MANY_FIGHTS");
    const unsigned seeds = many ? static_cast<unsigned>(std::atoi(many)) : 1;
    for (const auto& battle : battles)
        for (const Player& player : players) {
            if (only && std::atoi(only) != battle.encounter) continue;
            std::string each;
            for (unsigned seed = 1; seed <= seeds; seed++) {
                const Cost kept = cost_of(battle.encounter, player, Fighter::strikes, seed, true);
                each +=
                    fmt::format("\n    {:.0f} s, {:.0f} %; rounds in each try: {}", kept.seconds, 100 * kept.lost, three_tries(battle.encounter, player, seed));
            }
            MESSAGE(fmt::format("{}, {}:{}", battle.name, player.name, each));
        }
}
