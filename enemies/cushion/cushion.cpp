// A cushion on a stick, to practise on. It does everything that an enemy can do, and means nothing by it.
#include "battle/enemy.hpp"
#include "core/globals.hpp"
#include "party/party.hpp"
#include "pictures/dummy.hpp"
#include "text/messages.hpp"

namespace {

enum { check, warning, victory, simultaneous_dance, victory_speech, lecture };  // Rova's ACTs
enum { cool_dance, partners_dance };                                            // Daroz's and Duzazi's

const std::vector<Act> dances = {{.name = {"CoolDance", "cushion_cool"}}, {.name = {"SimuDance", "cushion_dance"}, .simultaneous = true}};

const Monster cushion{{
    .type = 1,
    .name = {"Enemy", "monster_cushion"},
    .hp = 130,
    .at = 7,
    .gold = 20,
    .rova = {{.name = check_act.name},
             {.name = {"Warning", "cushion_warning"}},
             {.name = {"Victory", "cushion_victory"}},
             {.name = {"SimuDance", "cushion_dance"}, .simultaneous = true},
             {.name = {"Victory (S)", "cushion_speech"}},
             {.name = {"Lecture", "cushion_lecture"}}},
    .daroz = dances,
    .duzazi = dances,
}};

}  // namespace

struct obj_baseenemy : Object<obj_baseenemy, obj_monsterparent> {
    obj_baseenemy() {
        sprite = idlesprite = spr_enemy1_idle;
        hurtsprite = spr_enemy1_hurt;
        sparedsprite = spr_enemy1_spared;
        frame_speed = 1.0 / 6;
    }

    std::string line() override {
        static constexpr Text lines[] = {{"Message&A", "cushion_a"}, {"Message&B", "cushion_b"}, {"Message&C", "cushion_c"}, {"Message&D", "cushion_d"}};
        return lines[chance::whole(0, 3)]();
    }

    Attack attack() override {
        static const Attack attacks[] = {{.name = "HomingDiamonds", .pattern = 0},
                                         {.name = "RisingDiamonds", .pattern = 1},
                                         {.name = "SwordThrow", .pattern = 3, .bid = 50, .box = {.x = 240, .xscale = 3}}};
        return attacks[chance::whole(0, 2)];
    }

    std::string message() override {
        static constexpr Text messages[] = {{"* Placeholder Message A~1.", "cushion_message_a"},
                                            {"* Placeholder Message B~1.", "cushion_message_b"},
                                            {"* Placeholder Message C~1.", "cushion_message_c"},
                                            {"* Placeholder Message D~1.", "cushion_message_d"}};
        std::string words;
        if (first_to_say(0)) words = substringargs(messages[chance::whole(0, 3)](), {as_value(myself)});
        if (hp_share() <= 1 / 3.0 && first_to_say(100)) words = stringsetsubloc("* Damaged message ~1.", "cushion_damaged", myself);
        return words;
    }

    // Cover and stick sway apart.
    void draw_body() override {
        if (spareable()) return Parent::draw_body();
        siner += frame_speed;
        draw_part(spr_enemy1_parts, 1, 2 * std::sin(siner));
        draw_part(spr_enemy1_parts, 0, -2 * std::sin(siner), std::cos(siner));
    }

    void act(int hero, int row) override {
        if (hero != who::rova) {
            add_mercy(35);
            const bool daroz = hero == who::daroz;
            if (row == partners_dance)
                return reply(daroz ? stringsetloc("* Daroz's simul act!", "cushion_daroz_dance")
                                   : stringsetloc("* Duzazi's simul act!", "cushion_duzazi_dance"));
            return reply(daroz ? stringsetloc("* Daroz's unique act A!.", "cushion_daroz_cool")
                               : stringsetloc("* Duzazi's unique act A!.", "cushion_duzazi_cool"));
        }
        switch (row) {
            case check: return reply(stringsetloc("* ENEMY - AT 1 DF 1&* Susceptible to Brainshock.", "cushion_check"));
            case warning:
                if (std::exchange(global::automiss[at(myself)], 1)) return reply(stringsetloc("* It is on its guard already.", "cushion_warned_twice"));
                global::monstercomment[at(myself)] = stringsetloc("(Warned)", "cushion_is_warned");
                return reply(stringsetloc("* You warned the enemy^1.&* It guarded from Daroz's attack.", "cushion_warned"));
            case victory: add_mercy(100); return reply(stringsetloc("* Its body was filled with a kind feeling.", "cushion_kind"));
            case simultaneous_dance:
                add_mercy(35);
                return reply({"* Rova decided to have a really long message when acting alone.", "cushion_rova_alone"},
                             {{"* Rova's simul act!", "cushion_rova_dance"}});
            case victory_speech: return reply(stringsetloc("* Its body will result in a speech after attack.", "cushion_speaks"));
            default: scr_monster_make_tired(myself); return reply(stringsetloc("* Its body became tired.", "cushion_tired"));
        }
    }
};
