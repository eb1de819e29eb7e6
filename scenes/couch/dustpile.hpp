// A heap of dust, with something under it.
#pragma once

#include "overworld/answers/interactable.hpp"

struct obj_dustpile : Object<obj_dustpile, obj_interactablesolid> {
    bool bust = false;  // it has burst
    int siner = 0;
    FIELDS(bust, siner)

    obj_dustpile();
    void create() override;
    void step() override;
    void alarm0() override;  // makes a puff of dust
    void addressed() override;
    void draw() override;
};
