// The shop at night has nothing to sell, and a piece of advice.
#include "board/screen_event.hpp"
#include "board/typed_sign.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/sounds.hpp"

namespace {
constexpr Text become = {"BECOME STRONGER", "night_store_become"}, became = {"BECAME STRONGER", "night_store_became"},
               having_fun = {"Having fun?", "night_store_fun"};
constexpr int strong = 3;
}  // namespace

struct obj_board_1_sword_b1store : Object<obj_board_1_sword_b1store, obj_board_event> {
    void entered() override {
        snd_pause(global::currentsong[1]);
        if (!rova->sword) return;
        const bool is_too_strong = rova->swordlv > strong;
        sign = type_sign(is_too_strong ? having_fun : rova->swordlv == strong ? became : become);
        if (is_too_strong) sign->textcol = colour::black, sign->depth = 100000;
    }
    void left() override {
        snd_resume(global::currentsong[1]);
        safe_delete(sign);
    }

private:
    Ref<obj_board_shopwriter> sign;
};
