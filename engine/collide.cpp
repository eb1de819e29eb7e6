/*
 * Tests whether instances, points, rectangles, circles and lines overlap, and calls the collision
 * handlers of instances that do. A Shape places an instance's mask in the room as a bounding box
 * plus a map back to the picture's pixels. The touch() functions compare boxes first and sample
 * single positions only where these overlap. search() takes candidates from space_near(), builds a
 * Shape for each and passes the hits to a callback; first_hit() and all_hits() rest on it.
 * run_collisions() collects partners with all_hits() and checks them again between handler calls,
 * because handlers can move or destroy instances.
 */
#include "collide.hpp"

#include "angles.hpp"
#include "draw/pictures.hpp"
#include "roster.hpp"
#include "space.hpp"

namespace {

using Box = Instance::Box;

// The collision shape of an instance at a given position in the room.
class Shape {
public:
    // An early return leaves `box` at its default, and touch() tests box.empty() before anything
    // else. The test for zero width and height also keeps the divisions by xscale and yscale below
    // from dividing by zero.
    Shape(const Instance& it, double x, double y) {
        const Sprite sprite = it.mask ? it.mask : it.sprite;
        const draw::Mask& mask = draw::sprite_mask(sprite);
        if (mask.kind == draw::Mask::none) return;
        const draw::Picture& picture = *draw::picture(sprite);
        const double xorigin = picture.xorigin, yorigin = picture.yorigin;
        // Right and bottom become one past the last pixel, so that right - left is the width:
        // columns 2 to 5 give 2 and 6, a width of 4.
        left = mask.left, top = mask.top, right = mask.right + 1, bottom = mask.bottom + 1;
        const bool is_turned = it.angle < 0 || it.angle > 0;
        const double cos = is_turned ? cos_degrees(it.angle) : 1, sin = is_turned ? sin_degrees(it.angle) : 0;

        // The size of the upright box around the turned mask. A 20 x 10 mask turned by 90 degrees
        // is 10 across and 20 down.
        const double width = (right - left) * std::abs(it.xscale), height = (bottom - top) * std::abs(it.yscale);
        const double across = std::abs(width * cos) + std::abs(height * sin), down = std::abs(width * sin) + std::abs(height * cos);
        if (same(width, 0) || same(height, 0) || !at_least(across, 1) || !at_least(down, 1)) return;                    // thinner than a pixel
        const double dx = ((left + right) / 2 - xorigin) * it.xscale, dy = ((top + bottom) / 2 - yorigin) * it.yscale;  // to the mask's centre
        box.left = x + (dx * cos + dy * sin - across / 2);
        box.top = y + (dy * cos - dx * sin - down / 2);
        // Edges name pixels, the last one included: 10 pixels that start at 5 end at 14.
        box.right = box.left + std::max(0.0, across - 1);
        box.bottom = box.top + std::max(0.0, down - 1);

        // A box mask turned by quarters still fills its bounding box. At other angles the corners
        // of that box are empty, and covers() has to rule them out.
        fills_box = mask.kind == draw::Mask::box && (same(cos, 0) || same(sin, 0));
        if (fills_box) return;
        // Maps a pixel's centre in the room to the picture's own coordinates.
        column = {cos / it.xscale, -sin / it.xscale, xorigin + ((0.5 - x) * cos - (0.5 - y) * sin) / it.xscale};
        row = {sin / it.yscale, cos / it.yscale, yorigin + ((0.5 - x) * sin + (0.5 - y) * cos) / it.yscale};
        if (mask.kind != draw::Mask::exact) return;
        pixels_a_row = picture.width;
        solid = &(*mask.solid)[static_cast<std::size_t>(picture.frame(it.frame))];
    }

    bool covers(double x, double y) const {
        if (fills_box) return true;
        // Takes the room's pixel back into the picture. The scales in the slopes keep their sign,
        // which undoes mirroring too.
        const double u = column.at(x, y), v = row.at(x, y);
        if (u < left || u >= right || v < top || v >= bottom) return false;
        // Without a grid, the turned rectangle itself is the shape. The grid is stored row by row.
        return !solid || (*solid)[static_cast<std::size_t>(static_cast<int>(v) * pixels_a_row + static_cast<int>(u))];
    }

    Box box;
    bool fills_box = false;

private:
    struct Slope {
        double x = 0, y = 0, start = 0;
        double at(double to_x, double to_y) const { return x * to_x + y * to_y + start; }
    };
    Slope column, row;
    double left = 0, top = 0, right = 0, bottom = 0;  // in the picture's own pixels
    const std::vector<bool>* solid = nullptr;
    int pixels_a_row = 0;
};

struct Rectangle {
    Box box;
    bool fills_box = true;
    bool covers(double, double) const { return true; }
};

struct Circle {
    double x, y, radius;
    Box box = Box::around(x, y, radius);
    bool fills_box = false;
    bool covers(double at_x, double at_y) const { return at_most(std::hypot(at_x - x, at_y - y), radius); }
};

// The whole pixels between two edges, or their midpoint if there is none.
struct Pixels {
    // Edges at 2.3 and 4.8 give pixels 3 and 4. Edges at 2.3 and 2.6 have no whole pixel between
    // them, so both ends become 2.45 and the loops in touch() still take one sample.
    Pixels(double from, double to) : first(std::ceil(from - tolerance)), last(std::floor(to + tolerance)) {
        if (first > last) first = last = (from + to) / 2;
    }
    double first, last;
};

template <class Other>
bool touch(const Shape& a, const Other& b) {
    if (a.box.empty() || b.box.empty() || !meet(a.box, b.box)) return false;
    if (a.fills_box && b.fills_box) return true;
    const Pixels columns(std::max(a.box.left, b.box.left), std::min(a.box.right, b.box.right));
    const Pixels rows(std::max(a.box.top, b.box.top), std::min(a.box.bottom, b.box.bottom));
    for (double y = rows.first; y <= rows.last; y++)
        for (double x = columns.first; x <= columns.last; x++)
            if (a.covers(x, y) && b.covers(x, y)) return true;
    return false;
}

struct Line {
    double x, y, dx, dy;
};

bool touch(const Shape& shape, const Line& line) {
    if (shape.box.empty()) return false;
    // Each cut() narrows this range to the part between two edges. A line from x = 0 to 10 and a
    // box from 4 to 6 leave 0.4 to 0.6.
    double from = 0, to = 1;  // the part of the line that lies in the box
    const auto cut = [&](double start, double length, double low, double high) {
        if (same(length, 0)) {
            // The line doesn't move along this axis, so there is nothing to divide by. If it lies
            // outside the edges, -1 makes the range empty.
            if (start < low - tolerance || start > high + tolerance) to = -1;
            return;
        }
        const double a = (low - start) / length, b = (high - start) / length;
        from = std::max(from, std::min(a, b));
        to = std::min(to, std::max(a, b));
    };
    cut(line.x, line.dx, shape.box.left, shape.box.right);
    cut(line.y, line.dy, shape.box.top, shape.box.bottom);
    if (!at_most(from, to)) return false;
    if (shape.fills_box) return true;
    // At least one sample per pixel along the longer axis. The added 1 avoids a division by zero
    // when the range is a single point.
    const double steps = std::ceil((to - from) * std::max(std::abs(line.dx), std::abs(line.dy))) + 1;
    for (double i = 0; i <= steps; i++) {
        const double part = from + (to - from) * i / steps;
        if (shape.covers(line.x + line.dx * part, line.y + line.dy * part)) return true;
    }
    return false;
}

// Calls `found` for each instance that the query hits, oldest first, until it returns false.
template <class Found>
void search(const Type& type, const detail::Query& query, Found found) {
    using Query = detail::Query;
    const auto each_touching = [&](const Box& area, const auto& what) {
        if (area.empty()) return;
        for (Instance* it : space_near(type, area)) {
            if (it == query.me) continue;
            Shape shape(*it, it->x, it->y);
            if (query.precise == Precise::box) shape.fills_box = true;
            if (touch(shape, what) && !found(*it)) return;
        }
    };
    const Box corners{std::min(query.x1, query.x2), std::min(query.y1, query.y2), std::max(query.x1, query.x2), std::max(query.y1, query.y2)};
    if (query.kind == Query::shape) {
        const Shape mine(*query.me, query.x1, query.y1);
        each_touching(mine.box, mine);
    } else if (query.kind == Query::line) {
        each_touching(corners, Line{query.x1, query.y1, query.x2 - query.x1, query.y2 - query.y1});
    } else {
        // Points arrive here as well, as a rectangle whose corners coincide.
        each_touching(corners, Rectangle{corners});
    }
}

// True if a child type overrides its parent's collision handler for `with`.
bool is_replaced(const Type& own, const Type& parent, const Type* with) {
    // `parent` must be `own` or one of its ancestors, because nothing else ends the loop. For
    // `own` itself the result is false.
    for (const Type* type = &own; type != &parent; type = type->parent)
        for (const Type::Collision& collision : type->collisions)
            if (collision.with == with) return true;
    return false;
}

}  // namespace

Instance::Box Instance::box_at(double at_x, double at_y) const { return Shape(*this, at_x, at_y).box; }

bool touch(const Instance& a, const Instance& b) { return touch(Shape(a, a.x, a.y), Shape(b, b.x, b.y)); }
bool touches_point(const Instance& it, double x, double y) { return touches_rectangle(it, x, y, x, y); }
bool touches_rectangle(const Instance& it, double x1, double y1, double x2, double y2) {
    return touch(Shape(it, it.x, it.y), Rectangle{{std::min(x1, x2), std::min(y1, y2), std::max(x1, x2), std::max(y1, y2)}});
}
bool touches_circle(const Instance& it, double x, double y, double radius) { return touch(Shape(it, it.x, it.y), Circle{x, y, radius}); }

double gap_between(const Instance& one, const Instance& other) {
    const Box a = one.box(), b = other.box();
    // Overlapping axes count as 0, so boxes 3 pixels apart across and 4 down have a gap of 5.
    return std::hypot(std::max({0.0, a.left - b.right, b.left - a.right}), std::max({0.0, a.top - b.bottom, b.top - a.bottom}));
}

Handle detail::first_hit(Type& type, const Query& query) {
    Handle first;
    // Returning false stops the search at the first hit. Without a hit the handle stays as
    // constructed.
    search(type, query, [&](const Instance& it) {
        first = it.handle();
        return false;
    });
    return first;
}

void detail::all_hits(Type& type, const Query& query, std::vector<Instance*>& found) {
    search(type, query, [&](Instance& it) {
        found.push_back(&it);
        return true;
    });
}

void run_collisions() {
    // Kept between calls to reuse its memory. A handler must not call run_collisions(), which
    // would clear the list while it is being walked.
    static std::vector<Instance*> partners;
    const std::vector<Instance*>& all = type_of<Instance>().members;
    // Partners created by handlers during this phase have a higher number and are passed over.
    const long newest = all.empty() ? 0 : all.back()->created();
    Roster::phase(handler::collisions, [&](Instance& it) {
        for (const Type* type = &it.type(); type; type = type->parent)
            for (const Type::Collision& collision : type->collisions) {
                if (is_replaced(it.type(), *type, collision.with)) continue;
                partners.clear();
                detail::all_hits(*collision.with, {detail::Query::shape, it.x, it.y, 0, 0, &it}, partners);
                bool may_have_moved = false;
                for (Instance* partner : partners) {
                    // A handler may have destroyed `it`, which ends its remaining handlers too.
                    if (!Roster::lives(it)) return;
                    // The list was made before the first handler ran. After a call either side may
                    // have moved, so the contact is tested again; before that the search result
                    // still holds.
                    if (!Roster::lives(*partner) || partner->created() > newest || (may_have_moved && !touch(it, *partner))) continue;
                    space_touched(*partner);
                    collision.call(it, *partner);
                    may_have_moved = true;
                }
            }
    });
}
