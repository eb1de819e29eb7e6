/*
 * Paints a figure as a stack of pieces, back to front, on one canvas that the methods of a Drawing
 * share. Most pieces are first drawn on a canvas of their own with the figure's size, so that
 * lay() can compare them with the picture pixel by pixel and darken what is around them. The order
 * of calls in Drawing::draw() is therefore the depth order. Arms and legs are worked out as
 * points, then stroked, shaded and laid. Seen from the left, a figure is drawn as seen from the
 * right and mirrored at the end, unless its body has parts of its own for that view.
 */
#include <algorithm>
#include <cmath>
#include <map>
#include <numbers>
#include <stdexcept>

#include "figure.hpp"

namespace resc::figure {

namespace {

bool sideways(View view) { return view == View::right || view == View::left; }

// Lays a piece over the figure. The figure's pixels around the piece get darker, so that it stands out without lines.
void lay(Canvas& figure, const Canvas& piece) {
    // '.' means empty. A pixel that is empty in the figure stays empty, so the shadow doesn't
    // spill over the figure's edge, and pixels that the piece covers are skipped because the piece
    // replaces them.
    for (int y = 0; y < figure.h; y++)
        for (int x = 0; x < figure.w; x++) {
            if (piece.at(x, y) != '.' || figure.at(x, y) == '.') continue;
            // A pixel right under the piece gets the stronger shadow, even if the piece also
            // touches it from the side.
            const bool below = piece.at(x, y - 1) != '.';
            const bool beside = piece.at(x - 1, y) != '.' || piece.at(x + 1, y) != '.' || piece.at(x, y + 1) != '.';
            if (below || beside) figure.put(x, y, darker(figure.at(x, y), below ? 2 : 1));
        }
    figure.blit(piece, 0, 0);
}

// Colours a shape as if it were round: light along its upper left edge, dark along the lower right one.
void shade(Canvas& shape, const std::string& ramp) {
    // Neighbours are looked up in an unchanged copy, so that a '.' in the ramp can't change how
    // later pixels are shaded.
    const Canvas flat = shape;
    for (int y = 0; y < flat.h; y++)
        for (int x = 0; x < flat.w; x++) {
            if (flat.at(x, y) == '.') continue;
            const auto open = [&](int i, int j) { return flat.at(i, j) == '.' ? 1 : 0; };
            // Ranges from -2 to 2. A pixel in the upper left corner has two open sides that count
            // +1 and gets 2; in the middle of an upright line one pixel wide, left and right
            // cancel out and give 0.
            const int light = open(x - 1, y) + open(x, y - 1) - open(x + 1, y) - open(x, y + 1);
            // The ramp goes from dark to light and needs at least three colours.
            shape.put(x, y, ramp[light > 0 ? 2 : light < 0 ? 0 : 1]);
        }
}

// Draws a square, without its corners if it is big enough.
void dab(Canvas& shape, int x, int y, int thick) {
    // The point is the square's upper left corner, not its middle. With `thick` 4, the two
    // rectangles are 2 by 4 and 4 by 2, which together leave out the four corners; up to 3, both
    // are the same full square.
    const int corner = thick > 3 ? 1 : 0;
    shape.rect(x + corner, y, thick - 2 * corner, thick, 'x');
    shape.rect(x, y + corner, thick, thick - 2 * corner, 'x');
}

// Parts above 1 end at `to`, which arm() relies on when it passes up to 2 for the upper half of a
// sleeve. From (0, 0) to (10, 4), a part of 0.25 gives (3, 1), as halves are rounded away from
// zero.
Point between(Point from, Point to, double part) {
    part = std::min(part, 1.0);
    return {static_cast<int>(std::lround(from.x + (to.x - from.x) * part)), static_cast<int>(std::lround(from.y + (to.y - from.y) * part))};
}

void stroke(Canvas& shape, Point from, Point to, int thick) {
    // The longer of the two distances sets the number of steps, so the square moves by at most a
    // pixel each time and leaves no gaps. At least 1, because a stroke without length would divide
    // by zero below; it still draws its square.
    const int steps = std::max({std::abs(to.x - from.x), std::abs(to.y - from.y), 1});
    for (int i = 0; i <= steps; i++) {
        const Point at = between(from, to, static_cast<double>(i) / steps);
        dab(shape, at.x, at.y, thick);
    }
}

// Returns the elbow of an arm of this length that reaches from one point to another. `side`: where it bends to if the arm points down, -1 left, 1 right.
Point joint(Point from, Point to, int length, int side) {
    // Both halves of the arm are equally long, so the elbow is above or below the middle of the
    // line between the points, at a distance found by Pythagoras. From (0, 0) to (0, 6) with
    // length 10, the distance is sqrt(100 - 36) / 2 = 4, and side 1 gives the elbow (4, 3): 5 from
    // either end.
    const double dx = to.x - from.x, dy = to.y - from.y, reach = std::hypot(dx, dy);
    // A point out of reach gives a straight arm, which is then drawn longer than `length`. If both
    // points are the same, there is no direction to bend to and the elbow is there too.
    const double bend = reach >= length || reach == 0 ? 0 : std::sqrt(length * length - reach * reach) / 2;
    const double across = reach == 0 ? 0 : bend / reach;
    return {static_cast<int>(std::lround(from.x + dx / 2 + dy * across * side)), static_cast<int>(std::lround(from.y + dy / 2 - dx * across * side))};
}

// Places of parts, hands and feet are given without the margin, so this is added to them. Limb
// points that are worked out from the canvas size already include it.
constexpr Point corner = {margin, margin};

// Draws one picture: draw() doesn't clear the canvas, so each object is good for one call. It only
// refers to the body and the stance, which must live as long as it does.
class Drawing {
public:
    Drawing(const Body& body, const Stance& stance) : body(body), stance(stance), canvas(body.width + 2 * margin, body.height + 2 * margin) {}

    Canvas draw() {
        const bool side = sideways(stance.view);
        parts(Layer::back);
        // Seen from the side, arm 1 is the far one and has to be behind legs and body. From the
        // front or back, both arms come after the body.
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
        // arm() returns at once if `over` differs from what the stance asks for, so no arm is
        // painted in both passes. The ones painted here cover even the hat and the front parts.
        arm(0, true);
        arm(1, true);
        // Leaning comes before the outline, so that the outline follows the final shape and isn't
        // torn where rows are moved apart.
        lean();
        canvas.outline(body.outline);
        return canvas;
    }

private:
    bool has(Layer layer) const { return std::ranges::find(stance.left_out, layer) == stance.left_out.end(); }
    // A layer without an entry isn't moved.
    Point moved(Layer layer) const {
        const auto by = stance.moved.find(layer);
        return by == stance.moved.end() ? Point() : by->second;
    }
    // Moves add up: everything follows the body, and face and hat follow the head as well. At step
    // 1, with the body moved by (0, 2) and the head by (1, 0), a hat without a move of its own is
    // shifted by (1, 3).
    Point shift(Layer layer) const {
        Point all = Point{0, stance.step % 2} + moved(Layer::body);  // a stride lowers the whole body
        if (layer == Layer::face || layer == Layer::hat) all = all + moved(Layer::head);
        // The body's own move is already in `all` and would count twice.
        return layer == Layer::body ? all : all + moved(layer);
    }

    void lean() {
        if (stance.lean == 0) return;
        // Reading and writing the same canvas would pick up pixels that have already been moved.
        const Canvas upright = canvas;
        canvas = Canvas(upright.w, upright.h);
        const int ground = canvas.h - margin - 1;
        // Each row moves sideways in proportion to its height above the ground, so the feet stay
        // put. With a lean of 4 and a body height of 40, the row 20 above the ground moves by 2
        // pixels, and the lowest ones, up to 9 above it, don't move.
        for (int y = 0; y < canvas.h; y++)
            for (int x = 0; x < canvas.w; x++) canvas.put(x + (ground - y) * stance.lean / body.height, y, upright.at(x, y));
    }

    // The lowest third of cloaks, tails and scarves swings by a pixel at each stride: left and right in turn, or backwards if seen from the side.
    static bool loose(Layer layer) { return layer == Layer::cloak || layer == Layer::back; }
    int sway() const { return stance.step % 2 == 0 ? 0 : sideways(stance.view) || stance.step == 3 ? -1 : 1; }

    // Parts without a name belong to the figure itself: they obey `left_out` and are laid with a
    // shadow. Named parts appear only if the stance wears them, whatever `left_out` says, and are
    // copied without a shadow. Within a layer, later parts cover earlier ones.
    void parts(Layer layer) {
        const bool turns = layer == Layer::head || layer == Layer::face || layer == Layer::hat;
        // Only the head's layers turn with `look`; without one, they face the same way as the
        // body.
        const View view = turns ? stance.look.value_or(stance.view) : stance.view;
        // A head that looks left on a body that doesn't is made from the drawings for the right.
        // If the whole figure is seen from the left, the drawings for the left are used as they
        // are.
        const bool mirrored = view == View::left && view != stance.view;
        for (const Part& part : body.parts) {
            if (part.name.empty() && !has(layer)) continue;
            if (part.layer != layer || part.view != (mirrored ? View::right : view)) continue;
            if (!part.name.empty() && std::ranges::find(stance.worn, part.name) == stance.worn.end()) continue;
            Canvas piece(canvas.w, canvas.h);
            const Point at = part.place + shift(layer) + corner;
            const Canvas& drawing = part.drawing;
            for (int y = 0; y < drawing.h; y++)
                for (int x = 0; x < drawing.w; x++) piece.put(at.x + x + (loose(layer) && 3 * y >= 2 * drawing.h ? sway() : 0), at.y + y, drawing.at(x, y));
            // The whole canvas is mirrored and not just the drawing, so that the part's place and
            // the shift of its layer change sides too.
            if (mirrored) piece = piece.mirrored();
            part.name.empty() ? lay(canvas, piece) : canvas.blit(piece, 0, 0);
        }
    }

    // --- Arms: the one on the left of the picture is 0; seen from the side, 0 is the near one ---

    struct Limb {
        // Each point is the upper left corner of a square as thick as the arm, as dab() expects.
        Point from, joint, to;
    };

    Limb hanging_arm(int which) const {
        const Arms& arms = body.arms;
        const int middle = canvas.w / 2;
        Point shoulder = Point{0, margin + arms.shoulder} + shift(Layer::body), hand;
        if (sideways(stance.view)) {
            // Zero at even steps. With a length of 14, arm 0 swings by -3 at step 1 and by 3 at
            // step 3, and arm 1 the other way round. The hand also rises by half the swing, here
            // from 14 to 13 below the shoulder.
            const int forward = (stance.step % 2) * (stance.step == 1 ? 1 : -1) * (which == 0 ? -1 : 1) * arms.length / 4;  // opposite to the legs
            // Both shoulders are near the middle: the near arm one pixel to the left, the far one
            // a pixel to the right, so that they don't coincide.
            shoulder.x += middle - arms.thick / 2 - (which == 0 ? 1 : -1);
            hand = shoulder + Point{forward, arms.length - std::abs(forward) / 2};
        } else {
            // Seen from the front or back, a swinging arm just looks two pixels shorter.
            const bool forward = stance.step == (which == 0 ? 1 : 3);
            shoulder.x += which == 0 ? middle - arms.apart - arms.thick : middle + arms.apart;
            hand = shoulder + Point{0, arms.length - (forward ? 2 : 0)};
        }
        return {shoulder, between(shoulder, hand, 0.5), hand};
    }

    Limb reaching_arm(int which, Point hand) const {
        // Takes the shoulder from the hanging arm, so that it stays in place whether or not a hand
        // is asked for.
        const Point shoulder = hanging_arm(which).from;
        int bend = sideways(stance.view) || which == 0 ? -1 : 1;  // elbows point outwards, or back
        // joint() tells its sides for an arm that points down. For a hand above the shoulder they
        // are swapped, so the sign is turned to keep the elbow on the same side of the picture.
        if (hand.y < shoulder.y) bend = -bend;
        return {shoulder, joint(shoulder, hand, body.arms.length, bend), hand};
    }

    void arm(int which, bool over = false) {
        const Arms& arms = body.arms;
        const auto& asked = stance.hands[static_cast<std::size_t>(which)];
        // Length 0 means that the body has no arms; it would also divide by zero below.
        if (arms.length == 0 || (asked && asked->over) != over) return;
        // A hand that is asked for stays at its place even if the body moves or strides; only the
        // shoulder follows the body.
        const Limb limb = asked ? reaching_arm(which, asked->at + corner) : hanging_arm(which);
        // With a length of 12 and 3 of it bare, this is 1.5: the sleeve covers the upper arm and
        // half of the forearm.
        const double covered = 2.0 * (arms.length - arms.bare) / arms.length;  // part of the arm in the sleeve: 1 up to the elbow, 2 up to the hand
        Canvas skin(canvas.w, canvas.h), sleeve = skin, hand = skin;
        stroke(skin, limb.from, limb.joint, arms.thick);
        stroke(skin, limb.joint, limb.to, arms.thick);
        stroke(sleeve, limb.from, between(limb.from, limb.joint, covered), arms.thick);
        if (covered > 1) stroke(sleeve, limb.joint, between(limb.joint, limb.to, covered - 1), arms.thick);
        dab(hand, limb.to.x, limb.to.y, arms.thick);
        shade(skin, arms.hand);
        shade(sleeve, arms.sleeve);
        shade(hand, arms.hand);
        // From here on the order is the depth: skin under the sleeve, then the tool, and the hand
        // last, so that it closes over the grip.
        if (arms.bare > 0) lay(canvas, skin);
        lay(canvas, sleeve);
        // Half the thickness leads from the corner of the hand's square to its middle, where the
        // grip belongs.
        if (const auto& held = stance.held[static_cast<std::size_t>(which)]) lay(canvas, tool(*held, limb.to + Point{arms.thick / 2, arms.thick / 2}));
        lay(canvas, hand);
    }

    // Draws the tool that a hand holds, rotated around its grip.
    Canvas tool(const Stance::Held& held, Point at) const {
        const auto part = std::ranges::find_if(body.parts, [&](const Part& p) { return p.layer == Layer::tool && p.name == held.tool; });
        if (part == body.parts.end()) throw std::runtime_error("there is no part tool:" + held.tool);
        // Works backwards: for each pixel of the canvas it looks up the place in the drawing that
        // it comes from, which leaves no holes as moving the drawing's pixels could. Positive
        // angles turn counterclockwise: at 90, what is drawn above the grip ends up to the left of
        // it.
        const double angle = held.angle * std::numbers::pi / 180, cosine = std::cos(angle), sine = std::sin(angle);
        Canvas turned(canvas.w, canvas.h);
        for (int y = 0; y < canvas.h; y++)
            for (int x = 0; x < canvas.w; x++) {
                std::map<Colour, int> seen;  // nine samples of the drawing: the most frequent colour wins
                for (int look = 0; look < 9; look++) {
                    // The samples are a third of a pixel apart. `place` of a tool is its grip, the
                    // point in the drawing that stays fixed.
                    const double dx = x - at.x + (look % 3 - 1) / 3.0, dy = y - at.y + (look / 3 - 1) / 3.0;
                    const auto u = std::lround(part->place.x + dx * cosine - dy * sine), v = std::lround(part->place.y + dx * sine + dy * cosine);
                    seen[part->drawing.at(static_cast<int>(u), static_cast<int>(v))]++;
                }
                // Empty counts as a colour too, so a pixel that the tool hardly touches stays
                // empty. In a tie the lowest colour value wins, because the map is sorted.
                turned.put(x, y, std::ranges::max_element(seen, {}, [](const auto& colour) { return colour.second; })->first);
            }
        return turned;
    }

    // --- Legs ---

    struct Foot {
        // `at` is the left end of the shoe's lowest row, before splay and before heel or toe are
        // raised.
        Point hip, at;
        int toe = 0, heel = 0;  // pixels off the ground
        // The far foot is drawn first and darker.
        bool far = false;
    };

    Foot foot(int which) const {
        const Legs& legs = body.legs;
        const int ground = canvas.h - margin - 2, middle = canvas.w / 2;  // the outline is the lowest row
        // At step 1, foot 0 has phase 1 and foot 1 has phase 3; at step 3 they are swapped.
        const int phase = (stance.step + 2 * which) % 4;                  // 1: this foot is in front, 3: behind
        Foot foot;
        if (sideways(stance.view)) {
            foot.far = which == 1;
            foot.hip = {middle - legs.thick / 2 - 1 + which, margin + legs.hip};
            foot.at = {foot.hip.x, ground};
            if (phase == 1) foot.at.x += legs.stride, foot.toe = 1;
            if (phase == 3) foot.at.x -= legs.stride, foot.heel = body.shoes.length / 4;
            // Only foot 1 gets here, lifted as it passes the other. Without the test for the step,
            // foot 0 would be lifted at step 0, where both stand.
            if (phase == 0 && stance.step == 2) foot.at = foot.at + Point{-1, -2}, foot.heel = 1;
        } else {
            // Seen from the front, the foot behind is the farther one; seen from the back, the one
            // in front. It is drawn two pixels higher and one closer to the middle.
            foot.far = phase == (stance.view == View::down ? 3 : 1);
            foot.hip = {which == 0 ? middle - legs.apart - legs.thick : middle + legs.apart, margin + legs.hip};
            foot.at = {foot.hip.x, ground};
            if (foot.far) foot.at = foot.at + Point{which == 0 ? 1 : -1, -2};
        }
        // Only the hip follows the body. The feet stay on the ground when a stride lowers the
        // body, and the legs take up the difference.
        foot.hip = foot.hip + shift(Layer::body);
        // Replaces just the place: heel, toe and `far` still come from the step.
        if (const auto& asked = stance.feet[static_cast<std::size_t>(which)]) foot.at = *asked + corner;
        return foot;
    }

    void legs() {
        if (body.legs.thick == 0) return;
        // Two passes, so that the far leg is under the near one, whichever foot that is.
        for (const bool far : {true, false})
            for (const Foot& foot : {foot(0), foot(1)})
                if (foot.far == far) leg(foot);
    }

    void leg(const Foot& foot) {
        const Legs& legs = body.legs;
        const bool side = sideways(stance.view);
        // The trouser leg ends in the shoe's top row, so that no gap shows. With the foot at 50, a
        // shoe 4 high, a leg 5 thick and the heel down, the ankle is at 43: the leg fills rows 43
        // to 47, the shoe 47 to 50.
        const Point ankle = foot.at + Point{0, 2 - body.shoes.height - foot.heel - legs.thick};
        const Point hip = {foot.hip.x, std::min(foot.hip.y, ankle.y)};  // never below the ankle, such as when a figure sits on the ground
        // A raised heel pushes the knee one pixel forward.
        const Point knee = {(hip.x + ankle.x + 1) / 2 + (side && foot.heel > 0 ? 1 : 0), (hip.y + ankle.y) / 2};
        Canvas trouser(canvas.w, canvas.h), shoe = trouser;
        stroke(trouser, hip, knee, legs.thick);
        stroke(trouser, knee, ankle, legs.thick);

        const int length = side ? body.shoes.length : legs.thick + body.shoes.splay;
        // The splay widens each shoe outwards, so the left one has to start farther left.
        const int back = foot.at.x - (!side && foot.at.x < canvas.w / 2 ? body.shoes.splay : 0);
        for (int x = 0; x < length; x++) {
            // The shoe is drawn column by column and tilts evenly from heel to toe. With a length
            // of 9 and the heel raised by 2, the first column is raised by 2, the middle one by 1
            // and the last by 0.
            const int up = side ? (foot.heel * (length - 1 - x) + foot.toe * x) / std::max(length - 1, 1) : 0;
            const int lower = side && x == length - 1 ? 1 : 0;  // the shoe is lower at the toes
            shoe.rect(back + x, foot.at.y - body.shoes.height + 1 - up + lower, 1, body.shoes.height - lower, 'x');
        }
        if (stance.view == View::left) trouser = trouser.mirrored(), shoe = shoe.mirrored();  // drawn above as seen from the right
        shade(trouser, legs.trousers);
        shade(shoe, body.shoes.colours);
        for (Canvas* piece : {&trouser, &shoe}) {
            // The colours change after shading, so the far leg keeps its roundness. This loop also
            // visits empty pixels, so darker() has to leave '.' as it is.
            if (foot.far)
                for (Colour& c : piece->px) c = darker(c);
            lay(canvas, *piece);
        }
    }

    const Body& body;
    const Stance& stance;
    Canvas canvas;
};

}  // namespace

Canvas draw(const Body& body, const Stance& stance) {
    // One part for the left view is enough: then all layers use the drawings for that view.
    const bool own_left = std::ranges::any_of(body.parts, [](const Part& part) { return part.view == View::left; });
    if (stance.view != View::left || own_left) return Drawing(body, stance).draw();
    Stance right = stance;
    right.view = View::right;
    // The final mirroring also turns the head around, so a look to the side is swapped first.
    // Hands, feet and moves aren't swapped: for a figure seen from the left, a stance gives them
    // as seen from the right.
    if (stance.look == View::left || stance.look == View::right) right.look = stance.look == View::left ? View::right : View::left;
    return Drawing(body, right).draw().mirrored();
}

}  // namespace resc::figure
