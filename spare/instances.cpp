/*
 * Helpers that read or change single instances: their place and look, their depth, their steps
 * against walls, and a delayed change of the interaction state. The depth functions differ only in
 * which height on the screen they turn into a depth. Most work at once on the instance passed in;
 * the delay instead makes an instance of its own that waits for an alarm.
 */
#include "spare/instances.hpp"

#include "core/held.hpp"
#include "core/instances.hpp"
#include "overworld/scenery/solids.hpp"

void scr_hitbox_copy(Ref<> source, Ref<> receiver) {
    // The box is copied before the receiver changes, so the measurements hold even if both are the
    // same instance.
    const Instance::Box box = source->box();
    scr_sizeexact(receiver, box.right - box.left, box.bottom - box.top);
    setxy(receiver, box.left + draw::sprite_xorigin(receiver->sprite), box.top + draw::sprite_yorigin(receiver->sprite));
}

ImageValues scr_save_image_values(const Instance& it) { return {it.x, it.y, it.frame_speed, it.look()}; }

// Sprite, frame and depth aren't among the saved values, so they stay as they are now.
void scr_load_image_values(Ref<> it, const ImageValues& values) {
    setxy(it, values.x, values.y);
    it->frame_speed = values.frame_speed;
    it->angle = values.look.angle;
    it->colour = values.look.colour;
    it->alpha = values.look.alpha;
    scr_size(it, values.look.xscale, values.look.yscale);
}

bool scr_plot_check(double plot) { return global::plot >= plot; }

// The scaled distance from the sprite's top edge down to y. With an origin of 10 and a yscale of 2
// it is 20, so an instance at y 100 has its top at 80.
static double origin(const Instance& it) { return draw::sprite_yorigin(it.sprite) * it.yscale; }

// Depth falls as the instance moves down the screen: base 1000, factor 10, y 40 and height 20 give
// 400; at y 50 it is 300.
void scr_depth_ext(Ref<> it, double base, double factor) { it->depth = base - factor * (it->y + it->height()); }

// A positive offset raises the depth, by `factor` for each pixel.
void scr_depth_relative(Ref<> it, double base, double offset, double factor) { it->depth = base - factor * (it->y + it->height() - offset); }

void scr_depth_height(Ref<> it, double height) { it->depth = layer::standing_at(it->y - height + it->height() - origin(*it)); }

void scr_depth_pivot(Ref<> it) { it->depth = layer::standing_at(it->y); }

// The offset counts unscaled sprite pixels from the top edge. With y 100, an origin of 10, a
// yscale of 2 and an offset of 30, the line is at 100 - 20 + 60 = 140.
void scr_depth_offset(Ref<> it, double offset) { it->depth = layer::standing_at(it->y - origin(*it) + offset * it->yscale); }

// The order of the arguments is the reverse of scr_feety's, and the compiler can't notice a swap
// because both have the same type.
double scr_feetx(const Instance& other, const Instance& it) { return other.x + other.width() / 2 - it.width() / 2; }

double scr_feety(const Instance& it, const Instance& other) { return other.y + other.height() - it.height(); }

// The two axes are compared separately, so the tolerance describes a square and not a circle. A
// null reference gives false.
bool scr_checklocation(Ref<> it, double x, double y, double tolerance) {
    return it && at_most(std::abs(it->x - x), tolerance) && at_most(std::abs(it->y - y), tolerance);
}

double scr_move_step_solids_direction(Ref<> it, double distance, double direction) {
    double dx = x_towards(distance, direction), dy = y_towards(distance, direction);
    const auto blocked = [&](double by_x, double by_y) { return static_cast<bool>(touching_at<obj_solidblock>(*it, it->x + by_x, it->y + by_y)); };
    if (blocked(dx, dy)) {
        // The horizontal part is tried first, so it wins where either part alone would be free, as
        // at an outer corner.
        if (!blocked(dx, 0)) dy = 0;
        else if (!blocked(0, dy)) dx = 0;
    }
    it->x += dx;
    it->y += dy;
    // Measured after a part has been dropped: a step of 3 across and 4 down that keeps only its
    // horizontal part returns 3, not 5.
    return std::hypot(dx, dy);
}

Ref<obj_forcefield> scr_forcefield(double x, double y, double xscale, double yscale, int skip, int stayVisible) {
    return make<obj_forcefield>(x, y, [=](obj_forcefield& it) {
        it.xscale = xscale;
        it.yscale = yscale;
        it.skip = skip;
        it.stayVisible = stayVisible;
    });
}

double charaY() { return player()->y + player()->height() - 8; }

// Carries one value until its alarm and then removes itself, so several delays can wait side by
// side.
struct obj_globalinteractdelay : Object<obj_globalinteractdelay> {
    int set = 0;
    FIELDS(set)

    void alarm0() override {
        clear_holders(set);
        destroy();
    }
};

void scr_delay_globalinteract(int value, int frames) {
    const Ref<obj_globalinteractdelay> later = make<obj_globalinteractdelay>();
    later->set = value;
    // A count of 0 or less becomes 1, so the change still comes through the alarm and not within
    // this call.
    later->alarm[0] = std::max(1, frames);
}
