/*
 * Implements what an instance does by itself: its alarms, its field list, its drawing, the start
 * and end of path following, and the agreement between its two descriptions of velocity. Handlers
 * write speed and direction or hspeed and vspeed freely; settle_motion() later compares both pairs
 * with the values it last settled and derives one from the other.
 */
#include "instance.hpp"

#include "angles.hpp"
#include "object.hpp"
#include "room.hpp"
#include "roster.hpp"
#include "world.hpp"

Alarm& Alarm::operator=(int frames) {
    // Stores the frame it is due in, so nothing has to count down: set to 5 in frame 100, it is
    // due in 105 and reads as 2 in frame 103.
    due = frames > 0 ? world::frame() + frames : -1;
    return *this;
}

Alarm::operator int() const { return due < 0 ? -1 : static_cast<int>(due - world::frame()); }

Instance::Instance() = default;
Instance::~Instance() = default;
void Instance::destroy() { Roster::destroy(*this, true); }

Type& Instance::type() const { return type_of<Instance>(); }

void Instance::fields(FieldList& list) {
    list.add("x, y, xstart, ystart, xprevious, yprevious, speed, direction, hspeed, vspeed, friction, gravity, gravity_direction",
             {x, y, xstart, ystart, xprevious, yprevious, speed, direction, hspeed, vspeed, friction, gravity, gravity_direction});
    list.add("path_speed, path_position", {path_speed, path_position});
    list.add("sprite, frame, frame_speed, xscale, yscale, angle, colour, alpha, depth, visible, persistent, mask, alarm",
             {sprite, frame, frame_speed, xscale, yscale, angle, colour, alpha, depth, visible, persistent, mask, alarm});
}

void Instance::draw_self() const {
    if (sprite) draw::sprite(sprite, frame, x, y, look());
}

void Instance::move_towards(double to_x, double to_y, double at_speed) {
    direction = direction_to(x, y, to_x, to_y);
    speed = at_speed;
}

void Instance::follow(const Path& path, double at_speed, bool loop, bool from_here) {
    // The code below reads the first point, so an empty path ends any following instead.
    if (path.points.empty()) return stop_following();
    following = {std::make_shared<const Path>(path), 0, 0, loop};
    path_speed = at_speed;
    path_position = 0;
    if (from_here) {
        // With the instance at x = 110 and the first point at 100, dx is 10.
        following.dx = x - path.points[0].x;
        following.dy = y - path.points[0].y;
    } else {
        x = path.points[0].x;
        y = path.points[0].y;
    }
}

void Instance::stop_following() { following = {}; }

void Instance::settle_motion() {
    // Neither comparison holds for NaN, so a NaN doesn't count as a change.
    const auto differs = [](double a, double b) { return a < b || a > b; };
    const bool by_axes = differs(hspeed, settled.hspeed) || differs(vspeed, settled.vspeed);
    const bool by_speed = differs(speed, settled.speed) || differs(direction, settled.direction);
    if (!by_axes && !by_speed) return;
    // If both pairs were written, the one that moves wins over the one that stops.
    const bool axes_move = hspeed < 0 || hspeed > 0 || vspeed < 0 || vspeed > 0;
    if (by_axes && (!by_speed || axes_move)) {
        speed = std::hypot(hspeed, vspeed);
        // At 0, 0 there is no direction to derive, so the instance keeps the one it had.
        if (axes_move) direction = direction_to(0, 0, hspeed, vspeed);
    } else {
        hspeed = x_towards(speed, direction);
        vspeed = y_towards(speed, direction);
    }
    // Without this, the values just derived would look like new writes next time.
    settled = {speed, direction, hspeed, vspeed};
}
