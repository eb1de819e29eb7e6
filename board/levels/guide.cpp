#include "board/levels/guide.hpp"

#include "board/camera.hpp"
#include "board/levels/remarks.hpp"
#include "board/text_box.hpp"
#include "board/tools/camera_frame.hpp"
#include "show/bubbles.hpp"

struct obj_gameshow_battlemanager;
struct obj_quizsequence;

namespace {
constexpr int patience = 480, between_tips = 900;  // frames in which the player could walk
}  // namespace

void BoardGuide::screen_shown() {
    obj_board_parent::screen_shown();
    if (seen.emplace(std::lround(x), std::lround(y)).second) waited = std::min(waited, 0);  // the board moves, and this with it
}

void BoardGuide::step() {
    rova = board_piece("rova");
    const bool is_busy = !rova || !rova->controlled || global::interact != 0 || !board_idle() || bw_ex() || exists<obj_couchwriter>() ||
                         exists<obj_board_playercamera>() || exists<obj_quizsequence>() || exists<obj_gameshow_battlemanager>();
    if (is_busy) return;
    const Tip* tip = way_on();
    if (tip != std::exchange(last, tip)) waited = 0;
    if (!tip || ++waited < patience) return;
    waited = patience - between_tips;
    remark(tip->who, tip->text, 120);
}
