// Finds a path around walls, to a side of the screen, a place, an instance or a door.
#include <deque>
#include <map>
#include <optional>

#include "core/autoplay.hpp"
#include "engine/engine.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/walking/player.hpp"
#include "tests/pilots/pilots.hpp"

namespace {

constexpr int stride = 8;       // pixels between a path's points
constexpr int plan_lasts = 24;  // frames until a new plan, because blocks move and doors open

using Place = std::pair<int, int>;  // in strides, relative to the player
// Without diagonals every step is equally long, so the breadth-first search in find_way reaches
// each point by a shortest path.
constexpr Place ways[] = {{1, 0}, {-1, 0}, {0, 1}, {0, -1}};

// Kept between calls and shared by walk and leave. follow_way renews it and takes points off the
// front of the way as the figure reaches them.
struct Plan {
    long made = -1, followed = -1;  // frames
    std::string towards;
    std::deque<draw::Point> way;
} plan;

// With a place, dx and dy stay 0. A type that has no instance leaves the place empty as well:
// every point is then equally far, find_way returns an empty way and no key is pressed.
struct Aim {
    int dx = 0, dy = 0;  // a side of the screen
    std::optional<draw::Point> place;

    explicit Aim(draw::Point place) : place(place) {}
    Aim(const std::string& word, draw::Point from) {
        if (word == "left") dx = -1;
        else if (word == "right") dx = 1;
        else if (word == "up") dy = -1;
        else if (word == "down") dy = 1;
        else if (int x = 0, y = 0; std::sscanf(word.c_str(), "%d_%d", &x, &y) == 2) place = {static_cast<double>(x), static_cast<double>(y)};
        else if (Type* type = Type::named(word)) {
            for (const Instance& one : each<Instance>())
                if (const draw::Point there{one.x, one.y}; one.type().is(*type) && (!place || distance_between(there, from) < distance_between(*place, from)))
                    place = there;
        } else throw std::runtime_error("`walk to` needs left, right, up, down, a place such as 120_80, or a type, not '" + word + "'");
    }
    static double distance_between(draw::Point one, draw::Point from) { return std::hypot(one.x - from.x, one.y - from.y); }
    // Smaller is nearer, for a side too: with right, x = 100 gives -100 and x = 108 gives -108, so
    // 108 wins.
    double distance(draw::Point at) const { return place ? distance_between(*place, at) : -(dx * at.x + dy * at.y); }
    // The path may leave the screen only on the side that it leads to.
    bool may_leave(const Instance::Box& ground, draw::Point at) const {
        return !place && (at.x >= ground.left || dx < 0) && (at.x <= ground.right || dx > 0) && (at.y >= ground.top || dy < 0) &&
               (at.y <= ground.bottom || dy > 0);
    }
};

std::deque<draw::Point> find_way(const Instance& me, const Steered& steered, const Aim& aim) {
    // Only the main character on its way to a place may search the whole room; otherwise the path
    // is bound to the figure's own ground.
    const bool is_in_view = !aim.place || !me.type().is(type_of<obj_mainchara>());
    const Instance::Box ground = is_in_view ? steered.ground() : Instance::Box{0, 0, world::room_width(), world::room_height()};
    const auto point = [&](Place place) { return draw::Point{me.x + place.first * stride, me.y + place.second * stride}; };
    const auto is_inside = [&](draw::Point at) { return at.x >= ground.left && at.x <= ground.right && at.y >= ground.top && at.y <= ground.bottom; };

    // Also marks the visited points. The start leads to itself, which ends the walk back below.
    std::map<Place, Place> came_from{{{0, 0}, {0, 0}}};
    Place best{0, 0};
    for (std::deque<Place> next{{0, 0}}; !next.empty(); next.pop_front()) {
        const Place place = next.front();
        // Strictly nearer, so among equally near points the one with the fewest steps stays.
        if (aim.distance(point(place)) < aim.distance(point(best))) best = place;
        // For a place, less than 4 pixels is near enough; for a side, the first point beyond the
        // ground is. If neither is found, the search tries every reachable point and keeps the
        // nearest.
        if (place == best && (aim.place ? aim.distance(point(best)) < stride / 2.0 : !is_inside(point(best)) && place != Place{0, 0})) break;  // none is nearer
        // A point beyond the edge ends a path. Only the start is exempt, so that a figure standing
        // outside can get back in.
        if (!is_inside(point(place)) && place != Place{0, 0}) continue;
        for (const auto& [dx, dy] : ways) {
            const Place there{place.first + dx, place.second + dy};
            const draw::Point at = point(there);
            if (came_from.contains(there) || (!is_inside(at) && !aim.may_leave(ground, at)) || !steered.can_stand(at.x, at.y)) continue;
            came_from[there] = place;
            next.push_back(there);
        }
    }
    std::deque<draw::Point> way;
    for (Place place = best; place != Place{0, 0}; place = came_from[place]) way.push_front(point(place));
    if (aim.place) way.push_back(*aim.place);  // the last step turns the player towards it
    return way;
}

// Returns null if nothing is steered, which walk and leave answer with no keys. Of several steered
// figures, the last one counts.
const Instance* steered_figure() {
    const Instance* me = nullptr;
    for (const Instance& it : each<Instance>())
        if (const auto* steered = dynamic_cast<const Steered*>(&it); steered && steered->is_steered()) me = &it;
    return me;
}

// The aim matters only when a new plan is made, so a moving target is followed with a delay of up
// to 23 frames.
Keys follow_way(const Instance* me, const std::string& towards, const Aim& aim) {
    const auto& steered = dynamic_cast<const Steered&>(*me);
    const long now = world::frame();
    // A skipped frame or another goal makes the plan useless. One made in frame 100 serves up to
    // frame 123 and is replaced in frame 124.
    if (plan.followed != now - 1 || plan.towards != towards || now - plan.made >= plan_lasts) plan = {now, now, towards, find_way(*me, steered, aim)};
    plan.followed = now;
    // Closer than half a step, another step would end farther away, and the figure would swing to
    // and fro.
    const double near = steered.pace() / 2;
    while (plan.way.size() > 1 && std::abs(plan.way.front().x - me->x) <= near && std::abs(plan.way.front().y - me->y) <= near) plan.way.pop_front();
    if (plan.way.empty()) return {};
    const double dx = plan.way.front().x - me->x, dy = plan.way.front().y - me->y;
    Keys keys;
    if (std::abs(dx) > near) keys.emplace_back(dx < 0 ? "left" : "right");
    if (std::abs(dy) > near) keys.emplace_back(dy < 0 ? "up" : "down");
    return keys;
}

}  // namespace

Keys walk(const std::string& towards) {
    const Instance* me = steered_figure();
    return me ? follow_way(me, towards, Aim(towards, {me->x, me->y})) : Keys();
}

// Heads for the nearest open door that leads to the named room, or with an empty name for the
// nearest open door within 500 pixels. An unknown room throws, but having no fitting door only
// gives no keys.
Keys leave(const std::string& to) {
    if (!to.empty() && !world::room_named(to)) throw std::runtime_error("there is no room '" + to + "'");
    constexpr double near = 500;  // pixels; without a room's name, the door that the player has just come through is meant, and it is near
    const Instance* me = steered_figure();
    if (!me) return {};
    const auto middle = [](const Instance& it) { return draw::Point{(it.box().left + it.box().right) / 2, (it.box().top + it.box().bottom) / 2}; };
    const draw::Point mine = middle(*me);
    std::optional<draw::Point> nearest;
    for (const obj_doorparent& door : each<obj_doorparent>()) {
        const draw::Point there = middle(door);
        const bool is_meant = to.empty() ? Aim::distance_between(there, mine) < near : world::room_name(door.target()) == to;
        if (door.shut || !is_meant) continue;
        if (!nearest || Aim::distance_between(there, mine) < Aim::distance_between(*nearest, mine)) nearest = there;
    }
    // Paths lead the figure's x and y, but its middle should meet the door's. With x = 100, its
    // middle at 110 and the door's at 200, the goal is x = 190.
    return nearest ? follow_way(me, to, Aim({me->x + nearest->x - mine.x, me->y + nearest->y - mine.y})) : Keys();
}
