// Rova has fallen on a night's board: it turns red, the television goes out, and he stands before the console again.
#pragma once

#include <array>

#include "board/piece.hpp"

struct obj_board_death_event_sword : Object<obj_board_death_event_sword> {
    Ref<obj_mainchara_board> target;
    int timer = 0;
    FIELDS(timer)

    void create() override;
    void end_step() override;  // not step(): it has to run in the frame of the fall, too
    void draw() override;

private:
    void light(Colour);
    void switch_off();
    std::array<Sprite, 4> face{};  // by facing
    Sprite silhouette;
    Colour red = colour::black;
};
