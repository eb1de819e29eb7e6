/*
 * Draws a sepia picture of people in front of a television and lets them fade out one at a time.
 * create() has to run first, since it gives `seen` its values. step() lowers the opacity of one
 * person while `disappeared` is set, and draw() paints from back to front with the opacities that
 * step() left. The counters behind the movement advance in draw(), so the picture moves only when
 * it is drawn.
 */
#include "scenes/snow/living_room.hpp"

#include "core/directions.hpp"
#include "core/numbers.hpp"
#include "pictures/tv_world.hpp"

namespace {

constexpr Colour sepia = rgb(51, 29, 10);
constexpr double at_first = 0.7, leaves_by = 0.02;  // opacity, and its decrease per frame

// In the order in which they leave.
const struct {
    // An index into this table is also an index into `seen`, so the table needs an entry for each
    // of the 8 `watchers`.
    Sprite sprite;
    double x, y;
} people[] = {{spr_sepia_zedo_silhouette, 355, 253},   {spr_sepia_vidari_silhouette, 380, 342}, {spr_sepia_vidozo_silhouette, 250, 324},
              {spr_sepia_zideza_silhouette, 310, 277}, {spr_sepia_dazi_silhouette, 330, 340},   {spr_sepia_didura_silhouette, 215, 269},
              {spr_sepia_rova_silhouette, 265, 281},   {spr_sepia_rovire_silhouette, 200, 340}};

void fill(Colour colour, double alpha = 1, double top = -20) {
    const draw::Keep keep;
    draw::state().colour = colour;
    draw::state().alpha = alpha;
    draw::rectangle(-20, top, 660, 500);
}

}  // namespace

void obj_ch3_BTB05_screenbloom::create() {
    seen.fill(at_first);
    for (double& it : judder) it = 5 + chance::whole(0, 40);
}

// Setting `disappeared` starts one fade. From 0.7, at 0.02 a step, it takes about 35 steps; then
// the flag clears itself and the next guest is up. `disappear_index` must be below 8 whenever the
// flag is set.
void obj_ch3_BTB05_screenbloom::step() {
    if (!disappeared) return;
    double& leaving = seen[static_cast<std::size_t>(disappear_index)];
    leaving = scr_approach(leaving, 0, leaves_by);
    if (leaving > 0) return;
    disappeared = false;
    disappear_index++;
}

void obj_ch3_BTB05_screenbloom::draw() {
    siner++;
    rotate_timer++;
    const double pulse = std::abs(std::sin(siner / 30.0) * 0.1);
    draw_room();
    draw_vignette();
    draw_watchers(1.5 * pulse + 0.1);
    draw::sprite(spr_sepia_room_foreground, 0, -300, 360, {2, 2});
    // Comes after the room and the guests but before the television, which therefore stays visible
    // at full black.
    fill(colour::black, blackfade);
    draw_set(pulse);
}

// Draws the room with four moving copies, which blur it.
void obj_ch3_BTB05_screenbloom::draw_room() const {
    fill(sepia);
    draw::sprite(spr_sepia_room_background, 0, -700, 0, {2, 2});
    const double off = 0.5 + std::sin(siner / 10.0) * 2;
    for (int i = 0; i < 4; i++) {
        // The copies lie 90 degrees apart, at most 2.5 pixels off, and circle as `siner` grows.
        // Their opacities are 0.0625, 0.125, 0.1875 and 0.25.
        const double direction = 2 * siner + 90 * i + 45;
        draw::sprite(spr_sepia_room_background, 0, -700 + x_towards(off, direction), y_towards(off, direction), {2, 2, 0, colour::white, 0.25 * (i + 1) / 4});
    }
    draw::sprite(spr_sepia_room_tvStand, 0, 262, 192, {2, 2});
    fill(sepia, 1, 400);
}

// Draws rings of circles that rotate at different speeds and leave a hole in their middle.
void obj_ch3_BTB05_screenbloom::draw_vignette() const {
    const draw::Keep keep;
    draw::state().colour = sepia;
    for (int ring = 0; ring < 5; ring++) {
        draw::state().alpha = (ring + 1) / 5.0;
        for (std::size_t i = 0; i < judder.size(); i++) {
            // Ten circles, 36 degrees apart, close a ring. The first ring turns by 0.4 degrees a
            // frame, the fifth by 0.08.
            const double direction = 36.0 * static_cast<double>(i) + rotate_timer * 4 / (10.0 * (ring + 1));
            draw::circle(320 + x_towards(320 + 10 * ring + judder[i], direction), 240 + y_towards(320 + 10 * ring, direction), 150);
        }
    }
}

void obj_ch3_BTB05_screenbloom::draw_watchers(double glow) const {
    for (std::size_t i = 0; i < watchers; i++) {
        const double clear = seen[i] * 1.3;
        draw::sprite(people[i].sprite, 0, people[i].x, people[i].y, {2, 2, 0, colour::white, clear});
        draw::sprite(people[i].sprite, 1, people[i].x, people[i].y, {2, 2, 0, colour::white, clear * glow});
    }
}

void obj_ch3_BTB05_screenbloom::draw_set(double pulse) const {
    for (int i = 0; i < 10; i++) {
        draw::sprite(spr_sepia_room_tv, 0, 302, 242, {2, 2, 0, colour::white, 0.7 * tvstrength});
        // The larger copies make the glow: at the highest pulse, 0.1, the last one has scale 2.45
        // and opacity 9/70.
        const double size = 2 + i * pulse / 2;
        draw::sprite(spr_sepia_room_tv, 0, 302, 242 + 10 * pulse, {size, size, 0, colour::white, i / 70.0 * tvstrength});
    }
}
