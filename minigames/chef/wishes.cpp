// How the kitchen is played well.
#include "minigames/chef/cook.hpp"
#include "minigames/chef/fire.hpp"
#include "minigames/chef/food.hpp"
#include "minigames/chef/game.hpp"
#include "minigames/chef/guests.hpp"

namespace {

constexpr int good_stack = 4;

// Frames until it falls as far as his hat.
double arrives_in(const obj_chefs_food& dish, double hat) { return (hat - dish.y) / dish.fallspeed; }

double place_to_be(const obj_chefs_rova& rova) {
    const double hat = rova.y - 40 - 12 * rova.stack_height();
    const obj_chefs_food* next = nullptr;
    for (const obj_chefs_food& it : each<obj_chefs_food>())
        if (it.falling && it.y < hat && (!next || arrives_in(it, hat) < arrives_in(*next, hat))) next = &it;
    double best = next ? next->x : rova.xstart, wait = next ? arrives_in(*next, hat) : 60;
    if (rova.stack_height() < good_stack) return best;
    for (const obj_chefs_customer& it : each<obj_chefs_customer>())  // there is time to serve somebody first
        if (!it.leaving && !it.eating && std::abs(it.x - rova.xstart) < 128 && wait > 30) best = it.x;
    return best;
}

// A thrown stack is there in so many frames.
bool somebody_is_below(const obj_chefs_rova& rova) {
    const double frames = 3 + std::clamp(rova.stack_height() - 2, 0, 10) + 5;
    for (const obj_chefs_customer& it : each<obj_chefs_customer>())
        if (!it.leaving && std::abs(it.x + it.hspeed * frames - rova.x) < 30) return true;
    return false;
}

bool fire_is_near(const obj_chefs_rova& rova) {
    for (const obj_chefs_fire& it : each<obj_chefs_fire>()) {
        if (it.falling == 0 || it.stationary) continue;
        const double ahead = (rova.x - it.x) * (it.hspeed > 0 ? 1 : -1);  // how far it still has to come
        if (ahead > 0 && ahead < std::abs(it.hspeed) * (7 + rova.stack_height()) + 20) return true;
    }
    return false;
}

}  // namespace

std::string obj_chefs_game::hold() const {
    const Ref<obj_chefs_rova> rova = the<obj_chefs_rova>();
    if (gameover || !rova) return "";
    const double way = place_to_be(*rova) - rova->x;
    return std::abs(way) < 8 ? "" : way < 0 ? "left" : "right";
}

std::string obj_chefs_game::press() const {
    const Ref<obj_chefs_rova> rova = the<obj_chefs_rova>();
    if (gameover || !rova) return "";
    if (fire_is_near(*rova)) return "cancel";
    return rova->stack_height() >= good_stack && somebody_is_below(*rova) ? "confirm" : "";
}
