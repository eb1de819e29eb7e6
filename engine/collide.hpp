// Collision queries. Shapes come from the sprites' masks, scaled, mirrored and rotated with the instance. Right and bottom edges count as inside. If
// several instances are hit, the oldest comes first. The instance `me` is never a hit.
#pragma once

#include "object.hpp"

// exact: compares the masks; box: only their bounding boxes
enum class Precise { exact, box };

namespace detail {
struct Query {
    enum { shape, point, line, rectangle } kind;
    double x1 = 0, y1 = 0, x2 = 0, y2 = 0;  // shape: the position to test `me` at
    const Instance* me = nullptr;
    Precise precise = Precise::exact;
};
Handle first_hit(Type&, const Query&);
void all_hits(Type&, const Query&, std::vector<Instance*>& found);

template <class T>
std::vector<Ref<T>> all(const Query& query) {
    static std::vector<Instance*> found;
    found.clear();
    all_hits(::type_of<T>(), query, found);
    std::vector<Ref<T>> hits;
    for (const Instance* it : found) hits.push_back(Ref<T>(it->handle()));
    return hits;
}
}  // namespace detail

// The oldest instance that `me` touches at its own position, or would touch at x, y.
template <class T>
Ref<T> touching(const Instance& me) {
    return Ref<T>(detail::first_hit(type_of<T>(), {detail::Query::shape, me.x, me.y, 0, 0, &me}));
}
template <class T>
Ref<T> touching_at(const Instance& me, double x, double y) {
    return Ref<T>(detail::first_hit(type_of<T>(), {detail::Query::shape, x, y, 0, 0, &me}));
}
template <class T>
std::vector<Ref<T>> all_touching(const Instance& me) {
    return detail::all<T>({detail::Query::shape, me.x, me.y, 0, 0, &me});
}
bool touch(const Instance& a, const Instance& b);
bool touches_point(const Instance&, double x, double y);
bool touches_rectangle(const Instance&, double x1, double y1, double x2, double y2);
bool touches_circle(const Instance&, double x, double y, double radius);
double gap_between(const Instance&, const Instance&);  // in pixels, between the bounding boxes; 0 when they touch

template <class T>
Ref<T> at_point(double x, double y, Precise precise = Precise::exact, const Instance* me = nullptr) {
    return Ref<T>(detail::first_hit(type_of<T>(), {detail::Query::point, x, y, x, y, me, precise}));
}
template <class T>
Ref<T> on_line(double x1, double y1, double x2, double y2, Precise precise = Precise::exact, const Instance* me = nullptr) {
    return Ref<T>(detail::first_hit(type_of<T>(), {detail::Query::line, x1, y1, x2, y2, me, precise}));
}
template <class T>
Ref<T> in_rectangle(double x1, double y1, double x2, double y2, Precise precise = Precise::exact, const Instance* me = nullptr) {
    return Ref<T>(detail::first_hit(type_of<T>(), {detail::Query::rectangle, x1, y1, x2, y2, me, precise}));
}
template <class T>
std::vector<Ref<T>> all_in_rectangle(double x1, double y1, double x2, double y2, Precise precise = Precise::exact, const Instance* me = nullptr) {
    return detail::all<T>({detail::Query::rectangle, x1, y1, x2, y2, me, precise});
}
// The nearest living instance by its position, or none.
template <class T>
Ref<T> nearest(double x, double y) {
    const Instance* best = nullptr;
    for (const Instance& it : each<T>())
        if (!best || std::hypot(it.x - x, it.y - y) < std::hypot(best->x - x, best->y - y)) best = &it;
    return best ? Ref<T>(best->handle()) : Ref<T>();
}
