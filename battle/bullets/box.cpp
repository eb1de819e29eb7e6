/*
 * Runs the box that confines the soul while bullets fly, together with its walls, its edges for
 * other code and the dark behind it. open_box() makes the box or gives the present one new goals,
 * then starts the bullet phase and its timer. Each end_step() brings size and angle closer to
 * those goals and afterwards moves the four solid walls to match. obj_darkener works alongside:
 * when its `darken` is off, it fades and orders the box to close.
 */
#include "battle/bullets/box.hpp"

#include "battle/bullets/soul.hpp"
#include "battle/heroes/heroes.hpp"
#include "battle/layers.hpp"
#include "battle/state.hpp"
#include "core/directions.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "gfx/afterimages.hpp"
#include "gfx/masks.hpp"
#include "pictures/battle.hpp"
#include "pictures/shapes.hpp"

namespace {
constexpr double frames_to_open = 15, rotation_speed = 12;  // frames; degrees per frame
constexpr double wall = 60;                                 // pixels: thick enough that nothing skips it within a frame
}  // namespace

obj_battlesolid::obj_battlesolid() {
    mask = shape_area;
    visible = false;
}

obj_growtangle::obj_growtangle() {
    sprite = spr_battlebox;
    depth = layer::box;
    xscale = yscale = 0;
    frame_speed = 0;
}
void obj_growtangle::create() {
    // Parked far outside until the first end_step() places them. The box owns them and removes
    // them in destroyed().
    for (Ref<>& wall : walls) wall = make<obj_battlesolid>(-1000, -1000);
}
void obj_growtangle::destroyed() {
    for (const Ref<>& wall : walls)
        if (wall) wall->destroy();
}

void obj_growtangle::end_step() {
    // The step is a share of the full scale, so opening takes 15 frames at any size: a goal of 2
    // grows by 2 / 15 per frame.
    const auto towards = [](double& scale, double goal, double most) { scale = scr_approach(scale, goal, most / frames_to_open); };
    if (growcon == closing) {
        towards(xscale, 0, maxxscale);
        towards(yscale, 0, maxyscale);
        if (same(xscale, 0) || same(yscale, 0)) return destroy();
    } else {
        if (growcon == growing) scr_afterimage(this)->fadeSpeed = 0.12;
        towards(xscale, maxxscale, maxxscale);
        towards(yscale, maxyscale, maxyscale);
        if (same(xscale, maxxscale) && same(yscale, maxyscale)) growcon = open;
    }
    angle = scr_approach(angle, target_angle, rotation_speed);
    // Has to follow the changes of scale and angle, or the walls would lag a frame behind the
    // picture.
    place_walls();
}

// Places the walls along the inner edges, rotated with the box.
void obj_growtangle::place_walls() {
    const double w = width() / 2 - border(), h = height() / 2 - border();
    const double shape = draw::sprite_width(shape_area);
    for (std::size_t i = 0; i < walls.size(); i++) {
        const bool sideways = i < 2;
        // Walls 0 and 1 are left and right, 2 and 3 top and bottom. With an inner half width of
        // 70, the left wall is centred at -100 and spans -130 to -70, so its inner side lies on
        // the edge.
        const double side = i % 2 == 0 ? -1 : 1, dx = sideways ? side * (w + wall / 2) : 0, dy = sideways ? 0 : side * (h + wall / 2);
        // Each wall is longer by its thickness at both ends, which closes the corners.
        const double wide = sideways ? wall : 2 * w + 2 * wall, high = sideways ? 2 * h + 2 * wall : wall;
        const double c = cos_degrees(angle), s = sin_degrees(angle);
        Instance& it = *walls[i];
        it.angle = angle;
        it.xscale = wide / shape;
        it.yscale = high / shape;
        // The wall's upper left corner, rotated about the box's centre.
        const double left = dx - wide / 2, top = dy - high / 2;
        // y points down, hence the signs: at 90 degrees the left wall comes to lie below the
        // centre, a counterclockwise turn.
        it.x = x + left * c + top * s;
        it.y = y - left * s + top * c;
    }
}

void obj_growtangle::draw() {
    // The custom picture grows to scale 2 whatever the box's own goal is; halfway there it has
    // scale 1.
    if (custombox && growcon == growing) draw::sprite(custombox, 0, x, y, {xscale / maxxscale * 2, yscale / maxyscale * 2, angle, colour, alpha});
    else draw_self();
}

void open_box(const BoxWish& wish) {
    if (wish.has_box) {
        // A box that is already there keeps its place and moves to the new size from its present
        // one; wish.x and wish.y count only for a new box.
        const Ref<obj_growtangle> box = exists<obj_growtangle>() ? the<obj_growtangle>() : make<obj_growtangle>(camerax() + wish.x, cameray() + wish.y);
        box->maxxscale = wish.xscale;
        box->maxyscale = wish.yscale;
        box->angle = box->target_angle = wish.angle;
    }
    if (wish.has_soul && !exists<obj_moveheart>()) scr_moveheart();
    global::mnfight = side::bullets;
    scr_turntimer(wish.frames);
}

// --- Its edges ----------------------------------------------------------------------------------------------------------------------

double gt_minx() { return the<obj_growtangle>()->x - the<obj_growtangle>()->width() / 2; }
// Like the other three edges, this needs an existing box. It is the outer edge, border included,
// and ignores rotation.
double gt_maxx() { return the<obj_growtangle>()->x + the<obj_growtangle>()->width() / 2; }
double gt_miny() { return the<obj_growtangle>()->y - the<obj_growtangle>()->height() / 2; }
double gt_maxy() { return the<obj_growtangle>()->y + the<obj_growtangle>()->height() / 2; }

// `t` widens the area on all sides; a negative one demands that the point be that far inside.
bool gt_inbounds(double x, double y, double t) { return x >= gt_minx() - t && x <= gt_maxx() + t && y >= gt_miny() - t && y <= gt_maxy() + t; }

// --- Drawing within it ---------------------------------------------------------------------------------------------------------------------

void scr_draw_in_box_begin(double margin_x, double margin_y) {
    constexpr int box_border = 5;  // pixels, the right and lower ones one less
    const Ref<obj_growtangle> box = the<obj_growtangle>();
    if (!box) return;
    const double half_width = box->width() / 2 + margin_x, half_height = box->height() / 2 + margin_y;
    scr_draw_set_mask(true);
    draw::rectangle(box->x - half_width + box_border, box->y - half_height + box_border, box->x + half_width - box_border + 1,
                    box->y + half_height - box_border + 1);
    scr_draw_in_mask_begin();
}

void scr_draw_in_box_end() {
    // Makes the same test as scr_draw_in_box_begin(), so the box must not appear or vanish between
    // the two calls.
    if (exists<obj_growtangle>()) scr_draw_in_mask_end();
}

// --- The dark ---------------------------------------------------------------------------------------------------------------------------

obj_darkener::obj_darkener() { depth = layer::darkener; }
void obj_darkener::create() {
    // The newcomer gives way, so there is one darkener at a time.
    if (count<obj_darkener>() > 1) destroy();
}
void obj_darkener::draw() {
    constexpr double darkest = 15;
    for (obj_heroparent& hero : each<obj_heroparent>()) hero.darkify = darken;
    if (darken) {
        if (darkamt < darkest) darkamt++;
    } else {
        if (const Ref<obj_growtangle> box = the<obj_growtangle>()) box->growcon = obj_growtangle::closing;
        // From the full 15 this takes 15 frames, as long as a fully open box needs to close. The
        // heroes have been told above that the dark is over.
        if (--darkamt <= 0) return destroy();
    }
    const draw::Keep keep;
    draw::state().colour = colour::black;
    // At most 15 / 20, so the scene stays visible at a quarter of its brightness.
    draw::state().alpha = darkamt / 20;
    draw::rectangle(camerax() - 40, cameray() - 40, camerax() + 680, cameray() + 520);
}
