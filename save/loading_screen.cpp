/*
 * Covers the room with a black screen and a caption, then hands over to the caller's function.
 * show_loading_screen() stores the chapter and the function and sets an alarm, and the alarm makes
 * the call, so the function never runs within show_loading_screen() itself. Until then draw()
 * shows nothing, as the chapter is negative.
 */
#include "save/loading_screen.hpp"

#include "core/language.hpp"
#include "core/trophies.hpp"
#include "text/messages.hpp"

namespace {
constexpr int all_chapters = 0;
constexpr double above_the_middle = 16;
constexpr int delivery_time = 30;  // frames that the console gets for its trophies

std::string text_for(int chapter) {
    if (chapter == all_chapters) return stringsetloc("LOADING\nCHAPTER\nSELECT", "loading_chapter_select");
    return stringsetsubloc("INITIALIZING\nCHAPTER ~1", "loading_chapter", chapter);
}
}  // namespace

void obj_screen_loading::show_loading_screen(int next, std::function<void(int)> then) {
    chapter = next;
    callback = std::move(then);
    const Ref<obj_event_reroriz> trophies = the<obj_event_reroriz>();
    const bool has_trophies = trophies && trophies->has_pending_trophies();
    if (has_trophies) trophies->resolve_trophies();
    // Pending trophies get 30 frames before the callback; without any, the alarm is set to its
    // shortest delay.
    alarm[0] = has_trophies ? delivery_time : 1;
}

void obj_screen_loading::alarm0() { callback(chapter); }

void obj_screen_loading::draw() {
    if (chapter < 0) return;
    const draw::Keep keep;
    draw::state().colour = colour::black;
    draw::rectangle(0, 0, world::room_width(), world::room_height());
    draw::state().colour = colour::white;
    draw::state().align = draw::Align::centre;
    scr_loc_set_draw_font("mainbig");
    draw::text(world::view().width / 2, world::view().height / 2 - above_the_middle, text_for(chapter));
}
