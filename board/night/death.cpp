/*
 * Plays out a fall on a board by one counter, timer. create() records the fall, holds the player
 * and copies the figure's pictures and place; end_step() changes the light and starts the stages
 * at their frames; draw() fills the glass and shows the figure as a black shape. At frame 120 it
 * goes back to the console, with swordboardeath still set for the next arrival on a board.
 */
#include "board/night/death.hpp"

#include "board/controller.hpp"
#include "board/enemies/creature.hpp"
#include "board/night/night_room.hpp"
#include "board/night/television.hpp"
#include "board/text_box.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/numbers.hpp"
#include "core/sounds.hpp"
#include "overworld/doors/tv_turn_off.hpp"
#include "overworld/walking/player.hpp"
#include "show/tv_room.hpp"
#include "sounds/board_night.hpp"
#include "text/writer.hpp"

namespace {

constexpr int frames_a_turn = 4, turns_until = 48, goes_dark_at = 60, switches_off_at = 90, leaves_at = 120;  // frames
struct Shade {
    int frame;
    Colour colour;
};
constexpr Shade shades[] = {{0, rgb(209, 25, 0)}, {40, rgb(167, 27, 0)}, {50, rgb(121, 20, 0)}, {goes_dark_at, colour::black}};

}  // namespace

void obj_board_death_event_sword::create() {
    global::swordboardeath = 1;
    remember_board();
    hold_player(*this);
    depth = the<obj_board_controller>()->depth + 1;  // behind the television's glass
    mus_fade(global::currentsong[1], 5);
    destroy_all<obj_board_enemy_parent>();
    // target has to be set before create() runs, as its pictures and place are taken here without
    // a test.
    for (const int facing : {0, 1, 2, 3}) face[static_cast<std::size_t>(facing)] = target->walk_sprite(facing);
    silhouette = face[0];
    x = target->x, y = target->y;
}

void obj_board_death_event_sword::light(Colour colour) {
    red = colour;
    the<obj_gameshow_swordroute>()->screencolor = colour;
}

void obj_board_death_event_sword::end_step() {
    static constexpr std::size_t turns[] = {0, 3, 2, 1};
    // The shades compare the timer before it is raised, the tests below after it. That is why
    // drawui goes off at 60 + 1: it is the same call that turns the glass black.
    for (const Shade& shade : shades)
        if (timer == shade.frame) light(shade.colour);
    if (++timer == 1) snd_play(snd_night_death);
    // Timer 4 gives face[3], 8 face[2], 12 face[1] and 16 face[0] again. The last change comes at
    // 44, where 11 % 4 = 3 leaves face[1].
    if (timer % frames_a_turn == 0 && timer < turns_until) silhouette = face[turns[static_cast<std::size_t>(timer / frames_a_turn) % 4]];
    if (timer == goes_dark_at + 1) the<obj_gameshow_swordroute>()->drawui = false;
    if (timer == switches_off_at) switch_off();
    if (timer == leaves_at) go_back_to_console(*this);
}

void obj_board_death_event_sword::switch_off() {
    collapse_television();
    // Reads the object of the collapsing picture, so collapse_television() has to come first.
    depth = the<obj_tvturnoff_reroriz>()->depth + 1;
    snd_free_all();
    destroy_all<obj_board_writer>();
    destroy_all<obj_writer>();
    target->controlled = false;
}

void obj_board_death_event_sword::draw() {
    const draw::Keep keep;
    draw::state().colour = red;
    draw::rectangle(tv_glass::left, tv_glass::top, tv_glass::right - 1, tv_glass::bottom - 1);
    draw::state().solid = true;
    draw::state().solid_colour = colour::black;
    if (timer < switches_off_at) draw::sprite(silhouette, 0, scr_even(x), scr_even(y), {2, 2});
}
