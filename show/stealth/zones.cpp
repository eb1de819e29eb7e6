/*
 * Sets up the zones, builds the solid edge below them and paints arrows and footprints on the
 * scenery. An edge makes its walls in its first step and takes them along when it is destroyed.
 * The marks are painted from the position and width that a zone has at the time of the call, so
 * the room has to place and scale its zones first.
 */
#include "show/stealth/zones.hpp"

#include "core/instances.hpp"
#include "core/layers.hpp"
#include "gfx/markers.hpp"
#include "pictures/effects.hpp"
#include "pictures/halls.hpp"
#include "pictures/shapes.hpp"
#include "rooms/studio.hpp"

struct obj_dw__backstagelight;
struct obj_solidblocksized;
struct obj_solidblock_diagonal_32;

obj_b3bs_stealtharea::obj_b3bs_stealtharea() {
    sprite = shape_area;
    visible = false;
}
obj_b3bs_stealthsafe::obj_b3bs_stealthsafe() {
    sprite = shape_area;
    alpha = 0.05;
    depth = layer::marks;
}
obj_b3bs_stealthSolid::obj_b3bs_stealthSolid() {
    sprite = shape_wall;
    visible = false;
}

// Waits for the first step because the room sets `xscale` after creation. With a scale of 10, the
// left end starts at x, the middle piece at x + 40 with a scale of 8, and the mirrored right end
// at x + 400.
void obj_b3bs_stealthSolid::step() {
    constexpr double block = 40, lies_lower = 28, thickness = 0.3;
    if (!walls.empty()) return;
    const auto put = [&](Ref<> wall, double across, double down) {
        wall->xscale = across, wall->yscale = down;
        walls.push_back(wall);
    };
    put(make<obj_solidblock_diagonal_32>(x, y + lies_lower), 1.25, 0.375);
    put(make<obj_solidblocksized>(x + block, y + lies_lower), xscale - 2, thickness);
    put(make<obj_solidblock_diagonal_32>(x + block * xscale, y + lies_lower), -1.25, 0.375);
}
void obj_b3bs_stealthSolid::destroyed() {
    for (const Ref<>& wall : walls) wall->destroy();
}

namespace {

struct Paint {
    Colour arrows, feet;
    double depth, higher;  // pixels by which the arrows are higher
};
constexpr Paint in_the_cellar{rgb(136, 72, 35), rgb(65, 35, 17), layer::painted, 0}, in_the_halls{rgb(255, 148, 111), rgb(162, 11, 13), layer::marks - 1, 6};

void mark(const obj_b3bs_stealtharea& zone, const Paint& paint) {
    const double width = zone.width(), top = zone.y - paint.higher;
    const auto put = [&](double x, double y, Sprite picture, Colour colour) {
        const Ref<obj_marker> it = scr_dark_marker_depth(x, y, paint.depth, picture);
        it->colour = colour;
        return it;
    };
    put(zone.x - 4, top - 30, spr_b3bs_stealth_arrow, paint.arrows);
    put(zone.x + width + 8, top - 30, spr_b3bs_stealth_arrow, paint.arrows)->xscale = -2;
    for (int at = 18; at < width - 18; at += 8) {  // the line between them
        // `at` runs 18, 26, 34, 42, so every third dash lies 2 pixels higher and the line looks
        // hand-drawn.
        const Ref<> dash = put(zone.x + at, top - (at % 3 == 0 ? 30 : 28), spr_pxwhite, paint.arrows);
        dash->xscale = 8, dash->yscale = 4;
    }
    for (int i = 0; 40 * i < width; i++) put(zone.x + 40 * i + (i % 3 == 0 ? 4 : 0), zone.y + (i % 2 == 0 ? 10 : 4), spr_b3bs_stealth_footprint, paint.feet);
}

}  // namespace

void scr_stealth_drawmarkers() {
    for (const obj_b3bs_stealtharea& zone : each<obj_b3bs_stealtharea>()) mark(zone, world::room() == room_dw_teevie_stealth_d ? in_the_halls : in_the_cellar);
}

// The painted marks and the areas of obj_b3bs_stealthsafe stay.
void end_stealth() {
    destroy_all<obj_b3bs_stealtharea>();
    destroy_all<obj_b3bs_stealthSolid>();
    destroy_all<obj_dw__backstagelight>();
}
