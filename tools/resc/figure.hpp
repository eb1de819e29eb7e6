// A figure is a body with limbs that move, and hand-drawn parts that move with it.
#pragma once

#include <array>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "canvas.hpp"

namespace resc::figure {

struct Point {
    int x = 0, y = 0;
    Point operator+(Point other) const { return {x + other.x, y + other.y}; }
};

enum class View { down, right, up, left };  // left: drawn as right and mirrored, unless the figure has parts for the left view

// From back to front. Tools are drawn with the hands that hold them.
enum class Layer { back, legs, body, arms, cloak, head, face, hat, front, tool };

// A drawing at its place on the standing figure. A tool's place is its grip, within the drawing; it is shown only in a hand.
struct Part {
    Layer layer;
    std::string name;  // "": always shown; else only in stances that name it
    View view;
    Point place;
    Canvas drawing;
};

// Colours are ramps of three letters: dark, middle, light.
struct Arms {
    int shoulder = 0;  // row
    int apart = 0;     // pixels from the middle to each shoulder
    int thick = 0, length = 0;
    std::string sleeve, hand;
    int bare = 0;  // pixels of the arm that the sleeve leaves bare
};
struct Legs {
    int hip = 0;    // row
    int apart = 0;  // pixels from the middle to each leg
    int thick = 0;
    int stride = 0;  // pixels by which a foot moves forwards and back, seen from the side
    std::string trousers;
};
struct Shoes {
    int height = 0, length = 0;
    std::string colours;
    int splay = 0;  // pixels by which they point outwards, seen from the front or back
};

struct Body {
    int width = 0, height = 0;
    Arms arms;
    Legs legs;
    Shoes shoes;
    std::vector<Part> parts;
    Colour outline = '1';
};

// One frame: the figure's direction, its step, and other differences from just standing.
struct Stance {
    View view = View::down;
    std::optional<View> look{};       // direction of the head, if it differs
    int step = 0;                     // of a walk: 0 stands, 1 and 3 are strides, 2 passes
    int lean = 0;                     // pixels by which the top leans to the right
    std::map<Layer, Point> moved{};   // offsets by layer; the body's also moves all others, but no feet and placed hands; the head's also moves face and hat
    std::vector<std::string> worn{};  // parts that are not always shown
    std::vector<Layer> left_out{};    // layers that aren't drawn, except parts that are worn
    struct Hand {
        Point at;
        bool over = false;  // true: the arm is in front of everything
    };
    std::array<std::optional<Hand>, 2> hands{};  // the one on the left of the picture first, or the near one
    struct Held {
        std::string tool;
        int angle = 0;  // degrees, counter-clockwise, from how it is drawn
    };
    std::array<std::optional<Held>, 2> held{};
    std::array<std::optional<Point>, 2> feet{};
};

// Pixels around the figure on each side, for arms and wings that reach out.
constexpr int margin = 32;
Canvas draw(const Body&, const Stance&);

}  // namespace resc::figure
