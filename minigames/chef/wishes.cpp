// Plays the kitchen automatically: Rova catches the next dish, jumps over fires, and throws high stacks to the guests.
#include "minigames/chef/cook.hpp"
#include "minigames/chef/fire.hpp"
#include "minigames/chef/food.hpp"
#include "minigames/chef/game.hpp"
#include "minigames/chef/guests.hpp"

namespace {

constexpr double far_away = 1000;

// Returns the frames until a fire on the floor touches Rova. `side` 1: from the right, -1: from the left, 0: from any side.
double fire_arrives_in(const obj_chefs_rova& rova, int side = 0) {
    constexpr double both_halves = 18;
    double nearest = far_away;
    for (const obj_chefs_fire& it : each<obj_chefs_fire>()) {
        const double away = it.x - rova.x;
        if (it.falling == 0 || it.stationary || away * it.hspeed > 0 || away * side < 0) continue;  // not on the floor yet, or already past Rova
        nearest = std::min(nearest, (std::abs(away) - both_halves) / std::abs(it.hspeed));
    }
    return nearest;
}

// Returns the lowest fire that falls onto Rova.
const obj_chefs_fire* fire_above(const obj_chefs_rova& rova) {
    constexpr double too_near = 44;
    const obj_chefs_fire* lowest = nullptr;
    for (const obj_chefs_fire& it : each<obj_chefs_fire>())
        if (it.vspeed > 0 && it.y < rova.y + 40 && std::abs(it.x - rova.x) < too_near && (!lowest || it.y > lowest->y)) lowest = &it;
    return lowest;
}

const obj_chefs_food* next_dish(const obj_chefs_rova& rova) {
    const double hat = rova.y - 40 - 12 * rova.stack_height();
    const obj_chefs_food* next = nullptr;
    for (const obj_chefs_food& it : each<obj_chefs_food>())
        if (it.falling && it.y < hat && (!next || it.y > next->y)) next = &it;
    return next;
}

// Returns a guest that will be below Rova when the thrown stack arrives. A high stack takes longer.
const obj_chefs_customer* guest_below(const obj_chefs_rova& rova, double within) {
    const double frames = 3 + std::clamp(rova.stack_height() - 2, 0, 10) + 4;
    const obj_chefs_customer* best = nullptr;
    for (const obj_chefs_customer& it : each<obj_chefs_customer>())
        if (!it.leaving && std::abs(it.x + it.hspeed * frames - rova.x) < within && (!best || it.special)) best = &it;
    return best;
}

}  // namespace

std::string obj_chefs_game::hold() const {
    const Ref<obj_chefs_rova> rova = the<obj_chefs_rova>();
    if (gameover || !rova) return "";
    const double fire = fire_arrives_in(*rova);
    if (fire < rova->stack_height() + 8) {  // jumps on the spot, or towards a second fire that would hit Rova on landing
        const double left = fire_arrives_in(*rova, -1), right = fire_arrives_in(*rova, 1);
        return std::max(left, right) > 40 ? "" : left < right ? "right" : "left";
    }
    if (const obj_chefs_fire* const drop = fire_above(*rova)) return drop->x > rova->x ? "left" : "right";
    const obj_chefs_food* dish = next_dish(*rova);
    const double way = (dish ? dish->x : rova->xstart) - rova->x;
    return std::abs(way) < 8 ? "" : way < 0 ? "left" : "right";
}

std::string obj_chefs_game::press() const {
    constexpr int good_stack = 6, small_stack = 3;
    const Ref<obj_chefs_rova> rova = the<obj_chefs_rova>();
    if (gameover || !rova) return "";
    const int dishes = rova->stack_height();
    const double fire = fire_arrives_in(*rova);
    if (fire < dishes + 4) return "cancel";
    const obj_chefs_customer* guest = guest_below(*rova, 26);
    const bool is_enough = guest && (dishes >= good_stack || (dishes >= small_stack && (guest->special || fire < 40)));
    return is_enough && fire > 20 ? "confirm" : "";
}
