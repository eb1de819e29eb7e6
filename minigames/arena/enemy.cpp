/*
 * Carries an enemy from its descent on the rope to its removal. While it stands, step() calls the
 * act() of the derived type; once beaten, it calls fly() instead, until lift_off() lets the rope
 * take it away. The various hits, by Daroz, a ball or another flying enemy, and instant_defeat()
 * all go through fly_off(), which marks it as beaten and halts it with a remembered speed.
 * Position on the floor, height above it and rope height are separate values, which draw() adds
 * up.
 */
#include "minigames/arena/enemy.hpp"

#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "minigames/arena/arena.hpp"
#include "minigames/arena/daroz.hpp"
#include "minigames/arena/hazard.hpp"
#include "minigames/arena/sparks.hpp"
#include "pictures/arena.hpp"
#include "sounds/arena.hpp"

namespace {

constexpr double highest_floor = 200, lowest_floor = 380;
constexpr int rope_takes = 16;                                         // frames
constexpr double slowest_flight = 6, slowing = 0.925, least_blow = 8;  // pixels per frame; `slowing` is a factor per frame
constexpr int safe_for = 15;                                           // frames after a miss in which no flying figure can hit it
constexpr double height_tolerance = 40;                                // pixels: with a larger difference in height a flying enemy misses it
constexpr Colour rope_brown = rgb(95, 52, 23);

void hit_sound(double pitch = 1) { snd_restart(snd_arena_hit, 1, pitch); }

}  // namespace

obj_zidoduduru_singlescreen_vezuroror_parent::obj_zidoduduru_singlescreen_vezuroror_parent() {
    poses = {spr_zidoduduru_vezuroror_idle, spr_zidoduduru_vezuroror_hurt, spr_zidoduduru_vezuroror_spin, spr_zidoduduru_vezuroror_spin_large};
    sprite = poses.idle;
    xscale = yscale = 2;
    frame_speed = 0.25;
    fakeheight = rest_height;
}

void obj_zidoduduru_singlescreen_vezuroror_parent::create() {
    const double top = the_arena() ? the_arena()->yorig : 0;
    // The floor limits count from the top of the arena, so an enemy made too high or too low is
    // moved onto the floor.
    y = std::clamp(y, top + highest_floor, top + lowest_floor);
    // The target starts at its own place, so that glide() doesn't move it before a target is
    // chosen.
    desx = x, desy = y;
    myxcenter = x, myycenter = y;
    come_down();
}

void obj_zidoduduru_singlescreen_vezuroror_parent::come_down() {
    // In this case it is on the floor at once, and the alarm is due after one frame instead of
    // after the descent.
    if (the_arena() && the_arena()->channels_change()) {
        ropeheight = 0;
        alarm[0] = 1;
        return;
    }
    scr_lerpvar(this, &obj_zidoduduru_singlescreen_vezuroror_parent::ropeheight, in_the_air, 0, rope_takes, ease::sine, landing_ease);
    alarm[0] = rope_takes;
}

void obj_zidoduduru_singlescreen_vezuroror_parent::wear(Sprite it, double pace) {
    // Restarts the animation only for another sprite, so that a behaviour can call this in each
    // frame.
    if (sprite != it) frame = 0;
    sprite = it;
    frame_speed = pace;
}

// --- A frame ------------------------------------------------------------------------------------------------------------------------------

void obj_zidoduduru_singlescreen_vezuroror_parent::step() {
    depth = the_arena()->depth_at(y);
    if (stands_still()) return;
    bobble++;
    // Counted before the halt is tested, so that this protection runs out during a halt too.
    if (iframes > 0) iframes--;
    // A halted enemy skips everything below. Its hitspeed and hitdir therefore keep the values
    // from before the halt, which struck_by() relies on.
    if (halts()) {
        flash = 0;
        return;
    }
    sink();
    if (is_beaten) fly();
    else act();
    // The behaviour or the flight may have removed it.
    if (gone()) return;
    stay_in_ring();
    hitdir = direction;
    hitspeed = speed;
    myxcenter = x - 6, myycenter = y - 34 + fakeheight;
}

void obj_zidoduduru_singlescreen_vezuroror_parent::sink() {
    fakevspeed += fakegravity;
    fakeheight += fakevspeed;
    if (fakeheight >= rest_height) {
        fakeheight = rest_height;
        fakevspeed = 0;
        // Back at its resting height and slower than 6 pixels per frame sideways, it no longer
        // knocks others over. A halted one is left out, since its speed is 0 just for the moment.
        if (std::abs(hspeed) < slowest_flight && hitstop <= 0 && !strikes_until_lifted) canhit = false;
    }
    // There is no friction in the air. A beaten enemy has none either, because fly() slows it by a
    // factor instead.
    friction = fakeheight < rest_height || is_beaten ? 0 : fric_var;
}

void obj_zidoduduru_singlescreen_vezuroror_parent::stay_in_ring() {
    constexpr double margin = 10;
    const Ref<obj_zidoduduru_gamecontroller> game = the_arena();
    const double left = game->xorig + margin, right = game->xorig + game->width - margin, top = game->yorig + highest_floor;
    // It is put back on the edge and returns with half its speed: -12 becomes 6. The lower side
    // has no such limit; fly() deals with a beaten enemy that gets too far down.
    if (x <= left) x = left, hspeed *= -0.5;
    if (x >= right) x = right, hspeed *= -0.5;
    if (y <= top) y = top, vspeed *= -0.5;
}

bool obj_zidoduduru_singlescreen_vezuroror_parent::glide(double share, double fastest, double near) {
    // Goes a share of the remaining way, but no more than the fastest stride. With a share of 0.1
    // and a limit of 6, a gap of 100 gives 6 and a gap of 20 gives 2. As the strides shrink with
    // the gap, a share below 1 needs a `near` above 0 to arrive.
    const double gap = distance(x, y, desx, desy), stride = std::clamp(gap * share, 0.0, fastest), way = direction_to(x, y, desx, desy);
    x += x_towards(stride, way);
    y += y_towards(stride, way);
    return gap - stride <= near;
}

// --- Beaten ----------------------------------------------------------------------------------------------------------------------------------

void obj_zidoduduru_singlescreen_vezuroror_parent::fly_off(Sprite pose, double with_speed, double in_direction) {
    sprite = pose;
    frame = 0;
    frame_speed = 0.5;
    is_beaten = true;
    // fly() takes 0 as the sign that the flight is just beginning.
    state_timer = 0;
    // Whatever the alarm was set for must not happen to a beaten enemy.
    alarm[0] = 0;
    // The speed is handed to the halt, so that the enemy hangs still for a moment before it flies.
    halt(with_speed, in_direction);
}

void obj_zidoduduru_singlescreen_vezuroror_parent::meet_daroz(obj_zidoduduru_player& she) {
    if (stands() && she.hitactive && !arena_is_over()) struck_by_daroz(she);
}
void obj_zidoduduru_singlescreen_vezuroror_parent::struck_by_daroz(obj_zidoduduru_player& she) {
    const Ref<obj_zidoduduru_gamecontroller> game = the_arena();
    hit_sound();
    she.lands_hit();
    // Even a slow blow of 3 sends it off at about 8, give or take 1.
    fly_off(game->on_air() ? poses.hurt : poses.spin, std::max(she.memspeed, least_blow) + chance::whole(-1, 1), she.memdir);
    scr_zidoduduru_hiteffect(she, *this);
    game->score_change(value);
    game->check_enemies();
}

// One hit can run through a whole crowd: the enemy that is struck flies off with the speed of the one that struck it, which flies on as well. A
// halted enemy can't strike others: halting again would replace its remembered speed by 0.
void obj_zidoduduru_singlescreen_vezuroror_parent::struck_by(obj_arena_flier& other) {
    if (!stands() || iframes > 0 || arena_is_over()) return;
    // Set before the tests for a miss, so that a figure passing at another height isn't tested
    // again in each frame of the overlap. Heights of -70 and -20 differ by 50, which is a miss.
    iframes = safe_for;
    if (other.hitstop > 0 || std::abs(other.fakeheight - fakeheight) > height_tolerance) return;
    const Ref<obj_zidoduduru_gamecontroller> game = the_arena();
    hit_sound(1.1);
    game->score_on_air(3);
    // Takes the speed that step() stored for the other one, while the other goes on with its own
    // after the halt.
    fly_off(poses.spin_large, other.hitspeed, other.hitdir);
    other.halt(other.speed, other.direction);
    scr_zidoduduru_hiteffect(other, *this);
    game->shakes(3);
    game->score_change(value);
    game->check_enemies();
}

void obj_zidoduduru_singlescreen_vezuroror_parent::meet_ball(obj_zidoduduru_singlescreen_hazard& ball) {
    if (stands() && ball.friendly && !arena_is_over()) struck_by_ball(ball);
}
void obj_zidoduduru_singlescreen_vezuroror_parent::struck_by_ball(obj_zidoduduru_singlescreen_hazard& ball) {
    const Ref<obj_zidoduduru_gamecontroller> game = the_arena();
    hit_sound();
    fly_off(poses.spin, ball.speed, ball.direction);
    scr_zidoduduru_hiteffect(*this, *this);
    game->score_change(value);
    game->check_enemies();
    // Last, because the speed and direction of the ball are needed above. An unstoppable ball
    // flies on to further enemies.
    if (!ball.unstoppable) ball.destroy();
}

void obj_zidoduduru_singlescreen_vezuroror_parent::instant_defeat() {
    // Cleared even for an enemy that is already beaten, before the return below.
    value = 0;
    // Has to come before cancel_timed(): an enemy on its way out would otherwise lose the calls
    // that raise and destroy it.
    if (is_beaten) return;
    if (!same(ropeheight, 0)) cancel_timed(this);
    const Ref<obj_zidoduduru_gamecontroller> game = the_arena();
    // Away from Daroz: the direction leads from her centre to the enemy.
    fly_off(poses.hurt, least_blow + chance::whole(-1, 1), direction_to(game->daroz->myxcenter, game->daroz->myycenter, x, y));
    // After fly_off(), which sets the pace of the animation. The picture stays frozen until
    // lift_off() sets a new pace.
    frame_speed = 0;
    game->check_enemies();
}

void obj_zidoduduru_singlescreen_vezuroror_parent::fly() {
    constexpr double raises_dust = 8, below_view = 420;
    // step() gets here only when the halt is over, so the sound, the dust and takes_off() come
    // with the first frame of movement.
    if (state_timer == 0) {
        const bool is_fast = std::abs(hspeed) > raises_dust;
        hit_sound(is_fast ? 0.65 : 0.8);
        if (is_fast) raise_dust();
        takes_off();
    }
    state_timer++;
    // A start at 20 falls below 6 in the 16th frame, and one at 8 in the 4th, unless a wall slows
    // it sooner.
    speed *= slowing;
    if (!is_lifted && (speed < slowest_flight || y > cameray() + below_view)) lift_off();
}

// The enemy sinks a little, then the rope pulls it up.
void obj_zidoduduru_singlescreen_vezuroror_parent::lift_off() {
    constexpr double rope_dip = 32, out_of_sight = -720;
    constexpr int sinks_for = 8, rises_for = 24, gone_after = 60;  // frames
    // fly() runs in each frame, also during the rise; without this mark it would start the lift
    // again and again.
    is_lifted = true;
    canhit = false;
    wear(poses.hurt, 0.5);
    const Ref<obj_zidoduduru_singlescreen_vezuroror_parent> self = this;
    const double low = ropeheight + rope_dip;
    using He = obj_zidoduduru_singlescreen_vezuroror_parent;
    scr_lerpvar(self, &He::ropeheight, ropeheight, low, sinks_for, ease::sine, ease::out);
    // Begins when the dip ends and at the same height, so the movement has no jump. From the floor
    // the rope goes to 32, then up to -720 by frame 32, well before the removal at 60.
    scr_script_delayed(self, sinks_for, [self, low] { scr_lerpvar(self, &He::ropeheight, low, out_of_sight, rises_for, ease::sine, ease::in); });
    scr_script_delayed(self, gone_after, [self] { self->destroy(); });  // unlike scr_doom(), this is cancelled when the game is over
}

void obj_zidoduduru_singlescreen_vezuroror_parent::raise_dust() {
    constexpr int puffs = 4, puff_time = 10;
    for (int i = 0; i < puffs; i++) {
        // The puffs start 10 pixels apart, from 20 left of the enemy to 10 right of it, and spread
        // because their own paces run from -4 to 2. An enemy flying at 16 adds 2 to each and
        // throws them up at 8 to 10.
        const Ref<obj_arena_figure> puff = make<obj_arena_figure>(x - 20 + 10 * i, y);
        puff->sprite = spr_zidoduduru_dashdust;
        puff->depth = depth + 1;
        puff->alpha = 0.7;
        puff->frame_speed = 0.5;
        puff->vspeed = -4 - chance::whole(0, 2) - std::abs(hspeed) / 4;
        puff->gravity = 0.5;
        puff->hspeed = -4 + 2 * i + hspeed / 8;
        puff->friction = 0.85;
        scr_doom(puff, puff_time);
    }
}

// --- Drawing -----------------------------------------------------------------------------------------------------------------------------------

void obj_zidoduduru_singlescreen_vezuroror_parent::draw() {
    constexpr double rope_from_floor = 48, mirrored = 6;
    const double sway = rope_sway(), height = fakeheight + ropeheight + sway;
    // The shadow fades with the rope height: at rest on the floor its opacity is about 0.43, at
    // -360 it is 0. The clamp keeps it at 0 on the way up to -720, where the factor would turn
    // negative.
    const double clear = std::min(1.0, 0.25 * std::abs(fakeheight) / 28 + 0.25) * (1 - clamp01(std::abs(ropeheight / in_the_air)));
    draw::sprite(spr_zidoduduru_shadow, 0, x, y, {std::min(0.25 + std::abs(fakeheight) / 40, 1.0), 1, 0, colour::white, clear});
    {
        const draw::Keep keep;
        draw::state().colour = rope_brown;
        // The sway is added to the rope as well as to the figure, so that the two stay joined.
        draw::line(x, the_arena()->yorig, x, y + ropeheight - rope_from_floor + sway, 4);
    }
    const double at_x = round_even(x) + shake_dx() - (facing == 1 ? 0 : mirrored), at_y = round_even(y) + height;
    const draw::Look look{2.0 * facing, 2, 0, colour};
    draw::sprite(sprite, frame, at_x, at_y, look);
    if (flash > 0) draw_flash(*this, at_x, at_y, look, colour::white, fade_flash());
}

// Marks an enemy outside of the view at the view's edge.
void obj_zidoduduru_singlescreen_vezuroror_parent::draw_end() {
    // The mark shrinks from twice its size to normal in ten frames, which draws the eye to a new
    // enemy.
    mark_counter = scr_approach(mark_counter, 1, 0.1);
    if (!is_beaten && !arena_is_over()) draw_mark();
}
void obj_zidoduduru_singlescreen_vezuroror_parent::draw_mark() {
    constexpr double unseen = 32, from_edge = 8;
    const double left = camerax(), right = left + camerawidth(), sway = 2 * std::sin(0.4 * global::time);
    // The negative scale mirrors the mark for the left edge, and the opposite sign of the sway
    // makes both marks move outwards together.
    if (x < left - unseen) draw::sprite(spr_zidoduduru_marker, 0, left + from_edge - sway, y - 48, {-mark_counter, mark_counter});
    if (x > right + unseen) draw::sprite(spr_zidoduduru_marker, 0, right - from_edge + sway, y - 48, {mark_counter, mark_counter});
}
