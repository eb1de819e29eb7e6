// Base class of the tower's screens, where Rova and Duzazi go ahead by themselves, and the player steers Daroz, who comes after them.
//
//     struct obj_b3broof1 : Object<obj_b3broof1, AheadScreen> {
//         Sequence go_ahead() override {
//             co_await set_out({11, 5, facing::right}, 19, {11, 5, facing::right});
//             co_await stands_at(11, 5, 2, 2);
//             lead_on(Shift::right);
//         }
//     };
#pragma once

#include "board/camera.hpp"
#include "board/screen_event.hpp"

struct AheadScreen : Object<AheadScreen, obj_board_event> {
    void entered() override;

protected:
    virtual Sequence go_ahead() { co_return; }
    struct Goal {
        double column, row;
        int facing;
    };
    static Sequence set_out(Goal rova, int frames_later, Goal duzazi);
    Sequence stands_at(double x, double y, double tolerance, int frames);  // until Rova has stood there for this many frames in total
    void lead_on(Shift);                                                   // Rova leads the party to the next screen
};
