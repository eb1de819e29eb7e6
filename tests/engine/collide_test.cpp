// Tests shapes, queries and the collision phase. Each case is a mistake that is easily made.
#include <doctest/doctest.h>

#include <filesystem>
#include <fstream>
#include <random>

#include "core/timed.hpp"
#include "engine/draw/png.hpp"
#include "tests/frame.hpp"

namespace {

// These names must match the rows of the table that Shapes writes.
constexpr Sprite square("square"), dot("dot"), inset("inset"), corner("corner"), ghost("ghost");

// The room of a test, with pictures of known shapes. `corner` is solid in its left column and its bottom row. Its second frame is
// solid in one pixel near the centre only.
struct Shapes {
    TestWorld world;
    TestFolder folder;

    // Writes the table and the page into the folder, then reopens drawing on it without a display.
    // Shapes come from the table and from the page's alpha, so no renderer is needed.
    Shapes() {
        // The edges of a shape are inclusive: 0 to 9 is ten pixels. With its origin at 5 and edges
        // 1 to 4, `inset` at x = 50 covers 46 to 49. The stream is a temporary that closes at the
        // end of the statement, so the file is complete before it is read.
        std::ofstream(folder / "pictures.tsv") << "name\twidth\theight\txorigin\tyorigin\tframes\tshape\tleft\ttop\tright\tbottom\tpage\tplaces\n"
                                               << "square\t10\t10\t0\t0\t1\tbox\t0\t0\t9\t9\t-\t\n"
                                               << "dot\t1\t1\t0\t0\t1\tbox\t0\t0\t0\t0\t-\t\n"
                                               << "inset\t10\t10\t5\t5\t1\tbox\t1\t0\t4\t9\t-\t\n"
                                               << "corner\t10\t10\t0\t0\t2\texact\t0\t0\t9\t9\tpage.png\t0,0;10,0\n"
                                               << "ghost\t10\t10\t0\t0\t1\tnone\t0\t0\t9\t9\t-\t\n";
        // Two frames of 10 by 10 side by side, at the places the table gives for `corner`.
        Image page(20, 10);
        // Only alpha is set, as it alone decides what is solid here.
        for (int i = 0; i < 10; i++) page.at(0, i)[3] = page.at(i, 9)[3] = 255;
        // Pixel (5, 5) of the second frame, which starts at x = 10.
        page.at(15, 5)[3] = 255;
        write_png(folder / "page.png", page);
        // Whatever was open before has to go first, or the names would not be looked up in this
        // folder.
        draw::close();
        draw::open(draw::Renderer::null, "test", folder);
    }
};

struct obj_thing : Object<obj_thing> {};
struct obj_wall : Object<obj_wall> {};
// A child of obj_wall, so that queries for walls have to find it too.
struct obj_low_wall : Object<obj_low_wall, obj_wall> {};

// A case names only the values it needs and the rest keep their defaults. With the empty mask, the
// sprite itself gives the shape.
struct Setup {
    Sprite sprite;
    double x = 0, y = 0, xscale = 1, yscale = 1, angle = 0, frame = 0;
    Sprite mask = Sprite();
};

// Makes an instance and then sets its fields directly, so no query has seen it before it has its
// final shape.
template <class T>
Ref<T> put(const Setup& setup) {
    Ref<T> it = make<T>(setup.x, setup.y);
    it->sprite = setup.sprite;
    it->xscale = setup.xscale;
    it->yscale = setup.yscale;
    it->angle = setup.angle;
    it->frame = setup.frame;
    it->mask = setup.mask;
    return it;
}

}  // namespace

// Each case is named after the mistake that would make it fail. Pixels count inclusively: the
// square scaled by 2 and 3 covers 0 to 19 and 0 to 29, so a dot at (19, 29) touches and one at
// (20, 29) doesn't. Mirrored at x = 0 it covers -10 to -1, so a dot at 0 misses it and one at -10
// touches.
TEST_CASE("two shapes touch when they share a pixel") {
    const struct {
        std::string fault;
        Setup a, b;
        bool touches;
    } cases[] = {
        {"the last pixel is left out", {square}, {square, 9, 9}, true},
        {"the pixel after the last one counts", {square}, {square, 10}, false},
        {"a hair from summed fractions decides", {square}, {square, 9 + 1e-9}, true},
        {"scale is forgotten", {square, 0, 0, 2, 3}, {dot, 19, 29}, true},
        {"scale adds a pixel", {square, 0, 0, 2, 3}, {dot, 20, 29}, false},
        {"a mirrored shape stays in its place", {square, 0, 0, -1}, {dot, 0}, false},
        {"a mirrored shape is one pixel off", {square, 0, 0, -1}, {dot, -10}, true},
        {"the shape's own edges are forgotten", {inset, 50, 50}, {dot, 50, 50}, false},
        {"the origin is forgotten", {inset, 50, 50}, {dot, 46, 45}, true},
        {"the shape's own edges aren't mirrored", {inset, 50, 50, -1}, {dot, 53, 50}, true},
        {"a quarter turn goes clockwise", {square, 0, 0, 1, 1, 90}, {dot, 0, -10}, true},
        {"a quarter turn is one pixel off", {square, 0, 0, 1, 1, 90}, {dot, 0, 0}, false},
        {"a turned box is taken for the box around it", {square, 0, 0, 1, 1, 45}, {dot, 1, -6}, false},
        {"a turned box is lost", {square, 0, 0, 1, 1, 45}, {dot, 13, 0}, true},
        {"a turn comes before the scale", {square, 0, 0, 4, 1, 90}, {dot, 5, -40}, true},
        {"holes are solid", {corner}, {dot, 9, 0}, false},
        {"exact shapes don't scale", {corner, 0, 0, 3, 3}, {dot, 2, 5}, true},
        {"exact shapes grow by a pixel", {corner, 0, 0, 3, 3}, {dot, 3, 5}, false},
        {"exact shapes aren't mirrored", {corner, 10, 0, -1}, {dot, 9, 0}, true},
        {"exact shapes are mirrored the other way", {corner, 0, 10, 1, -1}, {dot, 9, 9}, false},
        {"exact shapes don't turn", {corner, 0, 10, 1, 1, 90}, {dot, 9, 0}, true},
        {"exact shapes turn the other way", {corner, 0, 10, 1, 1, 90}, {dot, 0, 0}, false},
        {"two exact shapes touch by their boxes", {corner}, {corner, 2, -2}, false},
        {"two exact shapes never touch", {corner}, {corner, 2, 2}, true},
        {"half a pixel opens a gap", {corner, 0.5}, {corner, 0, 0.5}, true},
        {"all frames have the first one's shape", {corner, 0, 0, 1, 1, 0, 1}, {dot, 0, 9}, false},
        {"frames don't start over", {corner, 0, 0, 1, 1, 0, 3.9}, {dot, 5, 5}, true},
        {"a picture without shape has one", {square}, {ghost}, false},
        {"nothing has a shape", {square}, {Sprite()}, false},
        {"the mask is forgotten", {square}, {ghost, 0, 0, 1, 1, 0, 0, square}, true},
        {"what is scaled to nothing still hits", {square, 0, 0, 0, 1}, {square}, false},
    };
    const Shapes shapes;
    for (const auto& [fault, a, b, touches] : cases) {
        CAPTURE(fault);
        const Ref<obj_thing> one = put<obj_thing>(a);
        const Ref<obj_wall> other = put<obj_wall>(b);
        // Touching has to be the same from both sides, whichever shape is exact, turned or scaled.
        // The query below must agree with the direct test as well.
        CHECK(touch(*one, *other) == touches);
        CHECK(touch(*other, *one) == touches);
        CHECK(touching<obj_wall>(*one) == (touches ? other : nullptr));
        // The query of the next case must find no walls of this one.
        destroy_all<Instance>();
    }
}

TEST_CASE("gap_between() measures from edge to edge, also diagonally") {
    // The gap runs from last pixel to first pixel: a square ending at 9 and one starting at 12 are
    // 3 apart. At (12, 13) the gaps are 3 and 4, which makes 5 diagonally. At -12 the other square
    // ends at -3, which is again 3 away.
    const struct { double x, y, gap; } cases[] = {{5, 5, 0}, {9, 0, 0}, {12, 9, 3}, {-12, 0, 3}, {12, 13, 5}, {-12, -13, 5}};
    const Shapes shapes;
    const Ref<obj_thing> one = put<obj_thing>({square});
    for (const auto& [x, y, gap] : cases) {
        CAPTURE(x);
        // The walls of earlier cases stay, which does no harm because the two instances are passed
        // directly and nothing is searched.
        CHECK(gap_between(*one, *put<obj_wall>({square, x, y})) == doctest::Approx(gap));
    }
}

TEST_CASE("circles meet shapes") {
    const Shapes shapes;
    CHECK_FALSE(touches_circle(*put<obj_wall>({square}), 13, 13, 5));  // the corner of the circle's box isn't part of the circle
    // From the square's last pixel (9, 9) to (13, 13) it is 4 times the root of 2, about 5.66, so
    // a radius of 5 misses and 5.7 reaches it.
    CHECK(touches_circle(*put<obj_wall>({square}), 13, 13, 5.7));
    // The circle spans 1 to 9 across and 0 to 8 down, which just leaves out the solid column 0 and
    // the solid row 9.
    CHECK_FALSE(touches_circle(*put<obj_wall>({corner}), 5, 4, 4));  // the circle fits into the shape's hole
}

// Each query is asked twice, by the exact shape and by the box around it. The two answers differ
// where a query falls into a hole of `corner` or beside a turned square. A plain square gives the
// same answer both times.
TEST_CASE("points, lines and rectangles meet shapes") {
    using detail::Query;
    const struct {
        std::string fault;
        Setup it;
        Query query;
        bool exact, box;  // expected result for the exact shape, and for the box around it
    } cases[] = {
        {"the last pixel is left out", {square}, {Query::point, 9, 9, 9, 9}, true, true},
        {"the pixel after it counts", {square}, {Query::point, 10, 9, 10, 9}, false, false},
        {"points hit holes", {corner}, {Query::point, 5, 5, 5, 5}, false, true},
        {"edges of rectangles are left out", {square}, {Query::rectangle, 9, 9, 20, 20}, true, true},
        {"corners in any order", {square}, {Query::rectangle, 20, 20, 9, 9}, true, true},
        {"a rectangle fits into a hole", {corner}, {Query::rectangle, 1, 0, 9, 8}, false, true},
        {"a thin rectangle slips between pixels", {corner}, {Query::rectangle, 0.3, 4, 0.4, 4}, true, true},
        {"a line is its box", {square}, {Query::line, -5, 4, 4, -5}, false, false},
        {"a line must have an end inside", {square}, {Query::line, -5, 5, 30, 6}, true, true},
        {"a line must leave the shape", {square}, {Query::line, 3, 3, 4, 5}, true, true},
        {"a line ends at its end", {square}, {Query::line, 30, 5, 10, 5}, false, false},
        {"lines hit holes", {corner}, {Query::line, 2, -5, 12, 5}, false, true},
        {"lines skip pixels", {corner}, {Query::line, -50, 7, 50, 2}, true, true},
        {"a turned box is the box around it", {square, 0, 0, 1, 1, 45}, {Query::point, 1, -6, 1, -6}, false, true},
    };
    const Shapes shapes;
    for (const auto& [fault, how, query, exact, box] : cases) {
        CAPTURE(fault);
        put<obj_wall>(how);
        // A copy, because the table is const and the precision is changed for the second question.
        Query asked = query;
        // The precision is left at its default here, which has to mean the exact shape.
        CHECK(static_cast<bool>(Ref<>(detail::first_hit(type_of<obj_wall>(), asked))) == exact);
        asked.precise = Precise::box;
        CHECK(static_cast<bool>(Ref<>(detail::first_hit(type_of<obj_wall>(), asked))) == box);
        destroy_all<Instance>();
    }
}

// Runs the same checks with few and with many instances, since both ways of searching must give
// the same results in the same order.
TEST_CASE("a query returns the existing instances of a type and its children, oldest first, without the asking one") {
    for (const int others : {0, 100}) {  // few instances, and enough for a search by place
        CAPTURE(others);
        const Shapes shapes;
        // These stand at y = 200, far below the asking instance, so they add to the number of
        // walls but never to the results.
        for (int i = 0; i < others; i++) put<obj_wall>({square, 200.0 + i, 200});
        // Declarators are initialised from left to right, so the instances are made in the order
        // in which they stand here. The expected lists rely on that age.
        const Ref<obj_wall> gone = put<obj_wall>({square}), first = put<obj_wall>({square, 300}), low = put<obj_low_wall>({square, 5}),
                            me = put<obj_wall>({square, 2}), late = put<obj_wall>({square, 300});
        // Overlaps the asking instance but isn't a wall, so it must not turn up in any result.
        put<obj_thing>({square});
        first->x = late->x = 1;  // no query was made before, so the new positions count
        gone->destroy();
        CHECK(all_touching<obj_wall>(*me) == std::vector{first, low, late});
        CHECK(touching<obj_low_wall>(*me) == low);
        CHECK(!touching_at<obj_wall>(*me, 100, 0));
        // Instances that are put aside must drop out of queries without being destroyed. After
        // waking, the low wall is back between the other two, at the place its age gives it.
        put_aside<obj_low_wall>();
        CHECK(all_touching<obj_wall>(*me) == std::vector{first, late});
        wake<obj_low_wall>();
        CHECK(all_touching<obj_wall>(*me) == std::vector{first, low, late});
        late->x = 64;
        // The last pixel of `me` is a hair below 64, where `late` begins. The other walls end at
        // 14 at most, so `late` is the only one left to find.
        me->x = 55 - 1e-9;  // barely touches, across the border of two cells
        CHECK(touching<obj_wall>(*me) == late);
    }
}

namespace {

// A wall whose step does whatever the test gives it. It runs on each frame for as long as `act` is
// set, so a way that must happen once clears it.
struct obj_mover : Object<obj_mover, obj_wall> {
    std::function<void(obj_mover&)> act;
    void step() override {
        if (act) act(*this);
    }
};

}  // namespace

// A query before the move makes sure that the old places are known, and the same query afterwards
// must find a wall at the new one. Growing counts as moving too: at scale 40 the square reaches
// from 0 to 399, across the rectangle at 300.
TEST_CASE("queries find instances at their new places, however they were moved") {
    const std::pair<std::string, std::function<void(obj_mover&)>> ways[] = {
        {"itself", [](obj_mover& me) { me.x = 300; }},
        {"after a query of its own",
         [](obj_mover& me) {
             // Nothing stands at (0, 0), as the mover is at y = 100, so the move does happen. The
             // query comes first to have the mover's old place looked up in the same handler.
             if (!at_point<obj_wall>(0, 0)) me.x = 300;
         }},
        {"by speed, between the handlers", [](obj_mover& me) { me.hspeed = me.x < 300 ? 300 : 0; }},
        {"by growing", [](obj_mover& me) { me.xscale = 40; }},
        {"through a reference that is kept over a query",
         [](obj_mover& me) {
             // Here it is a second wall that ends up in the rectangle. It is queried at 900 and
             // then moved through the reference taken before that query.
             obj_wall& other = *make<obj_wall>(900, 0);
             other.sprite = square;
             if (touching<obj_wall>(other)) return;
             other.x = 300;
             me.act = nullptr;
         }},
        {"through a pointer of the game's own",
         [](obj_mover& me) {
             // The move runs from a delayed script and not from the step itself, through a plain
             // reference that was captured earlier.
             scr_script_delayed(me, 1, [&me] { me.x = 300; });
             me.act = nullptr;
         }},
    };
    for (const auto& [who, act] : ways) {
        CAPTURE(who);
        Shapes shapes;
        // Enough walls to bring about the search by place, all of them well outside the rectangle.
        for (int i = 0; i < 100; i++) put<obj_wall>({square, 600, 200});
        const Ref<obj_mover> mover = put<obj_mover>({square, 0, 100});
        // Shows that the rectangle is empty at first, and has the places looked up before anything
        // moves.
        CHECK(!in_rectangle<obj_wall>(300, 0, 310, 110));
        mover->act = act;
        shapes.world.run(2);
        CHECK(in_rectangle<obj_wall>(300, 0, 310, 110));
    }
}

// Compares the query with a plain loop that tests each wall. Both must give the same walls in the
// same order.
TEST_CASE("a search by place finds the same instances as a test of all of them") {
    const Shapes shapes;
    // The fixed seed makes a failure repeatable.
    std::mt19937 random(7);
    const auto between = [&](double low, double high) { return std::uniform_real_distribution(low, high)(random); };
    std::vector<Ref<obj_wall>> walls;
    for (int i = 0; i < 300; i++) walls.push_back(put<obj_wall>({i % 3 ? square : corner}));
    int hits = 0;
    for (int round = 0; round < 300; round++) {
        // About a tenth of the walls change in each round, so the search has to work with a mix of
        // moved and unmoved ones.
        for (int i = 0; i < 30; i++) {
            obj_wall& wall = *walls[random() % walls.size()];
            wall.x = between(-6000, 6000);  // wider than the grid, whose cells repeat
            wall.y = between(-200, 200);
            // One change in ten may stretch a wall up to 300 times, to 3000 pixels across many
            // cells. The others stay within 60 pixels. Negative values mirror the wall.
            wall.xscale = between(-1, 1) * (i % 10 ? 6 : 300);
            wall.yscale = between(-6, 6);
            // One change in four turns the wall, which needs a larger box around it.
            wall.angle = i % 4 ? 0 : between(0, 360);
        }
        obj_wall& me = *walls[random() % walls.size()];
        std::vector<Ref<obj_wall>> found;
        for (obj_wall& wall : each<obj_wall>())
            if (&wall != &me && touch(me, wall)) found.push_back(wall);
        CHECK(all_touching<obj_wall>(me) == found);
        hits += static_cast<int>(found.size());
    }
    // More than one hit per round on average, so that the comparison can't pass on lists that are
    // nearly all empty.
    CHECK(hits > 300);
}

namespace {

std::string told;  // what the colliding instances did, in order

struct obj_target : Object<obj_target> {};
struct obj_small_target : Object<obj_small_target, obj_target> {};
// Notes each target it hits as "t" or, for the small kind, "s". After that it runs `then`, with
// which a case can change the world in the middle of the phase.
struct obj_shot : Object<obj_shot> {
    std::function<void(obj_target&)> then;
    // Virtual, so that a child can replace what happens on a hit.
    virtual void hit(obj_target& target) {
        told += is<obj_small_target>(target) ? "s" : "t";
        if (then) then(target);
    }
    // The handler's parameter says which type is meant, so this covers obj_target and its
    // children.
    static void collisions(Touch<obj_shot>& when) { when.touches<&obj_shot::hit>(); }
};
struct obj_plain_shot : Object<obj_plain_shot, obj_shot> {};
// Declares the collision with targets again, with its own handler. The parent's must not run as
// well, so two targets give "!!" and no letters.
struct obj_loud_shot : Object<obj_loud_shot, obj_shot> {
    void hit(obj_target&) override { told += "!"; }
    // Takes any shot, but only loud shots declare it. A loud and a plain shot that meet therefore
    // give one "b", not two.
    void bump(obj_shot&) { told += "b"; }
    static void collisions(Touch<obj_loud_shot>& when) {
        when.touches<&obj_loud_shot::hit>();
        when.touches<&obj_loud_shot::bump>();
    }
};

}  // namespace

// Each case puts its shots over two targets, the plain one older than the small one, so an
// undisturbed shot gives "ts". Where a handler destroys or moves things on the first hit, the
// second must not follow and only "t" is left.
TEST_CASE("the collision phase calls each pair once, with the state at that moment") {
    const struct {
        std::string what;
        std::function<void()> prepare;
        const char* told;
    } cases[] = {
        {"a child hits as its parent does", [] { put<obj_plain_shot>({square}); }, "ts"},
        {"a child's own handler replaces its parent's", [] { put<obj_loud_shot>({square}); }, "!!"},
        {"only the type that declared a collision handles it",
         [] {
             // Both stand at 100, clear of the targets, so that they meet nothing but each other.
             put<obj_loud_shot>({square, 100}), put<obj_shot>({square, 100});
         },
         "b"},
        {"a destroyed instance hits no more",
         [] {
             Ref<obj_shot> shot = put<obj_shot>({square});
             // The reference is captured by value, because the local one is gone by the time the
             // collision phase runs.
             shot->then = [shot](obj_target&) { shot->destroy(); };
         },
         "t"},
        {"destroyed instances aren't hit", [] { put<obj_shot>({square})->then = [](obj_target&) { destroy_all<obj_target>(); }; }, "t"},
        {"an instance that was moved away isn't hit", [] { put<obj_shot>({square})->then = [](obj_target&) { the<obj_small_target>()->x = 200; }; }, "t"},
        {"new instances wait a frame", [] { put<obj_shot>({square})->then = [](obj_target&) { put<obj_target>({square}), put<obj_shot>({square}); }; }, "ts"},
    };
    for (const auto& [what, prepare, expected] : cases) {
        CAPTURE(what);
        Shapes shapes;
        // The targets are made before the shots of the case, and in this order, which the expected
        // letters follow.
        put<obj_target>({square, 5});
        put<obj_small_target>({square, 0, 5});
        prepare();
        // Cleared right before the frame, so that it holds only what this one collision phase did.
        told.clear();
        shapes.world.run();
        CHECK(told == expected);
    }
}
