/*
 * Shows a remark in a balloon that goes from opens through open to closes. The text is handed over
 * through global::msg, and create copies and measures it. draw grows and shrinks an outline and
 * advances the state with it; step starts the writer once the balloon is open, and closes the
 * balloon when its time is up or the writer is gone. So it needs both step and draw to run.
 */
#include "show/quiz/balloon.hpp"

#include "core/instances.hpp"
#include "core/language.hpp"
#include "pictures/balloons.hpp"
#include "pictures/menu.hpp"
#include "pictures/props.hpp"
#include "text/messages.hpp"
#include "text/styles.hpp"
#include "text/writer.hpp"

namespace {

constexpr int grows_for = 8;  // frames
constexpr double corner = 24, for_face = 40;
constexpr Colour paper = rgb(0xf6, 0xf4, 0xec);                         // as in the corners
constexpr draw::Point places[] = {{270, 360}, {210, 340}, {190, 390}};  // by speaker

}  // namespace

Ref<obj_ch3_ballcon> say_in_balloon(std::string text, obj_ch3_ballcon::Speaker speaker, int duration) {
    // Must come before make, because create reads it from there. The speaker is set later, so the
    // room for the head is added in write.
    global::msg[0] = std::move(text);
    const Ref<obj_ch3_ballcon> it = make<obj_ch3_ballcon>(places[speaker].x, places[speaker].y);
    it->speaker = speaker;
    it->destroytime = duration;
    return it;
}

void close_balloons() {
    for (obj_ch3_ballcon& it : each<obj_ch3_ballcon>()) it.close();
}

void obj_ch3_ballcon::create() {
    text = global::msg[0];
    depth = -10 * count<obj_ch3_ballcon>();  // the newest in front
    const draw::Keep keep;
    draw::state().font = scr_loc_get_font("dotumche");
    // Measures just what will be seen: the text up to its end mark, with each & as a line break.
    std::string lines = text.substr(0, text.find("/%"));
    std::ranges::replace(lines, '&', '\n');
    boxwidth = draw::text_width(lines) + 70;
    boxheight = draw::text_height(lines) + 52;
}

void obj_ch3_ballcon::step() {
    if (appearcon == open) {
        if (!writer && timer == 0) write();
        if (!writer || (destroytime > 0 && ++timer >= destroytime)) close();
        // Keeps timer off 0, or else a text that was read to its end would be written again.
        if (destroytime <= 0) timer = 1;
    }
    if (appearcon == closes) safe_delete(writer);
}

void obj_ch3_ballcon::write() {
    const double face = speaker == host ? 0 : for_face;
    boxwidth += face;
    global::msg[0] = text;
    global::typer = style_of::balloon;
    writer = make<obj_writer>(x + 35 + face, y + 20);
    // In front of its own balloon, but still behind a newer one: with balloons at -10 and -20, the
    // older one's writer is at -11.
    writer->depth = depth - 1;
}

void obj_ch3_ballcon::destroyed() { safe_delete(writer); }

void obj_ch3_ballcon::draw() {
    const double right = x + boxwidth, bottom = y + boxheight;
    if (appearcon != open) {
        // At an appeartimer of 4 out of 8, the outline has half its size, around the same middle.
        const double grown = static_cast<double>(appeartimer) / grows_for, w = boxwidth / 2 * grown, h = boxheight / 2 * grown;
        const double middle_x = x + boxwidth / 2, middle_y = y + boxheight / 2;
        for (const int inset : {0, 1}) draw::rectangle(middle_x - w + inset, middle_y - h + inset, middle_x + w - inset, middle_y + h - inset, true);
        appeartimer += appearcon == opens ? 1 : -1;
        if (appearcon == opens && appeartimer >= grows_for) appearcon = open;
        if (appearcon == closes && appeartimer <= 0) destroy();
        return;
    }
    const draw::Keep keep;
    draw::state().colour = paper;
    draw::rectangle(x + 16, y + 16, right - 16, bottom - 16);
    draw::sprite(spr_ch3_ballcon_corner, 0, x, y, {2, 2});
    // Negative scales mirror the sprite, so one picture serves all four corners.
    draw::sprite(spr_ch3_ballcon_corner, 0, right, y, {-2, 2});
    draw::sprite(spr_ch3_ballcon_corner, 0, x, bottom, {2, -2});
    draw::sprite(spr_ch3_ballcon_corner, 0, right, bottom, {-2, -2});
    draw::sprite(spr_ch3_ballcon_line, 0, x + corner, y, {boxwidth - 2 * corner, 2});
    draw::sprite(spr_ch3_ballcon_line, 0, x + corner, bottom, {boxwidth - 2 * corner, -2});
    draw::sprite(spr_ch3_ballcon_lineside, 0, x, y + corner, {2, boxheight - 2 * corner});
    draw::sprite(spr_ch3_ballcon_lineside, 0, right, y + corner, {-2, boxheight - 2 * corner});
    if (speaker == host) draw::sprite(spr_ballcon_tail_host, 0, right - 12, y + 14, {-2, 2});
    else draw::sprite(spr_ballcon_tail, 0, x + 2, y - 8 + boxheight / 2, {2, 2});
    // The speaker is also the frame number, so the order of Speaker must match both this sprite
    // and places.
    if (speaker != host) draw::sprite(spr_ch3_ballcon_charface, speaker, x + 25, y + 20, {2, 2});
}
