// Attacks that the knight keeps back: no turn of its battle asks for them, but whoever calls one by its number gets it.
//
//   knight.cpp   its figure, its cuts and its swords, of which the small ones are made
//   cuts.cpp     cuts at the soul                             spears.cpp   out of each slash comes a spear
//   swords.cpp   swords that stream and cross                 turns.cpp    which number is which of these
//
// The larger ones can follow each other (attacks/segment.hpp), and combination.cpp lets them:
//
//   sword_fall.cpp    swords out of the air      tunnel_slasher.cpp   a gap to fly through      circles.cpp   five of them, below the box
//   quick_slashes.cpp ever quicker               light_orb.cpp        what is left of a cut box
#pragma once

#include "enemies/deveda/attacks/stand_in.hpp"

// Stands where the one stood who attacks, until the turn is over.
struct obj_deveda_figure : Object<obj_deveda_figure, obj_bulletparent> {
    Ref<> who;

    obj_deveda_figure();
    void step() override;
    void destroyed() override;
    void point() { points = true; }

private:
    int timer = 0;
    bool points = false;
};

// A line across the box: it warns, strikes for a moment, and is gone.
struct obj_deveda_cut : Object<obj_deveda_cut, obj_collidebullet> {
    int warns = 30, strikes = 4;  // frames
    double spin = 0;              // degrees a frame; it slows down
    bool tracks = false;          // goes with the soul until it is about to strike
    FIELDS(warns, strikes, spin, tracks, timer)

    obj_deveda_cut();
    void step() override;
    void draw() override;
    bool hurts() const override { return timer <= warns + strikes; }
    bool goes_straight_on() const override { return false; }
    std::vector<Box> will_hurt(int frames) const override;

private:
    int timer = 0;
    double turned(int frames) const;  // in so many frames from now
};

// Takes aim while it waits, draws back, and flies faster and faster.
struct obj_deveda_sword : Object<obj_deveda_sword, obj_regularbullet> {
    int waits = 0;  // frames
    bool aims = false;
    double aside = 0;  // degrees beside the soul
    double gain = 0, fastest = 20;
    bool turned = true;  // its point is where it flies
    FIELDS(waits, gain, fastest)

    obj_deveda_sword();
    void step() override;
    void draw() override;
    void lunge(int after);  // stops, and is aimed at the soul
};

namespace knight {

// One attack, or a part of a longer one. It lasts about so many frames.
using Segment = Sequence (*)(obj_dbulletcontroller&, int lasts);

Sequence duel(obj_dbulletcontroller&, int lasts);     // cuts.cpp
Sequence spears(obj_dbulletcontroller&, int lasts);   // spears.cpp
Sequence streams(obj_dbulletcontroller&, int lasts);  // swords.cpp
Sequence crescents(obj_dbulletcontroller&, int lasts);
Sequence diagonals(obj_dbulletcontroller&, int lasts);

Ref<obj_deveda_figure> figure();
Ref<obj_deveda_cut> cut(const obj_dbulletcontroller&, double x, double y, double angle, int warns);
Ref<obj_deveda_sword> sword(const obj_dbulletcontroller&, double x, double y, double direction, double speed);

}  // namespace knight
