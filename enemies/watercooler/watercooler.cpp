// Watercooler: a very strong enemy that only wants to talk.
#include "battle/bullets/patterns.hpp"
#include "battle/enemy.hpp"
#include "core/globals.hpp"
#include "flags/battle.hpp"
#include "party/party.hpp"
#include "pictures/watercooler.hpp"

namespace {

constexpr double rain_balls = 136;  // a pattern

// Adds two ACTs if the party has fought a watercooler before.
void warmer_or_cooler(int enemy) {
    constexpr int moonwarmer = 140;  // encounter
    // left() raises this flag, so a first fight offers only the two ACTs of the table below, and
    // later fights offer four.
    if (global::flag[flag_watercoolers_met] <= 0) return;
    auto& rows = acts[enemy][who::rova];
    // Rows 0 and 1 hold the check and the begging, so the additions begin at 2. `rows` is a
    // reference, so this writes into the enemy's own list. The encounter changes only the ACT's
    // name; its mercy and answer stay the same.
    rows[2] = {.name = global::encounterno == moonwarmer ? Text{"ActWarmer", "watercooler_warmer"} : Text{"ActCool", "watercooler_cool"},
               .with = With::both,
               .mercy = 60,
               .answer = {"* Everybody leaned on the Watercooler and did nothing. It has never been so proud!", "watercooler_leaned"}};
    // Rova can do this without the others, for 35 mercy instead of the 60 of the shared ACT.
    rows[3] = {.name = {"Flirt", "watercooler_flirt"},
               .mercy = 35,
               .answer = {"* You asked whether it comes here often. It is screwed to the floor.", "watercooler_flirted"}};
}

// .extra_setup hooks in warmer_or_cooler(), which counts on exactly two entries in .rova: a third
// would be replaced by its row 2. If Rova begs while Daroz and Duzazi use their own ACTs, the
// amounts are 20, 15 and 15, together 50.
const Monster cooler{{
    .type = 58,
    .name = {"Watercooler", "monster_watercooler"},
    .hp = 1879,
    .at = 8,
    .gold = 200,
    .sparepoint = 8,
    .rova = {check_says({"* WATERCOOLER - It was here before the walls, and has heard it all.", "watercooler_check"}),
             {.name = {"BegForMercy", "watercooler_beg"},
              .mercy = 20,
              .answer = {"* You begged for mercy. The Watercooler offered you a paper cup.", "watercooler_begged"}}},
    .daroz = {{.name = standard_names[0],
               .simultaneous = true,
               .mercy = 15,
               .answer = {"* Daroz asks about its weekend! It was here.", "watercooler_daroz_alone"},
               .together = {{"* Daroz makes small talk!", "watercooler_daroz"}}}},
    .duzazi = {{.name = standard_names[1],
                .simultaneous = true,
                .mercy = 15,
                .answer = {"* Duzazi praises how clear it is! It blushes, downstream.", "watercooler_duzazi_alone"},
                .together = {{"* Duzazi drinks politely!", "watercooler_duzazi"}}}},
    .extra_setup = warmer_or_cooler,
    .lines = {{"Blub.", "watercooler_1"},
              {"Glug, glug.", "watercooler_2"},
              {"Psst!&Blub blub?", "watercooler_3"},
              {"(drip)", "watercooler_4"},
              {"Blub...?", "watercooler_5"},
              {"BLUB!&...Blub.", "watercooler_6"},
              {"Glub glub&GLUB!", "watercooler_7"}},
    .remarks = {.usual = {{"* The Watercooler knows what everybody says about everybody.", "watercooler_remark_1"},
                          {"* A single bubble rises. Nobody dares to speak.", "watercooler_remark_2"},
                          {"* It smells like a lunch break.", "watercooler_remark_3"},
                          {"* The Watercooler hums a note that only interns can hear.", "watercooler_remark_4"},
                          {"* It only wants somebody to stay for a chat. ACT like it's Monday.", "watercooler_remark_5"},
                          {"* The Watercooler knows something about you. It won't say from whom.", "watercooler_remark_6"},
                          {"* A paper cup stands on it. \"BACK IN 5 MINUTES\", it says. It's dusty.", "watercooler_remark_7"}},
                .by_line = true,
                .weak = {"* The Watercooler is nearly empty. It has one secret left.", "watercooler_weak"},
                .happy = {"* The Watercooler bubbles happily. It would let you get back to work.", "watercooler_happy"},
                .happy_priority = 100},
}};

}  // namespace

// Adds what the table above doesn't hold: the sprites, the attack with its two variants, and the
// count that unlocks more ACTs.
struct obj_watercooler_enemy : Object<obj_watercooler_enemy, obj_monsterparent> {
    obj_watercooler_enemy() {
        sprite = idlesprite = spr_watercooler_enemy;
        hurtsprite = spr_watercooler_hurt;
        sparedsprite = spr_watercooler_spared;
        // At a tenth of a picture per frame, each picture stays for ten frames.
        frame_speed = 0.1;
    }

    // Two balls attract the rain. In every second turn they circle the box's centre.
    Attack attack() override { return {"RainBalls", rain_balls, 1, 240, {.frames = 300}}; }
    // Both variants share one pattern and differ only in `special`, which follows from whether
    // turns is even: 4 gives stand, 5 gives circle.
    void attack_begins(Ref<obj_dbulletcontroller> bullets) override {
        constexpr double stand = 0, circle = 3;
        bullets->special = turns % 2 == 0 ? stand : circle;
    }
    // Counted here and not during set-up, so a fight doesn't unlock the extra ACTs for itself.
    // warmer_or_cooler() only asks whether the count is above 0.
    void left() override { global::flag[flag_watercoolers_met] += 1; }
};
