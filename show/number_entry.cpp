/*
 * Turns held keys into steps of a number between two limits. step counts how long each direction
 * is held, derives the pace and the size of the steps from this, moves and clamps the number, and
 * then looks at the buttons. Once result is set, step does nothing more; the object is hidden but
 * still exists, so that its creator can read the result.
 */
#include "show/number_entry.hpp"

#include "core/controls.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/view.hpp"
#include "pictures/menu.hpp"
#include "sounds/menu.hpp"
#include "text/choices.hpp"

namespace {

constexpr int usual_pace = 5;  // frames
constexpr struct { int after, pace; } paces[] = {{10, 4}, {20, 3}, {30, 2}, {40, 1}};
constexpr struct { int after, times; } strides[] = {{60, 5}, {100, 10}, {150, 100}, {200, 1000}};

void tick(double pitch) { snd_restart(snd_menu_move, 1, pitch); }
// Gives 0 in the first frame of a press, then 1, 2 and so on. Opposite keys held together both
// give -1.
void count(int& frames_held, bool is_held, bool other_is_held) { frames_held = is_held && !other_is_held ? frames_held + 1 : -1; }

}  // namespace

void obj_numberentry::step() {
    if (result != undecided) return;
    count(up, up_h(), down_h());
    count(down, down_h(), up_h());
    count(right, right_h(), left_h());
    count(left, left_h(), right_h());
    int stride = numinc;
    if (held == 0 || !fasterovertime) pace = usual_pace;
    if (fasterovertime) {
        held = up >= 0 || down >= 0 ? held + 1 : 0;
        // The last row that fits wins, so the rows must ascend: held = 25 gives a pace of 3.
        for (const auto& it : paces)
            if (held > it.after) pace = it.pace;
        for (const auto& it : strides)
            if (held > it.after) stride = numinc * it.times;
    }
    // With a pace of 5, a key acts in frames 0, 5 and 10 of its press.
    const auto acts = [this](int frames_held) { return frames_held >= 0 && frames_held % pace == 0; };
    const int way = acts(up) ? 1 : acts(down) ? -1 : 0;
    const bool stays_at_limit = (num == maxnum && way >= 0) || (num == minnum && way <= 0);  // even if the limit isn't a round number
    if (fasterovertime && stride != 1 && !stays_at_limit) num = static_cast<int>(round_to_multiple(num, stride));
    if (way != 0) move(way * stride, way > 0 ? 1 : 0.9);
    if (acts(right)) move(biginc, 1);
    else if (acts(left)) move(-biginc, 0.9);
    // A step may overshoot: 95 with a biginc of 10 and a maxnum of 100 ends at 100.
    num = std::clamp(num, minnum, maxnum);
    // The arrows already work during this time, the buttons don't.
    if (age < lock_after_text) return void(age++);
    if (button1_p()) tick(1.2), result = num;
    // Comes second, so refusing wins if both buttons are pressed in one frame.
    if (button2_p()) result = refused;
    if (result != undecided) visible = false;
}

void obj_numberentry::move(int by, double pitch) {
    // Silent at the limit, and also for a step of 0, the default of biginc.
    if (by > 0 ? num < maxnum : by < 0 && num > minnum) tick(pitch);
    num += by;
}

void obj_numberentry::draw() {
    draw_frame();
    const draw::Keep keep;
    scr_loc_set_draw_font("mainbig");
    draw::state().align = draw::Align::right;
    const double anchor_x = camerax() + xoff + 314, anchor_y = cameray() + yoff + 68 + 310 * side;
    draw::text(anchor_x + 30, anchor_y, fmt::format("{}", num));
    const auto arrow = [&](double dx, double dy, double turned, bool is_held) {
        draw::sprite(spr_menuarrow_7x4, 0, anchor_x + dx, anchor_y + dy, {2, 2, turned, is_held ? colour::white : colour::grey});
    };
    arrow(39, 12, 180, up_h());
    arrow(39, 24, 0, down_h());
}
