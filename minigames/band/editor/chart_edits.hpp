// A chart under the editor's hands: notes come, move and go, and every step can be taken back.
#pragma once

#include <string>

#include "minigames/band/notes.hpp"

class ChartEdits {
public:
    explicit ChartEdits(Notes& notes) : notes(notes) {}

    bool has_chords = false;   // drums: several notes may stand at the same time
    bool changesmade = false;  // since the last file

    // What the player of the editor does, a step of its history each. They answer with the note's place.
    std::size_t scr_rhythmgame_editor_insert_note(const Note&);
    void scr_rhythmgame_editor_delete_note(std::size_t place);
    std::size_t scr_rhythmgame_editor_move_note(std::size_t place, double time, int lane);
    void scr_rhythmgame_editor_note_anim(std::size_t place);
    void set_end(std::size_t place, double end);

    bool scr_rhythmgame_editor_undo();
    bool scr_rhythmgame_editor_redo();

    // The bar that the song is in, a hair early, so that notes on its line belong to it.
    void scr_rhythmgame_editor_copy(double trackpos, double bpm, int bars);
    void scr_rhythmgame_editor_paste(double trackpos, double bpm);

    // After a leap to another place: what lies before it has passed, the rest can be played again.
    void scr_rhythmgame_editor_note_refresh(double trackpos);

    void scr_rhythmgame_clear_notes();  // and their history; the clipboard stays
    // A note a line: its time, its column, its end or 0, and a 1 if Rova poses with it. Lines that are none are left out.
    std::string scr_rhythmgame_editor_save();
    std::string text_between(double from, double to) const;  // seconds
    void scr_rhythmgame_editor_load(const std::string& text);

private:
    struct Step {  // whole charts: they are small, and nothing can be lost between two of them
        std::string name;
        Notes before, after;
    };
    template <class Edit>
    void edit(std::string name, Edit);
    std::size_t put(const Note&);

    Notes& notes;  // in the order of their time
    std::vector<Step> history;
    std::size_t undo_queue = 0;   // steps in effect; those after it can be done again
    std::vector<Note> clipboard;  // from the beginning of its bar on
};
