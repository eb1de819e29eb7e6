// Rozozi's rules: the battle waits while he performs, yarn hits Duzazi until he is wrapped up, and all else hits the hero with the most hit points.
#include "battle/bullets/patterns.hpp"
#include "battle/rules.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "enemies/rozozi/rozozi.hpp"
#include "party/party.hpp"

struct obj_rozozi_meddling_dog_controller;

struct rozozi_rules : Object<rozozi_rules, obj_battlerules>, KeyHints {
    bool stands_still() const override { return rozozi() && rozozi()->is_opening(); }
    // Keeps the talk phase open until his_turn has ended. The dog is asked about separately,
    // because his_turn doesn't advance during the interlude.
    bool talk_goes_on() const override { return rozozi() && (rozozi()->is_performing() || exists<obj_rozozi_meddling_dog_controller>()); }
    // Yarn goes to Duzazi while he stands and has hits left. Otherwise a single strongest hero is
    // hit, and a tie leaves the slot that was passed in. With 90, 120 and 120 hit points as_strong
    // ends at 2, so slot is returned; with 90, 120 and 100 it is the second hero.
    int aim(int slot) override {
        const int duzazi = slot_of(who::duzazi);
        if (rozozi() && obj_dbulletcontroller::running_pattern(obj_rozozi_ch3_enemy::yarn) && rozozi()->yarns_left > 0 && duzazi >= 0 && stands(duzazi))
            return duzazi;
        int strongest = slot, as_strong = 0;
        double most = 0;
        for (const int it : slots) {
            if (!stands(it)) continue;
            const double hp = global::hp[character_in(it)];
            if (hp > most) strongest = it, most = hp, as_strong = 1;
            else if (same(hp, most)) as_strong++;
        }
        return as_strong == 1 ? strongest : slot;
    }

    // An automatic player stands below the spade and steps aside for candles.
    std::string hold() const override { return catching() ? "up" : ""; }  // keeps it from pressing other keys
    std::string press() const override {
        if (!catching()) return "";
        constexpr int columns = 5;
        const Ref<obj_act_buttons> buttons = rozozi()->buttons();
        const int mine = the<obj_battlecontroller>()->menuc[page::commands][global::charturn];
        // Cells count from 1, row by row, so cell 8 lies in column 2. A cell below 1 means that
        // there is none and gives -1.
        const auto column = [](int cell) { return cell < 1 ? -1 : (cell - 1) % columns; };
        const int spade = column(buttons->spade_cell()), candle = column(buttons->candle_cell());
        // With the grid on, the spade must have reached the bottom row, cells 21 to 25. Without it
        // there is just one row.
        const bool lowest = !buttons->rozozigridenabled || buttons->spade_cell() > columns * (columns - 1);
        // Comes before the spade, so that a candle in the player's own column is dodged even if
        // the spade is there too.
        if (candle == mine) return mine == columns - 1 ? "left" : "right";
        if (spade == mine) return lowest ? "confirm" : "";
        if (!buttons->rozozigridenabled || spade < 0) return "";
        return spade > mine ? "right" : "left";
    }

private:
    // press() uses rozozi(), buttons() and charturn as an index without further checks and relies
    // on this test.
    static bool catching() {
        return rozozi() && rozozi()->buttons() && rozozi()->buttons()->spadebuttonenabled && !rozozi()->buttons()->busy() && scr_isphase(Phase::menu) &&
               global::charturn < party_slots;
    }
    static Ref<obj_rozozi_ch3_enemy> rozozi() { return the<obj_rozozi_ch3_enemy>(); }
};
