/*
 * Turns a wheel of labelled slices and reports the one at the arrow, which points at angle 0, on
 * the right. The base class goes through the stages of `pushcon` in end_step(): charges, turns,
 * settles, flashes. Derived classes fill in charge(), which calls launch() when the wheel is to
 * spin, and settled(), which is called once it is slow enough and clear of an edge. The quiz wheel
 * charges while the button is held, flashes the chosen slice, writes its index to `daddy` and
 * destroys itself. Slices must be set before the first frame, as their number is a divisor.
 */
#include "board/turns/wheel.hpp"

#include "board/layers.hpp"
#include "board/turns/space.hpp"
#include "core/controls.hpp"
#include "core/directions.hpp"
#include "core/globals.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "fonts.hpp"
#include "pictures/board.hpp"
#include "pictures/props.hpp"
#include "sounds/board_turns.hpp"

namespace {

constexpr double fastest = 30;        // degrees per frame
constexpr double edge = 3;            // degrees: it never stops nearer to one
constexpr double label_at = 92;       // pixels from the centre, where a label ends
constexpr double longest_label = 72;  // pixels; longer labels take two lines
constexpr double meter_from = -50, meter_to = 45;
constexpr double meter_empties = 20;  // of 100 per frame, after the launch
constexpr int alt_key = 18;
constexpr int turns_at_least = 6, flashes_for = 16;

// Gives a result from 0 up to `by` for negative values too, unlike std::fmod: -100 by 360 is 260.
// `siner` keeps falling below zero, so the callers need this.
double modulo(double value, double by) { return value - std::floor(value / by) * by; }
draw::Point on_wheel(double angle, double out) {
    // Angles grow anticlockwise, while y grows downwards on the screen; hence the minus.
    return {obj_spinning_wheel::centre_x + out * cos_degrees(angle), obj_spinning_wheel::centre_y - out * sin_degrees(angle)};
}

struct Ring {
    double inner, outer;  // pixels from the centre
};
// Draws a picture bent around the centre: its left side is inside, its lower edge at the first angle. `share` is the part of it that is drawn, from below.
void draw_bent(Sprite picture, double frame, double from, double to, const Ring& ring, const draw::Look& look, double share = 1) {
    constexpr double step = 6;  // degrees
    // A piece covers at most 6 degrees, so a slice of 90 degrees takes 15. At least one is kept,
    // because the loop divides by the number.
    const int steps = std::max(1, static_cast<int>(std::ceil((to - from) / step)));
    std::vector<draw::Vertex> strip;
    for (int i = 0; i <= steps; i++) {
        // `share` shortens the angle and the picture's coordinate alike, so the picture is cut off
        // and not squeezed. The meter runs from -50 to 45 degrees; at 0.5 it ends at -2.5, halfway
        // up the picture.
        const double way = static_cast<double>(i) / steps * share, angle = from + (to - from) * way;
        const draw::Point in = on_wheel(angle, ring.inner), out = on_wheel(angle, ring.outer);
        strip.push_back({in.x, in.y, look.colour, look.alpha, 0, 1 - way});
        strip.push_back({out.x, out.y, look.colour, look.alpha, 1, 1 - way});
    }
    draw::vertices(draw::Shape::strip, strip, picture, frame);
}

}  // namespace

obj_spinning_wheel::obj_spinning_wheel() { depth = layer::board_wheel; }

void obj_spinning_wheel::end_step() {
    if (input::key_pressed(alt_key)) pushcon = charges, pushsiner = 0;  // for tests: spins again
    const int before = whichslicechosen;
    siner -= rotationalspeed;
    // Finds the slice that angle 0 falls into. With four slices and `siner` at -100, slice 1
    // starts at -10 and ends at 80; modulo(10, 360) is below its width of 90, so it is chosen.
    for (std::size_t i = 0; i < slices.size(); i++)
        if (modulo(-start_of(i), 360) < width()) whichslicechosen = static_cast<int>(i);
    // -1 means that no slice has been found yet, so the first frame doesn't tick.
    if (pushcon != charges && before >= 0 && before != whichslicechosen) snd_restart(snd_wheel_tick, 0.7);
    rotationalspeed = std::max(0.0, rotationalspeed - rotationalfriction);
    if (pushcon == charges) charge();
    // Asked a second time because charge() may have launched the wheel; then the turning stage
    // begins in this same frame.
    if (pushcon == charges) return;
    pushsiner++;
    if (pushcon == turns) {
        // launch() eases the speed up from a low value, so a slow wheel in the first frames has
        // not finished turning.
        if (pushsiner < turns_at_least || rotationalspeed >= 0.5) return;
        rotationalfriction = 0.1;
        pushcon = settles;
        pushsiner = 0;
    } else if (is_near_edge()) {  // the wheel moves on slowly, so that it doesn't stop on an edge
        // The push outweighs the friction by 0.01 per frame, so even a wheel at rest speeds up
        // gently, from 0.06 to 0.07 and on, until it has left the edge. This may carry it into the
        // next slice.
        rotationalfriction = 0.05;
        rotationalspeed += 0.06;
    } else if (pushcon == flashes || rotationalspeed < 0.2) {
        // Once the flashes have begun, the speed no longer matters: this is called in each frame
        // that isn't near an edge.
        settled();
    }
}

void obj_spinning_wheel::launch() {
    // Fewer slices give a faster spin. From rest, a full charge with four slices makes 4 + 20 + 2
    // = 26 degrees per frame, with a friction of 0.46.
    const double target = std::min(fastest, rotationalspeed + 4 + pushamount / 5 + 8.0 / static_cast<double>(slices.size()));
    scr_lerpvar(this, &obj_spinning_wheel::rotationalspeed, rotationalspeed, target, 3, ease::sine, ease::out);
    rotationalfriction = 0.2 + target / 100;
    pushsiner = 0;
    pushamount = 0;
    pushcon = turns;
    snd_play(snd_wheel_spin);
}

bool obj_spinning_wheel::is_near_edge() const {
    // Edges lie a whole number of widths from `siner`, so one remainder serves for all of them.
    // With a width of 90 and `siner` at -92 it is 88: an edge is 2 degrees from the arrow.
    const double gap = modulo(siner, width());
    return gap < edge || gap > width() - edge;
}

void obj_spinning_wheel::draw_label(std::size_t i, double out) const {
    const draw::Keep keep;
    scr_loc_set_draw_font("main");
    draw::state().align = draw::Align::right;
    draw::state().valign = draw::Valign::middle;
    double angle = middle_of(i);
    const draw::Point at = on_wheel(angle, out);
    if (cos_degrees(angle) < 0) {  // never upside down
        // The turned text reads from the rim inwards, so it must be aligned left to keep its outer
        // end at the same point.
        angle += 180;
        draw::state().align = draw::Align::left;
    }
    std::string label = slices[i].label;
    if (draw::text_width(label) > longest_label) {
        // Breaks at the first space after about a third of the text, so that a short first word
        // doesn't stand alone: "ONE MORE TRY" becomes "ONE MORE" and "TRY". Without such a space
        // it stays on one line.
        const std::size_t gap = label.find(' ', label.size() / 3);
        if (gap != std::string::npos) label[gap] = '\n';
    }
    draw::state().colour = colour::black;
    draw::text(at.x + 1, at.y + 1, label, {1, 1, angle});
    draw::state().colour = slices[i].text;
    draw::text(at.x, at.y, label, {1, 1, angle});
}

void obj_spinning_wheel::draw_rim() const {
    const draw::Keep keep;
    draw::state().colour = colour::white;
    for (std::size_t i = 0; i < slices.size(); i++) {
        const draw::Point rim = on_wheel(start_of(i), radius);
        draw::line(centre_x, centre_y, rim.x, rim.y, slices.size() > 1 ? 4 : 2);
    }
    draw::sprite(spr_ch3_wheel_center, 3, centre_x, centre_y, {2, 2, middle_of(slices.size() - 1)});
    // A full charge draws the arrow back by 25 pixels and doubles its head from 10 to 20.
    const double head = 10 + pushamount / 10, tip = centre_x + radius + 2 + pushamount / 4;  // the arrow never leaves the television
    draw::state().colour = colour::red;
    draw::line(tip + head, centre_y, tip + 40, centre_y, 4);
    draw::triangle(tip, centre_y, tip + head, centre_y - head * 0.7, tip + head, centre_y + head * 0.7);
}

// --- The show's wheel -----------------------------------------------------------------------------------------------------

void obj_board_quizwheel::set_labels(std::vector<std::string> labels, int count) {
    // `count` cuts the list or fills it up with "----"; 0 keeps its length. More than 16 slices
    // are never made.
    labels.resize(std::min(most_slices, count > 0 ? static_cast<std::size_t>(count) : labels.size()), "----");
    slices.clear();
    static constexpr Colour grounds[] = {rgb(0x14, 0x78, 0x9a), rgb(0x9a, 0x28, 0x8c), rgb(0x2c, 0x8c, 0x50)};
    // The last slice also touches the first. Of four, the last would get the first one's colour
    // again, so it moves on by one.
    const std::size_t first = static_cast<std::size_t>(chance::whole(0, 2));
    for (std::size_t i = 0; i < labels.size(); i++)  // neighbours never have the same colour
        slices.push_back(
            {labels[i], chance::one_of({colour::white, colour::yellow}), grounds[(first + i + (i > 0 && i + 1 == labels.size() && i % 3 == 0)) % 3]});
}

void obj_board_quizwheel::charge() {
    if (button1_h()) {
        pushsiner++;
        // The first peak comes at about frame 13, and by frame 25 the charge is almost back at 0.
        pushamount = meterfill = std::abs(std::sin(pushsiner / 8.0)) * 100;  // the charge goes up and down while the button is held
        spinready = true;
    } else if (spinready) {
        // `spinready` tells letting go from never having pressed.
        launch();
    } else {
        meterfill = pushamount = 0;
    }
}

void obj_board_quizwheel::settled() {
    pushcon = flashes;
    if (sliceflash == 0) snd_play(snd_wheel_chosen);
    // The first 16 calls only count flashes; the 17th delivers the answer, for which `daddy` must
    // have been set.
    if (++sliceflash <= flashes_for) return;
    daddy->quizchoice = whichslicechosen;
    note("the wheel chose {}", whichslicechosen);
    destroy();
}

double obj_board_quizwheel::opacity_of(std::size_t slice) const {
    if (pushcon == charges) return 1;
    if (rotationalspeed >= fastest) return 0.5;
    // The other slices fade while the wheel is fast and return as it slows down: 0.7 at speed 1,
    // full at 0.25.
    return static_cast<int>(slice) == whichslicechosen ? 1 : std::min(1.0, 1 / (4 * rotationalspeed + 1) + 0.5);
}

void obj_board_quizwheel::draw_slice(std::size_t i) const {
    const double from = start_of(i), number = static_cast<double>(i);
    const bool is_chosen = static_cast<int>(i) == whichslicechosen;
    const auto lay = [&](double outer) {
        draw_bent(spr_board_wheel_slice_test_2, number, from, from + width(), {0, outer}, {1, 1, 0, slices[i].ground, opacity_of(i)});
    };
    lay(radius);
    // Blinks on odd counts up to 8, then glows steadily.
    if (is_chosen && pushcon >= settles && (sliceflash % 2 == 1 || sliceflash > 8)) {  // it glows
        const draw::Keep keep;
        draw::state().blend = draw::blend::add;
        lay(radius + 2);
    }
}

void obj_board_quizwheel::draw_meter() const {
    constexpr Ring around{radius + 4, radius + 24};
    draw_bent(spr_ch3_wheel_power_meter, 0, meter_from, meter_to, around, {});
    if (meterfill > 0) draw_bent(spr_ch3_wheel_power_meter, 1, meter_from, meter_to, around, {}, meterfill / 100);
}

// For tests: the answer, the last slice's edges and middle, and the arrow's distance from an edge.
void obj_board_quizwheel::draw_readout() const {
    const double last = start_of(slices.size() - 1), middle = middle_of(slices.size() - 1);
    const double numbers[] = {
        static_cast<double>(whichslicechosen),      modulo(last, 360), modulo(last + width(), 360), modulo(middle, 360), modulo(siner, width()),
        std::abs(modulo(middle, width()) - width())};
    draw::state().font = fnt_main;
    draw::state().colour = colour::red;
    for (std::size_t i = 0; i < std::size(numbers); i++) draw::text(480, 220 + 20 * static_cast<double>(i), fmt::format("{:.4g}", numbers[i]));
}

void obj_board_quizwheel::draw() {
    const draw::Keep keep;
    draw::state().colour = colour::black;
    draw::rectangle(120, 60, 520, 320);
    draw::state().colour = colour::white;
    draw::circle(centre_x, centre_y, radius + 4);
    draw::state().colour = colour::blue;
    draw::circle(centre_x, centre_y, radius);
    for (std::size_t i = 0; i < slices.size(); i++) draw_slice(i);
    // launch() leaves `meterfill` as it was, so the meter drains here, from full in five frames.
    if (pushcon != charges) meterfill = std::max(0.0, meterfill - meter_empties);
    draw_meter();
    draw_rim();
    // A loop of its own after the rim, so that neither spokes nor neighbouring slices cover a
    // label.
    for (std::size_t i = 0; i < slices.size(); i++) draw_label(i, label_at);
    if (scr_debug()) draw_readout();
    if (pushcon == charges && !spinready) {
        draw::state().font = scr_loc_get_font("8bit");
        draw::state().align = draw::Align::centre;
        draw::state().colour = colour::white;
        draw::text(320, 294, stringsetloc("HOLD, AND LET GO", "wheel_hold"));
    }
}
