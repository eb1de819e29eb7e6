// The box in which bullets fly. Whoever wins the turn opens it; it closes by itself when the turn is over.
#pragma once

#include "engine/engine.hpp"

// How an attack wants it.
struct BoxWish {
    double x = 320, y = 170;  // of the view
    double xscale = 2, yscale = 2;
    double angle = 0;
    double frames = 90;  // of bullets, at least
    bool has_box = true, has_soul = true;
};
void open_box(const BoxWish&);  // and the bullets' phase begins

struct obj_growtangle : Object<obj_growtangle> {
    enum { growing, open = 2, closing = 3 };
    double maxxscale = 2, maxyscale = 2;  // how large it opens
    int growcon = growing;
    double target_angle = 0;  // it turns there
    Sprite custombox;         // its picture while it grows
    FIELDS(maxxscale, maxyscale, growcon, target_angle)

    obj_growtangle();
    void create() override;
    void end_step() override;
    void draw() override;
    void destroyed() override;

private:
    std::array<Ref<>, 4> walls;
    void place_walls();
    double border() const { return 2 * xscale; }
};

// Stops the soul. The box has four of them.
struct obj_battlesolid : Object<obj_battlesolid> {
    obj_battlesolid();
};

double gt_minx();
double gt_miny();
double gt_maxx();
double gt_maxy();
bool gt_inbounds(double x, double y, double tolerance = 0);

// What is drawn between these shows only inside the box, which may be widened (gfx/masks.hpp). Without a box everything is seen.
void scr_draw_in_box_begin(double margin_x = 0, double margin_y = 0);
void scr_draw_in_box_end();

// Dims the room while the enemies have their turn, and closes the box when it clears up.
struct obj_darkener : Object<obj_darkener> {
    bool darken = true;
    double darkamt = 0;  // of 15
    FIELDS(darken, darkamt)

    obj_darkener();
    void create() override;
    void draw() override;
};
