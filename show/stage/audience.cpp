/*
 * Moves and draws the crowd. Scenes set requests, step() clears each one as it starts the matching
 * movement, and timed changes of `base_y_pos` then carry it out over the next frames. draw()
 * places all figures relative to that height and advances `siner`, which drives both their swaying
 * and their sprites.
 */
#include "show/stage/audience.hpp"

#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "cutscene/verbs.hpp"
#include "pictures/stage.hpp"
#include "pictures/studio.hpp"
#include "show/stage/roses.hpp"

namespace {
constexpr double crowd_depth = layer::standing_at(400), rose_depth = layer::standing_at(398);
constexpr double seen_at = 450;           // below the view's upper edge
constexpr double hidden_at = 150;         // below its lower one
constexpr int tween = 10, cheering = 60;  // frames
constexpr double jump = 22, usual_pace = 0.15, wild_pace = 0.3;

double view_bottom() { return cameray() + cameraheight(); }
}  // namespace

void obj_ch3_audience::create() {
    depth = crowd_depth;
    base_y_pos = view_bottom() + 200;
}

void obj_ch3_audience::step() {
    if (!audience_active) return;
    // Reading and clearing in one step makes a request start its movement once and not anew in
    // every frame.
    if (std::exchange(audience_show, false))
        scr_lerpvar(this, &obj_ch3_audience::base_y_pos, base_y_pos, target_y_pos > 0 ? target_y_pos : cameray() + seen_at, tween, ease::back, ease::out);
    if (std::exchange(audience_hide, false)) sink(22);
    if (std::exchange(audience_hide_slow, false)) sink(88);
    // The timer runs only while roses are thrown, and is refilled before the throw.
    if (rose_throw && --rose_throw_timer <= 0) {
        rose_throw_timer = rose_throw_time;
        throw_rose();
    }
    if (std::exchange(audience_bounce, false)) jump_up();
}

// Starts from the current height, so it also works while the crowd is still rising.
void obj_ch3_audience::sink(int frames) {
    scr_lerpvar(this, &obj_ch3_audience::base_y_pos, base_y_pos, view_bottom() + hidden_at, frames, ease::cubic, ease::out);
}

// The crowd rises for 10 frames, starts down after 60 and is back at 70. `audience_bounce_stop`
// becomes true one frame later, at 71.
void obj_ch3_audience::jump_up() {
    audience_bounce_stop = false;
    scr_delay_var(this, &obj_ch3_audience::audience_bounce_stop, true, tween + cheering + 1);
    const double stood = base_y_pos;
    const Ref<obj_ch3_audience> they = this;
    const auto go = [they](double from, double to) { scr_lerpvar(they, &obj_ch3_audience::base_y_pos, from, to, tween, ease::back, ease::out); };
    const auto change_pace = [they](double from, double to) { scr_lerpvar(they, &obj_ch3_audience::siner_speed, from, to, tween); };
    go(stood, stood - jump);
    change_pace(siner_speed, wild_pace);
    scr_script_delayed(this, cheering, [=] {
        // The pace returns to the usual one even if the crowd no longer comes down from the jump.
        change_pace(wild_pace, usual_pace);
        if (same(they->base_y_pos, stood - jump)) go(stood - jump, stood);  // else it has been hidden meanwhile
    });
}

void obj_ch3_audience::throw_rose() const {
    const Ref<obj_darudrose_alt> rose = make<obj_darudrose_alt>(camerax() + chance::whole(0, 500), view_bottom() + 40);
    // Without the full width, the landing place stays 100 pixels further from the right edge.
    rose->endx = camerax() + chance::whole(100, static_cast<int>(camerawidth()) - (rose_throw_full_width ? 80 : 180));
    rose->endy = cameray() + roses_land_at + chance::whole(0, 5);
    rose->jumptime = 20 + chance::whole(0, 5);
    rose->jumpheight = 100 + chance::whole(0, 50);
    rose->depth = rose_depth;
}

void obj_ch3_audience::draw() {
    if (!audience_active) return;
    // A pause stops only the swaying. The crowd is still drawn, and step() can still move it.
    if (!audience_pause) siner += siner_speed;
    const double left = camerax(), sway = std::sin(siner), slow = std::sin(2 * siner), quick = std::sin(4 * siner);
    // Four overlapping rows, the rear one first. The different multiples of `siner` keep them from
    // moving in step, and `i` shifts the animation from one neighbour to the next.
    for (int i = 0; i < 4; i++) draw_figure(spr_gameshow_crowd_a, i + 0.1, left + 200 * i + 2 * sway, base_y_pos + 8 * quick + 2 * i);
    for (int i = 0; i < 3; i++) draw_figure(spr_gameshow_crowd_a, i + 0.1, left + 120 + 200 * i + 4 * sway, base_y_pos + 20 + 6 * slow + 2 * i);
    for (int i = 0; i < 4; i++) draw_figure(i % 2 ? spr_gameshow_crowd_c : spr_gameshow_crowd_b, i + 0.1, left + 50 + 180 * i + sway, base_y_pos - 12);
    for (int i = 0; i < 5; i++) draw_figure(i % 2 ? spr_gameshow_crowd_b : spr_gameshow_crowd_c, i + 0.4, left + 160 * i + sway, base_y_pos + 4 * slow + 2 * i);
}

void obj_ch3_audience::draw_figure(Sprite figure, double ahead, double at_x, double at_y) const {
    // Even coordinates suit sprites at double size.
    draw::sprite(figure, siner + ahead, scr_even(at_x), scr_even(at_y), {base_x_scale, base_y_scale, 0, blend_mode});
}

// Only sets variables, so the crowd must be active for the request to be acted on. Sinking works
// in spite of the pause, because step() doesn't look at it.
void c_show_audience(Ref<obj_ch3_audience> audience, bool shown) {
    c_var_instance(audience, &obj_ch3_audience::audience_pause, !shown);
    c_var_instance(audience, shown ? &obj_ch3_audience::audience_show : &obj_ch3_audience::audience_hide, true);
}
