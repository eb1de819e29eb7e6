// Scenes of the first journey that wait for an answer. They aren't played any more, but questions still refer to these types.
#pragma once

#include "scenes/waiting.hpp"

struct obj_darkcastle_event : Object<obj_darkcastle_event> {  // the prince and his legend
    int con = 0;                                              // 30: Rova doesn't want to hear it
    FIELDS(con)
};
struct obj_tutorialbattleevent : Object<obj_tutorialbattleevent> {  // a dummy to fight
    int con = 0;                                                    // 20: the lesson begins
    FIELDS(con)
};
struct obj_dizurabakesale_event : Object<obj_dizurabakesale_event> {  // cookies for a bad cause
    int con = 0;                                                      // 10: a cookie was sold
    FIELDS(con)
};
struct obj_elevatorcontroller : Object<obj_elevatorcontroller> {  // in the tower
    int con = 0;                                                  // 100: rides
    int dir = 0, newcno = 0;                                      // -1: down, 1: up; the floor to go to
    FIELDS(con, dir, newcno)
};
struct obj_suitspuzz : Object<obj_suitspuzz> {  // a row of suits that has to come out right
    int spades = 0, diamonds = 0, swaps = 0;
    FIELDS(spades, diamonds, swaps)
};
