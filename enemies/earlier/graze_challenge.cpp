// A teacher of the dojo. His lesson is one long attack: the player passes it by filling the TP bar with grazes, and fails if a bullet hits.
#include "battle/bullets/patterns.hpp"
#include "battle/controller.hpp"
#include "battle/enemy.hpp"
#include "core/globals.hpp"
#include "flags/battle.hpp"
#include "party/party.hpp"
#include "pictures/people.hpp"

namespace {

// The lesson is a single attack that runs until the enemy itself ends it. attack_begins prepares
// the shared state and sets watches; from then on step looks at the TP bar and at global::inv in
// each frame. Whichever result comes first goes to end_lesson, which ends the turn and sends the
// teacher off to the right.
constexpr double pieces_of_a_puzzle = 48;  // the pattern
constexpr double as_long_as_it_takes = 999999, leaving_speed = 10;

const Monster teacher{{
    .type = 41,
    .name = {"GrazeTest", "monster_grazetest"},
    .hp = 1,
    .at = 8,
    .sparepoint = 100,
    .rova = {{.name = check_act.name, .answer = {"* GRAZECHALLENGE - Graze the bullets!", "graze_teacher_check"}}},
    .daroz = {{.name = standard_names[0], .answer = {"* Daroz acted!", "graze_teacher_daroz"}}},
    .duzazi = {{.name = standard_names[1], .answer = {"* Duzazi acted!", "graze_teacher_duzazi"}}},
    .extra_setup = [](int enemy) { global::enemy[enemy].hp = 100; },
}};

}  // namespace

struct obj_dojograzeenemy : Object<obj_dojograzeenemy, obj_monsterparent> {
    obj_dojograzeenemy() {
        sprite = idlesprite = sparedsprite = spr_npc_puzzlepiece;
        hurtsprite = spr_npc_puzzlepiece_shock2;
        frame_speed = 1 / 6.0;
    }

    std::string line() override { return stringsetloc("Graze!", "graze_teacher_line"); }
    Attack attack() override { return {.name = "HomingDiamonds", .pattern = pieces_of_a_puzzle, .frames = as_long_as_it_takes}; }
    std::string message() override { return stringsetloc("* How'd you get past!?", "graze_teacher_message"); }
    void attack_begins(Ref<obj_dbulletcontroller> pieces) override {
        constexpr double for_each_piece = 7;  // TP
        pieces->grazepoints = for_each_piece;
        global::inv = 0;  // an earlier hit doesn't count
        // This is set before the outcome is known. A failure doesn't clear it but sets
        // flag_practice_lost beside it.
        global::flag[flag_won_at_turns_end] = 1;
        watches = true;
    }

    void step() override {
        Parent::step();
        if (!watches) return;
        // The full bar is tested first, so a hit in the same frame no longer counts as a failure.
        if (global::tension >= global::maxtension) return end_lesson();
        // inv was cleared at the start, so a value above zero means that a bullet has hit during
        // the lesson.
        if (global::inv <= 0) return;
        global::flag[flag_practice_lost] = 1;
        end_lesson();
    }

private:
    bool watches = false;

    void end_lesson() {
        // With this cleared, step can't end the lesson a second time while the teacher slides
        // away.
        watches = false;
        end_turn();
        hspeed = leaving_speed;
    }
};
