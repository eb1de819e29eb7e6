// The knight slashes at the air, and each slash leaves a spear. It waits, backs off, spins, and flies. Some get stuck in the box's left wall.
#include <optional>

#include "core/directions.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/timed.hpp"
#include "enemies/deveda/attacks/slash.hpp"
#include "enemies/deveda/kept_back/knight.hpp"
#include "pictures/suits.hpp"
#include "sounds/impacts.hpp"

namespace {
// A flight starts at 4 and gains 2 a frame, so the paces are 4, 6, 8 and so on, and the ninth
// frame is the first at 20.
constexpr double fastest = 20, acceleration = 2, first_pace = 4;     // pixels per frame
constexpr double in_the_wall = 12, wall_surface = 7, near_edge = 8;  // pixels
}  // namespace

struct obj_bullet_deveda_tunnelslash : Object<obj_bullet_deveda_tunnelslash, obj_collidebullet> {
    int timer = 0;
    double totalspin = 0, aim = 0;  // degrees that it still has to spin; the direction of its flight
    FIELDS(timer, totalspin, aim)

    obj_bullet_deveda_tunnelslash() {
        sprite = spr_deveda_diamondbullet_l;
        element = element::dark;
        destroyonhit = false;
        frame_speed = 0;
        xscale = 4;
        alpha = 0.25;
    }

    // Ends the wait. The spear slides 90 pixels away from the middle of the box in 8 frames, while
    // step() already turns it. Without a soul nothing is set, and the spear hangs where it is.
    void alarm0() override {
        constexpr double backs_off = 90;
        const Ref<obj_heart> soul = the<obj_heart>();
        if (!soul) return;
        released = true;
        const double inwards = std::min(180.0, direction_to(x, y, (gt_minx() + gt_maxx()) / 2, (gt_miny() + gt_maxy()) / 2));
        const double new_x = x - x_towards(backs_off, inwards), new_y = y - y_towards(backs_off, inwards);
        scr_lerpvar(this, &Instance::x, x, new_x, 8, ease::quad);
        scr_lerpvar(this, &Instance::y, y, new_y, 8, ease::quad);
        const double beside = chance::whole(0, 5) == 0 ? 0 : chance::whole(-60, 60);
        // Aims from the place where the slide will end. The spin takes 29 frames or more and the
        // slide 8, so the flight starts from there.
        aim = direction_to(new_x, new_y, soul->centre_x(), soul->centre_y() + beside);
        totalspin = 640 + chance::whole(0, 80);
    }

    void step() override {
        Parent::step();
        if (gone()) return;
        timer++;
        alpha = scr_approach(alpha, 1, 0.25);
        xscale = scr_approach(xscale, 1, 1);
        // Takes a fifth off the remaining spin in each step, so the turn slows down smoothly
        // towards aim. It ends with half a degree or less.
        if (totalspin > 0.5) direction = angle = aim + (totalspin *= 0.8);
        if (released && totalspin < 1) speed = speed < first_pace ? first_pace : std::min(fastest, speed + acceleration);
        // The line above gives a stuck spear a new pace of 4, so this has to undo it in each step.
        // Spears above or below the band aren't stopped here and fly on past the wall.
        if (is_stuck()) speed = 0, x = gt_minx() + in_the_wall;
        else if (released && (!in_band() || x > gt_minx() + 50)) leave_trail();
    }
    void draw() override {
        const double beat = std::sin(2.0 * timer);
        {
            constexpr double reach = 100;
            std::optional<draw::Within> box;  // hides the part that is in the wall
            if (in_band()) box.emplace(gt_minx() + wall_surface, y - reach, gt_maxx() + 2 * reach, y + reach);
            draw::sprite(sprite, 0, x, y, {xscale + 0.2 * beat, yscale + 0.05 * beat, angle, colour::grey, alpha});
            draw::sprite(sprite, 0, x, y, {0.85 * xscale + 0.1 * beat, yscale + 0.05 * beat, angle, colour, alpha});
        }
        if (!released || speed > first_pace || is_stuck()) return;
        const draw::Keep keep;  // the line of its flight
        draw::state().colour = rgb(238, 20, 60);
        // The line is invisible until less than 200 degrees are left. From 640, the sixth step
        // leaves about 168, which gives an alpha of 0.06.
        draw::state().alpha = 0.4 * clamp01(1 - totalspin / 200);
        draw::line(x, y, x + x_towards(480, aim), y + y_towards(480, aim), 2);
    }

    bool goes_straight_on() const override { return false; }
    std::vector<Box> will_hurt(int ahead) const override {
        std::vector<Box> there;
        if (!released || (speed <= 0 && timer > 0 && totalspin < 1)) {
            knight::add_blade(there, x, y, angle, 15);
            return there;
        }
        // The frames of the remaining spin don't count as flight. With totalspin 2, speed 0 and
        // ahead 6, the loop takes off four (2, 1.6, 1.28, 1.024), and the two left add 4 + 6 = 10
        // pixels.
        int flies = ahead;
        for (double spin = totalspin; spin >= 1; spin *= 0.8) flies--;
        double far = 0, pace = speed;
        for (int i = 0; i < flies; i++) far += pace = pace < first_pace ? first_pace : std::min(fastest, pace + acceleration);
        knight::add_blade(there, x + x_towards(far, aim), y + y_towards(far, aim), aim, 18 + pace / 2);
        return there;
    }

private:
    // totalspin is 0 before alarm0() as well as after the spin, so this tells a waiting spear from
    // one that may fly.
    bool released = false;
    bool in_band() const { return y > gt_miny() + near_edge && y < gt_maxy() - near_edge; }
    bool is_stuck() const { return in_band() && x <= gt_minx() + in_the_wall; }
    void leave_trail() {
        const Ref<obj_afterimage> trail = scr_afterimage(*this);
        trail->alpha = 0.4;
        trail->fadeSpeed = 0.1;
    }
};

Sequence knight::spears(obj_dbulletcontroller& it, int frames_left) {
    constexpr int slashes = 12, slashes_after = 27, frames_a_round = 110;
    if (const Ref<obj_growtangle> box = the<obj_growtangle>()) {
        box->x -= 70;
        if (const Ref<obj_heart> soul = the<obj_heart>()) soul->x -= 70;
        knight::resize_box(2.5, 2);
    }
    // Shifts the sine wave of the heights. It's drawn once, so the rounds repeat the same twelve
    // heights around the box's middle.
    const double individuality = chance::below(100);
    if (knight::figure()) knight::figure()->point();
    // A round is 27 + 12 * 2 + 59 = 110 frames. With 200 frames left there are two rounds, at 200
    // and at 90.
    for (; frames_left > 80; frames_left -= frames_a_round) {
        co_await frames(slashes_after);
        for (int i = 0; i < slashes; i++) {
            const double at_x = gt_maxx() + 50 + chance::below(20) - 4 * i, at_y = (gt_miny() + gt_maxy()) / 2 + std::sin(2 * i + individuality) * 100;
            snd_restart(snd_sword, 1, 3);
            const auto spear = it.place<obj_bullet_deveda_tunnelslash>(at_x, at_y);
            if (!spear) co_return;
            spear->element = element::dark;
            spear->angle = spear->direction = 240 + chance::below(60);
            // Slashes are 2 frames apart and the wait grows by 8, so the spears go 10 frames
            // apart, the last one 142 frames after the first slash. If there is another round, it
            // has begun by then.
            spear->alarm[0] = 32 + 8 * i;
            co_await frames(2);
        }
        co_await frames(frames_a_round - slashes_after - 2 * slashes);
    }
}
