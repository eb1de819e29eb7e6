/*
 * Acts out the rules with small figures on a starry background while the scene says them. The
 * coroutine teach leads through numbered steps: it raises con to tell the scene how far the
 * figures are, and waits for advance, which the scene sets once a text has been read. step()
 * orders the figures by depth and resumes the coroutine once per frame. The coroutines leave
 * target, caption and is_smashed behind as plain state, from which draw() makes the picture. At
 * the end the lesson destroys itself, and the scene waits for exactly that.
 */
#include "scenes/ranking/monster_rules.hpp"

#include "core/colours.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "cutscene/host/darud.hpp"
#include "gfx/animations.hpp"
#include "gfx/markers.hpp"
#include "overworld/scenery/shakes.hpp"
#include "pictures/arena.hpp"
#include "pictures/battle.hpp"
#include "pictures/effects.hpp"
#include "pictures/heroes.hpp"
#include "pictures/host.hpp"
#include "pictures/props.hpp"
#include "pictures/studio.hpp"
#include "sounds/arena.hpp"
#include "sounds/houses.hpp"
#include "sounds/moves.hpp"

namespace {

constexpr double darud_y = 290, daroz_y = 244;  // pixels below top(): the host's feet, Daroz's upper edge
// Equal to the 4 + 12 frames that pull_daroz waits before Daroz gets dizzy, so the pullers come to
// rest at that moment.
constexpr int beat = 16;                        // frames of a pull at the rope

// Starts the new animation at its first picture. Without a pace, the figure stands still.
void wear(const Ref<>& who, Sprite it, double pace = 0) {
    who->sprite = it;
    who->frame = 0;
    who->frame_speed = pace;
}
// Begins at the present value and returns at once; the caller has to wait for the arrival itself.
void glide(const Ref<>& who, double Instance::*what, double to, int frames, double curve = ease::quad) {
    scr_lerpvar(who, what, (*who).*what, to, frames, curve, ease::out);
}
// Lands 20 in front of the given depth. A caller that passes depth - 10 gets depth - 30, nearer
// than all the figures.
void slap(double x, double y, double depth, double size = 2) {
    const Ref<obj_animation> it = scr_animation(x, y, spr_attack_slap2, 0.5);
    it->xscale = it->yscale = size;
    it->depth = depth - 20;
}

}  // namespace

double obj_zidoduduru_tutorial::left() const { return camerax(); }
// The stage begins 40 pixels above the view, so a height of 290 below top() is 250 pixels below
// the visible edge.
double obj_zidoduduru_tutorial::top() const { return cameray() - 40; }

// All figures begin out of sight: three of them above the view, the pullers to the right. Duzazi
// is still part of the pullers' picture and gets a figure only for the last blow. The host's
// automatic depth is off because step() sets the depths.
void obj_zidoduduru_tutorial::create() {
    const double above = top() - 100;
    darud = make<obj_actor_darud>(left() + 320, above);
    darud->auto_depth = 0;
    darud->golden_mode = true;
    darud->preset = stance::unchanged;
    darud->wobblestate = wobble::lean;
    darud->sprite = spr_darud_point_at_screen;
    daroz = scr_dark_marker(left() - 120, above, spr_zidoduduru_daroz_idle);
    vezuroror = scr_dark_marker(left() + 194, above, spr_zidoduduru_vezuroror_idle);
    pullers = scr_dark_marker(left() + 760, top() + 100, spr_zidoduduru_rovaandduzazi_tug);
    pullers->frame = 2;
    scr_lerpvar(this, &obj_zidoduduru_tutorial::bgalpha, 0, 1, 15);
}
// The figures are instances of their own and would otherwise outlive the lesson. Duzazi's
// reference is empty unless the last blow was reached.
void obj_zidoduduru_tutorial::clean_up() {
    for (const Ref<>& it : {Ref<>(darud), Ref<>(daroz), Ref<>(vezuroror), Ref<>(pullers), Ref<>(duzazi)}) safe_delete(it);
}

void obj_zidoduduru_tutorial::step() {
    bgtimer++;
    constexpr int egg_flashes = 4;  // chance of one in this number, per frame, that the egg is replaced
    // The egg is a brief sight: at one chance in four per frame it lasts about four frames, then a
    // house, a hater or the host takes its place.
    if (target == egg && chance::whole(1, egg_flashes) == 1) target = chance::whole(house, host);
    // Each figure gets one less than the one before, from depth - 1 for the pullers to depth - 5
    // for Duzazi, who is in front. Balls, explosions and slaps use depth - 9 and less, so they
    // cover the figures.
    double nearer = depth;
    for (const Ref<>& it : {Ref<>(pullers), Ref<>(darud), Ref<>(daroz), Ref<>(vezuroror), Ref<>(duzazi)})
        if (it) it->depth = --nearer;
    lesson.step();
}

// --- Step by step --------------------------------------------------------------------------------------------------------------------------

Sequence obj_zidoduduru_tutorial::told() {
    while (!advance) co_await frames(1);
    // Each answer counts once. If it stayed set, the next wait would pass before its text had been
    // read.
    advance = false;
}

// Seven answers are used up: at con 2, 4, 6, 7, 8, 9 and 10. In each case advance is cleared
// before con rises, because the higher con may start the next text. The loops look at advance only
// between two rounds, so a round is always played to its end.
Sequence obj_zidoduduru_tutorial::teach() {
    con = 1;
    darud->wobbleamt = 8;
    glide(darud, &Instance::y, top() + darud_y, 15, ease::back);
    co_await frames(16);
    con = 2;
    co_await told();
    con = 3;
    glide(darud, &Instance::x, left() + 414, 15);
    glide(vezuroror, &Instance::y, top() + 304, 15, ease::back);
    co_await frames(15);
    con = 4;
    do co_await host_is_kicked();  // at least once, however fast the player reads
    while (!advance);
    advance = false;
    con = 5;
    // Her rule may be read while she is still coming. The answer then stays set, and the wait at
    // con 6 passes at once.
    co_await daroz_comes();
    con = 6;
    co_await told();
    con = 7;
    while (!advance) co_await show_who_may_be_hit();
    advance = false;
    caption = no_caption;
    con = 8;
    glide(pullers, &Instance::x, left() + 320, 40, ease::back);
    wear(daroz, spr_zidoduduru_daroz_shocked, 0.125);
    darud->sprite = spr_darud_point_up_twofingers;
    co_await frames(44);
    while (!advance) co_await pull_daroz(false);
    advance = false;
    con = 9;
    // Must be set before the first smashing pull, which uses it as an index.
    target = house;
    while (!advance) co_await pull_daroz(true);
    advance = false;
    target = none;
    con = 10;
    co_await daroz_hits_duzazi();
    co_await duzazi_gets_up();
    con = 11;
    co_await figures_leave();
}

// One round takes 29 frames. The kick lands at frame 7 of a 12-frame approach that slows down,
// when about 83 percent of the way is done: near left() + 348 of the 380.
Sequence obj_zidoduduru_tutorial::host_is_kicked() {
    wear(vezuroror, spr_zidoduduru_vezuroror_spin, 0.5);
    glide(vezuroror, &Instance::x, left() + 380, 12);
    co_await frames(7);
    hurt_darud();
    constexpr int sprays = 60;  // chance of one in this number that the host is sprayed with water
    // Has to follow hurt_darud, which chooses a picture of its own.
    if (chance::whole(1, sprays) == 1) darud->sprite = spr_darud_spray;
    co_await frames(2);
    glide(vezuroror, &Instance::x, left() + 194, 16, ease::back);
    co_await frames(8);
    wear(vezuroror, spr_zidoduduru_vezuroror_idle, 0.125);
    co_await frames(12);
}

Sequence obj_zidoduduru_tutorial::daroz_comes() {
    // She was made above the view, so she is first put at her proper height, still out of sight on
    // the left.
    daroz->x = left() - 120;
    daroz->y = top() + daroz_y;
    wear(daroz, spr_zidoduduru_daroz_spin, 0.5);
    glide(daroz, &Instance::x, left() + 220, 24, ease::cubic);
    co_await frames(8);
    wear(vezuroror, spr_zidoduduru_vezuroror_spin_large, 0.5);
    // Negative gravity pulls upwards, so the kicker flies off to the upper right. It never comes
    // back, which is why figures_leave doesn't name it.
    vezuroror->gravity = -1;
    vezuroror->hspeed = 12;
    snd_play(snd_arena_hit, 0.7, 0.8);
    slap(vezuroror->x, vezuroror->y - 40, vezuroror->depth);
    darud->bounce = 1;
    darud->sprite = spr_darud_pose;
    co_await frames(10);
    wear(daroz, spr_zidoduduru_daroz_afterspin, 0.25);
    co_await frames(12);
    wear(daroz, spr_zidoduduru_daroz_idle, 0.125);
}

// Shows that balls may hit Daroz, but not the host.
Sequence obj_zidoduduru_tutorial::show_who_may_be_hit() {
    wear(daroz, spr_zidoduduru_daroz_idle, 0.125);
    glide(daroz, &Instance::x, left() + 142, 8, ease::back);
    glide(darud, &Instance::x, left() + 466, 8, ease::back);
    throw_ball(daroz->x - 20, false);
    // As long as the ball falls, so she is hurt when it arrives.
    co_await frames(25);
    caption = ok;
    hurt_daroz();
    darud->sprite = spr_darud_laugh;
    co_await frames(18);
    for (int i = 0; i < 8; i++) {
        throw_ball(left() + 420 + chance::between(-20, 20), true);
        co_await frames(3);
        if (i == 2) caption = bad, wear(daroz, spr_zidoduduru_daroz_laugh, 0.25);
        // Balls leave every 3 frames and fly for 8. The first lands at frame 8, and the first blow
        // comes at frame 9, when i is 2. That makes six blows for eight balls.
        if (i > 1) hurt_darud();
    }
    co_await frames(4);
    caption = no_caption;
}

// Daroz is pulled to one side and back.
Sequence obj_zidoduduru_tutorial::pull_daroz(bool smashes) {
    // Side 0 swings her to the left, side 1 back again, in 34 frames each. When she smashes, the
    // same target is hit on both ways.
    for (const int side : {0, 1}) {
        snd_play(snd_arena_spin, 0.8, 1.2);
        glide(pullers, &Instance::x, left() + (side == 0 ? 280 : 320), beat);
        pullers->frame = side == 0 ? 0 : 2;
        wear(daroz, spr_zidoduduru_daroz_spin, smashes ? 0.5 : 0.25);
        glide(daroz, &Instance::x, left() + (side == 0 ? 80 : 220), 24, ease::back);
        co_await frames(4);
        if (smashes) {
            scr_dark_animation(left() + 190, top() + 290, spr_realisticexplosion)->depth = depth - 10;
            snd_play(snd_house_falls, 0.5, 1.5);
            // Hides the target for the 30 frames until she has recovered; then it stands there
            // again for the way back.
            is_smashed = true;
        }
        co_await frames(12);
        wear(daroz, spr_zidoduduru_daroz_dizzy, 0.25);
        co_await frames(18);
        is_smashed = false;
    }
    if (!smashes) co_return;
    // Indexed by target, so the order must match house, hater, host, egg.
    constexpr Sprite reactions[] = {spr_darud_point_left, spr_darud_laugh, spr_darud_hurt, spr_darud_tie_adjust_a};
    constexpr int eggs = 10;  // chance of one in this number that the egg follows the host
    darud->bounce = 1;
    darud->sprite = reactions[target];
    // Without an egg the targets go round: after the host, (host + 1) % egg gives 0, the house.
    // This needs house to be 0 and egg to be one above host.
    target = target == host && chance::whole(1, eggs) == 1 ? egg : (target + 1) % egg;
}

// Daroz is pulled too far and hits Duzazi.
Sequence obj_zidoduduru_tutorial::daroz_hits_duzazi() {
    wear(daroz, spr_zidoduduru_daroz_prepare, 0.25);
    glide(daroz, &Instance::x, left() + 100, 20);
    glide(daroz, &Instance::y, top() + 60, 20);
    glide(darud, &Instance::x, left() + 320, 20);
    glide(darud, &Instance::y, top() + 360, 20);
    darud->sprite = spr_darud_point_at_screen;
    co_await frames(30);
    wear(daroz, spr_zidoduduru_daroz_spin, 0.5);
    // Gravity points to the right here. She swings out to the left, stands still after 5 frames,
    // since -10 + 5 * 2 is 0, and then races back towards Duzazi.
    daroz->hspeed = -10;
    daroz->gravity = 2;
    daroz->gravity_direction = 0;
    // From here on the pullers' picture shows Rova alone, because Duzazi becomes a separate figure
    // that can be thrown.
    pullers->sprite = spr_zidoduduru_rova_tug;
    duzazi = scr_dark_marker(pullers->x - 45, pullers->y - 45, spr_duzazi_pose);
    const double floor = duzazi->y + 60;
    while (daroz->x < duzazi->x - 20) co_await frames(1);
    slap(duzazi->x + 30, duzazi->y + 40, depth - 20);
    snd_play(snd_arena_hit, 0.5, 0.9 + chance::below(0.2));
    duzazi->vspeed = -24;
    duzazi->gravity = 1;
    // A speed of -24 with gravity 1 reaches 0 after 24 frames, so the picture changes at the top
    // of the flight.
    co_await frames(24);
    duzazi->sprite = spr_duzazi_splat;
    while (duzazi->y < floor || duzazi->vspeed < 0) co_await frames(1);
    duzazi->gravity = duzazi->vspeed = 0;
    // The last frame of the fall may go past the floor, so the height is set exactly.
    duzazi->y = floor;
    daroz->hspeed = daroz->gravity = 0;
    snd_play(snd_land);
    scr_shakeobj(duzazi);
}

// If the host talks for long enough, Duzazi gets up meanwhile.
Sequence obj_zidoduduru_tutorial::duzazi_gets_up() {
    constexpr int stirs_at = 170, stirs_again_at = 230, stands_at = 290;  // frames
    // The seventh answer ends this. If it comes before frame 290, Duzazi leaves still lying flat;
    // if it is already there, the loop doesn't run at all.
    for (int lies_for = 0; !advance; lies_for++) {
        if (lies_for == stirs_at || lies_for == stirs_again_at) scr_shakeobj(duzazi);
        if (lies_for == stands_at) {
            // Keeps the lower edge on the floor at double size. With heights of 20 lying and 45
            // standing, y would change by 2 * -25, so 50 pixels up.
            duzazi->y += 2 * (draw::sprite_height(spr_duzazi_splat) - draw::sprite_height(spr_duzazi_pose));
            duzazi->sprite = spr_duzazi_pose;
            scr_shakeobj(duzazi);
        }
        co_await frames(1);
    }
    advance = false;
}

Sequence obj_zidoduduru_tutorial::figures_leave() {
    for (const Ref<>& it : {Ref<>(darud), Ref<>(daroz), Ref<>(pullers), Ref<>(duzazi)}) {
        // Any leftover speed would carry a figure sideways during the exit. Duzazi must exist
        // here, which the blow before has seen to.
        it->hspeed = it->gravity = 0;
        glide(it, &Instance::y, top() - 200, 12);
    }
    co_await frames(15);
    scr_lerpvar(this, &obj_zidoduduru_tutorial::bgalpha, 1, 0, 15);
    // As long as the background fades, so nothing visible is cut off when the lesson destroys
    // itself.
    co_await frames(15);
    destroy();
}

// --- Blows ------------------------------------------------------------------------------------------------------------------------------------

void obj_zidoduduru_tutorial::hurt_darud() const {
    darud->bounce = 1;
    darud->sprite = chance::one_of({spr_darud_hurt, spr_darud_frightened});
    scr_shakeobj(darud, 16, 2);
    // The pitch varies between 0.9 and 1.1, so that quick blows don't all sound the same.
    snd_play(snd_arena_hit, 0.5, 0.9 + chance::below(0.2));
    slap(darud->x + chance::below(8), darud->y - 180 + chance::below(8), depth - 10);
}
void obj_zidoduduru_tutorial::hurt_daroz() const {
    wear(daroz, spr_zidoduduru_daroz_dizzy, 0.25);
    scr_shakeobj(daroz);
    snd_play(snd_arena_hit, 0.5, 0.9 + chance::below(0.2));
    slap(daroz->x + 54, daroz->y, depth - 10, 1);
}
void obj_zidoduduru_tutorial::throw_ball(double x, bool at_him) const {
    constexpr int falls_for = 25, flies_for = 8, bounces_for = 40;  // frames
    const Ref<obj_marker> ball = scr_dark_marker_depth(x, top() - 60, depth - 9, spr_tennis_ball_bullet);
    // The aim is taken at the moment of the throw; the ball doesn't follow a figure that moves
    // later.
    const double to_x = at_him ? darud->x : daroz->x + 30, to_y = at_him ? darud->y - 170 : daroz->y + 10;
    const int frames_ = at_him ? flies_for : falls_for;
    glide(ball, &Instance::x, to_x, frames_, ease::linear);
    // Even speed sideways and growing speed downwards together look like a real fall.
    scr_lerpvar(ball, &Instance::y, ball->y, to_y, frames_, ease::quad, ease::in);
    // One frame after the arrival, so that the glides no longer set the position when the ball
    // bounces off to the upper left.
    scr_script_delayed(ball, frames_ + 1, [ball] {
        ball->vspeed = -5;
        ball->hspeed = -4;
        ball->gravity = 1;
    });
    scr_doom(ball, frames_ + bounces_for);
}

// --- Drawing -------------------------------------------------------------------------------------------------------------------------------------

void obj_zidoduduru_tutorial::draw_ropes() const {
    const draw::Keep keep;
    draw::state().colour = colour::dark_red;
    // The upper end uses her x of the frame before, so the rope leans while she moves: 8 pixels to
    // the left in one frame put it at x + 33, standing still at x + 25.
    if (daroz) draw::line(daroz->x + 35, daroz->y + 25, daroz->xprevious + 25, cameray() - 90, 3);
    if (vezuroror) draw::line(vezuroror->x, vezuroror->y - 60, vezuroror->x, cameray() - 90, 3);
}

void obj_zidoduduru_tutorial::draw_target() const {
    const double t = bgtimer / 4.0;
    if (target == house) draw::sprite(spr_zidoduduru_house, 0, left() + 170, top() + 280, {2, 2});
    if (target == hater) draw::sprite(spr_zidoduduru_vezuroror_idle, t, left() + 190, top() + 330, {2, 2});
    if (target == host) draw::sprite(spr_darud_dance_cabbage_small, t, left() + 190, top() + 340, {2, 2, 0, colour::yellow});
    if (target == egg) draw::sprite(spr_duvor_egg, 0, left() + 180, top() + 300, {2, 2});
}

void obj_zidoduduru_tutorial::draw() {
    // Moves down one pixel per frame. It is drawn first because it would cover the ropes and the
    // target; the figures draw themselves, nearer than all of this.
    draw::sprite_tiled(spr_dw_tv_starbgtile, bgtimer * 0.5, left(), top() + bgtimer, {2, 2, 0, colour::white, bgalpha});
    draw_ropes();
    if (!is_smashed) draw_target();
    if (caption == no_caption) return;
    const draw::Keep keep;
    scr_loc_set_draw_font("mainbig");
    const bool fine = caption == ok;
    const Colour above = fine ? colour::green : colour::red, below = fine ? colour::yellow : colour::orange;
    draw::text(left() + 260, top() + 100, fine ? stringsetloc("OK", "monster_rule_ok") : stringsetloc("BAD", "monster_rule_bad"), {.xscale = 2, .yscale = 2},
               {above, above, below, below}, 1);
}
