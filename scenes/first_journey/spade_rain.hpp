// Spades and diamonds that attack Rova during the chase.
#pragma once

#include <array>

#include "overworld/spades.hpp"

struct obj_overworld_spademaker : Object<obj_overworld_spademaker> {
    enum { rain, hunters, from_the_sides, diamonds, rows_of_diamonds };
    int homing = rain;  // the present attack
    int side = 0;       // 0 and 1, in turns
    int intensity = 0;  // number of spades from the sides so far
    double darkamt = 0;
    FIELDS(homing, side, intensity, darkamt)

    obj_overworld_spademaker();
    void create() override;
    void alarm0() override;
    void draw() override;

private:
    std::array<Ref<obj_overworld_spade>, 2> sidespade;  // the next spade at each side, which waits for its turn

    int drop_spade();
    int send_hunter();
    int shoot_from_the_side();
    int throw_diamond();
    int throw_row();
};
