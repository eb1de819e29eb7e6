// Plays Daroz automatically: she goes to the nearest target, and spins when it is close.
#include "minigames/arena/arena.hpp"
#include "minigames/arena/daroz.hpp"
#include "minigames/arena/dozer.hpp"
#include "minigames/arena/hazard.hpp"
#include "minigames/arena/house.hpp"

namespace {

// press() also uses close_x as the radius, around her centre, in which a hostile ball makes her
// spin.
constexpr double close_x = 90, close_y = 60, behind_a_dozer = 110;

struct Goal {
    bool exists = false;
    double x = 0, y = 0;  // on the floor
    double far = HUGE_VAL;

    void consider(const obj_zidoduduru_player& she, double to_x, double to_y, double worth = 0) {
        // Height counts double, so a target 50 pixels up is as far as one 100 to the side. `worth`
        // is taken off the distance: a dozer 250 away with worth 200 scores 50 and beats another
        // enemy at 60. On a tie the earlier one stays.
        const double gap = std::hypot(to_x - she.myxcenter, 2 * (to_y - she.floor_y())) - worth;
        if (gap < far) *this = {true, to_x, to_y, gap};
    }
};

Goal goal_of(const obj_zidoduduru_player& she) {
    Goal goal;
    const Ref<obj_zidoduduru_gamecontroller> game = the_arena();
    if (!game) return goal;
    if (game->houses_can_be_struck())
        for (const obj_zidoduduru_house_single& it : each<obj_zidoduduru_house_single>())
            if (it.stands()) goal.consider(she, it.x + 20, it.y + 40);
    for (const obj_zidoduduru_singlescreen_vezuroror_parent& it : each<obj_zidoduduru_singlescreen_vezuroror_parent>()) {
        if (!it.stands()) continue;
        const bool is_dozer = is<obj_zidoduduru_singlescreen_vezuroror_in_dozer>(it);
        // She counts as before a dozer until she is 20 pixels or more behind its x. Then the goal
        // lies 110 behind it: a dozer at 300 that faces right sends her to 190. While they are
        // within 40 in height, the goal is also 90 higher, so that she goes around it and not
        // through it.
        const bool is_before_it = is_dozer && (she.myxcenter - it.x) * it.facing > -20;
        goal.consider(she, is_before_it ? it.x - behind_a_dozer * it.facing : it.x, is_before_it && std::abs(it.y - she.floor_y()) < 40 ? it.y - 90 : it.y,
                      is_dozer ? 200 : 0);
    }
    return goal;
}

}  // namespace

std::string obj_zidoduduru_player::hold() const {
    const Goal goal = goal_of(*this);
    if (!goal.exists) return "";
    std::string keys;
    // The margins of 16 and 10 pixels keep her from turning back and forth around the goal.
    if (goal.x < myxcenter - 16) keys += "left ";
    if (goal.x > myxcenter + 16) keys += "right ";
    if (goal.y < floor_y() - 10) keys += "up ";
    if (goal.y > floor_y() + 10) keys += "down ";
    return keys;
}

std::string obj_zidoduduru_player::press() const {
    const Goal goal = goal_of(*this);
    const bool is_close = goal.exists && std::abs(goal.x - myxcenter) < close_x && std::abs(goal.y - floor_y()) < close_y;
    // A ball near her is answered even when there is no goal.
    for (const obj_zidoduduru_singlescreen_hazard& it : each<obj_zidoduduru_singlescreen_hazard>())
        if (!it.friendly && std::hypot(it.x - myxcenter, it.y - myycenter) < close_x) return "confirm";
    return is_close ? "confirm" : "";
}
