// Somebody has thrown something away, or hidden it. Each can gives it once.
#pragma once

#include "overworld/answers/interactable.hpp"

struct obj_dw_ch3_b3bs_trashcan : Object<obj_dw_ch3_b3bs_trashcan, obj_interactablesolid> {
    int itemflag = 1000;            // the number of the one that remembers it
    std::string itemtype = "item";  // or armor, weapon, key, money, points, special: a switch, nothing
    int itemidchest = -1;           // which one, or how much
    FIELDS(itemflag, itemtype, itemidchest)

    obj_dw_ch3_b3bs_trashcan();
    void create() override;
    void addressed() override;
    void step() override;

private:
    void find();
    bool closes = false, pays = false;
};
