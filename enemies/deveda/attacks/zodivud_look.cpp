// Draws darkness, a pulsing ball in it, and in the centre a figure that wavers like a bad television picture.
#include "battle/layers.hpp"
#include "core/easing.hpp"
#include "core/numbers.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "enemies/deveda/attacks/zodivud.hpp"
#include "gfx/screen_copy.hpp"
#include "pictures/cast.hpp"
#include "pictures/knight.hpp"

namespace {
constexpr int size = 2;  // screen pixels per pixel of the ball, as for sprites
// Six rings 300 apart fill the 1800 exactly, so a ring that wraps round leaves no gap.
constexpr double ring_apart = 300, outermost = 1800;
constexpr double slope_top = 200, slope_bottom = 440;  // where the cut meets the view's edges
constexpr double halves_depth = layer::labels - 20;
}  // namespace

// One half of the screen. It has its own copy of the picture, and flies out of the view.
struct obj_half_of_world : Object<obj_half_of_world> {
    draw::Surface picture;
    int side = 1;

    obj_half_of_world() { depth = halves_depth; }
    void step() override {
        if (std::abs(x - camerax()) > draw::frame_width) destroy();
    }
    void draw() override {
        const double edge = side < 0 ? 0 : draw::frame_width, w = draw::frame_width, h = draw::frame_height;
        // The left half has the corners (0, 0), (200, 0), (440, h) and (0, h), and the right one
        // joins the same slanted edge to the view's right side. Texture coordinates come from the
        // unmoved corner, so the picture travels with the half.
        const draw::Point corners[] = {{edge, 0}, {slope_top, 0}, {slope_bottom, h}, {edge, h}};
        std::vector<draw::Vertex> shape;
        for (const draw::Point& corner : corners) shape.push_back({x + corner.x, y + corner.y, colour::white, 1, corner.x / w, corner.y / h});
        draw::surface_vertices(draw::Shape::fan, shape, picture);
    }
};

void obj_deveda_zodivud2::draw() {
    clock++;
    if (light) {
        draw_self();
        return;
    }
    const double left = camerax(), top = cameray();
    {
        const draw::Keep keep;
        draw::state().colour = colour::black;
        draw::state().alpha = darkness;
        draw::rectangle(left - 40, top - 40, left + 680, top + 520);
    }
    if (ball_darkness > 0) draw_ball();
    if (line >= 0) line++, draw_line();
    // Left out in the frame of the cut, so the copied halves don't show the knight.
    if (!splits) draw_figure();
}

// Rings that run inwards, or outwards during the roar. Each row of pixels sways.
void obj_deveda_zodivud2::draw_ball() {
    constexpr int lowest_hue = 128, highest_hue = 288;
    constexpr int corners = 40;
    const double cx = 320.0 / size, cy = (figure_y + 57) / size;
    // The added 1800 keeps the remainder positive when the rings run outwards: 10 - 32 becomes
    // 1778 and not -22, which would make a ring larger than the outermost.
    ball_at = std::fmod(ball_at + ball_speed + outermost, outermost);
    hue += hue_step;
    if (hue >= highest_hue || hue <= lowest_hue) hue_step = -hue_step;
    if (!ball) ball = draw::Surface(draw::frame_width / size, draw::frame_height / size);
    const auto disc = [&](double radius, Colour rim) {
        std::vector<draw::Vertex> fan{{cx, cy, colour::white}};
        radius /= size;
        for (int i = 0; i <= corners; i++) fan.push_back({cx + x_towards(radius, 360.0 * i / corners), cy + y_towards(radius, 360.0 * i / corners), rim});
        draw::vertices(draw::Shape::fan, fan);
    };
    {
        const draw::Onto onto(ball);
        const draw::Keep keep;
        draw::clear(colour::black);
        draw::sprite_tiled(spr_deveda_grain, 0, cx + clock, cy);
        // Multiplies what is on the surface by the disc's colour and leaves alpha alone, so
        // overlapping discs darken the grain towards their rims.
        draw::state().blend = {draw::Factor::zero, draw::Factor::source_colour, draw::Factor::zero, draw::Factor::one};
        // With `ball_at` 100 the radii are 1700, 1400, 1100, 800, 500 and 200. They shrink as
        // `ball_at` grows.
        for (int i = 0; i < 6; i++) disc(outermost - std::fmod(ball_at + ring_apart * i, outermost), rgb(89, 89, 89));
        disc(640, colour::black);
    }
    const draw::Keep keep;
    // Black adds nothing, so just the light parts of the ball show on the darkness.
    draw::state().blend = draw::blend::add;
    const Colour tint = scr_make_color_hsv(hue % 255, 255, 255);
    for (int at = 0; at < draw::frame_height; at += size) {
        // At most 4.5 times the intensity, so up to 18 pixels at 4.
        const double sways = (std::sin((at + clock) * 0.1) * 4 + std::sin((at + clock) * 0.35) * 0.5) * intensity;
        draw::surface_part(ball, {0, static_cast<double>(at) / size, static_cast<double>(ball.width()), 1}, camerax() + sways, cameray() + at,
                           {size, size, 0, tint, ball_darkness});
    }
}

void obj_deveda_zodivud2::draw_figure() {
    const double x0 = centre_x(), top = cameray() + figure_y - 10 + std::sin(bobs * 0.1) * bobs_by;
    // Once intensity passes 3.75 the picture steadies: the last value sinks by 0.1 a frame and is
    // gone after 38.
    distortion = intensity < 3.75 ? intensity : scr_approach(distortion, 0, 0.1);
    constexpr int first_aura = 120, last_aura = 410, frames_between_auras = 3, aura_lasts = 24, closes_in_for = 16;
    constexpr double largest = 5.9;  // scale
    const double left = draw::sprite_xorigin(sprite), height = draw::sprite_height(sprite), wide = draw::sprite_width(sprite);
    // No aura is stored: each is worked out from its age. At timer 200 the ages are 2, 5 and so on
    // to 23, for auras begun at 198 back to 177. An aura closes in for 16 frames and then stays at
    // the figure's scale until it is 24 old.
    for (int age = timer % frames_between_auras; age < aura_lasts; age += frames_between_auras) {
        if (timer - age < first_aura || timer - age > last_aura) continue;
        const double share = std::min(1.0, age / static_cast<double>(closes_in_for)), scale = lerp_ease_out(largest, 2, share, ease::sine);
        draw::sprite(spr_hollowknave_front_filled, 0, x0, top + 50 + 12,
                     {scale, scale, 0, colour::white, 0.35 * scr_ease_in(share, ease::sine) * figure_alpha});
    }
    const auto rows = [&](double opacity, auto wave) {
        for (int at = 0; at < height; at++)
            draw::sprite_part(sprite, frame, {0, static_cast<double>(at), wide, 1}, x0 - 2 * left + wave(at), top + 2.0 * at, {2, 2, 0, colour, opacity});
    };
    // A fainter picture beneath, whose odd and even rows go opposite ways. It needs a distortion
    // above 1.5 and strays by up to 18 pixels just before intensity 3.75.
    if (distortion > 1.5) rows(figure_alpha * 0.5, [&](int at) { return std::sin((at + 4 * clock) * 0.15) * (distortion - 1.5) * 8 * (at % 2 == 0 ? 1 : -1); });
    rows(figure_alpha, [&](int at) { return std::sin((at + 4 * clock) * 0.2) * distortion * 0.3; });
}

void obj_deveda_zodivud2::draw_line() const {
    // At age 8 the line is 8 pixels wide and has 80% of its full length.
    const double thin = 4 + 8 * (1 - std::min(line, 16) / 16.0), grown = std::min(1.0, line / 10.0);
    const draw::Keep keep;
    draw::state().colour = merge_colour(colour::grey, colour::red, std::min(line, 16) / 16.0);
    const double top = cameray(), x1 = camerax() + slope_top, x2 = camerax() + slope_bottom;
    draw::line(x1, top, lerp(x1, x2, grown), top + 480 * grown, thin);
    draw::state().colour = colour::black;
    draw::line(x1, top, lerp(x1, x2, grown), top + 480 * grown, thin / 3);
}

void obj_deveda_zodivud2::draw_end() {
    if (std::exchange(splits, false)) split_screen();
}

void obj_deveda_zodivud2::split_screen() {
    constexpr int hangs_for = 12;  // frames until the halves accelerate out of the view
    // The stars are on the screen already, so the copies still show them. What goes is the live
    // objects, which would otherwise fly on.
    destroy_all<obj_deveda_pointing_starchild>();
    destroy_all<obj_deveda_zodivud_star>();
    for (const int side : {-1, 1}) {
        const Ref<obj_half_of_world> half = make<obj_half_of_world>(camerax(), cameray());
        half->side = side;
        copy_screen(half->picture);
        half->hspeed = side * 15;
        // The halves slow from 15 to 0.5 pixels per frame. Gravity waits until this lerp is over,
        // as the lerp sets `hspeed` itself.
        scr_lerpvar(half, &Instance::hspeed, half->hspeed, side * 0.5, hangs_for, ease::sine);
        scr_script_delayed(half, hangs_for, [half, side] {
            half->gravity = 1;
            half->gravity_direction = side < 0 ? 180 : 0;
        });
    }
    draw_figure();  // only now, because the knight itself isn't cut
    destroy_all<obj_heart>();
    destroy_all<obj_growtangle>();
    light = true;
    // From now on draw() uses draw_self(), so the object takes the place where draw_figure()
    // showed the sprite.
    x = centre_x(), y = origin_y();
    depth = halves_depth - 1;
}
