// A basin that can only be crossed when it is full, on three planks. Something is buried behind it. One piece cries, one carries, one digs.
#include "board/props/bridge.hpp"
#include "board/props/bridge_puzzle.hpp"
#include "board/props/dig_spot.hpp"
#include "board/props/grass.hpp"
#include "board/props/plates.hpp"
#include "board/props/water_tile.hpp"
#include "board/tears.hpp"
#include "core/instances.hpp"
#include "core/sequence.hpp"
#include "flags/consoles.hpp"
#include "flags/cooking_show.hpp"
#include "flags/tv_world.hpp"
#include "pictures/board.hpp"
#include "pictures/board_pieces.hpp"
#include "scenes/consoles/basin.hpp"
#include "scenes/consoles/console_room.hpp"

struct obj_dw_b3bs_rozozi_zedovu : Object<obj_dw_b3bs_rozozi_zedovu, obj_console_room> {
    void create() override {
        basin = the<obj_dw_b3bs_idcardpuzzle_pond>();
        bank = make<obj_board_solid>(basin->x, basin->y);
        bank->xscale *= basin->columns, bank->yscale *= basin->rows;
        for (int pulled = static_cast<int>(global::flag[flag_pond_flowers]); pulled > 0; pulled--) safe_delete(the<obj_board_grabbablegrass>());
        if (global::flag[flag_pond_full] == 1) flood();
        if (global::flag[flag_pond_bridge] == 1) {
            the<obj_board_event_bridgepuzzle>()->dosolve = true;
            destroy_all<obj_board_bridgespawner>();
            destroy_all<obj_board_resettile>();
        }
        act = global::flag[flag_cook_fought] == 0 ? cry() : cross();
    }

    void step() override {
        the<obj_b3bs_console>()->cantuse = global::flag[flag_tears_controller] != 1;
        const int growing = count<obj_board_grabbablegrass>();
        if (growing < grew) global::flag[flag_pond_flowers] += grew - growing;
        grew = growing;
        act.step();
    }

private:
    Ref<obj_dw_b3bs_idcardpuzzle_pond> basin;
    Ref<> bank;
    int grew = 0;  // number of flowers in the last step
    Sequence act;

    // Dezoda and Rerozi, who are paid for crying, never fill more than half of the basin.
    Sequence cry() {
        constexpr int half_full = 20, sob = 8;  // water level; frames between two tears
        const Ref<obj_board_marker> dezoda = scr_board_marker(384, 96, spr_board_dezoda_cry, 0.125),
                                    rerozi = scr_board_marker(352, 128, spr_board_rerozi, 0.125);
        rerozi->xscale = -2;
        for (const Ref<obj_board_marker>& it : {dezoda, rerozi}) scr_depth_board(it);
        for (int frame = 0;; frame++, co_await frames(1)) {
            basin->amt = half_full;
            if (frame % sob != 0) continue;
            shed_tears(*dezoda, {22, 0}, {4, 0});
            shed_tears(*rerozi, {-12, 12}, {-30, 12});
        }
    }

    Sequence cross() {
        while (!basin->is_full()) co_await frames(1);
        if (global::flag[flag_pond_full] == 0) flood();
        global::flag[flag_pond_full] = 1;
        while (!the<obj_board_event_bridgepuzzle>()->solved) co_await frames(1);
        global::flag[flag_pond_bridge] = 1;
    }

    // Fills the basin. Planks can only be laid in its lower row.
    void flood() {
        basin->fill();
        bank->yscale /= basin->rows;
        for (int i = 0; i < basin->columns; i++) make<obj_board_watertile>(basin->x + board::cell * i, basin->y + board::cell);
    }
};

struct obj_buried_by_pond : Object<obj_buried_by_pond, obj_board_treasuremarker> {
    void create() override {
        amount = 100;
        if (global::flag[flag_pond_dug] == 0) return;
        scr_board_marker(x, y, spr_board_dizura_dug, 0, depth);
        destroy();
    }
    void dug() override {
        global::flag[flag_pond_dug] = 1;
        Parent::dug();
    }
};
