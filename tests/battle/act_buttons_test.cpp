/*
 * Plays battles of encounter 126 with the ACT buttons and checks what a press on the marked button
 * brings: a plain ACT, a catch or a miss. Each test case builds its own battle and starts at the
 * first hero's turn. It then sets the mark directly instead of steering with arrow keys, runs
 * frames and reads the cells of spade, candle and heart. Cells count from 1 and marks from 0, so
 * the mark for a cell is (cell - 1) % 5.
 */
#include "battle/menus/act_buttons.hpp"

#include <doctest/doctest.h>

#include "party/party.hpp"
#include "tests/battle/fighter.hpp"

namespace {

struct Battle : Fighter {
    Battle() : Fighter(126) {
        while (!exists<obj_battlecontroller>()) frame();
        make<obj_act_buttons>();
        manner = still;
        run(40);  // until all five say ACT
        // Seeded again here, so that the random numbers in the tests don't depend on how many the
        // start of the battle used.
        chance::seed(3);
    }
    void run(int frames) {
        for (int i = 0; i < frames; i++) frame();
    }
    // Holds the key for one frame and releases it for one.
    void press(const char* key) {
        manner = presses;
        key_to_press = key;
        frame();
        manner = still;
        frame();
    }
    static obj_act_buttons& buttons() { return *the<obj_act_buttons>(); }
    // The turn is read at each call, so the reference belongs to the hero who is choosing at that
    // moment.
    static int& mark() { return the<obj_battlecontroller>()->menuc[page::commands][global::charturn]; }
};

}  // namespace

TEST_CASE("in a battle that allows only ACTs, each button is one") {
    Battle battle;
    for (const int slot : {0, 1}) {
        CHECK(global::charturn == slot);
        battle.press("confirm");
        CHECK(global::faceaction[slot] == head::acts);
    }
    battle.press("cancel");  // cancel doesn't take back a choice
    CHECK(global::charturn == 2);
}

TEST_CASE("a spade moves along the buttons, faster after each catch") {
    Battle battle;
    Battle::buttons().bring_spade();
    const auto frames_until_it_moves = [&] {
        const int was = Battle::buttons().spade_cell();
        int frames = 0;
        while (Battle::buttons().spade_cell() == was && frames < 50) battle.frame(), frames++;
        return frames;
    };
    // This count is dropped. The call brings the measurement to the start of a step, so that the
    // next counts are whole steps.
    frames_until_it_moves();
    CHECK(Battle::buttons().spade_cell() == 4);
    CHECK(frames_until_it_moves() == 7);
    CHECK(frames_until_it_moves() == 7);
    CHECK(Battle::buttons().spade_cell() == 1);  // cell 1 follows cell 5

    for (const int wait : {5, 3}) {
        const int slot = global::charturn, caught = Battle::buttons().spadepower;
        Battle::mark() = Battle::buttons().spade_cell() - 1;
        battle.press("confirm");
        CHECK(Battle::buttons().spadepower == caught + 1);
        battle.run(12);
        CHECK(global::charturn == slot + 1);
        frames_until_it_moves();
        CHECK(frames_until_it_moves() == wait);
    }
    // A press beside the spade ends the hero's turn without any gain.
    Battle::mark() = Battle::buttons().spade_cell() % 5;
    // A spade on cell 3 gives mark 3, which is cell 4, its right neighbour. From cell 5 the
    // remainder wraps to mark 0.
    battle.press("confirm");
    battle.run(12);
    CHECK(Battle::buttons().spadepower == 2);
    CHECK(!scr_isphase(Phase::menu));
}

TEST_CASE("on the grid, two candles fall before the spade, and a heart for a hurt party") {
    Battle battle;
    obj_act_buttons& it = Battle::buttons();
    it.bring_spade();
    it.rozozigridenabled = true;
    it.phase = 2;
    it.candle_first();

    // Rova avoids two candles. Then the spade appears.
    int candles = 0;
    for (int frame = 0; frame < 400 && it.spade_cell() < 1; frame++) {
        const int before = it.candle_cell();
        const int column = (std::max(it.candle_cell(), 1) - 1) % 5;
        // Stays two columns away from the candle: cell 23 is in column 2, so the mark goes to 4. A
        // cell below 1 counts as column 0.
        Battle::mark() = (column + 2) % 5;
        battle.frame();
        // A candle is counted when it leaves the last row, cells 21 to 25.
        candles += before > 20 && it.candle_cell() != before;
    }
    CHECK(candles == 2);
    CHECK(it.spade_cell() >= 1);
    CHECK(global::charturn == 0);

    // Candles keep their rhythm: when Daroz's turn begins, the next candle is already on the grid.
    while (it.spade_cell() <= 20) battle.frame();
    Battle::mark() = (it.spade_cell() - 1) % 5;
    battle.press("confirm");
    while (global::charturn == 0) battle.frame();
    CHECK(it.spadepower == 1);
    CHECK(it.candle_cell() >= 1);
    // Gives the turn back to the first hero, so that the check below can see it pass to slot 1
    // again.
    global::charturn = 0;

    // A candle that hits the marked button ends the hero's turn.
    it.candle_first();
    while (it.candle_cell() < 1) battle.frame();
    Battle::mark() = (it.candle_cell() - 1) % 5;
    battle.run(60);
    CHECK(global::charturn == 1);

    for (const int who : {who::rova, who::daroz, who::duzazi}) global::maxhp[who] = 100, global::hp[who] = 20;
    it.candle_first();
    for (int frame = 0; frame < 300 && (it.heart_cell() < 21 || it.heart_cell() > 25); frame++) {
        Battle::mark() = (std::max(it.candle_cell(), 1) + 1) % 5;
        battle.frame();
    }
    Battle::mark() = (it.heart_cell() - 1) % 5;
    battle.press("confirm");
    battle.run(12);
    CHECK(global::hp[who::rova] == doctest::Approx(70));
}
