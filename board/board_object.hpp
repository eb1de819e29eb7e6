// What everything on a board has: it moves with the map, and it is told what happens around it.
//
//     struct obj_board_lantern : Object<obj_board_lantern, obj_board_parent> {
//         obj_board_lantern() { sprite = spr_board_lantern; }
//         void struck(int) override { frame = 1; }          // by Rova's sword
//         void screen_left() override { frame = 0; }        // as new for the next visit
//     };
#pragma once

#include "board/cells.hpp"
#include "core/globals.hpp"

struct obj_board_parent : Object<obj_board_parent> {
    bool active = false;                // it stands on the screen that is shown, or on the one that slides in
    std::string extflag = "none";       // which one of many alike it is; given by the map or by a scene
    bool photod = false;                // it has been photographed
    int lift = 0;                       // Daroz can lift it; of several in reach she takes the lowest. 0: never
    int facing = 0;                     // 0 down, 1 right, 2 up, 3 left
    int myinteract = interaction::off;  // on: its step does the rest
    FIELDS(active, extflag, photod, lift, facing, myinteract)

    obj_board_parent();  // still, twice its size
    void draw() override { draw_self_board(*this); }

    // --- What happens to it ------------------------------------------------------------------------------------------
    virtual void screen_left() {}                               // the party begins to leave the shown screen, wherever this one stands
    virtual void arrived() {}                                   // its screen has come to rest, the player isn't free yet: enemies are made now
    virtual void screen_shown();                                // after every move, for all: it learns whether it is `active`
    virtual void addressed() { myinteract = interaction::on; }  // button 1 in front of it; only those below are found
    virtual void struck(int /*swordlv*/) {}
    virtual bool lets_swing() const { return false; }  // who addresses it with the sword in his hand also strikes it
    virtual void iced() {}                             // by the deer's spell
    virtual void dug() {}                              // by Dizura
    virtual void photographed() { photod = true; }
    virtual void landed() {}           // Daroz threw it, and here it lies
    virtual void withered() {}         // the oasis is dry
    virtual void party_stands_up() {}  // after a fall: enemies and what they threw are gone, fights begin anew
};

// Whatever the player addresses with button 1.
struct obj_board_interactable : Object<obj_board_interactable, obj_board_parent> {};

// --- Walls ---------------------------------------------------------------------------------------------------------
// The map's walls come from its letters. Nobody walks into one, and ways lead around it.
struct obj_board_solid : Object<obj_board_solid, obj_board_parent> {
    obj_board_solid();  // unseen, one cell
    virtual bool blocks_ways() const { return true; }
};
struct obj_board_interactable_solid : Object<obj_board_interactable_solid, obj_board_solid> {
    obj_board_interactable_solid() { visible = true; }
};
// Only ways lead around it; who walks by hand passes.
struct obj_board_blockpath : Object<obj_board_blockpath, obj_board_parent> {
    obj_board_blockpath();
};

// Stops blocks that are pushed, and a mower. Pieces pass.
struct obj_board_solidenemy : Object<obj_board_solidenemy, obj_board_parent> {
    obj_board_solidenemy();
};

// An unseen area with a name in `extflag`: scenes ask who is in it.
struct obj_board_trigger : Object<obj_board_trigger, obj_board_parent> {
    obj_board_trigger();
};
bool is_on_trigger(const Ref<>& who, std::string_view name);
bool is_piece_on_trigger(std::string_view name);  // anybody's
bool is_trigger_shown(std::string_view name);     // the party is on its screen
// An unseen place, nothing else.
struct obj_board_anchor : Object<obj_board_anchor, obj_board_parent> {};

struct obj_board_marker : Object<obj_board_marker, obj_board_parent> {
    bool autodepth = false;    // who stands lower is in front
    bool animateonce = false;  // gone after one run of its pictures
    bool camkill = false;      // gone when the party leaves the screen
    FIELDS(autodepth, animateonce, camkill)

    obj_board_marker();
    void step() override;
    void animation_end() override;
};
