/*
 * Scrolls a world past a host who keeps his place in the view, and turns closeness to him into
 * events. set_darud() sets the world's speed; draw() moves the panels by it, and step() applies it
 * to the runner, the door and the spot, which keeps them together. The scene calls event_chase()
 * before event_catch(), and a spawn method before it sets the matching activate flag, because the
 * first call of each pair resets that state. Results come back through `event_caught`,
 * `challenge_started` and `heal_active`.
 */
#include "show/stage/lava_screen.hpp"

#include "core/globals.hpp"
#include "core/numbers.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "core/view.hpp"
#include "flags/night.hpp"
#include "flags/show.hpp"
#include "gfx/television.hpp"
#include "pictures/board_pieces.hpp"
#include "pictures/studio.hpp"
#include "sounds/board_places.hpp"
#include "sounds/board_screens.hpp"
#include "sounds/impacts.hpp"

namespace {

constexpr Sprite panels[] = {spr_gameshow_screen_lava_01, spr_gameshow_screen_lava_02, spr_gameshow_screen_lava_03, spr_gameshow_screen_lava_04,
                             spr_gameshow_screen_lava_05, spr_gameshow_screen_lava_06, spr_gameshow_screen_lava_07};
constexpr double panel_width = 416, strip = 7 * panel_width, gone_at = -1456;
constexpr double top = 20, road = 74, host_x = 300;  // positions in the view
constexpr draw::Point frame_at{124, 12};

// Small televisions in the scenery, in the picture's own pixels from their panel's corner.
struct Television {
    std::size_t panel;
    double x, y;
};
constexpr Television televisions[] = {
    {0, 112, 32}, {0, 128, 32}, {0, 32, 64},  {0, 176, 80}, {1, 0, 32},   {1, 48, 64}, {1, 112, 32}, {1, 128, 32}, {1, 160, 32},
    {1, 128, 64}, {1, 144, 80}, {1, 176, 64}, {2, 32, 0},   {2, 64, 32},  {2, 80, 32}, {2, 16, 80},  {2, 32, 96},  {2, 64, 80},
    {2, 96, 80},  {2, 160, 64}, {3, 48, 64},  {3, 64, 96},  {3, 128, 80}, {6, 96, 16}, {6, 176, 16}, {6, 144, 96},
};
constexpr double pictures_a_frame = 0.05;

// The touching zone is 40 pixels wide, 20 on either side of the host. The world moves at most 6
// pixels per frame, so nothing can slip through the zone between two frames.
constexpr double start_x = 540, kept_gap = 60, stopping_gap = 40, touching_gap = 20;  // pixels
constexpr double runner_from = 500, not_far = 380;

}  // namespace

void obj_dw_gameshow_screen_lava::create() {
    darud_sprite = spr_gameshow_screen_host_idle;
    for (std::size_t i = 0; i < panel_x.size(); i++) panel_x[i] = panel_width * static_cast<double>(i);
}

double obj_dw_gameshow_screen_lava::away(double x) const { return std::abs(host_x - x); }

// --- The host --------------------------------------------------------------------------------------------------------------------

void obj_dw_gameshow_screen_lava::set_darud(lava::Motion motion) {
    // Indexed by lava::Motion, so the rows have to keep the order of that enum.
    constexpr struct { double world, pictures; } pace[] = {{0, 0.1}, {3, 0.2}, {6, 0.4}, {0, 0}};
    darud_mode = motion;
    bg_speed_max = pace[motion].world;
    darud_anim_speed = pace[motion].pictures;
    // The other two motions keep the current picture: `sprints` shows a running host only if
    // `runs` came before it.
    if (motion == lava::stands) darud_sprite = spr_gameshow_screen_host_idle;
    if (motion == lava::runs) darud_sprite = spr_gameshow_screen_host_run;
}

void obj_dw_gameshow_screen_lava::star_transition() {
    constexpr int flies_for = 8, closes_in = 20;
    using Wall = obj_dw_gameshow_screen_lava;
    // In this case there is no ring, and draw() leaves out the world and the host even though he
    // becomes active.
    if (global::flag[flag_sword_route] == night_is::won) return void(darud_active = true);
    snd_restart(snd_board_start);
    stars = true;
    scr_lerpvar(this, &Wall::star_x, 320, camerax() + host_x, flies_for);
    scr_lerpvar(this, &Wall::star_y, 192, cameray() + road, flies_for);
    // The ring reaches its place after 8 frames and goes on closing until frame 20. The host
    // appears at that moment, and the stars vanish two frames later.
    scr_lerpvar(this, &Wall::star_distance, star_distance, 0, closes_in);
    scr_script_delayed(this, closes_in, [this] {
        darud_active = true;
        snd_play(snd_board_chime);
    });
    scr_delay_var(this, &Wall::stars, false, closes_in + 2);
}

void obj_dw_gameshow_screen_lava::flash_background() {
    // Switches every two frames, from 0 to 48. The number of switches has to be odd, so that the
    // last one, i = 24, turns the black off.
    for (int i = 0; i < 25; i++) scr_delay_var(this, &obj_dw_gameshow_screen_lava::overlay_active, i % 2 == 1, 2 * i);
}

// --- The chase ----------------------------------------------------------------------------------------------------------------------

void obj_dw_gameshow_screen_lava::event_chase(lava::Event wanted, bool is_known) {
    event = wanted;
    gives_up = is_known;
    event_caught = host_sprints = has_stumbled = false;
    is_chased = runner_active = true;
    // With the host running at 3 and the figure at 1, the gap shrinks by 2 per frame: from 200 to
    // 60 in 70 frames.
    runner = {wanted == lava::quiz ? spr_gameshow_screen_runner_quiz : spr_gameshow_screen_runner_battle, 0, 0.08, is_known ? not_far : runner_from, 1};
}

void obj_dw_gameshow_screen_lava::event_catch() {
    host_sprints = true;
    set_darud(lava::sprints);
    has_stumbled = !gives_up && away(runner.x) > kept_gap;  // a figure far away stumbles, so that he catches it soon
    // Against a sprint of 6, a speed of 5 closes the gap by 1 per frame, so the way from 60 to 20
    // takes 40 frames. A speed of 0 closes it by 6 per frame.
    runner.speed = gives_up || has_stumbled ? 0 : 5;
    runner.pace = has_stumbled ? 0 : 0.4;
    if (has_stumbled) snd_play_pitch(snd_impact, 1.3);
}

void obj_dw_gameshow_screen_lava::step() {
    if (is_chased) chase();
    if (door_active) come_to_door();
    if (heal_active) come_to_spot();
}

void obj_dw_gameshow_screen_lava::chase() {
    runner.frame += runner.pace;
    runner.x -= bg_speed_max - runner.speed;
    const double d = away(runner.x);
    if (has_stumbled && d <= kept_gap) has_stumbled = false, runner.speed = 5, runner.pace = 0.4;
    // A speed of 3 equals that of the running host and holds the gap until event_catch(). It must
    // not apply during the sprint, or it would replace the speed that was set there.
    if (!host_sprints && d > touching_gap && d <= kept_gap) runner.speed = 3, runner.pace = 0.2;
    if (d > touching_gap) return;
    // step() no longer calls chase() after this, so a catch happens once. `runner_active` stays
    // set, and the figure is drawn until the scene clears it.
    is_chased = host_sprints = false;
    set_darud(lava::is_frozen);
    runner.frame = runner.pace = runner.speed = 0;
    event_caught = true;
    if (event != lava::battle) return;
    runner.sprite = spr_gameshow_screen_runner_caught;
    for (const auto& [frame, pitch] : {std::pair{3, 1.1}, {10, 1.2}}) scr_script_delayed(this, frame, [=] { snd_play_pitch(snd_impact, pitch); });
}

// --- The spot and the door ------------------------------------------------------------------------------------------------------------

void obj_dw_gameshow_screen_lava::spawn_heal_spot(bool is_known) {
    heal_active = true;
    heal_activate = waits_at_spot = false;
    heal_x = is_known ? not_far : start_x;
}
void obj_dw_gameshow_screen_lava::spawn_physical_challenge() {
    door_active = true;
    challenge_activate = challenge_started = waits_at_door = false;
    door_x = start_x;
}

// The host stops in front of the spot until `heal_activate` is set.
void obj_dw_gameshow_screen_lava::come_to_spot() {
    heal_x -= bg_speed_max;
    // At 3 pixels per frame, a spot that starts at 540 halts at 339 after 67 frames.
    // `waits_at_spot` then stays true, which keeps him from being halted again on the last pixels.
    // If `heal_activate` is already set, he runs on within the same step.
    if (!waits_at_spot && away(heal_x) <= stopping_gap) waits_at_spot = true, set_darud(lava::stands);
    if (!waits_at_spot || !heal_activate) return;
    if (darud_mode == lava::stands) set_darud(lava::runs);
    // The host isn't stopped here; he runs on until the scene gives him another motion.
    if (away(heal_x) <= touching_gap) heal_active = heal_activate = false;
}

void obj_dw_gameshow_screen_lava::come_to_door() {
    constexpr int behind_it_for = 30;
    // Holds the door in place while he is behind it, whatever the speed of the world.
    if (challenge_started) return;
    door_x -= bg_speed_max;
    if (!waits_at_door && away(door_x) <= stopping_gap) waits_at_door = true, set_darud(lava::stands);
    if (!waits_at_door || !challenge_activate) return;
    if (darud_mode == lava::stands) set_darud(lava::runs);
    if (away(door_x) > touching_gap) return;
    challenge_activate = false;
    challenge_started = true;
    set_darud(lava::is_frozen);
    // The door stays for 30 frames after `challenge_started` is set. That flag remains true until
    // the next spawn.
    scr_script_delayed(this, behind_it_for, [this] {
        set_darud(lava::stands);
        door_active = false;
    });
}

// --- Drawing ---------------------------------------------------------------------------------------------------------------------------

void obj_dw_gameshow_screen_lava::on_road(Sprite sprite, double frame, double x) const { draw::sprite(sprite, frame, camerax() + x, cameray() + road, {2, 2}); }

void obj_dw_gameshow_screen_lava::draw() {
    const draw::Keep keep;
    const bool is_empty = global::flag[flag_sword_route] == night_is::won;
    crttimer = std::fmod(crttimer + 0.5, 3);
    crt_on({.texel_x = 1 / (3 * camerawidth()), .texel_y = 1 / cameraheight(), .time = crttimer});
    // A panel that has passed half a strip to the left moves up by a whole one: at 3 pixels per
    // frame, from -1458 to 1454. Adding the strip, rather than setting a fixed position, keeps
    // neighbours exactly 416 apart.
    for (double& x : panel_x)
        if ((x -= bg_speed_max) < gone_at) x += strip;
    anim += pictures_a_frame;
    if (!is_empty) draw_world();
    if (runner_active) on_road(runner.sprite, runner.frame, runner.x);
    if (door_active) on_road(spr_gameshow_screen_door, 0, door_x);
    if (heal_active) on_road(spr_gameshow_screen_heal_spot, heal_anim += pictures_a_frame, heal_x);
    // The black hides the world and the things on the road, but not the host and the stars, which
    // are drawn after it.
    if (overlay_active) {
        draw::state().colour = colour::black;
        fill_view();
        draw::state().colour = colour::white;
    }
    darud_anim += darud_anim_speed;
    if (darud_active && !is_empty) on_road(darud_sprite, darud_anim, host_x);
    if (stars) draw_stars();
    crt_off();
    // Drawn after crt_off(), so the screen effect doesn't touch the frame.
    draw::sprite(spr_dw_gameshow_screen_vignette, 0, camerax() + frame_at.x, cameray() + frame_at.y);
}

void obj_dw_gameshow_screen_lava::draw_world() {
    for (std::size_t i = 0; i < panel_x.size(); i++) draw::sprite(panels[i], anim, panel_x[i], cameray() + top, {2, 2});
    for (std::size_t i = 0; i < std::size(televisions); i++) {
        const Television& it = televisions[i];
        // Offsets are doubled like the picture: {0, 112, 32} lies 224 pixels to the right of its
        // panel's corner and 64 below it. Entries with an odd index are one picture ahead, so the
        // televisions don't all change alike.
        draw::sprite(spr_gameshow_screen_tv_tile, anim + static_cast<double>(i % 2), panel_x[it.panel] + 2 * it.x, cameray() + top + 2 * it.y, {2, 2});
    }
}

void obj_dw_gameshow_screen_lava::draw_stars() {
    // Twelve degrees per frame make a full turn in 30 frames.
    star_rotation += 12;
    for (int i = 0; i < 6; i++) {
        const double way = 60 * i + star_rotation;
        draw::sprite(spr_board_startransition, 3, scr_even(star_x + x_towards(star_distance, way)), scr_even(star_y + y_towards(star_distance, way)), {2, 2});
    }
}
