#include "cutscene/idle_hands.hpp"

#include "cutscene/verbs.hpp"

struct obj_choicer_neo;

Inputs idle_hands() {
    Inputs hands;
    get_inputs(hands, !exists<obj_choicer_neo>());
    return hands;
}

void c_pause(int frames) {
    constexpr int at_least = 8;  // frames in which confirm is ignored, because players may press it twice to close a text box
    c_wait_until([frames, passed = 0]() mutable {
        passed++;
        return passed > frames || (passed > at_least && button1_p());
    });
}
