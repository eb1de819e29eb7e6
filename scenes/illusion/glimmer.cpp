// A small light that the player can steer with the arrow keys while Duzazi narrates. Each mote of dust that it touches
// plays the next note and makes the light larger.
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "cutscene/idle_hands.hpp"
#include "sounds/couch.hpp"

namespace {
constexpr double left = 150, right = 490, top = 90, bottom = 290;  // where the pictures are
constexpr double top_speed = 6, picks_up = 0.8, reach = 20;
constexpr double smallest = 18, growth_a_mote = 3, largest = 48;                        // the light's radius
constexpr double notes[] = {1, 1.125, 1.25, 1.5, 1.6667, 2, 1.6667, 1.5, 1.25, 1.125};  // up, and down again
constexpr Colour warm = rgb(248, 216, 120);
}  // namespace

struct obj_glimmer : Object<obj_glimmer> {
    int timer = 0;
    int motes = 0;  // number of motes touched
    FIELDS(timer, motes)

    obj_glimmer() { depth = layer::behind_the_scene + 1; }
    void create() override { x = 320, y = 180; }

    void step() override {
        timer++;
        const Inputs hands = idle_hands();
        hspeed = scr_approach(hspeed, top_speed * hands.hinput, picks_up);
        vspeed = scr_approach(vspeed, top_speed * hands.vinput, picks_up);
        if (x + hspeed < left || x + hspeed > right) hspeed = 0;
        if (y + vspeed < top || y + vspeed > bottom) vspeed = 0;
        const draw::Point there = mote();
        if (alpha < 0.3 || std::hypot(there.x - x, there.y - y) > reach) return;
        snd_play(snd_blink, 0.6, 0.5 * notes[motes % std::size(notes)]);
        motes++;
    }

    void draw() override {
        if (alpha <= 0) return;
        const draw::Keep keep;
        draw::state().blend = draw::blend::add;
        draw::state().colour = warm;
        const double radius = std::min(smallest + growth_a_mote * motes, largest) + std::sin(timer / 9.0), sways = 2 * std::sin(timer / 17.0);
        for (const double share : {1.0, 0.65, 0.35}) {
            draw::state().alpha = 0.22 * alpha;
            draw::circle(x, y + sways, radius * share);
        }
        const auto dot = [this](double at_x, double at_y, double size, double strength) {
            draw::state().alpha = strength * alpha;
            draw::rectangle(scr_even(at_x) - size, scr_even(at_y) - size, scr_even(at_x) + size - 1, scr_even(at_y) + size - 1);
        };
        dot(x, y + sways, 4, 0.9);
        const draw::Point there = mote();
        dot(there.x, there.y, 2, 1);
        if (timer / 8 % 3 == 0) return;  // it twinkles
        for (const int side : {-4, 4}) dot(there.x + side, there.y, 2, 0.6), dot(there.x, there.y + side, 2, 0.6);
    }

private:
    // The mote's position. It follows a quasirandom sequence, which spreads the motes evenly and never repeats a place.
    draw::Point mote() const {
        double whole;
        return {left + (right - left) * std::modf(0.2 + motes * 0.618, &whole), top + (bottom - top) * std::modf(0.5 + motes * 0.382, &whole)};
    }
};
