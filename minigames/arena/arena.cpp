/*
 * Runs one round of the arena, from building the stage to clearing it away. setup() picks a row of
 * plans by mode, creates the figures around the arena's centre and starts the round at once,
 * except in protect_statue, where the figures stay hidden until start(). In each frame
 * begin_step() runs the schedule of enemies, step() counts time, and end_step() moves the view
 * after Daroz. The flags started, gameover and quits decide how much of this still runs. After
 * gameover, white_out() counts the frames of the fade, then calls zidoduduru_destroy(), which
 * chooses between victory and defeat.
 */
#include "minigames/arena/arena.hpp"

#include "battle/layers.hpp"
#include "core/controls.hpp"
#include "core/easing.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/layers.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "core/view.hpp"
#include "engine/log.hpp"
#include "flags/arena.hpp"
#include "flags/minigames.hpp"
#include "flags/settings.hpp"
#include "gfx/afterimages.hpp"
#include "gfx/animations.hpp"
#include "gfx/markers.hpp"
#include "minigames/arena/daroz.hpp"
#include "minigames/arena/enemy.hpp"
#include "minigames/arena/hazard.hpp"
#include "minigames/arena/house.hpp"
#include "minigames/arena/house_timer.hpp"
#include "minigames/arena/hud.hpp"
#include "minigames/arena/kickboxer.hpp"
#include "minigames/arena/layouts.hpp"
#include "minigames/arena/pullers.hpp"
#include "minigames/arena/shouts.hpp"
#include "minigames/arena/sparks.hpp"
#include "minigames/arena/statue.hpp"
#include "minigames/arena/statue_enemy.hpp"
#include "minigames/arena/words.hpp"
#include "minigames/results.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/arena.hpp"
#include "sounds/arena.hpp"
#include "sounds/houses.hpp"

struct obj_zidoduduru_perfect_chain_letter;

namespace global {
Number daroz_cleartime_sec = 0;
GLOBALS(daroz_cleartime_sec)
}  // namespace global

namespace {

constexpr int one_second = world::frames_per_second;
constexpr int first_wave_after = 64;  // frames
constexpr int houses_after = 30, stands_after = 30;
constexpr double middle_y = 270;                                            // of the figure in the centre
constexpr int pans_for = 20, pan_lasts = 50;                                // frames of moving there and of staying, until a new enemy has landed
// The city is fully white at frame 50, the figures vanish behind white from 50 to 150, and 20 more
// white frames pass before the arena is removed at 170.
constexpr int background_white_at = 50, all_white_at = 150, gone_at = 170;  // frames after the end

// The setup of each mode. The full game is twice as wide as the screen.
const struct Plan {
    double width;
    draw::Point daroz;  // x from the arena's centre, y from its top
    int seconds;        // time limit; 99: none
    // Called to get the type to create. With nullptr, setup() creates no figure and statue stays
    // null.
    Kind middle;        // the figure in the centre
} plans[] = {
    {1280, {-40, 230}, 99, &type_of<obj_zidoduduru_statue>},
    {640, {-40, 230}, 16, &type_of<obj_zidoduduru_statue_enemy>},
    {640, {-40, 230}, 16, &type_of<obj_zidoduduru_duzazi_tower>},
    {640, {-200, 180}, 18, &type_of<obj_zidoduduru_singlescreen_kickboxin_darud>},
    {640, {-200, 180}, 18, &type_of<obj_zidoduduru_singlescreen_kickboxin_darud>},
    {640, {-40, 180}, 10, nullptr},
    {640, {-40, 180}, 10, nullptr},
    {640, {-40, 180}, 10, nullptr},
};

// An alpha of 0 or less draws nothing, so draw_end() may pass the negative values it has during
// the first 50 frames.
void white(double alpha) {
    if (alpha <= 0) return;
    const draw::Keep keep;
    draw::state().alpha = std::min(1.0, alpha);
    fill_view();
}

}  // namespace

// The white screen after a lost game.
struct obj_arena_white : Object<obj_arena_white> {
    obj_arena_white() { depth = layer::behind_everybody; }
    void draw() override { white(1); }
};

// --- Setting up ------------------------------------------------------------------------------------------------------------------------

void obj_zidoduduru_gamecontroller::create() {
    // Rounds on the air leave the seconds counted so far and the player's cutscene value as they
    // are.
    if (on_air()) return;
    clear_holders();
    global::daroz_cleartime_sec = 0;
    if (const Ref<obj_mainchara> player = the<obj_mainchara>()) player->cutscene = 1;
}

void obj_zidoduduru_gamecontroller::setup(int new_mode) {
    mode = new_mode;
    // The mode is the index, so the rows must keep the order of Mode. `decided` is -1 and has no
    // row: it must not be passed to setup().
    const Plan& plan = plans[static_cast<std::size_t>(mode)];
    // The controller's own position becomes the arena's upper left corner, from which all other
    // places are measured.
    xorig = x, yorig = y;
    width = plan.width;
    time_timer = plan.seconds;
    if (on_air()) depth = layer::show_in_battle;
    const double middle = xorig + width / 2;
    // Only the full game waits for start(). The other modes go on below and begin in this same
    // call.
    const bool is_hidden = mode == protect_statue;
    dress_stage();
    daroz = make<obj_zidoduduru_player>(middle + plan.daroz.x, yorig + plan.daroz.y);
    make<obj_arena_rope>();
    if (plan.middle) statue = make(plan.middle(), middle, yorig + middle_y);
    pullers = make<obj_zidoduduru_rovaandduzazi>(middle, yorig + 80);
    // Uses the depth that may have been changed for the air above, so that assignment has to come
    // first.
    pullers->depth = depth + 50;
    if (mode == protect_duzazi) pullers->sprite = spr_zidoduduru_rova_tug;  // Duzazi can't pull: he is the one to protect
    daroz->visible = pullers->visible = !is_hidden;
    if (statue) statue->visible = !is_hidden;
    // Puts the view straight at its goal, so it doesn't glide there at the start. In an arena 640
    // wide both limits are xorig, and the view can't leave it.
    view_x = std::clamp(daroz->myxcenter - 320, xorig, xorig + width - 640);
    if (!on_air()) world::view().x = std::round(view_x);
    if (is_hidden) return;
    started = true;
    raise_hud(*this);
    if (mode == break_statue) send_first_fighters();
    if (mode == protect_duzazi && channels_change()) send_first_attackers();
    if (mode == fish_of_houses || mode == moving_houses) make<obj_zidoduduru_house_timer>();
    if (mode == fish_of_houses) scr_script_delayed(this, houses_after, [this] { build(layout::fish); });
    if (mode == moving_houses) scr_script_delayed(this, houses_after, [this] { build_moving_houses(); });
}

void obj_zidoduduru_gamecontroller::dress_stage() const {
    constexpr double before_all = layer::behind_all_boxes + 400;
    const double left = xorig, right = xorig + width;
    // Hangs one prop at the upper edge. A negative xscale mirrors it, so one sprite serves both
    // sides. On the air, frame becomes 1 instead of 0.
    const auto hang = [&](double at_x, Sprite sprite, double xscale, double yscale, double how_deep) {
        const Ref<obj_arena_prop> it = make<obj_arena_prop>(at_x, yorig - (on_air() ? 6 : 8));
        it->sprite = sprite;
        it->frame = on_air();
        it->frame_speed = 0;
        it->xscale = xscale, it->yscale = yscale;
        it->depth = how_deep;
    };
    hang(left - 8, spr_zidoduduru_curtain, 2, 2.5, before_all);
    hang(right + 8, spr_zidoduduru_curtain, -2, 2.5, before_all);
    if (on_air()) return;
    hang(left + 38, spr_zidoduduru_light, 1, 1, before_all + 1);
    hang(right - 38, spr_zidoduduru_light, -1, 1, before_all + 1);
}

// Call it after setup(protect_statue): it uses statue without a check, and the games about houses
// have none.
void obj_zidoduduru_gamecontroller::start() {
    started = true;
    daroz->visible = statue->visible = pullers->visible = true;
    next_wave_in = first_wave_after;
    raise_hud(*this);
}

// --- A frame ------------------------------------------------------------------------------------------------------------------------------

void obj_zidoduduru_gamecontroller::begin_step() {
    // The exchange returns the old value, so fall_silent() runs just once, in the first frame in
    // which the game-over object exists. From then on quits stays true.
    if (exists<obj_gameover_minigame>() && !std::exchange(quits, true)) fall_silent();
    if (!arena_is_over()) schedule.frame(living_enemies() >= enemy_limit);
}

// Called when the player has quit. Else the game would still be heard behind the frozen picture, and the host would go on talking in front of it.
void obj_zidoduduru_gamecontroller::fall_silent() {
    // Plans go first, so that none of them can bring back what is destroyed below.
    forget_plans();
    destroy_all<obj_ch3_darudshouter_alt>();
    destroy_all<obj_zidoduduru_house_single>();
    destroy_all<obj_zidoduduru_repair_spark>();
    destroy_all<obj_zidoduduru_singlescreen_annoying_object>();
    for (const Sound long_one : {snd_arena_charge, snd_arena_beam}) snd_stop(long_one);
}

void obj_zidoduduru_gamecontroller::step() {
    timer++;
    // A shake of 4 pixels falls below 0.1 after 23 frames, and is then cut to 0 instead of
    // shrinking for ever.
    shake *= 0.85;
    if (shake < 0.1) shake = 0;
    if (scr_debug()) debug_keys();
    if (quits) return;
    if (started && timer % one_second == 0) global::daroz_cleartime_sec += 1;
    // Nothing below runs after the statue's fall: no clock, no waves, no new attackers.
    if (gameover) return white_out();
    // A value of -1 isn't counted down, so a chain waits for its first house as long as needed.
    if (perfect_timer > 0) perfect_timer--;
    if (!daroz) return;
    run_clock();
    // The houses are built 30 frames after setup(). Without this wait, watch_houses() would find
    // no standing house and take the round as finished.
    if (mode == fish_of_houses && timer > houses_after + stands_after) watch_houses();
    start_waves();
    send_attackers();
}

void obj_zidoduduru_gamecontroller::debug_keys() {
    constexpr int backspace = 8, f5 = 116;
    if (input::key_pressed('R')) return world::restart_room();
    for (obj_zidoduduru_statue& it : each<obj_zidoduduru_statue>()) {
        if (input::key_pressed('T')) it.hp = it.maxhp;
        if (!input::key_pressed(backspace)) continue;
        it.tv_is_forever = !it.tv_is_forever;
        note("Godmode {}.", it.tv_is_forever ? "ON" : "OFF");
    }
    if (!input::key_pressed(f5)) return;
    // Must be set before zidoduduru_destroy(), which reads it to choose victory over defeat.
    resolve_this = true;
    zidoduduru_destroy();
    destroy_all<obj_ch3_darudshouter>();
    destroy_all<obj_ch3_darudshouter_alt>();
}

// Counts down the time of the short games.
void obj_zidoduduru_gamecontroller::run_clock() {
    // The comparison leaves out protect_statue and also `decided`, which is lower, so the clock
    // stops once the round is decided. time_counter only advances in the timed modes.
    if (mode <= protect_statue || ++time_counter < one_second) return;
    time_counter = 0;
    time_timer = std::max(0, time_timer - 1);
    if (time_timer == 0) time_is_out();
}

// Ends the game when the last house has fallen. While channels change quickly, it only plays a sound, once: the mode changes so that this function isn't
// called again.
void obj_zidoduduru_gamecontroller::watch_houses() {
    for (const obj_zidoduduru_house_single& it : each<obj_zidoduduru_house_single>())
        if (it.myhealth > 0) return;
    if (on_air() && !channels_change()) return over();
    // moving_houses keeps the clock running and still allows houses to be struck.
    mode = moving_houses;
    snd_play(snd_houses_destroyed);
}

void obj_zidoduduru_gamecontroller::time_is_out() {
    // Set first, so that whatever the calls below set off already finds the round decided.
    mode = decided;
    beat_all_enemies();
    if (const Ref<obj_zidoduduru_singlescreen_vezuroror_parent> he = statue.as<obj_zidoduduru_singlescreen_vezuroror_parent>()) he->give_up();
    for (obj_zidoduduru_singlescreen_hazard& it : each<obj_zidoduduru_singlescreen_hazard>()) it.bounce_off();
    // Comes after the enemies are beaten, so that anything planned because of their defeat is
    // cancelled too.
    forget_plans();
    if (const Ref<obj_zidoduduru_house_timer> houses = the<obj_zidoduduru_house_timer>()) houses->time_is_out();
    over();
}

void obj_zidoduduru_gamecontroller::forget_plans() {
    schedule.forget_enemies();
    schedule.forget_shouts();
    scr_script_repeat_stop(this);
    // Cancels end_bonus(). Outside the modes about houses it also makes houses_can_be_struck()
    // false.
    alarm[0] = 0;
}

// --- The view -------------------------------------------------------------------------------------------------------------------------------

void obj_zidoduduru_gamecontroller::pan(double to_x, int longer) {
    // Stores the view's left edge, not its centre. With xorig 0 and width 1280, a to_x of 1200
    // gives 880, which is cut to 640.
    pan_x = std::clamp(to_x - 320, xorig, xorig + width - 640);
    pan_timer = 0;
    pan_hold = pan_lasts + longer;
}

void obj_zidoduduru_gamecontroller::end_step() {
    if (started && daroz && !quits) move_view();
}
void obj_zidoduduru_gamecontroller::move_view() {
    constexpr double view_share = 0.18, frames_ahead = 6;  // share of the distance per frame; frames of her movement
    // Looks ahead of her: at 12 pixels per frame the goal lies 72 pixels further on.
    const double at_her = std::clamp(daroz->myxcenter + frames_ahead * daroz->hspeed - 320, xorig, xorig + width - 640);
    double goal = at_her;
    if (pan_timer >= 0) {
        pan_timer++;
        // Without extra time, the goal is pan_x while pan_timer is below 70. Then it is Daroz
        // again, and at 90 the pan is over.
        const int back = pan_timer - pans_for - pan_hold;
        if (back < 0) goal = pan_x;
        if (back >= pans_for) pan_timer = -1;
    }
    // Covers 18% of the remaining way per frame: of 100 pixels, 18 first, then 14.76. The glide
    // therefore starts fast and ends softly.
    view_x = lerp(view_x, goal, view_share);
    polarity = -polarity;
    const double jolt = global::flag[flag_no_shaking] == 0 ? shake * polarity : 0;
    // The jolt goes into the world's view but not into view_x, so shaking never shifts the point
    // from which the next frame glides.
    world::view().x = std::round(view_x) + round_even(jolt);
    world::view().y = yorig + round_even(jolt / 2);
}

// --- The end ----------------------------------------------------------------------------------------------------------------------------------

// First the city turns white, then the figures in front of it.
void obj_zidoduduru_gamecontroller::white_out() {
    // over_for is compared before it grows, so this happens in the first frame only.
    if (over_for++ == 0) destroy_all<obj_minigame_quit_ui>();  // it is too late to quit
    if (over_for == background_white_at - 1) mus_fade(global::currentsong[1], 120);
    if (over_for == gone_at) zidoduduru_destroy();
}

void obj_zidoduduru_gamecontroller::zidoduduru_destroy() {
    destroy_all<obj_arena_figure>();
    destroy_all<obj_zidoduduru_house_single>();
    destroy_all<obj_zidoduduru_repair_spark>();
    destroy_all<obj_zidoduduru_perfect_chain>();
    destroy_all<obj_zidoduduru_perfect_chain_letter>();
    destroy_all<obj_zidoduduru_singlescreen_annoying_object>();
    destroy_all<obj_animation>();   // explosions and dust
    destroy_all<obj_afterimage>();  // Daroz's trail
    forget_plans();
    if (started) world::view().x = xorig, world::view().y = yorig;
    // The lines below still read mode, score and loss_counter, so they rely on this object living
    // until the function returns.
    destroy();
    if (on_air() || mode != protect_statue) return;
    destroy_all<obj_minigame_quit_ui>();
    if (resolve_this) {
        global::flag[flag_challenge_points] = score;
        // Stores 1 to 3, so no ending is written as 0.
        global::flag[flag_arena_ending] = ending_type + 1;
        make<obj_victory_minigame>();
        return;
    }
    constexpr int counted = 8;
    // Counts this defeat, but never stores more than 8.
    global::flag[flag_arena_losses] = std::min(loss_counter + 1, counted);
    // Takes over the white screen, which this controller can no longer draw.
    make<obj_arena_white>();
    make<obj_gameover_minigame>()->replayversion = true;
}

// --- The stage ----------------------------------------------------------------------------------------------------------------------------------

void obj_zidoduduru_gamecontroller::draw() {
    // The picture is made for a width of 1280. An arena of 640 moves it 320 to the left and so
    // shows its middle.
    const double cut = (1280 - width) / 2;  // of the picture, on each side
    draw::sprite(spr_zidoduduru_background, 0, xorig - cut, yorig, {2, 2});
    {
        const draw::Keep keep;
        draw::state().colour = colour::black;
        // The view stays inside the arena except for jolts. These black strips hide what lies
        // beside it while a jolt is under 24 pixels.
        draw::rectangle(xorig - 24, yorig - 24, xorig - 1, yorig + cameraheight() + 24);
        draw::rectangle(xorig + width, yorig - 24, xorig + width + 24, yorig + cameraheight() + 24);
    }
    white(whiteness());
}
double obj_zidoduduru_gamecontroller::whiteness() const { return std::min(1.0, over_for / static_cast<double>(background_white_at)); }
// Painted at the end of drawing, so it covers the figures too: 0 at frame 50, 0.5 at 100, 1 at
// 150.
void obj_zidoduduru_gamecontroller::draw_end() { white((over_for - background_white_at) / static_cast<double>(all_white_at - background_white_at)); }
