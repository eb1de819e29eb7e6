// A barrier of light: it blocks the way, and shows when the player comes near.
#pragma once

#include "overworld/answers/interactable.hpp"

struct obj_forcefield : Object<obj_forcefield, obj_interactable> {
    bool canttalk = false;
    int disableflag = 0, disableplot = 0;  // it is missing if this flag is 1, or from this value of global::plot on
    int skip = 0;                          // 1: no text on confirm
    int stayVisible = 0;
    int black_override = 0;  // 1: a black block instead of a beam
    int ignorealpha = 0;     // 1: a scene sets its opacity
    Ref<obj_solidblock> solid1;
    FIELDS(canttalk, disableflag, disableplot, skip, stayVisible, black_override, ignorealpha)

    obj_forcefield();
    void create() override;
    void alarm3() override;
    void addressed() override;
    void step() override;
    void draw() override;
    void clean_up() override;

private:
    double siner = 0;
};
