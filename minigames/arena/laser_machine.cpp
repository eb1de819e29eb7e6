/*
 * Runs a cannon that lands, charges up and, at full charge, fires without stopping. step() counts
 * `state_timer` and calls the method for the current state; a hit by Daroz leads through is_hurt
 * back to charging from zero. `hp` also selects the stage of damage, which sets the sprite and the
 * heights of beam and number. Once `is_beaten` is set, step() does nothing but tremble and break
 * up until the object destroys itself.
 */
#include "minigames/arena/laser_machine.hpp"

#include "core/colours.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "fonts.hpp"
#include "minigames/arena/arena.hpp"
#include "minigames/arena/daroz.hpp"
#include "minigames/arena/debris.hpp"
#include "minigames/arena/hazard.hpp"
#include "minigames/arena/shouts.hpp"
#include "minigames/arena/sparks.hpp"
#include "minigames/arena/statue.hpp"
#include "pictures/arena.hpp"
#include "sounds/arena.hpp"

namespace {

// It lands on frame 16 and starts to charge on frame 24, so it stands idle for 8 frames in
// between.
constexpr int lands_after = 16, begins_after = 24, hurts_for = 20, breaks_for = 40;  // frames
constexpr double slows_at = 120, panics_at = 210;                                    // values of `charge`, before the first hit
constexpr double muzzle = 136, source = 116, ball_goal = 76;                         // pixels to the right of its position
constexpr double throw_speed = 32, last_throw_speed = 24;                            // pixels per frame

// For each stage of damage: the sprite while it charges, and the heights of the beam, of the displayed charge, and of the area that chips fly out of.
constexpr struct {
    // Indexed by stage(): hp 12 to 10 gives 0, 9 to 7 gives 1, 6 to 4 gives 2, and the rest 3.
    // Heights are measured upwards from the machine's y.
    Sprite charging;
    double beam, number, high;
} stages[] = {{spr_zidoduduru_spamcannon_charge1, 44, 200, 104},
              {spr_zidoduduru_spamcannon_charge2, 42, 193, 97},
              {spr_zidoduduru_spamcannon_charge3, 36, 172, 76},
              {spr_zidoduduru_spamcannon_charge4, 20, 116, 20}};

constexpr Text kill_him{"* What the $*!? are you doing!? Kill him!!!!!", "arena_machine_panic"}, no{"* Nooooooo!!!!!!", "arena_machine_fires"},
    phew{"* PHEW!!! YOU GUYS SAVED TV!!! YOU HAVE WON!!!", "arena_machine_broken"};

// Drops the shouts still waiting, so that these words do not queue behind older ones.
void shout_at_once(const Text& words) {
    the_arena()->schedule.forget_shouts();
    the_arena()->schedule.shout(words, 0, 125);
}

using Machine = obj_zidoduduru_singlescreen_vezuroror_laser_machine;

}  // namespace

// A particle that the cannon draws in while it charges.
struct obj_zidoduduru_charge_ball : Object<obj_zidoduduru_charge_ball, obj_arena_figure> {
    double goal_x = 0, goal_y = 0;
    int succ = 1;  // strength of the pull

    obj_zidoduduru_charge_ball() {
        sprite = spr_zidoduduru_charge_ball;
        frame = 1;
        frame_speed = 0;
        xscale = yscale = 2;
    }
    void step() override {
        constexpr double close_enough = 4;
        if (stands_still()) return;
        succ = std::min(succ + 1, 20);
        // The pull grows to 40% of the remaining distance per frame across and 60% up and down, so
        // the particles gather at the height of the beam before they reach the goal.
        x = scr_approach(x, goal_x, std::abs(x - goal_x) * 0.02 * succ);
        y = scr_approach(y, goal_y, std::abs(y - goal_y) * 0.03 * succ);
        xscale = yscale = xscale * (1 - 0.01 * succ);
        if (distance(x, y, goal_x, goal_y) < close_enough) destroy();
    }
};

Machine::obj_zidoduduru_singlescreen_vezuroror_laser_machine() {
    value = 100;
    sprite = spr_zidoduduru_spamcannon;
    frame_speed = 0;
    fakeheight = 0;
    landing_ease = ease::in;  // faster and faster, like a stone
}

void Machine::create() {
    Parent::create();
    // Without a statue, it keeps the facing that it has.
    if (const Ref<obj_zidoduduru_statue> statue = the<obj_zidoduduru_statue>()) facing = statue->x < x ? -1 : 1;
    alarm[5] = lands_after;
    snd_play(snd_arena_drop, 0.5, 1.2);
}
void Machine::alarm5() {
    the_arena()->shakes(6);
    snd_stop(snd_arena_drop);
    snd_play(snd_arena_lands);
}

double Machine::beam_y() const { return y - stages[stage()].beam; }
// Takes off less than 0.3, in a cycle of 3 units of global time.
double Machine::beam_height() const { return laser_width - 0.1 * std::fmod(global::time, 3); }

void Machine::begin(State next) {
    state = next;
    state_timer = 0;
    // Zeroed for whichever state comes next, so a hit costs the whole charge as soon as is_hurt
    // begins.
    charge = 0;
    if (next == charges) snd_play(snd_arena_charge), wear(stages[stage()].charging, 0.25), frame = 2;
}

// --- A frame ---------------------------------------------------------------------------------------------------------------------------------

void Machine::step() {
    // Set even while the figure stands still, so that it stays sorted among the others.
    depth = the_arena()->depth_at(y);
    if (stands_still()) return;
    tremble();
    if (is_beaten) return break_up();
    // Undoes the squash of a hit: from 2.5 and 1.5 back to 2 takes ten frames.
    xscale = scr_approach(xscale, 2, 0.05), yscale = scr_approach(yscale, 2, 0.05);
    myxcenter = x + 32, myycenter = y - 44;
    state_timer++;
    if (state == lands && state_timer >= begins_after) begin(charges);
    if (state == is_hurt && state_timer >= hurts_for) begin(charges);
    // charge_up() may call fire(); the next test then sends out the first piece of the beam in the
    // same frame, with state_timer at 0 and the beam at its widest.
    if (state == charges) charge_up();
    if (state == fires) beam();
}

void Machine::tremble() {
    constexpr double most_tilt = 10;
    shake *= 0.8;
    // A shake of 4 shrinks by a fifth per frame and is cut to 0 on the tenth. The sign of
    // `polarity` flips each frame, which turns it into a wobble.
    if (shake < 0.5) shake = 0;
    polarity = -polarity;
    // Narrows the beam from the 5 set by fire() towards 2: 3.95 after one frame, about 3.27 after
    // two.
    laser_width = lerp(laser_width, 2, 0.35);
    jitter = {static_cast<double>(chance::whole(-1, 1)), static_cast<double>(chance::whole(-1, 1))};
    tilt = std::clamp(tilt + chance::between(-2, 2), -most_tilt, most_tilt);
}

void Machine::charge_up() {
    const bool is_whole = hp == maxhp;
    // Unhit, it takes 120 frames to reach 120 and 240 more to reach 240, so 360 in all. Once it
    // has been hit, a full charge takes 240.
    charge += is_whole && charge >= slows_at ? 0.5 : 1;
    frame_speed = 0.25 + 0.005 * charge;
    if (static_cast<int>(global::time) % 4 == 0) {
        const Ref<obj_zidoduduru_charge_ball> ball = make<obj_zidoduduru_charge_ball>(x + muzzle + chance::below(20), beam_y() + chance::between(-64, 64));
        // The goal is 0, 0 by default, so it has to be set before the particle's first step.
        ball->goal_x = x + ball_goal, ball->goal_y = beam_y();
        ball->depth = depth - 1;
    }
    // At half speed, 210 is reached 60 frames before the shot. The exchange comes last in the
    // condition, so the flag is set by the shout itself and keeps it from repeating.
    if (is_whole && charge >= panics_at && !std::exchange(darud_panics, true)) shout_at_once(kill_him);
    if (at_least(charge, max_charge)) fire();
}

void Machine::fire() {
    const Ref<obj_zidoduduru_gamecontroller> game = the_arena();
    // Set directly and not through begin(), so `charge` stays full.
    state = fires;
    state_timer = 0;
    wear(stages[stage()].charging, 0);
    frame = 0;
    laser_width = 5;
    if (!game->vedirur_hit) game->resolve_this = true;
    shout_at_once(no);
}

void Machine::beam() const {
    constexpr int hums_for = 24;  // frames until the sound is started again, before it has faded
    if (state_timer % hums_for == 0) snd_play(snd_arena_beam);
    const Ref<obj_zidoduduru_laser_segment> piece = make<obj_zidoduduru_laser_segment>(x + muzzle, beam_y());
    piece->direction = 0;
    piece->speed = 60;
    piece->facing = facing;
    piece->depth = depth;
    piece->force_depth = depth;
    the_arena()->shakes(3);
    // Gives the segments already under way the same scale as the new one, so the beam flickers as
    // a whole.
    for (obj_zidoduduru_laser_segment& it : each<obj_zidoduduru_laser_segment>()) it.yscale = beam_height();
}

// --- Hit ---------------------------------------------------------------------------------------------------------------------------------------

void Machine::struck_by_daroz(obj_zidoduduru_player& she) {
    // Once it fires, it can no longer be hit; after a hit, it is immune for 20 frames.
    if (state == is_hurt || state == fires) return;
    const Ref<obj_zidoduduru_gamecontroller> game = the_arena();
    snd_restart(snd_arena_hit);
    she.lands_hit(5);
    scr_zidoduduru_hiteffect(she, *this);
    // Comes before hp--, so the chips fly from the height that the cannon had when it was struck.
    throw_chips(*this, {.sprite = spr_zidoduduru_spamcannon_chip, .middle = 32, .high = 24 + stages[stage()].high});
    hp--;
    game->vedirur_hit = true;
    game->ending_type = game->machine_hit;
    if (hp == 0) return be_destroyed(she);
    begin(is_hurt);
    wear(spr_zidoduduru_spamcannon, 0);
    // Uses the new hp: the third hit leaves 9, which shows frame 1.
    frame = stage();
    shake = 4;
    flash = 10;
    xscale = 2.5, yscale = 1.5;
    game->shakes(8);
    snd_stop(snd_arena_charge);
    snd_play(snd_arena_lands);
    she.thrown(0, throw_speed);
}

void Machine::be_destroyed(obj_zidoduduru_player& she) {
    const Ref<obj_zidoduduru_gamecontroller> game = the_arena();
    is_beaten = true;
    state_timer = 0;
    wear(spr_zidoduduru_spamcannon, 0);
    frame = 3;
    // Scored before beat_all_enemies(): instant_defeat() sets `value` to 0, should the call reach
    // this machine.
    game->score_change(value);
    game->beat_all_enemies();
    game->forget_plans();
    game->resolve_this = true;
    game->ending_type = game->machine_hit;  // beat_all_enemies() may have begun the last ending: check_enemies() begins it again
    game->loss_counter = 0;
    snd_stop(snd_arena_charge);
    snd_play(snd_arena_breaks);
    she.thrown(0, last_throw_speed);
    game->enemy_count = 1;
    game->check_enemies();
    mus_fade(global::currentsong[1], 60);
    game->schedule.shout(phew, 60, 90);
    if (the<obj_zidoduduru_statue>()->is_popular()) game->popularity_bonus();
}

void Machine::instant_defeat() {
    value = 0;
    // A machine that already breaks up must not restart its timer or report its defeat twice.
    if (is_beaten) return;
    is_beaten = true;
    state_timer = 0;
    the_arena()->check_enemies();
}

void Machine::break_up() {
    state_timer++;
    shake = 12 - 0.3 * state_timer;
    // Flattens it from 2 by 2 to 4 by 0 at frame 40, when it is destroyed. Chips fly at frames 5,
    // 10, 15, 20 and 25.
    xscale = 2 + 0.05 * state_timer, yscale = 2 - 0.05 * state_timer;
    if (state_timer % 5 == 0 && state_timer < 30)
        throw_chips(*this, {.sprite = spr_zidoduduru_spamcannon_chip, .middle = 32, .high = 24 + stages[stage()].high});
    if (state_timer >= breaks_for) destroy();
}

// --- Drawing -------------------------------------------------------------------------------------------------------------------------------------

void Machine::draw() {
    const double dx = shake * polarity, at_x = round_even(x) + dx, at_y = round_even(y) + ropeheight;
    const auto& now = stages[stage()];
    // Leaves out ropeheight, so the shadow stays on the floor while the cannon comes down.
    draw::sprite(spr_zidoduduru_shadow, 0, x + dx + 40, y, {4, 1, 0, colour::white, 0.25});
    draw::sprite(sprite, frame, at_x, at_y, look());
    if (flash > 0) draw_flash(*this, at_x, at_y, look(), colour::yellow, fade_flash());
    // The test of is_beaten is needed because be_destroyed() leaves `state` as it was.
    if (state == charges && !is_beaten) draw_number(x + 32, y - now.number, 3);
    if (state == fires) draw::sprite(spr_zidoduduru_laser_source, global::time, x + source, beam_y(), {xscale, beam_height()});
    draw::sprite(spr_zidoduduru_censor_bar, stage(), at_x + censor_bar_jitter(), at_y + censor_bar_jitter(), look());
}

void Machine::draw_number(double at_x, double at_y, double scale) const {
    // A charge of 60 out of 240 reads 25.0%, padded to a steady width.
    const std::string text = fmt::format("{:5.1f}%", charge / max_charge * 100);
    const draw::Keep keep;
    draw::state().font = fnt_comicsans;
    draw::state().align = draw::Align::centre;
    draw::state().valign = draw::Valign::middle;
    const auto put = [&](Colour ink, double dx, double dy) {
        draw::state().colour = ink;
        draw::text(at_x + dx, at_y + dy, text, {.xscale = scale, .yscale = scale, .angle = tilt});
    };
    // Black goes first, as an outline. The copy at 4, 4 reaches further because the bright layer
    // on top is itself shifted by 2, 2.
    for (const draw::Point& it : {draw::Point{-2, -2}, {2, -2}, {-2, 2}, {4, 4}}) put(colour::black, it.x, it.y);
    put(colour::dark_red, 0, 0);
    put(colour::red, 2 + jitter.x, 2 + jitter.y);
}

// Shows the charge of a machine outside of the view: a ring at the view's edge that closes.
void Machine::draw_mark() {
    constexpr double near_edge = 32, from_edge = 8, ring_from_mark = 64, radius = 18, segments = 48;
    const double left = camerax(), right = left + camerawidth(), middle = (left + right) / 2;
    if (x >= left + near_edge && x <= right - near_edge) return;
    const int side = x < middle ? -1 : 1;
    const double at_x = middle + side * (camerawidth() / 2 - from_edge) - 2 * std::sin(0.4 * global::time), at_y = y - 48;
    draw::sprite(spr_zidoduduru_marker_danger, 0, at_x, at_y, {static_cast<double>(side), 1});
    if (std::fmod(global::time, 6) < 3) draw::sprite(spr_zidoduduru_marker_danger, 1, at_x, at_y, {static_cast<double>(side), 1});
    if (state != charges) return;
    const double ring_x = at_x - ring_from_mark * side - 24 * side;
    // 48 segments of 7.5 degrees, clockwise from the top. At a charge of 60, twelve are drawn, a
    // quarter of the ring.
    for (double a = 0; a < segments * charge / max_charge; a++) {
        const double angle = 90 - 360 / segments * a;
        draw::sprite(spr_zidoduduru_charge_segment, 0, ring_x + x_towards(radius, angle), at_y + y_towards(radius, angle), {1, 1, angle});
    }
    draw_number(ring_x, at_y - 4, 2);
}
