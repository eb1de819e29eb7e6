// A ball that lies on the floor. Daroz hits it twice as hard as flying enemies do. The first hit lights its fuse: it bursts four seconds later.
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "gfx/animations.hpp"
#include "minigames/arena/arena.hpp"
#include "minigames/arena/enemy.hpp"
#include "minigames/arena/sparks.hpp"
#include "pictures/arena.hpp"
#include "sounds/arena.hpp"

namespace {
// before_landing only has to outlast the drop: from 120 pixels up, the ball lands after 19 frames,
// and fall() then clears iframes.
constexpr int safe_for = 15, before_landing = 999, fuse = 120;                                 // frames
constexpr double slow_speed = 4, fastest = 64, rolling_friction = 0.125, ball_gravity = 0.65;  // pixels per frame; their change per frame
// Standing still, Daroz has a memspeed of 16, which gives 48. Running at 12 she has 25, and the
// resulting 75 is cut to 64.
constexpr double daroz_factor = 3, others_factor = 1.5, hop_speed = -8;                        // factors of the hitting figure's speed; pixels per frame
constexpr double left = 40, right = 600, top = 186, bottom = 340;                              // limits of its place, from the arena's corner
}  // namespace

// Both kinds of hit end in be_hit(), which halts the ball and stores its new velocity. step() then
// launches it, lets it fall and roll, and burns the fuse. Heights are negative above the floor, so
// a negative fakevspeed rises.
struct obj_zidoduduru_ball : Object<obj_zidoduduru_ball, obj_arena_flier> {
    int hittimer = 0;  // frames since the fuse was lit; 0: not lit
    FIELDS(hittimer)

    obj_zidoduduru_ball() {
        sprite = spr_zidoduduru_ball;
        xscale = yscale = 2;
        frame_speed = 0;
        fakeheight = -120;
        fakegravity = ball_gravity;
        myhitscale = 3;
    }

    void step() override {
        depth = the_arena()->depth_at(y);
        if (stands_still()) return;
        // Comes before the halt, so the fuse also burns while the ball is halted. After a burst
        // the ball is destroyed and nothing more may be done with it.
        if (is_lit && burn()) return;
        if (iframes > 0) iframes--;
        if (halts()) {
            // Past this line the halt has just ended. The ball hops up, about 45 pixels if it lay
            // on the floor. A hit by another flier lights the fuse only now, one by Daroz at once.
            if (hitstop > 0) return;
            is_lit = true;
            iframes = safe_for;
            fakevspeed = hop_speed;
            fakegravity = ball_gravity;
            return;
        }
        fall();
        stay_in_field();
        speed = std::min(speed, fastest);
        // Kept for the figures that this ball strikes, as struck_by() reads the same fields of its
        // partner.
        hitdir = direction, hitspeed = speed;
        myxcenter = x, myycenter = y + fakeheight;
    }
    void end_step() override { knock_others_over(); }
    Box flying_box() const override { return {x - 22, y + fakeheight - 22, x + 22, y + fakeheight + 22}; }

    void struck_by(obj_arena_flier& other) override {
        // 44 is the full height of flying_box(): figures further apart in height pass over each
        // other.
        if (iframes > 0 || hitstop > 0 || other.hitstop > 0 || std::abs(other.fakeheight - fakeheight) > 44) return;
        be_hit(others_factor * other.hitspeed, other.hitdir);
        // The other one halts as well, but keeps its own speed and direction for afterwards.
        other.halt(other.speed, other.direction);
        scr_zidoduduru_hiteffect(other, *this);
    }
    void meet_daroz(obj_zidoduduru_player& she) {
        if (iframes > 0 || hitstop > 0) return;
        // Touching the ball without an active spin protects it for 15 frames, so she has to spin
        // before she reaches it.
        if (!she.hitactive) return void(iframes = safe_for);
        she.lands_hit();
        // Uses memspeed because lands_hit() has just set her speed to 0.
        be_hit(daroz_factor * she.memspeed, she.memdir);
        is_lit = true;
        scr_zidoduduru_hiteffect(she, *this);
    }
    static void collisions(Touch<obj_zidoduduru_ball>& when) { when.touches<&obj_zidoduduru_ball::meet_daroz>(); }

    void draw() override {
        // Turns in steps of 12 degrees that follow the place: x = 100 gives -96. Averaging with
        // the last angle softens the steps.
        const double turned = 12 * -std::round(std::round(x) / 12);
        if (speed > 1) angle = (angle + turned) / 2;
        const double high = -fakeheight;
        if (high > 3)
            draw::sprite(spr_zidoduduru_shadow, 0, x, y + 22, {std::min(0.25 + high / 40, 0.5), 1, 0, colour::white, std::min(0.25 + high / 112, 0.5)});
        draw::sprite(sprite, frame, std::round(x) + shake_dx(), std::round(y) + fakeheight, look());
    }

private:
    int iframes = before_landing;
    bool has_landed = false, is_lit = false;

    void be_hit(double then_speed, double then_direction) {
        snd_restart(snd_arena_hit, 1, 1.3);
        iframes = safe_for;
        frame = 0;
        halt(std::min(then_speed, fastest), then_direction);
    }

    void fall() {
        fakevspeed += fakegravity;
        fakeheight += fakevspeed;
        friction = rolling_friction;
        if (fakeheight >= 0) {
            fakeheight = 0;
            // A ball at speed 10 gets max(-5, -2) = -2, so later hops stay low.
            fakevspeed = std::abs(hspeed) > slow_speed ? std::max(-speed / 2, -2.0) : 0;
            // On the first landing only, the ball can be hit from now on, and it bounces higher.
            if (!std::exchange(has_landed, true)) iframes = 0, fakevspeed = -slow_speed;
        }
        if (speed < slow_speed && fakeheight > -1) canhit = false;
    }

    void stay_in_field() {
        const Ref<obj_zidoduduru_gamecontroller> game = the_arena();
        const double inside_x = std::clamp(x, game->xorig + left, game->xorig + right), inside_y = std::clamp(y, game->yorig + top, game->yorig + bottom);
        // Back at the limit, it returns with half its speed.
        if (!same(x, inside_x)) x = inside_x, hspeed *= -0.5;
        if (!same(y, inside_y)) y = inside_y, vspeed *= -0.5;
    }

    // Blinks faster and faster, and bursts in the end. Returns true if the ball is destroyed.
    bool burn() {
        constexpr int glows_from = 117;
        hittimer++;
        // The picture changes every 4 frames from 41, every 3 from 80 and every 2 after 100. From
        // 117 it glows without a break.
        const int every = hittimer > 100 ? 2 : hittimer >= 80 ? 3 : 4;
        if (hittimer >= glows_from) frame = 1;
        else if (hittimer > 40 && hittimer % every == 0) frame = 1 - std::floor(frame);
        if (hittimer < fuse) return false;
        snd_play(snd_arena_breaks, 0.7, 1.6);
        const int puffs = 6 + chance::whole(0, 3);
        for (int i = 0; i < puffs; i++) {
            const Ref<obj_animation> puff = scr_dark_animation(x, y + fakeheight, spr_zidoduduru_dashdust, 0.25 + chance::between(-0.1, 0.1));
            scr_lerpvar(puff, &Instance::xscale, 0.5, 2, 5);
            scr_lerpvar(puff, &Instance::yscale, 0.5, 2, 5);
            // Spreads the puffs evenly in a circle: six of them lie 60 degrees apart.
            puff->direction = 360.0 * i / puffs;
            puff->speed = 3.5 + chance::between(-0.2, 0.2);
            puff->friction = 0.25;
            puff->depth = depth - 1;
        }
        destroy();
        return true;
    }
};
