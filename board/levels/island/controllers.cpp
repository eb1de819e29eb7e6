// On the island the three swap controllers for a while. The console's wires show who holds which.
#include "board/camera.hpp"
#include "board/effects.hpp"
#include "board/game_room.hpp"
#include "board/levels/island/bombs.hpp"
#include "board/levels/island/island.hpp"
#include "board/levels/remarks.hpp"
#include "board/tools/camera_frame.hpp"
#include "core/layers.hpp"
#include "core/sounds.hpp"
#include "core/timed.hpp"
#include "flags/board.hpp"
#include "overworld/scenery/movers.hpp"
#include "overworld/scenery/shakes.hpp"
#include "pictures/board_pieces.hpp"
#include "pictures/heroes.hpp"
#include "show/bubbles.hpp"
#include "sounds/enemies.hpp"

namespace {
// The places where rewire() sends Daroz: first to the console, then back to his seat.
constexpr double console_x = 274, console_y = 288, seat_x = 140, seat_y = 392;  // of the studio
constexpr double behind_console = layer::standing_at(468);
// The one frame for sitting lets the walk back end before the picture changes.
constexpr int frames_a_move = 6, frames_to_sit = 1, longest_sign_time = 1800;  // frames
}  // namespace

// The flag is tested first, so obj_b2bombfun has to exist only as long as the flag is still 0.
bool controllers_are_swapped() { return global::flag[flag_back_to_normal] == 0 && !the<obj_b2bombfun>()->visited; }

// Makes the pieces of this name the controlled ones and releases the others. A name that no piece
// has leaves the player without one, which obj_b2whose_turn::step() allows for but
// point_at_steered() doesn't.
void hand_controller_to(std::string_view name) {
    if (name != "rova")
        for (obj_board_playercamera& frame : each<obj_board_playercamera>()) frame.put_away();  // else the frame and the piece would react to the same keys
    for (obj_mainchara_board& piece : each<obj_mainchara_board>()) {
        // Must stand before the assignment below, which overwrites the old state. A piece that was
        // already controlled gets no new sign, so calling this twice with the same name doesn't
        // stack them.
        if (piece.name == name && !piece.controlled) board_sign(piece, piece.x, piece.y - 24, spr_board_controlledicon, 60)->camkill = true;
        piece.controlled = piece.name == name;
        // Applies to the released pieces as well, not just to the new one.
        piece.canfreemove = true;
    }
}

// Needs a controlled piece. The sign is returned so that the caller can take it away long before
// its time is up.
Ref<obj_board_marker> point_at_steered() {
    const Ref<obj_mainchara_board> mine = controlled_piece();
    const Ref<obj_board_marker> sign = board_sign(mine, mine->x, mine->y - 24, spr_board_controlledicon, longest_sign_time);
    sign->camkill = true;
    return sign;
}

// While the controllers are swapped, shows which piece the player steers: on each screen, until this piece takes a step. The sign waits
// while a friend talks, or while Rova's piece walks by itself. It comes back if the piece stands still for long, as in a long talk.
struct obj_b2whose_turn : Object<obj_b2whose_turn, obj_board_parent> {
    // Nothing to draw here; the sign is an obj_board_marker of its own.
    void draw() override {}
    void screen_shown() override {
        obj_board_parent::screen_shown();
        has_stepped = false;
        stood = 0;
    }
    void step() override {
        const Ref<obj_mainchara_board> mine = controlled_piece();
        if (!mine) return;
        // After a handover the new piece has to take a step of its own before the sign is given
        // up.
        if (std::exchange(steered, mine) != mine) has_stepped = false;
        // Unlike in controllers_are_swapped(), the visit to obj_b2bombfun counts here only once
        // the host is there.
        const bool is_over = global::flag[flag_back_to_normal] == 1 || (the<obj_b2bombfun>()->visited && darudhere());
        // Latches: once a piece other than Rova's has been steered, signs go on even if the
        // controller returns to Rova, until the swap is over.
        is_mixed_up = (is_mixed_up || mine->name != "rova") && !is_over;
        stood_still = mine->any_direction() ? 0 : stood_still + 1;
        // stood_still also grows during a talk, as it is counted above the return. After more than
        // 300 still frames the sign is due again as soon as the player is free.
        if (stood_still > until_forgotten) has_stepped = false;
        const bool is_free = global::interact == 0 && board_idle() && mine->canfreemove;
        if (!is_mixed_up || has_stepped || !is_free) return;
        has_stepped = mine->any_direction();
        // Clears the signs made by hand_controller_to() too, not only the one kept here.
        if (has_stepped) remove_signs();
        // Reasons to hide the sign. Resetting stood means that the full hesitation has to pass
        // again once they are gone.
        if (has_stepped || exists<obj_couchwriter>() || board_piece("rova")->is_moving) {
            stood = 0;
            if (sign) sign->destroy();
        } else if (!is_shown() && ++stood > hesitation_frames) {
            // Comes on the 76th free frame without a step. While another sign of this kind is on
            // the board, the count stands still, so there are never two from here.
            sign = point_at_steered();
        }
    }

private:
    static constexpr int hesitation_frames = 75, until_forgotten = 300;
    static bool is_shown() {
        for (const obj_board_marker& it : each<obj_board_marker>())
            if (it.sprite == spr_board_controlledicon) return true;
        return false;
    }
    static void remove_signs() {
        for (obj_board_marker& it : each<obj_board_marker>())
            if (it.sprite == spr_board_controlledicon) it.destroy();
    }
    Ref<obj_mainchara_board> steered;
    Ref<obj_board_marker> sign;
    bool is_mixed_up = false, has_stepped = false;
    int stood = 0;        // frames in which the sign could have been shown
    int stood_still = 0;  // frames since the last step
};

// The player now steers Daroz's piece. As Rova's piece gets a camera here, the camera shrine later
// treats it as nothing new.
void let_duzazi_play_rova() {
    hand_controller_to("daroz");
    board_piece("duzazi")->follow = false;
    board_piece("rova")->camera = true;
}

// Plays Daroz's walk to the console and back in the studio. It doesn't hold the player; that is up
// to the caller. The arguments are taken by value because they are used after waits. The length is
// twice frames_to_console plus frames_to_bend plus 25: with 30 and 10 that makes 95 frames.
Sequence rewire(Ref<> daroz, Sprite wires, int frames_to_console, int frames_to_bend, std::function<void()> plugged_in) {
    // Keeps his old depth for the end and puts him behind the console for the way.
    const double seat_depth = std::exchange(daroz->depth, behind_console);
    daroz->sprite = spr_daroz_walk_up_dw;
    daroz->frame_speed = 0.25;
    scr_move_to_point_over_time(daroz, console_x, console_y, frames_to_console);
    co_await frames(frames_to_console + frames_to_bend);
    daroz->sprite = spr_darozu_dark_benddown;
    // Two plugs: each is a shake and a click, the second one higher.
    for (const double pitch : {1.0, 1.2}) {
        co_await frames(frames_a_move);
        scr_shakeobj(daroz, 8);
        snd_play(snd_remote_click, 1, pitch);
    }
    // The wires change after the second click, and plugged_in runs in the same frame, so that
    // picture and effect match. It may be empty.
    the<obj_ch3_gameshow>()->wires->sprite = wires;
    if (plugged_in) plugged_in();
    co_await frames(frames_a_move);
    daroz->sprite = spr_daroz_walk_up_dw;
    // Stops the walk on its first picture while he stands.
    daroz->frame = daroz->frame_speed = 0;
    co_await frames(frames_a_move);
    daroz->sprite = spr_daroz_walk_down_dw;
    daroz->frame_speed = 0.25;
    scr_move_to_point_over_time(daroz, seat_x, seat_y, frames_to_console);
    co_await frames(frames_to_console + frames_to_sit);
    daroz->sprite = spr_daroz_walk_up_dw;
    daroz->frame = daroz->frame_speed = 0;
    // Restored only when he is back at his seat, as he must stay behind the console until then.
    daroz->depth = seat_depth;
    scr_shakeobj(daroz, 4);
}

// --- In a test room: the host is called away, and Daroz plugs in the controllers again --------------------------------------------------------

struct obj_board_event_b2swap : Object<obj_board_event_b2swap, obj_board_event> {
    void shown() override {
        // con lets this run once, however often Rova's piece returns to the trigger.
        if (con != 0 || !is_on_trigger(rova, "b2swap")) return;
        con = 1;
        story = host_is_called_away();
    }

private:
    Sequence host_is_called_away() {
        // The same x from which the host slides back in on the screen with the cracked wall.
        constexpr double away_x = 784;
        take_player();
        const std::vector<Remark> excuse = {{0, "darud", {"What!? My beeper!? Vovazo got stuck again!? Darnit!", "b2swap_beeper"}},
                                            {90, "darud", {"I have to go. Don't have too much fun without me!", "b2swap_fun"}}};
        co_await couch(excuse);
        co_await frames(70);
        scr_lerpvar(darud, &Instance::x, darud->x, away_x, 30, ease::quad, ease::in);
        // The slide takes 30 of these 60 frames; the rest is a pause before Duzazi speaks.
        co_await frames(60);
        const std::vector<Remark> trick = {{0, "duzazi", {"So, um, should be easy for you, right?", "bridge2_easy_for_you"}, 80},
                                           {60, "daroz", {"Look over there!", "bridge2_over_there"}, 45},
                                           {100, "duzazi", {"Huh?", "bridge2_huh"}, 50}};
        co_await couch(trick);
        // Passes the wires that are already there, so the picture stays the same and only the walk
        // and the clicks are seen.
        co_await rewire(daroz_real, the<obj_ch3_gameshow>()->wires->sprite);
        remark("daroz", {"Alright, this puzzle should be easy.", "b2swap_easy"}, 60);
        free_player();
    }
};
