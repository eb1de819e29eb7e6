// Base class of objects that change the rules of a battle while they exist: a boss, a host, a board.
//
// The battle's code asks all of them. A boss creates its rules in set_up(); they are destroyed with the battle:
//
//     struct knight_rules : Object<knight_rules, obj_battlerules> {
//         bool game_over() const override { return false; }     // his last blow has a scene of its own
//     };
//
// Rules for all battles in a place:  const RulesOfPlace boards{on_board, type_of<obj_boardbattle>()};
//
// For battles with nothing but ACTs, see battle/menus/act_buttons.hpp.
#pragma once

#include "core/language.hpp"
#include "engine/object.hpp"

struct obj_battlerules : Object<obj_battlerules> {
    // --- What the party may do ---------------------------------------------------------------------------------------------------
    virtual bool stands_still() const { return false; }   // menus, timers and victory wait
    virtual Text partners_act() const { return {}; }      // name of the partners' ACTs in their lists if the enemies are of several types
    virtual bool panel_hidden() const { return false; }   // also stops everything that the panel animates
    virtual double panel_lowered() const { return 0; }    // pixels
    virtual bool talk_goes_on() const { return false; }   // the enemies' talk lasts until a scene is over
    virtual bool downed_recover() const { return true; }  // fallen heroes get some hit points each turn

    // --- A hit on the party, in this order -----------------------------------------------------------------------------------------
    virtual void before_hit() {}
    virtual bool true_damage() const { return false; }                                 // nothing reduces the damage
    virtual int aim(int slot) { return slot; }                                         // returns the slot that is hit instead
    virtual double damage_after_armor(int /*slot*/, double damage) { return damage; }  // if it changes the damage, armor against elements isn't applied
    virtual double final_damage(int /*slot*/, double damage) { return damage; }
    virtual bool only_a_miss() { return false; }                                   // true: it costs no hit points
    virtual bool handles_fall(int /*slot*/, double /*hp_left*/) { return false; }  // true: the rules have dealt with the fallen hero
    virtual bool game_over() const { return true; }                                // called when no hero stands; false: the battle goes on

    // --- The party's blows, and grazing ---------------------------------------------------------------------------------------------
    virtual double blow_damage(int /*slot*/, double damage) { return damage; }
    virtual double buster_damage(double damage) { return damage; }
    virtual void grazed() {}  // called when a bullet is grazed for the first time

    // --- Notifications ----------------------------------------------------------------------------------------------------------------
    virtual void party_turn() {}  // called when the party's turn begins
    virtual void tension_gained(double /*tp*/) {}

    obj_battlerules() { visible = false; }
};

struct RulesOfPlace {
    RulesOfPlace(bool (*is_here)(), Type& rules);
};
void make_rules_of_place();  // called when a battle begins

inline bool any_rule(bool (obj_battlerules::*asks)() const) {
    for (obj_battlerules& it : each<obj_battlerules>())
        if ((it.*asks)()) return true;
    return false;
}
inline bool all_rules_allow(bool (obj_battlerules::*asks)() const) {
    for (obj_battlerules& it : each<obj_battlerules>())
        if (!(it.*asks)()) return false;
    return true;
}
