// Before the pyramid: nobody gets in yet.
#include "board/screen_event.hpp"

struct obj_b1pyramid_front : Object<obj_b1pyramid_front, obj_board_event> {
    void entered() override {
        if (visit > 1) return;
        // The remarks follow each other without a gap: the first starts at frame 10 and lasts 130,
        // so the second starts at 140, and 140 + 70 = 210.
        story = couch({{10, "darud", {"And there it is! The PYRAMID!#It's still being built.#They're only 4,000 years late!", "board1_pyramid"}, 130},
                       {140, "daroz", {"So there's no door.", "board1_no_door"}, 70},
                       {210, "duzazi", {"It's a very nice wall, though.", "board1_wall"}, 80}});
    }
};
