// A hook on a chain. It pulls its piece to the thing that it catches; things that Daroz can lift come to her instead. Walls stop it.
#include "board/controller.hpp"
#include "board/layers.hpp"
#include "board/props/block.hpp"
#include "board/props/light_people.hpp"
#include "board/props/pot.hpp"
#include "board/tools/grab.hpp"
#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sequence.hpp"
#include "core/sound_restart.hpp"
#include "core/timed.hpp"
#include "flags/board.hpp"
#include "flags/board_tools.hpp"
#include "pictures/board_tools.hpp"
#include "sounds/board_places.hpp"

namespace {

// The outward flight lasts longest / flies_at frames, so 160 / 16 gives ten looks ahead in fly().
constexpr double flies_at = 16, longest = 160, link_every = 14;  // pixels per frame; pixels
constexpr int rests_for = 4, between_shots = 3;                  // frames
constexpr struct { double left = 140, top = 76, right = 500, bottom = 308; } visible_area;

constexpr draw::Point barrel[] = {{0, 16}, {16, 8}, {0, -16}, {-16, 8}};              // from the piece's centre, by its facing
constexpr draw::Point rides_at[] = {{-16, -22}, {-22, -24}, {-16, -10}, {-10, -24}};  // from the chain's end

}  // namespace

// A post that can't be lifted: the hook always pulls the piece to it.
struct obj_board_hookpost : Object<obj_board_hookpost, obj_board_parent> {
    obj_board_hookpost() { sprite = spr_board_hook_post; }
};

// `x` and `y` are the hook, `from_x` and `from_y` the other end of the chain. Pulling a thing or
// coming home empty moves the hook; pulling the piece moves the chain's beginning and leaves the
// hook where it is.
struct obj_board_hookshot : Object<obj_board_hookshot, obj_board_parent> {
    Ref<obj_mainchara_board> hookdaddy;
    Ref<obj_board_parent> hookedobj;
    double from_x = 0, from_y = 0;  // where the chain begins
    FIELDS(from_x, from_y)

    obj_board_hookshot() { sprite = spr_board_hook; }
    void create() override { from_x = x, from_y = y; }
    void step() override { way.step(); }
    void screen_left() override { destroy(); }

    void draw() override {
        // The clamped place is for the picture alone; the flight and the catches use the true `x`
        // and `y`.
        const double hook_x = std::clamp(x, visible_area.left, visible_area.right), hook_y = std::clamp(y, visible_area.top, visible_area.bottom);
        const double length = distance(from_x, from_y, hook_x, hook_y), toward = direction_to(from_x, from_y, hook_x, hook_y);
        for (int i = 0; i <= static_cast<int>(std::round(length / link_every)); i++) {
            // The cap keeps the last link from passing the hook: a length of 36 rounds to 3 gaps,
            // which puts links at 0, 14, 28 and 36.
            const double out = std::min(length, i * link_every);
            draw::sprite(spr_board_hook_link, 0, scr_even(from_x + x_towards(out, toward)), scr_even(from_y + y_towards(out, toward)), {2, 2});
        }
        draw::sprite(sprite, 0, scr_even(hook_x), scr_even(hook_y), look());
    }

private:
    Sequence way = fly();

    // Runs as a coroutine that step() resumes. It ends in one of two ways: a catch pulls something
    // and destroys the hook at once, while a wall, the range or the edge of the screen leads to
    // the rest and the empty way home.
    Sequence fly() {
        const int frames_out = static_cast<int>(std::round(longest / flies_at));
        for (int timer = 1;; timer++) {
            // Tests the place one move ahead, so that the hook can still be stopped before it is
            // inside the thing.
            const double next_x = x + hspeed, next_y = y + vspeed;
            // This must come before wall_at(), which reads `hookedobj` to leave out the wall that
            // belongs to the catch.
            hookedobj = catch_at(next_x, next_y);
            if (const Ref<obj_board_solid> wall = wall_at(next_x, next_y)) {  // a wall has priority over a catch
                creep_to(*wall);
                snd_restart(snd_board_bump);
                break;
            }
            if (hookedobj) {
                creep_to(*hookedobj);
                snd_restart(snd_board_bump, 1, 2);
                // The tweens set the position from here on, and leftover speed would be added to
                // them.
                speed = 0;
                if (comes_along()) co_await pull_thing();
                else co_await pull_piece();
                destroy();
                co_return;
            }
            if (timer >= frames_out || x >= 492 || x <= visible_area.left || y >= visible_area.bottom || y <= visible_area.top) break;
            co_await frames(1);
        }
        speed = 0;
        co_await frames(rests_for);
        co_await tween_home();
        destroy();
    }

    // At least 1, also when the hook is still at its start. 80 pixels take 5 frames, as fast as on
    // the way out.
    int frames_home() const { return std::max(1, static_cast<int>(std::round(distance(x, y, from_x, from_y) / flies_at))); }
    Sequence tween_home() {
        const int time = frames_home();
        scr_lerpvar(this, &Instance::x, x, from_x, time);
        scr_lerpvar(this, &Instance::y, y, from_y, time);
        while (std::abs(x - from_x) > 8 || std::abs(y - from_y) > 8) co_await frames(1);
    }

    // The chain shortens towards the hook and the piece rides on its beginning. The time is taken
    // first, because frames_home() measures from the very values that the tweens change.
    Sequence pull_piece() {
        const int time = frames_home();
        scr_lerpvar(this, &obj_board_hookshot::from_x, from_x, x, time);
        scr_lerpvar(this, &obj_board_hookshot::from_y, from_y, y, time);
        const draw::Point offset = rides_at[hookdaddy->facing];
        // Two frames longer than the tweens, so that the piece also follows their last values.
        for (int i = 0; i < time + 2; i++) {
            co_await frames(1);
            hookdaddy->x = from_x + offset.x, hookdaddy->y = from_y + offset.y;
        }
        // Steps back a pixel at a time against the shot, for one cell at most. `angle` is the
        // direction plus 90, so a shot to the right lowers x by 1 per step, and a shot upwards
        // raises y by 1.
        for (int i = 0; i < board::cell && touching<obj_board_solid>(*hookdaddy); i++)  // the piece lands beside it, not in it
            hookdaddy->x -= cos_degrees(angle - 90), hookdaddy->y += sin_degrees(angle - 90);
    }

    Sequence pull_thing() {
        // The thing keeps its distance from the hook: with the hook at 220 and the thing at 240,
        // it arrives 20 pixels right of `from_x`. Its first place is kept for after the lift.
        const double dx = hookedobj->x - x, dy = hookedobj->y - y, at_x = hookedobj->x, at_y = hookedobj->y;
        const int time = frames_home();
        scr_lerpvar(this, &Instance::x, x, from_x, time);
        scr_lerpvar(this, &Instance::y, y, from_y, time);
        for (int i = 0; i < time; i++) {
            co_await frames(1);
            if (!hookedobj) co_return;  // the caught thing has broken on the way
            hookedobj->x = x + dx, hookedobj->y = y + dy;
        }
        // The lift happens beside the piece, so the source is overwritten with the place before
        // the pull; otherwise the thing would be put back where the hook brought it.
        const Ref<obj_board_grabobject> held = board_lift(hookdaddy, hookedobj);
        held->sourcex = at_x, held->sourcey = at_y;
    }

    // Reads `hookedobj` without a test, so it may be called only after a catch. If one of the
    // three conditions fails, the piece is pulled instead.
    bool comes_along() const { return hookdaddy->name == "daroz" && global::flag[flag_daroz_can_lift] == 1 && hookedobj->lift > 0; }

    // The order decides when several things overlap the hook: post, person, object, then block.
    // Null if there is none.
    Ref<obj_board_parent> catch_at(double at_x, double at_y) const {
        if (const auto it = touching_at<obj_board_hookpost>(*this, at_x, at_y)) return Ref<obj_board_parent>(it);
        if (const auto it = touching_at<obj_board_grabblenpc>(*this, at_x, at_y)) return Ref<obj_board_parent>(it);
        if (const auto it = touching_at<obj_board_grabbleObject>(*this, at_x, at_y)) return Ref<obj_board_parent>(it);
        return Ref<obj_board_parent>(touching_at<obj_pushableblock_board>(*this, at_x, at_y));
    }
    Ref<obj_board_solid> wall_at(double at_x, double at_y) const {
        const Box there = box_at(at_x, at_y);
        for (const Ref<obj_board_solid>& it : all_in_rectangle<obj_board_solid>(there.left, there.top, there.right, there.bottom, Precise::box, this))
            if (!hookedobj || distance(it->x, it->y, hookedobj->x, hookedobj->y) > 0) return it;  // a pot has a wall of its own at its place
        return {};
    }

    // Moves the hook up to a pixel before the thing.
    void creep_to(const Instance& thing) {
        // Turns the speed into a step of -1, 0 or 1 per axis. The threshold drops the tiny
        // remainders that sines and cosines leave on the other axis.
        const auto sign = [](double value) { return value > 0.5 ? 1 : value < -0.5 ? -1 : 0; };
        const int along_x = sign(hspeed), along_y = sign(vspeed);
        // With the hook's right edge at 100 and the thing's left edge at 110, the boxes first meet
        // at i = 10, and the hook moves 9. If they already meet at i = 0 it goes back one pixel;
        // if they don't meet in 16 steps it stays.
        for (int i = 0; i < static_cast<int>(flies_at); i++) {
            const Box moved = box_at(x + i * along_x, y + i * along_y), other = thing.box();
            if (moved.right < other.left || moved.left > other.right || moved.bottom < other.top || moved.top > other.bottom) continue;
            x += (i - 1) * along_x, y += (i - 1) * along_y;
            return;
        }
    }
};

void obj_mainchara_board::shoot_hook() {
    hookshot = global::flag[flag_hookshot] == 1;
    if (hookshot) hookbuff--;
    // The hook doesn't report its end. Its reference becomes empty when it is destroyed, for
    // whatever reason, and that gives the piece its movement back.
    if (hookcon == hook_is_out && !hook) {
        hookcon = hook_is_in;
        canfreemove = true;
    }
    const bool by_hand = hookshot && hookbuff <= 0 && press_2 && canfreemove && controlled && !grab && global::interact == 0 && name != "duzazi";
    // `forcehook` is read and cleared only if no hook is out and the button didn't shoot, so a
    // request made during a flight waits for the next chance. It needs neither the flag nor a free
    // player.
    if (hookcon == hook_is_out || !(by_hand || std::exchange(forcehook, false))) return;
    hookbuff = between_shots;
    hookcon = hook_is_out;
    canfreemove = false;
    // A piece at (200, 100) that faces right shoots from (232, 124): 16 to its centre, then the
    // barrel's (16, 8).
    hook = make<obj_board_hookshot>(x + 16 + barrel[facing].x, y + 16 + barrel[facing].y);
    hook->hookdaddy = this;
    // Facing counts down, right, up, left from 0, which gives -90, 0, 90 and 180 degrees.
    hook->direction = 90 * facing - 90;
    hook->speed = flies_at;
    // pull_piece() takes the way back from this angle, so the 90 here and there must agree.
    hook->angle = hook->direction + 90;
    hook->depth = layer::board_things;
}
