/*
 * Clock, score and outcome of the kitchen game are kept here. alarm0() counts the seconds, while
 * step() checks each frame whether the game is won or lost, by the audience's popularity or, in
 * some short games, by the villains or the guests. Both set `gameover` and `win` first; step()
 * then calls hand_over() once, which stops the sounds and makes the victory or the game-over
 * object. Quitting takes another path: an obj_gameover_minigame that appears before hand_over()
 * has run makes step() put the kitchen's objects aside.
 */
#include "minigames/chef/game.hpp"

#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/keyboard.hpp"
#include "core/sounds.hpp"
#include "flags/minigames.hpp"
#include "flags/overworld.hpp"
#include "flags/plot.hpp"
#include "minigames/chef/cook.hpp"
#include "minigames/chef/fire.hpp"
#include "minigames/chef/food.hpp"
#include "minigames/chef/guests.hpp"
#include "minigames/chef/popups.hpp"
#include "minigames/chef/prompt.hpp"
#include "minigames/chef/spawners.hpp"
#include "minigames/chef/villains.hpp"
#include "minigames/results.hpp"
#include "rooms/challenges.hpp"
#include "sounds/chef.hpp"

namespace {

constexpr double first_points = 200;  // half of the goal, so the popularity begins at 50%
constexpr double forgets_faster = 0.002, forgets_at_most = 0.15;

bool all_villains_are_beaten() {
    for (const obj_chefs_evilguest& it : each<obj_chefs_evilguest>())
        if (!it.hit && !it.stomped) return false;
    return true;
}
bool all_guests_are_fed() {
    for (const obj_chefs_customer& it : each<obj_chefs_customer>())
        if (!it.leaving) return false;
    return true;
}
// One guest that is leaving is enough here, while all_guests_are_fed() wants each of them to
// leave. Both are true if there are no guests.
bool any_guest_is_fed() {
    if (!exists<obj_chefs_customer>()) return true;
    for (const obj_chefs_customer& it : each<obj_chefs_customer>())
        if (it.leaving) return true;
    return false;
}

// Stops the game when the player has quit, or it would be heard behind the frozen picture.
void stop_kitchen() {
    put_aside<obj_chefs_rova>();
    put_aside<obj_chefs_spawner>();
    put_aside<obj_chefs_food>();
    put_aside<obj_chefs_foodnotice>();
    put_aside<obj_chefs_stackbox>();
    put_aside<obj_chefs_fire>();
    put_aside<obj_chefs_100pts>();
    put_aside<obj_chefs_scoretxt>();
    put_aside<obj_chefs_customer_spawner>();
    put_aside<obj_chefs_customer>();
    put_aside<obj_chefs_coinvfx>();
    put_aside<obj_chef_laser_easteregg1>();
    put_aside<obj_chefs_game>();  // else its countdown goes on, and begins the song
}

}  // namespace

void obj_chefs_game::create() {
    depth = chefs_depth(5, 200);
    replayversion = global::plot >= plot::first_round_over && world::room() != room_dw_chef_empty;
    global::flag[flag_menu_shut] = 1;
    // The first tick comes after one frame; from then on alarm0() renews itself every second until
    // the game is over.
    alarm[0] = 1;
    make<obj_chef_controls_ui>(x, y);
}

void obj_chefs_game::clean_up() {
    destroy_all<obj_chef_controls_ui>();
    destroy_all<obj_darud_chef_marker1>();
    destroy_all<obj_darud_chef_marker_fire>();
}

void obj_chefs_game::alarm1() {
    if (replayversion) make<obj_minigame_quit_ui>(x, y);
}

// --- Time --------------------------------------------------------------------------------------------------------------------

void obj_chefs_game::alarm0() {
    destroy_all<obj_chefs_scoretxt>();
    // From 0.05 the rate climbs by 0.002 a second and reaches 0.15 after 50 seconds. The tolerance
    // absorbs rounding errors in the sum, which could otherwise allow one increase too many.
    if (depletionrate < forgets_at_most - tolerance) depletionrate += forgets_faster;
    if (gameover) return;
    timer--;
    alarm[0] = world::frames_per_second;
    if (timer <= 0 && !exists<obj_gameover_minigame>()) time_out();
}

bool obj_chefs_game::about_villains() const { return microgame == kitchen::defeat_guests || microgame == kitchen::dodge_and_fight; }
bool obj_chefs_game::about_the_host() const { return microgame == kitchen::feed_the_host || microgame == kitchen::feed_host_more; }

void obj_chefs_game::time_out() {
    gameover = true;
    if (win != 0) return;
    // Games about neither villains nor the host are won by lasting until the time is up.
    const bool won = about_villains() ? all_villains_are_beaten() : about_the_host() ? all_guests_are_fed() : true;
    win = won ? 1 : -1;
    if (won) snd_play(snd_kitchen_over);
}

// --- Popularity ---------------------------------------------------------------------------------------------------------------

void obj_chefs_game::finish(int result) {
    snd_play(snd_kitchen_over);
    win = result;
    gameover = true;
}

void obj_chefs_game::debug_keys() {
    constexpr int f5 = 116, f6 = 117, f7 = 118;
    if (tavik_kb_check_pressed('R')) world::restart_room();
    if (tavik_kb_check_pressed(f7)) global::flag[flag_challenge_points] = scorepoints = 999;
    if (tavik_kb_check_pressed(f5) || tavik_kb_check_pressed(f7)) finish(1);
    if (tavik_kb_check_pressed(f6)) finish(-1);
}

// Each step calculates the popularity anew, so this is called before drawing.
void obj_chefs_game::debug_gauge() {
    constexpr int numpad_0 = 96, numpad_1 = 97, numpad_5 = 101, numpad_9 = 105;
    if (tavik_kb_check(numpad_0)) popularity = 0;
    if (tavik_kb_check(numpad_5)) popularity = 0.5;
    if (tavik_kb_check(numpad_1)) popularity = 1;
    if (tavik_kb_check(numpad_9)) timer = timer_max;
}

// Returns true if a developer has started the game in another room than the kitchen (test_menu.cpp).
bool obj_chefs_game::is_test() const { return scr_debug() && world::room() != room_dw_chef && !short_part; }

// Returns true if dishes or coins on their way can still give points. In that case the game isn't lost yet.
bool obj_chefs_game::something_is_pending() const {
    if (the<obj_chefs_rova>()->throwing != 0 || exists<obj_chefs_coinvfx>()) return true;
    for (const obj_chefs_customer& it : each<obj_chefs_customer>())
        if (it.eating) return true;
    for (const obj_chefs_stackbox& it : each<obj_chefs_stackbox>())
        if (it.box().top < world::room_height()) return true;
    return false;
}

void obj_chefs_game::follow_popularity() {
    min_pts -= depletionrate;
    // With no points yet this is 200 / 400 = 0.5. With 100 points earned and 40 forgotten it is
    // (100 + 200 - 40) / 400 = 0.65. Forgetting goes into min_pts, so scorepoints stays as it was
    // earned.
    popularity = std::max(0.0, (scorepoints + first_points + min_pts) / scorepoints_goal);
    if (win != 0) return;
    if (popularity <= 0 && !something_is_pending()) {
        destroy_all<obj_chef_controls_ui>();
        finish(-1);
    } else if (popularity >= 1 && !replayversion) {
        // Replays don't end at full popularity, but go on until the time or the popularity runs
        // out.
        finish(1);
        t_rank = true;
        if (const Ref<obj_chef_controls_ui> prompt = the<obj_chef_controls_ui>()) prompt->con = prompt->goes;
    }
}

// --- The end ------------------------------------------------------------------------------------------------------------------

void obj_chefs_game::step() {
    // hand_over() sets gameover_done before it makes the same object, so a normal end doesn't put
    // the kitchen aside.
    if (!gameover_done && exists<obj_gameover_minigame>()) return stop_kitchen();
    global::flag[flag_challenge_points] = scorepoints;
    if (scr_debug()) debug_keys();
    constexpr int key_w = 'W', countdown = 120;
    if (!gameover) lasers.step(tavik_kb_check_pressed(key_w) && introtimer > countdown && world::room() == room_dw_chef);
    if (microgame == kitchen::full_game && gameover && !rank_set) decide_rank();
    if (gamestart && !gameover) {
        if (about_villains() || about_the_host()) {
            // For an early win the villains must be gone from the room; when the time is up it is
            // enough that each one is hit or stomped.
            if (win == 0 && (about_villains() ? !exists<obj_chefs_evilguest>() : any_guest_is_fed())) finish(1);
        } else {
            follow_popularity();
            // A loss by popularity ends the step here, so the rank and hand_over() wait for the
            // next one.
            if (gameover && win < 0) return;
        }
    }
    if (!gameover) return;
    // While the quit prompt exists, this step only removes it below, and hand_over() has to wait
    // for a later step.
    if (!gameover_done && !exists<obj_minigame_quit_ui>()) hand_over();
    if (is_test() && button3_p()) world::restart_room();
    destroy_all<obj_minigame_quit_ui>();
}

// The thresholds rise from line to line, and the last one that fits decides. A lost game with 310
// points still gets B, and one with 100 points keeps F. T needs 640 points in a replay, or 400
// with at least 10 seconds left.
void obj_chefs_game::decide_rank() {
    rank_set = true;
    if (win > 0) rank = 'D';
    if (scorepoints >= 210) rank = 'C';
    if (scorepoints >= 300) rank = 'B';
    if (scorepoints >= 380) rank = 'A';
    if (scorepoints >= 450) rank = 'S';
    if ((replayversion && scorepoints >= 640) || (scorepoints >= scorepoints_goal && timer >= 10)) rank = 'T';
}

void obj_chefs_game::hand_over() {
    gameover_done = true;
    for (obj_chefs_food& it : each<obj_chefs_food>())
        if (!it.on_fire) it.vspeed = 0;
    for (obj_chefs_fire& it : each<obj_chefs_fire>()) it.vspeed = 0;
    snd_free_all();
    global::flag[flag_menu_shut] = 0;
    if (win < 1) global::flag[flag_chef_losses] += 1;
    // Only a win outside of a replay leads to the victory object. A loss, or any end of a replay,
    // goes through obj_gameover_minigame, where replaywin marks a replay that was won.
    if (win == 1 && !replayversion) {
        make<obj_victory_minigame>();
        return;
    }
    destroy_all<obj_chefs_scoretxt>();  // else they are in front of the frozen picture
    const Ref<obj_gameover_minigame> over = make<obj_gameover_minigame>();
    over->replayversion = replayversion;
    over->replaywin = replayversion && win == 1;
}
