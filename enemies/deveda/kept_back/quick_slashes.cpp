// Slashes from the right and from the left in turn, faster and faster. A line warns of each of them. If no other attack follows, they
// end with a big slash.
#include "core/directions.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "enemies/deveda/attacks/segment.hpp"
#include "enemies/deveda/attacks/slash.hpp"
#include "enemies/deveda/rules.hpp"
#include "pictures/cast.hpp"
#include "sounds/knight.hpp"

namespace {

constexpr int quick_number = 187;  // the pattern's number

// By turn_type
constexpr int attack_time[] = {230, 172, 160, 160, 160, 160}, first_gaps[] = {20, 16, 12, 12, 12, 10}, ends_at[] = {-60, -60, -60, -60, -60, -110};
constexpr int slashes_until = 120, until_swords = 150, closest = 2, quickens_by = 2;  // the first two: values of local_turntimer; frames between two slashes
constexpr int more_after_handing_over = 6, returns_from = 50;
constexpr double spreads_by = 3, widest_spread = 60, slanted = 35;  // degrees
constexpr int aimed_every = 5;

}  // namespace

struct obj_hollowknave_quickslash_attack;

// A single slash. Up to timer 23 it only draws its marker. At 24 it strikes: the animation starts
// and it hurts for two frames. After that it is harmless and stays until its animation has ended.
struct obj_hollowknave_quickslash : Object<obj_hollowknave_quickslash, obj_collidebullet> {
    bool flip = false;  // true: from the left
    int timer = 0, strikes_at = 24, strikes_for = 2;
    Ref<obj_hollowknave_quickslash_attack> attacker;
    FIELDS(flip, timer, strikes_at)

    obj_hollowknave_quickslash() {
        sprite = spr_rk_quickslash;
        frame_speed = 0;
        xscale = 2.4;
        active = destroyonhit = wall_destroy = false;
        element = element::dark;
        grazepoints = 5;
    }
    void step() override {
        if (++timer == strikes_at) strike();
        if (timer == strikes_at + strikes_for) active = false;
    }
    virtual void strike();
    void hits() override {
        if (active && scr_precise_hit(*this, 3)) Parent::hits();
    }
    void animation_end() override {
        if (timer > strikes_at) destroy();
    }
    void draw() override {
        if (timer >= strikes_at) return draw_self();
        scr_draw_in_box_begin();
        draw_marker();
        scr_draw_in_box_end();
    }
    virtual void draw_marker() const {
        constexpr double from_afar = 250, opens_for = 6, long_one = 4;
        // The marker slides in from 250 pixels beside the slash during the first six frames. The
        // sign turns for a slash from the left, so the marker comes from the same side as the
        // slash.
        const double share = timer / static_cast<double>(strikes_at), off = from_afar * std::max(0.0, 1 - timer / opens_for) * (flip ? -1 : 1);
        draw::sprite(spr_rk_quickslash_marker_gradient, 0, x + x_towards(off, angle), y + y_towards(off, angle),
                     {long_one, 1 + 2 * std::pow(2, -10 * share), angle, merge_colour(colour::grey, colour::red, clamp01(2 * share - 0.5))});
    }

    bool hurts() const override { return timer < strikes_at + strikes_for; }
    bool goes_straight_on() const override { return false; }
    std::vector<Box> will_hurt(int ahead) const override {
        std::vector<Box> there;
        const int then = timer + ahead;
        // Leaves one frame of margin on both sides of the harmful ones: 23 to 26 for a strike at
        // 24.
        if (then >= strikes_at - 1 && then <= strikes_at + strikes_for) knight::add_line(there, x, y, angle);
        return there;
    }
};

// Cuts the soul first and takes the hit points later. hits() only cuts, end_step() holds the soul,
// and step() lets it go at timer 60 and does the damage. The slash must therefore outlive its own
// animation: once the soul is cut, animation_end() hides it with an xscale of 0 and leaves the end
// to step().
struct obj_hollowknave_quickslash_big : Object<obj_hollowknave_quickslash_big, obj_hollowknave_quickslash> {
    static constexpr double full_scale = 2;  // y scale
    static constexpr int damage_at = 60;
    SlicedSoul soul;

    obj_hollowknave_quickslash_big() {
        strikes_at = 40;
        strikes_for = 4;
    }
    void step() override {
        Parent::step();
        if (timer < damage_at || !soul.is_cut()) return;
        soul.let_go();
        constexpr double damage_share = 1.25;  // share of the maximum hit points
        if (target != aim::everybody) knight::cut_down(damage_share);
        destroy();
    }
    void strike() override;
    void hits() override {
        if (!active) return;
        // Switched off at once, so that the slash cuts the soul a single time although its strike
        // lasts four frames.
        active = false;
        soul.cut(y);
    }
    void end_step() override { soul.hold(); }
    void animation_end() override {
        if (timer <= strikes_at) return;
        if (!soul.is_cut()) return destroy();
        frame_speed = 0;
        xscale = 0;
    }
    // Lets the soul go even if the slash ends early, before step() has come to timer 60.
    void clean_up() override { soul.let_go(); }
    void draw_marker() const override {  // grows to the height of the slash
        constexpr double long_one = 4, half_box = 120;
        const double share = timer / static_cast<double>(strikes_at), half = 10 * full_scale * share;
        const Colour ink = merge_colour(colour::white, colour::red, clamp01(2 * share - 1));
        const double shimmers = timer * 20 % 66 - 33;
        const draw::Keep keep;
        draw::state().colour = merge_colour(colour::black, ink, 0.3);  // the box's mask doesn't allow transparency
        draw::rectangle(x - half_box, y - half, x + half_box, y + half);
        draw::sprite(spr_rk_quickslash_marker_gradient, 0, x - shimmers, y, {long_one, 1, 0, ink});
    }
    void draw() override {
        Parent::draw();
        // The cut soul is drawn in full up to timer 45 and has faded out at 55, five frames before
        // the damage.
        soul.draw(clamp01((55 - timer) / 10.0));
    }
    std::vector<Box> will_hurt(int ahead) const override {
        const int then = timer + ahead;
        if (then < strikes_at - 1 || then > strikes_at + strikes_for) return {};
        const double half = 10 * full_scale + 2;
        return {{x - 200, y - half, x + 200, y + half}};
    }
};

// The knight while it swings. attack() decides when slash() makes a new slash. Each slash then
// counts by itself and calls swing() when it strikes, so the knight moves for slashes that were
// made 24 frames earlier. x is kept for the right side of the box, and draw() mirrors it for
// slashes from the left.
struct obj_hollowknave_quickslash_attack : Object<obj_hollowknave_quickslash_attack, obj_knight_segment> {
    int slash_count = 0;
    FIELDS(slash_count)

    void set_up() override {
        constexpr double beside_x = 415, beside_y = 87;  // relative to the view
        local_turntimer = attack_time[turn_type];
        sprite = spr_hollowknave_flurry;
        frame = 5;
        if (turn_type != short_end) glide(camerax() + beside_x, cameray() + beside_y, 20);
        play = attack();
    }
    void step() override {
        Parent::step();
        // The frame goes from 4 to 5 or from 1 to 2. swing_timer begins at 9, so nothing follows
        // through before the first swing.
        if (++swing_timer == 4 && sprite == spr_hollowknave_flurry) frame += 1;  // the swing's follow-through
        x += recoil;
        recoil = scr_approach(recoil, 0, 0.5);
        play.step();
    }
    void swing(bool from_left, bool big = false) {
        left = from_left;
        frame = frame < 4 ? 4 : 1;
        swing_timer = 0;
        // A normal swing moves the knight left by 2, 1.5, 1 and 0.5 pixels, 5 in all. The big one
        // moves it 39 to the right. A new swing replaces what is left of the old recoil.
        recoil = big ? 6 : -2;
    }
    void draw() override;

private:
    Sequence play;
    bool flip = false, left = false;
    int swing_timer = 9, since_aimed = 3, echo_timer = 0;
    double spread = 4, recoil = 0;

    Sequence attack();
    void slash();
    Sequence go_back();
};

void obj_hollowknave_quickslash::strike() {
    active = true;
    frame = 0;
    frame_speed = 1;
    snd_restart(snd_knight_slash, 0.7, 0.95 + chance::below(0.1));
    if (attacker) attacker->swing(flip);
}
void obj_hollowknave_quickslash_big::strike() {
    Parent::strike();
    yscale = full_scale;
    snd_play_x(snd_knight_slash, 0.8, 0.9 + chance::below(0.4));
    if (attacker) attacker->swing(false, true);
}

Sequence obj_hollowknave_quickslash_attack::attack() {
    // Both begin equal, so the first slash comes at once. With a first gap of 20 the next ones
    // follow after 18, 16, 14 frames and so on, down to 2.
    int gap = first_gaps[turn_type], since = gap;  // frames between two slashes, and since the last one
    const int until = hands_over_to(sword_fall) ? until_swords : slashes_until;
    // Goes on past the time limit until the number of slashes is even, because they come in pairs,
    // first from the right and then from the left.
    for (; local_turntimer >= until || slash_count % 2 != 0; since++) {
        if (since >= gap) {
            slash();
            since = 0;
            gap = std::max(closest, gap - quickens_by);
        }
        co_await frames(1);
    }
    if (!is_last()) {
        const bool goes_on = hands_over_to(sword_fall) || hands_over_to(circles);
        const double aside = hands_over_to(sword_fall) ? -50 : hands_over_to(tunnel) ? 25 : 50;
        hand_over(home().x - 100 + aside, home().y - 88 - 44, !hands_over_to(circles));
        for (int i = 0; i < more_after_handing_over && goes_on; i++) {
            // since is at most gap here, so the first wait is at least one frame. It completes the
            // gap that the loop above left open.
            co_await frames(i == 0 ? gap - since + 1 : gap);
            slash();
            gap = std::max(closest, gap - quickens_by);
        }
        while (exists<obj_hollowknave_quickslash>()) co_await frames(1);
        // The knight stays until the last slash is gone, because each of them still makes it swing
        // when it strikes.
        knight::warp_out(*this);
        co_await frames(4);
    } else {
        co_await frames(gap + 1);
        if (const Ref<obj_growtangle> box = the<obj_growtangle>())
            if (const auto big = childbullet<obj_hollowknave_quickslash_big>(box->x, box->y)) big->attacker = *this, big->depth = box->depth - 2;
        co_await go_back();
    }
    destroy();
}

Sequence obj_hollowknave_quickslash_attack::go_back() {
    while (local_turntimer > returns_from) co_await frames(1);
    left = false;
    for (; local_turntimer >= ends_at[turn_type]; co_await frames(1)) {
        if (local_turntimer == 10) sprite = spr_hollowknave_idle, frame = 0;
        x = scr_approach(x, home().x, 1 + std::abs(x - home().x) / 20);
        // The share grows from 0 at timer 50 to 1 at timer 0, where y is exactly at home. Below
        // zero, max keeps the share at 1, so y doesn't overshoot.
        y = lerp(y, home().y, (returns_from - std::max(local_turntimer, 0)) / 50.0);
    }
}

// The slash follows a ray from beside the box to the soul, or to a place near it. Every fifth one aims exactly at the soul.
void obj_hollowknave_quickslash_attack::slash() {
    const Ref<obj_growtangle> box = the<obj_growtangle>();
    const Ref<obj_heart> soul = the<obj_heart>();
    if (!box || !soul) return;
    slash_count++;
    // The pivot is measured from home and not from the knight's own x, so neither the glide nor
    // the recoil shifts it. far reaches 20 pixels past the box's centre: a level slash from the
    // right has its middle 20 pixels to the left of that centre.
    const double side = flip ? -1 : 1, pivot = box->x + side * std::abs(home().x + 100 - box->x), far = std::abs(pivot - box->x) + 20;
    // From here on way is only the tilt, with 0 for a level slash from either side. That way
    // spread and limit work alike for both, and the side's 180 degrees are added back afterwards.
    double way = angle_difference(direction_to(pivot, box->y, soul->centre_x(), soul->centre_y()), flip ? 0 : 180);
    // since_aimed begins at 3, so the second slash is the first exact one, followed by the 7th and
    // the 12th.
    if (++since_aimed == aimed_every) since_aimed = 0;
    else way += chance::between(-spread, spread);
    way = scr_pingpong_ext(way, -slanted, slanted) + (flip ? 0 : 180);
    spread = std::min(widest_spread, spread + spreads_by);
    const auto it = childbullet<obj_hollowknave_quickslash>(pivot + x_towards(far, way), box->y + y_towards(far, way));
    if (!it) return;
    it->element = element::dark;
    it->grazepoints = 5;
    it->flip = flip;
    // A slash from the right flies towards 180 degrees but is turned back by as much, so a level
    // slash has the angle 0 from both sides.
    it->angle = it->direction = flip ? way : way - 180;
    it->attacker = *this;
    it->depth = box->depth - 2;
    flip = !flip;
}

void obj_hollowknave_quickslash_attack::draw() {
    const Ref<obj_growtangle> box = the<obj_growtangle>();
    const bool mirrored = left && box;
    // Mirrors the place at the box's centre: with the box at 320, an x of 500 is drawn at 140.
    // Without a box the knight is drawn at x.
    const double at_x = mirrored ? 2 * box->x - x : x;
    draw::sprite(sprite, frame, at_x, y, {mirrored ? -xscale : xscale, yscale, 0, colour, alpha});
    if (++echo_timer % 4 != 0 || alpha <= 0) return;
    const Ref<obj_afterimage> trail = knight::leave_echo(*this, mirrored ? -2 : 2);
    trail->x = at_x;
    trail->xscale = mirrored ? -xscale : xscale;
    trail->depth = depth + 50;
}

struct QuickSlashes : Pattern {
    void begin(obj_dbulletcontroller& it) override {
        hold_turn();
        stand_in<obj_hollowknave_quickslash_attack>(it)->begin_alone(it.difficulty);
    }
};
static const PatternOf<QuickSlashes> quick_slashes(quick_number);
