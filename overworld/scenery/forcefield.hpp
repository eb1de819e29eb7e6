// A barrier of light: it blocks the way, and shows when the player comes near.
#pragma once

#include "overworld/answers/interactable.hpp"

struct obj_forcefield : Object<obj_forcefield, obj_interactable> {
    bool canttalk = false;
    int disableflag = 0, disableplot = 0;  // with this flag at 1, or from this point of the story on, it isn't there
    int skip = 0;                          // 1: nothing to say about it
    int stayVisible = 0;
    int black_override = 0;  // 1: a black block instead of a beam
    int ignorealpha = 0;     // 1: somebody else fades it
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
