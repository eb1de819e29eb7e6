// The rows of those who appear later in this chapter. Whoever is written takes its row along into its own file.
#include "battle/monsters.hpp"
#include "core/globals.hpp"
#include "flags/battle.hpp"
#include "party/equipment.hpp"
#include "party/party.hpp"

namespace {

const Act check = check_act, plain_check{.name = {"Check", "act_check"}};
const Act daroz_joins{.name = standard_names[0], .simultaneous = true}, duzazi_joins{.name = standard_names[1], .simultaneous = true};

// Type, name, hit points, attack, defence, money, the mercy of one SPARE, and as much as it takes; the ACTs of Rova, Daroz,
// Duzazi and Zideza; what depends on the day.
// clang-format off
const Monster to_come[] = {
    Monster{{106, {"Dezoda", "monster_dezoda"}, 4440, 11, 0, 100, 0, 100, {plain_check,
             {.name = {"Umbrella", "later_act_umbrella"}, .about = {"Blocks#bullets", "later_about_blocks_bullets"}},
             {.name = {"WarmHat", "later_act_warmhat"}, .about = {"Blocks#bullets", "later_about_blocks_bullets"}}}, {daroz_joins}, {duzazi_joins}}},
    Monster{{107, {"Rerozi", "monster_rerozi"}, 4440, 11, 0, 100, 0, 100, {plain_check,
             {.name = {"Telescope", "later_act_telescope"}, .about = {"Blocks#bullets", "later_about_blocks_bullets"}},
             {.name = {"Sunglasses", "later_act_sunglasses"}, .about = {"Blocks#bullets", "later_about_blocks_bullets"}}}, {daroz_joins}, {duzazi_joins}}},
};
// clang-format on

}  // namespace
