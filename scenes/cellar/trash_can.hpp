// A trash can with something in it that can be taken once.
#pragma once

#include "overworld/answers/interactable.hpp"

struct obj_dw_ch3_b3bs_trashcan : Object<obj_dw_ch3_b3bs_trashcan, obj_interactablesolid> {
    int itemflag = 1000;            // number of the flag that is set once it is empty
    std::string itemtype = "item";  // or armor, weapon, key, money, points, special: a switch, nothing
    int itemidchest = -1;           // id or amount
    FIELDS(itemflag, itemtype, itemidchest)

    obj_dw_ch3_b3bs_trashcan();
    void create() override;
    void addressed() override;
    void step() override;

private:
    void find();
    bool closes = false, pays = false;
};
