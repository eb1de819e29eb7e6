// Base class of everything on a board. It moves with the map, and virtual functions tell it what happens around it.
//
//     struct obj_board_lantern : Object<obj_board_lantern, obj_board_parent> {
//         obj_board_lantern() { sprite = spr_board_lantern; }
//         void struck(int) override { frame = 1; }          // by Rova's sword
//         void screen_left() override { frame = 0; }        // resets it for the next visit
//     };
#pragma once

#include "board/cells.hpp"
#include "core/globals.hpp"

struct obj_board_parent : Object<obj_board_parent> {
    bool active = false;                // it is on the shown screen, or on the one that slides in
    std::string extflag = "none";       // tells it from others of its type; set by the map or by a scene
    bool photod = false;                // it has been photographed
    int lift = 0;                       // 0: Daroz can't lift it; else its rank: of several in reach she takes the lowest
    int facing = 0;                     // 0 down, 1 right, 2 up, 3 left
    int myinteract = interaction::off;  // on: addressed, its step does the rest
    FIELDS(active, extflag, photod, lift, facing, myinteract)

    obj_board_parent();  // not animated, scaled by 2
    void draw() override { draw_self_board(*this); }

    // --- Events ------------------------------------------------------------------------------------------------------
    virtual void screen_left() {}                               // the party begins to leave the shown screen; called for all, on every screen
    virtual void arrived() {}                                   // its screen has stopped, the player isn't free yet: enemies are made now
    virtual void screen_shown();                                // after every move of the camera, for all: updates `active`
    virtual void addressed() { myinteract = interaction::on; }  // button 1 in front of it; only for the two interactable types and the raft
    virtual void struck(int /*swordlv*/) {}
    virtual bool lets_swing() const { return false; }  // true: button 1 in front of it is for the sword, and isn't shown over the piece
    virtual void iced() {}                             // by the deer's spell
    virtual void dug() {}                              // by Dizura
    virtual void photographed() { photod = true; }
    virtual void landed() {}           // it has landed after Daroz threw it
    virtual void withered() {}         // the oasis has dried up
    virtual void party_stands_up() {}  // after a fall: enemies and their shots are removed, fights restart
};

// Base class of things that the player can address with button 1. Those that block the way derive from obj_board_interactable_solid.
struct obj_board_interactable : Object<obj_board_interactable, obj_board_parent> {};

// --- Walls ---------------------------------------------------------------------------------------------------------
// A wall. The map makes walls from its letters. Pieces can't enter them, and planned ways lead around them.
struct obj_board_solid : Object<obj_board_solid, obj_board_parent> {
    obj_board_solid();  // invisible, one cell
    virtual bool blocks_ways() const { return true; }
};
struct obj_board_interactable_solid : Object<obj_board_interactable_solid, obj_board_solid> {
    obj_board_interactable_solid() { visible = true; }
};
// Only planned ways lead around it; a piece that is steered passes.
struct obj_board_blockpath : Object<obj_board_blockpath, obj_board_parent> {
    obj_board_blockpath();
};

// Stops pushed blocks and the lawnmower. Pieces pass.
struct obj_board_solidenemy : Object<obj_board_solidenemy, obj_board_parent> {
    obj_board_solidenemy();
};

// An invisible area with a name in `extflag`. Scenes ask which figures are in it.
struct obj_board_trigger : Object<obj_board_trigger, obj_board_parent> {
    obj_board_trigger();
};
bool is_on_trigger(const Ref<>& who, std::string_view name);
bool is_piece_on_trigger(std::string_view name);  // any piece
bool is_trigger_shown(std::string_view name);     // the party is on its screen
// An invisible place without behaviour.
struct obj_board_anchor : Object<obj_board_anchor, obj_board_parent> {};

struct obj_board_marker : Object<obj_board_marker, obj_board_parent> {
    bool autodepth = false;    // figures lower on the screen are in front
    bool animateonce = false;  // destroyed after one run of its animation
    bool camkill = false;      // destroyed when the party leaves the screen
    FIELDS(autodepth, animateonce, camkill)

    obj_board_marker();
    void step() override;
    void end_step() override;
    void animation_end() override;
};
