// The background of the halls in the television world: a blue glow, televisions and cables that drift in it, and girders at several depths.
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "pictures/halls.hpp"
#include "pictures/tv_world.hpp"

namespace {

constexpr Colour glow = rgb(36, 38, 94), deep = rgb(9, 9, 22), steel = rgb(30, 27, 39);
constexpr double glow_begins = 80, drift_speed = 0.4;
constexpr double period_x = 640, period_y = 480;

// A pattern is tied to the view. If the view moves 100 pixels to the right, one that follows by
// 0.8 moves 80 with it, and so slips back by only 20 on the screen. Up and down it follows fully.
struct Pattern {
    Sprite sprite;
    double follows;  // share of the view's movement; the larger, the farther away
    double dx, dy, drifts;
    Colour tint;
    double alpha;
};
// Drawn in this order, so later ones cover earlier ones. Sets and their glass need the same
// `follows` and `drifts`, or they would come apart.
const Pattern patterns[] = {
    {spr_dw_teevie_bg_sets, 0.8, 0, 0, 0.5, merge_colour(glow, colour::black, 0.5), 0.6},
    {spr_dw_teevie_bg_glass, 0.8, 0, 20, 0.5, glow, 0.5},
    {spr_dw_teevie_bg_sets, 0.6, 0, 0, 1, merge_colour(glow, deep, 0.2), 1},
    {spr_dw_teevie_bg_glass, 0.6, 0, 20, 1, merge_colour(glow, deep, 0.7), 1},
    {spr_dw_teevie_bg_cables, 0.6, 0, 0, 1, merge_colour(glow, colour::blue, 0.2), 0.6},
    {spr_dw_teevie_bg_cables, 0.6, 40, 20, 1, merge_colour(glow, deep, 0.1), 1},
};

struct Girder {
    Sprite sprite;
    double first, column_gap;  // columns, in pixels
    double black, follows;
};
const Girder girders[] = {
    {spr_dw_teevie_bg_girder_tile, 80, 600, 0.15, 0.5},
    {spr_dw_teevie_bg_girder_medium_tile, 40, 340, 0.15, 0.6},
    {spr_dw_teevie_bg_girder_large_tile, 100, 760, 0.75, 0.4},
    {spr_dw_teevie_bg_girder_small_tile, 200, 380, 0.6, 0.3},
};

}  // namespace

// Its x and y are no place in the room, but counters for the drift.
struct obj_dw_teevie_bg : Object<obj_dw_teevie_bg> {
    void create() override {
        const Layer* ground = world::layer("BGCOLOR");
        depth = ground ? ground->depth - 20 : 2000000;
    }

    void draw() override {
        // The drift advances with each drawing: after 100 of them, x is 40 lower and y 40 higher.
        x -= drift_speed;
        y += drift_speed;
        const double width = world::room_width(), height = world::room_height();
        draw::rectangle(0, 0, width, glow_begins, {colour::black, colour::black, glow, glow});
        draw::rectangle(0, glow_begins, width, height, {glow, glow, colour::black, colour::black});
        // fmod keeps the offsets within one period. The doubled pictures must fit into 640 by 480
        // a whole number of times, or the pattern would jump when the offset wraps.
        for (const Pattern& it : patterns)
            draw::sprite_tiled(it.sprite, 0, camerax() * it.follows + it.dx + std::fmod(x * it.drifts, period_x),
                               cameray() + it.dy + std::fmod(y * it.drifts, period_y), {2, 2, 0, it.tint, it.alpha});
        {
            // A half-transparent veil over the patterns, darker towards the floor. The alpha is
            // restored at the end of this block, so the girders stay solid.
            const draw::Keep keep;
            draw::state().alpha = 0.5;
            draw::rectangle(0, 0, width, height, {glow, glow, colour::black, colour::black});
        }
        for (const Girder& it : girders) draw_girders(it);
        for (double at = 0; at < width; at += 2 * draw::sprite_width(spr_dw_teevie_bg_girder_lights))
            draw::sprite(spr_dw_teevie_bg_girder_lights, 0, at, 0, {2, 2});
    }

private:
    static void draw_girders(const Girder& it) {
        const double wide = 2 * draw::sprite_width(it.sprite), tall = 2 * draw::sprite_height(it.sprite);
        for (double column = it.first; column < world::room_width(); column += it.column_gap) {
            const double left = column + camerax() * it.follows;
            // Columns outside the view are skipped, judged by their shifted place.
            if (left + wide < camerax() || left > camerax() + camerawidth()) continue;
            // Begins at a multiple of the height, at or above the view's upper edge: with a height
            // of 100 and the view at 250, at 200. So the girders don't slide up or down with the
            // view.
            for (double top = std::floor(cameray() / tall) * tall; top < cameray() + cameraheight(); top += tall)
                draw::sprite(it.sprite, 0, left, top, {2, 2, 0, merge_colour(steel, colour::black, it.black)});
        }
    }
};
