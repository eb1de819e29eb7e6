#include "text/dialoguer.hpp"

#include "core/instances.hpp"
#include "overworld/player.hpp"
#include "text/box_frame.hpp"
#include "text/messages.hpp"
#include "text/speakers.hpp"
#include "text/writer.hpp"

namespace {
constexpr int in_front_of_box = 10;  // writer and portrait, in depth
constexpr double before_the_room = -1000;
}  // namespace

// An empty frame that outlives its box.
struct obj_writer_stay : Object<obj_writer_stay> {
    int side = 0, cur_jewel = 0;
    double xoff = 0, yoff = 0, boxheight = 3, boxwidth = -1;
    FIELDS(side, xoff, yoff, boxheight, boxwidth)
    void draw() override { draw_box_frame(side, boxheight, boxwidth, xoff, yoff, cur_jewel); }
};

static void leave_frame(const obj_dialoguer& box, int frames) {
    const Ref<obj_writer_stay> frame = make<obj_writer_stay>();
    frame->side = box.side;
    frame->xoff = box.xoff;
    frame->yoff = box.yoff;
    frame->boxheight = box.boxheight;
    frame->boxwidth = box.boxwidth;
    frame->depth = box.depth + 1;
    scr_doom(frame, frames);
}

void obj_dialoguer::create() {
    depth = before_the_room;
    f = global::darkzone == 1 ? 2 : 1;
    const double low = global::darkzone == 1 ? 250 : 130;
    if (const Ref<obj_mainchara> player = the<obj_mainchara>(); player && player->y > cameray() + low) side = 0;
    alarm[0] = 1;
}

void obj_dialoguer::user0() {
    active = 1;
    const double left = std::round(19 * f + camerax() + xoff), top = std::round(20 * f + cameray() + yoff);
    writer = make<obj_writer>(left + 10 * f, top + (155 * side - 5) * f);
    writer->skippable = skippable;
    writer->dialoguer = 1;
    writer->jpspecial = jpspecial;
    writer->depth = depth - in_front_of_box;
    myface = make<obj_face>(writer->x + 8 * f, writer->y + 5 * f);
    myface->depth = depth - in_front_of_box;
    if (global::fc != 0 && writer->originalcharline == 33) writer->charline = 26;
    zurasucon = 1;
}

void obj_dialoguer::remember_places() {
    if (!same(remfacex, 0) || global::fc == 0 || !myface) return;
    remfacex = myface->x - camerax();
    remfacey = myface->y - cameray();
}

void obj_dialoguer::end_step() {
    if (zurasucon == 1) {
        if (writer) {
            remwriterx = writer->writingx - camerax();
            remwritery = writer->writingy - cameray();
        }
        zurasucon = 2;
    }
    if (zurasucon >= 1) remember_places();
}

void obj_dialoguer::stay_on_screen() {
    if (!zurasu || zurasucon != 2 || !writer) return;
    writer->writingx = camerax() + remwriterx;
    writer->writingy = cameray() + remwritery;
    if (global::fc == 0) return;
    for (obj_face& face : each<obj_face>()) setxy(face, camerax() + remfacex, cameray() + remfacey);
    writer->writingx += 58 * f;
}

void obj_dialoguer::draw() {
    if (!active) return;
    stay_on_screen();
    remember_places();
    if (drawbox) draw_box_frame(side, boxheight, boxwidth, xoff, yoff, cur_jewel);
    if (writer) return;
    if (stay > 0) leave_frame(*this, stay);
    destroy();
}

void obj_dialoguer::destroyed() {
    if (free) global::interact = 0;
    safe_delete(myface);
}

Ref<obj_dialoguer> d_make() { return make<obj_dialoguer>(); }
bool d_ex() { return exists<obj_dialoguer>(); }

void k_d(int frames) {
    for (obj_dialoguer& box : each<obj_dialoguer>()) {
        if (frames > 0) leave_frame(box, frames);
        box.destroy();
    }
    destroy_all<obj_writer>();
}

std::optional<int> scr_getmsgno() {
    const Ref<obj_writer> writer = the<obj_writer>();
    return writer ? std::optional(writer->msgno) : std::nullopt;
}
std::optional<int> scr_getmsgno_d() {
    const Ref<obj_dialoguer> box = the<obj_dialoguer>();
    return box && box->writer ? std::optional(box->writer->msgno) : std::nullopt;
}
bool scr_msgno_end(int message) {
    if (!exists<obj_writer>()) return true;
    for (const obj_writer& writer : each<obj_writer>())
        if (writer.msgno == message) return writer.reachedend;
    return false;
}

void scr_writetext(int msc, std::string_view text, int face, int style) {
    global::msc = msc;
    if (text != "x") global::msg[0] = text;
    global::fc = face;
    global::typer = style == 0 ? 5 : style;
    d_make();
}
