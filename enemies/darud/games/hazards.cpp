/*
 * Two hazards for the ring: a catwalk whose lamps send out beams, and a red mark on which fire
 * falls. The catwalk runs as a sequence that rolls in, makes its beams, waits until they are gone
 * and leaves. Each beam goes through warning, burning and fading on its own timer, and meets the
 * player only while it burns. The mark grows, drops its fire and vanishes, and the fire itself is
 * only a picture. Beams and catwalk pause while the arena stands still, whereas mark and fire
 * remove themselves as soon as the host's game is leaving.
 */
#include "enemies/darud/games/hazards.hpp"

#include "battle/layers.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "enemies/darud/on_air.hpp"
#include "gfx/shake.hpp"
#include "minigames/arena/arena.hpp"
#include "minigames/arena/daroz.hpp"
#include "minigames/arena/kickboxer.hpp"
#include "pictures/arena.hpp"
#include "pictures/chef.hpp"
#include "pictures/host.hpp"
#include "pictures/host_battle.hpp"
#include "sounds/arena.hpp"

namespace {
constexpr double in_front = layer::over_the_battle + 10;  // in front of all figures, but behind clock and points
constexpr double beam_length = 5;                         // scale of a beam's sprite; it reaches beyond the view
// Without the host's zoom object this is false, so the hazards also work outside his battle. The
// comparison relies on all states of leaving coming after `running`.
bool game_is_leaving() { return exists<obj_darud_zoom>() && the<obj_darud_zoom>()->con > obj_darud_zoom::running; }
}  // namespace

// --- A beam --------------------------------------------------------------------------------------------------------------------------------

obj_spotlightlaser::obj_spotlightlaser() {
    sprite = spr_spotlight_laser;
    damage = 1, knockback = 20;
    unstoppable = true;
    destroy_onhit = false;
    yscale = beam_length;
    alpha = 0;
}
// One step nearer than the catwalk, which lies at `in_front`.
void obj_spotlightlaser::create() { depth = in_front - 1; }

void obj_spotlightlaser::step() {
    constexpr int appears_in = 6, warned_for = 30, burns_for = 34;  // frames
    if (stands_still()) return;
    timer++;
    if (state == warns) {
        // The red beam fades in over 6 frames, so it is at half strength after 3, and then stays
        // as a warning until frame 36. The timer starts again at 0 there, because the burning
        // phase counts from its own beginning.
        alpha = std::min(1.0, static_cast<double>(timer) / appears_in);
        if (timer < appears_in + warned_for) return;
        state = burns;
        timer = 0;
        hum = snd_loop(snd_arena_beam);
    } else if (state == burns) {
        // The width swings between 0.45 and 1.35, while the beam shoots out to its full length
        // within three frames.
        width_share = 0.9 + 0.45 * std::sin(timer / 2.0);
        length_share = std::min(1.0, timer / 3.0);
        if (const Ref<obj_zidoduduru_player> daroz = the_arena()->daroz; daroz && daroz->canmove) meet_daroz(*daroz);
        if (timer < burns_for) return;
        state = fades;
        // The hum fades over 10 frames, about as long as `alpha` needs to fall from 1 to below 0
        // in steps of 0.1.
        snd_volume(hum, 0, 10);
    } else {
        width_share *= 0.7;
        if ((alpha -= 0.1) < 0) destroy();
    }
}

void obj_spotlightlaser::draw() {
    {
        // The inner block ends the additive blending before the white beam is drawn.
        const draw::Keep keep;
        draw::state().blend = draw::blend::add;
        draw::sprite(sprite, 0, x, y, {xscale, yscale, angle, colour::red, 0.4 * alpha});
    }
    if (state != warns) draw::sprite(sprite, 0, x, y, {width_share, length_share * yscale, angle, colour::white, alpha});
}

// A beam can be removed in the middle of its burning, for instance with its catwalk, and the loop
// would go on without this.
void obj_spotlightlaser::clean_up() { snd_stop(hum); }

// --- On a catwalk --------------------------------------------------------------------------------------------------------------------------

Sequence obj_spotlightlaser_controller::burn() {
    constexpr int rolls_for = 20, waits_for = 10, leaves_in = 10;  // frames
    constexpr double from_top = 40, from_bottom = 140, leaves_at = 20;
    depth = in_front;
    y = cameray() + (below ? cameraheight() - from_bottom : from_top);
    for (int i = 0; i < 2; i++) snd_play(snd_arena_drop, 1, 0.8);
    for (int t = 1; t <= rolls_for; t++) {
        // The catwalk rolls in from the right edge of the view to its left edge: with a view 640
        // wide, it is at 480 after 5 frames. The camera is read anew in each frame, so the catwalk
        // keeps up with a moving view.
        x = camerax() + camerawidth() * (1 - static_cast<double>(t) / rolls_for);
        co_await frames(1);
    }
    co_await frames(waits_for);
    snd_play(snd_arena_charge);
    for (std::size_t i = 0; i < beams.size(); i++) {
        const auto [at_x, at_y] = lamp(static_cast<int>(i));
        beams[i] = make<obj_spotlightlaser>(at_x, at_y);
        beams[i]->angle = angle_of_lamps();
    }
    while (exists<obj_spotlightlaser>()) co_await frames(1);
    // This is reached only when no beam is left anywhere, not just none of its own. Ten frames at
    // speed 20 move it 200 pixels, enough to leave the view from either height.
    vspeed = below ? leaves_at : -leaves_at;
    co_await frames(leaves_in);
    destroy();
}

void obj_spotlightlaser_controller::step() {
    // The sequence only advances while the arena moves, so its waits pause together with the
    // beams' timers.
    if (!stands_still()) act.step();
}

// The lamps stand 100 apart, at 100, 200 and 300 from the catwalk's x, or at 360, 460 and 560 on
// the right.
draw::Point obj_spotlightlaser_controller::lamp(int which) const { return {x + (on_right ? 360 : 100) + 100 * which, y + (below ? -12 : 50)}; }

void obj_spotlightlaser_controller::draw() {
    const double piece = 2 * draw::sprite_width(spr_darud_catwalks);
    for (double at_x = x; at_x < camerax() + camerawidth(); at_x += piece) draw::sprite(spr_darud_catwalks, 0, at_x, y, {2, 2});
    for (const int which : {0, 1, 2}) draw::sprite(spr_darud_spotlight, 0, lamp(which).x, lamp(which).y, {1.5, 2, angle_of_lamps()});
}

void obj_spotlightlaser_controller::clean_up() {
    for (const Ref<obj_spotlightlaser>& beam : beams) safe_delete(beam);
}

// --- Falling fire --------------------------------------------------------------------------------------------------------------------------

// The fire that falls on the mark. It does no damage.
struct obj_darud_object_falls2 : Object<obj_darud_object_falls2, obj_arena_figure> {
    obj_darud_object_falls2() {
        sprite = spr_chefs_fire;
        frame_speed = 0;
        xscale = yscale = 5;
        gravity = 1.6;
    }
    void create() override { y -= 300; }
    void step() override {
        constexpr int flickers_for = 16;
        if (game_is_leaving()) return destroy();
        // The fire starts 300 above the mark and lands when its next move would take it 20 below.
        // At this gravity that takes about 20 frames, so a fire dropped in frame 31 lands about
        // when the mark goes in frame 50.
        if (time_on_ground == 0 && y + vspeed < ystart + 20) return;
        if (time_on_ground++ == 0) {
            vspeed = gravity = 0;
            xscale = -xscale;
            snd_play(snd_arena_lands);
            scr_shakescreen();
        }
        // The fire flickers: visible in odd frames on the ground, invisible in even ones.
        alpha = time_on_ground % 2;
        if (time_on_ground > flickers_for) destroy();
    }

private:
    int time_on_ground = 0;  // frames
};

obj_darud_object_falls::obj_darud_object_falls() {
    sprite = spr_zidoduduru_circle;
    xscale = yscale = alpha = 0;
    colour = colour::red;
}

void obj_darud_object_falls::step() {
    constexpr int falls_at = 31, gone_at = 50;  // frames
    constexpr double wall_left = 40, wall_right = 600, ceiling = 240;
    if (game_is_leaving()) return destroy();
    if (const auto he = the<obj_zidoduduru_singlescreen_kickboxin_darud>()) depth = he->depth + 100;
    // A column isn't clamped, because its x is the left edge of a strip and not the middle of a
    // circle.
    if (!column) x = std::clamp(x, camerax() + wall_left, camerax() + wall_right);
    y = std::max(y, cameray() + ceiling);
    // Size and strength cover a fifth of the remaining way in each step (0.14, then 0.252 of 0.7),
    // so the mark grows fast at first and then settles.
    xscale = yscale += (0.7 - yscale) * 0.2;
    alpha += (0.5 - alpha) * 0.2;
    timer++;
    if (timer == gone_at) return destroy();
    if (timer != falls_at) return;
    if (!column) make<obj_darud_object_falls2>(x, y);
    else
        for (const double high : {200, 250, 300}) make<obj_darud_object_falls2>(x + 52, cameray() + high);
}

void obj_darud_object_falls::draw() {
    if (!column) return draw_self();
    const draw::Keep keep;
    draw::state().colour = colour;
    draw::state().alpha = alpha;
    draw::rectangle(x, cameray() + 192, x + camerawidth() / 6, cameray() + cameraheight() - 101);
}
