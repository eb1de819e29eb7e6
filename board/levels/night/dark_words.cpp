#include "board/levels/night/dark_words.hpp"

#include "board/board_object.hpp"
#include "pictures/first_night.hpp"

namespace {

constexpr double on_the_ground = 999990;

struct PaleLight : Object<PaleLight, obj_board_parent> {
    Ref<obj_board_shopwriter> words;

    PaleLight() {
        sprite = spr_board_pale_light;
        depth = on_the_ground;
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
    words->depth = 100000;
    make<PaleLight>(320, y + 8)->words = words;
    return words;
}
