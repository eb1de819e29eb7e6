/*
 * Runs a board game in turns as a cycle of phases. While `phase` is is_over and nothing else is
 * going on, obj_gameshow_turns::step() opens a menu and then reads it; choosing an entry closes it
 * and sets show_goes_on. MOVE makes an obj_board_spinner at once, while ITEM first rolls a die in
 * a coroutine and hands its number to the spinner. The spinner shows the turn's number, gives the
 * piece its moves and sets piece_moves. obj_turns_display only reads the counters.
 */
#include "board/turns/turns.hpp"

#include "board/camera.hpp"
#include "board/death.hpp"
#include "board/layers.hpp"
#include "board/text_box.hpp"
#include "board/turns/piece.hpp"
#include "board/turns/space.hpp"
#include "core/controls.hpp"
#include "core/globals.hpp"
#include "core/language.hpp"
#include "core/sound_restart.hpp"
#include "core/sounds.hpp"
#include "fonts.hpp"
#include "party/party.hpp"
#include "pictures/board.hpp"
#include "pictures/board_turns.hpp"
#include "sounds/board_turns.hpp"
#include "text/messages.hpp"

namespace global {
int turnnumber = 1;
GLOBALS(turnnumber)
}  // namespace global

namespace {

constexpr int title_lasts = 40, die_rolls = 24, die_lies = 20;  // frames
constexpr Colour paper = rgb(0x14, 0x12, 0x2a), rim = rgb(0x62, 0x6e, 0x8c), ink = colour::white;
const Talk no_dice = {"turns_no_dice", {"YOU HAVE NO DIE LEFT.", "SOMEBODY MUST HAVE LOST SOME."}};

// The turn, the dice and the moves that are left, on both sides of Rova's health.
struct obj_turns_display : Object<obj_turns_display> {
    obj_turns_display() { depth = layer::board_numbers; }

    void draw() override {
        constexpr double turn_x = 128, moves_x = 316, top = 32, width = 94, height = 30;
        const draw::Keep keep;
        draw::state().font = fnt_8bit;
        for (const double left : {turn_x, moves_x}) {
            draw::state().colour = rim;
            draw::rectangle(left, top, left + width - 1, top + height - 1);
            draw::state().colour = paper;
            draw::rectangle(left + 2, top + 2, left + width - 3, top + height - 3);
        }
        draw::state().colour = colour::white;
        draw::text(turn_x + 9, top + 8, fmt::format("T{}", global::turnnumber));
        // Both are capped at six: the die's faces end there, and six marks, 14 pixels apart, take
        // 84 of the box's 94 pixels.
        const int dice = std::min(6, the<obj_gameshow_turns>()->dice), moves = std::min(6, the<obj_mainchara_board_OLD>()->movesleft);
        if (dice > 0) draw::sprite(spr_board_turns_die, dice - 1, turn_x + 72, top + 7);  // its face says how many there are
        for (int i = 0; i < moves; i++) draw::sprite(spr_board_turns_move, 0, moves_x + 6 + 14 * i, top + 9, {2, 2});
    }
};

}  // namespace

void set_turn_phase(int phase) {
    if (const Ref<obj_gameshow_turns> turns = the<obj_gameshow_turns>()) turns->phase = phase;
}

void obj_gameshow_turns::create() {
    if (!scr_havechar(who::daroz) || !scr_havechar(who::duzazi)) {  // no story leads here, but the board needs the whole party
        global::party = {who::rova, who::daroz, who::duzazi};
        world::restart_room();
    }
    obj_ch3_gameshow::create();
    // The counter is a global that outlives this object, so it is set back here. The first spinner
    // raises it before drawing and shows TURN 2.
    global::turnnumber = 1;
}

void obj_gameshow_turns::step() {
    if (!init) replace_piece();
    obj_ch3_gameshow::step();
    // Comes before the checks below, so that a roll goes on in frames where the menu can't be
    // used.
    rolling.step();
    if (inputbuffer > 0) return void(inputbuffer--);
    if (phase != is_over || global::interact != 0 || party_is_down() || !board_idle() || !rolling.over() || exists<obj_board_spinner>()) return;
    // The frame that opens the menu doesn't read the buttons yet; use_menu() starts with the next
    // one.
    if (menu_open) use_menu();
    else open_menu();
}

// Replaces the ordinary piece that the map has placed.
void obj_gameshow_turns::replace_piece() {
    // The new piece takes its position from the old one, which is therefore destroyed last. If
    // there is none, neither the new piece nor the display is made.
    const Ref<obj_mainchara_board> walks = the<obj_mainchara_board>();
    if (!walks) return;
    piece = make<obj_mainchara_board_OLD>(walks->x, walks->y);
    walks->destroy();
    make<obj_turns_display>();
}

// --- The menu ------------------------------------------------------------------------------------------------------------

void obj_gameshow_turns::open_menu() {
    // These two must stay first and in this order, as the enum's `move` and `item` are their
    // indices. The space's own options follow, so entry 3 is its option 1.
    menuoptions = {{"MOVE", "turns_menu_move"}, {"ITEM", "turns_menu_item"}};
    if (const Ref<obj_board_readable> place = touching<obj_board_readable>(*piece))
        for (const Text& option : place->options()) menuoptions.push_back(option);
    // The remembered place can lie past the end, since this space may have fewer options than the
    // last: place 3 in a menu of two entries falls back to MOVE.
    menucoord = menooptionmem < static_cast<int>(menuoptions.size()) ? menooptionmem : move;
    menu_open = true;
    snd_play(snd_turns_menu);
}

void obj_gameshow_turns::use_menu() {
    const int before = menucoord, last = static_cast<int>(menuoptions.size()) - 1;
    if (down_p()) menucoord = menucoord == last ? 0 : menucoord + 1;
    if (up_p()) menucoord = menucoord == 0 ? last : menucoord - 1;
    if (menucoord != before) snd_restart(snd_turns_mark);
    if (!button1_p()) return;
    menu_open = false;
    menooptionmem = menucoord;
    // Keeps step() from opening the menu again until something sets another phase.
    phase = show_goes_on;
    if (menucoord == move) make<obj_board_spinner>();
    else if (menucoord == item) rolling = roll();
    else touching<obj_board_readable>(*piece)->choose(menucoord - 2);
}

// Rolls a die, whose number replaces the three moves.
Sequence obj_gameshow_turns::roll() {
    if (dice == 0) {
        co_await bw_say(no_dice);
        menooptionmem = move;
        phase = is_over;
        // Delays the new menu: this step counts 2 down to 1, the next one 1 down to 0, and the
        // third opens it.
        inputbuffer = 2;
        co_return;
    }
    dice--;
    for (int i = 0; i < die_rolls; i++) {
        if (i % 3 == 0) {
            // Adding 1 to 5 and wrapping after 6 gives a face that differs from the one before: 4
            // + 5 = 9 becomes 3. From 6 the sum starts at 0 and gives 1 to 5.
            rolled = rolled % 6 + chance::whole(1, 5);
            if (rolled > 6) rolled -= 6;
            snd_restart(snd_turns_die, 0.8, 1 + i / 40.0);
        }
        co_await frames(1);
    }
    snd_play(snd_turns_gain);
    co_await frames(die_lies);
    // The spinner hands out `moves` only when its title ends, so its default of 3 can still be
    // replaced here. Setting `rolled` to 0 also makes draw() hide the die.
    make<obj_board_spinner>()->moves = std::exchange(rolled, 0);
    menooptionmem = move;
}

void obj_gameshow_turns::draw() {
    if (!init) return;
    const draw::Keep keep;
    draw::state().font = scr_loc_get_font("8bit");
    if (rolled > 0) draw::sprite(spr_board_turns_die, rolled - 1, 320 - 32, 192 - 32, {4, 4});
    if (!menu_open) return;
    const double row = 22, width = 122, height = row * static_cast<double>(menuoptions.size()) + 14;
    const bool right = piece->x < 320;
    // The menu goes to the side with more room and is then pushed into the picture. With four
    // entries it is 102 high; for a piece at (200, 100) left is 244, and top would be 65 but
    // becomes 72. The upper limit for top stays above the lower one for up to ten entries, which
    // std::clamp needs.
    const double left = std::clamp(right ? piece->x + 44 : piece->x - width - 12, 136.0, 504 - width),
                 top = std::clamp(piece->y + 16 - height / 2, 72.0, 312 - height);
    draw::state().colour = ink;
    draw::rectangle(left - 2, top - 2, left + width + 1, top + height + 1);
    draw::state().colour = paper;
    draw::rectangle(left, top, left + width - 1, top + height - 1);
    for (std::size_t i = 0; i < menuoptions.size(); i++) {
        const bool marked = static_cast<int>(i) == menucoord;
        const double at_y = top + 8 + row * static_cast<double>(i);
        if (marked) draw::sprite(spr_board_heart, 0, left + 7, at_y + 1, {2, 2});
        draw::state().colour = marked ? colour::yellow : ink;
        draw::text(left + 28, at_y, menuoptions[i]());
        if (static_cast<int>(i) == item && dice > 0) draw::sprite(spr_board_turns_die, std::min(6, dice) - 1, left + width - 24, at_y);
    }
}

// --- A turn begins ---------------------------------------------------------------------------------------------------------

void obj_board_spinner::create() {
    global::turnnumber++;
    snd_play(snd_turns_begin);
}

void obj_board_spinner::end_step() {
    // The 40th call ends the title. Until then the mere existence of the spinner keeps step() away
    // from the menu.
    if (++timer < title_lasts) return;
    for (obj_mainchara_board_OLD& piece : each<obj_mainchara_board_OLD>()) piece.movesleft = moves;
    set_turn_phase(obj_gameshow_turns::piece_moves);
    destroy();
}

void obj_board_spinner::draw() {
    const draw::Keep keep;
    draw::state().colour = colour::black;
    draw::rectangle(0, 0, 640, 480);
    draw::state().colour = colour::white;
    scr_loc_set_draw_font("mainbig");
    draw::state().align = draw::Align::centre;
    draw::text(320, 192, stringsetsubloc("TURN ~1", "turns_turn", global::turnnumber));
}
