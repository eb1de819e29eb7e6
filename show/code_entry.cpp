/*
 * Lets the player dial a code on a row of wheels and judges it after a pause. Until the player
 * confirms, step() turns the keys into changes of the wheels; then it ignores them for a while and
 * compares the wheels with correctcode. The outcome goes into result, and from then on step() does
 * nothing. The object stays in the room after that, so its maker reads result and destroys it.
 */
#include "show/code_entry.hpp"

#include "core/controls.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "pictures/menu.hpp"
#include "sounds/answers.hpp"
#include "sounds/menu.hpp"
#include "text/choices.hpp"

namespace {
constexpr int digits = 6;          // 0 to 5
constexpr int frames_a_digit = 5;  // while up or down is held
constexpr int time_to_judge = 30;
constexpr double wheel_gap = 52, top = 66, lower_side = 310;  // pixels

void tick(double pitch) { snd_restart(snd_menu_move, 1, pitch); }
// Gives 0 in the first frame of a press, so the wheel turns at once and then at 5, 10 and so on.
// Holding both keys sets both counters to -1; when one is let go, the other starts again at 0.
void count(int& frames_held, bool is_held, bool other_is_held) { frames_held = is_held && !other_is_held ? frames_held + 1 : -1; }
}  // namespace

void obj_codeentry::step() {
    if (result != undecided) return;
    // Has to precede turn() and move(), which index the wheels and divide by their number. So
    // correctcode is needed by the first step, with at least one digit.
    wheels.resize(correctcode.size(), '0');
    if (confirmed > 0) {
        if (++confirmed > time_to_judge) decide();
        return;
    }
    count(up, up_h(), down_h());
    count(down, down_h(), up_h());
    if (up >= 0 && up % frames_a_digit == 0) turn(1);
    // Five up is one down on six digits: from 0, (0 + 5) % 6 gives 5, without a negative
    // remainder.
    if (down >= 0 && down % frames_a_digit == 0) turn(digits - 1);
    if (right_p()) move(1);
    else if (left_p()) move(wheels.size() - 1);
    // The wheels can be turned already, but confirm and cancel wait until age has reached
    // lock_after_text.
    if (age < lock_after_text) return void(age++);
    if (button1_p()) {
        confirmed = 1;
        tick(1.2);
    } else if (button2_p() && !noquit) {
        result = refused;
        visible = false;
    }
}

void obj_codeentry::turn(int by) {
    wheels[cursor] = static_cast<char>('0' + (wheels[cursor] - '0' + by) % digits);
    tick(0.9 + 0.04 * (wheels[cursor] - '0'));
}

void obj_codeentry::move(std::size_t by) {
    cursor = (cursor + by) % wheels.size();
    tick(0.8);
}

void obj_codeentry::decide() {
    entrystring = wheels;
    result = wheels == correctcode ? right : wrong;
    snd_play(result == right ? snd_right : snd_wrong);
}

void obj_codeentry::draw() {
    draw_frame();
    const draw::Keep keep;
    scr_loc_set_draw_font("mainbig");
    draw::state().align = draw::Align::centre;
    // Centres the row: three wheels stand at 268, 320 and 372 before the offsets. The cast comes
    // before the subtraction because an unsigned 0 - 1 would wrap while there are no wheels yet.
    const double first = camerax() + xoff + 320 - wheel_gap * (static_cast<double>(wheels.size()) - 1) / 2, y0 = cameray() + yoff + top + lower_side * side;
    for (std::size_t i = 0; i < wheels.size(); i++) {
        const double at = first + wheel_gap * static_cast<double>(i);
        const bool is_turned = i == cursor && confirmed == 0;
        draw::state().colour = result == right ? colour::yellow : result == wrong ? colour::red : is_turned ? colour::white : colour::grey;
        draw::text(at, y0, wheels.substr(i, 1), {2, 2});
        if (!is_turned) continue;
        const auto arrow = [&](double dy, double turned, bool is_held) {
            draw::sprite(spr_menuarrow_7x4, 0, at, y0 + dy, {3, 3, turned, is_held ? colour::yellow : colour::white});
        };
        arrow(-8, 180, up_h());
        arrow(70, 0, down_h());
    }
}
