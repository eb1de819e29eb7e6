// Tests the quiz's balloons: 1 opens the host's, 2 Daroz's, 3 Duzazi's; cancel closes them.
#include "core/controls.hpp"
#include "show/quiz/balloon.hpp"

struct obj_balloon_tester : Object<obj_balloon_tester> {
    void step() override {
        if (input::key_pressed('1')) say_in_balloon("AND NOW FOR A BALLOON!/%", obj_ch3_ballcon::host);
        if (input::key_pressed('2')) say_in_balloon("Easy.&It's the blue one./%", obj_ch3_ballcon::daroz);
        if (input::key_pressed('3')) say_in_balloon("There are only red ones.../%", obj_ch3_ballcon::duzazi);
        if (button2_p()) close_balloons();
    }
};
