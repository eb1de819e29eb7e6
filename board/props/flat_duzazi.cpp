/*
 * Lets the flat figure glide to a fixed height and slide sideways when pieces touch him.
 * stand_up() puts the real piece in his place, when the screen is left or a game over begins.
 */
#include "board/props/flat_duzazi.hpp"

#include "board/moves.hpp"
#include "board/piece.hpp"
#include "core/numbers.hpp"
#include "pictures/board_pieces.hpp"

struct obj_gameover_minigame;

namespace {
constexpr double lies_at = 192, pace = 4;  // on the way that leads through the whole screen
}

obj_board_splattered_duzazi::obj_board_splattered_duzazi() { sprite = spr_board_duzazi_splat; }

void obj_board_splattered_duzazi::step() {
    scr_depth_board(this);
    y = same(y, lies_at) ? y : scr_even(y + (lies_at - y) / 4);
    for (const Ref<obj_mainchara_board>& piece : all_touching<obj_mainchara_board>(*this))
        if (!stuck && piece->name != "duzazi") {
            // The break keeps the push at 4 pixels a frame, however many pieces touch him.
            x += splatside == 1 ? pace : -pace;
            break;
        }
    const double left = board_tilex(0), right = board_tilex(11);
    // Stays true once an edge is reached, so nobody pushes him after that.
    stuck = stuck || x <= left || x >= right;
    x = std::clamp(x, left, right);
    if (exists<obj_gameover_minigame>()) stand_up();
}

void obj_board_splattered_duzazi::stand_up() {
    scr_play_duzazi_recording("0W");
    if (const Ref<obj_mainchara_board> duzazi = board_piece("duzazi")) duzazi->x = x, duzazi->y = y, duzazi->visible = true;
    destroy();
}
