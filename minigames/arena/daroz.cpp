/*
 * Moves Daroz on her rope according to the controls, and settles what hits do to her. step()
 * remembers presses, waits out a halt, then starts and advances spin and dash before the rope
 * pulls her; its last act is to choose the picture. end_step() keeps her inside the arena and
 * takes her centre afresh. Things she strikes call lands_hit() and read memspeed and memdir, while
 * attackers call take_hit() or take_hit_unblockable(). A halt stores her velocity and gives it
 * back later.
 */
#include "minigames/arena/daroz.hpp"

#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "gfx/afterimages.hpp"
#include "gfx/animations.hpp"
#include "minigames/arena/arena.hpp"
#include "minigames/arena/pullers.hpp"
#include "pictures/arena.hpp"
#include "sounds/arena.hpp"
#include "sounds/battle.hpp"

namespace {

// Speeds in pixels per frame, and how much they change per frame.
constexpr double fastest = 12, fastest_down = 9, acceleration = 1.7, turning = 2.6, braking = 1.1;
constexpr double spin_push = 4, fastest_spin = 15;
constexpr double dash_speed = 18;
// After thrown() sets accel to 0, she needs 20 frames to regain her full grip.
constexpr double holds_again = 0.05;  // growth of `accel` per frame

// Frames.
constexpr int spins_for = 16, hits_for = 12;
constexpr int dashes_for = 12, parries_for = 5, between_dashes = 10;
constexpr int press_lasts = 5;
constexpr int dizzy_for = 20, safe_for = 30;
constexpr int in_a_row = 12;  // frames: a hit this soon after the last one halts her for a shorter time

// The speed of an enemy after her hit: a fixed part, and a share of her own speed.
constexpr double blow = 16, share_of_pace = 0.75;

constexpr double highest_floor = 200, lowest_floor = 380;
constexpr Colour rope_brown = rgb(95, 52, 23);

}  // namespace

obj_zidoduduru_player::obj_zidoduduru_player() {
    sprite = spr_zidoduduru_daroz_idle;
    xscale = yscale = 2;
    frame_speed = 0.125;
}
void obj_zidoduduru_player::create() {
    take_centres();
    // With equal centres she hasn't moved yet, so the first picture is the idle one.
    oldxcenter = myxcenter, oldycenter = myycenter;
}

void obj_zidoduduru_player::step() {
    const Ref<obj_zidoduduru_gamecontroller> game = the_arena();
    depth = game->depth_at(floor_y());
    if (stands_still() || !game->started) return;
    // Comes before the halt, so a press made shortly before its end still counts. A press can be
    // used in its own frame and the next four.
    remember_presses();
    since_hit++;
    if (halts()) return;
    recover();
    if (canmove) {
        // The dash is tested first, but both may start in one frame: a spin can also begin during
        // a dash.
        if (wants_dash > 0 && dashcon == no_dash && dash_cooldown == 0) begin_dash();
        if (wants_spin > 0 && spin == 0) begin_spin();
    }
    spin_on();
    dash_on();
    // A dash keeps its speed because neither keys nor brakes act on it. During the parry that
    // follows, she is pulled again.
    if (dashcon != dashes) be_pulled();
    // Gives 16 at rest, 25 at a speed of 12 and 29.5 in a dash.
    memspeed = blow + share_of_pace * speed;
    // Almost at rest her direction means little, so the hit goes the way she faces.
    memdir = speed > 1 ? direction : facing == 1 ? 0 : 180;
    choose_picture();
}

void obj_zidoduduru_player::remember_presses() {
    wants_spin = button1_p() ? press_lasts : std::max(0, wants_spin - 1);
    wants_dash = button2_p() ? press_lasts : std::max(0, wants_dash - 1);
}

// --- Spin and dash ------------------------------------------------------------------------------------------------------------------------

void obj_zidoduduru_player::begin_spin() {
    wants_spin = 0;
    spin = 1;
    // Added to her present speed, so a spin with a direction held also speeds her up. Opposite
    // keys cancel out.
    hspeed += spin_push * (right_h() - left_h());
    vspeed += spin_push / 2 * (down_h() - up_h());
    snd_restart(snd_arena_spin, 1, 0.95 + chance::below(0.1));
}
void obj_zidoduduru_player::spin_on() {
    // Set even when she doesn't spin, which switches it off. begin_spin() sets spin to 1 in the
    // same step, so frames 1 to 12 hit and 13 to 16 only play out.
    hitactive = spin > 0 && spin <= hits_for;
    if (spin == 0) return;
    if (hitactive && spin % 2 == 0) leave_trail(0.12);
    if (++spin > spins_for) spin = 0, dash_cooldown = std::max(dash_cooldown, 1);
}

void obj_zidoduduru_player::begin_dash() {
    const int across = right_h() - left_h(), down = down_h() - up_h();
    wants_dash = 0;
    dashcon = dashes;
    dashtimer = 0;
    // Without a direction held, she dashes the way she faces.
    move_off(dash_speed, across || down ? direction_to(0, 0, across, down) : facing == 1 ? 0 : 180);
    snd_play(snd_arena_spin, 0.8, 1.5);
    scr_dark_animation(myxcenter, floor_y(), spr_zidoduduru_dashdust, 0.5)->depth = depth + 1;
}
void obj_zidoduduru_player::dash_on() {
    dash_cooldown = std::max(0, dash_cooldown - 1);
    if (dashcon == no_dash) return;
    dashtimer++;
    if (dashcon == dashes) {
        leave_trail(0.16);
        // After 12 frames of dash come 5 of parry, and only then does the pause before the next
        // dash begin.
        if (dashtimer >= dashes_for) dashcon = parries, dashtimer = 0;
    } else if (dashtimer >= parries_for) {
        dashcon = no_dash;
        dash_cooldown = between_dashes;
    }
}
// The dash itself gives no protection: only an active spin or the short parry after it does.
bool obj_zidoduduru_player::sends_back() const { return hitactive || (dashcon == parries && dashtimer < parries_for); }

// --- The rope ---------------------------------------------------------------------------------------------------------------------------------

void obj_zidoduduru_player::be_pulled() {
    const int across = canmove ? right_h() - left_h() : 0, down = canmove ? down_h() - up_h() : 0;
    // On a diagonal the limits are 9.6 and 7.2, which together make 12, the same as straight
    // across.
    const double diagonal = across && down ? 0.8 : 1, most = spin > 0 ? fastest_spin : fastest;
    accel = scr_approach(accel, 1, holds_again);
    const auto pulled = [this](double now, int way, double top) {
        if (way == 0) return scr_approach(now, 0, braking * accel);
        // Keys against her movement act faster. With full grip, 12 to the right becomes 9.4, 6.8,
        // 4.2, 1.6, then -1.
        const bool turns = now * way < 0;
        return scr_approach(now, way * top, (turns ? turning : acceleration) * accel);
    };
    hspeed = pulled(hspeed, across, most * diagonal);
    vspeed = pulled(vspeed, down, fastest_down * diagonal);
    // Facing is fixed during a spin, and moving straight up or down leaves it alone.
    if (across != 0 && spin == 0) facing = across;
}

void obj_zidoduduru_player::bounce_off_walls() {
    const Ref<obj_zidoduduru_gamecontroller> game = the_arena();
    const double left = game->xorig - 2, right = game->xorig + game->width - 2 * middle_x + 2;
    const double top = game->yorig + highest_floor - feet, bottom = game->yorig + lowest_floor - feet;
    // abs() makes her velocity point inward whatever it was before: 12 into the right wall becomes
    // -6.
    if (x < left) x = left, hspeed = std::abs(hspeed) / 2;
    if (x > right) x = right, hspeed = -std::abs(hspeed) / 2;
    if (y < top) y = top, vspeed = std::abs(vspeed) / 2;
    if (y > bottom) y = bottom, vspeed = -std::abs(vspeed) / 2;
}
void obj_zidoduduru_player::take_centres() { myxcenter = x + middle_x, myycenter = y + middle_y; }
void obj_zidoduduru_player::end_step() {
    bounce_off_walls();
    // Saved after the walls have acted, so the distance between the two centres is the way she
    // really went.
    oldxcenter = myxcenter, oldycenter = myycenter;
    take_centres();
}

// --- Hits -----------------------------------------------------------------------------------------------------------------------------------------

// When Daroz has hit something, she halts for some frames, like her target. Her spin waits meanwhile.
void obj_zidoduduru_player::lands_hit(int halt) {
    // Only the first hit of a halt stores the velocity. A second one would find speed 0, and she
    // would stay at rest afterwards.
    if (hitstop == 0) held_speed = speed, held_direction = direction;
    // Half is rounded up: a halt of 5 becomes 3. A longer halt already running isn't shortened.
    hitstop = std::max(hitstop, since_hit < in_a_row ? (halt + 1) / 2 : halt);
    since_hit = 0;
    move_off(0, direction);
    // choose_picture() sets the pace again when the halt is over.
    frame_speed = 0;
    drawshake = 3;
    the_arena()->shakes(4);
}
bool obj_zidoduduru_player::halts() {
    if (hitstop == 0) return false;
    // A hitstop of 3 skips two steps. In the third she gets her velocity back and acts at once.
    if (--hitstop > 0) return true;
    move_off(held_speed, held_direction);
    return false;
}
void obj_zidoduduru_player::thrown(double in_direction, double with_speed) {
    dashcon = no_dash;
    accel = 0;
    // While she halts, only these two fields change, and halts() applies them at the end.
    held_speed = with_speed, held_direction = in_direction;
    move_off(hitstop > 0 ? 0 : with_speed, in_direction);
}
// Sets both forms of her velocity: begin_spin() or be_pulled() can also write hspeed and vspeed in this frame, which win over speed and direction.
void obj_zidoduduru_player::move_off(double with_speed, double in_direction) {
    speed = with_speed, direction = in_direction;
    hspeed = x_towards(with_speed, in_direction), vspeed = y_towards(with_speed, in_direction);
}

void obj_zidoduduru_player::take_hit(int side, double damage, double knockback) {
    if (!sends_back()) take_hit_unblockable(side, damage, knockback);
}
void obj_zidoduduru_player::take_hit_unblockable(int side, double /*damage*/, double knockback) {
    // Until dizziness and the protection after it have passed, further blows do nothing.
    if (invuln || !canmove) return;
    canmove = hitactive = false;
    invuln = true;
    dizzy = dizzy_for;
    // Both counters run together: 20 frames without control, then 30 in which she moves but can't
    // be hurt.
    safe = dizzy_for + safe_for;
    // hitstop must be 0 before thrown(), or the throw would be held back instead of starting now.
    spin = hitstop = 0;
    thrown(side > 0 ? 0 : 180, knockback);
    // Has to follow thrown(), which sets it to 0. At half grip the brakes slow her while she is
    // dizzy.
    accel = 0.5;
    drawshake = 4;
    snd_play(snd_hurt);
    the_arena()->shakes(5);
}
void obj_zidoduduru_player::recover() {
    if (dizzy > 0 && --dizzy == 0) canmove = true;
    if (safe > 0 && --safe == 0) invuln = false;
}

// --- Drawing -----------------------------------------------------------------------------------------------------------------------------------------

void obj_zidoduduru_player::choose_picture() {
    constexpr double spin_pace = 0.5, usual_pace = 0.25, idle_pace = 0.125;
    const auto wear = [this](Sprite it, double pace) {
        // Only a change of sprite starts from frame 0, else the animation would be stuck at its
        // beginning.
        if (sprite != it) frame = 0;
        sprite = it;
        frame_speed = pace;
    };
    // The first match wins, so being hurt hides everything else, and a spin hides a dash.
    if (dizzy > dizzy_for - 5) wear(spr_zidoduduru_daroz_hurt, 0.5);
    else if (dizzy > 0) wear(spr_zidoduduru_daroz_dizzy, usual_pace);
    else if (hitactive) wear(spr_zidoduduru_daroz_spin, spin_pace);
    else if (spin > 0) wear(spr_zidoduduru_daroz_afterspin, spin_pace);
    else if (dashcon == dashes) wear(spr_zidoduduru_daroz_dash, spin_pace);
    else if (dashcon == parries) wear(spr_zidoduduru_daroz_parry, spin_pace);
    else if (distance(oldxcenter, oldycenter, myxcenter, myycenter) > 4) wear(spr_zidoduduru_daroz_walk, 0.1 + speed / 36);  // not against a wall
    else wear(spr_zidoduduru_daroz_idle, idle_pace);
}

// The sprite is mirrored about her centre while she looks to the left.
void obj_zidoduduru_player::leave_trail(double fades) {
    const Ref<obj_afterimage> copy = scr_afterimagefast(this);
    copy->fadeSpeed = fades;
    copy->frame_speed = 0;
    // Mirroring turns the sprite about x, its left side, so the copy is moved by her full width to
    // stay in place.
    if (facing == -1) copy->xscale = -2, copy->x += 2 * middle_x;
}

void obj_zidoduduru_player::draw_rope(double x, double y) {
    const Ref<obj_zidoduduru_rovaandduzazi> above = the<obj_zidoduduru_rovaandduzazi>();
    if (!above || !above->visible) return;
    const draw::Keep keep;
    const draw::Point from = above->rope_end();
    draw::state().colour = rope_brown;
    if (const Ref<obj_zidoduduru_gamecontroller> game = the_arena()) draw::state().alpha = 1 - game->whiteness();  // as its holders
    draw::line(from.x, from.y, x + middle_x, y + 16, 4);
}
void obj_zidoduduru_player::draw_shadow(double x, double y) {
    draw::sprite(spr_zidoduduru_shadow, 0, x + middle_x, y + feet + 6, {1.5, 1.5, 0, colour::white, 0.3});
}

void obj_arena_rope::end_step() {
    const Ref<obj_zidoduduru_gamecontroller> game = the_arena();
    // Follows her depth each frame, as it changes with her place on the floor. One more than the
    // larger depth keeps the rope behind both figures.
    depth = std::max(game->daroz->depth, game->statue ? game->statue->depth : 0) + 1;
}
void obj_arena_rope::draw() {
    const Ref<obj_zidoduduru_player> daroz = the_arena()->daroz;
    if (daroz->visible) obj_zidoduduru_player::draw_rope(daroz->x, daroz->y);
}

void obj_zidoduduru_player::draw() {
    // drawshake is the index, so it must stay within 0 to 4. From 4 the offsets are 4, -4, 2, -2,
    // then none.
    constexpr double jolts[] = {0, -2, 2, -4, 4};
    draw_shadow(x, y);
    const double dx = jolts[drawshake];
    if (drawshake > 0) drawshake--;
    // Pale in two of every four frames, but only once she has control again, to show that she
    // still can't be hurt.
    const bool blinks = safe > 0 && dizzy == 0 && safe % 4 < 2 && !arena_is_over();
    draw::sprite(sprite, frame, x + dx + (facing == 1 ? 0 : 2 * middle_x), y, {2.0 * facing, 2, 0, colour::white, blinks ? 0.4 : 1});
}
