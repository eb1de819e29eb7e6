/*
 * Puts a talk into the shared message list, opens an ordinary board text box on it, and then
 * changes the box so that it types slowly and quietly at the bottom.
 */
#include "board/night/slow_text.hpp"

#include "sounds/board_night.hpp"
#include "text/messages.hpp"
#include "text/writer.hpp"

Ref<obj_board_writer> tell_slowly(const Talk& talk, int rate) {
    talk.set_messages();
    std::string& words = global::msg[0];
    // Only a closing "/%" is cut off: "GONE/%" becomes "GONE", and a text without it stays whole.
    if (words.ends_with("/%")) words.resize(words.size() - 2);  // the text doesn't wait for a press
    const Ref<obj_board_writer> box = bw_make();
    box->side = box_at::bottom;
    box->rate = rate;
    box->skippable = box->reachedend_sound_play = box->reachedend_draw_triangle = box->boardopensound = false;
    box->textsound = snd_night_letter;
    return box;
}

bool is_typing(Ref<obj_board_writer> box) { return box && !box->halt; }

void remove_slow_text(Ref<obj_board_writer> box) {
    // An empty reference is allowed, so a scene can call this for a box that has already gone.
    if (!box) return;
    if (box->writer) box->writer->destroy();
    box->destroy();
}
