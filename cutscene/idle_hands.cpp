#include "cutscene/idle_hands.hpp"

#include "cutscene/verbs.hpp"

struct obj_choicer_neo;

Inputs idle_hands() {
    Inputs hands;
    get_inputs(hands, !exists<obj_choicer_neo>());
    return hands;
}

void c_pause(int frames) {
    constexpr int at_least = 8;  // frames; players may press confirm twice to close a box
    c_wait_until([frames, passed = 0]() mutable {
        passed++;
        return passed > frames || (passed > at_least && button1_p());
    });
}
