/*
 * Runs a star from its flight to its burst. A thrown star just flies until release() starts the
 * countdown; step() then brakes it, lets it drift back, swells it and calls burst(), which derived
 * stars fill in. The same piece() values drive the beams and the forecast in will_hurt(), so a
 * derived burst() has to agree with them. The follower at the end trails the soul and gives
 * bullets a delayed target.
 */
#include "enemies/deveda/attacks/star.hpp"

#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "gfx/shapes.hpp"
#include "pictures/suits.hpp"
#include "sounds/knight.hpp"

namespace {
enum { body, glow, flash };               // frames of its sprite
constexpr int opens_at = 3, gone_at = 4;  // frames of the burst
constexpr double looks_larger = 16;       // pixels; the sprite is larger than the hitbox
}  // namespace

obj_knight_star::obj_knight_star() {
    sprite = spr_deveda_bullet_star;
    mask = spr_deveda_bullet_star_mask;
    frame_speed = 0;
    xscale = yscale = 0;
    destroyonhit = false;
    grazepoints = 2;
    element = element::dark;
}

// A negative timer lengthens the wait: with later at 10 the star needs 50 steps instead of 40 to
// reach bursts_after. It also keeps the star grey and its beams at zero strength until the timer
// passes 0.
void obj_knight_star::release(int later, bool heard) {
    con = released;
    timer = -later;
    playSound = heard;
}

void obj_knight_star::step() {
    Parent::step();
    // Parent::step() may already have destroyed the star, so this is asked before anything else.
    if (gone() || con == thrown) return;
    if (con == released) {
        friction = 0.5;
        con = waits;
    }
    if (con == waits) {
        // Friction of 0.5 stops a star of speed 8 in 16 frames. It's then switched off, as it
        // would outweigh the pull of 0.1. The test for zero gravity makes this happen once.
        if (same(speed, 0) && same(gravity, 0)) {  // it falls back to where it came from
            gravity = 0.1;
            gravity_direction = direction + 180;
            friction = 0;
        }
        // Remembers the last size before the burst, from which the star swells by 0.5 and then by
        // 1.
        growstart = xscale;
        if (++timer < bursts_after) return;
        timer = 0;
        con = bursts;
        if (playSound) snd_play(snd_knight_burst);
    }
    timer++;
    xscale = yscale = growstart + std::min(1.0, timer / 2.0);
    // The star stops hurting in the frame in which its splinters appear, and stays one more frame
    // to be seen.
    if (timer == opens_at) {
        active = false;
        burst();
    }
    if (timer == gone_at) {
        // The afterimage copies the star, so the star first takes the scale at which draw() shows
        // it.
        xscale = yscale = drawn_scale();
        scr_afterimage(this)->fadeSpeed = 0.12;
        destroy();
    }
}

// For automatic players. A person sees the dangerous directions by the beams.
std::vector<Instance::Box> obj_knight_star::will_hurt(int frames) const {
    // At timer 30 in the wait, until is 40 - 30 + 3 = 13. A look 15 frames ahead leaves since at
    // 2, so a piece of speed 4 is expected 8 pixels out.
    const int until = con == bursts ? opens_at - timer : bursts_after - timer + opens_at, since = frames - until;
    if (since < 0) return {box()};
    std::vector<Box> there;
    constexpr double half_size = 9;
    for (int i = 0; i < pieces; i++) {
        const double far = piece(i).speed * since;
        there.push_back(Box::around(x + x_towards(far, piece(i).way), y + y_towards(far, piece(i).way), half_size));
    }
    return there;
}

// --- Its look --------------------------------------------------------------------------------------------------------------------------------

double obj_knight_star::drawn_scale() const { return (width() + looks_larger) / draw::sprite_width(sprite); }

void obj_knight_star::draw_body(double dx, double dy) const {
    const double scale = drawn_scale();
    draw::sprite(sprite, body, x - dx, y - dy, {scale, scale, angle, colour, alpha});
}

void obj_knight_star::draw() {
    if (con == thrown) return;
    draw_beams();
    const double scale = drawn_scale(), larger = scale + 0.1;
    const double pulse = (std::sin(timer * (con == bursts ? 6 : 3)) + 1) * 0.25;
    const int frame_below = con == bursts ? flash : glow, frame_above = con == bursts ? flash : body;
    draw::sprite(sprite, frame_below, x, y, {larger, larger, 0, colour::white, pulse});
    draw::sprite(sprite, frame_above, x, y, {scale, scale, 0, con == bursts ? colour::white : body_colour()});
}

Colour obj_knight_star::body_colour() const { return merge_colour(colour::grey, colour::red, clamp01(timer / 30.0)); }
double obj_knight_star::beam_strength() const { return con == bursts ? 1 : clamp01(timer / 30.0 - (std::sin(timer * 3) + 1) * 0.25); }
double obj_knight_star::beam_length() const {
    constexpr double longest_ray = 120;
    // Odd frames lose 0.75, so the beams flicker: 100 pixels at timer 30, about 64 at 31.
    // Comparing with 0 also catches negative odd timers, whose remainder is -1.
    return con == bursts ? longest_ray : 50 + 50 * clamp01(timer / 30.0 - (timer % 2 != 0 ? 0.75 : 0));
}

void obj_knight_star::draw_beams() const {
    const double strength = beam_strength(), length = beam_length();
    const draw::Keep keep;
    draw::state().blend = draw::blend::add;
    for (int i = 0; i < pieces; i++)
        scr_draw_beam_color(x, y, piece(i).long_beam ? length : length / 2, beam_spread, piece(i).way, colour::white, colour::black, strength, false);
}

// --- The soul's follower -----------------------------------------------------------------------------------------------------------------------

void obj_heart_follower::step() {
    const Ref<obj_heart> soul = the<obj_heart>();
    if (!soul) return;
    // Moves an eighth of the gap per frame, held between 1 and 4 pixels: a gap of 16 gives 2, a
    // gap of 80 gives 4.
    const auto follow = [](double& place, double goal) { place = scr_approach(place, goal, std::clamp(std::abs(goal - place) / 8, 1.0, 4.0)); };
    follow(x, soul->x);
    follow(y, soul->y);
}
// Without a follower it aims at the soul itself.
double obj_heart_follower::direction_from(double x, double y) {
    const Ref<obj_heart_follower> it = the<obj_heart_follower>();
    return it ? direction_to(x, y, it->x + obj_heart::size / 2, it->y + obj_heart::size / 2) : scr_at_player(x, y);
}
