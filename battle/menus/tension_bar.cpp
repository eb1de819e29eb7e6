/*
 * Draws a gauge that follows global::tension in two stages: `apparent` chases the real amount,
 * `current` chases `apparent`, and the strip between them shows a recent gain or loss. The
 * animation runs in draw(), which moves the bar, advances both values, paints the gauge on its own
 * surface and then puts it on the screen with the goal marker and the percentage. The percentage
 * comes last and sets `maxed`, so the golden fill follows one frame after the word.
 */
#include "battle/menus/tension_bar.hpp"

#include "battle/encounters.hpp"
#include "battle/layers.hpp"
#include "battle/menus/act_buttons.hpp"
#include "battle/rules.hpp"
#include "battle/state.hpp"
#include "core/colours.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/view.hpp"
#include "party/party.hpp"
#include "pictures/effects.hpp"
#include "pictures/menu.hpp"
#include "pictures/props.hpp"
#include "text/captions.hpp"

namespace {
constexpr Colour golden = rgb(255, 208, 32);
constexpr double top = 40;  // pixels from the screen's top
constexpr double out_of_the_way = -90;

// True if rules hide or lower the panel, because something else needs the screen.
bool has_no_place() {
    for (const obj_battlerules& rules : each<obj_battlerules>())
        if (rules.panel_hidden() || rules.panel_lowered() > 0) return true;
    return false;
}
}  // namespace

obj_tensionbar::obj_tensionbar() { depth = layer::tension; }
void obj_tensionbar::create() {
    global::tensionselect = 0;
    // Both values start at the real amount, so a new bar shows no strip of gain or loss.
    apparent = current = global::tension;
    x = camerax() - 40;
    y = cameray() + top;
    hspeed = 13;
    friction = 1;
}
// The negative friction speeds the bar up on its way out, and alarm 5 destroys it after 15 frames.
void obj_tensionbar::leave() {
    alarm[5] = 15;
    hspeed = -10;
    friction = -0.4;
}

void obj_tensionbar::rise() {
    apparent = scr_approach(apparent, global::tension, 20);
    const double gap = std::abs(apparent - current);
    double step = 0, left_over = gap;
    // Each threshold that the remaining gap exceeds adds to the step, so large changes run faster.
    // A gap of 30 gives 2 + 2 + 3 = 7, a gap of 200 gives 2 + 2 + 3 + 4 + 5 = 16.
    for (const auto& [above, more] : {std::pair{0, 2}, {10, 2}, {25, 3}, {50, 4}, {100, 5}})
        if (left_over > above) step += more, left_over -= more;
    current = scr_approach(current, apparent, step);
    // Closing the last bit at once makes the two values exactly equal, which fill_gauge() needs to
    // go back to a single fill.
    if (std::abs(apparent - current) < 3) current = apparent;
}

// Measured downwards: a full bar gives 0, an empty one the whole height. The clamp keeps amounts
// outside the range within the gauge.
double obj_tensionbar::level(double tp) const {
    const double height = draw::sprite_height(spr_tensionbar);
    return height - std::clamp(tp / global::maxtension, 0.0, 1.0) * height;
}

// The goal pulses once it is reached.
Colour obj_tensionbar::goal_colour() const {
    if (apparent <= board_goal()) return colour::white;
    // The share of yellow swings between 0.1 and 0.6.
    return merge_colour(colour::white, colour::yellow, std::abs(std::sin(tsiner / 8.0) * 0.5) + 0.1);
}

void obj_tensionbar::draw() {
    // Nothing advances while the bar is hidden; the values catch up once it is drawn again.
    if (has_no_place()) return;
    const Ref<obj_act_buttons> only = the<obj_act_buttons>();
    const bool in_the_way = only && only->rozozigridenabled && scr_isphase(Phase::menu) && global::bmenuno == page::commands && global::charturn == 0;
    // Covers a quarter of the remaining distance per frame: 0, -22.5, -39.4 and so on towards -90.
    yoffset += ((in_the_way ? out_of_the_way : 0) - yoffset) / 4;
    y = cameray() + top + yoffset;
    rise();
    tsiner++;
    const double w = draw::sprite_width(spr_tensionbar);
    if (!gauge) gauge = draw::Surface(static_cast<int>(w), draw::sprite_height(spr_tensionbar));
    {
        const draw::Onto onto(gauge);
        const draw::Keep keep;
        fill_gauge();
    }
    draw::surface(gauge, x, y);
    draw::sprite(spr_tplogo, 0, x - 30, y + 30);
    if (board_goal() > 0) draw::sprite(spr_smash_star, 0, x + w, y + level(board_goal()), {0.5, 0.5, 0, goal_colour()});
    write_percent();
}

void obj_tensionbar::fill_gauge() const {
    const double w = draw::sprite_width(spr_tensionbar), h = draw::sprite_height(spr_tensionbar);
    draw::clear(colour::black, 0);
    draw::sprite(spr_tensionbar, 1, 0, 0);
    const auto up_to = [&](double tp, Colour tint) {
        draw::state().colour = tint;
        if (tp > 0) draw::rectangle(3, level(tp), w, h);
    };
    const Colour fill = maxed ? golden : colour::orange;
    // The longer fill is drawn first and the shorter one over it. After a drop from 100 to 50, red
    // stays visible between 50 and 100.
    if (apparent < current) up_to(current, colour::red), up_to(apparent, fill);
    else if (apparent > current) up_to(apparent, colour::white), up_to(current, fill);
    else up_to(current, fill);
    if (global::tensionselect > 0) {
        const bool enough = global::tensionselect <= current;
        draw::state().colour = enough ? colour::white : colour::dark_grey;
        draw::state().alpha = enough ? std::abs(std::sin(tsiner / 8.0) * 0.5) + 0.2 : 0.7;
        // Marks the part that the selected cost would use up: with 80 TP and a cost of 50, the
        // strip from 80 down to 30. If the cost is too high, it covers everything that is left.
        draw::rectangle(3, level(current), w, level(std::max(0.0, current - global::tensionselect)));
        draw::state().alpha = 1;
    }
    if (apparent > 20 && apparent < global::maxtension) draw::sprite(spr_tensionmarker, 0, 0, level(current));
    if (board_goal() > 0) {
        draw::state().colour = goal_colour();
        draw::rectangle(3, level(board_goal()), w, level(board_goal()) + 4);
    }
    draw::sprite(spr_tensionbar, 0, 0, 0);
    // Comes after all other painting, so that the cutout acts on the fills and marks too.
    draw::state().blend = draw::blend::subtract;
    draw::sprite(spr_tensionbar_cutout, 0, 0, 0);
}

void obj_tensionbar::write_percent() {
    const draw::Keep keep;
    scr_loc_set_draw_font("mainbig");
    // The tolerance keeps floor() from losing a whole percent when a rounding error leaves the
    // quotient just below it.
    const int percent = static_cast<int>(std::floor(apparent / global::maxtension * 100 + tolerance));
    maxed = percent >= 100;
    if (maxed) {
        draw::state().colour = colour::yellow;
        draw_text_outline(x - 28, y + 70, "M", colour::black, 2);
        draw_text_outline(x - 24, y + 90, "A", colour::black, 2);
        draw_text_outline(x - 20, y + 110, "X", colour::black, 2);
    } else {
        draw_text_outline(x - 30, y + 70, fmt::format("{}", percent), colour::black, 2);
        draw_text_outline(x - 25, y + 95, "%", colour::black, 2);
    }
}
