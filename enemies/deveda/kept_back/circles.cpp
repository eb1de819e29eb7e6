// Five dim circles move around below the box. One after the other lights up and fires into the box: a bolt, and a fan of bullets beside it.
#include "battle/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "enemies/deveda/attacks/segment.hpp"
#include "pictures/cast.hpp"
#include "pictures/suits.hpp"
#include "sounds/enemies.hpp"

namespace {

constexpr int circles_there = 5;
constexpr Colour dim = rgb(84, 72, 110);
constexpr double orbit_radius = 120, below_box = 43;                  // pixels; the orbit is a quarter as high
constexpr int attack_time[] = {340, 200, 200, 170, 170, 170};         // frames, by turn_type
constexpr int appear_after = 16, glows_for = 18, glows_shorter = 13;  // frames
// Both are compared with local_turntimer: below the first, no further circle lights up; below the
// second, the sword fall may already begin.
constexpr int last_order = 80, early_swords = 112;
constexpr double fast_turn = 12, slow_turn = 1;  // degrees per frame

}  // namespace

// One circle of the ring. It only glows, fires and draws itself; its owner moves it, using `place`
// as its angle on the orbit, and decides when it lights up.
struct obj_deveda_weird_circle : Object<obj_deveda_weird_circle, obj_bulletparent> {
    double place = 0;       // degrees
    bool hellzone = false;  // true: fires sooner
    FIELDS(place, hellzone)

    obj_deveda_weird_circle() {
        sprite = spr_ball;
        frame_speed = 0;
        depth = layer::panel;
    }
    // alarm[1] is both the countdown to the shot and the sign that the circle glows. fire_delay
    // keeps the starting value, from which tint() works out how far the glow has come.
    void start_glowing() { alarm[1] = fire_delay = hellzone ? glows_shorter : glows_for; }
    void alarm1() override { fire(); }
    void step() override {
        timer++;
        if (const int left = alarm[1]; left == 12 || left == 8 || left == 4) scr_afterimage_grow_attached(*this, *this, tint());
    }
    void draw() override;

private:
    int timer = 0;
    int fire_delay = 0;  // frames from the first glow to the shot
    // Divides by glows_for even if the delay is shorter: a circle with 13 frames gets only to
    // 12/18 of the way to white before it fires.
    Colour tint() const { return alarm[1] > 0 ? merge_colour(dim, colour::white, (fire_delay - alarm[1]) / static_cast<double>(glows_for)) : dim; }
    Ref<obj_regularbullet> shoot(Sprite picture, double way, double pace, double points) const {
        const Ref<obj_regularbullet> shot = childbullet<obj_regularbullet>(x, y);
        // There may be no bullet, so callers that go on to use the result must check it.
        if (!shot) return shot;
        shot->sprite = picture;
        shot->direction = shot->angle = way;
        shot->updateimageangle = true;
        shot->speed = pace;
        shot->element = element::dark;
        shot->grazepoints = points;
        return shot;
    }
    void fire() const;
};

void obj_deveda_weird_circle::fire() const {
    snd_play_pitch(snd_laser_charge, 0.8);
    // The bolt flies straight up into the box. Its negative friction speeds it up by 0.2 a frame,
    // from 6 to 12 in 30 frames, and it survives a hit. It starts as a thin, long line and widens.
    if (const Ref<obj_regularbullet> bolt = shoot(spr_deveda_diamondbullet_l, 90, 6, 12)) {
        bolt->destroyonhit = false;
        bolt->friction = -0.2;
        bolt->frame_speed = 0.5;
        bolt->xscale = 0;
        scr_lerpvar(bolt, &Instance::xscale, 0, 2, 12);
        scr_lerpvar(bolt, &Instance::yscale, 3, 2, 12);
        scr_script_repeat(bolt, 600, 4, [bolt] { scr_afterimage_grow(bolt); });
    }
    // Five bullets at 27.5, 58.75, 90, 121.25 and 152.5 degrees, symmetrical about the bolt. The
    // two at 40 and 140 degrees are faster and fly ahead through the gaps.
    for (int i = 0; i < 5; i++) shoot(spr_deveda_diamondbullet_m, 27.5 + 31.25 * i, 4, 3);
    for (const double way : {40.0, 140.0}) shoot(spr_deveda_diamondbullet_m, way, 6, 3);
}

// A black disc with a rim of light. Its rows ripple, and before it fires, light fills it from the centre.
void obj_deveda_weird_circle::draw() {
    constexpr int blinks_for = 6, closes_for = 6;
    if (timer < blinks_for && timer % 2 == 0) return;
    constexpr double radius = 16, hole = 12;
    const draw::Keep keep;
    draw::state().alpha = alpha;
    for (const auto& [wide, ink] : {std::pair{radius, tint()}, {hole, colour::black}}) {
        draw::state().colour = ink;
        for (double row = -wide; row < wide; row += 2) {
            // `row + 1` is the middle of a strip two pixels high, so the root's argument stays
            // positive: the top strip of the disc gives 256 - 225 = 31. Rim and hole shift equally
            // in the same row, which keeps the rim even.
            const double half = std::sqrt(wide * wide - (row + 1) * (row + 1)), off = 2 * std::sin((row + timer) * 0.4);
            draw::rectangle(x - half + off, y + row, x + half + off, y + row + 2);
        }
    }
    if (alarm[1] <= 0 || alarm[1] > closes_for) return;
    // Grows from 0.01 at 6 frames before the shot to 0.835 at the last. With a larger closes_for,
    // the size would start below 0.
    const double size = 1 - 0.165 * alarm[1];
    draw::sprite(sprite, 0, x, y, {size, size, 0, colour::white, alpha});
}

// The knight's part of the attack: it creates the circles, turns the ring and lights them in
// order. attack() sets the timing as a sequence, while step() moves the circles every frame.
struct obj_deveda_weird_bottom_reroriz : Object<obj_deveda_weird_bottom_reroriz, obj_knight_segment> {
    void set_up() override {
        local_turntimer = attack_time[turn_type];
        if (!is_first()) alpha = 0;
        play = attack();
    }
    void step() override {
        Parent::step();
        if (++clock % 4 == 0 && alpha > 0) knight::leave_echo(*this, 4, 0.04);
        // Runs before the loop below, so that new circles, created at the knight's position, reach
        // the orbit within the same step.
        play.step();
        // The sword fall can take over while circles still fire, since 112 comes well before the
        // last order at 80. attack() then finds handed_over set and only waits for the circles to
        // fade.
        if (turn_type == start && hands_over_to(sword_fall) && local_turntimer < early_swords) hand_over(home().x, home().y);
        angle_now += spin;
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        if (!box) return;
        for (const Ref<obj_deveda_weird_circle>& it : circles) {
            if (!it) continue;
            it->x = box->x + x_towards(orbit_radius, it->place + angle_now);
            // The ring is flat, 30 pixels up and down: the circles move between 13 and 73 pixels
            // below the box.
            it->y = gt_maxy() + below_box + y_towards(orbit_radius, it->place + angle_now) / 4;
        }
    }
    void draw() override { draw::sprite(sprite, frame, x, y + 2 * std::sin(clock * 0.1), look()); }

private:
    Sequence play;
    std::vector<Ref<obj_deveda_weird_circle>> circles;
    double angle_now = 0, spin = 2;
    int clock = 0;

    Sequence attack() {
        const bool first = is_first(), in_a_hurry = turn_type == short_start || turn_type == short_mid;
        if (first) knight::warp_out(*this);
        co_await frames(appear_after);
        for (int i = 0; i < circles_there; i++) {
            const Ref<obj_deveda_weird_circle> it = childbullet<obj_deveda_weird_circle>(x, y);
            it->place = 360.0 * i / circles_there;
            it->hellzone = in_a_hurry;
            circles.push_back(it);
        }
        co_await frames(first ? in_a_hurry ? 5 : 12 : 3);
        // Lights the circles in the order of their creation, starting over after the fifth. The
        // order stops at 80 so that the last shots still have time to cross the box.
        for (std::size_t next = 0; local_turntimer >= last_order; next = (next + 1) % circles_there) {
            circles[next]->start_glowing();
            // From 18 to 24 frames, never less than a glow, so each circle has fired before the
            // next lights up or the fading begins.
            const int pause = glows_for + 2 * chance::whole(0, 3);
            // Speeding up and slowing down take this long each: 7 + 7 frames of a pause of 18, 10
            // + 10 of 24. The ring is slow again 4 frames before the next order.
            spin_circles(pause / 2 - 2);
            co_await frames(pause);
        }
        constexpr int fades_for = 32, back_after = 20;
        for (const Ref<obj_deveda_weird_circle>& it : circles) {
            scr_lerpvar(it, &Instance::alpha, 1, 0, fades_for);
            scr_doom(it, fades_for);
        }
        x = home().x, y = home().y;
        if (is_last()) {
            if (turn_type == full) co_await frames(back_after);
            knight::warp_in(*this);
            // Either way at least 32 frames pass after the loop, so the circles have faded before
            // this object, which moves them, is destroyed.
            co_await frames(turn_type == full ? back_after : fades_for);
        } else {
            co_await frames(handed_over ? fades_for : hands_over_to(rotating_slash) ? 12 : hands_over_to(tunnel) ? 18 : 1);
            hand_over(x, y);
        }
        destroy();
    }
    // The circles speed up in one direction, and slow down again.
    void spin_circles(int takes) {
        // The direction is drawn anew for each order, so the ring can reverse. The slow speed
        // keeps the sign of the fast one. With 7 frames each way, the ring turns by roughly 90
        // degrees.
        const double to = fast_turn * randomsign(), then = to > 0 ? slow_turn : -slow_turn;
        scr_lerpvar(this, &obj_deveda_weird_bottom_reroriz::spin, spin, to, takes, ease::quad, ease::inout);
        scr_script_delayed(*this, takes,
                           [this, to, then, takes] { scr_lerpvar(this, &obj_deveda_weird_bottom_reroriz::spin, to, then, takes, ease::quad, ease::inout); });
    }
};

// Runs the circles as an attack of their own, with the difficulty taken from the controller.
struct UnderBox : Pattern {
    void begin(obj_dbulletcontroller& it) override {
        knight::resize_box(2, 2);
        hold_turn();
        stand_in<obj_deveda_weird_bottom_reroriz>(it)->begin_alone(it.difficulty);
    }
};
static const PatternOf<UnderBox> under_box(106);
