// What the party's pieces can stand: their bars over the board, what heals, and how it follows them into a battle and back.
#pragma once

#include "board/layers.hpp"
#include "board/piece.hpp"

// Over the board, one a piece.
struct obj_board_healthbar : Object<obj_board_healthbar> {
    int index = 0;  // 0 Rova, 1 Daroz, 2 Duzazi
    Ref<obj_mainchara_board> target;
    Colour mycolor = colour::white;
    FIELDS(index)

    obj_board_healthbar() { depth = layer::board_numbers; }
    void draw() override;

private:
    int shown = 0, gains = 0;  // hearts in the last frame; frames for which its rim still blinks
};
void flash_health_bar(const obj_mainchara_board&);  // it has been hurt

// A candy. Dropped ones last for some seconds and heal Rova; those of the map heal everybody, free or for points.
struct obj_board_heal_pickup : Object<obj_board_heal_pickup, obj_board_interactable> {
    enum { dropped, free, sold };
    int type = dropped;
    int cost = 10;
    int timer = 0;
    FIELDS(type, cost, timer)

    obj_board_heal_pickup();
    void struck(int) override { addressed(); }
    bool lets_swing() const override { return true; }
    void step() override;
    void draw() override;
    void destroyed() override;

private:
    void be_eaten();
    Ref<obj_board_solid> mysolid;
    int shine = 0;
};

// On it nobody falls.
struct obj_board_invincibilespot : Object<obj_board_invincibilespot, obj_board_parent> {
    obj_board_invincibilespot();
    void step() override;
};

// Rova's piece stands up again where it last touched one, if that screen is shown.
struct obj_board_checkpoint : Object<obj_board_checkpoint, obj_board_parent> {
    obj_board_checkpoint();
    void step() override;
};

void scr_board_battlehealth();  // the heroes are as well as their pieces
void scr_board_boardhealth();   // and the other way round, after the battle; who fell there has 1
