// Rows of stars appear beside a pivot at the top of the screen and swing down through the box.
#include "battle/bullets/patterns.hpp"
#include "battle/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "enemies/darud/attacks/guests.hpp"
#include "gfx/shapes.hpp"
#include "party/elements.hpp"
#include "pictures/host.hpp"
#include "pictures/suits.hpp"
#include "sounds/host_battle.hpp"

namespace {
// Sends rows of two or three stars round a pivot above the box, while a darkener dims the stage
// around them. The pattern creates the darkener in begin() and the waves in frame(), and gives
// each star its pivot, radius, angle and turning speed. From then on the star computes its own
// position in step(). When the turn has 20 frames left, waves stop and both stars and darkness
// fade.
constexpr int wave_every = 13, last_wave = 20;      // frames between waves; frames left of the turn when the stars vanish
constexpr double row_start = 70, row_length = 240;  // pixels: a row's distance from the pivot, and its length
constexpr double vanishes_at = 140;                 // degrees
}  // namespace

struct obj_darud_allstars_bullet : Object<obj_darud_allstars_bullet, obj_regularbullet> {
    double pivot_x = 0, pivot_y = 0, radius = 0, place = 0;  // place: degrees
    double turns = 1.4, size = 1;                            // turns: degrees per frame
    Sprite guest;

    obj_darud_allstars_bullet() {
        sprite = spr_allstar_bullet;
        frame_speed = 0.25;
        active = false;
        element = element::dark;
        alpha = xscale = yscale = 0;
    }
    bool goes_straight_on() const override { return false; }
    // Turns the star ahead by `frames` steps on its circle. The box reaches 12 pixels each way for
    // a big star and 6 for one of size 0.5.
    std::vector<Box> will_hurt(int frames) const override {
        const double way = place + turns * frames, half = 12 * size, there_x = pivot_x + x_towards(radius, way), there_y = pivot_y + y_towards(radius, way);
        return {Box::around(there_x, there_y, half)};
    }
    void step() override {
        place += turns;
        // Adds up the turn without its sign, so the limit of 140 degrees holds for both
        // directions. At 1.4 degrees a frame that takes about 100 frames, at 2.6 about 54.
        swung += std::abs(turns);
        x = pivot_x + x_towards(radius, place);
        y = pivot_y + y_towards(radius, place);
        const bool vanishes = swung >= vanishes_at || global::turntimer <= last_wave;
        alpha = std::clamp(alpha + (vanishes ? -0.05 : 0.05), 0.0, 1.0);
        xscale = yscale = vanishes ? std::max(0.0, xscale - 0.05) : std::min(size, xscale + 0.05);
        // Harmful only when fully visible, about 20 frames after it appears. A small star has its
        // full size after 10 frames but still has to wait for its alpha.
        active = !vanishes && alpha >= 1;
        laugh += 0.25;
        if (vanishes && xscale <= 0) destroy();
    }
    void draw() override {
        const bool is_small = size < 1;
        if (is_small) draw_guest(*this, spr_allstar_small, 0);
        else draw_self();
        // A small star shows a face only if it has a guest; a big one falls back on the host's
        // laugh.
        if (guest || !is_small) draw_guest(*this, guest ? guest : spr_darud_allstars_laugh, laugh);
    }

private:
    double swung = 0, laugh = 0;
};

// Darkens the stage, except for a ring around the pivot.
struct obj_darud_allstars_reroriz : Object<obj_darud_allstars_reroriz, obj_bulletgenparent> {
    obj_darud_allstars_reroriz() { depth = layer::darkener - 1; }
    void create() override { hum = snd_loop(snd_stars_gather); }
    // The hum is a loop and wouldn't end by itself.
    void clean_up() override { snd_stop(hum); }
    void draw() override {
        // Each entry darkens the band from its radius inwards to the next entry's radius, so the
        // last one only closes the band before it. The band from 240 to 120 is skipped and stays
        // clear.
        constexpr struct { double radius, dark; } rings[] = {{800, 1}, {320, 0.5}, {280, 0.25}, {240, 0}, {120, 0.5}, {80, 0.75}, {40, 1}, {0, 0}};
        fade += (1 + 0.1 * std::sin(world::frame() * 0.05) - fade) * 0.15;
        opaq = global::turntimer <= last_wave ? std::max(0.0, opaq - 0.05) : opaq + (0.75 - opaq) * 0.15;
        const draw::Keep keep;
        draw::state().colour = colour::black;
        for (std::size_t i = 0; i + 1 < std::size(rings); i++) {
            if (rings[i].dark <= 0) continue;
            draw::state().alpha = opaq * rings[i].dark;
            scr_draw_circle_width_radius(x, y, rings[i].radius * fade, rings[i + 1].radius * fade, 48);
        }
    }

private:
    Sound hum;
    double fade = 2.5, opaq = 0;
};

namespace {

struct AllStars : Pattern {
    // The first frame() calls only count up to 0, so the first wave comes on the seventh. in_wave
    // flips before use, so that wave has three stars.
    int in_wave = 2, timer = -7, stars = 0;
    bool big = false, from_right = true;

    void begin(obj_dbulletcontroller& it) override {
        from_right = it.difficulty == 0;  // otherwise the sides alternate
        if (const Ref<obj_growtangle> box = the<obj_growtangle>()) make<obj_darud_allstars_reroriz>(box->x, cameray());
    }
    void frame(obj_dbulletcontroller& it) override {
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        const int every = it.difficulty == 0 ? wave_every : 16;
        if (!box || ++timer < 0 || timer % every != 0 || global::turntimer <= last_wave) return;
        in_wave = in_wave == 2 ? 3 : 2;
        // Each star gets its own part of the row and stays 12 pixels inside it. With three stars a
        // part is 80 and the jitter 28, so the first lies 82 to 138 pixels from the pivot and the
        // second 162 to 218.
        const double part = row_length / in_wave, jitter = part / 2 - 12;
        for (int i = 0; i < in_wave; i++) {
            const Ref<obj_darud_allstars_bullet> star = it.place<obj_darud_allstars_bullet>(box->x, cameray());
            if (!star) return;
            star->guest = guest_on(stars++);
            star->pivot_x = box->x;
            star->pivot_y = cameray();
            star->radius = row_start + part * (i + 0.5) + chance::between(-jitter, jitter);
            star->place = from_right ? 0 : 180;
            star->size = big ? 1 : 0.5;
            // Angles grow anticlockwise, so a star on the right has to turn negatively to swing
            // down, and one on the left positively.
            star->turns = (big ? 2.6 : 1.4) * (it.difficulty == 0 ? 1 : 0.875) * (from_right ? -1 : 1);
            star->grazepoints = 5;
            star->element = element::dark;
            big = !big;
        }
        if (it.difficulty > 0) from_right = !from_right;
    }
};
const PatternOf<AllStars> all_stars(125);

}  // namespace
