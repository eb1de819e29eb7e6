/*
 * Draws the sign with the board and rank, and sets up one door of the hall as open or locked. Both
 * objects do nothing useful until their init method has run: the sign stays hidden while its board
 * is empty, and the door has no picture. A locked door also shuts the doorway behind it and gets
 * bars that can be read.
 */
#include "scenes/ranking/doors.hpp"

#include "core/language.hpp"
#include "core/numbers.hpp"
#include "overworld/answers/shut_door.hpp"
#include "overworld/doors/doors.hpp"
#include "overworld/scenery/depth.hpp"
#include "pictures/studio.hpp"
#include "text/messages.hpp"

void obj_dw_ranking_hub_sign::init_sign(const std::string& of_board, const std::string& letter) {
    board = of_board;
    rank = letter;
    scr_depth(this);
}

// Writes with a gradient from white to yellow, and with a thick dark rim.
static void write(double x, double y, std::string_view text, double size) {
    constexpr Colour rim = rgb(16, 24, 84);
    // Nine copies, shifted by -2, 0 or 2 on each axis, make the rim. The text itself comes last,
    // so it lies on top.
    for (const double dx : {-2, 0, 2})
        for (const double dy : {-2, 0, 2}) draw::text(x + dx, y + dy, text, {size, size}, {rim, rim, rim, rim}, 1);
    draw::text(x, y, text, {size, size}, {colour::white, colour::white, colour::yellow, colour::yellow}, 1);
}

void obj_dw_ranking_hub_sign::draw() {
    if (board.empty()) return;
    const draw::Keep keep;
    draw::state().colour = colour::black;
    draw::state().alpha = 0.5;
    draw::rectangle(x + 10, y, x + 150, y + 68);
    draw::state().alpha = 1;
    scr_loc_set_draw_font("main");
    draw::state().align = draw::Align::centre;
    write(x + 80, y + 6, stringsetsubloc("BOARD ~1", "ranking_sign_board", board), 1);
    write(x + 80, y + 26, stringsetsubloc("~1-RANK", "ranking_sign_rank", rank), 2);
}

void obj_dw_ranking_door::init_door(char letter, bool unlocked) {
    // Any letter other than 'a' or 'b' gets the picture of door C.
    sprite = letter == 'a' ? spr_dw_ranking_door_a : letter == 'b' ? spr_dw_ranking_door_b : spr_dw_ranking_door_c;
    xscale = yscale = 2;
    frame_speed = 0;
    frame = unlocked ? 0 : 1;
    scr_depth(this);
    if (unlocked) return;
    // The search spans the door's own width, which is why the sprite is set further up. Without a
    // doorway there, only the bars are made.
    if (const Ref<obj_doorparent> door = in_rectangle<obj_doorparent>(x, 240, x + width(), 260)) door->shut = true;
    const Ref<obj_shut_door> bars = make<obj_shut_door>(x + 20, 240);
    bars->xscale = 3;
    bars->yscale = 2;
    bars->extflag = std::string("locked_door_") + letter;
}
