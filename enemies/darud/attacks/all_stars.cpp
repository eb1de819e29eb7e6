// All his stars: arms of them appear beside a pivot at the top of the picture, and swing down through the box.
#include "battle/bullets/patterns.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "pictures/suits.hpp"

namespace {
constexpr int wave_every = 13, last_wave = 20;  // frames; of the turn
constexpr double begins = 70, arm = 240;        // pixels from the pivot
constexpr double vanishes_at = 140;             // degrees
constexpr int dark = 5;                         // element
}  // namespace

struct obj_darud_allstars_bullet : Object<obj_darud_allstars_bullet, obj_regularbullet> {
    double pivot_x = 0, pivot_y = 0, radius = 0, place = 0;  // degrees
    double turns = 1.4, size = 1;                            // degrees a frame

    obj_darud_allstars_bullet() {
        sprite = spr_allstar_bullet;
        frame_speed = 0.25;
        active = false;
        element = dark;
        alpha = xscale = yscale = 0;
    }
    bool goes_straight_on() const override { return false; }
    std::vector<Box> will_hurt(int frames) const override {
        const double way = place + turns * frames, half = 12 * size, there_x = pivot_x + x_towards(radius, way), there_y = pivot_y + y_towards(radius, way);
        return {{there_x - half, there_y - half, there_x + half, there_y + half}};
    }
    void step() override {
        place += turns;
        swung += std::abs(turns);
        x = pivot_x + x_towards(radius, place);
        y = pivot_y + y_towards(radius, place);
        const bool vanishes = swung >= vanishes_at || global::turntimer <= last_wave;
        alpha = std::clamp(alpha + (vanishes ? -0.05 : 0.05), 0.0, 1.0);
        xscale = yscale = vanishes ? std::max(0.0, xscale - 0.05) : std::min(size, xscale + 0.05);
        active = !vanishes && alpha >= 1;
        if (vanishes && xscale <= 0) destroy();
    }

private:
    double swung = 0;
};

namespace {

struct AllStars : Pattern {
    int in_wave = 2, timer = -7;
    bool big = false, from_right = true;

    void frame(obj_dbulletcontroller& it) override {
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        const int every = it.difficulty == 0 ? wave_every : 16;
        if (!box || ++timer < 0 || timer % every != 0 || global::turntimer <= last_wave) return;
        in_wave = in_wave == 2 ? 3 : 2;
        const double part = arm / in_wave, jitter = part / 2 - 12;
        for (int i = 0; i < in_wave; i++) {
            const Ref<obj_darud_allstars_bullet> star = it.place<obj_darud_allstars_bullet>(box->x, cameray());
            if (!star) return;
            star->pivot_x = box->x;
            star->pivot_y = cameray();
            star->radius = begins + part * (i + 0.5) + chance::between(-jitter, jitter);
            star->place = from_right ? 0 : 180;
            star->size = big ? 1 : 0.5;
            star->turns = (big ? 2.6 : 1.4) * (it.difficulty == 0 ? 1 : 0.875) * (from_right ? -1 : 1);
            star->grazepoints = 5;
            star->element = dark;
            big = !big;
        }
        if (it.difficulty > 0) from_right = !from_right;
    }
};
const PatternOf<AllStars> all_stars(125);

}  // namespace
