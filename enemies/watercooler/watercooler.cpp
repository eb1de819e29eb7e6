// A water cooler that has heard too much. It is very strong, and only wants to talk.
#include "battle/bullets/patterns.hpp"
#include "battle/enemy.hpp"
#include "core/globals.hpp"
#include "flags/battle.hpp"
#include "party/party.hpp"
#include "pictures/watercooler.hpp"

namespace {

enum { check, beg, be_cool, flirt };  // Rova's ACTs; the last two are for those who have met one before
constexpr double rain_balls = 136;    // a pattern

// Who has met it before knows how to talk to it.
void warmer_or_cooler(int enemy) {
    constexpr int moonwarmer = 140;  // encounter
    if (global::flag[flag_watercoolers_met] <= 0) return;
    auto& rows = acts[at(enemy)][who::rova];
    rows[be_cool] = {.name = global::encounterno == moonwarmer ? Text{"ActWarmer", "watercooler_warmer"} : Text{"ActCool", "watercooler_cool"},
                     .with = With::both};
    rows[flirt] = {.name = {"Flirt", "watercooler_flirt"}};
}

const Monster cooler{{
    .type = 58,
    .name = {"Watercooler", "monster_watercooler"},
    .hp = 1879,
    .at = 8,
    .gold = 200,
    .sparepoint = 8,
    .rova = {check_act, {.name = {"BegForMercy", "watercooler_beg"}}},
    .daroz = {{.name = standard_names[0], .simultaneous = true}},
    .duzazi = {{.name = standard_names[1], .simultaneous = true}},
    .also = warmer_or_cooler,
}};

constexpr Text lines[] = {{"Blub.", "watercooler_1"}, {"Glug, glug.", "watercooler_2"}, {"Psst!&Blub blub?", "watercooler_3"}, {"(drip)", "watercooler_4"}};
constexpr Text remarks[] = {{"* The Watercooler knows what everybody says about everybody.", "watercooler_remark_1"},
                            {"* A single bubble rises. Nobody dares to speak.", "watercooler_remark_2"},
                            {"* It smells like a lunch break.", "watercooler_remark_3"},
                            {"* The Watercooler hums a note that only interns can hear.", "watercooler_remark_4"}};
constexpr Text nearly_empty{"* The Watercooler is nearly empty.", "watercooler_weak"}, content{"* The Watercooler bubbles happily.", "watercooler_happy"};

}  // namespace

struct obj_watercooler_enemy : Object<obj_watercooler_enemy, obj_monsterparent> {
    obj_watercooler_enemy() {
        sprite = idlesprite = spr_watercooler_enemy;
        hurtsprite = spr_watercooler_hurt;
        sparedsprite = spr_watercooler_spared;
        frame_speed = 0.1;
    }

    std::string line() override {
        said = chance::whole(0, static_cast<int>(std::size(lines)) - 1);
        return lines[said]();
    }
    // Two balls call the rain. In every second turn they circle about the soul.
    Attack attack() override { return {"RainBalls", rain_balls, 1, 240, {.frames = 300}}; }
    void attack_begins(Ref<obj_dbulletcontroller> bullets) override {
        constexpr double stand = 0, circle = 3;
        bullets->special = turns % 2 == 0 ? stand : circle;
    }
    std::string message() override {
        std::string words;
        if (first_to_say(0)) words = remarks[said]();
        if (hp_share() <= 1 / 3.0 && first_to_say(100)) words = nearly_empty();
        if (spareable() && first_to_say(200)) words = content();
        return words;
    }

    void act(int hero, int row) override {
        if (hero == who::daroz) {
            add_mercy(15);
            return reply({"* Daroz asks about its weekend! It was here.", "watercooler_daroz_alone"}, {{"* Daroz makes small talk!", "watercooler_daroz"}});
        }
        if (hero == who::duzazi) {
            add_mercy(15);
            return reply({"* Duzazi praises how clear it is! It blushes, downstream.", "watercooler_duzazi_alone"},
                         {{"* Duzazi drinks politely!", "watercooler_duzazi"}});
        }
        if (row == check)
            return reply(stringsetloc("* WATERCOOLER - It was here before the walls. Full of water, and of what it has heard.", "watercooler_check"));
        constexpr int worth[] = {0, 20, 60, 35};
        add_mercy(worth[row]);
        if (row == beg) reply(stringsetloc("* You begged for mercy. The Watercooler offered you a paper cup.", "watercooler_begged"));
        if (row == be_cool) reply(stringsetloc("* Everybody leaned on the Watercooler and did nothing. It has never been so proud!", "watercooler_leaned"));
        if (row == flirt) reply(stringsetloc("* You asked whether it comes here often. It is screwed to the floor.", "watercooler_flirted"));
    }
    void left() override { global::flag[flag_watercoolers_met] += 1; }

private:
    int said = 0;
};
