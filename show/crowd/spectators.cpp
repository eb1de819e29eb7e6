/*
 * Moves and draws the audience, and sets the volume of its noise. Each crowd has a present y that
 * is brought closer to a goal, and draws rows of figures there that sway with `siner`. A camera's
 * crowds get their two heights from init_crowd() and are then shown or hidden; a crowd in a pit
 * derives its heights from its own position and follows `active`. audience_stays_away() overrules
 * `active` and `loud` here, but not a camera's calls, so the camera has to ask it too.
 */
#include "show/crowd/spectators.hpp"

#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/keyboard.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/trophies.hpp"
#include "gfx/masks.hpp"
#include "pictures/effects.hpp"
#include "pictures/searchlights.hpp"
#include "pictures/stage.hpp"
#include "pictures/studio.hpp"
#include "pictures/tv_world.hpp"

namespace {

constexpr double cell = 20;                                        // an area's width at scale 1
constexpr double excited = 0.4;                                    // a swing's pace
constexpr double rising = 0.6, calming = 0.01;                     // shares per frame: of the distance, of the pace
constexpr double pit_above = 280, pit_below = 420, pit_top = 140;  // from a pit's position: y of its crowd when it is up and down, and y of the pit's top

// Sets the pace of a pit's crowd. It stops during talks and scenes, and slows down when the crowd isn't active.
void calm(double& pace, bool active, double full) {
    // A talk stops the swing at once, and an active crowd is back at full pace when it ends.
    // Otherwise 1% is lost per frame, which halves the pace in about 69 frames.
    if (global::interact != 0) pace = 0;
    else if (active) pace = full;
    else pace -= pace * calming;
}

// The rectangle is the mask, so it must be drawn before scr_draw_in_mask_begin(), and the mask
// must end before anything outside it is drawn.
void within(double left, double top, double right, double bottom, const auto& draw_it) {
    scr_draw_set_mask(true);
    draw::rectangle(left, top, right, bottom);
    scr_draw_in_mask_begin();
    draw_it();
    scr_draw_in_mask_end();
}

}  // namespace

bool audience_stays_away() {
    constexpr int too_violent = 5;  // number of violent encounters
    return scr_ch3_violencecheck() >= too_violent;
}

// --- Over the edge -----------------------------------------------------------------------------------------------------------

void obj_dw_teevie_cameras_crowd::init_crowd() {
    shown = y - 60;
    hidden = y + 20;
    current = target = hidden;
}

void obj_dw_teevie_cameras_crowd::step() {
    // Covers a share of the remaining way. From 80 pixels below, the first frame rises by 32
    // pixels, and after 10 frames less than half a pixel is left. Without a frame, the crowd sinks
    // at half that share.
    current += (target - current) * (framed || target < hidden ? 0.4 : 0.2);
    // Moving by shares never quite reaches the goal, so both limits need some slack. Between them
    // `hovers` keeps its value.
    if (current < shown + 0.5) hovers = true;
    if (current > hidden - 1) hovers = false;
    if (hovers) siner += excited;
}

void obj_dw_teevie_cameras_crowd::draw() {
    if (hidden - current < 1) return;
    const double width = xscale * cell, face = 80;
    if (!framed) return draw_rows(std::max(face, width - std::fmod(width, face)));  // nobody is cut in half
    // The back row starts about one face to the left of x, so the rows are drawn one face longer
    // and the mask cuts off the excess.
    within(x, y - 60, x + width - 1, y + 2 * draw::sprite_height(spr_dw_teevie_camera_crowd) + 19, [&] { draw_rows(width + face); });
}

void obj_dw_teevie_cameras_crowd::draw_rows(double width) const {
    constexpr double foot = 68;  // y of the wall's foot, from the crowd's position. The crowd is cut off there
    const double strip = 2 * draw::sprite_width(spr_dw_teevie_camera_crowd), height = draw::sprite_height(spr_dw_teevie_camera_crowd);
    const auto row = [&](double dx, double at_y, Colour tint) {
        // The sprite is drawn at twice its size, so the visible height is halved to get its own
        // pixels. With the top at y - 60 that is (68 + 60) / 2 = 64, or the whole sprite if it is
        // lower. In a frame the mask does the cutting.
        const double top = std::round(at_y), seen = framed ? height : std::clamp((y + foot - top) / 2, 0.0, height);
        for (double at = 0; at < width; at += strip)
            draw::sprite_part(spr_dw_teevie_camera_crowd, siner / 3, {0, 0, std::min(strip, width - at) / 2, seen}, std::round(x + at + dx), top,
                              {2, 2, 0, tint});
    };
    // The darker back row comes first, so that the front row covers it. Their swings have
    // different periods, which keeps them from moving as one.
    row(std::cos(siner / 4) * 8 - 80, current - std::abs(std::sin(siner / 4) * 4), merge_colour(colour::white, colour::black, 0.5));
    row(std::cos(siner / 3) * 6 - 8, current + 10 + std::sin(siner) * 4, colour::white);
}

// --- In front ------------------------------------------------------------------------------------------------------------------

void obj_dw_teevie_cameras_cheer::init_crowd(double up, double down) {
    shown = up;
    base = hidden = down;
}
void obj_dw_teevie_cameras_cheer::move(double from, double to, double sway, double pace) {
    siner_speed = sway;
    anim_speed = pace;
    scr_lerpvar(this, &obj_dw_teevie_cameras_cheer::base, from, to, 15, ease::quad, ease::out);
}

void obj_dw_teevie_cameras_cheer::step() {
    // A pit's crowd doesn't use move() but follows its goal here. Of the 140 pixels it rises 84 in
    // the first frame, but sinks only 14.
    if (pit) {
        const bool up = active && !audience_stays_away();
        calm(siner_speed, up, excited);
        calm(anim_speed, up, 0.2);
        const double goal = y + (up ? pit_above : pit_below);
        base += (goal - base) * (up ? rising : 0.1);
    }
    siner += siner_speed;
    anim += anim_speed;
}

void obj_dw_teevie_cameras_cheer::draw() {
    // init_crowd() isn't called for a pit, so `hidden` means nothing there; draw_framed() decides
    // whether its crowd can be seen.
    if (!pit && base >= hidden) return;
    if (framed || (scr_debug() && tavik_kb_check('P'))) return draw_framed();  // in debug mode, P frames every crowd
    draw_open();
    if (fade_width <= 0) return;
    const double left = x + fade_x, top = y + fade_y;
    // Two layers of the same gradient make the dark area denser.
    for (int i = 0; i < 2; i++) draw::sprite_stretched(spr_gradient20, 0, left, top, fade_width, 160, {.colour = colour::black});
}

// Draws a row of figures. Every second one has another height.
void obj_dw_teevie_cameras_cheer::draw_row(const Row& it) const {
    const double wide = 1.8 + std::sin(siner) * 0.2, tall = 2 + std::sin(siner) * 0.1;
    for (int i = 0; i < it.count; i++) {
        const double drift = it.drifts ? std::cos((siner + 80 * i) / 4) * 8 : 0,
                     height = (i % 2 ? it.odd_y : it.even_y) + std::sin(siner + it.swing_lead * i) * it.bob;
        draw::sprite(it.who, it.picture + it.pictures_further * i, x + it.first_x + it.figure_gap * i + drift, base + height, {wide, tall});
    }
}

void obj_dw_teevie_cameras_cheer::draw_open() const {
    constexpr double room = 126;                                                  // for a figure
    // An area of 640 pixels has room for 5 figures, so there are 4 in the front row and 6, 5 and 6
    // in those behind. The narrowest area still gets 1 in front.
    const int figures = std::max(1, static_cast<int>(xscale * cell / room) - 1);  // in the front row; the others are longer
    draw_row({spr_gameshow_crowd_b, figures + 2, 0, 126, -20, -10, 8, anim * 1.5, true});
    draw_row({spr_gameshow_crowd_a, figures + 1, 40, 132, 20, 0, 8, anim});
    draw_row({spr_gameshow_crowd_b, figures + 2, 40, 120, 0, 30, 8, anim + 0.6, false, 20});
    draw_row({spr_gameshow_crowd_a, figures, 88, 140, 30, 10, 1, anim + 0.8, false, 0, 2});
}

// Draws the crowd in a pit, which looks up: two rows of faces, those in front between the others.
void obj_dw_teevie_cameras_cheer::draw_faces(double width) const {
    constexpr double wide = 80, tall = 68;
    const auto row = [&](int count, double higher, Colour tint) {
        const double apart = width / count;
        for (int i = 0; i < count; i++) {
            const double left = x + apart * (i + 0.5) - wide / 2, hop = 6 * std::abs(std::sin(siner + higher + i));
            // Takes the left and the right half of the sprite in turn. The two rows' counts differ
            // by one, so adding `count` makes them start with different halves.
            const draw::Part one{(i + count) % 2 * wide / 2, 0, wide / 2, tall / 2};
            draw::sprite_part(spr_dw_teevie_camera_crowd, anim + i, one, std::round(left), std::round(base - higher - hop), {2, 2, 0, tint});
        }
    };
    // At 320 pixels there are 5 faces behind and 4 in front. Below 80 pixels `fit` is 0: one face
    // behind, none in front.
    const int fit = static_cast<int>(width / wide);
    row(fit + 1, 110, merge_colour(colour::white, colour::black, 0.4));
    row(fit, 56, colour::white);
}

// Draws as many figures as fit into the opening, and a dark edge at its bottom.
void obj_dw_teevie_cameras_cheer::draw_framed() const {
    // 0 when the crowd is down, 1 when it is up. In a pit, a base of y + 350 gives (420 - 350) /
    // 140 = 0.5. The dark edge fades in with it.
    const double down = pit ? y + pit_below : hidden, up = pit ? y + pit_above : shown, risen = clamp01((down - base) / (down - up));
    if (risen <= 0) return;
    const double width = xscale * cell, right = x + width - 1, top = y + pit_top, bottom = top + 159;
    const auto fill = [&](Sprite who, double room, double first_x, double odd_y, double even_y, double bob, double picture) {
        const int count = static_cast<int>(room / (2 * draw::sprite_width(who)));
        if (count > 0) draw_row({who, count, first_x, room / count, odd_y, even_y, bob, picture});
    };
    within(x, top, right, bottom, [&] {
        // Returns from the lambda only, so a pit gets its dark edge as well.
        if (pit) return draw_faces(width);
        fill(spr_gameshow_crowd_b, width - 10, 68, -20, -10, 8, anim * 1.5);
        fill(spr_gameshow_crowd_a, width, 88, 20, 0, 8, anim);
        fill(spr_gameshow_crowd_b, width, 58, 20, 0, 8, anim + 0.6);
        fill(spr_gameshow_crowd_a, width - 60, 148, 30, 10, 1, anim + 0.8);
    });
    // The two ends share a narrow opening: at 100 pixels each is 50 wide, and the loop below has
    // nothing to fill.
    const double end = std::min(60.0, width / 2), dark = bottom - 59, piece = 2 * draw::sprite_width(spr_pit_dark);
    draw::sprite_part(spr_pit_dark_end, 0, {0, 0, end / 2, 30}, x, dark, {2, 2, 0, colour::white, risen});
    draw::sprite_part(spr_pit_dark_end, 0, {0, 0, end / 2, 30}, x + width, dark, {-2, 2, 0, colour::white, risen});
    for (double at = end; at < width - end; at += piece)
        draw::sprite_part(spr_pit_dark, 0, {0, 0, std::min(piece, width - end - at) / 2, 30}, x + at, dark, {2, 2, 0, colour::white, risen});
}

Ref<obj_dw_teevie_cameras_cheer> fill_pit(double left, double top, double width) {
    // The opening begins pit_top below the crowd's position, so the position is moved up by as
    // much. The crowd starts at its lower height and waits for `active`.
    const Ref<obj_dw_teevie_cameras_cheer> guests = make<obj_dw_teevie_cameras_cheer>(left, top - pit_top);
    guests->pit = guests->framed = true;
    guests->xscale = width / cell;
    guests->base = guests->y + pit_below;
    guests->depth = layer::stage_floor;
    return guests;
}

// --- Noise ---------------------------------------------------------------------------------------------------------------------

void obj_crowd_noise::create() {
    visible = false;
    noise = snd_init("dazaze_audience.ogg");
    playing = mus_loop_ext(noise, 0, 1);
}
void obj_crowd_noise::step() {
    // The volume goes on changing while the player is held, when just the output is silent. So the
    // noise is back at its proper level as soon as the player is free.
    volume += ((loud && !audience_stays_away() ? 1 : 0) - volume) * (loud ? 0.25 : fade_share);
    mus_volume(playing, global::interact == 0 ? volume : 0);
}
void obj_crowd_noise::clean_up() { snd_free(noise); }
