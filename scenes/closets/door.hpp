// A closet's way out: a door with a parental lock. Its number is what the closet's televisions show.
#pragma once

#include <string_view>

#include "core/sequence.hpp"
#include "overworld/answers/interactable.hpp"

struct obj_codeentry;

struct obj_dw_puzzlecloset_dooriel : Object<obj_dw_puzzlecloset_dooriel, obj_interactablesolid> {
    // Of a number with the right digits in another order.
    enum { none = 0, felt_close = 1, order_is_wrong = 5, hint_given = 3 };
    int resultcheck = none;
    bool is_opening = false;
    double unlockindex = 0, openindex = 0, fade = 1;  // the lock's picture, the door's, and how much one sees of the lock
    FIELDS(resultcheck, is_opening, unlockindex, openindex, fade)

    obj_dw_puzzlecloset_dooriel();
    void create() override;
    void addressed() override;
    void step() override;
    void draw() override;

private:
    Sequence story;
    int buffer = 0;  // frames in which confirm only closes the last box

    Sequence ask_for_code();
    Sequence fail(std::string_view tried);
    Sequence hint();
    Sequence open();
    void count_near_miss();
    void let_go();
};

// "As seen on TV": the best hint that one gets.
void hang_up_closet_sign(double x, double y);
