/*
 * Steers the soul through the bullets, lets a yellow soul shoot, and flies it between Rova and the
 * box. scr_moveheart() starts a flight whose last frame creates the soul. From then on each step
 * reads the buttons, go() fits the movement between walls, and shoot() runs last if the soul is
 * yellow. Hits are tested after the movement. return_soul() swaps the soul for a flight back. The
 * flights, the blinking and just_hit() share global::inv or the position of hero slot 0 with the
 * rest of the battle.
 */
#include "battle/bullets/soul.hpp"

#include "battle/bullets/box.hpp"
#include "battle/bullets/bullets.hpp"
#include "battle/controller.hpp"
#include "battle/heroes/heroes.hpp"
#include "battle/layers.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "flags/battle.hpp"
#include "party/party.hpp"
#include "pictures/battle.hpp"
#include "pictures/effects.hpp"
#include "sounds/battle.hpp"

namespace {

constexpr int flight = 8;  // frames from Rova to the box
constexpr double in_rova_x = 10, in_rova_y = 40;
constexpr double lowest = 320;  // limit in the view

// Slot 0 must hold a living instance here, because both flights take their start or end from it.
draw::Point in_rova() {
    const Ref<obj_heroparent> rova = global::hero[0].instance;
    return {rova->x + in_rova_x, rova->y + in_rova_y};
}

}  // namespace

struct obj_yheart_shot;

obj_heart::obj_heart() {
    sprite = spr_heart;
    depth = layer::soul;
    frame_speed = 0;
}
void obj_heart::create() {
    // If cancel is already held when the soul appears, it does not slow the soul until it has been
    // released.
    disableslow = button2_h();
    make<obj_grazebox>(centre_x(), centre_y());
}
void obj_heart::clean_up() {
    // The hum is a loop and would go on sounding without the soul.
    if (charge) snd_stop(charge);
}

// Only solids count here. The limits of the view are applied separately, at the end of go().
bool obj_heart::can_stand(double px, double py) const { return !touching_at<obj_battlesolid>(*this, px, py); }

void obj_heart::step() {
    int px = 0, py = 0;
    // Whole pixels, because go() shortens a blocked movement by one pixel at a time until it
    // reaches 0.
    const int pace = static_cast<int>(wspeed);
    if (canmove) {
        // The later test wins: with both keys of an axis held, the soul goes left or up.
        if (right_h()) px = pace;
        if (left_h()) px = -pace;
        if (down_h()) py = pace;
        if (up_h()) py = -pace;
    }
    if (!button2_h() || global::flag[flag_never_slow] != 0) disableslow = false;
    else if (!disableslow) {
        // At a pace of 5 this gives 3 to the right but 2 to the left; at 4 it is 2 either way.
        px = static_cast<int>(std::ceil(px / 2.0));  // odd speeds are a little faster to the right and down
        py = static_cast<int>(std::ceil(py / 2.0));
    }
    go(px, py);

    global::inv -= 1;
    if (global::inv > 0) frame += 0.25;  // it blinks while nothing can hurt it
    else frame = 0;
    // Stored after go(), relative to the view, so that readers get this frame's place.
    global::heartx = x + 2 - camerax();
    global::hearty = y + 2 - cameray();
    // Comes after the blinking, so that the picture of a full charge replaces the blink frame.
    if (color == 1) shoot();
}

// Called when all objects have moved, so that hits match the picture. The hitbox is a circle, because the corners of the soul's square are empty.
void obj_heart::meet(obj_collidebullet& bullet) {
    if (touches_circle(bullet, centre_x(), centre_y(), size / 2)) bullet.hits();
}
void obj_heart::collisions(Touch<obj_heart>& when) { when.touches<&obj_heart::meet>(); }
void obj_heart::end_step() {
    // Taking the flag back at once makes several hurts in one frame sound only once.
    if (!std::exchange(dmgnoise, false)) return;
    snd_restart(snd_hurt);
}

// Moves the soul along walls, and around corners that are no higher than one step.
void obj_heart::go(int px, int py) {
    const auto sign = [](int value) { return (value > 0) - (value < 0); };
    // Looks for a sideways shift, the largest first, after which the blocked movement fits in
    // full. It never shifts against a held direction. The shift is applied to x and y at once, and
    // `across` becomes 0 so that the player's own sideways movement is not added to it. `along`
    // stays, so the soul rounds the corner within this frame.
    const auto over_corner = [&](int& along, int& across, bool back_held, bool forth_held, auto place) {
        // Uses the full wspeed, so a slowed soul can still slip around a corner as high as a fast
        // one can.
        for (int g = static_cast<int>(wspeed); g >= 1; g--) {
            for (const int way : {-1, 1}) {
                if (way < 0 ? forth_held : back_held) continue;
                const draw::Point there = place(along, way * g);
                if (!can_stand(there.x, there.y)) continue;
                const draw::Point moved = place(0, way * g);
                x = moved.x, y = moved.y;
                across = 0;
                return;
            }
        }
    };
    // First tries to round the corner, then creeps up to the wall: with 4 pixels wanted and 2
    // free, px goes 4, 3, 2.
    if (px != 0 && !can_stand(x + px, y)) {
        over_corner(px, py, up_h(), down_h(), [&](int along, int across) { return draw::Point{x + along, y + across}; });
        while (px != 0 && !can_stand(x + px, y)) px -= sign(px);
    }
    if (py != 0 && !can_stand(x, y + py)) {
        over_corner(py, px, left_h(), right_h(), [&](int along, int across) { return draw::Point{x + across, y + along}; });
        while (py != 0 && !can_stand(x, y + py)) py -= sign(py);
    }
    // Each axis may be free alone while the diagonal is not, as at an outer corner. Both shrink
    // together, and an axis that has reached 0 stays there, so the loop ends at the latest when
    // the soul stands still.
    while ((px != 0 || py != 0) && !can_stand(x + px, y + py)) {
        px -= sign(px);
        py -= sign(py);
    }
    // With the camera at 0, x ends at 640 - 20 = 620 and y at 320 - 20 = 300, plus boundaryup.
    x = std::max(0.0, std::min(x + px, camerax() + 640 - size));
    y = std::max(0.0, std::min(y + py, cameray() + lowest - size + boundaryup));
}

// --- The yellow soul shoots ---------------------------------------------------------------------------------------------------------------

struct obj_yheart_shot : Object<obj_yheart_shot> {
    bool big = false;
    FIELDS(big)
    obj_yheart_shot() {
        sprite = spr_yheart_shot;
        hspeed = 16;
        depth = layer::soul - 1;
    }
    void step() override {
        if (big) {
            xscale = scr_approach(xscale, 2, 0.2);
            alpha = scr_approach(alpha, 1, 0.1);
        }
        // 40 pixels beyond the right edge of the view. Shots must go, because those that exist
        // count towards most_shots.
        if (x > camerax() + 680) destroy();
    }
};

// z_hold is still the value of the frame before until the end of this method. That is how the
// frame of the release knows how long the button was held.
void obj_heart::shoot() {
    constexpr int hum_from = 20, full_charge = 40, most_shots = 3, pause_after_big_shot = 5;  // z_hold grows by 2 per frame
    // Applies from the next step on, because step() has already read the pace for this one.
    wspeed = 5;
    if (chargeshot_delay > 0) chargeshot_delay--;
    const bool let_go = button1_r();
    // A press fires at once, and letting go after 5 to 19 frames (z_hold 10 to 38) fires again.
    // Big shots count towards the limit but are not held back by it.
    if ((button1_p() || (let_go && z_hold >= 10 && z_hold < full_charge)) && count<obj_yheart_shot>() < most_shots && chargeshot_delay == 0) {
        make<obj_yheart_shot>(centre_x(), centre_y());
        snd_play(snd_soul_shot);
    }
    // The exact comparison works because z_hold climbs from 0 in steps of 2, and so meets 20 once
    // per hold. An odd hum_from would never start the hum.
    if (z_hold == hum_from) {
        charge = snd_loop(snd_soul_charge);
        snd_volume(charge, 0);
        snd_volume(charge, 0.3, 20);
    }
    // Rises from 0.1 at z_hold 20 to 1.0 at 38 and then stays there.
    if (z_hold >= hum_from && z_hold < full_charge) snd_pitch(charge, 0.1 + (z_hold - hum_from) / 20.0);
    if (z_hold >= full_charge) frame = 2;
    if (let_go && z_hold >= full_charge) {
        snd_play(snd_soul_bigshot);
        const Ref<obj_yheart_shot> shot = make<obj_yheart_shot>(centre_x(), centre_y());
        shot->big = true;
        shot->sprite = spr_yheart_bigshot;
        shot->hspeed = 8;
        shot->friction = -0.4;
        shot->alpha = 0.5;
        shot->xscale = 0.1;
        shot->yscale = 2;
        z_hold = 0;
        // Counted down before it is tested: the fifth frame after a big shot is the first that
        // allows a small one.
        chargeshot_delay = pause_after_big_shot;
        frame = 0;
    }
    z_hold = button1_h() ? z_hold + 2 : 0;
    // The empty Sound left behind keeps the hum from being stopped again in later frames or in
    // clean_up().
    if (z_hold == 0 && charge) snd_stop(std::exchange(charge, Sound()));
}

void obj_heart::draw() {
    // Two pulsing copies. Half of the growth is taken off x and y to keep them centred: at scale
    // 1.2 the 20 pixels become 24, hence the offset of 2.
    if (color == 1 && z_hold >= 35)
        for (const auto& [period, bigger, offset] : {std::tuple{10.0, 1.0, 0.0}, {14.0, 1.2, 2.0}}) {
            const double s = std::abs(std::sin((z_hold - 35) / period));
            draw::sprite(sprite, 0, x - offset - 10 * s, y - offset - 10 * s, {bigger + s, bigger + s, 0, colour::white, 0.3});
        }
    // Four sparks, a quarter turn apart, spiral inwards. They are fully opaque at z_hold 20 (c =
    // 5) and meet in the middle at 50 (c = 35), shrunk from scale 4 to 2.
    if (color == 1 && z_hold >= 15) {
        const double c = std::min(z_hold - 15, 35);
        for (int i = 0; i < 4; i++) {
            const double a = i * 90 + 5 * c, size = 4 - 2 * c / 35;
            draw::sprite(spr_yheart_charge, 0, x + 9 - sin_degrees(a) * (35 - c), y + 10 - cos_degrees(a) * (35 - c), {size, size, 0, colour::white, c / 5});
        }
    }
    draw_self();
    if (!just_hit()) return;
    const draw::Keep keep;
    draw::state().solid = true;
    draw::sprite(sprite, 0, x, y);
}

// True in the frame of a hit and shortly after it, while the soul is white.
bool obj_heart::just_hit() {
    constexpr int white_for = 4;
    // With invc at 1 the limit is 26: the soul is white while inv is 27 or more.
    return global::inv > global::invc * 30 - white_for;
}

// Needs a soul, as does scr_precise_hit(): neither checks that there is one.
double scr_at_player(double x, double y) {
    const Ref<obj_heart> soul = the<obj_heart>();
    return direction_to(x, y, soul->centre_x(), soul->centre_y());
}
bool scr_precise_hit(const Instance& bullet, double size, bool circle) {
    const Ref<obj_heart> soul = the<obj_heart>();
    const double x = soul->centre_x(), y = soul->centre_y(), reach = size / 2;
    // A size of 0 or less tests the centre alone. The default of 3 reaches 1.5 pixels to each
    // side.
    if (reach <= 0) return touches_point(bullet, x, y);
    return circle ? touches_circle(bullet, x, y, reach) : touches_rectangle(bullet, x - reach, y - reach, x + reach, y + reach);
}

// --- There and back ----------------------------------------------------------------------------------------------------------------------------

// Three flat outlines that spread.
struct obj_heartburst : Object<obj_heartburst> {
    int burst = 0;
    obj_heartburst() { depth = layer::soul - 1; }
    void draw() override {
        constexpr int burst_time = 11;
        constexpr double middle = 9, half = obj_heart::size / 2;
        // Counted in draw(), so the outlines already have spread by one stage when they first
        // appear.
        burst++;
        const auto outline = [&](Sprite shape, double smallest, double speed, double opacity) {
            const double wide = smallest + burst * speed, high = smallest + burst * speed / 2;
            // Width grows twice as fast as height, around a fixed middle. The opacities of 0.8, 1
            // and 1.2 run out at the 5th, 6th and 8th picture, before the object goes.
            draw::sprite(shape, 0, x + middle - half * wide, y + middle - half * high, {wide, high, 0, colour::white, clamp01(opacity - burst / 6.0)});
        };
        outline(spr_heartoutline2, 0.25, 1, 0.8);
        outline(spr_heartoutline, 0.25, 1 / 1.5, 1);
        outline(spr_heartoutline, 0.2, 1 / 2.5, 1.2);
        if (burst >= burst_time) destroy();
    }
};

// What both flights share. It looks like the soul and has its depth, so that exchanging one for
// the other does not show.
struct obj_soul_flight : Object<obj_soul_flight> {
    draw::Point end;
    int flytime = flight;
    obj_soul_flight() {
        sprite = spr_heart;
        depth = layer::soul;
        frame_speed = 0;
    }
    void fly(draw::Point to) {
        end = to;
        // The speed depends on the distance, so that any flight takes 8 frames: 160 pixels are
        // covered at 20 per frame.
        move_towards(end.x, end.y, distance(x, y, end.x, end.y) / flight);
    }
    void burst() const { make<obj_heartburst>(x, y); }
};

struct obj_heartmarker : Object<obj_heartmarker> {};  // if it exists, the soul flies here instead of into the box

struct obj_moveheart : Object<obj_moveheart, obj_soul_flight> {
    void create() override {
        alpha = 0;
        const Ref<obj_growtangle> box = the<obj_growtangle>();
        const Ref<obj_heartmarker> marker = the<obj_heartmarker>();
        // A marker goes before the box. Taking off 10, half the soul's size, puts its centre on
        // the box's (x, y).
        fly(marker ? draw::Point{marker->x, marker->y} : box ? draw::Point{box->x - 10, box->y - 10} : draw::Point{camerax() + 310, cameray() + 160});
        burst();
    }
    void step() override {
        alpha = std::min(1.0, alpha + 0.334);
        if (--flytime > 0) return;
        // Uses the planned end instead of the flown position, and makes no second soul if there
        // already is one.
        if (!exists<obj_heart>()) make<obj_heart>(end.x, end.y);
        destroy();
    }
};

struct obj_returnheart : Object<obj_returnheart, obj_soul_flight> {
    void create() override { fly(in_rova()); }
    void step() override {
        if (--flytime > 0) return;
        // Lands exactly on the end, because burst() spreads from x and y.
        x = end.x, y = end.y;
        burst();
        destroy();
    }
};

Ref<obj_moveheart> scr_moveheart() {
    // Protection left from an earlier hit must not last into the new bullets.
    global::inv = 0;
    const draw::Point from = in_rova();
    return make<obj_moveheart>(from.x, from.y);
}
void return_soul() {
    destroy_all<obj_moveheart>();  // the turn may end before the soul has arrived
    const Ref<obj_heart> soul = the<obj_heart>();
    if (!soul) return;
    make<obj_returnheart>(soul->x, soul->y);
    soul->destroy();
}
