// Her whip: a cable with a plug that still has current. It strikes the place where the soul was, and sparks fly from there.
#include "core/colours.hpp"
#include "core/directions.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "enemies/vuvozoz/vuvozoz.hpp"
#include "pictures/cast.hpp"
#include "sounds/impacts.hpp"
#include "sounds/things.hpp"

namespace {

// The course of a strike, as values of attacktimer
constexpr int aims_at = 5, waits_until = 19, flies_from = 21, is_there_at = 30, holds_at = 45, comes_back_at = 56, over_at = 65;
// warns_until is the last timer value with a warning and also the wait before the first strike.
// last_start holds back both new warnings and new strikes near the end of the turn.
constexpr int warns_until = 20, zaps_for = 15, between_bursts = 5, last_start = 30;
constexpr double arm = 36, reach_of_a_link = 1 / 12.0;

}  // namespace

// The plug. It also draws the cable between itself and her hand.
struct obj_tm_whip : Object<obj_tm_whip, obj_collidebullet> {
    Ref<obj_tm_whip_animation> whip;
    int warning = 0;  // frames since the warning has appeared; 0: no warning

    obj_tm_whip() {
        sprite = spr_tm_whip_ball;
        xscale = yscale = 2;
        frame_speed = 0;
        active = destroyonhit = wall_destroy = false;
        timepoints = 0;
    }
    void draw() override;

    bool hurts() const override { return whip && !whip->quizmode && whip->state != obj_tm_whip_animation::away; }
    bool goes_straight_on() const override { return false; }
    std::vector<Box> will_hurt(int ahead) const override;

private:
    void draw_sign() const;
};

obj_tm_whip_animation::obj_tm_whip_animation() { attackoffset = chance::one_of({0.0, 45.0}); }
void obj_tm_whip_animation::create() {
    whipball = make<obj_tm_whip>(x, y);
    if (whipball) whipball->whip = *this;
}
// Shows her again even if the attack ends in the middle of a strike.
void obj_tm_whip_animation::clean_up() { show_vuvozoz(true); }
// Only one of the two figures is shown at a time. The animation takes over her depth, so that it
// appears in the same layer.
void obj_tm_whip_animation::show_vuvozoz(bool shown) {
    visible = !shown;
    if (creator < 0) return;
    if (const Ref<obj_monsterparent> her = global::enemy[creator].instance) her->visible = shown, depth = her->depth;
}

void obj_tm_whip_animation::begin() {
    state = waits;
    attacktimer = 0;
    show_vuvozoz(false);
}
// Jumps from the hold at 45 to 56, so the way back takes nine steps however long the plug was out.
void obj_tm_whip_animation::pull_back() {
    state = pulls_back;
    attacktimer = comes_back_at;
    zapping = false;
    zaptimer = 0;
}

void obj_tm_whip_animation::step() {
    if (state == away) return;
    sway += 1.5;
    // The state steers the timer: `out` pins it at 45, `waits` stops it at 19 until wind_up(), and
    // the others let it run.
    attacktimer = state == out ? holds_at : state == waits ? std::min(attacktimer + 1, waits_until) : attacktimer + 1;
    const Ref<obj_heart> soul = the<obj_heart>();
    // Aims once per strike, so the soul can still leave the marked place. In quiz mode the target
    // comes through aim() instead.
    if (attacktimer == aims_at && !quizmode && soul) aim(soul->centre_x(), soul->centre_y());
    if (attacktimer == is_there_at) snd_play_pitch(snd_swing, 1.3);
    if (zapping) {
        // zaptimer is tested before it is raised, so the bursts come at 0, 5 and 10, and zapping
        // ends at 15. In quiz mode it lasts until pull_back().
        if (zaptimer % between_bursts == 0) burst();
        zapping = ++zaptimer < zaps_for || quizmode;
    }
    if (attacktimer >= over_at) {
        // With four sparks, 45 degrees turn a plus into a cross; eight sparks keep their
        // directions. The timer goes to 4 so that the next step reaches 5 and aims again.
        attackoffset += 45;
        attacktimer = aims_at - 1;
        state = waits;
        if (quizmode) state = away, show_vuvozoz(true);
    }
    if (!whipball) return;
    inherit(*whipball);
    whipball->active = zapping && !quizmode;
    const bool warns = !quizmode && state != pulls_back && attacktimer >= aims_at && attacktimer <= warns_until && global::turntimer > last_start;
    whipball->warning = warns ? whipball->warning + 1 : 0;
}

// Sparks fly in four directions, or with more difficulty in eight, which rotate.
void obj_tm_whip_animation::burst() {
    if (zaptimer % (2 * between_bursts) == 0) snd_play_x(snd_spark, 0.7, 0.9 + zaptimer / 30.0);
    if (quizmode) return;
    const int ways = difficulty > 0 ? 8 : 4;
    // The three bursts of a harder strike are turned by 0, 15 and 30 degrees, so they don't follow
    // each other along the same lines.
    const double turned = difficulty > 0 ? (same(attackoffset, 45) ? -1 : 1) * 3 * zaptimer : 0;
    for (int i = 0; i < ways; i++) {
        const Ref<obj_regularbullet> spark = childbullet<obj_regularbullet>(targetx, targety);
        if (!spark) return;
        spark->sprite = spr_tm_zap_bullet;
        spark->xscale = spark->yscale = 2;
        spark->timepoints = 0;
        spark->fly({.way = attackoffset + turned + 360.0 * i / ways, .speed = 0.1, .friction = -0.5, .points = true});
    }
}

// --- How it looks ----------------------------------------------------------------------------------------------------------------------------

ManagerPose obj_tm_whip_animation::pose() const {
    // strikes() places this object at the sprites' upper left corner, while a pose holds her
    // position, so the offset is added back.
    ManagerPose now{.x = x + vuvozoz_dx, .y = y + vuvozoz_dy, .sway = sway, .arm = 1, .arm_angle = 25 * std::sin(sway / 4)};
    if (attacktimer < flies_from) return now;
    const draw::Point shoulder = whip_shoulder(now);
    now.arm = 2;
    // The stretched arm points left in its picture: a target straight to the left, at 180 degrees,
    // needs an angle of 0.
    now.arm_angle = direction_to(shoulder.x, shoulder.y, targetx, targety) - 180;
    return now;
}
void obj_tm_whip_animation::draw() { draw_vuvozoz(pose(), {2, 2}); }

// This also moves the plug: x and y are worked out here from the timer, not in a step.
void obj_tm_whip::draw() {
    if (!whip || whip->state == obj_tm_whip_animation::away) return;
    if (warning > 0) draw_sign();
    const int now = whip->attacktimer;
    if (now < flies_from) return;
    // The plug's share of the way from hand to target: 0.4 at 21, 1 from 30 to 55, then 0.9 at 56
    // down to 0.1 at 64.
    const double share = now < is_there_at ? (now - waits_until + 4) / 15.0 : now < comes_back_at ? 1 : (over_at - now) / 10.0;
    const ManagerPose pose = whip->pose();
    const draw::Point shoulder = whip_shoulder(pose);
    const double way = pose.arm_angle + 180, from_x = shoulder.x + x_towards(arm, way), from_y = shoulder.y + y_towards(arm, way);
    x = lerp(from_x, whip->targetx, share);
    y = lerp(from_y, whip->targety, share);

    // The cable is a wave while it flies, and then straight.
    const double slack = 24 * (1 - share);
    // link runs from 0 at the hand to 12 at the plug, so the 12 in the loop belongs to
    // reach_of_a_link. The last factor, `at`, keeps the wave still at the hand.
    const auto on_cable = [&](int link) {
        const double at = link * reach_of_a_link, off = slack * std::sin(at * 9) * at;
        return draw::Point{lerp(from_x, x, at) + x_towards(off, way + 90), lerp(from_y, y, at) + y_towards(off, way + 90)};
    };
    const draw::Keep keep;
    for (int link = 0; link < 12; link++) {
        const draw::Point a = on_cable(link), b = on_cable(link + 1);
        // Every fourth link sparks. The timer stands still while the plug is out, so the world's
        // frame has to make the sparks travel.
        const bool sparks = whip->zapping && (link + now + static_cast<int>(world::frame())) % 4 == 0;
        draw::state().colour = sparks ? colour::yellow : colour::white;
        draw::line(a.x, a.y, b.x, b.y, sparks ? 4 : 2);
    }
    angle = way + 720 * (1 - share);
    draw_self();
}

std::vector<Instance::Box> obj_tm_whip::will_hurt(int ahead) const {
    constexpr int zaps_at = 34;
    constexpr double half_plug = 18, half_a_spark = 9;
    const int then = whip->attacktimer + ahead;
    // Before 5 there is no new target. Until the lash, boxes are given from 34 on, which is 19
    // plus the 15 frames after wind_up() in strikes(). At 20, looking 10 ahead gives nothing, but
    // 14 ahead gives the boxes.
    if (whip->attacktimer < aims_at || (whip->state != whip->out && (then < zaps_at || whip->attacktimer > holds_at))) return {};
    const double px = whip->targetx, py = whip->targety;
    std::vector<Box> there{Box::around(px, py, half_plug)};
    const int ways = whip->difficulty > 0 ? 8 : 4;
    for (int i = 0; i < ways; i++)  // and near it, where the sparks begin
        for (const double far : {24.0, 36.0}) {
            const double way = whip->attackoffset + 360.0 * i / ways, at_x = px + x_towards(far, way), at_y = py + y_towards(far, way);
            there.push_back(Box::around(at_x, at_y, half_a_spark));
        }
    return there;
}

// Draws the warning, which shows the sparks' directions.
void obj_tm_whip::draw_sign() const {
    constexpr int plus = 0, cross = 3, star = 6, pictures = 3;
    const int shape = whip->difficulty > 0 ? star : std::fmod(whip->attackoffset, 90) < 1 ? plus : cross;
    // Each shape has three pictures, shown for three frames each. A cross at warning 5 gives 3 + 4
    // / 3 % 3, which is picture 4.
    draw::sprite(spr_tm_whipwarn, shape + (warning - 1) / pictures % pictures, whip->targetx, whip->targety,
                 {1, 1, 0, warning % 2 == 0 ? colour::red : colour::orange});
}

// --- The attack ------------------------------------------------------------------------------------------------------------------------------

struct WhipAttack : Pattern {
    Sequence play(obj_dbulletcontroller& it) override { return strikes(it); }
    static Sequence strikes(obj_dbulletcontroller& it) {
        const Ref<obj_tm_whip_animation> whip = it.place<obj_tm_whip_animation>(it.x - vuvozoz_dx, it.y - vuvozoz_dy);
        whip->difficulty = it.difficulty;
        whip->begin();
        co_await frames(warns_until);
        while (global::turntimer > last_start) {  // a strike is always finished
            // A round takes 60 frames. Of the last 24, nine bring the plug back and 15 take the
            // timer from 4 to 19, where the next wind_up() expects it. Changed waits must keep
            // this sum.
            whip->wind_up();
            co_await frames(15);
            whip->lash();
            co_await frames(21);
            whip->pull_back();
            co_await frames(24);
        }
    }
};
static const PatternOf<WhipAttack> whip_attack(20);
