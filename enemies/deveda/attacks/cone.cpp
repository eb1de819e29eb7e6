/*
 * Moves the knight, the light's angle and the box in each frame: the knight glides beside the box,
 * the light opens and pushes the box left, then the stars are let go and the light shuts. The
 * state con advances from two sides, since draw() ends the aiming and the flash while
 * open_and_close() starts the flash. begin() has to run first, with a box present, because it
 * records where the glide and the push start.
 */
#include "enemies/deveda/attacks/cone.hpp"

#include "core/easing.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "enemies/deveda/attacks/star.hpp"
#include "pictures/cast.hpp"
#include "sounds/knight.hpp"

// --- The box trembles --------------------------------------------------------------------------------------------------------------------------

struct obj_fake_gt : Object<obj_fake_gt, obj_bulletparent> {
    double xoffset = 0, yoffset = 0;

    void create() override {
        the<obj_growtangle>()->visible = false;
        depth = the<obj_growtangle>()->depth;
    }
    void draw() override {
        if (const Ref<obj_growtangle> box = the<obj_growtangle>())
            draw::sprite(box->sprite, 0, box->x + xoffset, box->y + yoffset, {box->xscale, box->yscale, box->angle, box->colour, box->alpha});
    }
    void clean_up() override {
        if (const Ref<obj_growtangle> box = the<obj_growtangle>()) box->visible = true;
    }
};

// --- The light ---------------------------------------------------------------------------------------------------------------------------------

obj_deveda_pointing_cone::obj_deveda_pointing_cone() { sprite = spr_hollowknave_point_ol; }

void obj_deveda_pointing_cone::begin(int stars_stop_at) {
    const Ref<obj_growtangle> box = the<obj_growtangle>();
    endtimer = stars_stop_at;
    depth = box->depth - 1;
    from = {x, y};
    box_x = box->x;
    trembling_box = make<obj_fake_gt>(x, y);
}

int obj_deveda_pointing_cone::next_wait() {
    // The waits run 25, 26, 27, 28, 29, then 34: the fifth call adds 5 instead of 1, which leaves
    // a longer pause between groups.
    const int wait = 25 + waiting;
    waiting += ++in_group == 5 ? 5 : 1;
    in_group %= 5;
    return wait;
}

void obj_deveda_pointing_cone::step() {
    constexpr int starts_at = 3, draws_in_at = 120;  // frames
    if (++timerb == starts_at) snd_play_pitch(snd_knight_blade, 1.3);
    if (timerb == draws_in_at) snd_play_pitch(snd_knight_close, 0.7);
    glide();
    if (con == points) return;
    open_and_close();
    push_box();
}

void obj_deveda_pointing_cone::glide() {
    if (con == returns) {
        x = lerp(x, who->x, 0.15), y = lerp(y, who->y, 0.15);
        return;
    }
    const Ref<obj_growtangle> box = the<obj_growtangle>();
    if (tween < 1 && box) {
        constexpr double arrival_time = 20, beside_box = 115, above_box = 56;
        tween = std::min(1.0, tween + 1 / arrival_time);
        x = lerp_ease_out(from.x, box->x + beside_box, tween, ease::quart);
        y = lerp_ease_out(from.y, box->y - above_box, tween, ease::quart);
    }
}

void obj_deveda_pointing_cone::open_and_close() {
    constexpr double opens_in = 40, closes_in = 10;
    if (global::turntimer > endtimer) {
        if (angle_open >= widest) x += 0.25;
        share = std::min(1.0, share + 1 / opens_in);
        // The end is set directly, so that angle_open is exactly widest once share is 1, whatever
        // the curve yields there. The test above relies on it.
        angle_open = widest * (share < 1 ? scr_ease_out(share, ease::expo) : 1);
        return;
    }
    if (!std::exchange(let_go, true)) release_stars();
    share = std::max(0.0, share - 1 / closes_in);
    angle_open = share > 0 ? widest * scr_ease_in(share, ease::expo) : 0;
    // share stays 0 from here on, so without the test of con the flash would start anew in each
    // frame and the knight would never return.
    if (share > 0 || con != opens) return;
    con = flashes;
    timer = flash_for;
}

void obj_deveda_pointing_cone::release_stars() {
    int order = 0;
    for (obj_knight_star& star : each<obj_knight_star>()) {
        star.release(order, order % 2 == 0);
        order++;
    }
    knockback = 10;
}

void obj_deveda_pointing_cone::push_box() {
    const Ref<obj_growtangle> box = the<obj_growtangle>();
    if (!box) return;
    double shaken = angle_open / widest;
    if (knockback > 0) {
        // The fifth power makes the kick die quickly: 10 pixels in the first frame, about 7.7 in
        // the second and 0.3 halfway through its 20 frames.
        const double push = 10 * std::pow(knockback / 10, 5);
        box_x -= push;
        shaken = push / 10;
        knockback = std::max(0.0, knockback - 0.5);
    } else box_x -= angle_open / widest / 2;
    if (trembling_box) {
        trembling_box->xoffset = chance::between(-1, 1) * shaken;
        trembling_box->yoffset = chance::between(-1, 1) * shaken;
    }
    // box_x keeps the fractions. Were the rounded place read back instead, steps of half a pixel
    // would be lost: 99.5 rounds to 100 again.
    box->x = std::round(box_x);
    constexpr double from_edge = 22;
    if (const Ref<obj_heart> soul = the<obj_heart>()) soul->x = std::min(soul->x, gt_maxx() - from_edge);
}
