// The four pictures of a walk: the player and the followers keep the same step.
#pragma once

#include <cmath>

struct WalkCycle {
    double walktimer = 0;   // 0 to 40, a quarter for each picture
    double walkbuffer = 0;  // above 0 the last step is being finished

    // Call it once per frame. Returns the next picture; `picture`: the current one.
    double next_picture(double picture, bool moved, bool runs, bool may_stand = true) {
        constexpr double length = 40, quarter = length / 4, pace = 1.5;
        if (moved) walkbuffer = 6;
        if (walkbuffer > 3) {
            walktimer += runs ? 2 * pace : pace;
            if (walktimer >= length) walktimer -= length;
            picture = std::floor(walktimer / quarter);
        }
        if (walkbuffer <= 0 && may_stand) {
            walktimer = std::floor(walktimer / quarter) * quarter + 9.5;  // the next step shows the next picture at once
            picture = 0;
        }
        walkbuffer -= 0.75;
        return picture;
    }
};
