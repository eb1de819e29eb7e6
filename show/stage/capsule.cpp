/*
 * Closes a glass ball around a character and draws the two together. The character and the mode
 * have to be set first; then catch_character() lets the halves glide in, or set_pos() puts them in
 * place at once, and until one of them has run, draw() shows nothing. The halves have separate
 * positions but share their angle and alpha. The punches from inside change the character alone
 * and keep their time in the caller's counter.
 */
#include "show/stage/capsule.hpp"

#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "gfx/shadows.hpp"
#include "overworld/scenery/shakes.hpp"
#include "pictures/heroes.hpp"
#include "pictures/studio.hpp"
#include "rooms/show.hpp"
#include "sounds/impacts.hpp"

namespace {
enum Picture { upper_half = 1, back_of_lower, front_of_lower };
constexpr double size = 1.55, radius = 46;
constexpr double stage_floor = 404;                    // y in the view, below balls that hang
constexpr double in_show_room = 329, closes_at = 195;  // y of all balls in that room, and of those that close

double tilt_of(int mode) {
    switch (mode) {
        case obj_ch3_GSC07_gacha::duzazi: return -180;
        case obj_ch3_GSC07_gacha::daroz_caught:
        case obj_ch3_GSC07_gacha::daroz: return -100;
        default: return -150;
    }
}
}  // namespace

void obj_ball_halves::close(double around_x, double to_x, double to_y, double to_angle) {
    constexpr double comes_from = 40, from_above = 109, from_below = 221;  // pixels to the character's sides; the others: y in the room
    constexpr int time_to_show = 5, time_to_close = 12, time_to_turn = 15;
    const auto glide = [this](double obj_ball_halves::*field, double from, double to) {
        // The field takes its start value at once, so a draw before the tween's first step doesn't
        // show an old position.
        this->*field = from;
        scr_lerpvar(this, field, from, to, time_to_close, ease::cubic);
    };
    scr_lerpvar(this, &obj_ball_halves::ball_alpha, 0, 1, time_to_show);
    glide(&obj_ball_halves::ball_top_pos_x, around_x - comes_from, to_x);
    glide(&obj_ball_halves::ball_top_pos_y, from_above, to_y);
    glide(&obj_ball_halves::ball_bottom_pos_x, around_x + comes_from, to_x);
    glide(&obj_ball_halves::ball_bottom_pos_y, from_below, to_y);
    // The turn waits 21 - 15 = 6 frames and ends in frame 21, nine after the halves have met.
    // ball_angle is read when the turn starts, not when close() is called.
    scr_script_delayed(this, frames_to_close - time_to_turn,
                       [=, this] { scr_lerpvar(this, &obj_ball_halves::ball_angle, ball_angle, to_angle, time_to_turn, ease::back); });
}

obj_ch3_GSC07_gacha::obj_ch3_GSC07_gacha() { depth = layer::standing_at(900); }

// actor_target is used here without a test, so it has to be set before the call.
void obj_ch3_GSC07_gacha::catch_character() {
    init = true;
    close(actor_target->x, actor_target->x + 20, closes_at, tilt_of(mode));
}

void obj_ch3_GSC07_gacha::set_pos(double to_x, double to_y) {
    init = true;
    // For daroz_caught, set_pos(95, 306) puts the ball at x 125 and y 306; in the game show room
    // it goes to y 329, whatever y is passed.
    ball_top_pos_x = ball_bottom_pos_x = to_x + (mode == daroz_caught ? 30 : 20);
    ball_top_pos_y = ball_bottom_pos_y = world::room() == room_ch3_gameshowroom ? in_show_room : to_y;
    ball_angle = tilt_of(mode);
    ball_alpha = 1;
}

void obj_ch3_GSC07_gacha::draw() {
    if (!init || !actor_target) return;
    const auto half = [this](Picture picture, double at_x, double at_y) {
        draw::sprite(spr_dw_tv_gachaball_transparent, picture, at_x, at_y, {size, size, ball_angle, colour::white, ball_alpha});
    };
    if (hangs) {
        draw_standing_shadow(ball_top_pos_x, 2 * radius, cameray() + stage_floor, 1);
        draw_chain();
    }
    // The character goes between the back and the front of the lower half. In another order it
    // would seem to stand before or behind the ball.
    half(back_of_lower, ball_bottom_pos_x, ball_bottom_pos_y);
    draw::sprite(actor_target->sprite, actor_target->frame, actor_target->x, actor_target->y, {2, 2, 0, actor_target->colour});
    half(front_of_lower, ball_bottom_pos_x, ball_bottom_pos_y);
    half(upper_half, ball_top_pos_x, ball_top_pos_y);
}

void obj_ch3_GSC07_gacha::draw_chain() const {
    constexpr double link = 10, gap = 2;
    constexpr Colour steel = rgb(98, 110, 140), edge = rgb(27, 20, 38);
    const draw::Keep keep;
    const double at_x = ball_top_pos_x, ends = ball_top_pos_y - radius;
    const auto piece = [](Colour colour, double left, double top, double right, double bottom) {
        draw::state().colour = colour;
        draw::rectangle(left, top, right, bottom);
    };
    bool from_side = false;
    // Links go up from the ball until the next would lie fully above the view. With the camera at
    // 0 and the ball at 195, the first top is 195 - 46 - 10 = 139 and the last is -1.
    for (double top = ends - link; top > cameray() - link; top -= link, from_side = !from_side) {
        const double half = from_side ? 1 : 3;
        piece(edge, at_x - half - 2, top, at_x + half + 1, top + link - 1);
        piece(steel, at_x - half, top + gap, at_x + half - 1, top + link - 1);
        if (!from_side) piece(edge, at_x - 1, top + 2 * gap, at_x, top + link - 1 - gap);
    }
    piece(edge, at_x - 10, ends - 4, at_x + 9, ends + 5);
    piece(steel, at_x - 8, ends - 2, at_x + 7, ends + 3);
}

Ref<obj_ch3_GSC07_gacha> capsule_for(Ref<> who, int mode, double depth) {
    const Ref<obj_ch3_GSC07_gacha> ball = make<obj_ch3_GSC07_gacha>();
    ball->actor_target = who;
    ball->mode = mode;
    ball->depth = depth;
    return ball;
}

// timer belongs to the caller and starts at 0. A round takes 16 calls: the punch starts at 8, the
// shake comes at 12 and the sound at 14. At 16 the picture stops and timer is 0 again, so the next
// punch starts 8 calls later.
void punch_glass(Ref<> daroz, int& timer, double volume) {
    constexpr int strikes_at = 8, shakes_at = 12, heard_at = 14, over_at = 16;  // frames
    timer++;
    if (timer == strikes_at) {
        daroz->sprite = spr_daroz_trapped_punch;
        daroz->frame = 0;
        daroz->frame_speed = 0.5;
    }
    if (timer == shakes_at) scr_shakeobj(daroz);
    if (timer == heard_at && volume > 0) snd_play_x(snd_impact, volume, 0.8);
    if (timer < over_at) return;
    timer = 0;
    daroz->frame_speed = 0;
}
