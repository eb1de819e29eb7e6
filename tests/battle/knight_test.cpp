#include <doctest/doctest.h>

#include "battle/bullets/soul.hpp"
#include "core/globals.hpp"
#include "enemies/deveda/deveda.hpp"
#include "flags/battle.hpp"
#include "party/party.hpp"
#include "save/secret_bosses.hpp"
#include "tests/battle/fighter.hpp"

namespace {

constexpr int knight = 115;  // the encounter

struct Try {
    double pattern;
    int difficulty;
};
constexpr Try all_attacks[] = {{98, 0},  {98, 1},  {98, 2},  {99, 0},  {99, 1},  {99, 3},  {104, 0}, {104, 1},
                               {104, 2}, {107, 0}, {151, 0}, {151, 3}, {153, 0}, {153, 3}, {153, 4}, {154, 3}};

double party_hp() {
    double hp = 0;
    for (const int slot : slots) hp += std::max(0.0, global::hp[at(character_in(slot))]);
    return hp;
}

// The share of its hit points that the party loses in one turn of it.
double lost_to(const Try& attack, unsigned luck) {
    Fighter fighter(knight, luck);
    while (!exists<obj_deveda_enemy>()) fighter.frame();
    the<obj_deveda_enemy>()->difficulty = attack.difficulty;
    global::onlyattack = attack.pattern;
    fighter.manner = Fighter::gives_up;
    while (!exists<obj_heart>()) fighter.frame();
    fighter.manner = Fighter::strikes;
    const double before = party_hp();
    for (int frames = 0; frames < 1500 && global::mnfight != side::idle; frames++) fighter.frame();
    global::onlyattack = -1;
    CHECK(global::mnfight == side::idle);
    CHECK(world::lost_accesses() == 0);
    return 1 - party_hp() / before;
}

}  // namespace

TEST_CASE("the first defeat by the knight goes on with the story, the second is the end") {
    for (const bool again : {false, true}) {
        Fighter fighter(knight);
        if (again) scr_set_ura_value(3, 0, second_outcome);
        CHECK(fighter.fight(Fighter::gives_up) == (again ? Fighter::lost : Fighter::won));
        if (!again) CHECK(global::flag[flag_battle_outcome] == 2);
    }
}

// The chapter's hardest battle, and the fairest. MANY_FIGHTS=20 tries twenty kinds of luck for each.
TEST_CASE("whoever keeps away from what hurts survives each of the knight's attacks") {
    const char* const many = std::getenv("MANY_FIGHTS");
    const unsigned lucks = many ? static_cast<unsigned>(std::atoi(many)) : 2;
    for (const Try& attack : all_attacks) {
        double lost = 0;
        std::string each;
        for (unsigned luck = 1; luck <= lucks; luck++) {
            const double share = lost_to(attack, luck);
            lost += share / lucks;
            each += fmt::format(" {:.0f}", 100 * share);
        }
        INFO("attack ", attack.pattern, ", difficulty ", attack.difficulty, ": percent lost:", each);
        if (many) MESSAGE("attack ", attack.pattern, ", difficulty ", attack.difficulty, ":", each);
        CHECK(lost < 0.5);
    }
}
