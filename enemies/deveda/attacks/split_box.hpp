// The battle box, cut in two: the halves fly apart with the soul, and meet again with a scar. One object serves for all cuts of a turn.
#pragma once

#include "enemies/deveda/attacks/stand_in.hpp"

struct Cut {
    bool vertical = false, diagonal = false;  // both: from the upper left to the lower right
    double tilt = 0;                          // degrees
    double dx = 0, dy = 0;                    // from the box's centre

    double way() const { return tilt + 90 * vertical + 45 * diagonal; }
    draw::Point apart() const {  // the direction in which the lower or right half moves
        constexpr double half = 0.70710678;
        return diagonal ? draw::Point{half, vertical ? -half : half} : vertical ? draw::Point{1, 0} : draw::Point{0, 1};
    }
};

struct obj_deveda_split_growtangle : Object<obj_deveda_split_growtangle, obj_bulletparent> {
    enum { whole, announced, opening, closing, settling };
    int con = whole, timer = 0;
    double distance = 0;  // pixels from the cut to each half
    bool split = false;   // true until the halves have met again
    int split_wait = 5;   // frames until the cut
    int split_hold = 30;  // frames of opening and closing
    int split_delay = 0;  // extra frames for one cut, when the slash has hit the soul
    int difficulty = 0;
    FIELDS(con, timer, distance, split, split_wait, split_hold, difficulty)

    obj_deveda_split_growtangle();
    void create() override;
    void step() override;
    void end_step() override;
    void draw() override;
    void destroyed() override;
    void begin(int difficulty);
    void announce(const Cut&);
    void push_onto(Box& danger, int frames) const;

private:
    static constexpr int size = 170;  // pixels of its picture
    void cut_box();
    void splinter();
    void open(double hold);
    void close(double hold);
    void settle();
    double opened_to(double time) const;  // the distance after `time` frames of opening
    double closed_to(double time) const;
    double distance_in(int frames) const;
    void next(int state) { con = state, timer = 0; }

    void paint_whole();
    void paint_halves();
    void draw_halves() const;
    void draw_flames(double way) const;

    Cut cut;
    int soul_side = 1;
    bool halves_fresh = false;
    std::vector<Ref<obj_collidebullet>> splinters;
    draw::Surface picture, half_a, half_b;
    double old_distance = 0;     // in the last frame
    double sheared[2] = {0, 0};  // offset by the last horizontal cut, and by the last vertical one
    double flame = 0;
};
