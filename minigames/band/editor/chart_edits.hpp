// Edits a chart: adds, moves and deletes notes, with undo and redo.
#pragma once

#include <string>

#include "minigames/band/notes.hpp"

class ChartEdits {
public:
    explicit ChartEdits(Notes& notes) : notes(notes) {}

    bool has_chords = false;   // drums: several notes can be at the same time
    bool changesmade = false;  // since the last save

    // Each of these edits is a step of the history. The results are indices of notes.
    std::size_t scr_rhythmgame_editor_insert_note(const Note&);
    void scr_rhythmgame_editor_delete_note(std::size_t place);
    std::size_t scr_rhythmgame_editor_move_note(std::size_t place, double time, int lane);
    void scr_rhythmgame_editor_note_anim(std::size_t place);
    void set_end(std::size_t place, double end);

    bool scr_rhythmgame_editor_undo();
    bool scr_rhythmgame_editor_redo();

    // Copying and pasting begin with the current bar, slightly early, so that notes on the bar's line are included.
    void scr_rhythmgame_editor_copy(double trackpos, double bpm, int bars);
    void scr_rhythmgame_editor_paste(double trackpos, double bpm);

    // Call this after a jump to another time. Earlier notes have passed, the others can be played again.
    void scr_rhythmgame_editor_note_refresh(double trackpos);

    void scr_rhythmgame_clear_notes();  // also clears the history, but not the clipboard
    // A note per line: its time, its column, its end or 0, and a 1 if Rova strikes a pose with it. Invalid lines are ignored.
    std::string scr_rhythmgame_editor_save();
    std::string text_between(double from, double to) const;  // seconds
    void scr_rhythmgame_editor_load(const std::string& text);

private:
    struct Step {  // whole charts, because they are small
        std::string name;
        Notes before, after;
    };
    template <class Edit>
    void edit(std::string name, Edit);
    std::size_t put(const Note&);

    Notes& notes;  // in the order of their time
    std::vector<Step> history;
    std::size_t undo_queue = 0;   // number of steps in effect; later ones can be redone
    std::vector<Note> clipboard;  // with times relative to its bar
};
