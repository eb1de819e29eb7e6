// A lost die. Rova's piece gets it by hopping over it.
#include "board/layers.hpp"
#include "board/turns/piece.hpp"
#include "board/turns/turns.hpp"
#include "core/sounds.hpp"
#include "pictures/board_turns.hpp"
#include "sounds/board_turns.hpp"

struct obj_board_turns_die : Object<obj_board_turns_die, obj_board_parent> {
    obj_board_turns_die() {
        sprite = spr_board_turns_die;
        frame = 4;
        depth = layer::board_markers - 5000;
        xscale = yscale = 1;
    }
    void create() override { x += 8, y += 8; }  // in the middle of its cell
    void step() override {
        const Ref<obj_gameshow_turns> turns = the<obj_gameshow_turns>();
        if (!turns || !touching<obj_mainchara_board_OLD>(*this)) return;
        turns->dice++;
        snd_play(snd_turns_gain);
        destroy();
    }
};
