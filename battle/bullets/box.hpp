// The box in which bullets fly. The enemy with the highest bid opens it; it closes when the turn is over.
#pragma once

#include "engine/engine.hpp"

// The box that an attack asks for.
struct BoxWish {
    double x = 320, y = 170;  // position in the view
    double xscale = 2, yscale = 2;
    double angle = 0;
    double frames = 90;  // minimum duration of the bullets' phase
    bool has_box = true, has_soul = true;
};
void open_box(const BoxWish&);  // also begins the bullets' phase

struct obj_growtangle : Object<obj_growtangle> {
    enum { growing, open = 2, closing = 3 };
    double maxxscale = 2, maxyscale = 2;  // scale of the open box
    int growcon = growing;
    double target_angle = 0;  // degrees: it rotates towards this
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

// A wall for the soul. The box has four of them.
struct obj_battlesolid : Object<obj_battlesolid> {
    obj_battlesolid();
};

double gt_minx();
double gt_miny();
double gt_maxx();
double gt_maxy();
bool gt_inbounds(double x, double y, double tolerance = 0);

// Clips everything drawn between these calls to the box, plus the margins (gfx/masks.hpp). Without a box nothing is clipped.
void scr_draw_in_box_begin(double margin_x = 0, double margin_y = 0);
void scr_draw_in_box_end();

// Dims the room during the enemies' turn. When the room gets bright again, the box closes.
struct obj_darkener : Object<obj_darkener> {
    bool darken = true;
    double darkamt = 0;  // 0 to 15
    FIELDS(darken, darkamt)

    obj_darkener();
    void create() override;
    void draw() override;
};
