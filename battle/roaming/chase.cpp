// The rules by which enemies in rooms chase the player. Rooms choose one by its number.
#include "battle/roaming/roaming.hpp"
#include "core/controls.hpp"
#include "core/instances.hpp"
#include "overworld/walking/player.hpp"

namespace {

using Enemy = obj_chaseenemy;

// Returns the next speed, which begins with `slowest` and grows by `more` per frame up to `fastest`.
double sped_up(double speed, double slowest, double more, double fastest) {
    speed = std::max(speed, slowest);
    return speed < fastest ? speed + more : speed;
}
// Returns the speed after a push of half a pixel towards the player. The push brakes an enemy that moves the other way.
double pushed(const Enemy& it) {
    const double way = direction_to(it.x, it.y, it.targetx, it.targety);
    return std::hypot(it.hspeed + x_towards(0.5, way), it.vspeed + y_towards(0.5, way));
}

// A dash every 27 frames, with a pause at its end. `lead`: pixels by which it aims ahead of a moving player.
void dash(Enemy& it, double lead) {
    if (it.alerttimer == 0) {
        it.targetx += lead * (right_h() - left_h());
        it.targety += lead * (down_h() - up_h());
        it.head_for_player(10);
    }
    it.alerttimer++;
    if (it.alerttimer >= 20) it.speed *= 0.75;
    if (it.alerttimer >= 25) it.speed = 0;
    if (it.alerttimer >= 27) it.alerttimer = 0;
}

void flee(Enemy& it) {
    const double x = it.x + it.width() / 2, y = it.y + (it.box().bottom - it.y) / 2;
    if (distance(x, y, charaHeartX(), charaHeartY()) > 50) it.direction = direction_to(charaHeartX(), charaHeartY(), x, y);
    it.speed = 6;
}

struct Rule {
    double number;
    void (*run)(Enemy&);
};
constexpr Rule rules[] = {
    {-1, [](Enemy& it) { it.alerttimer = it.alertcon = it.pacecon = 0; }},  // gives up
    {0, [](Enemy& it) { it.head_for_player(sped_up(it.speed, it.ct0minspeed, it.ct0acc, it.ct0topspeed)); }},
    {1, [](Enemy& it) { dash(it, 0); }},
    {2, [](Enemy& it) { dash(it, 132); }},  // to where the player will be
    {3, [](Enemy& it) { it.head_for_player(sped_up(it.speed, 2, 0.5, 4)); }},
    {4, [](Enemy& it) { it.head_for_player(sped_up(it.speed, 6, 0.5, 14)); }},
    {5, [](Enemy& it) { it.head_for_player(std::min(7.0, sped_up(pushed(it), 4, 0.5, 7))); }},
    {5.5,
     [](Enemy& it) {
         const double speed = std::max(pushed(it), it.startchasespeed);
         it.head_for_player(speed + (it.topchasespeed - speed) * it.chaseaccel);
     }},
    {6, [](Enemy& it) { it.head_for_player(8); }},
    {7,
     [](Enemy& it) {
         it.frame_speed = 0.25;
         const double speed = same(it.speed, 0) ? 6 : it.speed;
         it.head_for_player(speed < 10 ? speed * 1.1 : speed);
     }},
    {8, flee},
    {9, [](Enemy& it) { it.head_for_player(std::clamp(pushed(it), it.minspeed, it.maxspeed)); }},
};

}  // namespace

void obj_chaseenemy::head_for_player(double at_speed) { move_towards(targetx, targety, at_speed); }

void obj_chaseenemy::chase() {
    for (const Rule& rule : rules)
        if (same(rule.number, chasetype)) rule.run(*this);
}
