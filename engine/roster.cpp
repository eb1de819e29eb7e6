/*
 * Takes instances through their life and runs the steps of a frame for one of them. make() gives
 * an instance a numbered place and a handle to it, destroy() only marks it, and bury() later frees
 * its memory and its place. Until then it stays in the `members` of its type and all parents,
 * oldest first, as do instances that are put aside. `living_count` leaves out both kinds, so
 * whatever changes such a state must adjust the count exactly once.
 */
#include "roster.hpp"

#include <algorithm>

#include "angles.hpp"
#include "room.hpp"
#include "world.hpp"

namespace {

struct Place {  // what a handle points to
    Instance* it = nullptr;
    // Grows by one each time the place is given out. When place 3 is reused, its serial goes from
    // 1 to 2, and an old handle {3, 1} no longer matches.
    std::uint32_t serial = 0;
};
std::vector<Place> places(1);  // place 0 stays empty, for null handles
std::vector<std::uint32_t> free_places;
// Also counts the instances that put_back() returns, which makes them the newest.
long made = 0;
std::vector<Instance*> destroyed_now;

// Calls `act` for the instance's type and all its parents, up to Instance.
template <class Act>
void each_family(const Instance& it, Act act) {
    for (Type* type = &it.type(); type; type = type->parent) act(*type);
}
void count_living(const Instance& it, int more) {
    each_family(it, [more](Type& type) { type.living_count += more; });
}

}  // namespace

// Counts the instance as living whatever its state, so put_back() has to subtract an inactive one
// again.
void Roster::enlist(Instance& it) {
    it.order = ++made;
    each_family(it, [&it](Type& type) { type.members.push_back(&it); });
    count_living(it, 1);
}

Instance& Roster::make(Type& type, double x, double y) {
    Instance& it = *type.make(nullptr);
    it.handlers = type.handlers;
    it.x = it.xstart = it.xprevious = x;
    it.y = it.ystart = it.yprevious = y;
    if (free_places.empty()) {
        free_places.push_back(static_cast<std::uint32_t>(places.size()));
        places.emplace_back();
    }
    const std::uint32_t place = free_places.back();
    free_places.pop_back();
    // The new serial must be stored before the handle copies it.
    places[place] = {&it, places[place].serial + 1};
    it.own_handle = {place, places[place].serial};
    enlist(it);
    space_touched(it);
    return it;
}

void Roster::start(Instance& it) {
    if (!it.is_destroyed) it.create();
}

// Still returns an instance that is destroyed but not yet buried; find() filters it out.
Instance* Roster::find_aside(Handle handle) {
    const Place& place = places[handle.place];
    return place.serial == handle.serial ? place.it : nullptr;
}
Instance* Roster::find(Handle handle) {
    Instance* it = find_aside(handle);
    return it && lives(*it) ? it : nullptr;
}

void Roster::destroy(Instance& it, bool by_code) {
    if (it.own_handle.place == 0) return;  // a stand-in from Type::nobody()
    if (it.is_destroyed || it.is_dying) return;
    // Set before the handler runs, so that a destroy() from within it returns at once. Meanwhile
    // the instance still counts as living.
    it.is_dying = true;
    if (by_code) it.destroyed();
    it.is_destroyed = true;
    it.clean_up();
    // One that is put aside was already subtracted by set_active().
    if (it.is_active) count_living(it, -1);
    space_removed(it);
    destroyed_now.push_back(&it);
}

// Must not run inside phase(), which keeps the old length of `members` and would read beyond the
// shortened list.
void Roster::bury() {
    if (destroyed_now.empty()) return;
    std::vector<Type*> families;
    for (const Instance* it : destroyed_now)
        each_family(*it, [&](Type& type) {
            if (std::find(families.begin(), families.end(), &type) == families.end()) families.push_back(&type);
        });
    // Comes before the deletions, because the test reads the instances.
    for (Type* type : families) std::erase_if(type->members, [](const Instance* it) { return it->is_destroyed; });
    for (const Instance* it : destroyed_now) {
        // The serial changes only when make() reuses the place. Until then, this null makes old
        // handles fail.
        places[it->own_handle.place].it = nullptr;
        free_places.push_back(it->own_handle.place);
        delete it;
    }
    destroyed_now.clear();
}

void Roster::set_active(Instance& it, bool active) {
    if (it.is_destroyed || it.is_active == active) return;
    it.is_active = active;
    count_living(it, active ? 1 : -1);
    if (active) {
        // Alarms hold frame numbers, so they move by the time spent aside. Put aside at frame 100
        // and woken at 250, an alarm due at 130 becomes due at 280, still 30 frames ahead.
        for (Alarm& alarm : it.alarm)
            if (alarm.due >= 0) alarm.due += world::frame() - it.aside_since;
        space_touched(it);
    } else {
        it.aside_since = world::frame();
        space_removed(it);
    }
}

// The place isn't added to `free_places`, so it stays reserved and the same handle works again
// after put_back().
void Roster::lift_out(Instance& it) {
    places[it.own_handle.place].it = nullptr;  // so references from another room are false
    each_family(it, [&it](Type& type) { std::erase(type.members, &it); });
    if (it.is_active) count_living(it, -1);
    space_removed(it);
}

void Roster::put_back(Instance& it, long frames_away) {
    places[it.own_handle.place].it = &it;
    enlist(it);
    if (!it.is_active) {  // its alarms are adjusted when it is woken
        count_living(it, -1);
        return;
    }
    for (Alarm& alarm : it.alarm)
        if (alarm.due >= 0) alarm.due += frames_away;
    space_touched(it);
}

// --- The steps of a frame, for one instance -----------------------------------------------------------------------

void Roster::ring_alarms(Instance& it) {
    static constexpr void (Instance::*rings[])() = {&Instance::alarm0, &Instance::alarm1, &Instance::alarm2,  &Instance::alarm3,
                                                    &Instance::alarm4, &Instance::alarm5, &Instance::alarm6,  &Instance::alarm7,
                                                    &Instance::alarm8, &Instance::alarm9, &Instance::alarm10, &Instance::alarm11};
    const long now = world::frame();
    // Checked before each alarm, because a handler may destroy the instance or put it aside.
    for (int i = 0; i < 12 && lives(it); i++) {
        if (it.alarm[i].due != now) continue;
        // Cleared first, so that the handler can set the same alarm again.
        it.alarm[i].due = -1;
        (it.*rings[i])();
    }
}

void Roster::move(Instance& it) {
    if (it.gravity < 0 || it.gravity > 0) {
        it.settle_motion();
        it.hspeed += x_towards(it.gravity, it.gravity_direction);
        it.vspeed += y_towards(it.gravity, it.gravity_direction);
    }
    it.settle_motion();
    if (it.speed < 0 || it.speed > 0) {
        it.x += it.hspeed;
        it.y += it.vspeed;
        if (it.friction < 0 || it.friction > 0) {
            // Friction acts after the movement and stops at 0 instead of reversing: with speed 5
            // and friction 3, the instance moves by 5, then its speed falls to 2, then to 0.
            it.speed = it.speed > 0 ? std::max(0.0, it.speed - it.friction) : std::min(0.0, it.speed + it.friction);
            it.settle_motion();
        }
        space_touched(it);
    }
    // While `path_speed` isn't 0, this sets x and y outright and so replaces the movement above.
    if (it.following.path) follow_path(it);
}

void Roster::follow_path(Instance& it) {
    if (same(it.path_speed, 0)) return;
    const Instance::Following& way = it.following;
    const double length = way.path->length();
    double& position = it.path_position;
    // Turns a distance into a share of the path: speed 4 on a length of 200 adds 0.02. The other
    // branch avoids a division by 0.
    position += length > 0 ? it.path_speed / length : 1;
    const bool at_end = it.path_speed < 0 ? at_most(position, 0) : at_least(position, 1);
    // A loop carries the excess over: 1.03 becomes 0.03, and -0.02 becomes 0.98. Otherwise the
    // position stops at the end it reached.
    if (at_end) position = way.loop ? position - std::floor(position) : it.path_speed < 0 ? 0 : 1;
    const draw::Point place = way.path->at(position), from{it.x, it.y};
    it.x = place.x + way.dx;
    it.y = place.y + way.dy;
    if (!same(it.x, from.x) || !same(it.y, from.y)) it.direction = direction_to(from.x, from.y, it.x, it.y);
    space_touched(it);
    if (!at_end) return;
    // Comes before path_end(), so that it can't cancel a path which that handler starts.
    if (!way.loop) it.stop_following();
    it.path_end();
}

void Roster::animate(Instance& it) {
    if (!it.sprite || same(it.frame_speed, 0)) return;
    const double count = draw::sprite_frames(it.sprite);
    it.frame += it.frame_speed;
    // With 4 frames, 4.5 wraps to 0.5 and, when running backwards, -0.25 wraps to 3.75. Both
    // directions lead to animation_end().
    if (it.frame >= 0 && !at_least(it.frame, count)) return;
    // A frame number beyond the picture's last frame wraps around.
    it.frame = std::max(0.0, it.frame - count * std::floor((it.frame + tolerance) / count));
    if (!(it.handlers & handler::animation_end)) return;
    space_begin_handler(it);
    it.animation_end();
}

void Roster::watch_view(Instance& it, const Instance::Box& view) {
    const Instance::Box box = it.box();
    const bool inside = box.empty() ? it.x >= view.left && it.x <= view.right && it.y >= view.top && it.y <= view.bottom
                                    : box.right >= view.left && box.left <= view.right && box.bottom >= view.top && box.top <= view.bottom;
    // Runs the handler once on leaving the view. An instance that stays outside has to come in
    // before it can leave again.
    if (it.was_in_view && !inside) {
        it.was_in_view = false;
        it.outside_view();
        return;
    }
    it.was_in_view = inside;
}
