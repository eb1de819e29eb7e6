// A gunman comes up behind the blind, looks out, turns red, aims and shoots. While he leans out, he acts twice per frame. If the window opens in
// frame 0, he is visible from frame 5 on, leans out in 13, shoots in 28 and has closed the window in 69.
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "minigames/shootout/shootout.hpp"
#include "minigames/shootout/train.hpp"
#include "minigames/shootout/window.hpp"
#include "pictures/shootout.hpp"
#include "show/points_box.hpp"

namespace {

// Durations in steps of gunman_acts(), which can run twice per frame.
constexpr int looks_out_for = 10, thinks_for = 30, aims_for = 10, holds_gun_for = 23, spike_shown_for = 10, reels_for = 15;
// Counted by timerb in gunman_leaves(), not by char_timer.
constexpr int turned_away_at = 9, ducks_at = 13;
constexpr int beginners_chance = 120;  // additional steps in the lesson
// Added to thinks_for while tutorialorder is 1, it gives 100029 steps: in practice this gunman
// does not shoot and waits to be hit.
constexpr int for_ever = 99999;

// From 40 he rises through 30, 20, 10 and 0 to -8. gunman_waits() shakes the window when he is at
// exactly 0, so the start must remain a multiple of the speed.
constexpr double below_window = 40, resting_y = -8, rise_speed = 10;  // pixels
constexpr int takes_aim = 3;                                          // the sprite's frame in which he bends down to his gun
constexpr int still_calm = 10;
constexpr double reddest = 0.7;  // before he aims

}  // namespace

// Goes by the picture, not by char_state, and includes the party's picture. A gunman who is hit or
// has turned away does not count.
bool obj_shootout_window::leans_out() const {
    return char_sprite == spr_shootout_gunman_ready || char_sprite == spr_shootout_gunman_aim || char_sprite == spr_shootout_gunman_shoot ||
           char_sprite == spr_shootout_rova_popout;
}

// Steps until he aims: 30 in the game, 150 in the lesson.
int obj_shootout_window::patience() const {
    if (!game->tutorialmode) return thinks_for;
    return thinks_for + (game->tutorialorder == 1 ? for_ever : beginners_chance);
}

void obj_shootout_window::gunman_waits() {
    // The tests for 0 in these states come after char_timer++, so a new state has to start with
    // the timer at -1.
    if (char_timer == 0) char_sprite = spr_shootout_gunman_idle, char_imgindex = 0;
    hit = false;
    if (char_sprite == spr_shootout_gunman_idle && char_y > resting_y) {
        char_y = std::max(resting_y, char_y - rise_speed);
        if (same(char_y, 0)) windowshaketimer = 10;  // he bumps into the frame
    }
    if (char_timer > 0) raise_blind();
    if (char_timer > looks_out_for) char_sprite = spr_shootout_gunman_ready;
    if (char_timer >= patience()) set_char_state(aims);
}

void obj_shootout_window::gunman_scores() {
    const Ref<obj_shootout_text> text = make<obj_shootout_text>(x, y - 30);
    text->depth = game->depth - 1;
    text->text = "+1";
    text->colour = colour::yellow;
    const Ref<obj_dw_points_fake_ui> shown = the<obj_dw_points_fake_ui>(), box = shown ? shown : make<obj_dw_points_fake_ui>();
    box->xx = camerax() + 20, box->yy = cameray() + 20;
    box->alarm[0] = 60;
    box->add_points(1);
    box->show_point_increase();

    constexpr int last_of_lesson = 3, longer_delay = 34;
    // Equality after the increment sets the delay once, at the third hit. From then on
    // run_pattern() lets several gunmen appear, and open_window() shortens the delay again.
    if (++game->hitcount == last_of_lesson && game->tutorialmode) game->windowdelay = longer_delay;
}

// Turns away at 9, which ends the leaning out. From 13 on he hops before he drops: -8, -10, -14,
// -4, 6 and so on up to 56 at step 21, where the window starts to close.
void obj_shootout_window::gunman_leaves() {
    if (++timerb < turned_away_at) return;
    char_sprite = spr_shootout_gunman_idle;
    lower_blind();
    if (timerb >= ducks_at) char_y += timerb == ducks_at ? -2 : timerb == ducks_at + 1 ? -4 : rise_speed;
    constexpr double out_of_sight = 50;
    if (char_y <= out_of_sight) return;
    // timerb is cleared for the next gunman at this window, as nothing else here resets it.
    timerb = 0;
    begin_closing();
}

void obj_shootout_window::show_gunman(draw::Point at, bool in_front) {
    gunman_acts();
    run_gunman_picture();
    // A call for the layer behind still advances him but draws nothing while he leans out. Calls
    // for both layers in one frame thus give him two steps and one picture.
    if (leans_out() && !in_front) return;
    // In the idle state, step 25 of 30 gives (25 - 10) / 30 = 0.5. During the lesson's longer wait
    // the value would approach 1, so it is capped at 0.7, and full red remains the sign that he is
    // aiming.
    const double anger = char_state == aims || char_state == shoots ? 1 : char_state == idle ? (char_timer - still_calm) / double(patience()) : 0;
    const double red = char_state == idle ? std::clamp(anger, 0.0, reddest) : anger;
    draw::sprite(char_sprite, char_imgindex + tolerance, at.x + char_x, at.y + char_y, {2, 2, 0, merge_colour(colour::white, colour::red, red)});
}

void obj_shootout_window::gunman_acts() {
    char_timer++;
    switch (char_state) {
        case comes:
            // This state lasts one step, so the gunman is counted once.
            set_char_state(idle);
            game->gunmen++;
            char_sprite = spr_shootout_gunman_idle;
            char_imgindex = 0;
            char_x = 5, char_y = below_window;
            break;
        case idle:
            char_x = 0;
            gunman_waits();
            break;
        case aims:
            if (char_timer >= aims_for / 2) char_sprite = spr_shootout_gunman_aim;
            if (char_timer >= aims_for) set_char_state(shoots);
            break;
        case shoots:
            if (char_timer == 0) {
                char_sprite = spr_shootout_gunman_shoot, char_imgindex = 0;
                // Tied to the state's first step, so that he fires once in the 23 steps for which
                // he holds the gun.
                fire();
            }
            if (char_timer >= holds_gun_for) set_char_state(goes), char_y = resting_y;
            break;
        case is_hit:
            char_x = char_y = 0;
            if (char_timer == 0) {
                char_sprite = spr_shootout_gunman_hit, char_imgindex = 0;
                show_hit_spike = true;
                gunman_scores();
            }
            if (char_timer == spike_shown_for) show_hit_spike = false;
            if (char_timer == reels_for) set_char_state(goes), char_y = resting_y;
            break;
        case goes: gunman_leaves(); break;
        default: break;
    }
}

void obj_shootout_window::run_gunman_picture() {
    const auto play = [&](double pace, double last) { char_imgindex = std::min(last, char_imgindex + pace); };
    // Remembers whether takes_aim is still ahead. The 8 pixels are then added to char_y just once,
    // in the step that crosses it, taking him from -8 to 0.
    const bool stood = !at_least(char_imgindex, takes_aim);
    if (char_sprite == spr_shootout_gunman_hit) play(0.5, 8);
    if (char_sprite == spr_shootout_gunman_shoot) play(0.25, 2);
    if (char_sprite == spr_shootout_gunman_ready) {
        play(1.0 / 3, 4);
        if (stood && at_least(char_imgindex, takes_aim)) char_y -= resting_y;
    }
}
