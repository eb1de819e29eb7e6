// Screens where things are shot or thrown: Daroz lifts Duzazi and runs across.
#pragma once

#include "board/levels/carrying.hpp"

struct RunAcross : Object<RunAcross, obj_board_event> {
    void entered() override { runs = false; }
    void left() override;
    void party_stands_up() override;

protected:
    void run(std::string_view way, int frames);  // begins after a moment of fright
    void lift_duzazi();
    bool runs = false;  // Daroz has set out in this visit
    Ref<obj_board_grabobject> carried;
};
