// Pairs of blades with a gap between them that moves up and down. At the end the knight raises its arm, and the remaining blades
// tremble, turn to the soul, and fly at it.
#include "core/directions.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "enemies/deveda/attacks/segment.hpp"
#include "enemies/deveda/attacks/slash.hpp"
#include "pictures/cast.hpp"
#include "pictures/suits.hpp"
#include "sounds/knight.hpp"
#include "sounds/things.hpp"

namespace {

constexpr int attack_time[] = {240, 140, 140, 120, 100, 90};  // frames, by turn_type
constexpr int frames_between_volleys = 8, frames_between_dark_blades = 4;
// The last attack stops its volleys below 60, and the lunge follows; the others stop below 40. The
// 90 lets the next attack begin while volleys still come.
constexpr int ends_below = 60, leaves_below = 40, hands_over_below = 90;  // values of local_turntimer
constexpr int hands_over_to_swords[] = {90, 90, 90, 60, 70, 90};
constexpr double first_gaps[] = {100, 90, 75, 60}, nearly_middle = 20, farthest_jump = 50;
constexpr double from_right = 40;
constexpr Colour shade = rgb(34, 34, 34);

// A bigger jump gets a wider gap: 25 gives 44, and 40 or more gives 60.
double gap_after(double jump) { return jump < 20 ? 36 : jump < 30 ? 44 : jump < 40 ? 52 : 60; }

}  // namespace

struct obj_deveda_diamondswordbullet_ext : Object<obj_deveda_diamondswordbullet_ext, obj_regularbullet> {
    bool fake = false;     // true: only drifts by and does no damage
    bool shakeme = false;  // true: trembles, and turns red
    // Green and blue of the colour. It falls to 0 in twelve trembling steps and stays there after
    // launch(). hits() reads it to see whether the blade has begun to redden.
    double white = 255;
    FIELDS(fake, shakeme)

    obj_deveda_diamondswordbullet_ext() {
        sprite = spr_diamondswordbullet;
        frame = 1;
        frame_speed = 0;
        element = element::dark;
        destroyonhit = false;
        alpha = 0;
    }
    void step() override {
        Parent::step();
        if (gone()) return;
        if (shakeme && !fake) white = std::max(0.0, white - 255 / 12.0);
        if (burns) scr_afterimage(*this)->fadeSpeed = 0.33;
        colour = fake ? shade : rgb(255, static_cast<int>(white), static_cast<int>(white));
        const Ref<obj_heart> soul = the<obj_heart>();
        // The leaf sounds once for a blade, when its x is less than 30 pixels to the right of the
        // soul's and it's lower than the soul.
        if (fake || launched > 0 || !soul || has_passed || x >= soul->x + 30 || y <= soul->y) return;
        has_passed = true;
        snd_play_x(snd_knight_leaf, 0.5, 1);
    }
    void draw() override {
        const double off = shakeme ? 1 : 0;
        draw::sprite(sprite, frame, x + chance::between(-off, off), y + chance::between(-off, off), look());
    }

    // After it has hit the soul, the blade tilts away and slows down.
    void hits() override {
        if (active && !shakeme && white >= 255 && !invulnerable()) {
            // Upper blades point to 270 and lower ones to 90, so they tilt by 10 degrees. Gravity
            // still pulls them to the left.
            scr_lerpvar(this, &Instance::angle, angle, angle < 180 ? 80 : 280, 6, ease::sine);
            speed /= 2;
        }
        Parent::hits();
    }

    // Backs off, spins to its aim, recoils, and flies off.
    void launch() {
        constexpr int turns_for = 12, backs_off = 40;
        if (!exists<obj_heart>()) return;
        shakeme = false;
        launched = 1;
        speed = gravity = 0;
        aim = scr_at_player(x, y);
        // spun is aim plus or minus a full turn. For angle 90 and aim 200, off is -110, both tests
        // are false and so equal, and 90 + 110 + 360 = 560, which is 200 again.
        const double off = angle_difference(angle, aim), spun = angle - off + ((off > 0) == (angle > 180) ? 360 : -360);
        scr_lerpvar(this, &Instance::x, x, x - x_towards(backs_off, aim), turns_for);
        scr_lerpvar(this, &Instance::y, y, y - y_towards(backs_off, aim), turns_for);
        scr_lerpvar(this, &Instance::angle, angle, spun, turns_for, ease::quad);
        // By now the slide and the spin of 12 frames are over. angle drops its extra turn, and the
        // recoil lasts until 21, when the flight begins.
        scr_script_delayed(*this, 13, [this] { direction = angle = aim, scr_lerpvar(this, &Instance::speed, -4, 0, 8, ease::quad); });
        scr_script_delayed(*this, 21, [this] { burns = true, scr_lerpvar(this, &Instance::speed, 0, 24, 12); });
        launched_at = world::frame();
    }

    bool goes_straight_on() const override { return launched == 0; }
    std::vector<Box> will_hurt(int ahead) const override {
        constexpr int flies_after = 22;
        const int now = static_cast<int>(world::frame() - launched_at) + ahead;
        std::vector<Box> there;
        // Nothing is reported for the first 20 frames after launch(), in which the blade backs
        // off, spins and recoils.
        if (now < flies_after - 2) return there;
        // pace grows by 2 a frame up to 24, like the speed in launch(). Take 26 frames after the
        // launch, speed 10, ahead 2 and xscale 1: pace is 12, from is 20, reach is 32 + 40 = 72,
        // and the blade is put 36 pixels ahead.
        const double half = 15 * xscale, pace = std::min(24.0, 2.0 * (now - flies_after)), from = speed > 0 ? speed * ahead : 0;
        const double reach = std::max(half, from + pace) + 40;
        knight::add_blade(there, x + x_towards(reach / 2, aim), y + y_towards(reach / 2, aim), aim, reach / 2 + half);
        return there;
    }

private:
    bool has_passed = false, burns = false;
    int launched = 0;
    long launched_at = 0;
    double aim = 0;
};

struct obj_deveda_tunnel_slasher_2_revised : Object<obj_deveda_tunnel_slasher_2_revised, obj_knight_segment> {
    double vertical_pos = 0, old_pos = 0;  // the gap's centre, relative to the box's centre; and the last gap's
    int volleys = 0;
    FIELDS(vertical_pos, old_pos, volleys)

    void set_up() override {
        local_turntimer = attack_time[turn_type];
        play = attack();
    }
    void step() override {
        Parent::step();
        clock++;
        play.step();
        // Sword fall and circles take over while this attack still throws blades. For sword fall,
        // turn_type 3 and 4 wait longer, until below 60 and 70.
        const int limit = hands_over_to(sword_fall) ? hands_over_to_swords[turn_type] : hands_over_below;
        if (local_turntimer < limit && hands_over_to(sword_fall)) hand_over(home().x - 120, home().y - 154);
        if (local_turntimer < limit && hands_over_to(circles)) hand_over(home().x - 100, home().y - 88, false);
    }
    void draw() override;
    void clean_up() override {
        Parent::clean_up();
        snd_stop(snd_knight_hum);
    }

private:
    Sequence play;
    int clock = 0;
    double drift = 1, armpoint = 0;
    int armpoint_index = 0;

    Sequence attack();
    Sequence all_lunge();
    void volley();
    void add_background_blade();
    void next_gap();
    Ref<obj_deveda_diamondswordbullet_ext> blade(double height, double length, double way);
};

Sequence obj_deveda_tunnel_slasher_2_revised::attack() {
    const Ref<obj_growtangle> box = the<obj_growtangle>();
    if (!box) co_return;
    if (is_first()) co_await frames(5);
    point_at_box(x + 40, box->y - 100, 15);
    scr_lerpvar(this, &obj_deveda_tunnel_slasher_2_revised::drift, 1, 4, 30);
    co_await frames(is_first() ? 7 : start_delay);
    const bool was_last = is_last();
    const int until = was_last ? ends_below : leaves_below;
    // Volleys come at frames 0, 8, 16 and so on, dark blades at 12, 16, 20 and so on.
    for (int frame = 0; local_turntimer >= until; frame++) {
        if (frame % frames_between_volleys == 0) volley();
        if (frame > frames_between_volleys && frame % frames_between_dark_blades == 0) add_background_blade();
        co_await frames(1);
    }
    if (was_last) co_await all_lunge();
    else if (handed_over) {
        // step() has already started the next attack, so this one just fades out. Otherwise it
        // hands over here, from where it stands.
        knight::warp_out(*this);
        co_await frames(4);
    } else hand_over(x, y, false);
    destroy();
}

// --- Blades ----------------------------------------------------------------------------------------------------------------------------------

// Chooses the height of the next gap between the blades. volley() makes the gap wider if it has moved further.
void obj_deveda_tunnel_slasher_2_revised::next_gap() {
    // Goes on from the gap before last, and wraps to stay within -60 to 60. With old_pos 0,
    // vertical_pos 10 and a draw of 100, next is -20. That is 30 away from 10, within the 50
    // allowed, and volley() then makes the gap 52.
    double next = old_pos + chance::whole(15, 105);
    if (next > 60) next -= 120;
    old_pos = vertical_pos;
    vertical_pos = std::clamp(next, old_pos - farthest_jump, old_pos + farthest_jump);
}

Ref<obj_deveda_diamondswordbullet_ext> obj_deveda_tunnel_slasher_2_revised::blade(double height, double length, double way) {
    const Ref<obj_deveda_diamondswordbullet_ext> it = childbullet<obj_deveda_diamondswordbullet_ext>(gt_maxx() + from_right, height);
    if (!it) return it;
    it->element = element::dark;
    it->grazepoints = 4;
    it->angle = way;
    it->gravity_direction = 180;
    it->hspeed = -0.5;
    it->gravity = 0.4;
    // The box is read without a test, so callers must have checked that it exists.
    it->depth = the<obj_growtangle>()->depth - 2;
    // The sprite is chosen first, because xscale is worked out from its width. A length of 100
    // passes both tests and gets the second sprite. volley() asks for 50 or more, so just the
    // background blades can keep the one from the constructor.
    if (length > 48) it->sprite = spr_deveda_diamondbullet_m;
    if (length > 80) it->sprite = spr_deveda_diamondbullet_l;
    scr_lerpvar(it, &Instance::xscale, 0, length / draw::sprite_width(it->sprite), 14);
    scr_lerpvar(it, &Instance::alpha, 0, 1, 10, ease::quad);
    return it;
}

void obj_deveda_tunnel_slasher_2_revised::volley() {
    const Ref<obj_growtangle> box = the<obj_growtangle>();
    if (!box) return;
    double gap = 0;
    // The first four gaps stay within 15 pixels of the centre and narrow from 100 to 60. Setting
    // old_pos too gives next_gap() a start.
    if (volleys < static_cast<int>(std::size(first_gaps))) {
        vertical_pos = old_pos = chance::whole(-15, 15);
        gap = first_gaps[volleys];
    } else {
        next_gap();
        gap = gap_after(std::abs(old_pos - vertical_pos));
    }
    const bool warns = turn_type == end || turn_type == short_end;  // at the end of a chain, the first pair only shows the gap
    const bool fake = warns && volleys == 0;
    volleys++;
    // Shared by the pair, so the gap keeps its width while it drifts.
    const double sways = 0.15 + chance::below(0.6) * randomsign();
    for (const int side : {-1, 1}) {  // above and below the gap; only one of them if the gap is far from the centre
        // With vertical_pos 30 the lower blade is left out, with -30 the upper one. The two
        // products have opposite signs, so at least one side remains.
        if (side * vertical_pos >= nearly_middle) continue;
        const double edge = box->y + vertical_pos + side * gap / 2;
        const double room = side < 0 ? edge - gt_miny() + 40 : gt_maxy() + 40 - edge;
        // Half to all of the room up to 40 pixels beyond the box, but at least 50 or 60. The inner
        // end lies on the edge: below the gap, edge 220 and length 80 put the centre at 260.
        const double length = std::max(side < 0 ? 50.0 : 60.0, room * chance::between(0.5, 1));
        const Ref<obj_deveda_diamondswordbullet_ext> it = blade(edge + side * length / 2, length, side < 0 ? 270 : 90);
        if (!it) return;
        it->vspeed = sways;
        it->fake = fake;
        if (fake) it->active = false;
    }
}

// Makes a dark blade in the background, which does no damage.
void obj_deveda_tunnel_slasher_2_revised::add_background_blade() {
    const Ref<obj_growtangle> box = the<obj_growtangle>();
    if (!box) return;
    const double length = 0.75 * std::max(50.0, chance::between(30, 150) * chance::between(0.5, 1));
    const Ref<obj_deveda_diamondswordbullet_ext> it = blade(box->y + randomsign() * chance::between(20, 70), length, 90);
    if (!it) return;
    it->fake = true;
    it->active = false;
    // Replaces the -0.5 from blade(), so dark blades start more slowly. They also lie one step of
    // depth behind the others.
    it->hspeed = -0.35;
    it->vspeed = 2 * (0.25 + chance::below(0.6) * randomsign());
    it->depth = box->depth - 1;
}

Sequence obj_deveda_tunnel_slasher_2_revised::all_lunge() {
    constexpr int trembles_for = 12, fades_for = 8;
    using Blade = obj_deveda_diamondswordbullet_ext;
    sprite = spr_hollowknave_noarm;
    scr_lerpvar(this, &obj_deveda_tunnel_slasher_2_revised::armpoint, 0, -75, trembles_for, ease::quad);
    for (Blade& it : each<Blade>()) {
        // Blades past the left wall don't take part. Fakes are inactive already, so they fade as
        // well.
        if (it.x < gt_minx()) it.active = false;
        it.shakeme = it.active;
        if (it.active) continue;
        scr_lerpvar(it, &Instance::alpha, it.alpha, 0, fades_for);
        scr_doom(it, fades_for);
    }
    for (int i = 0; i < trembles_for; i++) {
        // Brakes to about 28% of the speed in twelve frames.
        for (Blade& it : each<Blade>())
            if (it.active) it.gravity = 0, it.speed *= 0.9;
        co_await frames(1);
    }
    snd_stop(snd_knight_hum);
    // The others faded in 8 of the 12 frames, so the blades that remain are the ones to launch.
    if (exists<Blade>()) snd_play_pitch(snd_deveda_jump, 0.8);
    for (Blade& it : each<Blade>())
        if (it.active) it.launch();
    // The same 21 frames after which launch() lets the blades fly, so the sound comes with them.
    co_await frames(21);
    if (exists<Blade>()) snd_play(snd_deveda_cut);
    armpoint_index = 1;
    co_await frames(19);
    sprite = spr_hollowknave_point_ol;
    co_await go_home(24);
}

void obj_deveda_tunnel_slasher_2_revised::draw() {
    constexpr double shoulder_x = 116, shoulder_y = 62;
    const double hovers = 8 * std::sin(clock / 30.0);
    // The arm is drawn before the body, which covers it where they overlap, and hovers with it.
    if (sprite == spr_hollowknave_noarm)
        draw::sprite(spr_hollowknave_armpoint, armpoint_index, x + shoulder_x, y + shoulder_y + hovers, {xscale, yscale, armpoint, colour, alpha});
    draw::sprite(sprite, frame, x, y + hovers, look());
    // drift grows from 1 to 4 in attack(), so the echoes scatter more and more.
    if (clock % 4 == 0 && alpha > 0) knight::leave_echo(*this, 4, 0.04)->vspeed = chance::between(-drift, drift);
}

struct TunnelSlasher : Pattern {
    void begin(obj_dbulletcontroller& it) override {
        hold_turn();
        // Loops until all_lunge() or clean_up() stops it.
        snd_loop(snd_knight_hum);
        stand_in<obj_deveda_tunnel_slasher_2_revised>(it)->begin_alone(it.difficulty);
    }
};
static const PatternOf<TunnelSlasher> tunnel_slasher(102);
