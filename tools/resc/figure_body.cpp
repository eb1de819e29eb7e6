#include <algorithm>
#include <cmath>

#include "figure.hpp"

namespace resc::figure {

namespace {

bool sideways(View view) { return view == View::right || view == View::left; }

// Lays a piece over the figure. What it touches gets darker, so that it stands out without lines.
void lay(Canvas& figure, const Canvas& piece) {
    for (int y = 0; y < figure.h; y++)
        for (int x = 0; x < figure.w; x++) {
            if (piece.at(x, y) != '.' || figure.at(x, y) == '.') continue;
            const bool below = piece.at(x, y - 1) != '.';
            const bool beside = piece.at(x - 1, y) != '.' || piece.at(x + 1, y) != '.' || piece.at(x, y + 1) != '.';
            if (below || beside) figure.put(x, y, darker(figure.at(x, y), below ? 2 : 1));
        }
    figure.blit(piece, 0, 0);
}

// Colours a shape as if it were round: light along its upper left edge, dark along the lower right one.
void shade(Canvas& shape, const std::string& ramp) {
    const Canvas flat = shape;
    for (int y = 0; y < flat.h; y++)
        for (int x = 0; x < flat.w; x++) {
            if (flat.at(x, y) == '.') continue;
            const auto open = [&](int i, int j) { return flat.at(i, j) == '.' ? 1 : 0; };
            const int light = open(x - 1, y) + open(x, y - 1) - open(x + 1, y) - open(x, y + 1);
            shape.put(x, y, ramp[light > 0 ? 2 : light < 0 ? 0 : 1]);
        }
}

// A square without its corners when it is big enough.
void dab(Canvas& shape, int x, int y, int thick) {
    const int corner = thick > 3 ? 1 : 0;
    shape.rect(x + corner, y, thick - 2 * corner, thick, 'x');
    shape.rect(x, y + corner, thick, thick - 2 * corner, 'x');
}

Point between(Point from, Point to, double part) {
    part = std::min(part, 1.0);
    return {static_cast<int>(std::lround(from.x + (to.x - from.x) * part)), static_cast<int>(std::lround(from.y + (to.y - from.y) * part))};
}

void stroke(Canvas& shape, Point from, Point to, int thick) {
    const int steps = std::max({std::abs(to.x - from.x), std::abs(to.y - from.y), 1});
    for (int i = 0; i <= steps; i++) {
        const Point at = between(from, to, static_cast<double>(i) / steps);
        dab(shape, at.x, at.y, thick);
    }
}

// Where an elbow or knee is, for a limb that reaches from one point to another; it bends to that side (-1 left, 1 right).
Point joint(Point from, Point to, int length, int side) {
    const double dx = to.x - from.x, dy = to.y - from.y, reach = std::hypot(dx, dy);
    const double bend = reach >= length || reach == 0 ? 0 : std::sqrt(length * length - reach * reach) / 2;
    const double across = reach == 0 ? 0 : bend / reach;
    return {static_cast<int>(std::lround(from.x + dx / 2 + dy * across * side)), static_cast<int>(std::lround(from.y + dy / 2 - dx * across * side))};
}

constexpr Point corner = {margin, margin};

class Drawing {
public:
    Drawing(const Body& body, const Stance& stance) : body(body), stance(stance), canvas(body.width + 2 * margin, body.height + 2 * margin) {
        // A stride lowers the whole body by a pixel: the legs are spread.
        bob = stance.step % 2;
    }

    Canvas draw() {
        const bool side = sideways(stance.view);
        parts(Layer::back);
        if (side && has(Layer::arms)) arm(1);
        if (has(Layer::legs)) legs();
        parts(Layer::body);
        if (has(Layer::arms)) {
            arm(0);
            if (!side) arm(1);
        }
        parts(Layer::cloak);
        parts(Layer::head);
        parts(Layer::face);
        parts(Layer::hat);
        parts(Layer::front);
        for (int i = 0; i < 2; i++)
            if (stance.hands[i] && stance.hands[i]->over) arm(i, true);
        lean();
        canvas.outline(body.outline);
        return canvas;
    }

private:
    bool has(Layer layer) const { return std::ranges::find(stance.left_out, layer) == stance.left_out.end(); }
    Point moved(Layer layer) const {
        const auto by = stance.moved.find(layer);
        return by == stance.moved.end() ? Point() : by->second;
    }
    Point shift(Layer layer) const {
        Point all = Point{0, bob} + moved(Layer::body);
        if (layer == Layer::face || layer == Layer::hat) all = all + moved(Layer::head);
        return layer == Layer::body ? all : all + moved(layer);
    }

    void lean() {
        if (stance.lean == 0) return;
        const Canvas upright = canvas;
        canvas = Canvas(upright.w, upright.h);
        const int ground = canvas.h - margin - 1;
        for (int y = 0; y < canvas.h; y++)
            for (int x = 0; x < canvas.w; x++) canvas.put(x + (ground - y) * stance.lean / body.height, y, upright.at(x, y));
    }

    // Cloaks, tails and scarves swing: after the step seen from the front, behind the walker from the side.
    static bool loose(Layer layer) { return layer == Layer::cloak || layer == Layer::back; }
    int sway() const { return stance.step % 2 == 0 ? 0 : sideways(stance.view) || stance.step == 3 ? -1 : 1; }

    void parts(Layer layer) {
        const bool turns = layer == Layer::head || layer == Layer::face || layer == Layer::hat;
        const View view = turns ? stance.look.value_or(stance.view) : stance.view;
        const bool mirrored = view == View::left && view != stance.view;
        for (const Part& part : body.parts) {
            if (part.when.empty() && !has(layer)) continue;
            if (part.layer != layer || part.view != (mirrored ? View::right : view)) continue;
            if (!part.when.empty() && std::ranges::find(stance.worn, part.when) == stance.worn.end()) continue;
            Canvas piece(canvas.w, canvas.h);
            const Point at = part.place + shift(layer) + corner;
            const Canvas& drawing = part.drawing;
            for (int y = 0; y < drawing.h; y++)
                for (int x = 0; x < drawing.w; x++) piece.put(at.x + x + (loose(layer) && 3 * y >= 2 * drawing.h ? sway() : 0), at.y + y, drawing.at(x, y));
            if (mirrored) piece = piece.mirrored();
            part.when.empty() ? lay(canvas, piece) : canvas.blit(piece, 0, 0);
        }
    }

    // The arm on the left of the picture is 0; from the side that is the near one.
    void arm(int which, bool over = false) {
        const Arms& arms = body.arms;
        if (arms.length == 0 || (stance.hands[which] && stance.hands[which]->over) != over) return;
        const Point shifted = shift(Layer::body);
        const int middle = canvas.w / 2;
        Point from, to;
        int bend = 0;
        if (sideways(stance.view)) {
            const int swing = arms.length / 4 * (which == 0 ? -1 : 1);  // against the legs
            const int forward[] = {0, swing, 0, -swing};
            from = Point{middle - arms.thick / 2 - (which == 0 ? 1 : -1), margin + arms.shoulder} + shifted;
            to = from + Point{forward[stance.step], arms.length - std::abs(forward[stance.step]) / 2};
            bend = -1;
        } else {
            const int up = (stance.step == 1 && which == 0) || (stance.step == 3 && which == 1) ? 2 : 0;
            from = Point{which == 0 ? middle - arms.apart - arms.thick : middle + arms.apart, margin + arms.shoulder} + shifted;
            to = from + Point{0, arms.length - up};
            bend = which == 0 ? -1 : 1;
        }
        Point elbow = {(from.x + to.x) / 2, (from.y + to.y) / 2};
        if (stance.hands[which]) {
            to = stance.hands[which]->at + corner;
            if (to.y < from.y) bend = -bend;  // elbows point outwards, or back
            elbow = joint(from, to, arms.length, bend);
        }
        Canvas arm(canvas.w, canvas.h), sleeve = arm, hand = arm;
        stroke(arm, from, elbow, arms.thick);
        stroke(arm, elbow, to, arms.thick);
        const double covered = 2.0 * (arms.length - arms.bare) / arms.length;  // in halves of the arm
        stroke(sleeve, from, between(from, elbow, covered), arms.thick);
        if (covered > 1) stroke(sleeve, elbow, between(elbow, to, covered - 1), arms.thick);
        dab(hand, to.x, to.y, arms.thick);
        shade(arm, arms.hand);
        shade(sleeve, arms.sleeve);
        shade(hand, arms.hand);
        if (arms.bare > 0) lay(canvas, arm);
        lay(canvas, sleeve);
        lay(canvas, hand);
    }

    void legs() {
        const Legs& legs = body.legs;
        if (legs.thick == 0) return;
        const int ground = canvas.h - margin - 2, middle = canvas.w / 2;  // the outline is the lowest row
        const bool side = sideways(stance.view);
        struct Foot {
            Point hip, at;
            int toe = 0, heel = 0;  // how far off the ground
            bool far = false;
        };
        std::array<Foot, 2> feet;
        for (int i = 0; i < 2; i++) {
            Foot& foot = feet[i];
            const int phase = (stance.step + (i == 0 ? 0 : 2)) % 4;  // 1: this foot is in front
            if (side) {
                foot.far = i == 1;
                foot.hip = {middle - legs.thick / 2 - 1 + (foot.far ? 1 : 0), margin + legs.hip};
                foot.at = {foot.hip.x, ground};
                if (stance.step == 0) continue;
                if (phase == 1) foot.at.x += legs.stride, foot.toe = 1;
                if (phase == 3) foot.at.x -= legs.stride, foot.heel = legs.shoe_length / 4;
                if (phase == 0) foot.at = {foot.hip.x - 1, ground - 2}, foot.heel = 1;
            } else {
                foot.hip = {i == 0 ? middle - legs.apart - legs.thick : middle + legs.apart, margin + legs.hip};
                foot.at = {foot.hip.x, ground};
                const bool behind = stance.view == View::down ? phase == 3 : phase == 1;
                if (behind) foot.at.y -= 2, foot.at.x += i == 0 ? 1 : -1, foot.far = true;
            }
        }
        for (std::size_t i = 0; i < 2; i++) {
            feet[i].hip = feet[i].hip + shift(Layer::body);
            if (stance.feet[i]) feet[i].at = *stance.feet[i] + corner;
        }
        for (const bool far : {true, false})
            for (const Foot& foot : feet)
                if (foot.far == far) leg(foot.hip, foot.at, foot.toe, foot.heel, far);
    }

    void leg(Point hip, Point foot, int toe, int heel, bool far) {
        const Legs& legs = body.legs;
        const bool side = sideways(stance.view);
        Canvas trouser(canvas.w, canvas.h), shoe(canvas.w, canvas.h);
        const Point ankle = foot + Point{0, -legs.shoe_height - heel + 1 - (legs.thick - 1)};
        hip.y = std::min(hip.y, ankle.y);  // who sits low has his legs before him
        const Point knee = {(hip.x + ankle.x + 1) / 2 + (side && heel > 0 ? 1 : 0), (hip.y + ankle.y) / 2};
        stroke(trouser, hip, knee, legs.thick);
        stroke(trouser, knee, ankle, legs.thick);
        const int length = side ? legs.shoe_length : legs.thick + legs.shoe_splay;
        if (!side && foot.x < canvas.w / 2) foot.x -= legs.shoe_splay;
        for (int x = 0; x < length; x++) {
            const int up = side ? (heel * (length - 1 - x) + toe * x) / (length - 1) : 0;
            const bool tip = side && x == length - 1;
            shoe.rect(foot.x + x, foot.y - legs.shoe_height + 1 - up + (tip ? 1 : 0), 1, legs.shoe_height - (tip ? 1 : 0), 'x');
        }
        shade(trouser, legs.trousers);
        shade(shoe, legs.shoes);
        if (far)
            for (Canvas* piece : {&trouser, &shoe})
                for (Colour& c : piece->px) c = darker(c);
        lay(canvas, trouser);
        lay(canvas, shoe);
    }

    const Body& body;
    const Stance& stance;
    Canvas canvas;
    int bob;
};

}  // namespace

Canvas draw(const Body& body, const Stance& stance) {
    const bool own_left = std::ranges::any_of(body.parts, [](const Part& part) { return part.view == View::left; });
    if (stance.view != View::left || own_left) return Drawing(body, stance).draw();
    Stance right = stance;
    right.view = View::right;
    if (stance.look == View::left || stance.look == View::right) right.look = stance.look == View::left ? View::right : View::left;
    return Drawing(body, right).draw().mirrored();
}

}  // namespace resc::figure
