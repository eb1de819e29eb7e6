// Ctrl and space record how the steered piece walks. Pressed again, they play the walk back. The walk is then in the log, in the notation of
// board/levels/walks.hpp, and in boardplayback.ini.
#include "board/moves.hpp"
#include "board/piece.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/keyboard.hpp"
#include "core/storage.hpp"
#include "fonts.hpp"
#include "text/captions.hpp"

namespace {

// Records the steered piece's keys frame by frame and plays them back from the place where the
// recording began. While recording, board_recorder passes each frame with interact at 0 to
// write_down, which fills two records: a readable list of steps with their lengths, and the key
// string on the piece itself. Ctrl and space then lead to show, which writes both out and starts
// the playback; during a playback they stop it. The start point and the step list are shared by
// these functions and reset when a recording starts.
constexpr int ctrl = 17, space = 32;

draw::Point from;
std::string steps, last_step;  // "down 22 still 20"; the current step is added when it ends
int frames_of_step = 0;

// Closes a run of equal frames: 22 frames of "down" add "down 22 ". With a count of 0 it adds
// nothing, so the empty last_step of a new recording leaves no entry.
void end_step() {
    if (frames_of_step > 0) steps += fmt::format("{} {} ", last_step, frames_of_step);
    frames_of_step = 0;
}

// The step names one action per frame, so a press hides the direction and left hides right. The
// letters keep all of them: left held while button 1 is pressed gives "press" but "0L1".
void write_down(obj_mainchara_board& piece) {
    const std::string across = left_h() ? "left" : right_h() ? "right" : "", along = up_h() ? "up" : down_h() ? "down" : "";
    const std::string step = button1_p() ? "press" : across.empty() && along.empty() ? "still" : along + (across.empty() || along.empty() ? "" : "-") + across;
    if (step != last_step) end_step();
    last_step = step;
    frames_of_step++;

    const std::string letters = std::string(left_h() ? "L" : "") + (right_h() ? "R" : "") + (down_h() ? "D" : "") + (up_h() ? "U" : "") +
                                (button1_p() ? "1" : "") + (button2_p() ? "2" : "");
    piece.boardrecordstring += "0" + (letters.empty() ? "W" : letters);
}

void show(obj_mainchara_board& piece) {
    // The step still running is not in the list yet.
    end_step();
    note("{} walks: {}", piece.name, steps);
    const std::string presses = piece.boardrecordstring + "0W";
    ossafe_ini_open("boardplayback.ini");
    ini_write("Daroz Playback Info", "default", presses);
    ossafe_ini_close();
    piece.x = from.x, piece.y = from.y;
    scr_play_recording(piece.name, presses);
}

}  // namespace

void draw_board_recorder() {
    const Ref<obj_mainchara_board> piece = controlled_piece();
    if (!piece || piece->boardrecordcon != BoardRecording::records) return;
    const draw::Keep keep;
    draw::state().font = fnt_small;
    draw_text_outline(board_tilex(0), board_tiley(0), piece->name + " RECORDING", colour::red);
}

void board_recorder() {
    const Ref<obj_mainchara_board> piece = controlled_piece();
    if (!piece) return;
    // Comes before the key check, so the frame that stops the recording is still written down.
    if (piece->boardrecordcon == BoardRecording::records && global::interact == 0) write_down(*piece);
    if (!tavik_kb_check(ctrl) || !tavik_kb_check_pressed(space)) return;
    if (piece->boardrecordcon == BoardRecording::records) return show(*piece);
    if (piece->boardrecordcon == BoardRecording::plays) return scr_stop_recording(piece->name);
    from = {piece->x, piece->y};
    if (piece->name == "duzazi") setxy(board_piece("rova"), from.x, from.y);
    steps.clear(), last_step.clear();
    frames_of_step = 0;
    // Assigns only the BoardRecording part of the piece; its position and its other fields stay.
    static_cast<BoardRecording&>(*piece) = {"", BoardRecording::records};
}
