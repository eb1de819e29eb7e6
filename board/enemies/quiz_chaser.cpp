/*
 * Lets a creature on the board start a quiz by touching Rova, and leaves a pickup once that quiz
 * is over. The spawner makes the chaser and gives it a link to itself; the chaser paces, is
 * triggered, runs at Rova and calls begin_quiz(), which goes back through the spawner's ask().
 * ask_on_board() then makes the board's objects inactive and ties the quiz to the board's health,
 * points and music. The spawner sees the end of the quiz when its reference becomes empty.
 */
#include "board/enemies/quiz_chaser.hpp"

#include "board/camera.hpp"
#include "board/death.hpp"
#include "board/game_room.hpp"
#include "board/health.hpp"
#include "board/piece.hpp"
#include "board/points.hpp"
#include "board/props/pickup.hpp"
#include "board/tools/grab.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"
#include "flags/show.hpp"
#include "pictures/board.hpp"
#include "pictures/quiz.hpp"
#include "show/bubbles.hpp"
#include "show/quiz/quiz.hpp"

namespace {

constexpr double top_speed = 8, walk_speed = 2;  // pixels per frame
constexpr double mirrored_aside = 4;

}  // namespace

// Rova's piece must be on the board, as it is put into quizmode here.
Ref<obj_quizsequence> ask_on_board(std::string_view who, int first_question, int count) {
    const Ref<obj_quizsequence> quiz = make<obj_quizsequence>();
    quiz->extflag = who;
    quiz->hurts = [](std::string_view name, int points) {
        const Ref<obj_mainchara_board> piece = board_piece(name);
        if (!piece) return;
        // A wrong answer can't bring a piece down: 50 less 20 is 30, but 10 less 20 stops at 1. A
        // piece at 0 or below keeps its value.
        piece->myhealth = std::max(std::min(piece->myhealth, 1), piece->myhealth - points);
        flash_health_bar(*piece);
    };
    quiz->pays = [quiz](int points) { scr_board_score(quiz, points); };
    quiz->over = [] {
        if (const Ref<obj_ch3_gameshow> board = the<obj_ch3_gameshow>()) mus_initloop(board->boardmusic);
        if (exists<obj_board_grabobject>()) scr_board_forcethrow();
    };
    scr_quizsetup(count, first_question);
    destroy_all<obj_couchwriter>();
    board_piece("rova")->quizmode = true;
    for (obj_board_parent& it : each<obj_board_parent>()) it.active = false;
    clear_holders();
    return quiz;
}

// --- Chaser ----------------------------------------------------------------------------------------------------------------------

obj_quizchaser::obj_quizchaser() {
    sprite = spr_board_quizchaser;
    active = true;
}

void obj_quizchaser::step() {
    if (!active) return;
    scr_depth_board(this);
    if (is_sitter()) facing = looks_right;
    const Ref<obj_mainchara_board> rova = board_piece("rova");
    // While Rova can't move, neither its pacing nor its trigger goes on.
    if (!rova || !rova->canfreemove || global::interact != 0) {
        freeze = true;
        speed = 0;
        frame = frame_speed = 0;
        return;
    }
    freeze = false;
    if (!triggered) pace();
    if (chasetype == when_near && !triggered) triggered = gap_between(*this, *rova) < alertradius;
    if (chasetype == when_on_trigger && !triggered) triggered = is_on_trigger(rova, extflag);
    if (triggered && !is_sitter()) chase(*rova, chasetype == when_near ? 24 : 32);
    // With no sideways speed it keeps facing the way it last went.
    if (hspeed > 0) facing = looks_right;
    if (hspeed < 0) facing = looks_left;
    // Its legs move by 2 / 8 = 0.25 pictures per frame when pacing and by 8 / 16 = 0.5 at full
    // chase.
    frame_speed = speed / (triggered ? 16 : 8);
    if (same(speed, 0)) frame = 0;
    const bool is_down = rova->myhealth <= 0 || party_is_down();
    if (!is_down && touch(*this, *rova)) begin_quiz();
}

// Walks to and fro by 16 pixels, or by 64.
void obj_quizchaser::pace() {
    struct Round {
        int right, halt, left, end, again;
    };
    // The numbers are frames. The short round walks from 16 to 24 and back from 44 to 52, which is
    // 8 frames at 2 pixels; the long one walks 32 frames each way. Both legs must be equally long,
    // or it drifts from its place.
    constexpr Round short_one{16, 24, 44, 52, 80}, long_one{30, 62, 92, 124, 124};
    if (pacetype != paces && pacetype != patrols) return;
    const Round& round = pacetype == paces ? short_one : long_one;
    pacetimer++;
    if (pacetimer == round.right) hspeed = walk_speed;
    if (pacetimer == round.left) hspeed = -walk_speed;
    if (pacetimer == round.halt || pacetimer == round.end) speed = 0;
    if (pacetimer < round.again) return;
    // Starting again at -8 lengthens the later short rounds to 88 frames.
    pacetimer = pacetype == paces ? -8 : 0;
    // With triggeredonstart a short pacer finishes one round and then gives chase.
    triggered = pacetype == paces && triggeredonstart;
}

void obj_quizchaser::chase(const Instance& rova, double aim_below) {
    // It gains an eighth of what is missing to top speed: from 0 it goes to 1, then to 1.875, and
    // nears 8 without passing it.
    myspeed += (top_speed - myspeed) / 8;
    move_towards(rova.x + 16, rova.y + aim_below, myspeed);
}

void obj_quizchaser::leave_picture() const {
    const Ref<obj_board_marker> copy = scr_board_marker(x, y, sprite, 0, depth);
    copy->frame = frame;
    if (facing == looks_left) copy->x += width() + mirrored_aside, copy->xscale = -xscale;
    scr_doom(copy, 15);
}

void obj_quizchaser::begin_quiz() {
    // Through the spawner the quiz is remembered and ends with a pickup; a chaser without one just
    // asks.
    if (daddy) daddy->ask(extflag);
    else ask_on_board(extflag, quizno);
    leave_picture();
    destroy();
}

void obj_quizchaser::screen_left() {
    leave_picture();
    destroy();
}

void obj_quizchaser::draw() {
    if (facing == looks_right) return draw_self_board(*this);
    // Mirroring turns the picture over to the left of its origin, so it is moved right by its
    // width first.
    draw::sprite(sprite, frame, scr_even(x) + width() + mirrored_aside, scr_even(y), {-xscale, yscale});
}

// --- Spawner -------------------------------------------------------------------------------------------------------------------------

void obj_quizchaser_spawner::step() {
    // This must come before the check of active, since the quiz has made the board's objects
    // inactive.
    if (asks && !quiz) leave_q();
    if (!active) {
        if (!asks) safe_delete(mychaser);
        // Clearing made lets a new chaser come when the spawner is active again, unless the quiz
        // has been completed.
        made = false;
        return;
    }
    if (completed || made || !board_idle() || (reqdarud && global::flag[flag_host_is_away] == 1)) return;
    made = true;
    if (kind == runs_away) return void(mychaser = shy_quiz(*this));
    const Ref<obj_quizchaser> chaser = make<obj_quizchaser>(x, y);
    // Copies just the settings that both types share through QuizChaserWays; extflag and the link
    // back are set separately.
    static_cast<QuizChaserWays&>(*chaser) = *this;
    chaser->extflag = extflag;
    if (chaser->is_sitter()) chaser->sprite = spr_board_quizsitter;
    chaser->daddy = this;
    mychaser = chaser;
}

void obj_quizchaser_spawner::ask(std::string_view who) {
    quiz = ask_on_board(who, quizno);
    asks = true;
}

void obj_quizchaser_spawner::leave_q() {
    asks = false;
    // Set for good here, so step() makes no further chaser.
    completed = true;
    make<obj_board_pickup>(board::round_to_cell(x), board::round_to_cell(y))->type = "q";
}
