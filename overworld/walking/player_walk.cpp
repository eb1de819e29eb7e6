// How Rova walks: speed, turning, sliding around corners, and the picture of each step.
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/sounds.hpp"
#include "engine/engine.hpp"
#include "flags/overworld.hpp"
#include "flags/settings.hpp"
#include "overworld/answers/interactable.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/scenery/floors.hpp"
#include "overworld/scenery/solids.hpp"
#include "overworld/walking/player.hpp"
#include "sounds/walking.hpp"

namespace {

// Running gets faster in three stages. Frames until the second and the third:
constexpr int second_stage = 10, third_stage = 60;
constexpr double run_bonus[2][3] = {{1, 2, 3}, {2, 4, 5}};  // light world, dark world

// Shortens a step until `is_free` is true; 0: no step is possible.
double shortened(double wanted, const auto& is_free) {
    const double unit = wanted > 0 ? -1 : 1;
    for (double step = wanted; std::abs(step) >= 1; step += unit)
        if (is_free(step)) return step;
    return 0;
}

// Returns how many pixels the feet are outside of everything that is ever visible of the room. A board's room is smaller than the view.
double beyond_the_edge(const Instance::Box& feet) {
    const double right = std::max(world::room_width(), world::view().width), bottom = std::max(world::room_height(), world::view().height);
    return std::max({0.0, -feet.left, -feet.top, feet.right - right, feet.bottom - bottom});
}

}  // namespace

bool obj_mainchara::check_heightfloor(double dx, double dy) const {
    const Box feet = box_at(x + dx, y + dy);
    const auto on_level = [&](double at_x, double at_y) {
        const Ref<obj_heightfloor> floor = at_point<obj_heightfloor>(at_x, at_y);
        return floor && floor->floorheight == floorheight;
    };
    return on_level(feet.right, feet.top) && on_level(feet.right, feet.bottom) && on_level(feet.left, feet.top) && on_level(feet.left, feet.bottom);
}

void obj_mainchara::walk_on() {
    choose_speed();
    steer();
    if (swordmode == 1 && button1_p() && swordcon == 0 && global::interact == 0) swing_sword();
    nopress = false;
    const bool met = !noclip && stay_out_of_walls();
    runmove = run && !met && (px < 0 || px > 0 || py < 0 || py > 0);
    if (runmove) runtimer++, runcounter++;
    else runtimer = 0;
    x += px;
    y += py;
}

void obj_mainchara::choose_speed() {
    const bool cancel = button2_h() && twobuffer < 0;
    run = global::flag[flag_auto_run] == 1 ? !cancel : cancel;
    if (autorun == 1) run = 1, runtimer = 200;
    if (autorun == 2) run = 1, runtimer = 50;
    if (!canrun) run = 0;

    wspeed = bwspeed;
    if (run) wspeed += run_bonus[darkmode][runtimer > third_stage ? 2 : runtimer > second_stage ? 1 : 0];
    if (climbing) wspeed = std::ceil(wspeed * 0.7);
}

// Sets the wanted step and the direction from the keys.
void obj_mainchara::steer() {
    press_r = right_h(), press_l = left_h(), press_d = down_h(), press_u = up_h();
    for (std::size_t way = 0; way < way_back_lock.size(); way++) {
        was_released[way] = was_released[way] || !global::input_held[way];
        if (was_released[way] && way_back_lock[way] > 0) way_back_lock[way]--;
    }
    px = py = 0;
    int pressdir = facing::keep;  // the last held one in this order wins
    if (press_r) px = wspeed, pressdir = facing::right;
    if (press_l) px = -wspeed, pressdir = facing::left;
    if (press_d) py = wspeed, pressdir = facing::down;
    if (press_u) py = -wspeed, pressdir = facing::up;

    // A standing player turns at once, a walking one only when the key for the current direction is released or the opposite one is pressed.
    int& facing = global::facing;
    const auto turn = [&](int from, bool still_held, int opposite, bool opposite_held) {
        if (facing != from) return;
        if (opposite_held) facing = opposite;
        if (!still_held && pressdir != facing::keep) facing = pressdir;
    };
    if (nopress && pressdir != facing::keep) facing = pressdir;
    turn(facing::up, press_u, facing::down, press_d);
    turn(facing::down, press_d, facing::up, press_u);
    turn(facing::left, press_l, facing::right, press_r);
    turn(facing::right, press_r, facing::left, press_l);

    if (press_r) swordfacing = 1;
    if (press_l) swordfacing = -1;
}

bool obj_mainchara::is_free(double dx, double dy) const {
    if (way_back_is_locked() && touching_at<obj_doorparent>(*this, x + dx, y + dy)) return false;
    if (floorheight != 0) return check_heightfloor(dx, dy);
    const bool leaves = beyond_the_edge(box_at(x + dx, y + dy)) > beyond_the_edge(box());  // a player who was put outside by a scene may walk in
    return !leaves && !touching_at<obj_solidblock>(*this, x + dx, y + dy);
}

// Shortens a step that leads into a wall. Near a corner the player is moved around it: the largest nudge first, up before down, left before
// right. Returns true if there was a wall.
bool obj_mainchara::stay_out_of_walls() {
    const double wanted_x = px, wanted_y = py;
    bool met = floorheight == 0 && !is_free(px, py);
    if (!is_free(px, 0)) {
        met = true;
        for (double nudge = wspeed; nudge >= 1; nudge--) {
            if (!press_d && is_free(px, -nudge)) {
                y -= nudge, py = 0;
                break;
            }
            if (!press_u && is_free(px, nudge)) {
                y += nudge, py = 0;
                break;
            }
        }
        px = shortened(px, [&](double dx) { return is_free(dx, 0); });
    }
    if (!is_free(0, py)) {
        met = true;
        for (double nudge = wspeed; nudge >= 1; nudge--) {
            if (!press_r && is_free(-nudge, py)) {
                x -= nudge, px = 0;
                break;
            }
            if (!press_l && is_free(nudge, py)) {
                x += nudge, px = 0;
                break;
            }
        }
        py = shortened(py, [&](double dy) { return is_free(0, dy); });
    }
    if (!is_free(px, py)) {
        met = true;
        const auto towards_0 = [](double value) { return value > 0 ? std::max(0.0, value - 1) : std::min(0.0, value + 1); };
        while ((px < 0 || px > 0 || py < 0 || py > 0) && !is_free(px, py)) py = towards_0(py), px = towards_0(px);
    }
    if (!same(px, 0) || !same(py, 0)) return met;
    if (floorheight == 0 && touching<obj_interactablesolid>(*this)) walk_out(wanted_x, wanted_y);
    else if (same(wanted_x, 0) != same(wanted_y, 0)) go_round(wanted_x, wanted_y);
    return met;
}

// For a player on whose place a figure has moved: the player may walk out of the figure, but neither deeper into it nor into a wall.
void obj_mainchara::walk_out(double wanted_x, double wanted_y) {
    const Box now = box();
    const auto shared = [](const Box& a, const Box& b) {
        const double wide = std::min(a.right, b.right) - std::max(a.left, b.left) + 1, high = std::min(a.bottom, b.bottom) - std::max(a.top, b.top) + 1;
        return std::max(0.0, wide) * std::max(0.0, high);
    };
    const auto leads_out = [&](double dx, double dy) {
        const Box then = box_at(x + dx, y + dy);
        return std::ranges::all_of(all_in_rectangle<obj_solidblock>(then.left, then.top, then.right, then.bottom), [&](const Ref<obj_solidblock>& solid) {
            return is<obj_interactablesolid>(solid) && shared(then, solid->box()) <= shared(now, solid->box());
        });
    };
    px = shortened(wanted_x, [&](double dx) { return leads_out(dx, 0); });
    py = shortened(wanted_y, [&](double dy) { return leads_out(px, dy); });
}

// Leads the player into an opening if half of the feet are in front of it. Sideways, where the feet are flat, it also works from a little further away.
void obj_mainchara::go_round(double wanted_x, double wanted_y) {
    if (faced_figure()) return;  // a figure that answers should stay ahead of the player
    const bool sideways = !same(wanted_x, 0);
    const Box feet = box();
    const double half = (sideways ? feet.bottom - feet.top : feet.right - feet.left) / 2;
    const double most = sideways && !talk_target() ? 2 * (feet.bottom - feet.top + 1) : half;
    const auto opening = [&](int way) {  // returns the pixels to the opening on this side, or more than `most`
        for (double aside = 1; aside <= most; aside++) {
            const double dx = sideways ? 0 : way * aside, dy = sideways ? way * aside : 0;
            if (!is_free(dx, dy)) break;
            const bool is_led = aside <= half || !touching_at<obj_own_risk>(*this, x + wanted_x + dx, y + wanted_y + dy);
            if (is_led && is_free(wanted_x + dx, wanted_y + dy)) return aside;
        }
        return most + 1;
    };
    const double before = opening(-1), behind = opening(1), nearest = std::min(before, behind);
    if (nearest <= most) (sideways ? py : px) = std::min(nearest, wspeed) * (before <= behind ? -1 : 1);
}

void obj_mainchara::animate() {
    if (fun) return;
    walk = !nopress && (!same(x, nowx) || !same(y, nowy));
    frame = next_picture(frame, walk, runmove, !climbing);
    face();

    if (!stepping) return;
    const int picture = static_cast<int>(frame);
    if (picture == 0 || picture == 2) stepped = 0;
    if ((picture == 1 || picture == 3) && !stepped) {
        stepped = 1;
        if (global::flag[flag_silent_steps] == 0) snd_play(picture == 1 ? snd_step1 : snd_step2);
    }
}
