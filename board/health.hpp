// Health of the party's pieces: their bars over the board, things that heal, and the exchange with the heroes' hit points before and after a battle.
#pragma once

#include "board/layers.hpp"
#include "board/piece.hpp"

// A health bar over the board, one for each piece.
struct obj_board_healthbar : Object<obj_board_healthbar> {
    int index = 0;  // 0 Rova, 1 Daroz, 2 Duzazi
    Ref<obj_mainchara_board> target;
    Colour mycolor = colour::white;
    FIELDS(index)

    obj_board_healthbar() { depth = layer::board_numbers; }
    void draw() override;

private:
    int shown = 0, gain_timer = 0;  // health in the last frame; frames for which the rim still blinks after a gain
};
void flash_health_bar(const obj_mainchara_board&);  // call it when the piece has been hurt

// A candy. Dropped ones last for some seconds and heal Rova; those on the map heal all pieces, free or for points.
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

// Raises the health of a piece on it to 1 if it is below 0.
struct obj_board_invincibilespot : Object<obj_board_invincibilespot, obj_board_parent> {
    obj_board_invincibilespot();
    void step() override;
};

// The party stands up again at the checkpoint that Rova's piece has touched last, if its screen is shown.
struct obj_board_checkpoint : Object<obj_board_checkpoint, obj_board_parent> {
    obj_board_checkpoint();
    void step() override;
};

void scr_board_battlehealth();  // before a battle: the heroes get their pieces' health
void scr_board_boardhealth();   // after it: the pieces get the heroes' health, at least 1
