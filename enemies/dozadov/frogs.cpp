// Frogs hop after the soul, or after flies. They cling to the walls and the ceiling.
#include "battle/bullets/patterns.hpp"
#include "core/timed.hpp"
#include "enemies/dozadov/bullets.hpp"
#include "pictures/enemy_bullets.hpp"

namespace {
// The pattern places two frogs, or one if there are frogs already, and then deals out hop times
// and starting places anew among all frogs present. From there a frog runs itself: alarm0 makes it
// crouch if canjump allows, step calls hop while it crouches, and hop launches it along
// hop_trajectory. In flight, step catches it at the ceiling, a wall or the floor. The flags
// attached, canjump and crouches carry its state between these methods, and wait_time must be set
// before the first alarm goes off.
constexpr double frog_damage = 70;
constexpr double floor_above_edge = 22, left_wall = 24, right_wall = 22, ceiling = 24;  // pixels between the box's edge and a frog's middle
constexpr double pull_down = 0.25, slide_speed = 0.25;
constexpr int appears_for = 15;  // frames; it is harmless meanwhile
constexpr int warns_for = 10;    // frames; the frog is grey for the first four
constexpr double sees_soul_below = 20;
}  // namespace

obj_dozadov_battle_frog::obj_dozadov_battle_frog() {
    sprite = spr_dozadov_frog;
    frame_speed = 0;
    damage = frog_damage;
    destroyonhit = false;
}

void obj_dozadov_battle_frog::alarm0() {
    // On the ceiling and in the air canjump is false, so the frog misses this turn, but the alarm
    // is set again regardless. Clearing vspeed stops a frog that slides down a wall.
    if (canjump) {
        crouches = true;
        vspeed = 0;
    }
    alarm[0] = wait_time;
}

void obj_dozadov_battle_frog::stand_still() {
    speed = hspeed = vspeed = gravity = 0;
    frame = 0;
}
void obj_dozadov_battle_frog::cling(double at_x, int way) {
    stand_still();
    x = at_x;
    attached = true;
    // This must come after stand_still, which clears vspeed.
    vspeed = slide_speed;
    face(way);
    yscale = 1;
    angle = 90 * way;
    canjump = true;
}

void obj_dozadov_battle_frog::step() {
    const Ref<obj_heart> soul = the<obj_heart>();
    if (!soul || !exists<obj_growtangle>() || global::turntimer < 1) return destroy();
    const double ground = gt_maxy() - floor_above_edge;

    // The ceiling comes before the walls: it sets attached, so a frog in a corner hangs and skips
    // both wall checks. y is put exactly on the limit and the test is strict, so a frog that lets
    // go isn't caught again.
    if (y < gt_miny() + ceiling) {
        stand_still();
        y = gt_miny() + ceiling;
        yscale = -1;
        angle = 0;
        attached = true;
        patience = 30 + chance::whole(0, 30);
        stickiness = 15;
        canjump = false;
    }
    if (y < ground && !attached && x < gt_minx() + left_wall) cling(gt_minx() + left_wall, -1);
    if (y < ground && !attached && x > gt_maxx() - right_wall) cling(gt_maxx() - right_wall, 1);
    // A frog that has just launched is still at ground level. Its vspeed is negative, which keeps
    // it from landing at once.
    if (y >= ground && vspeed > 0) {
        stand_still();
        y = ground;
        attached = false;
        angle = 0;
        yscale = 1;
        canjump = true;
    }
    if (patience > 0) {
        patience--;
        if (stickiness > 0) stickiness--;
        // It hangs for 30 to 60 frames, but after the first 15 it drops early if the soul is less
        // than 20 pixels to either side.
        if (patience == 0 || (stickiness == 0 && std::abs(soul->x + 8 - x) < sees_soul_below)) {
            patience = 0;
            attached = false;
            gravity = pull_down;
            vspeed = 0;
            frame = 1;
        }
    }
    if (crouches) hop();
    if (!attached && y < ground && std::abs(hspeed) > 0) face(hspeed > 0 ? 1 : -1);
}

void obj_dozadov_battle_frog::hop() {
    timer++;
    if (timer == 1) colour = colour::grey;
    if (timer == 5) colour = colour::white;
    if (timer < warns_for) return;
    const double aim = hop_trajectory();
    attached = crouches = canjump = false;
    timer = 0;
    angle = 0;
    yscale = 1;
    hspeed = x_towards(4, aim);
    // The extra 2 lifts even a level hop off the floor: an aim of 0 gives a vspeed of -2, an aim
    // of 90 gives -8.
    vspeed = y_towards(6, aim) - 2;
    gravity = pull_down;
    frame = 1;
    face(hspeed >= 0 ? 1 : -1);
}

// Returns the direction to the nearest fly, or to the soul if there is none. It never points downwards.
double obj_dozadov_battle_frog::hop_trajectory() const {
    // There is no check here: step has made sure that the soul exists before it calls hop.
    const Ref<obj_heart> soul = the<obj_heart>();
    draw::Point goal{soul->x + 8, soul->y + 8};
    double nearest = HUGE_VAL;
    for (const obj_dozadov_battle_fly& fly : each<obj_dozadov_battle_fly>()) {
        const double away = distance(x, y, fly.x, fly.y);
        if (!gt_inbounds(fly.x, fly.y) || away >= nearest) continue;
        nearest = away;
        goal = {fly.x, fly.y};
    }
    // This is wider than the 24 and 22 pixels at which frogs cling, so a hop from a wall leads
    // away from it.
    constexpr double margin = 30;
    const double aim =
        direction_to(x, y, std::clamp(goal.x, gt_minx() + margin, gt_maxx() - margin), std::clamp(goal.y, gt_miny() + margin, gt_maxy() - margin));
    // Directions below the horizontal are flattened to their side: 300 becomes 0, and 200 becomes
    // 180.
    return aim > 270 ? 0 : aim > 180 ? 180 : aim;
}

namespace {

std::vector<Ref<obj_dozadov_battle_frog>> frogs_in_any_order() {
    std::vector<Ref<obj_dozadov_battle_frog>> frogs;
    // The position may also be the end, so a new frog can come last.
    for (obj_dozadov_battle_frog& frog : each<obj_dozadov_battle_frog>()) frogs.emplace(frogs.begin() + chance::whole(0, static_cast<int>(frogs.size())), frog);
    return frogs;
}

}  // namespace

struct Frogs : Pattern {
    bool came = false;

    void frame(obj_dbulletcontroller& it) override {
        if (came || the<obj_growtangle>()->growcon != obj_growtangle::open) return;
        came = true;
        // The first enemy's pattern brings two frogs, and a later one adds a single frog.
        for (int frog = exists<obj_dozadov_battle_frog>() ? 1 : 0; frog < 2; frog++) {
            const Ref<obj_dozadov_battle_frog> made = it.place<obj_dozadov_battle_frog>(the<obj_growtangle>()->x, gt_maxy() - floor_above_edge);
            made->damage = frog_damage;
            made->depth = the<obj_growtangle>()->depth - 1;
            made->active = false;
            made->alpha = 0;
            scr_lerpvar(made, &Instance::alpha, 0, 1, appears_for);
            scr_script_delayed(made, appears_for, [made] { made->active = true; });
        }
        share_out_times();
        share_out_places();
    }

    // The frogs hop one after the other, no matter which enemy has brought them.
    static void share_out_times() {
        const int enemies = scr_monsterpop(), r = enemies == 3 ? 5 : std::max(1, enemies);
        const auto frogs = frogs_in_any_order();
        double turn = 0.25;
        for (const Ref<obj_dozadov_battle_frog>& frog : frogs) {
            // With one enemy and two frogs, r is 1 and a share is 40 / 2 = 20 frames, so the
            // alarms are 10 + 5 = 15 and 10 + 25 = 35. Both then repeat every 50 frames and stay
            // 20 apart.
            frog->alarm[0] = 10 + static_cast<int>((10.0 + 30 * r) / static_cast<double>(frogs.size()) * turn++);
            frog->wait_time = 20 + 30 * r;
        }
    }
    static void share_out_places() {
        constexpr double first_x = 34, last_x = 118;
        const auto frogs = frogs_in_any_order();
        double place = 0;
        for (const Ref<obj_dozadov_battle_frog>& frog : frogs) {
            // Three frogs stand at 34, 76 and 118 pixels from the left edge, give or take 5. The
            // max avoids a division by zero for a single frog.
            frog->x = gt_minx() + std::lerp(first_x, last_x, place++ / std::max(1.0, static_cast<double>(frogs.size() - 1))) + chance::whole(-5, 5);
            frog->face(frog->x <= the<obj_growtangle>()->x ? 1 : -1);
        }
    }
};
const PatternOf<Frogs> frogs(110);
