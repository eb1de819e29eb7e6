/*
 * Types black words onto the board and lays a light beneath them that fades in over 20 steps and
 * removes itself once the words are gone.
 */
#include "board/levels/night/dark_words.hpp"

#include "board/board_object.hpp"
#include "board/layers.hpp"
#include "pictures/first_night.hpp"

namespace {

struct PaleLight : Object<PaleLight, obj_board_parent> {
    Ref<obj_board_shopwriter> words;

    PaleLight() {
        sprite = spr_board_pale_light;
        depth = layer::board_things;
        alpha = 0;
    }
    void step() override {
        if (!words) return destroy();
        alpha = std::min(1.0, alpha + 0.05);
    }
};

}  // namespace

Ref<obj_board_shopwriter> leave_dark_words(const Text& text, double y) {
    const Ref<obj_board_shopwriter> words = type_sign(text);
    words->yloc = y;
    words->textcol = colour::black;
    words->depth = layer::board_front;
    // The light must get its words before its first step, or it would vanish.
    make<PaleLight>(320, y + 8)->words = words;
    return words;
}
