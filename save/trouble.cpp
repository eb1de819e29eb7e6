/*
 * Shows a failed save's error in a strip at the top of the screen. `warn_if_save_failed` makes the
 * object and hands it the error text; the object then counts `left` down in `step`, fades near the
 * end and destroys itself.
 */
#include "save/trouble.hpp"

#include "core/language.hpp"
#include "core/layers.hpp"
#include "engine/engine.hpp"
#include "text/messages.hpp"

namespace {

// In frames. The fade is part of the 300, not added to them.
constexpr int shown_for = 300, fades_for = 30;
constexpr double margin = 8;

}  // namespace

// A message over the game. The player can go on meanwhile.
struct obj_save_trouble : Object<obj_save_trouble> {
    std::string wrong;
    int left = shown_for;
    FIELDS(wrong, left)

    obj_save_trouble() {
        persistent = true;
        depth = layer::before_everything - 1;
    }
    void step() override {
        if (--left == 0) destroy();
    }
    void draw_screen() override {
        const draw::Keep keep;
        // Stays at 1 until 30 frames are left, then sinks evenly: with 15 left, it is 0.5.
        const double strength = std::min(1.0, static_cast<double>(left) / fades_for);
        const std::string text = stringsetloc("Nothing can be saved. You can play on all the same.", "save_trouble") + "\n" + wrong;
        scr_loc_set_draw_font("main");
        draw::state().colour = colour::black;
        draw::state().alpha = 0.8 * strength;
        // The height is measured from the text, so the strip grows if the error has several lines.
        draw::rectangle(0, 0, draw::frame_width, draw::text_height(text) + 2 * margin);
        draw::state().colour = colour::yellow;
        draw::state().alpha = strength;
        draw::state().align = draw::Align::centre;
        draw::text(draw::frame_width / 2.0, margin, text);
    }
};

void warn_if_save_failed(const std::string& wrong) {
    if (wrong.empty()) return;
    note("{}", wrong);
    // The old message goes first, so that two never lie on top of each other and the new one gets
    // its full time.
    if (exists<obj_save_trouble>()) the<obj_save_trouble>()->destroy();
    make<obj_save_trouble>()->wrong = wrong;
}
