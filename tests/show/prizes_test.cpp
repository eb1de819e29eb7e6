// Tests the machine with the prize balls, and the entry of the bet.
#include <doctest/doctest.h>

#include "core/controls.hpp"
#include "core/globals.hpp"
#include "flags/ranking.hpp"
#include "flags/show.hpp"
#include "party/items.hpp"
#include "party/party.hpp"
#include "scenes/ranking/ball_machine.hpp"
#include "show/number_entry.hpp"
#include "tests/frame.hpp"

// Sets the key as held but not as newly pressed, and runs no frame after letting go.
static void hold(TestWorld& world, std::size_t what, int frames) {
    global::input_held[what] = 1;
    world.run(frames);
    global::input_held[what] = 0;
}

TEST_CASE("a held direction changes a number faster and faster, in round steps, up to its limits") {
    TestWorld world;
    const auto after = [&](int frames) {
        const Ref<obj_numberentry> entry = make<obj_numberentry>();
        entry->maxnum = 5000;
        entry->fasterovertime = true;
        hold(world, button::up, frames);
        // Read before the entry is destroyed. The frame after that clears it away, so the next
        // entry is alone with the key.
        const int num = entry->num;
        entry->destroy();
        world.run();
        return num;
    };
    // The first frame counts at once, then there is a pause: after 5 frames it's still 1. From the
    // 5th to the 39th frame the number grows by 11, but the 61st alone adds 3. In the end maxnum
    // stops it.
    CHECK(after(1) == 1);
    CHECK(after(5) == 1);
    CHECK(after(39) == 12);
    CHECK(after(60) == 32);
    CHECK(after(61) == 35);
    CHECK(after(400) == 5000);
}

TEST_CASE("a number that changes in tens is rounded while no key is held, except at its limit") {
    TestWorld world;
    const Ref<obj_numberentry> entry = make<obj_numberentry>();
    entry->num = 104;
    entry->maxnum = 454;
    entry->numinc = 10;
    entry->biginc = 100;
    entry->fasterovertime = true;
    world.run();
    CHECK(entry->num == 100);
    // Long enough to reach 454, which isn't a multiple of ten and yet must survive the next frame
    // without a key.
    hold(world, button::up, 90);
    world.run();
    CHECK(entry->num == 454);
    // One big step down from 454 would be 354; with the key released, that has to end as 350.
    hold(world, button::left, 1);
    world.run();
    CHECK(entry->num == 350);
}

// Plays one whole round, from the bet until the machine is idle again. The loop runs at least one
// frame, so the machine can start before its state is asked.
static void draw_a_ball(TestWorld& world, const Ref<obj_ch3_gachapon>& machine, int bet) {
    machine->betPoints = bet;
    machine->dispense = true;
    int frames = 0;
    do {
        // Pressed in odd frames and released in even ones, so that each is a new press for
        // whatever waits for confirm.
        global::input_pressed[button::confirm] = ++frames % 2;
        world.run();
    } while (frames < 2000 && (machine->dispense || machine->con != obj_ch3_gachapon::idle));
    global::input_pressed[button::confirm] = 0;
    // A machine that gets stuck fails here instead of running forever.
    REQUIRE(frames < 2000);
}
static int gold_won() {
    int won = 0;
    for (int i = 0; i < flag_gold_prizes.count; i++) won += global::flag[flag_gold_prizes + i] == 1;
    return won;
}

TEST_CASE("each gold prize is won only once, and prizes that fit into no bag stay in the machine") {
    constexpr int sure = 5000;  // POINTs
    chance::seed(1);            // with other seeds, twelve balls may not bring both pieces of armor
    globals::reset();
    TestWorld world;
    // Together with the next line this fills the bag and then the pocket, so prizes that are items
    // have no place to go.
    for (int i = 0; i < 12; i++) scr_itemget(item::dark_candy);
    while (scr_pocketspace() > 0) scr_itemget(item::dark_candy);
    const Ref<obj_ch3_gachapon> machine = make<obj_ch3_gachapon>();
    for (int i = 0; i < 12; i++) draw_a_ball(world, machine, sure);
    CHECK(gold_won() == 2);  // the two pieces of armor
    CHECK(global::flag[flag_points] == 1000);

    // Twelve places are free again, and the three gold prizes that had to stay in the machine can
    // now be won.
    for (int i = 0; i < 12; i++) scr_itemremove(item::dark_candy);
    for (int i = 0; i < 3; i++) draw_a_ball(world, machine, sure);
    CHECK(gold_won() == 5);
    CHECK(scr_itemcheck(item::revive_mint) == 1);
    // Even a bet that was sure to win has no chance once the gold prizes are gone.
    CHECK(same(obj_ch3_gachapon::gold_chance(sure), 0));
    globals::reset();
}

TEST_CASE("no ball comes out twice in one visit, and lost POINTs add up until gold is won") {
    globals::reset();
    TestWorld world;
    const Ref<obj_ch3_gachapon> machine = make<obj_ch3_gachapon>();
    constexpr int others = 13, others_worth = 350, consolation_worth = 101;  // POINTs
    int missed = 0, not_gold = 0;
    // Gold balls don't count here. After the 13 other balls have come out once, three more rounds
    // must bring the consolation.
    while (not_gold < others + 3) {
        // Comparing the count before and after the round tells whether this ball was gold.
        const int gold = gold_won();
        draw_a_ball(world, machine, 100);
        not_gold += gold_won() == gold;
        // Three misses in a row make 300, and a gold ball sets the sum back to 0.
        missed = gold_won() == gold ? missed + 100 : 0;
        REQUIRE(global::flag[flag_missed_bets] == missed);
    }
    // 350 + 3 * 101 = 653, with nothing taken off for the bets.
    CHECK(global::flag[flag_points] == others_worth + 3 * consolation_worth);
    CHECK(scr_itemcheck(item::tv_slop) == 1);
    CHECK(global::flag[flag_golden_statue] == 1);
    CHECK(global::flag[flag_white_capsule] == 1);
    draw_a_ball(world, machine, 5000);  // certain to win gold
    CHECK(global::flag[flag_missed_bets] == 0);
    globals::reset();
}
