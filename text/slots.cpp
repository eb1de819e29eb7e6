/*
 * Ten numbered slots for sounds and pictures, where each sound slot starts as snd_text. The choir
 * functions build sprite names such as spr_miniface_sweet_1 and fill picture slots 1 to 3, leaving
 * the others alone.
 */
#include "text/slots.hpp"

#include "engine/engine.hpp"
#include "sounds/voices.hpp"

namespace global {
std::array<Sound, 10> writersnd = [] {
    std::array<Sound, 10> all;
    all.fill(snd_text);
    return all;
}();
std::array<Sprite, 10> writerimg{};
std::array<double, 10> writerobjx{}, writerobjy{};
GLOBALS(writersnd, writerimg, writerobjx, writerobjy)
}  // namespace global

static void set_minifaces(const std::string& choir) {
    for (std::size_t slot = 1; slot <= 3; slot++) global::writerimg[slot] = Sprite("spr_miniface_" + choir + "_" + std::to_string(slot));
}
void scr_miniface_init_sweet() { set_minifaces("sweet"); }
void scr_miniface_init_clover() { set_minifaces("clover"); }
