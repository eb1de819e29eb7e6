#include "board/text_box.hpp"

#include "board/camera.hpp"
#include "board/layers.hpp"
#include "board/piece.hpp"
#include "core/held.hpp"
#include "core/language.hpp"
#include "core/sounds.hpp"
#include "overworld/walking/player.hpp"
#include "pictures/board_pieces.hpp"
#include "rooms/backstage.hpp"
#include "sounds/board.hpp"
#include "sounds/board_screens.hpp"
#include "sounds/carrying.hpp"
#include "text/choices.hpp"
#include "text/messages.hpp"
#include "text/styles.hpp"
#include "text/writer.hpp"

namespace {
constexpr double middle = 192, box_top = 16, box_bottom = 101, box_width = 384;

bool is_in_a_room() { return world::room() == room_dw_ch3_man; }  // a room that looks like a board
}  // namespace

// An empty box between two boxes that should look like one.
struct obj_board_writer_stay : Object<obj_board_writer_stay> {
    Colour boxcolor = colour::black;
    void draw() override {
        const draw::Keep keep;
        draw::state().colour = boxcolor;
        draw::rectangle(x, y + box_top, x + box_width - 1, y + box_bottom);
    }
};

Ref<obj_board_writer> bw_make() { return make<obj_board_writer>(); }

Sequence bw_say(const Talk& talk, int side, int stay) {
    talk.set_messages();
    const Ref<obj_board_writer> box = bw_make();
    box->side = side;
    box->stay = stay;
    while (bw_ex()) co_await frames(1);
}

Sequence bw_read(const Instance& by, const Talk& talk, int side) {
    constexpr int frames_between_talks = 3;
    hold_player(by);
    co_await bw_say(talk, side);
    free_player(by);
    co_await frames(frames_between_talks);
}

obj_board_writer::obj_board_writer() {
    depth = layer::board_front;
    on_board = true;
    textsound = snd_caption_letter;
    reachedend_sound = snd_caption_end;
    if (world::room() == room_dw_b3bs_idcardpuzzle) xoff = boxleft = boxright = board::cell;  // its television is two cells wider
}

// Also answers before the box is placed, because speech bubbles make room for it in the frame in which it is made.
bool obj_board_writer::at_top() const {
    if (side != box_at::away_from_player) return side == box_at::top;
    const Ref<obj_mainchara> player = the<obj_mainchara>();
    if (is_in_a_room() && player) return player->y > 250;
    const Ref<obj_mainchara_board> piece = controlled_piece();
    const bool speaks_below = piece && piece->facing == facing::down;  // the addressed figure is below
    return !piece || piece->y + (speaks_below ? board::cell : 0) >= middle;
}

void obj_board_writer::place() {
    const bool in_a_room = is_in_a_room();
    if (in_a_room && side == box_at::away_from_player) depth = layer::out_of_the_screen;
    side = at_top() ? box_at::top : box_at::bottom;
    x = 128 + xoff;
    y = at_top() ? -80 : in_a_room ? 480 : 346;
    endy = in_a_room ? (at_top() ? 16 : 352) : (at_top() ? 48 : 218) + yoff;
    con = slides;
    if (skip) y = endy;
    else if (boardopensound) snd_play(snd_grab, 0.5, 1.2);
}

void obj_board_writer::step() {
    if (con == unplaced) place();
    if (con == slides) {
        if (at_top() ? y >= endy : y <= endy) y = endy, begin();
        else y += at_top() ? movespeed : -movespeed;
    } else if (con == waits && !writer) {
        if (stay > 0) {
            const Ref<obj_board_writer_stay> rest = make<obj_board_writer_stay>(x, y);
            rest->boxcolor = boxcolor;
            rest->depth = depth + 1;
            scr_doom(rest, stay);
        }
        destroy();
    }
}

void obj_board_writer::begin() {
    global::typer = style_of::board;
    global::fc = 0;
    if (!mymessage.empty()) global::msg[0] = std::exchange(mymessage, "");
    writer = make<obj_writer>(x + 18, y + 28);
    writer->reachedend_sound = reachedend_sound;
    writer->reachedend_sound_play = reachedend_sound_play;
    writer->textsound = textsound;
    writer->mycolor = textcolor;
    writer->skippable = skippable;
    writer->rate = rate;
    writer->patience = 0;
    writer->depth = depth - 5;
    con = waits;
}

void obj_board_writer::draw() {
    if (con == unplaced && skip) place();  // it may follow another box: there must be no frame without one
    if (con == unplaced) return;
    const draw::Keep keep;
    draw::state().colour = boxcolor;
    // Clips the sliding box at the screen's edge, because a television has wall around it.
    const bool has_edge = !is_in_a_room();
    const double top = (has_edge ? std::max(y, endy) : y) + box_top, bottom = (has_edge ? std::min(y, endy) : y) + box_bottom;
    if (bottom > top) draw::rectangle(x - boxleft, top, x + box_width - 1 + boxright, bottom);
    if (!writer || !writer->reachedend) return void(blink = 0);
    halt = 1;
    blink = blink < 30 ? blink + 1 : 1;
    const Ref<obj_choicer> question = the<obj_choicer>();  // the sign asks for confirm, which does nothing until there is an answer
    if (blink < 20 && reachedend_draw_triangle && !(question && question->mychoice < 0))
        draw::sprite(spr_board_text_end, 0, x + 362, y + 90, {2, 2, 0, textcolor});
}

void scr_boarddizura_voice(bool falling) {
    for (int i = 0; i < 3; i++) snd_play_delay({}, snd_board_blip, (falling ? 1 : 8) + 3 * i, 1, 1 + (falling ? -i : i) / 14.0);
}
