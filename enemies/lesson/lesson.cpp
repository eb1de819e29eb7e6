/*
 * Gives the lessons' enemies their way of talking and the run-up for hugs. A lesson puts a
 * sequence into speech; step() carries it on each frame, and inside it tells() shows one talk
 * after another and waits until each is read. While one of the enemies is still speaking,
 * lesson_rules reports that the talk goes on. set_up() prepares all this, and must run before
 * texts with icons are shown.
 */
#include "enemies/lesson/lesson.hpp"

#include "battle/heroes/heroes.hpp"
#include "battle/outcomes.hpp"
#include "battle/rules.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "flags/texts.hpp"
#include "pictures/battle_heroes.hpp"
#include "pictures/lettering.hpp"
#include "text/glyphs.hpp"
#include "text/messages.hpp"
#include "text/slots.hpp"

struct lesson_rules : Object<lesson_rules, obj_battlerules> {
    bool talk_goes_on() const override {
        // Asks all of them, because Duzazi and his dummy are two lesson enemies in one battle.
        for (const obj_lesson_enemy& it : each<obj_lesson_enemy>())
            if (it.speaks()) return true;
        return false;
    }
};

void obj_lesson_enemy::set_up() {
    Parent::set_up();
    set_outcome(myself, outcome::held);  // the outcome of this battle isn't counted
    // Each enemy's set_up() comes by here, but one set of rules is enough.
    if (!exists<lesson_rules>()) make<lesson_rules>();
    global::ambush = first_turn::enemies;
    global::flag[flag_duzazi_in_dark_style] = 0;
    // The order fits the texts: \I0 stands for FIGHT, \I1 for DEFEND, \I2 for spells, \I3 for ACT,
    // \I4 for SPARE.
    const Sprite icons[] = {spr_btfight, spr_btdefend, spr_bttech, spr_btact, spr_btspare};
    std::copy(std::begin(icons), std::end(icons), global::writerimg.begin());
}

void obj_lesson_enemy::step() {
    speech.step();
    Parent::step();
}

// The one value, the name of the confirm button, replaces ~1 in a talk. The talk is held by
// reference, so it must outlive the sequence, as the constants in words.hpp do.
Sequence obj_lesson_enemy::tells(const Talk& talk) {
    const std::vector<std::string> values(1, scr_get_input_name(button::confirm));
    reply(talk, values);
    co_await all_read();
}
Sequence obj_lesson_enemy::tells(Says talks) {
    // With an empty list it is over at once.
    for (const Talk* talk : talks) co_await tells(*talk);
}

static Sequence runs(Ref<> who, double x, double y) {
    constexpr int run_time = 15;
    scr_lerpvar(who, &Instance::x, who->x, x, run_time);
    scr_lerpvar(who, &Instance::y, who->y, y, run_time);
    // Ten frames longer than the run, as a short rest on arrival.
    co_await frames(run_time + 10);
}
Sequence lesson::hug(double x, double y, Sequence meanwhile) {
    const Ref<> rova = Ref<>(scr_act_charsprite("rova", spr_rovab_act));
    // Noted before the first run, which changes both.
    const double home_x = rova->x, home_y = rova->y;
    co_await runs(rova, x, y);
    co_await std::move(meanwhile);
    co_await runs(rova, home_x, home_y);
    scr_act_charsprite_end();
}
