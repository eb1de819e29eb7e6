/*
 * Lets a figure retrace Rova's path on the board until his sword strikes it. steps holds his
 * recent places; walk() adds one at the front when he has moved and puts the follower at the entry
 * numbered target. join() waits for Rova's piece, and line_up() fills the list with a straight
 * path when there is no walked one yet. The other private methods use parent without a test, so
 * join() has to succeed before them. A hit ends in be_struck(), which leaves a flickering picture
 * and destroys the follower.
 */
#include "board/night/follower.hpp"

#include "board/better_sword.hpp"
#include "board/camera.hpp"
#include "board/enemies/creature.hpp"
#include "board/night/night_room.hpp"
#include "board/sword.hpp"
#include "core/globals.hpp"
#include "core/sound_restart.hpp"
#include "flags/party.hpp"
#include "pictures/board_pieces.hpp"
#include "sounds/board_night.hpp"

namespace {
constexpr double runs_from = 4;                                             // pixels between two steps
constexpr double walking = 1.5, running = 3, a_picture = 10, pictures = 4;  // growth of walktimer per frame, and per picture; number of pictures
constexpr double full_walkbuffer = 6;                                       // it falls by 0.75 per frame
constexpr int frames_remembered = 30, shown_frames = 4, hidden_frames = 2;

// The flickering picture of a struck follower. It stays for as long as Rova is startled.
struct LastSight : Object<LastSight, obj_board_parent> {
    int timer = 0;
    void step() override {
        if (++timer > frames_remembered) destroy();
    }
    void draw() override {
        // Draws at timer 0 to 3, skips 4 and 5, and draws again from 6.
        if (timer % (shown_frames + hidden_frames) < shown_frames) draw_self_board(*this);
    }
    void screen_left() override { destroy(); }
};
}  // namespace

obj_board_caterpillarchara::obj_board_caterpillarchara() { active = true; }

// Begins at Rova's place, wherever the follower was made.
void obj_board_caterpillarchara::join() {
    parent = board_piece("rova");
    // parent stays empty then, and end_step() tries again in the next frame.
    if (!parent) return;
    // Any name other than daroz gets Duzazi's pictures and distance.
    const bool is_daroz = name == "daroz";
    if (is_daroz) walk_sprites = {spr_board_daroz_walk_down, spr_board_daroz_walk_right, spr_board_daroz_walk_up, spr_board_daroz_walk_left};
    else walk_sprites = {spr_board_duzazi_walk_down, spr_board_duzazi_walk_right, spr_board_duzazi_walk_up, spr_board_duzazi_walk_left};
    target = is_daroz ? 12 : 24;
    sprite = walk_sprites[0];
    x = parent->x, y = parent->y;
    line_up();
}

Ref<obj_board_caterpillarchara> bring_follower(std::string name) {
    const Ref<obj_board_caterpillarchara> it = make<obj_board_caterpillarchara>();
    // Early enough for the first end_step(), where join() reads the name.
    it->name = std::move(name);
    return it;
}

void obj_board_caterpillarchara::line_up() {
    const double way = direction_to(x, y, parent->x, parent->y);
    const bool is_there = distance(x, y, parent->x, parent->y) < 1;
    // Turns the angle into 1 right, 2 up, 3 left or 4 down: 0 degrees give 0 + 1 = 1, and 270 give
    // 3 + 1 = 4. The % 4 below makes that 4 into 0, the index of the downward pictures.
    const int facing = is_there ? parent->facing : static_cast<int>(std::floor((way + 45) / 90)) % 4 + 1;
    for (std::size_t i = 0; i < steps.size(); i++) {
        // Entry 0 lies on Rova and entry target on the follower, so with a target of 12 entry 6 is
        // halfway. Later entries stay on the follower.
        const double share = std::min(1.0, static_cast<double>(i) / target);
        steps[i] = {parent->x + (x - parent->x) * share, parent->y + (y - parent->y) * share, facing % 4};
    }
}

// After every move of the board the follower is at Rova's place, and comes out behind him as he walks.
void obj_board_caterpillarchara::screen_shown() {
    if (!parent) return;
    x = parent->x, y = parent->y;
    line_up();
}

void obj_board_caterpillarchara::end_step() {
    if (!parent) return join();
    if (board_idle()) walk();
    // Doesn't depend on board_idle(), so a hit counts even while walking is suspended.
    if (touching<obj_board_swordhitbox>(*this)) be_struck();
}

void obj_board_caterpillarchara::walk() {
    scr_depth_board(this);
    depth += 5;
    const double was_x = x, was_y = y;
    const std::size_t at = static_cast<std::size_t>(target);
    // Without a move by Rova there is no new entry, so the follower halts with him and keeps its
    // distance along the path.
    if (follow && distance(parent->x, parent->y, steps[0].x, steps[0].y) > 0) {
        std::shift_right(steps.begin(), steps.end(), 1);
        steps[0] = {parent->x, parent->y, parent->facing};
        x = steps[at].x, y = steps[at].y;
    }
    if (distance(x, y, was_x, was_y) > 0) walkbuffer = full_walkbuffer;
    if (!fun) {
        // Reads one entry past target, so with 75 entries target may be 73 at most.
        const bool runs = std::abs(steps[at].x - steps[at + 1].x) > runs_from || std::abs(steps[at].y - steps[at + 1].y) > runs_from;
        // walkbuffer drops from 6 by 0.75 a frame, so the pictures go on for three frames after a
        // halt, and picture 0 returns on the eighth.
        if (walkbuffer > 3) walktimer = std::fmod(walktimer + (runs ? running : walking), a_picture * pictures);
        frame = walkbuffer > 0 ? std::floor(walktimer / a_picture) : 0;
        // A timer of 12 becomes 19.5, and the next 1.5 lead to 21, which is picture 2. The + 0.5
        // keeps 19.5 where it is when this runs again.
        if (walkbuffer <= 0) walktimer = std::ceil((walktimer + 0.5) / a_picture) * a_picture - 0.5;  // so that the next step changes the picture at once
        sprite = walk_sprites[static_cast<std::size_t>(steps[at].facing)];
    }
    walkbuffer -= 0.75;
}

void obj_board_caterpillarchara::step_out() {
    if (distance(x, y, parent->x, parent->y) >= board::cell / 2.0) return;
    const double aside = name == "daroz" ? -board::cell : board::cell;
    x += aside;
    // Taking back three times aside puts it two cells to the other side of where it stood.
    if (x < board_tilex(0) || x > board_tilex(board::columns - 1)) x -= 3 * aside;
}

void obj_board_caterpillarchara::be_struck() {
    // Comes first, because the splash and the last picture are made at the follower's place.
    step_out();
    if (const Ref<obj_gameshow_swordroute> room = the<obj_gameshow_swordroute>()) room->flinch();
    for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.swordlv++;
    snd_restart(snd_night_warp, 1, 0.5);  // as ominous as when the deer joins him
    board_splash(*this);
    const Ref<LastSight> sight = make<LastSight>(x, y);
    sight->sprite = sprite, sight->frame = frame, sight->depth = depth;
    sight->xscale = xscale, sight->yscale = yscale;
    show_current_swords(*this);
    global::flag[flag_beaten_on_board] += 1;
    destroy();
}
