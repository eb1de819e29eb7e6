/*
 * Lets the couch talk beside a running scene. remark returns at once, said also waits until the
 * bubble's time is over, and hurried waits for a remark that is already shown, but lets the player
 * cut it short.
 */
#include "board/levels/remarks.hpp"

#include "core/controls.hpp"
#include "core/instances.hpp"
#include "cutscene/host/darud.hpp"
#include "overworld/walking/followers.hpp"
#include "show/bubbles.hpp"
#include "show/tv_room.hpp"

void remark(std::string_view who, const Text& text, int lifetime, const std::vector<std::string>& values) {
    scr_couchtalk(substringargs(text(), values), who, obj_couchwriter::same_speaker, lifetime);
    if (who != "darud") return;
    if (const Ref<obj_actor_darud> host = the<obj_actor_darud>()) host->bounce = 1;
}

Sequence said(std::string_view who, Text text, int lifetime) {
    // A long text outlasts its lifetime: with 60 frames and a reading time of 200, it stays for
    // 100.
    const int shown = std::max(lifetime, reading_time(text()) / 2);
    remark(who, text, shown);
    co_await frames(shown);
}

void pose(const obj_board_event& here, std::string_view who, Sprite picture, int lifetime) {
    (who == "daroz" ? here.daroz_real : here.duzazi_real)->sprite = picture;
    scr_resetgameshowcharacter_delay(who, lifetime);
}

Sequence hurried(int length, bool by_confirm) {
    constexpr int held_counts_after = 5, pressed_counts_after = 1;  // frames, so that one press never skips two remarks
    for (int now = 1; now < length; now++) {
        co_await frames(1);
        if (!(now > held_counts_after && button3_h()) && !(by_confirm && now > pressed_counts_after && button1_p())) continue;
        destroy_all<obj_couchwriter>();
        break;
    }
    // The loop waits length - 1 frames at most, and this one completes the length. After a skip it
    // keeps the same press from counting for the next remark.
    co_await frames(1);
}
