/*
 * Shows the message list in a box that moves with the view. The box waits for an alarm after it is
 * made, so its maker can still change the settings; begin() then reads them and makes the writer
 * and the portrait. From there draw() does the work of each frame: it places the text, draws the
 * frame and destroys the box once its writer is gone.
 */
#include "text/dialoguer.hpp"

#include "core/held.hpp"
#include "core/instances.hpp"
#include "core/keyboard.hpp"
#include "core/view.hpp"
#include "flags/temporary.hpp"
#include "text/messages.hpp"
#include "text/portraits.hpp"
#include "text/styles.hpp"
#include "text/writer.hpp"

namespace {

constexpr int in_front_of_box = 10;                // writer and portrait, in depth
constexpr double low_light = 130, low_dark = 250;  // if the figure is further down the screen, the box opens at the top

}  // namespace

// An empty frame that outlives its box.
struct obj_writer_stay : Object<obj_writer_stay>, BoxFrame {
    FIELDS(side, boxheight, boxwidth, xoff, yoff)
    void draw() override { draw_frame(); }
};

static void leave_frame(const obj_dialoguer& box, int frames) {
    const Ref<obj_writer_stay> frame = make<obj_writer_stay>();
    // Copies only the BoxFrame part, so the empty frame looks like the box but has no writer or
    // portrait.
    static_cast<BoxFrame&>(*frame) = box;
    frame->depth = box.depth + 1;
    scr_doom(frame, frames);
}

void obj_dialoguer::create() {
    f = global::darkzone == 1 ? 2 : 1;
    if (player()) keep_clear_of(*player());
    alarm[0] = 1;
}

void obj_dialoguer::keep_clear_of(const Instance& figure) {
    // Only a figure beyond the limit sends the box to the top: in the dark world 251 pixels below
    // the view's upper edge do, 250 don't.
    side = figure.y - cameray() > (global::darkzone == 1 ? low_dark : low_light) ? box_at::top : box_at::bottom;
}

draw::Point obj_dialoguer::text_place() const {
    return {round_even(camerax() + xoff + 19 * f) + 10 * f, round_even(cameray() + yoff + 20 * f) + (155 * side - 5) * f};
}

void obj_dialoguer::begin() {
    active = 1;
    message = 0;
    const draw::Point place = text_place();
    writer = make<obj_writer>(place.x, place.y);
    writer->skippable = skippable;
    writer->dialoguer = 1;
    writer->jpspecial = jpspecial;
    writer->depth = depth - in_front_of_box;
    writer->corner = draw::Point{259 * f, 18 * boxheight * f};
    myface = make<obj_face>(place.x + 8 * f, place.y + 5 * f);
    myface->depth = depth - in_front_of_box;
}

// With zurasu at 0 the text is placed anew only when the writer reaches another message. writingx
// and writingy move by the same distance as the writer, or a half-typed line would break apart.
void obj_dialoguer::keep_text_in_frame() {
    if (!writer || (!zurasu && message == writer->msgno)) return;
    message = writer->msgno;
    const draw::Point place = text_place();
    const double dx = place.x - writer->x, dy = place.y - writer->y;
    setxy(writer, place.x, place.y);
    writer->writingx += dx;
    writer->writingy += dy;
    if (myface) setxy(myface, place.x + 8 * f, place.y + 5 * f);
}

void obj_dialoguer::show_message_number() const {
    const draw::Keep keep;
    draw::state().font = writer->myfont;
    draw::text(writer->x, writer->y - 20, std::to_string(writer->msgno));
}

void obj_dialoguer::draw() {
    if (!active) {  // no text yet, but a frame, so that it doesn't flicker between two talks
        if (drawbox && global::tempflag[temp::boxes_without_frame] != 1) draw_frame();
        return;
    }
    keep_text_in_frame();
    if (scr_debug() && tavik_kb_check_pressed('D')) global::tempflag[temp::boxes_without_frame] = 1 - global::tempflag[temp::boxes_without_frame];
    if (global::tempflag[temp::boxes_without_frame] == 1) show_message_number();
    else if (drawbox) draw_frame();
    // An empty reference means that the writer has ended, and this is what closes the box.
    if (writer) return;
    if (stay > 0) leave_frame(*this, stay + 1);  // made while drawing, it is first seen in the next frame
    destroy();
}

void obj_dialoguer::destroyed() {
    if (free) free_player(*this);
    safe_delete(myface);
}

Ref<obj_dialoguer> d_make() { return make<obj_dialoguer>(); }
bool d_ex() { return exists<obj_dialoguer>(); }

// Each frame is copied before its box is destroyed. The writers go last, so that those without a
// box end too.
void k_d(int frames) {
    for (obj_dialoguer& box : each<obj_dialoguer>()) {
        if (frames > 0) leave_frame(box, frames);
        box.destroy();
    }
    destroy_all<obj_writer>();
}

std::optional<int> scr_getmsgno_d() {
    const Ref<obj_dialoguer> box = the<obj_dialoguer>();
    return box && box->writer ? std::optional(box->writer->msgno) : std::nullopt;
}
// Looks at all writers, not only the box's. Without a writer the text counts as complete; if there
// are writers but none is at this message, it doesn't.
bool scr_msgno_end(int message) {
    if (!exists<obj_writer>()) return true;
    for (const obj_writer& writer : each<obj_writer>())
        if (writer.msgno == message) return writer.reachedend;
    return false;
}
