#include "minigames/band/editor/chart_edits.hpp"

#include <cmath>
#include <optional>
#include <sstream>

#include "core/numbers.hpp"
#include "engine/log.hpp"
#include "minigames/band/beats.hpp"

// --- One step -----------------------------------------------------------------------------------------------------------------

template <class Edit>
void ChartEdits::edit(std::string name, Edit change) {
    Notes before = notes;
    change();
    history.resize(undo_queue);  // undone steps are lost
    history.push_back({std::move(name), std::move(before), notes});
    undo_queue++;
    changesmade = true;
}

// Without chords, a new note at the time of another one in a different column isn't added: the other one moves to the new column.
std::size_t ChartEdits::put(const Note& note) {
    std::size_t place = 0;
    for (; place < notes.size() && notes[place].notetime <= note.notetime; place++) {
        if (has_chords || !same(notes[place].notetime, note.notetime) || notes[place].notetype == note.notetype) continue;
        notes[place].notetype = note.notetype;
        return place;
    }
    notes.insert(notes.begin() + static_cast<std::ptrdiff_t>(place), note);
    return place;
}

std::size_t ChartEdits::scr_rhythmgame_editor_insert_note(const Note& note) {
    std::size_t place = 0;
    edit("adding note", [&] { place = put(note); });
    return place;
}

void ChartEdits::scr_rhythmgame_editor_delete_note(std::size_t place) {
    edit("erasing note", [&] { notes.erase(notes.begin() + static_cast<std::ptrdiff_t>(place)); });
}

std::size_t ChartEdits::scr_rhythmgame_editor_move_note(std::size_t place, double time, int lane) {
    edit("moving note", [&] {
        Note moved = notes[place];
        notes.erase(notes.begin() + static_cast<std::ptrdiff_t>(place));
        moved.notetime = time;
        moved.notetype = lane;
        if (moved.noteend <= time) moved.noteend = 0;  // moved beyond its own end
        place = put(moved);
    });
    return place;
}

void ChartEdits::scr_rhythmgame_editor_note_anim(std::size_t place) {
    edit("changing note", [&] { notes[place].noteanim = !notes[place].noteanim; });
}

void ChartEdits::set_end(std::size_t place, double end) {
    edit("changing note", [&] { notes[place].noteend = end > notes[place].notetime ? end : 0; });
}

// --- Undo and redo ------------------------------------------------------------------------------------------------------------

bool ChartEdits::scr_rhythmgame_editor_undo() {
    if (undo_queue == 0) {
        note("No actions left to undo.");
        return false;
    }
    const Step& step = history[--undo_queue];
    notes = step.before;
    changesmade = true;
    note("Undid {}.", step.name);
    return true;
}

bool ChartEdits::scr_rhythmgame_editor_redo() {
    if (undo_queue == history.size()) {
        note("No actions left to redo.");
        return false;
    }
    const Step& step = history[undo_queue++];
    notes = step.after;
    changesmade = true;
    note("Redid {}.", step.name);
    return true;
}

// --- Whole bars ---------------------------------------------------------------------------------------------------------------

static double begin_of_bar(double trackpos, double bpm) {
    const double beat = seconds_a_beat(bpm);
    return scr_floor_to_beat(trackpos + beat / 2, bpm, 0.25) - beat / 5;
}

void ChartEdits::scr_rhythmgame_editor_copy(double trackpos, double bpm, int bars) {
    const double start = begin_of_bar(trackpos, bpm), end = start + bars * 4 * seconds_a_beat(bpm);
    std::vector<Note> found;
    for (Note copied : notes) {
        if (copied.notetime < start || copied.notetime >= end) continue;
        copied.notetime -= start;
        if (copied.is_held()) copied.noteend -= start;
        copied.revive(true);
        found.push_back(copied);
    }
    if (found.empty()) return note("nothing to copy.");
    clipboard = std::move(found);
    note("copied {} notes to clipboard ({} beats)", clipboard.size(), 4 * bars);
}

void ChartEdits::scr_rhythmgame_editor_paste(double trackpos, double bpm) {
    if (clipboard.empty()) return note("Nothing to paste.");
    const double start = begin_of_bar(trackpos, bpm);
    for (Note pasted : clipboard) {
        pasted.notetime += start;
        if (pasted.is_held()) pasted.noteend += start;
        scr_rhythmgame_editor_insert_note(pasted);
    }
    note("Pasted {} notes.", clipboard.size());
}

void ChartEdits::scr_rhythmgame_editor_note_refresh(double trackpos) {
    notes.minnote = 0;
    for (Note& it : notes) {
        it.revive(it.notetime >= trackpos);
        if (!it.notealive) notes.minnote++;
    }
}

// --- Files --------------------------------------------------------------------------------------------------------------------

void ChartEdits::scr_rhythmgame_clear_notes() {
    notes.clear();
    history.clear();
    undo_queue = 0;
}

static std::string number(double value) {  // 16.17, 0.3, 12
    std::string text = fmt::format("{:.2f}", value);
    while (text.back() == '0') text.pop_back();
    if (text.back() == '.') text.pop_back();
    return text;
}

static std::string line_of(const Note& it) {
    return fmt::format("{},{},{}{}\n", number(it.notetime), it.notetype, it.is_held() ? number(it.noteend) : "0", it.noteanim ? ",1" : "");
}

std::string ChartEdits::text_between(double from, double to) const {
    std::string text;
    for (const Note& it : notes)
        if (it.notetime >= from && it.notetime < to) text += line_of(it);
    return text;
}

std::string ChartEdits::scr_rhythmgame_editor_save() {
    changesmade = false;
    return text_between(-HUGE_VAL, HUGE_VAL);
}

static std::optional<ChartNote> read_line(const std::string& line) {
    constexpr int last_column = 2;
    std::istringstream in(line);
    ChartNote it{};
    char comma = 0;
    if (!(in >> it.time >> comma >> it.lane >> comma >> it.end) || it.lane < 0 || it.lane > last_column) return {};
    if (in >> comma && !(in >> it.anim)) return {};
    return it;
}

void ChartEdits::scr_rhythmgame_editor_load(const std::string& text) {
    scr_rhythmgame_clear_notes();
    std::istringstream in(text);
    for (std::string line; std::getline(in, line);)
        if (const std::optional<ChartNote> it = read_line(line)) notes.scr_rhythmgame_addnote(*it);
    changesmade = false;
}
