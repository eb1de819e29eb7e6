/*
 * Paints the show's backdrop in layers from back to front and moves waiting points from addscore
 * to myscore while it does so. Each draw() first adjusts the speed of all motion, then paints, and
 * counts exactly once, even when a game hides the picture. The phase siner and the offset scrollx
 * are shared by almost all layers, so changing the rate slows or starts them together. The stage's
 * life follows the battle controller's.
 */
#include "enemies/darud/stage.hpp"

#include "battle/controller.hpp"
#include "core/colours.hpp"
#include "core/language.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "enemies/darud/host.hpp"
#include "fonts.hpp"
#include "pictures/host.hpp"
#include "sounds/tv.hpp"
#include "text/captions.hpp"

namespace {

constexpr double middle = 314, line_every = 70;  // pixels
constexpr double horizon = 132, floor_ends = 288, edge = 16, edge_ends = 344, hall_begins = 360;
constexpr double score_left = 125, score_length = 390, score_top = 35, score_bottom = 125;
constexpr double banner_x = 318;
constexpr double wall = 120, hall_right = 520;  // the score is between them
constexpr Colour long_line = rgb(217, 172, 148), short_line = rgb(73, 52, 96);

double words_y() { return langopt(50.0, 46.0); }  // Japanese letters reach further down

void write(double x, double y, double xscale, double yscale, const std::string& words, Colour rim = colour::blue) {
    draw_text_transformed_outline(camerax() + x, cameray() + y, words, xscale, yscale, rim);
}
void write_number(double x, double y, double xscale, const std::string& digits, Colour rim = colour::blue) {
    const draw::Keep keep;
    draw::state().font = fnt_8bit;  // the Japanese font's digits are only half as wide, and their outline fills a 0
    write(x, y, xscale, 1.5, digits, rim);
}
void fill(double x1, double y1, double x2, double y2) { draw::rectangle(camerax() + x1, cameray() + y1, camerax() + x2, cameray() + y2); }

}  // namespace

obj_darud_enemy_bg::obj_darud_enemy_bg() { depth = layer::behind_everybody; }

// The stage is destroyed with the battle, not with the host: the party's victory still takes place on it.
void obj_darud_enemy_bg::step() {
    const bool fights = exists<obj_battlecontroller>();
    // The stage may exist before the controller does. Only a controller that was seen in the step
    // before and is now gone ends the stage.
    if (has_begun && !fights) return destroy();
    has_begun = fights;
}

void obj_darud_enemy_bg::draw() {
    const draw::Keep keep;
    scr_loc_set_draw_font("8bit");
    draw::state().align = draw::Align::centre;
    keep_pace();
    // Counting goes on behind a game, though nothing is painted.
    if (is_hidden()) return count();
    const double x = camerax(), y = cameray();
    draw::sprite_tiled(spr_darud_stage_pattern, siner / 3, x + siner, y + siner, {2, 2});
    draw::sprite(spr_darud_stage_band, 0, x, y, {1, 2});
    draw::sprite(spr_darud_stage_band, 0, x + 80, y, {6, 0.3});
    draw::sprite(spr_darud_stage_band, 0, x + 560, y, {1, 2});
    draw_score();
    count();
    draw_floor();
    draw::sprite(spr_darud_stage_ledge, 0, x, y + 48, {2, 2});
    draw::sprite(spr_darud_stage_garland, 0, x + 3 * std::sin(siner / 8), y + 56 + std::cos(siner / 8), {2, 2});
    const Colour bottom = scr_make_color_hsv(110, 255, 220), gradient[4] = {colour::navy, colour::navy, bottom, bottom};
    // The two side walls come after the score bar, so a bar that grows past 1000 points disappears
    // behind the right one: 1100 points would reach to about 554, and the wall begins at 520.
    draw::rectangle(x, y, x + wall, y + 130, gradient);
    draw::rectangle(x + hall_right, y, x + 641, y + 130, gradient);
    draw_banner();
    draw::sprite(spr_darud_stage_score, siner / 12, x, y + 12, {2, 2});
    draw_audience();
    // This comes after the audience and cuts the guests off at the front of the hall.
    draw::state().colour = colour::black;
    fill(0, hall_begins, 650, cameraheight());
}

// Drawn last, so that the host's fist and nose don't cover the points that are still to be counted. While he speaks, they would cover his words. In
// the last stand, points no longer count.
void obj_darud_enemy_bg::draw_end() {
    const Ref<obj_darud_enemy> host = the<obj_darud_enemy>();
    const Ref<obj_darud_zoom> air = the<obj_darud_zoom>();
    if (same(addscore, 0) || !host || host->speaks() || host->is_finale || (air && air->shows_game())) return;
    const draw::Keep keep;
    scr_loc_set_draw_font("8bit");
    draw::state().align = draw::Align::centre;
    const double pulse = 0.2 * std::sin(siner / 6);
    const bool is_won = addscore > 0;
    const Colour rim = is_won ? colour::blue : colour::red;
    write(is_won ? 434 : 430, words_y(), (is_won ? 0.7 : 1) + pulse, 1.5, is_won ? stringsetloc("bonus", "host_bonus") : stringsetloc("bet", "host_bet"), rim);
    // Only a gain needs a sign added; a stake is below 0 and brings its own minus.
    write_number(430, 80, 1 + pulse, fmt::format("{}{:.0f}", is_won ? "+" : "", addscore), rim);
}

// True while a game covers the stage.
bool obj_darud_enemy_bg::is_hidden() const {
    const Ref<obj_darud_zoom> air = the<obj_darud_zoom>();
    const Ref<obj_darud_enemy> host = the<obj_darud_enemy>();
    return air && air->con == obj_darud_zoom::running && !(host && host->is_finale);
}

void obj_darud_enemy_bg::keep_pace() {
    constexpr double share = 0.12, close_enough = 0.02;
    // Each frame closes 12% of the gap between rate and goal. Near the goal the rate snaps to it
    // and the wish is cleared, as the gap alone would never quite reach 0. Stopping from full
    // speed takes 31 frames, since 0.88 to the power of 31 is the first to fall below 0.02.
    const auto ease = [this](int& wish, double goal) {
        rate += (goal - rate) * share;
        if (std::abs(goal - rate) > close_enough) return;
        rate = goal;
        wish = 0;
    };
    // If both wishes are set, stopping goes first, and the start waits until that wish is cleared.
    if (slowdown == 1) ease(slowdown, 0);
    else if (speedup == 1) ease(speedup, 1);
    if (!paused) siner += rate;
}

void obj_darud_enemy_bg::draw_score() {
    // The bar's opacity swings between 0.16 and 0.24 in motion and fades away by 0.04 per frame
    // when the stage stops.
    fill_alpha = slowdown == 1 || same(rate, 0) ? std::max(0.0, fill_alpha - 0.04) : 0.2 + 0.04 * std::sin(siner / 6);
    draw::state().alpha = fill_alpha;
    // 500 points end the bar at 125 + 390 / 2 = 320, give or take one pixel of wobble.
    const double reached = score_left + score_length * myscore / maxscore + std::sin(siner / 4);
    fill(score_left, score_top, reached, score_bottom);
    draw::state().colour = rgb(248, 216, 120);  // the bar's edge
    draw::state().alpha = std::min(1.0, 4 * fill_alpha);
    fill(reached - 4, score_top, reached, score_bottom);
    draw::state().colour = colour::white;
    draw::state().alpha = 1;
    const double breath = std::sin(siner / 4);
    if (minigametimecon == no_banner) {
        write_number(320, 80, 2 + 0.3 * breath, fmt::format("{:.0f}", myscore));
        write(320, words_y(), 1.6 + 0.05 * breath, 1.5 + 0.1 * breath, stringsetloc("SCORE", "host_score"));
    }
}

// Points won are counted in the party's turn, a stake is taken at once.
void obj_darud_enemy_bg::count() {
    constexpr double few_points = 20;
    constexpr int fast_count = 10;  // points per frame
    const int steps = addscore > few_points ? fast_count : 1;
    // Each step moves one point across, so total() stays the same. 45 points take three frames of
    // ten and then fifteen of one. addscore has to be a whole number: 0.5 would become -0.5 here,
    // be turned back by the next line and never be used up.
    for (int i = 0; i < steps && addscore > 0 && global::mnfight == side::idle; i++) addscore--, myscore++;
    if (addscore < 0) addscore++, myscore--;
}

// The floor: rows of stars, and lines that run towards the viewer and turn down over an edge of light bulbs.
void obj_darud_enemy_bg::draw_floor() {
    // The offset wraps at the distance between two lines, where each line stands exactly in its
    // neighbour's old place, so no jump shows.
    if (!paused) scrollx = std::fmod(scrollx + 3 * rate, line_every);
    const double x = camerax(), y = cameray();
    double row = horizon;
    for (const auto& [stars, pace] : {std::pair{spr_darud_floor_far, 0.6}, {spr_darud_floor_middle, 0.75}, {spr_darud_floor_near, 0.9}}) {
        // Nearer rows move faster, which gives depth. The first star is drawn one width to the
        // left, so that no gap opens at the screen's edge.
        const double every = 2 * draw::sprite_width(stars), moved = scr_even(std::fmod(3 * siner * pace, every));
        for (double at = moved - every; at < camerawidth(); at += every) draw::sprite(stars, 0, x + at, y + row, {2, 2});
        row += 2 * draw::sprite_height(stars);
    }
    draw::sprite(spr_darud_stage_edge, siner / 12, x, y + floor_ends, {2, 2});
    for (int i = -9; i <= 8; i++) {
        // Lines are half as far apart at the horizon as at the front, so they spread towards the
        // viewer. For i = 2 and scrollx = 10, the line runs from 314 + 75 to 314 + 150.
        const double far = middle + (i * line_every + scrollx) / 2, near = middle + i * line_every + scrollx;
        draw::state().colour = long_line;
        draw::line(x + far, y + horizon + std::sin(2 + far / 120), x + near, y + floor_ends, 2);
        draw::state().colour = short_line;
        draw::line(x + near, y + floor_ends + edge, x + near, y + edge_ends, 2);
    }
    draw::state().colour = colour::white;
}

void obj_darud_enemy_bg::draw_banner() {
    // Resetting the timer here lets the next banner begin with frame 1, which plays the sound.
    if (minigametimecon == no_banner) return void(minigametimetimer = 0);
    constexpr double white_in = 5;
    const int t = ++minigametimetimer;
    if (minigametimecon == flashes) {
        if (t == 1) snd_play(snd_its_tv_time);
        whitefgalpha = std::min(1.0, t / white_in);
        // The white is full from frame 5 and hides the moment at which the score's words give way
        // to the banner's. The timer restarts, so the white is gone five frames later.
        if (t == 10) minigametimecon = fades, minigametimetimer = 0;
    } else {
        if (minigametimecon == fades) whitefgalpha = std::max(0.0, 1 - t / white_in);
        if (t == 60) minigametimecon = stays;
        const double breath = std::sin(siner / 4);
        write(banner_x, 66, 1.6 + 0.05 * breath, 1.5 + 0.1 * breath, stringsetloc("GAME TIME!", "host_game_time"));
    }
    draw::state().alpha = whitefgalpha;
    fill(wall, 30, hall_right, 130);
    draw::state().alpha = 1;
}

void obj_darud_enemy_bg::draw_audience() const {
    for (const int first : {-12, -11})  // two rows
        for (int i = first; i <= first + 20; i += 2) {
            // When scrollx wraps from 70 to 0, x jumps by 105, three times the 35 pixels between
            // neighbours of the two rows. Picture, sway and height depend on x and not on i, so
            // the guest who takes over a place looks like the one before him.
            const double x = middle + 35 * i + 1.5 * scrollx;
            draw::sprite(spr_darud_stage_guest, std::abs(x / 60), camerax() + x,
                         cameray() + audience_y_pos + 12 * std::sin(siner / 12 + x / 80) + 8 * std::sin(x / 20), {2, 2});
        }
}
