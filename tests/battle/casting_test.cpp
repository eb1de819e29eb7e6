// Tests the effects of items and spells in a battle, with different targets and equipment.
#include "battle/heroes/casting.hpp"

#include <doctest/doctest.h>

#include "battle/controller.hpp"
#include "battle/heroes/heroes.hpp"
#include "battle/monsters.hpp"
#include "battle/outcomes.hpp"
#include "core/globals.hpp"
#include "flags/battle.hpp"
#include "flags/party.hpp"
#include "party/equipment.hpp"
#include "party/item_table.hpp"
#include "party/items.hpp"
#include "party/party.hpp"
#include "party/spells.hpp"
#include "tests/battle/fighter.hpp"

// The declaration is enough here, because the test just asks whether such an object exists.
struct obj_spell_frostfall;

namespace {

using Hp = std::array<double, 3>;  // Rova, Daroz, Duzazi

struct Battle : Fighter {
    // Returns as soon as the controller exists, with no key held and the whole party at 100 of 100
    // hit points, so the expected amounts below are also percentages.
    explicit Battle(int encounter = 126) : Fighter(encounter) {
        while (!exists<obj_battlecontroller>()) frame();
        manner = still;
        heal();
    }
    static void heal() { set({100, 100, 100}); }
    // Also takes off both pieces of armor, so a ribbon has to be put on after this call, and one
    // from an earlier case can't change the next.
    static void set(const Hp& hp) {
        for (const int who : {who::rova, who::daroz, who::duzazi}) {
            global::maxhp[who] = 100;
            // The ids of the heroes count from 1, but the array from 0.
            global::hp[who] = hp[who - 1];
            global::chararmor1[who] = global::chararmor2[who] = armor::none;
        }
    }
    static Hp hp() { return {global::hp[who::rova], global::hp[who::daroz], global::hp[who::duzazi]}; }
    // Keeps the current manner: after the constructor, these frames pass without any key.
    void play(int frames) {
        for (int i = 0; i < frames; i++) frame();
    }
};

}  // namespace

TEST_CASE("items heal their targets, with all rules for ribbons and fallen heroes") {
    Battle battle;
    const struct {
        const char* what;
        int item;
        Hp before, after;
        int ribbons = 0;  // number of ribbons on Rova, who uses the item on Daroz
    } cases[] = {
        {"one member", item::dark_candy, {50, 50, 50}, {50, 90, 50}},
        {"not above the maximum", item::favwich, {50, 50, 50}, {50, 100, 50}},
        {"the whole party", item::spagetti_code, {50, 60, 95}, {80, 90, 100}},
        {"a different amount for each member", item::hearts_donut, {10, 10, 10}, {10, 90, 10}},
        {"a ribbon adds an eighth, rounded up", item::dark_candy, {50, 10, 50}, {50, 55, 50}, 1},
        {"a second ribbon adds another eighth", item::dark_candy, {50, 10, 50}, {50, 60, 50}, 2},
        {"mint restores half of the maximum", item::revive_mint, {50, 30, 50}, {50, 80, 50}},
        {"mint restores all of a fallen hero", item::revive_mint, {50, -50, 50}, {50, 100, 50}},
        {"dust raises all fallen heroes to a quarter", item::revive_dust, {50, -50, -20}, {60, 25, 25}},
        {"too little to get up", item::flat_soda, {50, -50, 50}, {50, -30, 50}},
        {"a hero who gets up has at least a sixth", item::cd_bagel, {50, -80, 50}, {50, 17, 50}},
        {"this item isn't food", item::dog_dollar, {50, 50, 50}, {50, 50, 50}},
    };
    for (const auto& it : cases) {
        CAPTURE(it.what);
        Battle::set(it.before);
        if (it.ribbons > 0) global::chararmor1[who::rova] = armor::blue_ribbon;
        if (it.ribbons > 1) global::chararmor2[who::rova] = armor::blue_ribbon;
        // Targets are slots, which count from 0, so 1 is Daroz. Items for the whole party ignore
        // it.
        global::hero[0].target = 1;
        // Items and spells share one range of numbers, in which the items begin at first_item. The
        // second argument is the slot of the user.
        scr_spell(action::first_item + it.item, 0);
        // Compares all three heroes, so a change to somebody who isn't a target fails, too. With
        // one ribbon, the candy's 40 points become 40 + 5, and Daroz goes from 10 to 55.
        CHECK(Battle::hp() == it.after);
    }
}

TEST_CASE("each item that feeds Daroz heals her in a battle, too, and has a text for its use") {
    Battle battle;
    for (const Item& it : item_table) {
        if (it.heals.daroz <= 0) continue;
        CAPTURE(it.name.english);
        CHECK(it.used.english.find("~1") != std::string_view::npos);
        // With one hit point, Daroz still stands and is far below her maximum, so even the
        // smallest amount shows.
        Battle::set({1, 1, 1});
        global::hero[0].target = 1;
        scr_spell(action::first_item + it.id, 0);
        CHECK(global::hp[who::daroz] > 1);
    }
}

TEST_CASE("poison takes back more than it gave, but never the last hit point") {
    constexpr int all_of_it = 60 * 10 + 5;  // frames
    // From 50, the poison first heals to 90 and then takes 60, down to 30. From 5 it heals to 45,
    // where the same 60 would end at -15, so the loss stops at 1.
    for (const auto& [before, after] : {std::pair{50.0, 30.0}, {5.0, 1.0}}) {
        Battle battle;
        Battle::set({100, before, 100});
        global::hero[0].target = 1;
        scr_spell(action::first_item + item::poison, 0);
        CHECK(global::hp[who::daroz] == doctest::Approx(before + 40));
        battle.play(all_of_it);
        CHECK(global::hp[who::daroz] == doctest::Approx(after));
    }
}

TEST_CASE("spells find another enemy when their target has left, and depend on the caster's magic") {
    // Differs from who::duzazi, which is an id and one higher. Arrays such as global::hero need
    // the slot, while global::hp and the armor need the id.
    constexpr int duzazi = 2;  // slot

    Battle battle;
    global::hero[1].mag = 3;
    global::hero[1].at = 20;
    global::hero[2].mag = 10;
    Battle::set({10, 10, 10});
    global::hero[duzazi].target = 1;
    global::chararmor1[who::duzazi] = armor::blue_ribbon;
    scr_spell(spell::heal_prayer, duzazi);
    // The ribbon's eighth is part of the 57: a base of 50 gives 6.25 more, rounded up to 7.
    CHECK(global::hp[who::daroz] == doctest::Approx(10 + 57));

    // The spell heals more with each use, up to the fifth.
    global::flag[flag_ultra_heals_cast] = 4;
    for (const double heals : {25, 25}) {
        // Takes off the ribbon as well, so the 25 points are the spell's own. Both casts heal the
        // same amount because the first of them is already the fifth.
        Battle::set({10, 10, 10});
        scr_spell(spell::ultra_heal, duzazi);
        CHECK(global::hp[who::daroz] == doctest::Approx(10 + heals));
    }

    // The first of two frogs is pacified, so the next spell on it hits the other frog.
    global::enemy[0].tired = true;
    // Everybody now aims at the first frog, also Daroz, whose later spells have to look for
    // another target.
    for (HeroSlot& it : global::hero) it.target = 0;
    scr_spell(spell::pacify, duzazi);
    CHECK(outcome_of(0) == outcome::pacified);
    CHECK(!in_fight(0));
    const double before = global::enemy[1].hp;
    scr_spell(spell::zivo_redivi, 1);
    battle.play(40);
    // Five times her magic of 3 and eleven times her attack of 20 make 235, less three times the
    // enemy's defence.
    CHECK(before - global::enemy[1].hp == doctest::Approx(3 * 5 + 20 * 11 - 3 * global::enemy[1].df));
    CHECK(global::hero[1].target == 0);  // the chosen target isn't overwritten

    // IceShock counts only magic above 10, but at least 1. An enemy that it defeats stays in its place, frozen.
    const double after_blow = global::enemy[1].hp;
    scr_spell(spell::ice_shock, 1);
    battle.play(20);
    // Her magic of 3 is below 10, so this is the damage at the least magic that counts. The range
    // leaves room for a random part.
    CHECK(after_blow - global::enemy[1].hp >= 120);
    CHECK(after_blow - global::enemy[1].hp <= 130);
    // Less than the 120 points that the spell takes at least, so the next cast surely defeats the
    // frog.
    global::enemy[1].hp = 20;
    const double won = global::won_gold;
    scr_spell(spell::ice_shock, 1);
    battle.play(20);
    CHECK(outcome_of(1) == outcome::frozen);
    // The 24 is a third of 72, added for freezing. The gold was read just before the cast, so
    // earlier gains don't count.
    CHECK(global::won_gold - won == doctest::Approx(72 + 24));  // a frozen enemy is worth more gold
}

TEST_CASE("the mist puts tired enemies to sleep, one after the other") {
    Battle battle(131);
    global::enemy[0].tired = global::enemy[2].tired = true;
    constexpr int asleep_after = 12, next_one_waits = 10;
    scr_spell(spell::sleep_mist, 0);
    battle.play(asleep_after);
    CHECK(!in_fight(0));
    CHECK(in_fight(2));
    // At frame 12 + 2 * 10 = 32, the mist has had time for all three slots. The enemy in slot 1
    // isn't tired and stays awake.
    battle.play(2 * next_one_waits);
    CHECK(in_fight(1));
    CHECK(!in_fight(2));
}

TEST_CASE("a blow is stronger the closer the press is to the moment when the bolt meets its line") {
    for (const auto& [late, points] : {std::pair{0, 150.0}, {1, 120.0}, {2, 110.0}, {3, 94.0}, {4, 92.0}, {5, 0.0}}) {
        CAPTURE(late);
        Battle battle;
        global::hero[0].action = action::fight;
        scr_attackphase();
        while (key_hints().empty()) battle.frame();
        // The loop above ends at the first frame with a key hint, which the test takes as the
        // exact moment. With 0, the press follows at once.
        battle.play(late);
        battle.key_to_press = "confirm";
        battle.manner = Fighter::presses;
        battle.frame();
        battle.manner = Fighter::still;
        battle.play(6);
        CHECK(global::hero[0].instance->points == doctest::Approx(points));
    }
}

TEST_CASE("spells: the next hero waits until a spell has ended, however fast its text is closed") {
    Battle battle;
    // Enough hit points to survive the spell, so that the battle can't end before the next phase.
    for (const int slot : {0, 1}) global::enemy[slot].hp = global::enemy[slot].maxhp = 5000;
    global::hero[0].action = action::spell;
    global::hero[0].special = spell::frost_fall;
    scr_attackphase();
    battle.key_to_press = "confirm";
    for (int i = 0; i < 300 && !scr_isphase(Phase::bars); i++) {
        // Pressed and released in turn, because a key that stays down wouldn't count as a new
        // press. This closes the text as early as possible.
        battle.manner = i % 2 == 0 ? Fighter::presses : Fighter::still;
        battle.frame();
    }
    CHECK(scr_isphase(Phase::bars));
    CHECK(global::enemy[1].hp < 5000);
    // The phase may change only after the spell's object is gone. The damage checked above shows
    // that the spell wasn't simply skipped.
    CHECK(!exists<obj_spell_frostfall>());
}

TEST_CASE("Rova has more ACTs for a watercooler after having met one") {
    Battle battle(139);
    for (const int met : {0, 1, 2}) {
        global::flag[flag_watercoolers_met] = met;
        // Sets up the enemy in slot 0 again, so that its list of ACTs follows the flag that was
        // just changed.
        scr_monstersetup(0);
        const auto& offered = acts[0][who::rova];
        // Unused places in the list have a single space as their name.
        const auto known = std::ranges::count_if(offered, [](const Act& act) { return act.name() != " "; });
        CHECK(known == (met == 0 ? 2 : 4));
    }
}

TEST_CASE("a scene can make heroes act outside of their turns") {
    Battle battle;
    for (const int slot : {0, 1}) global::enemy[slot].hp = global::enemy[slot].maxhp = 5000;
    // The 1 is the enemy's slot, so the enemy in slot 0 must keep all its hit points. For the
    // healing spell below, it is a hero's slot.
    force_attack("daroz", 1);
    battle.play(60);
    CHECK(global::enemy[0].hp == 5000);
    CHECK(global::enemy[1].hp < 5000);

    Battle::set({50, 50, 50});
    force_spell("duzazi", 1, spell::heal_prayer);
    battle.play(90);
    CHECK(Battle::hp()[0] == 50);
    CHECK(Battle::hp()[1] > 50);
    for (const char* const who : {"daroz", "duzazi"}) CHECK(battle_hero(who)->state == obj_heroparent::standing);
}
