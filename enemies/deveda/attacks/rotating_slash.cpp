// Lines rotate around the place where the soul was, slow down, and turn into slashes. The highest difficulty ends with a storm of slashes.
#include "core/autoplay.hpp"
#include "core/easing.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "enemies/deveda/attacks/segment.hpp"
#include "enemies/deveda/attacks/slash.hpp"
#include "gfx/particles.hpp"
#include "pictures/cast.hpp"
#include "sounds/knight.hpp"
#include "sounds/things.hpp"

namespace {

// Number of lines, by difficulty and round.
constexpr int lines_of[3][6] = {{1, 2, 2, 3, 3, 4}, {3, 3, 4, 4, 4, 4}, {3, 4, 4, 4, 4, 4}};
constexpr int hardest = 2;
constexpr int stops_at = 200;                                  // value of local_turntimer below which no new lines come
constexpr int intro[] = {17, 17, 2, 5, 2, 2};                  // frames, by turn_type
constexpr int attack_time[] = {400, 320, 300, 270, 260, 260};  // frames, by turn_type
constexpr int strikes_for = 8, rests_for = 6, draws_back = 6;
constexpr double slowest_spin = 2;  // degrees per frame
constexpr Sprite centred = spr_hollowknave_attack_ol_center;
constexpr double middle = 120;  // pixels from the sprite's left edge

// The storm at the end
constexpr int storm_slashes = 28, storm_beat = 4, storm_shown = 30;
constexpr double storm_turn = 16, storm_turn_most = 24;  // degrees between two slashes

}  // namespace

struct obj_deveda_rotating_slash : Object<obj_deveda_rotating_slash, obj_knight_segment>, Hurts {
    int slash_number = 1;  // number of lines
    FIELDS(slash_number)

    void set_up() override {
        local_turntimer = attack_time[turn_type];
        if (turn_type != full) difficulty = hardest;  // the most lines, but no storm
        wear(spr_hollowknave_attack_ol_center);
        random_offset = chance::below(360);
        depth = the<obj_growtangle>()->depth - 1;
        play = attack();
    }
    void step() override {
        Parent::step();
        hand_over_early();
        if (++clock % 4 == 0 && alpha > 0) knight::leave_echo(*this, 4, 0.04);
        if (aims() && ++aimed < aim_for) turn(aim_direction, rotation);  // the slashes fall on the lines of the last frame
        play.step();
    }
    void draw() override;
    void clean_up() override {
        Parent::clean_up();
        snd_stop(snd_knight_aim);
    }

    bool hurts() const override { return true; }
    bool goes_straight_on() const override { return false; }
    std::vector<Box> will_hurt(int frames) const override;

private:
    Sequence play;
    double aim_x = 0, aim_y = 0, aim_direction = 0, random_offset = 0, rotation = 0, spin = 1;
    double fastest_spin = 16, slows_by = 1;  // degrees per frame: the lines' rotation at first, and how much slower it is in each next frame
    int aim_for = 0, aimed = 0;              // frames of the current aim, and those that have passed
    int clock = 0;
    std::vector<double> to_come;  // directions of the next slashes, one every `pause_between` frames
    int pause_between = 1, pause_left = 0;
    bool line_pulses = false;  // true: faint lines spread from the storm's line

    bool aims() const { return aimed < aim_for; }
    void turn(double& way, double& pace) const {
        way += pace * spin;
        pace = scr_approach(pace, slowest_spin, slows_by);
    }
    double way_of(int line, double direction) const { return 180.0 * line / slash_number + random_offset + direction; }

    // Changes the sprite. One of the sprites has its origin in its centre, so `x` is adjusted and the figure stays in its place.
    void wear(Sprite next) {
        x += middle * ((next == centred) - (sprite == centred));
        sprite = next;
    }

    void hand_over_early();
    Sequence attack();
    Sequence aim(int frames_shown);
    Sequence strike();
    Sequence storm();
    Sequence returns(int after);
    void jump(int frames_long);
    void slash(double way);
    void leave_mark(double way) const;
    void throw_sparks(double way) const;
    void draw_lines() const;
};

Sequence obj_deveda_rotating_slash::attack() {
    co_await frames(intro[turn_type]);
    for (int round = 0; local_turntimer >= stops_at; round++) {
        const Ref<obj_heart> soul = the<obj_heart>();
        if (!soul) co_return;
        slash_number = lines_of[difficulty][std::min(round, 5)];
        aim_x = soul->centre_x(), aim_y = soul->centre_y();
        const int first = difficulty == hardest ? 18 : 24, later = std::max(15, 18 - round);
        co_await aim((round == 0 ? first : later) + draws_back);
        co_await strike();
        co_await frames(strikes_for - slash_number);
        for (int rest = 0; rest < rests_for && local_turntimer >= stops_at; rest++) co_await frames(1);
    }
    if (handed_over) {
        knight::warp_out(*this);
        co_await frames(4);
        destroy();
        co_return;
    }
    const bool storms = difficulty == hardest && turn_type == full;
    if (storms) co_await storm();
    co_await returns(storms ? 0 : 8);
}

// Starts the next attack of the chain before the last lines of this one have struck.
void obj_deveda_rotating_slash::hand_over_early() {
    const int before = turn_type == short_start || turn_type == short_mid ? 250 : 270;
    const auto hand_over_to = [this](int code, int below, double dx, double dy, bool warps = true) {
        return hands_over_to(code) && local_turntimer < below ? hand_over(home().x + dx, home().y + dy, warps) : Ref<obj_knight_segment>();
    };
    hand_over_to(quick_slashes, 240, 50, -44);
    hand_over_to(sword_fall, before, -60, -44);
    hand_over_to(circles, before, 0, 0, false);
    if (const Ref<obj_knight_segment> next = hand_over_to(tunnel, 220, 25, -44); next && turn_type != start) {
        next->turn_type = short_mid;
        next->start_delay = 19;
        next->local_turntimer = 112;
    }
}

Sequence obj_deveda_rotating_slash::aim(int shown) {
    make<obj_deveda_circle>(aim_x, aim_y);
    snd_stop(snd_knight_aim);
    snd_loop(snd_knight_aim);
    spin = randomsign();
    rotation = fastest_spin;
    aim_for = shown;
    aimed = 0;
    frame = 1;
    jump(shown - 14);
    const int raised_after = (shown - draws_back) / 2;
    co_await frames(raised_after);
    frame = 2;
    co_await frames(shown - raised_after - draws_back);
    frame_speed = 0.5;
    co_await frames(draws_back);
    snd_stop(snd_knight_aim);
}

Sequence obj_deveda_rotating_slash::strike() {
    frame_speed = 0;
    frame = 5;
    snd_play(snd_deveda_cut);
    snd_play(snd_knight_slash);
    to_come.clear();
    for (int line = 0; line < slash_number; line++) to_come.insert(to_come.begin() + chance::whole(0, line), way_of(line, aim_direction));
    while (!to_come.empty()) {
        slash(to_come.front());
        to_come.erase(to_come.begin());
        co_await frames(1);
    }
}

// All slashes go through the box's centre, each rotated a little further than the last one, so that the soul can run ahead of them.
Sequence obj_deveda_rotating_slash::storm() {
    const Ref<obj_growtangle> box = the<obj_growtangle>();
    if (!box) co_return;
    aim_x = box->x, aim_y = box->y;
    slash_number = 1;
    wear(spr_hollowknave_flurry_prepare);
    line_pulses = true;
    fastest_spin = 18;
    slows_by = 0.5;
    snd_play_pitch(snd_knight_warp, 0.5);
    const Ref<obj_afterimage_screen> echo = make<obj_afterimage_screen>(aim_x, aim_y);
    echo->faderate = 0.05;
    echo->over_everything = true;
    co_await aim(storm_shown);
    line_pulses = false;
    sprite = spr_hollowknave_flurry;
    frame_speed = 1;
    double way = way_of(0, aim_direction), more = storm_turn;
    to_come.clear();
    for (int i = 0; i < storm_slashes; i++) {
        to_come.push_back(way);
        way += more * spin;
        more = std::min(storm_turn_most, more + 1);
    }
    pause_between = storm_beat;
    while (!to_come.empty()) {
        snd_restart(snd_knight_slash, 1, 1 + 0.3 * chance::below(1));
        slash(to_come.front());
        to_come.erase(to_come.begin());
        jump(16);
        for (pause_left = storm_beat; pause_left > 0; pause_left--) co_await frames(1);
    }
}

Sequence obj_deveda_rotating_slash::returns(int after) {
    constexpr int return_time = 12, rest_time = 10;
    co_await frames(after);
    wear(spr_hollowknave_idle);
    frame = frame_speed = 0;
    scr_lerpvar(this, &Instance::x, x, home().x, return_time, ease::sine);
    scr_lerpvar(this, &Instance::y, y, home().y, return_time, ease::sine);
    co_await frames(return_time + rest_time - after);
    destroy();
}

// Moves the figure to another place beside the box, where its blade doesn't cover the box.
void obj_deveda_rotating_slash::jump(int duration) {
    const double blade = sprite == centred ? 164 : 72;  // pixels from the sprite's origin to the end of the blade's swing
    const double to_x = gt_maxx() + blade + chance::whole(0, 30), to_y = gt_miny() - 60 + chance::whole(0, 90);
    scr_lerpvar(this, &Instance::x, x, to_x, duration, ease::sine);
    scr_lerpvar(this, &Instance::y, y, to_y, duration, ease::sine);
}

void obj_deveda_rotating_slash::slash(double way) {
    const Ref<obj_hollowknave_slash> made = make<obj_hollowknave_slash>(aim_x, aim_y);
    made->direction = way;
    leave_mark(way);
    throw_sparks(way);
}

// A red bar with a black core, behind the box and the heroes. It shows for a moment how far the slash goes.
void obj_deveda_rotating_slash::leave_mark(double way) const {
    constexpr int shrinks_for = 4;  // frames
    const double thick = chance::between(2, 3), core = 0.85 * thick;
    const auto add = [&](Colour ink, double length, double width, double depth) {
        const Ref<obj_particle_generic> mark = make<obj_particle_generic>(aim_x, aim_y);
        mark->sprite = spr_deveda_slash_mark;
        mark->colour = ink;
        mark->angle = way;
        mark->depth = depth;
        mark->xscale = length, mark->yscale = width;
        scr_lerpvar(mark, &Instance::xscale, length, 0, shrinks_for);
        scr_lerpvar(mark, &Instance::yscale, width, 0, shrinks_for);
    };
    add(colour::red, chance::between(5, 8), thick, layer::heroes + 3);
    add(colour::black, core, core, layer::heroes + 2);
}

void obj_deveda_rotating_slash::throw_sparks(double way) const {
    for (const double turned : {0.0, 180.0})
        for (int i = chance::whole(4, 7); i > 0; i--) {
            double far = 0;
            while (far < 250 && gt_inbounds(aim_x + x_towards(far, way + turned), aim_y + y_towards(far, way + turned))) far += 5;
            far += chance::between(-20, 40);
            const Ref<obj_particle_generic> spark = make<obj_particle_generic>(aim_x + x_towards(far, way + turned), aim_y + y_towards(far, way + turned));
            spark->sprite = spr_deveda_slash_mark;
            spark->colour = colour::red;
            spark->direction = spark->angle = way + turned + chance::between(-10, 10);
            spark->speed = chance::between(6, 10);
            spark->xscale = 0.3, spark->yscale = 0.3;
            spark->timer = chance::whole(12, 20);
            spark->fade_rate = 0.06;
            spark->depth = depth + 2;
        }
}

std::vector<Instance::Box> obj_deveda_rotating_slash::will_hurt(int ahead) const {
    std::vector<Box> there;
    for (const obj_hollowknave_slash& it : each<obj_hollowknave_slash>())
        if (ahead <= 2 && it.alpha > 0.6) knight::add_line(there, it.x, it.y, it.direction);
    if (aims()) {  // the lines' final directions
        const int left = aim_for - aimed;
        if (ahead < left - 1 || ahead > left + strikes_for) return there;
        double way = aim_direction, pace = rotation;
        for (int i = 1; i < left; i++) turn(way, pace);
        for (int line = 0; line < slash_number; line++) knight::add_line(there, aim_x, aim_y, way_of(line, way));
        return there;
    }
    for (std::size_t i = 0; i < to_come.size(); i++) {
        const int comes = pause_left + static_cast<int>(i) * pause_between;
        if (ahead >= comes - 1 && ahead <= comes + 3) knight::add_line(there, aim_x, aim_y, to_come[i]);
    }
    return there;
}

// --- Its look --------------------------------------------------------------------------------------------------------------------------------

void obj_deveda_rotating_slash::draw() {
    if (exists<obj_growtangle>()) {
        const draw::Keep keep;
        scr_draw_in_box_begin();
        if (aims()) draw_lines();
        for (const obj_hollowknave_slash& it : each<obj_hollowknave_slash>()) it.draw_line();
        scr_draw_in_box_end();
    }
    draw::sprite(sprite, frame, x, y + 2 * std::sin(clock * 0.1), look());
}

void obj_deveda_rotating_slash::draw_lines() const {
    const double share = aimed / static_cast<double>(aim_for);
    const Colour tint = merge_colour(colour::grey, colour::red, clamp01(aimed / 14.0));
    const double thick = 1 + 2 * (1 - share), length = std::max(0.4, aimed * 0.2);
    for (int line = 0; line < slash_number; line++)
        draw::sprite(spr_rk_quickslash_marker_gradient, 0, aim_x, aim_y, {length, thick, way_of(line, aim_direction), tint});
    for (int line = 0; line < slash_number; line++)
        draw::sprite(spr_rk_quickslash_marker, 0, aim_x, aim_y, {length, thick * 0.5, way_of(line, aim_direction), colour::black});
    if (!line_pulses) return;
    const draw::Keep keep;
    const double way = way_of(0, aim_direction), ux = x_towards(1, way), uy = y_towards(1, way);
    draw::state().colour = tint;
    for (const int later : {0, 4}) {
        const int at = (aimed + later) % 8;
        for (const int side : {-1, 1}) {
            const double off = side * at * 6.0, px = aim_x - off * uy, py = aim_y + off * ux;
            draw::state().colour = merge_colour(tint, colour::black, at / 7.0);
            draw::line(px - 320 * ux, py - 320 * uy, px + 320 * ux, py + 320 * uy, 4);
        }
    }
}

struct RotatingSlash : Pattern {
    void begin(obj_dbulletcontroller& it) override {
        hold_turn();
        stand_in<obj_deveda_rotating_slash>(it)->begin_alone(std::clamp(it.difficulty, 0, hardest));
    }
};
static const PatternOf<RotatingSlash> rotating_slash(104);
