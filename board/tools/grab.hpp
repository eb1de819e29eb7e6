// A thing that Daroz has lifted. Its picture is above her head, a reticle shows where it would land, and when she throws it, it flies there.
//
//     const Ref<obj_board_grabobject> marker = board_lift(piece, thing);     the piece holds it
//     if (marker->can_throw()) marker->throw_now();
//
// When a thing lands, its landed() is called. A thing that doesn't simply fly three cells far also derives from BoardThrow.
#pragma once

#include "board/piece.hpp"

struct BoardThrow {
    enum Aim {
        flies,  // over free cells, as far as it can
        plank,  // onto the water in front
        laid,   // onto the next cell, if it is free
        tossed  // thrown out of the board: the thing does the rest in its tossed_away()
    };
    Aim aim = flies;
    int throwdist = 3;        // cells
    bool snap = true;         // false: it has no aim, and only scr_board_forcethrow() throws it
    bool redirected = false;  // an obj_board_aimoverwrite that it would land on sends it elsewhere
    double xoff = 0;          // offset of a plank's aim
    int size = 1;             // a plank's cells
    virtual void tossed_away(int /*facing*/) {}
    virtual ~BoardThrow() = default;
};

// An area on which things with `redirected` never land: they fly on to its own aim.
struct obj_board_aimoverwrite : Object<obj_board_aimoverwrite, obj_board_trigger> {
    double aimx = 304, aimy = 113;
    FIELDS(aimx, aimy)
};

struct obj_board_grabobject : Object<obj_board_grabobject, obj_board_parent> {
    Ref<obj_mainchara_board> grabdaddy;  // the piece that carries it
    Ref<obj_board_parent> grabbedid;     // the lifted thing
    double sourcex = 0, sourcey = 0;     // its place before: it is put back there when the screen is left

    enum { carried = 0, thrown = 1, in_flight = 2 };
    int con = carried;
    BoardThrow::Aim aim = BoardThrow::flies;
    int throwdist = 3;
    int blocked = 0;                  // free cells ahead; 0: no throw
    double aimx = -100, aimy = -100;  // where it lands
    int throwtime = 12;
    int throwbuff = 0;  // frames until it can be thrown
    int lifetimer = 0;
    bool drawreticle = true, snap = true, playsound = true;
    bool redirected = false;
    FIELDS(sourcex, sourcey, con, throwdist, blocked, aimx, aimy, throwtime, throwbuff, lifetimer, drawreticle, snap, playsound)

    obj_board_grabobject();
    bool can_throw() const { return blocked != 0 && con == carried && throwbuff <= 0; }
    void throw_now();
    void put_back();   // a thing where it was lifted, a friend at Daroz's place
    void take_look();  // shows the lifted thing as it looks now
    void create() override { take_look(); }
    void begin_step() override;
    void step() override;
    void end_step() override;
    void draw() override;
    void screen_left() override;
    void destroyed() override;

private:
    struct Place {
        double x, y;
    };
    Place cell_ahead(int cells) const;
    void aim_flight();
    void aim_plank();
    void aim_floor();
    void begin_flight();
    void land();
    void free_carrier();
    void put_down(double x, double y);

    bool comes_along = false;  // a friend, who is held up while the board moves
    int timer = 0;
    double fromx = 0, fromy = 0, imagefromx = 0, imagefromy = 0;  // start of the flight, on the ground and over her head
    double imagex = 0, imagey = 0, height_above = 0;
    double xoff = 0;
    int size = 1;
    bool fits[2] = {false, false};  // for a plank's cells
    Ref<obj_board_marker> shadow;
    Sprite picture;
    double picture_frame = 0, picture_xscale = 2, picture_yscale = 2;
};

Ref<obj_board_grabobject> board_lift(Ref<obj_mainchara_board> carrier, Ref<obj_board_parent> thing);
void scr_board_forcethrow();  // throws what Daroz holds, because a scene needs her hands free
