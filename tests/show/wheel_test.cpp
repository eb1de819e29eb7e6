// Tests the show's wheel.
#include <doctest/doctest.h>

#include "board/turns/space.hpp"
#include "board/turns/wheel.hpp"
#include "tests/frame.hpp"

TEST_CASE("a wheel has at most sixteen slices") {
    obj_board_quizwheel wheel;
    // Of the 32 labels, those beyond the sixteenth are dropped.
    wheel.set_labels(std::vector<std::string>(32, "----"));
    CHECK(wheel.slices.size() == 16);
}

TEST_CASE("the wheel answers with the slice at its arrow, and never stops on a line between two") {
    for (const int slices : {1, 2, 3, 4, 16})
        for (const int charge : {0, 13, 50, 77, 100}) {
            CAPTURE(slices);
            CAPTURE(charge);
            TestWorld world;
            const Ref<obj_boardtile> space = make<obj_boardtile>();
            // The answer is written to the space. As no slice has the number -1, a wheel that
            // never answers can't pass.
            space->quizchoice = -1;
            const Ref<obj_board_quizwheel> wheel = make<obj_board_quizwheel>();
            wheel->set_labels({}, slices);
            wheel->daddy = space;
            wheel->pushamount = charge;
            wheel->spinready = true;  // the wheel is released
            double turned = 0;
            for (int frame = 0; wheel && frame < 2000; frame++) {
                // The wheel is destroyed once it has answered, so its angle is copied before each
                // frame, while it still exists.
                turned = wheel->siner;
                world.run();
            }
            REQUIRE(!wheel);
            // The angle ends below zero, hence the minus. With 4 slices and an angle of -1000,
            // 1000 leaves 280 after two full turns; 280 / 90 gives slice 3, and the arrow is 10
            // degrees into it.
            const double width = 360.0 / slices, at_arrow = std::fmod(-turned, 360), beside = std::fmod(at_arrow, width);
            CHECK(space->quizchoice == static_cast<int>(at_arrow / width));
            CHECK(beside > 2.9);
            CHECK(beside < width - 2.9);
        }
}
