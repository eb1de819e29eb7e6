// The chart editor's keyboard and mouse.
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/keyboard.hpp"
#include "core/numbers.hpp"
#include "engine/log.hpp"
#include "minigames/band/beats.hpp"
#include "minigames/band/editor/editor.hpp"
#include "minigames/band/song.hpp"

namespace {

enum Key { backspace = 8, tab = 9, shift = 16, ctrl = 17, space = 32, left_alt = 164, right_alt = 165, minus = 189, equals = 187 };
// A click edits notes between the first two x positions. `scroll_x` is the middle of the bar that
// is drawn from 616 to 620, and `reach` is how many pixels the pointer may be off the knob's
// centre.
constexpr double lanes_left = 250, lanes_right = 380, scroll_x = 618, reach = 10;

}  // namespace

// An open question takes the keyboard for itself. Ctrl keeps its combinations apart, so that
// Ctrl+V pastes without also setting the playback start.
void obj_rhythmgame_editor::read_keys() {
    if (savecon != none) return answer_question();
    if (tavik_kb_check(ctrl)) return read_shortcuts();

    if (tavik_kb_check_pressed('P') || tavik_kb_check_pressed(space)) toggle_pause();
    if (tavik_kb_check_pressed('T')) chart.scr_rhythmgame_editor_note_refresh(trackpos);
    if (tavik_kb_check_pressed('U') || tavik_kb_check_pressed('I')) {
        // The song has to stand still while the question is open, because the key for pausing
        // isn't read until it is answered.
        if (!paused) toggle_pause();
        savecon = tavik_kb_check_pressed('U') ? save : load;
    }
    if (tavik_kb_check_pressed('V')) rem_pos = trackpos, rem_mode = true;
    if (tavik_kb_check_pressed('B') && rem_pos > 0) rem_mode = !rem_mode;
    if (tavik_kb_check_pressed('N') && rem_pos > 0) go_to(rem_pos);
    if (tavik_kb_check_pressed('Q')) auto_play = 1 - auto_play, note("autoplay {}", auto_play == 1 ? "enabled" : "disabled");
    if (tavik_kb_check_pressed('W')) hear_guitar(false), note("Guitar muted");
    if (tavik_kb_check_pressed('E')) hear_guitar(true), note("Guitar unmuted");
    if (tavik_kb_check_pressed(tab)) tooltips = !tooltips;
    // Steps of 15 from 150 meet both limits exactly: 30 after eight presses, 300 after ten.
    if (tavik_kb_check_pressed(minus) && notespeed > 30) notespeed -= 15;
    if (tavik_kb_check_pressed(equals) && notespeed < 300) notespeed += 15;
    if (tavik_kb_check('0')) notespeed = 150;
    if (tavik_kb_check_pressed(backspace)) trail.clear();
    if (!paused) leave_trail();
    scrub();
}

void obj_rhythmgame_editor::read_shortcuts() {
    const bool again = tavik_kb_check(shift);
    // Ctrl+Shift+Z is also a press of Z, so redo is tested first, and the `else` keeps the same
    // press from undoing.
    if (tavik_kb_check_pressed('Y') || (again && tavik_kb_check_pressed('Z'))) chart.scr_rhythmgame_editor_redo();
    else if (tavik_kb_check_pressed('Z')) chart.scr_rhythmgame_editor_undo();
    if (tavik_kb_check_pressed('C')) chart.scr_rhythmgame_editor_copy(trackpos, bpm, again ? 2 : 1);
    if (tavik_kb_check_pressed('V')) chart.scr_rhythmgame_editor_paste(trackpos, bpm);
    if (tavik_kb_check_pressed('Y') || tavik_kb_check_pressed('Z') || tavik_kb_check_pressed('V')) let_go();
}

void obj_rhythmgame_editor::answer_question() {
    const bool z = tavik_kb_check_pressed('Z'), x = tavik_kb_check_pressed('X');
    if (savecon == saved || savecon == loaded) {
        if (z || x) savecon = none;
    } else if (savecon == save) {
        if (z && save_chart()) savecon = saved;
        if (x) savecon = none;
    } else if (z || tavik_kb_check_pressed('1')) {
        savecon = load_chart(file()) ? loaded : load;  // without such a file, the question stays
    } else if (tavik_kb_check_pressed('2')) {
        savecon = load_chart(file("_autosave")) ? loaded : load;
    } else if (tavik_kb_check_pressed('3')) {
        take_built_in_chart();
        savecon = loaded;
    } else if (x || tavik_kb_check_pressed('4')) {
        savecon = none;
    }
}

// Up and down move through the song, with shift faster and faster.
void obj_rhythmgame_editor::scrub() {
    const int way = up_h() - down_h();
    if (way == 0 || scrollcon == dragged) {
        scrubbed = 0;
        return;
    }
    scrubbed++;
    double pace = tavik_kb_check(left_alt) ? 0.5 : 1;
    // Shift overrides Alt. It gives a pace of 2 for the first 31 frames of scrubbing, 3 up to
    // frame 61 and 4 from then on, where a pace of 1 is 1/32 s per frame.
    if (tavik_kb_check(shift)) pace = 2 + (scrubbed > 31) + (scrubbed > 61);
    go_to(trackpos + way * pace / 32);
}

// "Note memory": Z, X and C leave marks while the song plays, to write notes by ear.
void obj_rhythmgame_editor::leave_trail() {
    constexpr std::size_t most_marks = 25;
    constexpr double a_tap = 0.25;  // seconds
    bool any = false;
    for (int lane = 0; lane < lanes(); lane++) {
        const int key = "ZXC"[lane];
        any = any || tavik_kb_check(key);
        if (!tavik_kb_check_pressed(key)) continue;
        if (trail.size() == most_marks) trail.erase(trail.begin());
        trail.push_back({trackpos, -1, lane});
    }
    // A mark gets its end once no lane key is down, and just the newest mark gets one. If X is
    // pressed before Z is released, the mark of Z keeps its -1.
    if (any || trail.empty() || trail.back().end >= 0) return;
    const double held = trackpos - trail.back().time;
    // Pressed at 10 s and released at 10.4 s, a mark ends at 10.4; released at 10.2 s, it is a tap
    // and gets 0. Vocals keep the real end, however short.
    trail.back().end = instrument == part::vocals || held > a_tap ? trackpos : 0;
}

// --- Mouse --------------------------------------------------------------------------------------------------------------------

double obj_rhythmgame_editor::snapped(double y) const {
    // The inverse of `height_of`: 75 pixels above the line, at 150 pixels per second, is 0.5 s
    // after the current position. The grid has 4 parts, or 3 with left Alt, and right Alt doubles
    // either.
    const double parts = (tavik_kb_check(left_alt) ? 3 : 4) * (tavik_kb_check(right_alt) ? 2 : 1);
    return std::max(0.0, scr_round_to_beat(trackpos + (bottomy - y) / notespeed, bpm, parts));
}

int obj_rhythmgame_editor::lane_below(double x) const {
    if (instrument == part::vocals) return x > 335 ? 2 : x > 305 ? 1 : 0;
    if (instrument == part::drums && tavik_kb_check(shift)) return 2;
    return x < 320 ? 0 : 1;
}

// Compares the pointer with the heads of the notes, not with their tails. The first match is
// returned, so where notes overlap, the one with the lowest index is taken.
int obj_rhythmgame_editor::note_below(double x, double y) const {
    const double wide = instrument == part::vocals ? 14 : 18, high = 5;
    for (std::size_t i = 0; i < notes.size(); i++) {
        const double middle = instrument == part::drums && notes[i].notetype == 2 ? 320 : column(320, notes[i].notetype);
        const double half = instrument == part::drums && notes[i].notetype == 2 ? 45 : wide;
        if (std::abs(x - middle) <= half && std::abs(y - height_of(notes[i].notetime)) <= high) return static_cast<int>(i);
    }
    return -1;
}

void obj_rhythmgame_editor::read_mouse() {
    const input::Devices& now = input::now();
    const bool left = now.mouse[0], right = now.mouse[1];
    drag_knob(now.mouse_x, now.mouse_y, left, right);
    const bool over_lanes = now.mouse_x > lanes_left && now.mouse_x < lanes_right;
    // Letting go outside the lanes drops the hand without an edit. While the button stays down out
    // there, the hand is kept, so the pointer may come back and finish.
    if (paused && scrollcon == idle && savecon == none && over_lanes) edit_notes(left, left_before, right);
    else if (!left || savecon != none) hand = nothing;
    left_before = left;
}

void obj_rhythmgame_editor::drag_knob(double mouse_x, double mouse_y, bool left, bool right) {
    const bool over_knob = std::abs(mouse_x - scroll_x) <= reach && std::abs(mouse_y - knob_height(trackpos / track_length)) <= reach;
    if (scrollcon == dragged) {
        if (right) {  // cancels the dragging
            // Dragging changes `trackpos` alone, and the audio isn't moved until the release calls
            // `go_to`. So the audio still has the position to return to.
            trackpos = audio::position(stems.track1_instance);
            scrollcon = idle;
        } else if (left) {
            // The inverse of `knob_height`: a pointer at 350 gives 110 / 440 = 0.25 of the song.
            trackpos = track_length * clamp01((460 - mouse_y) / 440);
        } else {
            go_to(trackpos);
            scrollcon = over_knob ? armed : idle;
        }
    } else if (scrollcon == armed && left && !left_before) {
        if (!paused) toggle_pause();
        scrollcon = dragged;
    } else if (!left) {
        // Arming needs the button to be up, so a press that began elsewhere can't grab the knob by
        // sliding onto it.
        scrollcon = over_knob ? armed : idle;
    }
}

// Call this after each edit: the notes have other indices, and those that have passed are others, too.
void obj_rhythmgame_editor::let_go() {
    chart.scr_rhythmgame_editor_note_refresh(trackpos);
    hand = nothing;
}

// A press of the left button records what the hand will do, and its release changes the chart. The
// right button has precedence: it erases note after note while it is held, and abandons a press in
// progress.
void obj_rhythmgame_editor::edit_notes(bool left, bool was_left, bool right) {
    const input::Devices& now = input::now();
    const int below = note_below(now.mouse_x, now.mouse_y), lane = lane_below(now.mouse_x);
    const double time = snapped(now.mouse_y);
    if (right) {
        if (below >= 0) chart.scr_rhythmgame_editor_delete_note(static_cast<std::size_t>(below));
        let_go();
        return;
    }
    if (left && !was_left) {
        held_note = below;
        // On drums, shift already picks the third lane in `lane_below`, so it can't mean
        // stretching there.
        hand = below < 0 ? writes : instrument != part::drums && tavik_kb_check(shift) ? stretches : moves;
        if (below < 0 || hand == stretches || !tavik_kb_check(ctrl)) return;
        chart.scr_rhythmgame_editor_note_anim(static_cast<std::size_t>(below));
        // Ctrl+click acts at once. Since the hand is empty afterwards, the coming release changes
        // nothing more.
        let_go();
    } else if (!left && was_left) {
        // Without `max`, the -1 of a press on an empty spot would turn into a huge index. `place`
        // matters just for moving and stretching, which start on a note.
        const std::size_t place = static_cast<std::size_t>(std::max(held_note, 0));
        const Note before = place < notes.size() ? notes[place] : Note();
        // A new vocal note gets a length straight away, a sixteenth of a bar: 0.125 s with a meter
        // of 2 s. For the other parts the end is 0.
        if (hand == writes) chart.scr_rhythmgame_editor_insert_note({time, lane, instrument == part::vocals ? time + meter / 16 : 0});
        if (hand == moves && (!same(before.notetime, time) || before.notetype != lane)) chart.scr_rhythmgame_editor_move_note(place, time, lane);
        // A release at or before the head is compared as an end of 0, so a note that has no tail
        // yet isn't edited by a mere shift+click.
        if (hand == stretches && !same(before.noteend, time > before.notetime ? time : 0)) chart.set_end(place, time);
        let_go();
    }
}
