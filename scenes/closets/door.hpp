// A closet's exit: a door with a parental lock. The closet's televisions show the code.
#pragma once

#include <string_view>

#include "core/sequence.hpp"
#include "overworld/answers/interactable.hpp"

struct obj_codeentry;

struct obj_dw_puzzlecloset_dooriel : Object<obj_dw_puzzlecloset_dooriel, obj_interactablesolid> {
    // State of the hints for a code that has the right digits in the wrong order.
    enum { none = 0, felt_close = 1, order_is_wrong = 5, hint_given = 3 };
    int resultcheck = none;
    bool is_opening = false;
    double unlockindex = 0, openindex = 0, fade = 1;  // picture of the lock, picture of the door, alpha of the lock
    FIELDS(resultcheck, is_opening, unlockindex, openindex, fade)

    obj_dw_puzzlecloset_dooriel();
    void create() override;
    void addressed() override;
    void step() override;
    void draw() override;

private:
    Sequence story;
    int buffer = 0;  // frames in which confirm is ignored, because it has closed the last box

    Sequence ask_for_code();
    Sequence fail(std::string_view tried);
    Sequence hint();
    Sequence open();
    void count_near_miss();
    void let_go();
};

// Hangs up the sign "As seen on TV", the best hint at the code.
void hang_up_closet_sign(double x, double y);
