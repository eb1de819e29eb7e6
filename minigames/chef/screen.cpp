/*
 * Draws the kitchen with its television in three forms: the show's logo, a countdown with a time
 * bar, and the lessons. Both kitchens draw the background first, then the screen's picture between
 * crt_on() and crt_off(), and last the wall, which covers what reaches beyond the screen. The
 * lessons draw stars through a growing mask, and then a small scene that is painted on a surface
 * of its own and scaled as a whole. Animations advance inside the draw methods, so each object
 * must be drawn once per frame.
 */
#include "minigames/chef/screen.hpp"

#include <numbers>

#include "core/controls.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "fonts.hpp"
#include "gfx/masks.hpp"
#include "gfx/television.hpp"
#include "minigames/chef/prompt.hpp"
#include "pictures/battle_poses.hpp"
#include "pictures/chef.hpp"
#include "pictures/heroes.hpp"
#include "pictures/tv_world.hpp"

static CrtLook television(double time) { return {.texel_x = 1 / (6.0 * draw::frame_width), .time = time}; }

// --- The kitchen ----------------------------------------------------------------------------------------------------------------

void obj_dw_chef_screen::draw() {
    if (con < 0) return;
    const double left = camerax(), top = cameray();
    draw::sprite(spr_dw_kitchen, 0, 0, 0, {2, 2});
    crttimer = std::fmod(crttimer + 0.5, 3);
    crt_on(television(crttimer));
    star_anim += 0.5;
    // fmod keeps the sign, so this runs from 0 down and goes from -639 to -2. The wrap can't be
    // seen as long as the doubled tile fits evenly into 640 and 480.
    bg_speed = std::fmod(bg_speed - 3, 640);
    bg_speed_y = std::fmod(bg_speed_y + 3, 480);
    draw::sprite_tiled(spr_chefs_stars_lit, star_anim, left + bg_speed, top + bg_speed_y, {2, 2});
    // Also drives the logo and the burners, so it advances even without the food.
    food_anim += 0.1;
    if (food_screen) draw_food();
    logo_pos_y = scr_approach(logo_pos_y, target_logo_pos_y, 8);
    draw::sprite(scr_loc_get_sprite("spr_gameshow_screen_chef_logo"), food_anim, left + 188, logo_pos_y + 12, {2, 2});
    crt_off();
    draw::sprite(spr_dw_kitchen_wall, 0, 0, 0, {2, 2});
    for (const double x : {66.0, 574.0}) draw::sprite(spr_chefs_burner, food_anim, x, 226, {2, 2});
    for (int i = 0; i < 14; i++) draw::sprite(spr_chefs_hudscreen4, 0, 98 + 33 * i, 30, {2, 2, 0, colour::yellow, alpha});
}

void obj_dw_chef_screen::draw_food() {
    // One swing takes about 31 frames, as food_anim grows by 0.1 in each. Fork and spoon turn in
    // opposite directions.
    const double left = camerax(), top = cameray(), turn = 6 * std::sin(2 * food_anim);
    for (const double x : {108, 489}) draw::sprite(spr_gameshow_screen_chef_bg, 0, left + x, top, {2, 2});
    for (const double x : {450, 320, 190}) {
        draw::sprite(spr_gameshow_screen_chef_fork, 0, left + x - 16, top + 120, {2, 2, turn});
        draw::sprite(spr_gameshow_screen_chef_spoon, 0, left + x + 16, top + 120, {2, 2, -turn});
    }
    draw::sprite(spr_gameshow_screen_chef_runner, 0, left + 120, top + 140, {3, 2});
    for (double& x : food_x_pos) {
        x -= 3;
        // Two strips take turns. With the view at 0 and 640 wide, one jumps from -1422 to 1416
        // while the other is at -2, so they stay about 1420 apart.
        if (x <= left - 1420) x = camerawidth() + 776;
        draw::sprite(spr_gameshow_screen_chef_food, 0, x, top + 176, {2, 2});
    }
}

// --- The empty one ------------------------------------------------------------------------------------------------------------------

void obj_dw_chef_screen_empty::draw() {
    if (con < 0) return;
    const draw::Keep keep;
    draw::sprite(spr_dw_kitchen, 0, 0, 0, {2, 2});
    crttimer = std::fmod(crttimer + 0.5, 3);
    crt_on({.texel_x = 1 / (2.0 * draw::frame_width), .chromatic_scale = 0.5, .time = crttimer});
    draw_clock();
    // Comes after the bar, whose white is the background for the black number.
    if (countdown) count_down();
    crt_off();
    draw::sprite(spr_dw_kitchen_wall, 0, 0, 0, {2, 2});
}

// Draws the bar as a row of lights, which go out from the right.
void obj_dw_chef_screen_empty::draw_clock() const {
    constexpr double left = 110, width = 420, height = 200, block = 30, seam = 4;
    const double top = cameray(), end = left + width * _progress;
    if (_progress <= 0) return;
    draw::state().colour = colour::white;
    draw::rectangle(left, top, end, top + height);
    if (countdown) return;  // dark seams would disturb its dark numbers
    draw::state().colour = rgb(151, 163, 184);
    // A seam is drawn only if it ends before the bar does. The full bar reaches 530 and gets 13
    // seams, at 136 to 496, for 14 lights; half a bar reaches 320 and gets 6.
    for (double x = left + block - seam; x + seam < end; x += block) draw::rectangle(x, top, x + seam - 1, top + height);
}

void obj_dw_chef_screen_empty::count_down() {
    constexpr int beat = 30;
    if (++countdown_timer % beat == 0) {
        // Shows 3 for 30 frames and 2 for the next 30, and then stays at 1.
        countdown_text = std::clamp(countdown_text - 1, 1, 3);
        // countdown_finished turns true as the 1 appears, and countdown turns false one beat
        // later. The exchange makes sure that this is scheduled only once. Nothing here resets the
        // timer or the text, so an object counts down once.
        if (countdown_text == 1 && !std::exchange(countdown_finished, true)) scr_delay_var(this, &obj_dw_chef_screen_empty::countdown, false, beat);
    }
    draw::state().font = fnt_main;
    draw::state().align = draw::Align::centre;
    draw::state().colour = colour::black;
    draw::text(310, cameray() + 60, fmt::format("{}", countdown_text), {.xscale = 6, .yscale = 6});
}

// --- Lessons -----------------------------------------------------------------------------------------------------------------------

namespace {

constexpr int lesson_time = 90;  // frames until a lesson repeats
constexpr int opening_time = 6;
constexpr double picture_width = 576, picture_height = 250;
constexpr double floor_y = 152, guests_y = 184;  // y in the lesson's picture
// The background is shifted by 152 - 312 = -160, which brings the real floor to the lesson's
// floor.
constexpr double kitchen_floor = 312;            // y of the floor in the real kitchen

void cook(Sprite sprite, double frame, double x, double height = 0) { draw::sprite(sprite, frame, x, floor_y - 40 - height, {2, 2}); }
void stack(double x, int dishes, double bottom) {
    // The index is also the picture, so the lower dishes keep their looks when the stack grows or
    // shrinks.
    for (int i = 0; i < dishes; i++) draw::sprite(spr_chefs_food, i, x, bottom - 12 * i, {2, 2});
}
// Turns a stretch of the lesson into 0 to 1 and holds the ends: share(29, 8, 50) is 21 / 42 = 0.5.
// `from` and `to` must differ.
double share(int time, int from, int to) { return clamp01((time - from) / static_cast<double>(to - from)); }
constexpr double hat_y = floor_y - 84;

void catch_food(int t) {
    const double x = lerp(180, 390, share(t, 8, 50));
    const bool walks = t > 8 && t < 50;
    cook(walks ? spr_rova_chef_walk : spr_rova_chef, t / 4, x);
    stack(x, t >= 60 ? 3 : 2, hat_y);
    // The dish falls to hat_y - 24, exactly where stack() puts the third one, and has the same
    // picture. At 60 the stack takes over without a jump.
    if (t < 60) draw::sprite(spr_chefs_food, 2, 390, lerp(-20, hat_y - 24, share(t, 0, 60)), {2, 2});
    if (t < 16) draw::sprite(spr_chefs_notice, t / 3, 390, 60, {2, 2});
}

void throw_food(int t) {
    // The guest arrives below Rova at 37, one frame before the dishes are let go.
    const double guest = std::max(288.0, 470.0 - 5 * t);
    const bool eats = t >= 46 && t < 66, is_full = t >= 66;
    draw::sprite(is_full ? spr_chefs_guest_leave
                 : eats  ? spr_chefs_guest_eat
                         : spr_chefs_guest_walk,
                 t / 4, guest, guests_y + 20 + (is_full ? 5 * (t - 66) : 0), {2, 2});
    // The first throwing picture holds until 38, then the next three alternate, 4 frames each.
    cook(t < 30 ? spr_rova_chef : spr_rovab_throwplate, t < 38 ? 0 : 1 + (t - 38) / 4 % 3, 288);
    // The stack is on the hat until 30, held in front of Rova until 38, and falls to the guest
    // until 46. Then a dish vanishes every 5 frames: 3 are left at 51, 1 at 61, none at 66.
    if (t < 30) stack(288, 4, hat_y);
    else if (t < 38) stack(312, 4, hat_y + 40);
    else if (t < 66) stack(288, 4 - std::max(0, (t - 46) / 5), lerp(hat_y + 40, guests_y - 30, share(t, 38, 46)));
    // The sine covers almost half a turn from 66 to 89, so the coins rise and come back down just
    // before the lesson repeats.
    for (int i = 0; is_full && i < 6; i++)
        draw::sprite(spr_chefs_coin, i + t / 3, 238 + 20 * i, guests_y - 40 - 30 * std::sin((t - 66) * 0.13) + i % 2 * 12, {2, 2});
}

void jump(int t) {
    const double fire = 20.0 + 7 * t;
    draw::sprite(spr_chefs_fire, t / 2, fire, floor_y, {2, 2});
    // Rova is highest, 76, at 38, just when the fire is at 286, under Rova at 288. Changes to the
    // fire's speed or to these times have to keep the two together.
    const double up = t > 24 && t < 52 ? 76 * std::sin((t - 24) / 28.0 * std::numbers::pi) : 0;
    if (up > 0) cook(spr_rovab_pirouette_plate, t / 3, 288, up);
    else cook(t > 20 && t <= 24 ? spr_rova_chef_squat : spr_rova_chef, 0, 288);
    if (t > 48 && t < 70) draw::sprite(spr_chefs_plus2, 0, 330, floor_y - 50 - (t - 48), {2, 2});
}

void draw_caption(lesson::Lesson which) {
    constexpr double left = 16, top = 10, gap = 12;
    const std::string word = which == lesson::catch_food   ? stringsetloc("CATCH", "chef_lesson_catch")
                             : which == lesson::throw_food ? stringsetloc("THROW", "chef_lesson_throw")
                                                           : stringsetloc("JUMP", "chef_lesson_jump");
    scr_loc_set_draw_font("mainbig");
    draw::state().align = draw::Align::left;
    draw::state().colour = colour::yellow;
    draw::text(left, top, word);
    const double x = left + draw::text_width(word) + gap;
    // The inner call draws the left button first, and its width places the right one.
    if (which == lesson::catch_food) draw_input(button::right, x + draw_input(button::left, x, top), top);
    else draw_input(which == lesson::throw_food ? button::confirm : button::cancel, x, top);
}

}  // namespace

void obj_dw_chef_lessons::open(lesson::Lesson which) {
    shown = which;
    time = 0;
    // A scale of 2 is full size here, since draw_lesson() halves it.
    scr_lerpvar(this, &obj_dw_chef_lessons::tut_xscale, 0, 2, opening_time, ease::sine, ease::out);
    scr_lerpvar(this, &obj_dw_chef_lessons::tut_yscale, 0, 2, opening_time, ease::sine, ease::out);
}
void obj_dw_chef_lessons::close() {
    // Starts from the present scale, so that closing a half-open lesson doesn't make it jump.
    scr_lerpvar(this, &obj_dw_chef_lessons::tut_xscale, tut_xscale, 0, opening_time, ease::sine, ease::in);
    scr_lerpvar(this, &obj_dw_chef_lessons::tut_yscale, tut_yscale, 0, opening_time, ease::sine, ease::in);
}

void obj_dw_chef_lessons::draw() {
    const draw::Keep keep;
    // From 2 to 14 takes 30 frames. Setting target_scale back to 2 shrinks the screen, and nothing
    // is drawn once it gets there.
    screen_scale = scr_approach(screen_scale, target_scale, 0.4);
    if (screen_scale <= 2 && target_scale <= 2) return;
    time = (time + 1) % lesson_time;
    // What is drawn before scr_draw_in_mask_begin() forms the mask, and what follows shows only
    // inside it, so the order matters.
    scr_draw_set_mask(true);
    draw::sprite(spr_dw_chef_tv_frame_mask, 0, camerax() + 314, cameray() + 108, {screen_scale, screen_scale});
    scr_draw_in_mask_begin();
    crttimer = std::fmod(crttimer + 0.5, 3);
    crt_on(television(crttimer));
    star_anim += 0.5;
    // star_anim grows by 0.5 a frame, so the stars move 3 pixels, as fast as on the kitchen's
    // screen.
    draw::sprite_tiled(spr_chefs_stars_lit, star_anim, camerax() - 6 * star_anim, cameray() + 6 * star_anim, {2, 2});
    crt_off();
    scr_draw_in_mask_end();
    // Comes after the mask and the television effect, so neither touches the lesson.
    if (tut_xscale > 0) draw_lesson();
}

void obj_dw_chef_lessons::draw_lesson() {
    if (!picture) picture = draw::Surface(static_cast<int>(picture_width), static_cast<int>(picture_height));
    {
        // Drawing goes to the picture until this block ends. The picture is then complete and can
        // be drawn on the screen below.
        const draw::Onto onto(picture);
        const draw::Keep keep;
        draw::clear(rgb(27, 20, 38), 1);
        // The part of the kitchen around Rova
        for (const Sprite part : {spr_dw_kitchen, spr_dw_kitchen_wall})
            draw::sprite(part, 0, (picture_width - draw::frame_width) / 2, floor_y - kitchen_floor, {2, 2});
        if (shown == lesson::catch_food) catch_food(time);
        if (shown == lesson::throw_food) throw_food(time);
        if (shown == lesson::jump) jump(time);
        draw_caption(shown);
        draw::state().colour = colour::white;
        draw::rectangle(0, 0, picture_width - 1, picture_height - 1, true);
        draw::rectangle(1, 1, picture_width - 2, picture_height - 2, true);
    }
    const double xs = tut_xscale / 2, ys = tut_yscale / 2;
    // Keeps the centre at 320, 168 of the view for any scale: at half size the picture is 288 wide
    // and starts at 176.
    draw::surface(picture, camerax() + 320 - picture_width / 2 * xs, cameray() + 168 - picture_height / 2 * ys, {xs, ys});
}
