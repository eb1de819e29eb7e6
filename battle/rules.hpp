// How somebody bends the rules while he is there: a boss, a host, a board under the battle.
//
// The core asks all of them and knows none. A boss makes one in its set_up() and it goes with the battle:
//
//     struct knight_rules : Object<knight_rules, obj_battlerules> {
//         bool game_over() const override { return false; }     // his last blow has a scene of its own
//     };
//
// So does a place, to whoever fights there:  const RulesOfPlace boards{on_board, type_of<obj_boardbattle>()};
//
// Nothing but ACTs: battle/menus/act_buttons.hpp
#pragma once

#include "core/language.hpp"
#include "engine/object.hpp"

struct obj_battlerules : Object<obj_battlerules> {
    // --- What the party may do ---------------------------------------------------------------------------------------------------
    virtual bool stands_still() const { return false; }   // menus, timers and victory wait
    virtual Text partners_act() const { return {}; }      // its name in their lists, when the enemies are different ones
    virtual bool panel_hidden() const { return false; }   // and nothing in it counts on
    virtual double panel_lowered() const { return 0; }    // pixels
    virtual bool talk_goes_on() const { return false; }   // the enemies' balloons wait for somebody's scene
    virtual bool downed_recover() const { return true; }  // some hit points at each turn

    // --- A hit on the party, in this order -----------------------------------------------------------------------------------------
    virtual void before_hit() {}
    virtual bool true_damage() const { return false; }                        // nothing takes any of it away
    virtual int aim(int slot) { return slot; }                                // whom it strikes instead
    virtual double armor_cut(int /*slot*/, double damage) { return damage; }  // in place of the elements' share, when it changes anything
    virtual double harm(int /*slot*/, double damage) { return damage; }       // what is left of it after all that
    virtual bool only_a_miss() { return false; }                              // it costs no hit points
    virtual bool falls(int /*slot*/, double /*hp_left*/) { return false; }    // true: the boss has dealt with the fallen one
    virtual bool game_over() const { return true; }                           // when nobody stands

    // --- A hit on an enemy ----------------------------------------------------------------------------------------------------------
    virtual double blow(int /*slot*/, double damage) { return damage; }
    virtual double buster(double damage) { return damage; }
    virtual void grazed() {}  // a bullet, for the first time

    // --- To keep count ----------------------------------------------------------------------------------------------------------------
    virtual void party_turn() {}  // a new one begins
    virtual void tension_gained(double /*tp*/) {}

    obj_battlerules() { visible = false; }
};

struct RulesOfPlace {
    RulesOfPlace(bool (*is_here)(), Type& rules);
};
void make_rules_of_place();  // as a battle begins

// Is one of them of this mind?      anybody(&obj_battlerules::stands_still)
inline bool anybody(bool (obj_battlerules::*asks)() const) {
    for (obj_battlerules& it : each<obj_battlerules>())
        if ((it.*asks)()) return true;
    return false;
}
inline bool everybody_allows(bool (obj_battlerules::*asks)() const) {
    for (obj_battlerules& it : each<obj_battlerules>())
        if (!(it.*asks)()) return false;
    return true;
}
