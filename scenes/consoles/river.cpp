// A dry river, with a key card in its spring. When a piece has filled the spring with tears, the river runs again and washes the card down.
#include "board/layers.hpp"
#include "board/props/npc.hpp"
#include "board/props/pickup.hpp"
#include "core/instances.hpp"
#include "core/numbers.hpp"
#include "core/sequence.hpp"
#include "core/sounds.hpp"
#include "flags/consoles.hpp"
#include "party/keyitems.hpp"
#include "pictures/board.hpp"
#include "pictures/desert_water.hpp"
#include "scenes/consoles/basin.hpp"
#include "scenes/consoles/console_room.hpp"
#include "sounds/moves.hpp"

namespace {

constexpr double falls_from = 64, falls_to = 128;  // below the spring's corner: two cells of waterfall
constexpr double card_x = 40, card_in_spring = 26;
constexpr double bank_y = 192;                          // in the room
constexpr int dry = 0, washed_out = 1, card_taken = 2;  // flag_river

const Talk drought = {"river_drought", {"THE RIVER DRIED UP DUE TO DROUGHT"}};
const BoardSays sign{"drought", spr_board_watersign, [](obj_board_npc& it) -> Reply {
                         it.textside = box_at::top;  // the television ends above the place for a box at the bottom
                         return drought;
                     }};

}  // namespace

struct obj_river_room : Object<obj_river_room, obj_console_room> {
    obj_river_room() { depth = layer::board_things - 1; }  // the water falls behind the pieces

    void create() override {
        spring = the<obj_dw_b3bs_idcardpuzzle_pond>();
        if (consoles_are_dead()) return void(depth = layer::before_the_glass);  // a dark television shows neither card nor sign
        if (global::flag[flag_river] != dry) spring->fill(), fallen = falls_to - falls_from;
        if (global::flag[flag_river] == dry) act = run_again();
        if (global::flag[flag_river] == washed_out) act = wait_for_finder();
    }
    void step() override { act.step(); }

    // The waterfall grows a little faster on the right.
    void draw() override {
        ripples += 0.125;
        for (int i = 0; i < obj_dw_b3bs_idcardpuzzle_pond::columns; i++) {
            const double length = scr_even(std::min(fallen + 4 * i, falls_to - falls_from));
            for (double from = 0; from < length; from += board::cell)
                draw::sprite_part(spr_board_waterfall, ripples, {0, 0, 16, std::min<double>(board::cell, length - from) / 2}, spring->x + board::cell * i,
                                  spring->y + falls_from + from, {2, 2});
        }
        Parent::draw();
    }

private:
    Ref<obj_dw_b3bs_idcardpuzzle_pond> spring;
    double fallen = -16, ripples = 0;  // pixels of waterfall; picture of the water
    Sequence act;

    Sequence run_again() {
        const Ref<obj_board_marker> card = scr_board_marker(spring->x + card_x, spring->y + card_in_spring, spr_board_keycard);
        card->depth = depth - 1;  // the water carries it down
        while (!spring->is_full()) co_await frames(1);
        global::flag[flag_river] = washed_out;
        scr_lerpvar(this, &obj_river_room::fallen, fallen, falls_to - falls_from, 45, ease::quad, ease::in);
        for (int i = 0; i < 60; i++, co_await frames(1)) card->y = spring->y + card_in_spring + std::abs(4 * std::sin(i / 30.0));
        scr_lerpvar(card, &Instance::vspeed, 0, 2, 15, ease::quad, ease::out);
        co_await frames(20);
        snd_play(snd_jump);
        card->vspeed = -2;
        card->gravity = 0.45;
        while (card->y < bank_y - 6) co_await frames(1);
        snd_play(snd_land);
        card->y = bank_y;
        card->vspeed = card->gravity = 0;
        scr_doom(card, 1);  // then the card that can be taken lies there
        co_await wait_for_finder();
    }

    Sequence wait_for_finder() {
        const Ref<obj_board_pickup> card = make<obj_board_pickup>(spring->x + card_x, bank_y);
        card->sprite = spr_board_keycard;
        card->type = "idcard";
        card->xscale = card->yscale = 2;
        while (card && card->con != obj_board_pickup::taken) co_await frames(1);
        if (!scr_keyitemget(key::backstage_pass).noroom) global::flag[flag_river] = card_taken;  // else it lies there again
    }
};
