/*
 * Attacks the walking player with spades and diamonds while the screen darkens. Creating the
 * spademaker switches the player to battle mode and sets a short alarm. From then on alarm0 picks
 * an attack by `homing`; the attack launches its bullets and returns the number of frames until
 * the next alarm. `side` flips after an attack, so those that use it alternate between two places.
 * The chain ends when an alarm finds no player or an unknown attack, because nothing sets the
 * alarm again.
 */
#include "scenes/first_journey/spade_rain.hpp"

#include <algorithm>
#include <cmath>

#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "overworld/walking/player.hpp"
#include "party/party.hpp"
#include "pictures/suits.hpp"

namespace {

constexpr int first_after = 5;                     // frames
constexpr double darkening = 0.04, darkest = 0.6;  // alpha per frame; greatest alpha
constexpr double upright = 90;                     // a spade's picture points up
constexpr int down = 270, left_up = 135, left_down = 225;

// 1 at full HP, 0 at none. The lower bound of 1 keeps a maximum of 0 from dividing by zero.
double rovas_share_of_hp() { return global::hp[who::rova] / std::max(1.0, static_cast<double>(global::maxhp[who::rova])); }

template <class Bullet = obj_overworld_spade>
Ref<Bullet> shoot(double x, double y, double direction, double speed) {
    const Ref<Bullet> it = make<Bullet>(x, y);
    it->direction = direction;
    it->speed = speed;
    // The picture points up at angle 0, so a shot downwards (270) is turned by 180.
    it->angle = direction - upright;
    it->depth = the<obj_mainchara>()->depth - 100;
    return it;
}

Ref<obj_overworld_spade> diamond(double x, double y, double hspeed, double vspeed, double friction, double angle) {
    const Ref<obj_overworld_spade> it = make<obj_overworld_spade>(x, y);
    it->sprite = spr_diamondbullet;
    it->xscale = it->yscale = 1.5;
    it->hspeed = hspeed, it->vspeed = vspeed;
    it->friction = friction;
    it->angle = angle;
    it->damage = 14 + 2 * global::battledf[0];
    it->depth = the<obj_mainchara>()->depth - 100;
    return it;
}

}  // namespace

// Aims at the player once, then flies there.
struct obj_overworld_spade_homing : Object<obj_overworld_spade_homing, obj_overworld_spade> {
    int timer = 0;
    FIELDS(timer)

    obj_overworld_spade_homing() { damage = 20; }
    void step() override {
        const Ref<obj_mainchara> player = the<obj_mainchara>();
        // It stands still at first, as it is shot with speed 0, and aims in its second step. If
        // there is no player at that moment, it doesn't aim later either, since the timer has
        // passed 2.
        if (++timer == 2 && player) {
            move_towards(player->x + 20, player->y + 50, 8);
            angle = direction - upright;
        }
        appear();
        if (x > camerax() + 800 || x < camerax() - 200 || std::abs(y - cameray()) > 600) destroy();
    }
};

obj_overworld_spademaker::obj_overworld_spademaker() { depth = layer::danger; }
void obj_overworld_spademaker::create() {
    the<obj_mainchara>()->battlemode = 1;
    alarm[0] = first_after;
}

void obj_overworld_spademaker::draw() {
    // Reaches its greatest value after about 15 draws: 15 * 0.04 = 0.6.
    darkamt = std::min(darkest, darkamt + darkening);
    const draw::Keep keep;
    draw::state().colour = colour::black;
    draw::state().alpha = darkamt;
    draw::rectangle(camerax() - 10, cameray() - 10, camerax() + camerawidth() + 10, cameray() + cameraheight() + 10);
}

void obj_overworld_spademaker::alarm0() {
    if (!exists<obj_mainchara>()) return;
    switch (homing) {
        case rain: alarm[0] = drop_spade(); break;
        case hunters: alarm[0] = send_hunter(); break;
        case from_the_sides: alarm[0] = shoot_from_the_side(); break;
        case diamonds: alarm[0] = throw_diamond(); break;
        case rows_of_diamonds: alarm[0] = throw_row(); break;
        default: break;
    }
    side = 1 - side;
}

// Drops a spade, in most cases ahead of the player.
int obj_overworld_spademaker::drop_spade() {
    const double ahead = chance::between(-300, 700);
    // With speed 0 the direction merely turns the picture. The fall comes from the values set
    // below, after shoot has set the speed.
    const Ref<obj_overworld_spade> it = shoot(the<obj_mainchara>()->x + (global::facing == facing::left ? -ahead : ahead), cameray() - 500, down, 0);
    it->vspeed = 6;
    it->hspeed = chance::between(-0.8, 0.8);
    it->gravity = 0.08;
    return 5;
}

int obj_overworld_spademaker::send_hunter() {
    // A point on a ring 200 to 240 pixels from the player. The opposite direction makes the spade
    // point inwards while it waits.
    const double direction = chance::below(360.0), far = chance::between(200, 240);
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    shoot<obj_overworld_spade_homing>(player->x + 10 + x_towards(far, direction), player->y + 40 + y_towards(far, direction), direction + 180, 0);
    return 10;
}

int obj_overworld_spademaker::shoot_from_the_side() {
    Ref<obj_overworld_spade>& waiting = sidespade[static_cast<std::size_t>(side)];
    // Launches the spade from this side's last turn before a new one takes its place: `waiting`
    // refers to the array element, which the next line overwrites.
    if (waiting) waiting->speed = 11;
    waiting = shoot(camerax() + (side == 0 ? 80 : 560), cameray() + chance::between(30, 450), side == 0 ? 0 : 180, 0);
    waiting->damage = global::hp[who::rova] <= 40 ? 13 : 17;
    intensity++;
    // Integer division: the 20th spade shortens the wait to 9 frames, the 100th to 5, where it
    // stays.
    return std::max(5, 10 - intensity / 20);
}

int obj_overworld_spademaker::throw_diamond() {
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    const double ahead = chance::between(100, 1000) - (global::facing == facing::left ? 500 : 0);
    const bool from_below = chance::below(2.0) < 1;
    const bool is_low = player->y > world::room_height() / 2;
    diamond(player->x + ahead, cameray() + (from_below ? 550 : -100), -5, is_low ? -5 : 5, -0.1, is_low ? left_up : left_down);
    return 7;
}

// The fewer HP Rova has, the slower and rarer the diamonds are.
int obj_overworld_spademaker::throw_row() {
    constexpr int in_a_row = 6;
    // At half HP this is 0.5: the diamonds start at -8.5 instead of -10, and the next row comes
    // after 27 frames (27.5 cut off) instead of 20.
    const double hurt = 1 - rovas_share_of_hp();
    // Higher up no row is thrown, but the alarm goes on. The two sides start their rows at x 220
    // and 340.
    if (the<obj_mainchara>()->y >= 400)
        for (int i = 0; i < in_a_row; i++) diamond(220 + 20 * i + (side == 1 ? 120 : 0), cameray() + 500, 0, -10 + 3 * hurt, -0.5 + 0.2 * hurt, 90);
    return static_cast<int>(20 + 15 * hurt);
}
