// A photo beside the box flips over, and with each flip an axe comes out of it: thrown to the left, it flies back like a boomerang.
#include <numbers>

#include "battle/bullets/patterns.hpp"
#include "core/easing.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "enemies/zavuvo/axes.hpp"
#include "pictures/photo_motifs.hpp"
#include "pictures/suits.hpp"
#include "sounds/things.hpp"

obj_zavuvo_photo_attack::obj_zavuvo_photo_attack() {
    sprite = spr_photo_card;
    frame_speed = 0;
    xscale = yscale = 2;
    visible = false;
}
void obj_zavuvo_photo_attack::create() { life = slide_in(); }

// Reads x and y as the goal, so the photo must already stand at its final place. step() drives it
// through `life`; `visible` is set after the first move, so the photo isn't seen at the goal
// before it slides in.
Sequence obj_zavuvo_photo_attack::slide_in() {
    constexpr int slides_for = 15;
    const double to_x = x, to_y = y, from_x = camerax() + 720, from_y = cameray() + 240 + chance::between(-200, 100);
    const double to_angle = chance::between(-5, 5), from_angle = to_angle - chance::between(10, 100);
    for (int t = 1; t <= slides_for; t++) {
        // Fast at first, slow at the end: a third of the time covers 5/9 of the way.
        const double share = t / static_cast<double>(slides_for), eased = share * (2 - share);
        x = std::lerp(from_x, to_x, eased);
        y = std::lerp(from_y, to_y, eased);
        angle = std::lerp(from_angle, to_angle, eased);
        visible = true;
        co_await frames(1);
    }
}

// Starts a full flip. While its back is visible, the photo can change its image.
void obj_zavuvo_photo_attack::DoFlip(int image) {
    if (image >= 0) next_image = image;
    clock = -flip_time;
    angle_before = angle;
    tilt = chance::between(-5, 5);
}
void obj_zavuvo_photo_attack::fall() {
    constexpr int face_of_the_fallen = 2;
    if (falls) return;
    falls = true;
    gravity = 1;
    vspeed = -(5 + chance::below(5));
    hspeed = 5 + chance::below(4);
    // If a flip still has an image to swap in, that image is replaced; otherwise a new flip
    // starts.
    if (clock < 0 && next_image >= 0) next_image = face_of_the_fallen;
    else DoFlip(face_of_the_fallen);
    // Must follow DoFlip(), which sets `tilt` as a target angle. For a falling photo it is the
    // turn per step.
    tilt = -(2 + chance::below(1));
}

void obj_zavuvo_photo_attack::step() {
    life.step();
    if (clock < 0) {
        clock++;
        // `clock` runs from -8 to 0, so flip goes from 1 through 0 to -1 and back. The image is
        // swapped once flip is no longer positive, when the front is out of sight; the exchange
        // does so once per request.
        flip = std::cos(clock * 2 * std::numbers::pi / flip_time);
        if (flip <= 0 && next_image >= 0) frame = std::exchange(next_image, -1);
        const double share = 1 + static_cast<double>(clock) / flip_time;
        if (!falls) angle = std::lerp(angle_before, tilt, share * share);
    }
    if (falls) angle += tilt;
    xscale = 2 * flip;
}
void obj_zavuvo_photo_attack::draw() {
    constexpr int back_picture = 3;
    const Colour ink = merge_colour(colour::grey, colour::white, std::abs(flip));  // darker from the side
    draw::sprite(sprite, xscale >= 0 ? frame : back_picture, x, y, {xscale, yscale, angle, ink, alpha});
}

// An axe that is thrown from the right and turns back in the air.
struct obj_axebullet : Object<obj_axebullet, obj_collidebullet> {
    obj_axebullet() {
        sprite = spr_axebullet;
        xscale = yscale = 2;
        destroyonhit = false;
        damage = 30;
        grazepoints = timepoints = 4;
        // Gravity pulls to the right. The slowest throw, 7.6, stops after about 58 steps and 222
        // pixels to the left, then flies back.
        hspeed = -7.6 - chance::below(1.5);
        vspeed = chance::between(-2, 2);
        gravity = 0.13;
        gravity_direction = 0;
    }
    void step() override {
        if (++timer % 3 == 0) angle += 45;
        if (x >= camerax() + 700) destroy();
    }

private:
    int timer = 0;
};

namespace {

struct Axes : Pattern {
    static constexpr int period = 12, flips_before = 6;  // frames
    Ref<obj_zavuvo_photo_attack> photo;
    int timer = -period;

    void begin(obj_dbulletcontroller& it) override {
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        if (!box) return;
        photo = it.place<obj_zavuvo_photo_attack>(gt_maxx() + 100, box->y);
        if (photo) photo->depth = box->depth - 1;
    }
    // `special`: the number of axes before a pause; 0: no pauses.
    void frame(obj_dbulletcontroller& it) override {
        constexpr int pause = 45;
        // First true in the 18th frame, when the 15 frames of the slide are over. The flip leads
        // the axe by 6 frames; without a photo, or once it has fallen, axes still come.
        if (++timer == period - flips_before && photo && !photo->has_fallen()) photo->DoFlip(1);
        if (timer < period) return;
        timer = 0;
        it.place<obj_axebullet>(it.maxx + 80, (it.miny + it.maxy) / 2);
        snd_play(snd_swing);
        if (it.special <= 0 || ++it.made < it.special) return;
        it.made = 0;
        // The next axe then comes after 45 + 12 = 57 frames instead of 12.
        timer = -pause;
    }
};
const PatternOf<Axes> axes(obj_zavuvo_photo_attack::pattern);

}  // namespace
