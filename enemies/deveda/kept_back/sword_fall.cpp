// The knight tosses its sword up, and more and more swords fall from above the box. Each flips once. At the end, one or two huge ones fall. If another
// attack follows, the knight only points at the box, and there are no huge swords.
#include "core/directions.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/until.hpp"
#include "enemies/deveda/attacks/segment.hpp"
#include "enemies/deveda/attacks/slash.hpp"
#include "pictures/cast.hpp"
#include "sounds/impacts.hpp"
#include "sounds/knight.hpp"
#include "sounds/things.hpp"

namespace {

// Frames, by turn_type
constexpr int attack_time[] = {324, 120, 244, 70, 80, 214}, first_gap[] = {29, 20, 16, 10, 20, 10}, first_after[] = {45, 2, 20, 2, 2, 20};
// Values of local_turntimer below which the rain stops: 160 for the last attack and 40 in a chain,
// 30 lower when hard.
constexpr int ends_below = 160, ends_below_in_chain = 40, longer_when_hard = 30;
constexpr int squeezes_after = 4, squeezes_for = 8, quickens_by = 5;
constexpr double fastest_fall = 18;

}  // namespace

struct obj_fallingsword : Object<obj_fallingsword, obj_collidebullet> {
    double speed_gain = 0.4;
    // nosfx swaps the sound: a swing in the first step instead of the sword in the third.
    bool finalsword = false, nosfx = false;
    int timer = 0;
    FIELDS(speed_gain, finalsword, timer)

    obj_fallingsword() {
        sprite = spr_hollowknave_sword_ol;
        frame_speed = 0;
        destroyonhit = false;
        element = element::dark;
        damage = 206;
        grazepoints = 12;
        yscale = alpha = 0;
    }
    void step() override {
        constexpr int heard_at = 3, last_heard_at = 31;
        Parent::step();
        trail = {trail[1], {x, y, angle}};
        if (++timer > 1) speed = next_speed(speed);
        if (nosfx && timer == 1) snd_play_pitch(snd_swing, 0.8);
        if (!nosfx && timer == heard_at) snd_restart(snd_sword);
        if (finalsword && timer == last_heard_at) snd_play_pitch(snd_knight_slash, 0.7);
    }
    void draw() override {
        // The older ghost comes first, thinner by 0.4 and fainter by 0.6, then the newer one with
        // half of that. yscale changes its sign in a flip, so its size is taken, and 0 is the
        // least.
        for (const int i : {0, 1}) {
            const double later = 2 - i;
            draw::sprite(sprite, 0, trail[i].x, trail[i].y,
                         {xscale, std::max(0.0, std::abs(yscale) - 0.2 * later), trail[i].angle, colour::white, alpha - 0.3 * later});
        }
        draw_self();
    }
    bool goes_straight_on() const override { return false; }
    // Repeats what step() will do to the speed. From -4, three frames give -3.8 - 3.6 - 3.4 =
    // -10.8, so the sword is expected behind its present place. It uses direction because angle
    // still turns for the first 16 frames.
    std::vector<Box> will_hurt(int ahead) const override {
        double far = 0, pace = speed;
        for (int i = 0; i < ahead; i++) far += pace = next_speed(pace);
        std::vector<Box> there;
        knight::add_blade(there, x + x_towards(far, direction), y + y_towards(far, direction), direction, 45 * xscale + std::abs(pace) / 2);
        return there;
    }

private:
    struct Placement {
        double x = 0, y = 0, angle = 0;
    };
    std::array<Placement, 2> trail{};

    // A sword starts backwards, then accelerates. The last, huge ones have no top speed.
    double next_speed(double pace) const {
        constexpr double and_more = 2.4;
        // With a speed_gain of 0.4, a speed of -4 changes by 0.2 a step until it's above 0, then
        // by 1 up to 18. A final sword at 30, with 0.3, comes down by 0.9 to 29.1, and the added
        // 2.4 makes it 31.5.
        const double to = scr_approach(pace, fastest_fall, 0.6 + (pace > 0 ? speed_gain : -speed_gain));
        return finalsword && pace > 0 ? to + and_more : to;
    }
};

struct obj_deveda_swordfall : Object<obj_deveda_swordfall, obj_knight_segment> {
    void set_up() override {
        local_turntimer = attack_time[turn_type];
        play = is_last() ? whole() : passing();
    }
    void step() override {
        Parent::step();
        // The clock goes up before play.step(), so the sequence sees this step's number.
        if (++clock % 4 == 0 && alpha > 0 && sprite != spr_hollowknave_sword_ol) knight::leave_echo(*this, 4, 0.04);
        play.step();
    }
    void draw() override { draw::sprite(sprite, frame, x, y + 2 * std::sin(clock * 0.1), look()); }

private:
    Sequence play;
    int clock = 0;

    Sequence whole() {
        // The knight is squeezed to no width before its sword goes up, and catch_sword() gives the
        // width back. With turn_type 0, the rain starts after 4 + 8 + 41 = 53 frames.
        co_await clock_shows(clock, squeezes_after);
        scr_lerpvar(this, &Instance::xscale, xscale, 0, squeezes_for, ease::sine);
        scr_lerpvar(this, &Instance::x, x, x + 110, squeezes_for, ease::sine);
        co_await frames(squeezes_for);
        toss();
        co_await frames(first_after[turn_type] - squeezes_after);
        co_await rain();
        co_await frames(8);
        drop_last();
        co_await frames(52);
        co_await catch_sword();
        destroy();
    }
    Sequence passing() {
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        if (!box) co_return;
        point_at_box(gt_maxx() + 60, box->y - 110, 20);
        co_await clock_shows(clock, first_after[turn_type]);
        co_await rain();
        scr_lerpvar(this, &Instance::frame, frame, 0, 8);
        co_await frames(4);
        const bool stays_unseen = hands_over_to(circles);
        const Ref<obj_knight_segment> next = hand_over(x, y, false);
        next->start_delay = 15;
        if (stays_unseen) knight::warp_out(next);
        destroy();
    }

    // Makes one falling sword, or returns null if there is none. A negative pace sends it
    // backwards first. The box must exist, because its depth is read; rain() and drop_last() check
    // that.
    Ref<obj_fallingsword> sword(double from_x, double from_y, double to_x, double to_y, double pace, double size) {
        constexpr int turns_for = 16;
        const Ref<obj_fallingsword> it = childbullet<obj_fallingsword>(from_x, from_y);
        if (!it) return it;
        const double way = direction_to(from_x, from_y, to_x, to_y);
        it->element = element::dark;
        it->grazepoints = 12;
        it->direction = way;
        it->speed = pace;
        it->xscale = size;
        it->depth = the<obj_growtangle>()->depth - 2;
        // Opens to -size in 8 frames, then goes through 0 to size in 8 more. That is the flip. The
        // second half waits, so that the two don't set yscale at once.
        scr_lerpvar(it, &Instance::yscale, 0, -size, turns_for / 2);
        scr_script_delayed(it, turns_for / 2, [it, size] { scr_lerpvar(it, &Instance::yscale, -size, size, turns_for / 2); });
        // A full turn, which ends in line with the flight again.
        scr_lerpvar(it, &Instance::angle, way, way + 360, turns_for, ease::sine);
        scr_lerpvar(it, &Instance::alpha, 0, 1, turns_for, ease::sine);
        return it;
    }

    // Tosses the knight's own sword up and out of the view. It flips over and over.
    void toss() {
        const Ref<obj_fallingsword> it = childbullet<obj_fallingsword>(x + width() / 2, y + 70);
        if (!it) return;
        it->nosfx = true;
        it->active = false;
        it->direction = 90;
        it->angle = -90;
        // The speed is against the direction, so the sword sinks first, and next_speed() turns
        // that into a climb after about 20 frames.
        it->speed = -4;
        it->alpha = 1;
        scr_lerpvar(it, &Instance::xscale, 1.5, 2, 49, ease::sine);
        int after = 0, flip_time = 4;
        // Opening and closing times grow by one frame: 4 and 5, 6 and 7, 8 and 9, then 10 for the
        // last opening. They add up to 49, the time in which xscale grows.
        for (const double flip : {-3.0, 2.5, -2.25, 2.0}) {
            scr_script_delayed(it, after, [it, flip, flip_time] { scr_lerpvar(it, &Instance::yscale, 0, flip, flip_time, ease::sine); });
            after += flip_time++;
            // -3 and -2.25 are below 2.1 as well, so the sign is needed to pick out 2.
            if (flip < 2.1 && flip > 0) break;  // the last flip doesn't end
            scr_script_delayed(it, after, [it, flip, flip_time] { scr_lerpvar(it, &Instance::yscale, flip, 0, flip_time, ease::sine, ease::in); });
            after += flip_time++;
        }
    }

    // Checks the time only before each sword, so that the pause after the last one is complete.
    Sequence rain() {
        const bool hard = difficulty > 0;
        const int until = (is_last() ? ends_below : ends_below_in_chain) - (hard ? longer_when_hard : 0);
        for (int between = first_gap[turn_type]; local_turntimer >= until;) {
            const Ref<obj_growtangle> box = the<obj_growtangle>();
            if (!box) co_return;
            // At most 40 pixels aside on a fall of about 190 to 220, so the swords come down
            // steeply.
            const double from_x = box->x + chance::between(-110, 110), to_x = std::clamp(box->x + chance::between(-95, 95), from_x - 40, from_x + 40);
            sword(from_x, box->y - 110 + chance::below(30), to_x, box->y + 110, -4, 1);
            // Shortened before the first pause: 29 gives 24, 19, 14, 9, then 5, or 4 when hard.
            // When it isn't hard, the pause may be a frame shorter at random.
            between = std::max(hard ? 4 : 5, between - quickens_by);
            co_await frames(between - (hard ? 0 : chance::whole(0, 1)));
        }
    }
    void drop_last() {
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        if (!box) return;
        const auto drop = [&](double aside) {
            const Ref<obj_fallingsword> it = sword(box->x + aside, box->y - 110 + chance::below(30), box->x, box->y, -6, 2);
            if (!it) return;
            it->finalsword = true;
            it->speed_gain = 0.3;
            it->grazepoints = 30;
        };
        // One sword from up to 55 pixels beside the middle, or two from opposite sides, 15 to 55
        // pixels out. They are aimed at the box's centre.
        if (difficulty == 0) return drop(chance::between(-55, 55));
        drop(55 - chance::below(40));
        drop(-55 + chance::below(40));
    }

    // The knight's own sword comes down again, and the knight appears and catches it.
    Sequence catch_sword() {
        constexpr double middle_x = 120, hand_y = 90;
        // This object itself now shows the falling sword. The sprite also makes step() leave no
        // echoes.
        sprite = spr_hollowknave_sword_ol;
        xscale = 2;
        angle = -90;
        x = home().x + middle_x;
        scr_lerpvar(this, &Instance::y, home().y - 60, home().y + hand_y, 9, ease::sine, ease::in);
        scr_lerpvar(this, &Instance::yscale, -2, 2, 9);
        // One frame more than the 9 of the fall, so that y and yscale are free before they are set
        // directly.
        co_await frames(10);
        sprite = spr_hollowknave_attack_ol_center;
        frame = angle = 0;
        y = home().y;
        yscale = 2;
        scr_lerpvar(this, &Instance::xscale, 0, 2, 6, ease::sine);
        co_await frames(16);
    }
};

struct SwordFall : Pattern {
    void begin(obj_dbulletcontroller& it) override {
        hold_turn();
        // Below 0 counts as 0 and above 1 as 1.
        stand_in<obj_deveda_swordfall>(it)->begin_alone(std::clamp(it.difficulty, 0, 1));
    }
};
static const PatternOf<SwordFall> sword_fall(108);
