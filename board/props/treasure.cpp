// A chest with a secret in it. It shows its text each time it is opened; the sword destroys it.
#include "board/board_object.hpp"
#include "board/enemies/creature.hpp"
#include "board/layers.hpp"
#include "board/text_box.hpp"
#include "core/sounds.hpp"
#include "pictures/board.hpp"
#include "sounds/board_places.hpp"

const Talk board_treasure = {"board_treasure", {"* YOU FOUND A SECRET!", "* THE SECRET WAS ADDED TO YOUR INVENTORY."}};

struct obj_board_treasure : Object<obj_board_treasure, obj_board_interactable_solid> {
    bool open = false;
    FIELDS(open)

    obj_board_treasure() {
        sprite = spr_board_chest;
        mask = {};
        depth = layer::board_finds;
        xscale = yscale = 2;
    }
    void addressed() override {
        // A press while the text is still running is ignored; otherwise it would start the telling
        // from the beginning.
        if (!telling.over()) return;
        // Nothing closes the chest again, so later presses only repeat the chime and the text.
        open = true;
        frame = 1;
        snd_play(snd_board_chime);
        telling = bw_read(*this, board_treasure);
    }
    // The text advances only through this call.
    void step() override { telling.step(); }
    bool lets_swing() const override { return true; }
    // Doesn't ask whether the chest is open or its text still running: one hit is enough.
    void struck(int) override {
        make<obj_board_enemydefeatsplash>(x + 16, y + 16);
        destroy();
    }

private:
    Sequence telling;
};
