// The shootout from the train's arrival to the ride into the sunset.
#include "minigames/shootout/shootout.hpp"

#include "battle/balloons.hpp"
#include "battle/flash.hpp"
#include "core/controls.hpp"
#include "core/easing.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/language.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "flags/west.hpp"
#include "gfx/afterimages.hpp"
#include "gfx/fades.hpp"
#include "minigames/banner.hpp"
#include "minigames/results.hpp"
#include "minigames/shootout/props.hpp"
#include "minigames/shootout/shots.hpp"
#include "minigames/shootout/train.hpp"
#include "minigames/shootout/window.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/doors/entrances.hpp"
#include "overworld/walking/player.hpp"
#include "party/menu/field_menu.hpp"
#include "pictures/heroes.hpp"
#include "pictures/shootout.hpp"
#include "rooms/challenges.hpp"
#include "rooms/studio.hpp"
#include "text/button_prompt.hpp"
#include "text/messages.hpp"

namespace {

constexpr int grace = 30;  // frames at the start in which no window opens

constexpr int carriages = 9, carriage_length = 600;
constexpr double arrives_from = 650, arrives_in = 90;  // the train's place, and frames
constexpr draw::Point windows_from{160, 40}, window_gap{100, 96};

// The 60 frames in between let the last gunmen finish before the end.
constexpr int last_window_at = 540, over_at = 600;  // frames
constexpr int worth_a_cheer = 5;                    // hits

// After the end of the game:
constexpr int speak_at = 8, ride_off_after = 60, black_at = 600, gone_at = 720;  // frames; then pixels that the horse has ridden
constexpr double ride_off_speed = 12;

// From 100 pixels away, the distance to a window at rest shrinks to 30, 9 and 2.7. That is within
// 3, so the fourth frame puts the crosshair exactly on it.
constexpr double aims_by = 0.7;     // share of the distance per frame
constexpr double aimed_within = 3;  // pixels

// Returns the window whose gunman has waited longest, of those that can be hit.
const obj_shootout_window* next_target() {
    // Of gunmen who have waited equally long, the first one found stays. The result is null when
    // nobody can be hit, which each caller has to check.
    const obj_shootout_window* next = nullptr;
    for (const obj_shootout_window& it : each<obj_shootout_window>())
        if (it.can_be_hit() && (!next || it.timer > next->timer)) next = &it;
    return next;
}

}  // namespace

// --- The train ----------------------------------------------------------------------------------------------------------------------------

void obj_shootout_controller::create() {
    alarm[1] = grace;
    if (const Ref<obj_mainchara> player = the<obj_mainchara>()) player->cutscene = player->freeze = 1;
    tutorialmode = shootout_type == shootout::first_ride;
    build_train();

    horse = make<obj_shootout_horse>(rova_x, rova_y);
    daroz = make<obj_shootout_daroz>(rova_x, rova_y);
    rova = make<obj_shootout_rova>(rova_x, rova_y);
    rova->sprite = spr_rova_ride_1;
    horse->depth = depth - 2;
    rova->depth = daroz->depth = depth - 3;

    // The story begins with the train's arrival. Elsewhere the state is left as it was, normally
    // `main`, so the branch below sets what arrive() would have set: the train's goal and that
    // Rova may act.
    if (in_story()) {
        state = intro;
        if (shootout_type == shootout::second_ride) pattern_begins = 22;
        hold_player(*this, player_is::seized);
        the<obj_darkcontroller>()->charcon = 1;
    } else {
        train_x_target = resting_x - first_carriage;
        rova_actionable = true;
        ride_sound_in = 10;
    }
    ride();
}

void obj_shootout_controller::build_train() {
    for (int i = 0; i < carriages; i++) {
        // Carriages 2, 5 and 8 get the other sprite. Carriage 2 starts 1200 pixels behind the
        // engine, which is `first_carriage`, so with the train at 150 - 1200 = -1050 it rests at x
        // 150.
        const Ref<obj_shootout_carriage> carriage = make<obj_shootout_carriage>(carriage_length * i, train_y);
        carriage->x += train_x;  // it is still far away
        carriage->depth = depth + 2;
        if (i % 3 == 2) carriage->sprite = spr_shootout_train_new;
    }
    for (int column = 0; column < window_columns; column++)
        for (int row = 0; row < window_rows; row++) {
            const Ref<obj_shootout_window> window = make<obj_shootout_window>();
            window->column = column, window->row = row;
            window->x_offset = windows_from.x + window_gap.x * column;
            window->y_offset = windows_from.y + window_gap.y * row;
            window->depth = depth + 1;
            windows[column][row] = window;
        }
    // Has to be set before the first step, since shoot(), aim() and arrive() use the selected
    // window without checking it.
    current_window = windows[1][1];
}

// Destroys by type and not by owner: afterimages, flashes and complex sounds that something else
// has made go as well. Naming the rider type covers the horse, Rova and Daroz.
void obj_shootout_controller::clean_up() {
    be_silent();
    destroy_all<obj_shootout_window>();
    destroy_all<obj_shootout_carriage>();
    destroy_all<obj_shootout_rider>();
    destroy_all<obj_shootout_hazard>();
    destroy_all<obj_shootout_heart>();
    destroy_all<obj_shootout_line>();
    destroy_all<obj_shootout_dog_item>();
    destroy_all<obj_shootout_bullet_line>();
    destroy_all<obj_shootout_dust>();
    destroy_all<obj_shootout_text>();
    destroy_all<obj_shootout_vfx_mockup_shot>();
    destroy_all<obj_afterimage>();
    destroy_all<obj_oflash>();
    destroy_all<obj_snd_complex>();
}

// --- A frame ------------------------------------------------------------------------------------------------------------------------------

void obj_shootout_controller::step() {
    if (lost) return destroy();  // the last picture has been copied by now
    if (scr_debug()) debug_keys();
    invtimer--;
    count_towards_end();
    begin_ride_sound();

    if (state == intro) arrive();
    else if (state == main) play();
    else change_wave();
    timer++;
    pattern_timer++;

    shoot();
    jump();
    ride();
    take_hits();
    flash_riders();
    daroz_asks();
    if (endminigame && in_story()) end();
}

void obj_shootout_controller::count_towards_end() {
    // The clock stands still while only the lesson's first window has opened, so a beginner can
    // take as long as needed.
    const bool first_one_waits = tutorialmode && tutorialorder == 1;
    // The train's arrival counts too: in the story, some 90 of the 600 frames are over before the
    // first aim.
    if (!first_one_waits) shootout_endtimer++;
    // Against the hiding party, the clock alone ends nothing.
    if (shootout_type == shootout::from_host) return;
    if (shootout_endtimer > last_window_at) stopspawns = true;
    if (shootout_endtimer >= (shootout_type == shootout::first_ride ? over_at + 1 : over_at)) endminigame = true;
}

void obj_shootout_controller::arrive() {
    train_x_target = resting_x - first_carriage;
    // Slides from 650 to -1050. At frame 90 the curve is exactly at its goal, so the sway in
    // play() continues from there without a jerk.
    train_x = ease_out_sine(timer, arrives_from, train_x_target - arrives_from, arrives_in);
    if (timer < arrives_in) return;
    rova_actionable = true;
    state = main;
    // step() adds 1 later in this frame, so `main` begins at 0, where the sine of the sway is 0 as
    // well.
    timer = -1;
    // Puts the crosshair on the window right away; it would otherwise fly in from the corner at 0,
    // 0.
    aim_x = current_window->x;
    aim_y = current_window->y;
}

void obj_shootout_controller::play() {
    train_x = train_x_target + 10 * std::sin(timer / 20.0);
    // Has to come before aim(): this hides the party in all windows, and aim() then shows it in
    // the selected one.
    if (shootout_type == shootout::from_host) open_all_windows();
    aim();
    warn_of_cactus();
    run_pattern();
}

void obj_shootout_controller::open_all_windows() {
    for (obj_shootout_window& it : each<obj_shootout_window>()) {
        it.partypopout = false;
        it.open_up();
    }
}

void obj_shootout_controller::aim() {
    // Without arrows, or with opposite ones, the middle is selected. Right and up together give
    // column 2 and row 0.
    const int column = std::clamp(1 + right_h() - left_h(), 0, window_columns - 1), row = std::clamp(1 + down_h() - up_h(), 0, window_rows - 1);
    // If that window isn't active, the earlier selection stays, so `current_window` and its column
    // and row keep matching.
    if (windows[column][row]->active) {
        current_window_column = column, current_window_row = row;
        current_window = windows[column][row];
        current_window->partypopout = true;
    }
    const double dx = current_window->x - aim_x, dy = current_window->y - aim_y;
    const bool is_there = std::hypot(dx, dy) < aimed_within;
    aim_x += is_there ? dx : dx * aims_by;
    aim_y += is_there ? dy : dy * aims_by;
}

// --- The end ------------------------------------------------------------------------------------------------------------------------------

void obj_shootout_controller::end() {
    // Runs once per frame after the end, so the counter is the timetable: banner at 1, comment at
    // 8, and from 61 on the ride into the sunset.
    if (++endminigametimer == 1) {
        // The order of the tests matters: 0 of 0 is unharmed and not perfect, and 4 of 4 is
        // perfect although it is below `worth_a_cheer`.
        make<obj_minigame_banner>()->mystring = hitcount == 0              ? stringsetloc("TRAIN UNHARMED!", "shootout_unharmed")
                                                : hitcount == gunmen       ? stringsetloc("PERFECT!", "shootout_perfect")
                                                : hitcount < worth_a_cheer ? stringsetloc("ROUND... OVER!", "shootout_over")
                                                                           : stringsetloc("ROUND CLEAR!", "shootout_clear");
        minigameend = true;
    }
    if (endminigametimer == speak_at) comment_on_ride();
    if (endminigametimer <= ride_off_after) return;
    rova_x2 += ride_off_speed;
    // The balloon has a place of its own and has to be moved along with the riders.
    if (words) words->x += ride_off_speed;
    if (same(rova_x2, black_at)) {
        scr_fadeout(10);
        mus_fade(global::currentsong[1], 10);
    }
    if (rova_x2 < gone_at) return;
    snd_free_all();
    hold_player(*this, player_is::leaving_the_room);
    global::facing = facing::down;
    global::entrance = entrance_number("A");
    // Played in another room, the shootout leaves that room as it is and just removes itself.
    if (world::room() == room_shootout) {
        world::go_to(global::flag[flag_second_ride] == 0 ? room_dw_teevie_cowboy_zone_01_after : room_dw_teevie_cowboy_zone_02_after);
        make<obj_persistentfadein>();
    }
    destroy();
}

// Called when no party member can survive another hit.
void obj_shootout_controller::lose() {
    // step() destroys the controller in the next frame and not here, because the game over still
    // needs this frame's picture with the train and the riders in it.
    lost = true;
    snd_free_all();
    the<obj_darkcontroller>()->charcon = 0;  // the panel would cover the host's legs, in colour before the grey picture
    make<obj_gameover_minigame>();
}

// --- Marks --------------------------------------------------------------------------------------------------------------------------------

void obj_shootout_controller::draw() {
    if (shootout_type != shootout::from_host)
        draw::sprite(spr_duzazi_horse_shadow, 0, horse->x + 54, rova_y_ground + 2, {2 - 0.01 * (rova_y_ground - rova_y), 3});
    if (hazard_warning > 0) {
        constexpr int frames_a_blink = 7;
        // The sign shows while the rounded seventh is odd. It is visible from 10 down to 4, and
        // hidden from 17 to 11 and from 3 to 1.
        draw::sprite(spr_shootout_warning, 0, 590, 330, {2, 2, 0, colour::white, std::lround(hazard_warning / double{frames_a_blink}) % 2 ? 1.0 : 0.0});
    }
    if (minigameend && in_story()) draw_count();
    if (state != main) return;
    if (shootout_type == shootout::from_host) {
        if (current_window->partypopout) {
            wreticle_x += (current_window->x - wreticle_x) * 0.33;
            wreticle_y += (current_window->y - wreticle_y) * 0.33;
        }
        draw::sprite(spr_shootout_reticle3, 1, wreticle_x, wreticle_y, {2, 2});
    } else if (is_on() && !minigameend) {
        draw::sprite(spr_shootout_reticle1, reticle_index, aim_x, aim_y, {2, 2});
        // shoot() sets 1, which is drawn before it is raised. After 4 the remainder is 0, and the
        // crosshair rests until the next shot.
        if (reticle_index > 0) reticle_index = (reticle_index + 1) % 5;
        if (in_story() && !can_aim) draw_key();
    }
}

// Shows the next key that is needed to hit a gunman, below the crosshair. Without an arrow key, the crosshair is on the central window.
void obj_shootout_controller::draw_key() const {
    constexpr double below_aim = 36;
    const obj_shootout_window* target = next_target();
    if (!target) return;
    const int column = target->column, row = target->row;
    int key = button::no_key;
    // Asks for one key at a time, the column before the row. For a gunman at the top right it
    // shows right, then up once that column is selected, then confirm.
    if (current_window == Ref(*target)) key = button::confirm;
    else if (column != 1 && column != current_window_column) key = column > 1 ? button::right : button::left;
    else if (row != 1 && row != current_window_row) key = row > 1 ? button::down : button::up;
    // Nothing is shown when the way to the target is to let go of an arrow, for example from the
    // right column back to the centre.
    if (key == button::no_key) return;

    const draw::Keep keep;
    scr_loc_set_draw_font("mainbig");
    draw::state().align = draw::Align::right;
    const std::string before = key == button::confirm ? "" : stringsetloc("Hold", "shootout_hold");
    // The text is aligned to its right end, so half the width is added to centre it below the
    // crosshair.
    draw_button_prompt(aim_x + button_prompt_width(key, before, "") / 2, aim_y + below_aim, key, before, "");
}

// Draws the number of hits, below the banner and beside the riders' balloon. It fades before they ride off, past its place.
void obj_shootout_controller::draw_count() const {
    constexpr double count_y = 242, beside_balloon = 150, fades_for = 8;  // frames
    const draw::Keep keep;
    // Opaque up to frame 52, half faded at 56 and gone at 60. `fades_for` has to stay a double, or
    // the division would drop the steps in between.
    draw::state().alpha = std::clamp((ride_off_after - endminigametimer) / fades_for, 0.0, 1.0);
    scr_loc_set_draw_font("mainbig");
    draw::state().align = draw::Align::centre;
    const std::string count = stringsetsubloc("~1 OF ~2", "shootout_count", hitcount, gunmen);
    const double x = camerax() + camerawidth() / 2 + beside_balloon, y = cameray() + count_y;
    draw::state().colour = colour::black;
    draw::text(x + 2, y + 2, count);
    draw::state().colour = colour::yellow;
    draw::text(x, y, count);
}

// --- The automatic player -------------------------------------------------------------------------------------------------------------------

std::string obj_shootout_controller::hold() const {
    const obj_shootout_window* target = next_target();
    if (!target) return "";
    // Mirrors aim(): the middle needs no key. Column 2 and row 0 give "right + up", the central
    // window gives an empty string.
    constexpr std::string_view columns[] = {"left", "", "right"}, rows[] = {"up", "", "down"};
    const std::string_view column = columns[target->column], row = rows[target->row];
    return std::string(column) + (column.empty() || row.empty() ? "" : " + ") + std::string(row);
}

std::string obj_shootout_controller::press() const {
    const obj_shootout_window* target = next_target();
    // Waits until aim() has selected the target, so that no shot goes to another window.
    return target && current_window == Ref(*target) ? "confirm" : "";
}
