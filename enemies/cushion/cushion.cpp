// A cushion on a stick to practise on. Its rows are examples of what an ACT can do.
#include "battle/enemy.hpp"
#include "core/globals.hpp"
#include "core/one_of.hpp"
#include "party/party.hpp"
#include "pictures/dummy.hpp"
#include "text/messages.hpp"

// Defines a practice enemy in two halves: an object with its behaviour and a table with its
// numbers, ACT rows and texts. The object chooses attacks, fills in the remarks and draws the
// swaying body. The table reaches back into the object through the Warning row, which starts
// `be_warned`. These two names are shared, so that the same act reads alike for each party member
// who has it.
static constexpr Text a_dance{"SimuDance", "cushion_dance"}, a_cool_dance{"CoolDance", "cushion_cool"};

struct obj_baseenemy : Object<obj_baseenemy, obj_monsterparent> {
    obj_baseenemy() {
        sprite = idlesprite = spr_enemy1_idle;
        hurtsprite = spr_enemy1_hurt;
        sparedsprite = spr_enemy1_spared;
        // One sixth per frame. `draw_body` also adds it to `siner`, so changing it alters the
        // speed of the swaying too.
        frame_speed = 1.0 / 6;
    }

    Attack attack() override {
        // Static, so the list is built once. Fields that a row doesn't name keep the defaults of
        // `Attack`; only SwordThrow sets its own `bid` and `box`.
        static const Attack attacks[] = {{.name = "HomingDiamonds", .pattern = 0},
                                         {.name = "RisingDiamonds", .pattern = 1},
                                         {.name = "SwordThrow", .pattern = 3, .bid = 50, .box = {.x = 240, .xscale = 3}}};
        return chance::one_of(attacks);
    }

    // The remarks in the table below contain `~1`; `myself` is the one argument handed over to
    // fill it.
    std::string message() override { return substringargs(Parent::message(), {as_value(myself)}); }

    // The cover and the stick sway separately.
    void draw_body() override {
        // Once it can be spared, the parent draws it whole and `siner` stands still.
        if (spareable()) return Parent::draw_body();
        siner += frame_speed;
        // The two parts get opposite sines: when one is at 2, the other is at -2. A full sway
        // takes 2 * pi * 6, about 38 draws. Part 0 comes second and so covers part 1 where they
        // overlap.
        draw_part(spr_enemy1_parts, 1, 2 * std::sin(siner));
        draw_part(spr_enemy1_parts, 0, -2 * std::sin(siner), std::cos(siner));
    }

    // From now on, blows that Daroz strikes by herself miss it, and busters do no damage.
    void be_warned() {
        // `std::exchange` sets the guard and returns the old value in one step. The first warning
        // sees 0 and goes on; a later one sees 1 and only gives the short reply.
        if (std::exchange(global::enemy[myself].on_guard, 1)) return reply(stringsetloc("* It is on its guard already.", "cushion_warned_twice"));
        global::enemy[myself].comment = stringsetloc("(Warned)", "cushion_is_warned");
        reply(stringsetloc("* You warned the enemy^1.&* It guarded from Daroz's attack.", "cushion_warned"));
    }
};

// The rows show different effects: `.starts` runs a method, `.mercy` adds mercy, `.tires` makes it
// tired, and some rows have only an answer. Victory gives 100 at once, while acts worth 35 pass
// that sum with the third: 35, 70, 105. SimuDance is simultaneous for all three members, and
// Rova's row has a separate text in `.together`.
static const Monster cushion{{
    .type = 1,
    .name = {"Enemy", "monster_cushion"},
    .hp = 130,
    .at = 7,
    .gold = 20,
    .rova = {{.name = check_act.name, .answer = {"* ENEMY - AT 1 DF 1&* Susceptible to Brainshock.", "cushion_check"}},
             {.name = {"Warning", "cushion_warning"}, .starts = on_enemy<&obj_baseenemy::be_warned>},
             {.name = {"Victory", "cushion_victory"}, .mercy = 100, .answer = {"* Its body was filled with a kind feeling.", "cushion_kind"}},
             {.name = a_dance,
              .simultaneous = true,
              .mercy = 35,
              .answer = {"* Rova decided to have a really long message when acting alone.", "cushion_rova_alone"},
              .together = {{"* Rova's simul act!", "cushion_rova_dance"}}},
             {.name = {"Victory (S)", "cushion_speech"}, .answer = {"* Its body will result in a speech after attack.", "cushion_speaks"}},
             {.name = {"Lecture", "cushion_lecture"}, .tires = true, .answer = {"* Its body became tired.", "cushion_tired"}}},
    .daroz = {{.name = a_cool_dance, .mercy = 35, .answer = {"* Daroz's unique act A!.", "cushion_daroz_cool"}},
              {.name = a_dance, .simultaneous = true, .mercy = 35, .answer = {"* Daroz's simul act!", "cushion_daroz_dance"}}},
    .duzazi = {{.name = a_cool_dance, .mercy = 35, .answer = {"* Duzazi's unique act A!.", "cushion_duzazi_cool"}},
               {.name = a_dance, .simultaneous = true, .mercy = 35, .answer = {"* Duzazi's simul act!", "cushion_duzazi_dance"}}},
    .lines = {{"Message&A", "cushion_a"}, {"Message&B", "cushion_b"}, {"Message&C", "cushion_c"}, {"Message&D", "cushion_d"}},
    .remarks = {.usual = {{"* Placeholder Message A~1.", "cushion_message_a"},
                          {"* Placeholder Message B~1.", "cushion_message_b"},
                          {"* Placeholder Message C~1.", "cushion_message_c"},
                          {"* Placeholder Message D~1.", "cushion_message_d"}},
                .weak = {"* Damaged message ~1.", "cushion_damaged"}},
}};
