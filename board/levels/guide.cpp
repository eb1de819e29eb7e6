#include "board/levels/guide.hpp"

#include "board/camera.hpp"
#include "board/text_box.hpp"
#include "board/tools/camera_frame.hpp"
#include "show/bubbles.hpp"

struct obj_gameshow_battlemanager;
struct obj_quizsequence;

namespace {
constexpr int patience = 480, between_tips = 900, after_a_text = 60;  // frames; only those in which the player can walk count
}  // namespace

void BoardGuide::screen_shown() {
    obj_board_parent::screen_shown();
    const auto [left, top] = board::corner();
    const auto [map_x, map_y] = board::origin();
    here = {std::floor((left - map_x) / board::width), std::floor((top - map_y) / board::height)};
    if (seen.insert(here).second && !has_news) waited = std::min(waited, 0);
}

// Hides the tip while other text is shown, or while a scene keeps the party on its screen. It is given again afterwards.
void BoardGuide::hide_tip() {
    if (bubble) bubble->destroy(), waited = patience;
    waited = std::min(waited, patience - after_a_text);
}

void BoardGuide::step() {
    rova = board_piece("rova");
    const bool others_speak = bubble && count<obj_couchwriter>() > 1;
    if (bw_ex() || others_speak || (rova && rova->cantleave)) hide_tip();
    if (rova && bubble && current_tip() != last) bubble->destroy();  // the tip has just been followed
    const bool is_busy = !rova || !rova->controlled || global::interact != 0 || !board_idle() || bw_ex() || exists<obj_couchwriter>() ||
                         exists<obj_board_playercamera>() || exists<obj_quizsequence>() || exists<obj_gameshow_battlemanager>();
    if (is_busy) return;
    const Tip* tip = current_tip();
    if (tip != std::exchange(last, tip)) {
        has_news = tip && tip->is_news && !old_news.contains(tip);
        waited = has_news ? patience - after_a_text : 0;
    }
    if (!tip || ++waited < patience) return;
    has_news = false;
    old_news.insert(tip);
    waited = patience - between_tips;
    bubble = scr_couchtalk(tip->text(), tip->who, obj_couchwriter::same_speaker, 120);
}
