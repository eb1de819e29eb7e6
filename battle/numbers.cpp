#include "battle/numbers.hpp"

#include "battle/balloons.hpp"
#include "battle/state.hpp"
#include "core/colours.hpp"
#include "core/globals.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "fonts.hpp"

namespace {

constexpr int seen_for = 35;                          // frames
constexpr double drift_speed = 10, greatest_x = 600;  // to the right: initial speed in pixels per frame, and limit in the view
constexpr double room_for_words = 588;                // limit in the view for words, which are centred
constexpr double half_a_line = 10;                    // words are placed by their centre, numbers by their top

Colour mix(Colour a, Colour b, double share) {
    const auto part = [&](int shift) { return static_cast<int>(std::lerp(a >> shift & 255, b >> shift & 255, share)); };
    return rgb(part(0), part(8), part(16));
}

// Pictures of spr_battlemsg.
enum { miss, down, max_hp, up, mercy_full = 5, swoon = 13, sleepy };

}  // namespace

void finish_numbers() {
    for (obj_dmgwriter& it : each<obj_dmgwriter>())
        if (it.delaytimer >= 1) it.killactive = true;
}

// Restarts the time of all numbers except healing, so that they stay as long as the new one.
static void keep_numbers() {
    for (obj_dmgwriter& it : each<obj_dmgwriter>())
        if (it.type != obj_dmgwriter::heal) it.killtimer = 0;
}
void obj_dmgwriter::create() { keep_numbers(); }

// Balloons are in front of the numbers.
void obj_dmgwriter::step() {
    if (same(depth, layer::numbers) && exists<obj_battleblcon>()) depth = layer::balloons + 1;
}

void obj_dmgwriter::stay(double shows) {
    killtimer = 0;
    killactive = false;
    kill = 0;
    if (same(std::exchange(damage, shows), shows) || bounces < 2) return;  // pushed again in mid-air, it would fly away
    vspeed = thrown / 2;
    bounces = 1;
}

// Returns the picture of a word; -1: the number itself.
int obj_dmgwriter::word() const {
    if (type == tired) return sleepy;
    if (type == knocked_out) return swoon;
    if (type == mercy && same(damage, 100)) return mercy_full;
    if (type == fallen) return down;
    if (same(damage, 0)) return miss;
    return specialmessage == full_hp ? max_hp : specialmessage == got_up ? up : -1;
}

Colour obj_dmgwriter::ink(int word) const {
    if (word == down || word == swoon) return colour::red;
    if (word == max_hp || word == up || word == mercy_full) return colour::lime;
    switch (type) {
        case by_rova: return mix(colour::cyan, colour::white, 0.5);
        case by_daroz: return mix(colour::purple, colour::white, 0.6);
        case by_duzazi: return mix(colour::lime, colour::white, 0.5);
        case by_zideza: return mix(colour::yellow, colour::white, 0.3);
        case heal: return colour::lime;
        case tired: return mix(colour::cyan, colour::blue, 0.3);
        case mercy: return damage < 0 ? colour::light_grey : colour::white;
        default: return colour::white;
    }
}

void obj_dmgwriter::draw() {
    mercytimer++;
    if (++delaytimer < delay) return keep_numbers();
    if (delaytimer == delay) {
        vspeed = thrown = -5 - chance::below(2);
        hspeed = drift_speed;
    }
    hspeed = std::abs(hspeed) < 1 ? 0 : hspeed - 1;

    const draw::Keep keep;
    const int shown = word();
    const double xscale = 2 - stretch, yscale = stretch + kill, opacity = 1 - kill, seen_x = x + aside.x, seen_y = y + aside.y;
    if (shown >= 0) {
        const double middle = std::min(seen_x + 30, camerax() + room_for_words);
        draw::sprite(scr_loc_get_sprite("spr_battlemsg"), shown, middle, seen_y + half_a_line, {xscale, yscale, 0, ink(shown), opacity});
    } else {
        draw::state().font = type == mercy ? fnt_damage_gold : fnt_damage;
        draw::state().align = draw::Align::right;
        draw::state().colour = ink(shown);
        draw::state().alpha = opacity;
        const std::string figure = fmt::format("{}", std::round(damage));
        draw::text(seen_x + 30, seen_y, type != mercy ? figure : (damage < 0 ? "" : "+") + figure + "%", {.xscale = xscale, .yscale = yscale});
    }
    bounce();
    stretch = std::min(1.0, stretch + 0.4);
    if (++killtimer > seen_for) killactive = true;
    if (killactive) {
        kill += 0.08;
        y -= 4;
        if (kill > 1) destroy();
    }
    if (global::fighting) x = std::min(x, camerax() + greatest_x - aside.x);
}

// Jumps up once, then once more at half the speed, then rests.
void obj_dmgwriter::bounce() {
    if (bounces < 2) vspeed += 1;
    if (killactive) return;
    if (bounces >= 2) {
        vspeed = 0;
        y = ystart;
    } else if (y > ystart) {
        y = ystart;
        vspeed = thrown / 2;
        bounces++;
    }
}
