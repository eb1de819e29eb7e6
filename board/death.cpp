/*
 * Leads the party from the fall of the controlled piece back onto its feet. The event pauses the
 * music, spins the piece, makes the game over unless a lost battle has already made one, and waits
 * until that may fade. Then stand_up() resumes the music, heals the pieces, gives back control and
 * destroys the event.
 */
#include "board/death.hpp"

#include "board/controller.hpp"
#include "board/health.hpp"
#include "board/moves.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "cutscene/host/darud.hpp"
#include "minigames/results.hpp"
#include "show/bubbles.hpp"
#include "show/tv_room.hpp"
#include "sounds/board_places.hpp"

struct obj_gameover_board;

namespace {
constexpr int frames_a_turn = 4, frames_of_spin = 37, frames_to_leave = 37, picture_fades_for = 12, frames_safe = 30;
constexpr double couch_host_depth = layer::standing_at(482);
}  // namespace

void obj_board_deathevent::create() { snd_pause(global::currentsong[1]); }

void obj_board_deathevent::step() {
    if (!target) target = controlled_piece();
    // Repeated in each step, because the game over can exist before this event makes its own.
    if (const Ref<obj_gameover_minigame> over = the<obj_gameover_minigame>()) over->other_failure = &type_of<obj_gameover_board>();
    if (con == spins) spin();
    // Not an `else` of the line above: the last frame of spin() sets this state, and the game over
    // begins in the same step.
    if (con == begins_game_over) begin_game_over();
    else if (con == waits) {
        if (global::interact == 0) clear_holders();  // the end of a lost battle has freed the player
        const Ref<obj_gameover_minigame> over = the<obj_gameover_minigame>();
        // Without a game over there is nothing to wait for, and the party stands up at once.
        if (over && (over->con == obj_gameover_minigame::fades || over->timer < frames_to_leave)) return;
        if (over) {  // its picture hides the pieces while they are moved, or is that of a battle
            scr_lerpvar(over, &obj_gameover_minigame::picture_alpha, 1, 0, picture_fades_for);
            scr_doom(over, picture_fades_for);
        }
        stand_up();
    }
}

void obj_board_deathevent::spin() {
    static constexpr int turns[] = {0, 3, 2, 1};
    if (timer == 0) {
        target->iframes = 0;
        target->facing = facing::down;
        snd_play(snd_board_spin);
    }
    // A new picture every 4 frames, the last at frame 32, where 32 / 4 % 4 = 0 gives the first
    // turn again. Without the limit, frame 36 would turn the piece away once more.
    if (timer % frames_a_turn == 0 && timer < frames_of_spin - 1) target->sprite = target->carry_sprite(turns[timer / frames_a_turn % 4]);
    if (timer == frames_of_spin - 5) snd_play(snd_board_fall);
    if (++timer == frames_of_spin) con = begins_game_over;
}

void obj_board_deathevent::begin_game_over() {
    clear_holders();
    destroy_all<obj_couchwriter>();
    con = waits;
    if (!exists<obj_gameover_minigame>()) make<obj_gameover_minigame>(x, y);
}

void obj_board_deathevent::stand_up() {
    for (obj_actor_darud& host : each<obj_actor_darud>()) {
        host.preset = stance::at_rest;
        host.dropshadow = false;
        host.auto_depth = 0;
        host.depth = couch_host_depth;
    }
    scr_resetgameshowcharacter("darud");
    mus_rise(global::currentsong[1], 30);
    snd_resume(global::currentsong[1]);

    // The checkpoint of the fallen piece serves the whole party. If it has none, or it is off the
    // screen, the pieces stand up where they are.
    const Ref<> checkpoint = target->checkpoint;
    const bool is_there = checkpoint && scr_board_onscreen(*checkpoint);
    for (obj_mainchara_board& piece : each<obj_mainchara_board>()) {
        if (is_there) piece.x = checkpoint->x, piece.y = checkpoint->y;
        piece.myhealth = piece.maxhealth;
        // Has to follow the move above, so that it works with the piece's new place.
        if (piece.follow) scr_board_caterpillar_interpolate(piece);
        if (!piece.visible) continue;  // the piece is carried, or busy in a scene
        piece.facing = facing::down;
        piece.canfreemove = true;
        piece.iframes = frames_safe;
        piece.alpha = 1;
    }
    clear_holders(0);
    for (obj_board_parent& it : each<obj_board_parent>())
        if (it.active) it.party_stands_up();
    scr_board_battlehealth();
    destroy();
}

// The event alone covers the spin, before there is a game over. The game over alone covers the
// last frames, when the event is gone and its picture still fades.
bool party_is_down() { return exists<obj_board_deathevent>() || exists<obj_gameover_minigame>(); }
