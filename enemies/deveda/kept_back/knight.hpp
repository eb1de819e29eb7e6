// Attacks that no regular turn of the knight's battle uses. They can be started by their numbers.
//
//   knight.cpp      the figure, the cut and the sword that the small attacks are made of
//   cuts.cpp        cuts at the soul                          spears.cpp   slashes that leave spears
//   swords.cpp      swords, crescents, columns of bullets     turns.cpp    the numbers of the small attacks
//   light_orb.cpp   bolts from a light in the box
//
// The large attacks can be parts of a chain (attacks/segment.hpp), which combination.cpp starts:
//
//   sword_fall.cpp      swords from above           tunnel_slasher.cpp   a gap to fly through      circles.cpp   five circles below the box
//   quick_slashes.cpp   faster and faster slashes
#pragma once

#include "enemies/deveda/attacks/stand_in.hpp"

// The knight's figure, which takes the enemy's place until the turn is over.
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

// A line across the box: it warns, strikes for a moment, and ends.
struct obj_deveda_cut : Object<obj_deveda_cut, obj_collidebullet> {
    int warns_for = 30, strikes = 4;  // frames
    double spin = 0;                  // degrees per frame; it slows down
    bool tracks = false;              // true: moves with the soul until it is about to strike
    FIELDS(warns_for, strikes, spin, tracks, timer)

    obj_deveda_cut();
    void step() override;
    void draw() override;
    bool hurts() const override { return timer <= warns_for + strikes; }
    bool goes_straight_on() const override { return false; }
    std::vector<Box> will_hurt(int frames) const override;

private:
    int timer = 0;
    double angle_in(int frames) const;
};

// A sword that aims while it waits, draws back, and accelerates.
struct obj_deveda_sword : Object<obj_deveda_sword, obj_regularbullet> {
    int wait_left = 0;  // frames
    bool aims = false;
    double aside = 0;  // degrees beside the soul
    double gain = 0, fastest = 20;
    bool faces_flight = true;  // true: points in the direction of its flight
    FIELDS(wait_left, gain, fastest)

    obj_deveda_sword();
    void step() override;
    void draw() override;
    void lunge(int after);  // stops, and is aimed at the soul
};

namespace knight {

// A small attack. It lasts for about `frames_left` frames.
using SmallAttack = Sequence (*)(obj_dbulletcontroller&, int frames_left);

Sequence slanted_cuts(obj_dbulletcontroller&, int frames_left);  // cuts.cpp
Sequence spears(obj_dbulletcontroller&, int frames_left);        // spears.cpp
Sequence streams(obj_dbulletcontroller&, int frames_left);       // swords.cpp
Sequence crescents(obj_dbulletcontroller&, int frames_left);
Sequence diagonals(obj_dbulletcontroller&, int frames_left);

Ref<obj_deveda_figure> figure();
Ref<obj_deveda_cut> cut(const obj_dbulletcontroller&, double x, double y, double angle, int warns_for);
Ref<obj_deveda_sword> sword(const obj_dbulletcontroller&, double x, double y, double direction, double speed);

}  // namespace knight
