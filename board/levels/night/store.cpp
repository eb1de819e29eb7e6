// The shop at night: nothing to buy, but a piece of advice.
#include "board/levels/night/dark_words.hpp"
#include "board/screen_event.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"

namespace {
constexpr Text become = {"BECOME STRONGER", "night_store_become"}, became = {"BECAME STRONGER", "night_store_became"},
               having_fun = {"Having fun?", "night_store_fun"};
constexpr int strong_swordlv = 3;
}  // namespace

struct obj_board_1_sword_b1store : Object<obj_board_1_sword_b1store, obj_board_event> {
    void entered() override {
        snd_pause(global::currentsong[1]);
        // Without a sword the music still pauses, but no sign appears.
        if (!rova->sword) return;
        // Level 2 gives `become`, level 3 `became`, and level 4 or more the dark words.
        if (rova->swordlv > strong_swordlv) sign = leave_dark_words(having_fun);
        else sign = type_sign(rova->swordlv == strong_swordlv ? became : become);
    }
    // Undoes what entered did, so the song goes on and the next visit begins without an old sign.
    void left() override {
        snd_resume(global::currentsong[1]);
        safe_delete(sign);
    }

private:
    Ref<obj_board_shopwriter> sign;
};
