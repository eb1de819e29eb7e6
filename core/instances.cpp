/*
 * Changes the scale, picture and position of instances and tells whether they are on the screen.
 * These helpers act once, when called. A limit made by limit_value is an object of its own
 * instead: it corrects a value in every end step until its target is gone or its lifetime is over.
 */
#include "core/instances.hpp"

#include "core/view.hpp"

void scr_pause_alarms(Ref<> it) {
    // Gives back the frame that the countdown takes. Alarms at 0 or below aren't running, and
    // adding to them could start them.
    for (int i = 0; i <= 10; i++)
        if (it->alarm[i] > 0) it->alarm[i] += 1;
}

void scr_size(Ref<> it, double xscale, double yscale) {
    it->xscale = xscale;
    it->yscale = yscale;
}
void scr_scale(Ref<> it, double scale) { scr_size(it, scale, scale); }
void scr_darksize(Ref<> it) { scr_scale(it, 2); }
void scr_sizeexact(Ref<> it, double width, double height) {
    const Sprite shape = it->sprite ? it->sprite : it->mask;  // walls and areas have no picture
    // A picture 40 wide that should be 100 wide gets scale 2.5. Without picture and mask the scale
    // stays as it is.
    if (shape) scr_size(it, width / draw::sprite_width(shape), height / draw::sprite_height(shape));
}

void scr_flip(Ref<> it, std::string_view axis) {
    if (axis == "x" || axis == "h") {
        // Moves the origin to its mirrored place, using the scale before its sign changes. With
        // width 40, origin 10, scale 2 and x 100, the picture covers 80 to 160; x becomes 140, and
        // at scale -2 it covers the same.
        it->x += (draw::sprite_width(it->sprite) - 2 * draw::sprite_xorigin(it->sprite)) * it->xscale;
        it->xscale *= -1;
    } else {
        it->y += (draw::sprite_height(it->sprite) - 2 * draw::sprite_yorigin(it->sprite)) * it->yscale;
        it->yscale *= -1;
    }
}

void scr_image_copy(Ref<> receiver, Ref<> source) {
    // Copies only the look: position, direction and mask stay the receiver's own.
    Instance& to = *receiver;
    const Instance& from = *source;
    to.sprite = from.sprite;
    to.frame = from.frame;
    to.colour = from.colour;
    to.frame_speed = from.frame_speed;
    to.alpha = from.alpha;
    to.depth = from.depth;
    to.xscale = from.xscale;
    to.yscale = from.yscale;
    to.angle = from.angle;
}

void draw_self_sprite(const Instance& it, Sprite sprite, double frame, double dx, double dy) { draw::sprite(sprite, frame, it.x + dx, it.y + dy, it.look()); }

void scr_copy_hitbox(Ref<> source, Ref<> twin) {
    // Copied once: the twin doesn't follow the source when that moves later.
    setxy(twin, source->x, source->y);
    twin->sprite = source->sprite;
    twin->mask = source->mask;
    scr_size(twin, source->xscale, source->yscale);
    twin->angle = source->angle;
    twin->visible = false;
}

// The left edge plus half the width. With x 100, origin 10, scale 2 and width() 80: 80 + 40 = 120.
double centerx(const Instance& at, const Instance& like) { return at.x - draw::sprite_xorigin(like.sprite) * like.xscale + like.width() / 2; }
double centery(const Instance& at, const Instance& like) { return at.y - draw::sprite_yorigin(like.sprite) * like.yscale + like.height() / 2; }
double centerx(const Instance& it) { return centerx(it, it); }
double centery(const Instance& it) { return centery(it, it); }

bool scr_onscreen(Ref<> it) { return scr_onscreen_tolerance(it, 0); }
bool scr_onscreen_tolerance(Ref<> it, double margin) {
    if (!it) return false;
    // The box starts at x, y, whatever the sprite's origin. The margin widens it on every side,
    // and touching the screen's edge counts as on it.
    const double left = it->x - margin - camerax(), top = it->y - margin - cameray();
    const double right = it->x + it->width() + margin - camerax(), bottom = it->y + it->height() + margin - cameray();
    return right >= 0 && left <= draw::frame_width && bottom >= 0 && top <= draw::frame_height;
}

void obj_limit_val::end_step() {
    // Comes before read(), which may use the target, as it does in scr_limitval_clamp.
    if (!target) return destroy();
    const double value = read();
    if (value < low) write(low);
    if (value > high) write(high);
    // Counts after correcting, so a lifetime of 1 still corrects once. A negative lifetime never
    // runs out.
    if (lifetime >= 0 && ++timer >= lifetime) destroy();
}

Ref<obj_limit_val> limit_value(Ref<> target, std::function<double()> read, std::function<void(double)> write, double low, double high, int lifetime) {
    const Ref<obj_limit_val> limit = make<obj_limit_val>();
    limit->target = target;
    limit->read = std::move(read);
    limit->write = std::move(write);
    limit->low = low;
    limit->high = high;
    limit->lifetime = lifetime;
    return limit;
}
