#include "text/choices.hpp"

#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/instances.hpp"
#include "core/language.hpp"
#include "core/sounds.hpp"
#include "overworld/player.hpp"
#include "pictures/menu.hpp"
#include "sounds.hpp"
#include "text/dialogue/dialogue.hpp"
#include "text/dialoguer.hpp"
#include "text/messages.hpp"
#include "text/speakers.hpp"
#include "text/writer.hpp"

namespace {

constexpr int locked_frames = 3;
constexpr int flag_frames_open = 33;

// Which side of the screen the text stands on: that of the box, or the one away from the player.
bool text_at_top(double dar) {
    if (const Ref<obj_dialoguer> box = the<obj_dialoguer>()) return box->side == 0;
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    return player && player->y > cameray() + 130 * dar;
}

}  // namespace

void open_choice(int code) {
    if (code == 1) {
        if (!exists<obj_choicer_old>()) make<obj_choicer_old>();
    } else if (!exists<obj_choicer_neo>()) {
        make<obj_choicer_neo>()->choicetotal = code - 1;
    }
}

void obj_choicer_parent::create() {
    global::choice = -1;
    dar = global::darkzone == 1 ? 2 : 1;
    depth = -1100;  // in front of the box's text
    remfc = global::fc;
    alarm[0] = locked_frames;
}

void obj_choicer_parent::take_answer() {
    if (choiced || !canchoose || mychoice < 0) return;
    choiced = 1;
    global::choice = mychoice;
    snd_play(snd_menu_select);
    alarm[1] = 1;
}

// The same box goes on with what is said to the answer.
void obj_choicer_parent::alarm1() {
    for (obj_dialoguer& box : each<obj_dialoguer>()) {
        destroy_all<obj_face>();
        safe_delete(box.writer);
        global::fc = remfc;
        global::msc++;
        scr_text(global::msc);
        box.user0();
    }
    if (global::fighting == 1) destroy_all<obj_writer>();
    destroy();
}

// --- Two words within the message ------------------------------------------------------------------------------------------

void obj_choicer_old::create() {
    Parent::create();
    add = camerax();
    x = add + 89 * dar;
    y = cameray() + (text_at_top(dar) ? 55 : 210) * dar;
}

void obj_choicer_old::step() {
    if (button1_p()) take_answer();
    if (choiced) return;
    if (left_p()) mychoice = 1 - mychoice;
    if (right_p()) mychoice = 1 - mychoice;
    x = add + (mychoice == 0 ? 89 : 185) * dar;
}

void obj_choicer_old::draw() { draw::sprite(spr_heart_small, 0, x, y, {dar, dar}); }

// --- Two to four labels ------------------------------------------------------------------------------------------------------

void obj_choicer_neo::create() {
    Parent::create();
    mychoice = -1;
    fighting = global::fighting == 1;
    global::flag[flag_frames_open] = 0;
    global::fc = 0;  // the portrait makes room
    xx = camerax();
    yy = cameray();
    d_add = fighting || !text_at_top(dar) ? 155 : 0;
}

void obj_choicer_neo::step() {
    if (!std::exchange(adjusted, true) && choicetotal == 1) yy -= dar > 1 ? (is_english() ? 3 : 5) : 2;
    global::flag[flag_frames_open] += 1;
    if (!canchoose) return;
    if (button1_p()) take_answer();
    if (choiced) return;
    const int before = mychoice;
    if (left_h()) mychoice = 0;
    if (right_h()) mychoice = 1;
    if (up_h() && choicetotal >= 2) mychoice = 2;
    if (down_h() && choicetotal >= 3) mychoice = 3;
    if (mychoice != before) snd_play(snd_menu_move);
}

std::array<obj_choicer_neo::Place, 4> obj_choicer_neo::places() const {
    const auto width = [](std::size_t n) { return draw::text_width(string_hash_to_newline_ex(global::choicemsg[n])); };
    const double low = 30 * fighting, heart = 16 * dar;
    std::array<Place, 4> all{};
    const double side_heart = yy + (34 + d_add) * dar + low, side_text = yy + (13 + d_add) * dar + low;
    all[0] = {xx + 30 * dar, side_heart, xx + 30 * dar + heart, side_text};
    all[1] = {xx + 276 * dar - width(1), side_heart, xx + 276 * dar - width(1) + heart, side_text};
    // The middle ones stand halfway between the left label's end and the right one's heart.
    const double left_end = all[0].text_x + width(0), right_start = all[1].heart_x;
    const double widest = std::max(width(2) + heart, choicetotal == 3 ? width(3) + heart : 0.0);
    const double middle = left_end + (right_start - left_end) / 2 - widest / 2;
    all[2] = {middle, yy + (16 + d_add) * dar + low, middle + heart, side_text};
    all[3] = {middle, yy + (60 + d_add) * dar + low, middle + heart, yy + (56 + d_add) * dar + low};
    return all;
}

void obj_choicer_neo::draw() {
    if (!canchoose) return;
    const draw::Keep keep;
    scr_loc_set_draw_font(dar > 1 ? "mainbig" : "main");
    const std::array<Place, 4> all = places();
    draw::Point heart{xx + 140 * dar, yy + (36 + d_add) * dar + 30 * fighting};
    if (dar > 1 && choicetotal == 2) heart = {heart.x + 31, heart.y + 39};
    for (int i = 0; i <= choicetotal; i++) {
        const Place& place = all[static_cast<std::size_t>(i)];
        draw::state().colour = i == mychoice ? colour::yellow : colour::white;
        draw::text(place.text_x, place.text_y, string_hash_to_newline_ex(global::choicemsg[static_cast<std::size_t>(i)]));
        if (i == mychoice) heart = {place.heart_x, place.heart_y};
    }
    draw::sprite(spr_heart_small, 0, heart.x, heart.y, {dar, dar});
}
