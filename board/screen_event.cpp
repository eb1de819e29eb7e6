/*
 * Drives the story of a screen. step() reports when the screen comes into view, waits until the
 * board rests, and then opens the visit once with entered(), where a derived event may set story.
 * From then on it runs shown(), the story and the rest of an interrupted talk, until screen_left()
 * ends both sequences. Remarks not yet made stay in unsaid, which outlives the visit: couch()
 * fills it, and the next visit turns it into rest_of_talk.
 */
#include "board/screen_event.hpp"

#include "board/camera.hpp"
#include "board/death.hpp"
#include "board/text_box.hpp"
#include "core/globals.hpp"
#include "core/held.hpp"
#include "core/sounds.hpp"
#include "cutscene/host/darud.hpp"
#include "overworld/walking/followers.hpp"
#include "overworld/walking/player.hpp"
#include "show/bubbles.hpp"
#include "show/tv_room.hpp"

namespace {
constexpr int frames_to_arrive = 150;  // free frames, after which a piece that still walks is put at its target
}  // namespace

obj_board_event::obj_board_event() { visible = false; }
void obj_board_event::draw() {}

void obj_board_event::step() {
    if (const bool was_seen = std::exchange(is_seen, active); active && !was_seen) comes_into_view();
    if (!active || !board_idle() || party_is_down()) return;
    if (!std::exchange(is_here, true)) {
        // Looked up anew on each visit and before entered(), which may already use them.
        rova = board_piece("rova"), daroz = board_piece("daroz"), duzazi = board_piece("duzazi");
        rova_real = the<obj_mainchara>(), daroz_real = follower_named("daroz"), duzazi_real = follower_named("duzazi");
        darud = the<obj_actor_darud>();
        visit++;
        timer = 0;
        entered();
        if (!unsaid.empty()) rest_of_talk = couch(std::exchange(unsaid, {}));
    }
    timer++;
    shown();
    if (story.over() && rest_of_talk.over()) unsaid = {};  // an event has broken off the story: its remarks are dropped
    // couch() reads this: a talk that an event steps itself, say in shown(), finds false and
    // leaves unsaid alone.
    is_telling = true;
    story.step();
    // A new story that is still running takes the place of the remarks left over from the last
    // visit.
    if (!story.over()) rest_of_talk = {};
    rest_of_talk.step();
    is_telling = false;
}

void obj_board_event::screen_left() {
    // An event whose visit hasn't opened has nothing to end. unsaid is kept for the next visit.
    if (!std::exchange(is_here, false)) return;
    story = {};
    rest_of_talk = {};
    left();
}

// --- Actions for stories -------------------------------------------------------------------------------------------------

void obj_board_event::take_player() { hold_player(*this); }
void obj_board_event::free_player() {
    ::free_player(*this);
    for (obj_mainchara_board& piece : each<obj_mainchara_board>()) piece.canfreemove = true;
}

Sequence obj_board_event::say(const Talk& talk) { return bw_say(talk); }

Sequence obj_board_event::walk(std::string name, double x, double y, int facing) {
    scr_pathfind_to_point(name, x, y, facing);
    const Ref<obj_mainchara_board> piece = board_piece(name);
    if (!piece) {
        note("{} lets '{}' walk, and no piece is called so", type().name, name);
        co_return;
    }
    const double to_x = piece->path_target_x - 16, to_y = piece->path_target_y - 16;
    int held = 0;
    // waited counts frames in which global::interact is 0, so a taken player doesn't use up the
    // limit. held passes 150 once, so the note is written once.
    for (int waited = 0; piece && piece->is_moving && waited < frames_to_arrive; waited += global::interact == 0) {
        if (global::interact == player_is::held && !bw_ex() && ++held == frames_to_arrive)
            note("{} waits for {} to walk, but nobody walks while the player is taken", type().name, name);
        co_await frames(1);
    }
    if (!piece) co_return;
    scr_pathfind_end(name);
    piece->x = to_x, piece->y = to_y;
    if (facing != facing::keep) piece->facing = facing;
}

Sequence obj_board_event::gather(std::vector<Place> places) {
    // Sets them going together; with the loop below alone, each would start after the one before
    // had arrived.
    for (const Place& it : places) scr_pathfind_to_point(it.who, it.x, it.y, facing::up);
    for (const Place& it : places) co_await walk(it.who, it.x, it.y, facing::up);
}

Sequence obj_board_event::replay(std::string name, std::string presses, double column, double row) {
    scr_play_recording(name, presses);
    const Ref<obj_mainchara_board> piece = board_piece(name);
    while (piece && piece->boardrecordcon != BoardRecording::unrecorded) co_await frames(1);
    // Half a cell off is tolerated; beyond that it is logged, but the piece isn't moved, unlike in
    // walk().
    if (piece && !scr_board_checklocation(name, column, row, board::cell / 2))
        note("{} was to walk to {}, {}, not to {:.1f}, {:.1f}", name, column, row, (piece->x - board_tilex(0)) / board::cell,
             (piece->y - board_tiley(0)) / board::cell);
}

bool obj_board_event::break_off_talk() {
    rest_of_talk = {};
    return !std::exchange(unsaid, {}).empty();
}

// Turns pauses into frames since the start: two remarks of 90 frames with pauses of 0 and 10 begin
// at 0 and 100.
Sequence obj_board_event::in_turn(std::vector<Remark> remarks) {
    int now = 0;
    for (Remark& it : remarks) {
        now += it.frame;  // a pause before it
        it.frame = std::exchange(now, now + it.lifetime);
    }
    return couch(std::move(remarks));
}

Sequence obj_board_event::couch(std::vector<Remark> remarks) {
    constexpr int pause = 30;  // frames before an interrupted talk goes on
    int now = 0;
    for (std::size_t i = 0; i < remarks.size(); i++) {
        const Remark& remark = remarks[i];
        const bool is_story = is_telling;
        if (is_story) {
            // Saved before the wait, so that leaving during it keeps this remark. The first one
            // saved then waits 30 frames: 100 and 160 become 30 and 90.
            unsaid.assign(remarks.begin() + static_cast<std::ptrdiff_t>(i), remarks.end());
            for (Remark& later : unsaid) later.frame += pause - remark.frame;
        }
        co_await frames(remark.frame - now);
        now = remark.frame;
        // break_off_talk() may have emptied the list during the wait. Otherwise the remark about
        // to be made is taken out, so that it isn't repeated.
        if (is_story && !unsaid.empty()) unsaid.erase(unsaid.begin());
        if (remark.sound) snd_play(remark.sound);
        scr_couchtalk(remark.text(), remark.who, obj_couchwriter::same_speaker, remark.lifetime);
        if (remark.who == "darud") {
            if (darud) darud->bounce = 1;
            continue;
        }
        const Ref<> person = remark.who == "rova" ? Ref<>(rova_real) : remark.who == "daroz" ? Ref<>(daroz_real) : Ref<>(duzazi_real);
        if (!remark.pose || !person) continue;
        person->sprite = remark.pose;
        scr_resetgameshowcharacter_delay(remark.who, remark.lifetime);
    }
}
